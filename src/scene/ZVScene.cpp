// A scene's coming and going, its pictures and its music. In places/ stand how it is built (SceneAssembly.cpp), its
// figures (SceneFigures.cpp), what is drawn over it (SceneOverlays.cpp) and the way to a quest (SceneFinder.cpp).
#include "scene/ZVScene.h"

#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/nodes/ColorLayer.h"
#include "engine/platform/Audio.h"
#include "engine/platform/Log.h"
#include "protocol/Module_Player.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/guide/ZVGuide.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/places/SceneOrder.h"
#include "scene/walking/ZVCollisionDetect.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float entrySeconds = 5;
constexpr double firstVolume = 0.4;

// Those of the interface come in two files: pictures with and without transparency.
std::vector<std::string> filesOf(const std::string& sheet) {
    const bool isInterface = sheet.starts_with("ui") && sheet.find("ui_boss") == sheet.npos;
    if (isInterface || sheet.starts_with("z21") || sheet.starts_with("m58"))
        return {sheet + "-hd.plist", sheet + "_jpg-hd.plist"};
    return {sheet + ".plist"};
}

// A volume of 0 is the player's wish only once music has been played.
void applyMusicVolume() {
    double volume = UserDefaults::getDouble("music_vol");
    if (volume == 0 && !UserDefaults::getBool("already_init")) volume = firstVolume;
    Audio::setMusicVolume(volume);
    UserDefaults::setDouble("music_vol", volume);
    UserDefaults::setBool("already_init", true);
    UserDefaults::flush();
}
}  // namespace

ZVScene::ZVScene() : blackMask_(ColorLayer::create(0, 0, 0, 1)), guideBase_(ZVUIBase::object()) {
    stopMusic();
    world()->del(key::is_handle_function_list);
    blackMask_->setVisible(false);
    addChild(blackMask_, layer::hint);
    scalePanel(guideBase_);
    addChild(guideBase_, layer::guide);
}

ZVScene::~ZVScene() = default;

void ZVScene::onEnterTransitionDidFinish() {
    ZVSceneBase::onEnterTransitionDidFinish();
    ZVGuide::_instance()->cleanGuide();
    loadingScene();
    Module_Player::_instance()->sendServer_time();
    playMusic(nullptr);
    const int kind = getSceneType();
    if (kind >= sceneCity && kind <= sceneFairyLandBoss) Module_Player::_instance()->sendGet_player_function();
    isBuilt_ = true;
    ZVJniCommon::closeProgressDialog();
}

void ZVScene::visit() {
    const Ref<ZVUIController> panels = openController();
    const bool isHere = panels && panels->getParent() == this;
    if (isHere) panels->skipScene(panels->coversWindow());
    ZVSceneBase::visit();
    if (isHere) panels->skipScene(false);
}

// Until the next scene is built.
void ZVScene::onExit() {
    ZVJniCommon::showProgressDialog("", "读取中...");
    ZVSceneBase::onExit();
}

void ZVScene::showHud(bool shown) {
    if (UILayer_Main* hud = getSystemUI()) hud->setVisible(shown);
}

void ZVScene::hideActivityStrip() {
    if (Node* strip = getSystemUI() ? getSystemUI()->getActivityArea() : nullptr) strip->setVisible(false);
}

// The server's leave to enter

void ZVScene::askForEntry(std::function<void()> ask) {
    awaitsEntry_ = true;
    askAgain_ = std::move(ask);
    scheduleOnce(&ZVScene::entryOverdue, entrySeconds);
    askAgain_();
}

void ZVScene::entryGranted() {
    awaitsEntry_ = false;
    setVisible(true);
}

void ZVScene::entryOverdue(float) {
    entryRefused();
}

void ZVScene::entryRefused() {
    if (!awaitsEntry_) return;
    setVisible(true);
    show_black_mask_layer(false, 0);
    if (const auto ask = std::exchange(askAgain_, nullptr)) {
        scheduleOnce(&ZVScene::entryOverdue, entrySeconds);
        return ask();
    }
    awaitsEntry_ = false;
    showHint("进入失败，请稍后再试");
}

// Pictures

SpriteFrame* ZVScene::loadResource(const std::string& sheet, const std::string& frame) {
    if (sheet.empty() || frame.empty()) return nullptr;
    if (SpriteFrame* loaded = SpriteFrames::frame(frame)) return loaded;
    for (const std::string& file : filesOf(sheet))
        if (Files::exists(file)) SpriteFrames::addFile(file);
    SpriteFrame* found = SpriteFrames::frame(frame);
    if (!found) log("Missing picture: sheet %s, frame %s", sheet.c_str(), frame.c_str());
    return found;
}

void ZVScene::doRemoveResource(const std::string& plist) {
    SpriteFrames::removeFile(Files::fullPath(plist));
    Textures::remove(plist.substr(0, plist.rfind('.')) + ".pvr.ccz");
}

// Music

void ZVScene::playMusic(const char* file) {
    const std::string name = file ? file : textOf(sceneInfo(), "music");
    if (name.empty()) return;
    const std::string path = isPlainName(name) ? ZVFileHelper::_instance()->extractFile(name.c_str()) : "";
    if (!path.empty()) {
        Audio::playMusic(path, true);
        world()->set(box(path), key::backmusic);
    }
    applyMusicVolume();
}

void ZVScene::stopMusic() {
    if (Audio::isMusicPlaying()) Audio::stopMusic();
}

}  // namespace Zelvan
