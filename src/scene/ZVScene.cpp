#include "scene/ZVScene.h"

#include "UI/guide/ZVGuide.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/nodes/ColorLayer.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Log.h"
#include "engine/text/Label.h"
#include "protocol/Module_Player.h"

#include <limits>
#include <vector>

namespace Zelvan {

namespace {
// Those of the interface come in two files: pictures with and without transparency.
std::vector<std::string> filesOf(const std::string& sheet) {
    const bool isInterface = sheet.starts_with("ui") && sheet.find("ui_boss") == sheet.npos;
    if (isInterface || sheet.starts_with("z21") || sheet.starts_with("m58"))
        return {sheet + "-hd.plist", sheet + "_jpg-hd.plist"};
    return {sheet + ".plist"};
}

std::string nameOf(ZVSceneType kind) {
    constexpr const char* names[] = {"", "", "选择角色", "城镇", "副本", "世界首领", "仙境", "仙境首领", ""};
    const std::string town = textOf(dictOf(worldDict(key::map_towns), worldText(key::town_id)), "name");
    return kind == sceneCity && !town.empty() ? town : names[kind];
}
}  // namespace

ZVScene::ZVScene() : blackMask_(ColorLayer::create(0, 0, 0, 0)) {
    world()->del(key::is_handle_function_list);
    blackMask_->setVisible(false);
    addChild(blackMask_, std::numeric_limits<int>::max());
}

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

// What the scene's place is called stands where its map will be.
void ZVScene::loadingScene() {
    auto* name = Label::create(nameOf(getSceneType()), "", 42);
    const Size window = Director::getWindowSize();
    name->setPosition(window.width / 2, window.height / 2);
    addChild(name);
}

void ZVScene::onEnterTransitionDidFinish() {
    ZVSceneBase::onEnterTransitionDidFinish();
    ZVGuide::_instance()->cleanGuide();
    loadingScene();
    Module_Player::_instance()->sendServer_time();
    world()->del(key::exp_change_list);
    const int kind = getSceneType();
    if (kind >= sceneCity && kind <= sceneFairyLandBoss) Module_Player::_instance()->sendGet_player_function();
    isBuilt_ = true;
    ZVJniCommon::closeProgressDialog();
}

// Until the next scene is built.
void ZVScene::onExit() {
    ZVJniCommon::showProgressDialog("", "读取中...");
    ZVSceneBase::onExit();
}

void ZVScene::show_black_mask_layer(bool show, float seconds) {
    blackMask_->stopAllActions();
    if (show) blackMask_->setVisible(true);
    if (show && seconds <= 0) return blackMask_->setOpacity(255);
    auto* fade = FadeTo::create(seconds, show ? 255 : 0);
    if (show)
        blackMask_->run(fade);
    else
        blackMask_->run(Sequence::create({fade, call(this, &ZVScene::hideBlackMask)}));
}

void ZVScene::hideBlackMask() {
    blackMask_->setVisible(false);
}

}  // namespace Zelvan
