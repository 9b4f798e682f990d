#include "network/ZVGateway.h"

#include "core/Settings.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/nodes/Scheduler.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Log.h"
#include "network/BigEndian.h"
#include "network/Descriptions.h"
#include "network/FrameCutter.h"
#include "network/ZVAsyncSocket.h"
#include "network/ZVGameProtocolHandler.h"
#include "protocol/Dispatch.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <iterator>
#include <vector>

namespace Zelvan {

namespace {
constexpr int handshake = 100, freshSession = 0, oldSession = 1;
constexpr int mostResumes = 99, noMoreResumes = 999;
constexpr float retrySeconds[] = {0, 1, 2, 4, 8};
constexpr int repeatSeconds = 2;

// Requests that a quick player may well send twice in a row.
constexpr std::string_view repeatable[] = {
    "player.update_player_data", "role.get_role_list",         "friend.get_friend_list", "training.training",
    "training.modify_role_data", "farm.get_top_herbs_seed",    "rune.rune_use",          "rune.batch_rune_list",
    "fate.get_fate_npc",         "fate.appoint_fate_npc",      "fate.get_merge_data",    "fate.buy_fate_npc",
    "dujie.dujie_info",          "pet_animal.feed_pet_animal", "nimbus.gather_nimbus",
};

std::vector<void (*)()>& refreshes() {
    static std::vector<void (*)()> all;
    return all;
}

int facesBuilt = 0, connectionsMade = 0;

bool isRepeatable(const std::string& request) {
    return std::find(std::begin(repeatable), std::end(repeatable), request) != std::end(repeatable);
}

Dictionary* fileOf(const Description* description) {
    return description ? description->file.get() : nullptr;
}

std::string frameOf(int module, int action, std::string_view body) {
    std::string frame;
    appendNumber(frame, body.size() + 2, 4);
    appendNumber(frame, module, 1);
    appendNumber(frame, action, 1);
    return frame.append(body);
}
}  // namespace

struct ZVGateway::Link : Object {
    Link(ZVGateway* owner, const Keys& keys)
        : owner(owner), keys(keys), socket(Ref<ZVAsyncSocket>::adopt(new ZVAsyncSocket(owner))) {}

    void retry(float) { owner->reconnectTCPGateway(); }

    // The same frame as the last one, too soon after the last repeat: a double tap.
    bool isUnwantedRepeat(const std::string& frame) {
        if (std::exchange(facesSeen, facesBuilt) != facesBuilt || frame != lastFrame) {
            lastFrame = frame;
            return false;
        }
        const long long sinceRepeat = Clock::seconds() - lastRepeat;
        log("delay:%ld", static_cast<long>(sinceRepeat));
        if (sinceRepeat >= 0 && sinceRepeat <= repeatSeconds) return true;  // the clock may have been set back
        lastRepeat = Clock::seconds();
        return false;
    }

    PacketLayout::Results results() {
        return [this](const std::string& field) {
            const Description* result = descriptions.result(field);
            return result ? &result->layout : nullptr;
        };
    }

