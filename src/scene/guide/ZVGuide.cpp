#include "scene/guide/ZVGuide.h"

#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Log.h"
#include "game/QuestStates.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/guide/GuideMark.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVMenuBarSystem.h"
#include "scene/walking/ZVRoleLayer.h"

#include <cstdlib>

namespace Zelvan {

namespace {
constexpr char stepsFile[] = "guide_new.plist";
constexpr int figuresOrder = 2000;  // in front of all figures of the map

// Set for good; stored under the character's uuid and this name.
constexpr const char* lessonNames[] = {"first_upgrade_eq", "first_deploy",    "first_partners", "first_fate_appoint",
                                       "first_drag_fate",  "first_pick_fate", "done_training"};

// The control that a step names by its full-screen panel and its node tag, or null.
const Node* controlOf(Dictionary* step) {
    const ZVContentPlaneBase* host = memberOf(step, "control") ? findPanel(numOf(step, "panel")) : nullptr;
    return host ? host->childByTag(numOf(step, "control")) : nullptr;
}

// Steps count in half units from their control, and shrink with it, or else from a corner, an edge or the middle of the
// screen.
Point placeOf(Dictionary* step) {
    const Point offset(numOf<float>(step, "x") * 2, numOf<float>(step, "y") * 2);
    if (const Node* control = controlOf(step)) {
        const Node* host = control->getParent();  // it may not stand in its place yet
        return (host->toWorld(control->getPosition()) - host->getPosition()) * (1 / uiScale()) +
               offset * control->getScale();
    }
    const Size screen = ZVUIBase::getVirtualContentSize();
    const std::string align = textOf(step, "align");
    const std::vector<std::string> sides = splitText(align.empty() ? "-1,-1" : align, ",");
    const auto from = [&](std::size_t axis, float length) {
        return axis < sides.size() ? (std::strtof(sides[axis].c_str(), nullptr) + 1) * length / 2 : length / 2;
    };
    return Point(from(0, screen.width), from(1, screen.height)) + offset;
}
}  // namespace

ZVGuide* ZVGuide::_instance() {
    auto* guide = dynamic_cast<ZVGuide*>(worldValue(key::guide));
    if (guide && guide->uuid_ == UserDefaults::getText("uuid")) return guide;
    const auto fresh = Ref<ZVGuide>::adopt(new ZVGuide);
    world()->set(fresh.get(), key::guide);
    return fresh.get();
}

ZVGuide::ZVGuide() : uuid_(UserDefaults::getText("uuid")) {
    for (int lesson = 0; lesson < lessons; ++lesson)
        known_[lesson] = UserDefaults::getBool(uuid_ + lessonNames[lesson]);
    const std::string file = Files::fullPath(stepsFile);
    log("////  file:%s", file.c_str());
    if (!file.empty()) steps_ = Files::plist(file);
}

ZVGuide::~ZVGuide() {
    cleanGuide();
}

void ZVGuide::learn(Lesson lesson, bool learned) {
    if (known_[lesson] == learned) return;
    known_[lesson] = learned;
    UserDefaults::setBool(uuid_ + lessonNames[lesson], learned);
    UserDefaults::flush();
}

bool ZVGuide::bindSalt(const std::string& name) {
    cleanGuide();
    Dictionary* step = dictOf(steps_.get(), name);
    if (!step) return false;
    step_ = name;
    mark_ = guideMark(textOf(step, "icon"), textOf(step, "text"),
                      {numOf<float>(step, "text_x"), numOf<float>(step, "text_y")});
    if (mark_) place(textOf(step, "type"), placeOf(step), numOf(step, "zorder"));
    guideVisible(!findPanel(panel::functionTipWnd));
    return true;
}

void ZVGuide::place(const std::string& type, const Point& at, int zOrder) {
    const ZVScene* scene = currentScene();
    if (!scene || (type != "dialog" && !townScene())) return;  // a panel may have been closed in a dungeon
    Node* parent = nullptr;
    float scale = 1;
    if (type == "menu") {
        if (const UILayer_Main* hud = scene->getSystemUI()) parent = hud->getMenuBar();
    } else if (type == "dialog") {
        parent = scene->getGuideBase();
        if (zOrder == 0) zOrder = layer::panels;
        if (parent && parent->getParent()) parent->getParent()->reorderChild(parent, zOrder);
    } else if (type == "parallax") {
        const int npc = state_ <= quests::acceptable ? beginNpc_ : endNpc_;
        if (npc != 0 && !npcById(npc)) return;  // whom the quest leads to stands in another town
        parent = scene->getRoleLayer();
        if (zOrder == 0) zOrder = figuresOrder;
        scale = uiScale();
    }
    if (!parent) return;
    mark_->setScale(scale);
    mark_->setPosition(at * scale);
    parent->addChild(mark_.get(), zOrder);
}

void ZVGuide::cleanGuide(const std::string& step) {
    if (!mark_ || (!step.empty() && step != step_)) return;
    mark_->removeFromParent();
    mark_ = nullptr;
}

void ZVGuide::guideVisible(bool visible) {
    if (mark_) mark_->setVisible(visible);
}

}  // namespace Zelvan
