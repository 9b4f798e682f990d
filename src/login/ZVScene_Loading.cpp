#include "login/ZVScene_Loading.h"

#include "AccountCenter/RoleSession.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/widgets/ZVShader.h"
#include "core/Callbacks.h"
#include "core/Settings.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/files/UserDefaults.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParticleSystem.h"
#include "engine/platform/Memory.h"
#include "engine/text/Label.h"
#include "login/SceneFiles.h"
#include "network/ZVHTTPRequest.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_St_login.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float firstSeconds = 1.5f, retrySeconds = 8, silenceSeconds = 30;
constexpr int serverClosed = 3;         // an error of the account service
constexpr int registered = 1234567890;  // the server wants a date and ignores it
constexpr char logonPage[] = "/v1/account/logon_by_uuid";
constexpr char reconnecting[] = "   正在重新连接...";

// What the account service tells about the chosen server, kept under the same names.
constexpr const char* flags[] = {
    key::show_update_notice,      key::vip_system,
    key::recharge_enable,         key::letter_enable,
    key::world_boss_robot_enable, key::world_faction_war_enable,
    key::wei_xin_app_ext_enable,
};
constexpr struct {
    const char* name;
    int least;
} limits[] = {{key::max_sale_items, 10}, {key::max_sale_ingots, 5500}, {key::max_chat_length, 60}};

// Present, whatever its value: the realm is wanted.
bool isRealmWanted() {
    return worldValue(key::login_st_world) && !worldValue(key::st_main_player_id);
}

// The identity by which this phone logs in: a new one for a new phone, and for a player who begins anew.
std::string identity() {
    const bool beginsAnew = UserDefaults::getBool("reset_account_perf");
    const std::string uuid = UserDefaults::getText("uuid");
    if (!uuid.empty() && !beginsAnew) return uuid;
    if (beginsAnew) UserDefaults::setText("session_id", "");
    UserDefaults::setBool("reset_account_perf", false);
    return newIdentity();
}

Dictionary* logonForm() {
    ZVJniCommon::trackInfo("android:loadconnapi");
    return record({{"uuid", box(identity())},
                   {"server_id", box(worldText(key::create_role_ser))},
                   {"adpath", box(ZVJniCommon::getAdpath())},
                   {"android_id", box(ZVJniCommon::getUniqueAndroidUUID())}});
}

void keepServerSettings(Dictionary* reply) {
    const std::string server = textOf(reply, "server");
    ZVJniCommon::setPropertyOfKey("inMemOnly.serverid", server);
    world()->set(box(textOf(reply, "server_name")), key::server_real_name);
    world()->set(box(textOf(reply, "server_name")), key::default_server_name);
    world()->set(box(textOf(reply, "player_id")), key::game_player_id);
    world()->set(box(numOf(reply, "town_key")), key::zv_town_key);
    for (const char* flag : flags)  // those that aren't told have their usual value, whatever the last server said
        world()->set(memberOf(reply, flag) ? box(boolOf(reply, flag)) : nullptr, flag);
    for (const auto& limit : limits) world()->set(box(std::max(limit.least, numOf(reply, limit.name))), limit.name);
    if (server.empty()) return;
    world()->set(box(server), key::game_server);
    world()->set(box(server.substr(0, server.find('.'))), key::game_server_id);
}
}  // namespace

ZVScene_Loading::ZVScene_Loading() : isLogin_(!worldValue(key::main_player_id)) {
    setSceneType(sceneLoading);
    if (isLogin_) ZVNetwork::_instance()->setDelegate(this);
    if (isRealmWanted()) ZVStNetwork::_instance()->setDelegate(this);
}

ZVScene_Loading::~ZVScene_Loading() {
    handDelegatesBack();  // it may never have been shown
}

// A later loading scene may have them already.
void ZVScene_Loading::handDelegatesBack() {
    if (ZVNetwork::_instance()->getDelegate() == this) ZVNetwork::_instance()->setDelegate(world());
    if (ZVStNetwork::_instance()->getDelegate() == this) ZVStNetwork::_instance()->setDelegate(world());
}

void ZVScene_Loading::onExit() {
    ZVJniCommon::trackInfo("android:loadover");
    stopPrepare_ = true;
    handDelegatesBack();
    ZVScene::onExit();
}