    ZVGateway* const owner;
    const Keys keys;
    const Ref<ZVAsyncSocket> socket;
    Descriptions descriptions;
    FrameCutter received;
    std::string host;  // of the last connection that stood
    std::string gamePort;
    std::string lastFrame;
    long long lastRepeat = Clock::seconds();
    int facesSeen = 0;
    int connection = 0;
    int resumes = 0;   // of this session
    int attempts = 0;  // to connect again, since the last one that worked
    bool isConnecting = false;
    bool isPaused = false;
    bool needsRefresh = false;
};

ZVGateway::ZVGateway(const Keys& keys) : link_(make<Link>(this, keys)) {}

ZVGateway::~ZVGateway() {
    link_->socket->setDelegate(nullptr);
    Scheduler::unscheduleAll(link_.get());
}

void ZVGateway::connectToHost(const std::string& host, const std::string& gamePort, float) {
    link_->gamePort = gamePort;
    link_->host.clear();  // when this one fails, nobody wants the last one back
    connectTo(host);
}

void ZVGateway::reconnectTCPGateway() {
    connectTo(link_->host);
}

void ZVGateway::connectTo(const std::string& host) {
    Scheduler::unscheduleAll(link_.get());
    link_->received.clear();
    // An open connection ends on the way. That is no loss to recover from.
    link_->isConnecting = true;
    link_->socket->connectToHost(host, std::to_string(settings().gatewayPort));
    link_->isConnecting = false;
}

void ZVGateway::disConnect() {
    link_->socket->disconnect();
}

void ZVGateway::pause() {
    link_->isPaused = true;
    disConnect();
}

void ZVGateway::resume() {
    link_->isPaused = false;
}

void ZVGateway::giveSessionUp() {
    world()->set(box(true), key::reConnect);
    world()->del(link_->keys.token);
    log("<<< keepalive exist ? %s", worldValue(link_->keys.token) ? "true" : "false");
    disConnect();
}

void ZVGateway::socketDidConnectToHost(ZVAsyncSocket* socket, const char* host, int) {
    link_->host = host;
    link_->attempts = 0;
    link_->lastFrame.clear();  // what was lost may be sent again at once
    link_->lastRepeat = 0;
    link_->connection = ++connectionsMade;

    const std::string token = worldText(link_->keys.token);
    std::string body;
    if (token.empty()) {
        appendNumber(body, String::toInteger(link_->gamePort), 4);
        socket->writeData(frameOf(handshake, freshSession, body));
        link_->resumes = 0;
        tellConnected();
    } else {
        appendNumber(body, token.size(), 2);
        socket->writeData(frameOf(handshake, oldSession, body + token));
        ++link_->resumes;
        world()->updateBlockedJobs(-999);
    }
    ZVJniCommon::closeProgressDialog();
}

void ZVGateway::socketDidDisconnect(ZVAsyncSocket*) {
    if (link_->isConnecting) return;
    Scheduler::unscheduleAll(link_.get());
    link_->needsRefresh = true;
    if (link_->isPaused) return;
    ZVJniCommon::showProgressDialog("", "正在连接...");

    // Something received means that the stream broke off within a message, or that its handler wanted the end.
    const bool isOver = worldBool(link_->keys.reConnect) && hasDelegate();
    if (isOver || link_->host.empty() || link_->resumes > mostResumes || !link_->received.isEmpty()) {
        link_->received.clear();
        world()->del(link_->keys.token);
        return tellGivenUp();
    }
    const int last = std::size(retrySeconds) - 1;
    Scheduler::scheduleOnce(&Link::retry, link_.get(), retrySeconds[std::min(link_->attempts++, last)]);
}

void ZVGateway::socketDidReadData(ZVAsyncSocket*, const void* data, unsigned length) {
    FrameCutter& received = link_->received;
    received.add({static_cast<const char*>(data), length});
    for (std::string_view message; !(message = received.first()).empty(); received.dropFirst()) {
        // The message stays here meanwhile, so that a handler that disconnects ends the session.
        if (!processMessage(message)) return disConnect();
        if (received.isEmpty()) return;
    }
    if (received.isBroken()) disConnect();
}

// False when the gateway talks nonsense.
bool ZVGateway::processMessage(std::string_view message) {
    const int module = static_cast<unsigned char>(message[0]), action = static_cast<unsigned char>(message[1]);
    log("module_id:%d, action_id:%d", module, action);
    if (module == handshake && action == freshSession) {
        const std::string_view body = message.substr(2);
        const std::size_t length = readNumber(body.substr(0, 2));
        if (body.size() < 2 + length) return false;
        const std::string_view token = body.substr(2, length);
        world()->set(String::create(std::string(token.substr(0, token.find('\0')))), link_->keys.token);
    } else if (module == handshake && action == oldSession) {
        link_->resumes = noMoreResumes;
        world()->del(link_->keys.token);
    } else {
        std::string plain;
        processReply(unpackedMessage(message, plain));
    }
    return true;
}

void ZVGateway::processReply(std::string_view message) {
    if (message.empty()) return;
    const unsigned module = static_cast<unsigned char>(message[0]), action = static_cast<unsigned char>(message[1]);
    const std::string_view body = message.substr(2);
    processData(body.data(), static_cast<unsigned>(body.size()), module, action);
}

bool ZVGateway::sendPacket(const std::string& module, const std::string& action, Dictionary& fields) {
    const Description* request = link_->descriptions.request(module, action);
    std::string body;
    if (!request || !link_->socket->isConnected() || !request->layout.pack(fields, body)) return false;
    const std::string frame = frameOf(request->module, request->action, body);
    if (!isRepeatable(module + "." + action) && link_->isUnwantedRepeat(frame)) return false;
    link_->descriptions.reply(request->module, request->action);  // read while the answer is on its way
    return link_->socket->writeData(frame);
}

void ZVGateway::forgetLastRequest() {
    ++facesBuilt;
}

void ZVGateway::processData(const void* body, unsigned length, unsigned module, unsigned action) {
    const Description* description = link_->descriptions.reply(module, action);
    if (!description) return;
    Dictionary* reply = Dictionary::create();
    if (!description->layout.unpack({static_cast<const char*>(body), length}, *reply, link_->results()))
        return log("reply %u/%u is too large: dropped", module, action);
    make<ZVGameProtocolHandler>(module, action, reply)->DoHandler();

    // A battle report may be downloaded while the gateway is still away.
    if (!isConnected() || !std::exchange(link_->needsRefresh, false)) return;
    sendRequest("player", "get_player_function", {});
    for (const auto refresh : refreshes()) refresh();
}

void ZVGateway::clearProtocolCache() {
    link_->descriptions.clear();
}

Dictionary* ZVGateway::getUpProtocol(const char* module, const char* action) {
    return fileOf(link_->descriptions.request(module, action));
}

Dictionary* ZVGateway::getDownProtocol(unsigned module, unsigned action) {
    return fileOf(link_->descriptions.reply(module, action));
}

Dictionary* ZVGateway::getResultProtocol(const char* field) {
    return fileOf(link_->descriptions.result(field));
}

std::string ZVGateway::getProtocolFileName(const char* prefix, const char* first, const char* second) {
    return Descriptions::fileName(prefix, first, second);
}

bool ZVGateway::packItems(Array* fields, Dictionary* values, std::string& out) {
    return fields && values && PacketLayout(fields).pack(*values, out);
}

int ZVGateway::processPackage(Dictionary* into, Array* fields, const void* position, int remaining) {
    const std::string_view body(static_cast<const char*>(position), static_cast<std::size_t>(std::max(0, remaining)));
    return static_cast<int>(PacketLayout(fields).unpack(body, *into, link_->results()).value_or(0));
}

bool ZVGateway::isConnected() const {
    return link_->socket->isConnected();
}

int ZVGateway::getConnectionNumber() const {
    return link_->connection;
}

void ZVGateway::registerRefresh(void (*refresh)()) {
    refreshes().push_back(refresh);
}

int ZVGateway::getNetworkStatus() {
    const int code = ZVJniCommon::getNetState();
    return code == 2 ? 2 : code == 3 ? 1 : 0;
}

}  // namespace Zelvan
