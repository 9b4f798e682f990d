#include "features/cross_server_realm/realm/ZV_UIStActivityCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/Usable.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_fairyland_activity";
constexpr const char* pictureKeys[] = {"boss", "takebible", "fight", "expect"};
constexpr int enterTouched = 10, bossLevel = 90;
constexpr float titleHeight = 0.9f, buttonHeight = 0.2f, descriptionHeight = -0.08f;  // of the card's
constexpr float descriptionWidth = 160;

void enterBossScene() {
    if (worldNum(key::player_level) < bossLevel) return showHint("未满90级不能参加");
    closePanel();
    world()->enterTown(realmBossTown);
}
}  // namespace

ZV_UIStActivityCell::ZV_UIStActivityCell(Kind kind) : kind_(kind) {
    initControls();
}

void ZV_UIStActivityCell::initControls() {
    set_frame(sheet, formatText("st_activity_%s_bg.png", pictureKeys[kind_]));
    const float middle = getWidth() / 2, height = getHeight();
    place(picture(sheet, formatText("st_activity_%s_title.png", pictureKeys[kind_])), center, middle,
          height * titleHeight, this);
    enterButton_ = place(pictureButton(sheet, "st_activity_btn_nor.png", "st_activity_btn_sel.png", this, enterTouched),
                         center, middle, height * buttonHeight, this);
    enterButton_->setVisible(false);

    description_ = place(ZV_UILink::object(), center, middle, height * descriptionHeight, this);
    description_->changeTouchPriority(touchBase::button);
    description_->setAlignment(ZV_UITextSprite::centre);
    description_->setFixedWidth(descriptionWidth);
    describe("即将开放", white);
}

void ZV_UIStActivityCell::enable_enter_btn(bool enabled) {
    enterButton_->setVisible(true);
    setUsable(enterButton_, enabled);
}

void ZV_UIStActivityCell::describe(const std::string& text, const Color3& color, std::function<void()> touched) {
    const bool isLink = bool(touched);
    description_->removeAllText();
    description_->addText(text, color, isLink);
    description_->generate();
    description_->setBlock(isLink ? callClosure(std::move(touched)) : nullptr);
}

void ZV_UIStActivityCell::ZVOnTouch(Object*, int tag) {
    if (tag == enterTouched) event_enter();
}

void ZV_UIStActivityCell::event_enter() const {
    if (kind_ == boss) return enterBossScene();
    if (kind_ == escort) ZVUIController::_instance()->openInSceneEmpty(panel::takeBible);
}

}  // namespace Zelvan