void ZVScene_Loading::loadingScene() {
    // Compiling them would hold up the first panel that needs one. The first of these scenes is made before the
    // archives are open, which may hold their files.
    ZVShader::_instance();
    buildFace();
    if (isLogin_ && !worldText(key::switch_role).empty()) {
        world()->set(box(""), key::switch_role);
        return schedule_connect_to_server();
    }
    if (isLogin_) try_logon_and_connect_server();
    if (isRealmWanted()) try_logon_st_world();
}

void ZVScene_Loading::buildFace() {
    const Size window = Director::getWindowSize();
    const float scale = uiScale(), middle = window.width / 2;

    auto* background = place(picture("ui_loading", "image3.png"), center, middle, window.height * 0.64f, this);
    background->setScale(scale);
    if (auto* fire = ParticleSystem::fromFile("特效_火焰.plist")) place(fire, bottomCenter, 404, 112, background);

    statusLabel_ = place(label(status_.empty() ? "  修炼中……" : status_), center, middle, window.height * 0.27f, this);
    statusLabel_->setScale(scale);
    ZVJniCommon::trackInfo("android:loadxiulian");

    const float below = statusLabel_->getY() - statusLabel_->getContentSize().height - 15 * scale;
    progress_ = place(picture("ui_loading", "progresss.png"), center, middle, below, this, 1000);
    progress_->setScale(scale);
    const Size size = progress_->getContentSize();
    auto* bar = place(ZVProgressBar::getGreenOldProgressBar(), center, size.width / 2, size.height * 0.52f, progress_);
    bar->setContentSize(Size(size.width * 0.87f, size.height * 0.9f));
    bar->startTick();
}

// The world asks for files before this scene is built: the text waits for its label.
void ZVScene_Loading::setLoadingBarText(const std::string& text) {
    status_ = text;
    if (statusLabel_) statusLabel_->setString(text);
}

void ZVScene_Loading::tellRefusal(const std::string& why) {
    setLoadingBarText("   " + why);
    progress_->setVisible(false);
}

bool ZVScene_Loading::isShown() const {
    return world()->getCurrentScene() == this;
}

// The login: first the account service, which names the gateway, then the gateway.

void ZVScene_Loading::try_logon_and_connect_server() {
    for (const auto step : {&ZVScene_Loading::connectToServer, &ZVScene_Loading::giveUpSilence}) unschedule(step);
    identity();
    ZVGameAccountDelegate::_instance()->auth_before_run(&ZVScene_Loading::schedule_connect_to_server, this, false);
}

void ZVScene_Loading::schedule_connect_to_server() {
    scheduleOnce(&ZVScene_Loading::connectToServer, firstSeconds);
}

void ZVScene_Loading::tryLater(const std::string& status) {
    if (!status.empty()) setLoadingBarText(status);
    scheduleOnce(&ZVScene_Loading::connectToServer, retrySeconds);
}

void ZVScene_Loading::connectToServer(float) {
    if (!isShown()) return;
    progress_->setVisible(true);
    if (attempts_++ > 0) setLoadingBarText(reconnecting);
    for (const char* table : {key::map_roles, key::map_towns, key::map_mounts})
        world()->set(gameTable(std::string(table) + ".plist"), table);
    ZVHTTPRequest logon(settings().accountApi + logonPage, this);
    logon.setPostData(logonForm());
    logon.perform();
}

void ZVScene_Loading::httpReturnError(ZVHTTPRequest* request, int) {
    const bool isLogon = request->isRequestTo(logonPage);
    ZVJniCommon::trackInfo(isLogon ? "android:loadfailapi" : "android:loadfailios2");
    tryLater(isLogon ? "   牒文无效..." : "   通关失败...");
}

void ZVScene_Loading::didReceiveResponseWithJSON(ZVHTTPRequest* request, Object* json) {
    if (!request->isRequestTo(logonPage)) return;
    Dictionary* reply = dictOf(json);
    if (!reply) return httpReturnError(request, 0);
    const int error = numOf(reply, "error");
    if (error == serverClosed) return tryLater("   服务器未开放...");
    if (error != 0) return tryLater(formatText("   服务器返回错误： errno %d", error));
    keepServerSettings(reply);
    if (textOf(reply, "server").empty()) return tryLater();
    ZVJniCommon::trackInfo("android:loadios2");
    ZVJniCommon::trackInfo("android:loaddoconn");
    doConnect(numOf(reply, "game_server_port"), textOf(reply, "game_server_hash"), numOf<long>(reply, "time"),
              textOf(reply, "game_server_host"));
}

void ZVScene_Loading::doConnect(int port, const std::string& hash, long time, const std::string& host) {
    world()->set(box(std::to_string(time)), key::g_enter_time);
    world()->set(box(hash), key::g_login_hash);
    if (port == 0 || host.empty()) return tryLater();
    world()->set(box(port), key::game_port);
    world()->set(box(host), key::game_host);
    scheduleOnce(&ZVScene_Loading::giveUpSilence, silenceSeconds);
    ZVNetwork::_instance()->connectToHost(host, std::to_string(port));
}

// Nobody else notices a gateway that falls silent before it has answered the login, or has told where the player is.
void ZVScene_Loading::giveUpSilence(float) {
    const bool isPlaced = world()->serverTime != 0 && worldNum(key::town_id) != 0;
    const bool isHeard = worldValue(key::main_player_id) && (isPlaced || world()->isLoginRefused);
    if (isShown() && !isHeard) ZVNetwork::_instance()->reConnect();
}

void ZVScene_Loading::didConnectToHost(ZVNetwork*) {
    setLoadingBarText("   成功临世...");
    ZVJniCommon::trackInfo("android:loadlinshi");
    attempts_ = 0;
    world()->isLoginRefused = false;
    Module_Player::_instance()->sendLogin(box(worldText(key::game_player_id)), box(worldText(key::g_login_hash)),
                                          box(worldText(key::g_enter_time)), box(ZVJniCommon::getPromSource()),
                                          box(registered));
}

void ZVScene_Loading::didDisonnectToHost(ZVNetwork* network) {
    if (!isShown()) return world()->didDisonnectToHost(network);  // the scene that comes needs a new login
    const bool wasWanted = worldBool(key::reConnect);
    world()->stopPingPong();  // its beat would end the next attempt
    world()->del(key::reConnect);
    world()->del(key::main_player_id);  // logged out, though the next scene's files may be on their way
    if (!wasWanted) return tryLater(world()->isLoginRefused ? "" : "   网络通道故障...");
    if (!UserDefaults::getText("uuid").empty()) return schedule_connect_to_server();
    // The account has changed, and the next one's page may have to be seen.
    ZVJniCommon::closeProgressDialog();
    try_logon_and_connect_server();
}

// The realm: its login is sent again and again until another scene comes.

void ZVScene_Loading::try_logon_st_world() {
    world()->del(key::keep_st_alive);  // a login begins a session of its own
    scheduleOnce(&ZVScene_Loading::connectToSTWorld, retrySeconds);
    ZVStNetwork::_instance()->connectToHost(worldText(key::st_world_host),
                                            std::to_string(worldNum<unsigned short>(key::st_world_port)));
}

void ZVScene_Loading::connectToSTWorld(float) {
    if (!isShown()) return;
    ++attempts_;
    setLoadingBarText(reconnecting);
    try_logon_st_world();
}

void ZVScene_Loading::didConnectToStHost(ZVStNetwork*) {
    Module_St_login::_instance()->sendLogin(box(worldText(key::st_world_server)), box(worldNum(key::main_player_id)),
                                            box(worldText(key::main_player_nickname)),
                                            box(worldNum(key::login_st_world_time)),
                                            box(worldText(key::st_world_pass_code)));
}

// The next attempt is due anyway, and a realm that refuses is not to be stormed.
void ZVScene_Loading::didDisonnectToStHost(ZVStNetwork*) {}

bool ZVScene_Loading::prepareResource(const std::string& list, ZVSceneType kind) {
    setLoadingBarText("  准备中... ");
    ZVJniCommon::trackInfo("android:loadzhunbei");
    if (std::exchange(preparing_, list) == list) return true;
    const auto tell = [this](const std::string& text) {
        runOnMain(this, [this, text] {
            if (!stopPrepare_) setLoadingBarText(text);
        });
    };
    runOnWorker(
        this, [this, list, tell] { fetchSceneFiles(list, stopPrepare_, tell); },
        [this, list, kind] { finishPreparing(list, kind); });
    return true;
}

// The last scene asked for comes, unless the player was logged out meanwhile: his next login asks again.
void ZVScene_Loading::finishPreparing(const std::string& list, ZVSceneType kind) {
    if (list != preparing_) return;
    preparing_.clear();
    if (Director::findScene(sceneLoading)) reserveMemory();  // not while it fades in
    if (isShown() && worldValue(key::main_player_id)) world()->sceneDidFinishedPrepare(box(kind));
}

}  // namespace Zelvan
