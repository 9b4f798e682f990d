#include "features/bag/reels/ZV_UIItemFactureReel.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/bag/reels/ZV_UIItemFactureReelContent.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/bag/RoleList.h"
#include "game/items/ItemTypes.h"
#include "protocol/Module_Item.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int makeTouched = 0;
enum MakeType { fromMaterials, atOnce };

// Goes with every request, also for elixirs.
ZVDataX<unsigned char>* keepLevel() {
    return box<unsigned char>(ZV_UIItemFactureReelContent::keepsLevel());
}

void useReel(int reel, int wornPiece, int makeType, bool keepsLevel) {
    auto* keepLevel = box<unsigned char>(keepsLevel);
    const ZV_UIRoleBag* bag = ZV_UIRoleBag::current();
    if (wornPiece == 0)
        Module_Item::_instance()->sendPlayer_use_grid_reel(box(reel), box(makeType), keepLevel);
    else if (Module_Item::_instance()->sendPlayer_equip_use_reel(box(wornPiece), box(reel), box(makeType), keepLevel))
        noteWithRequest("wearer", box(bag ? bag->getCurrentPlayerRoleId() : 0));
}
}  // namespace

void ZV_UIItemFactureReel::config() {
    ZVWindows::config();
    setConstants({{"main_content_y", 544}, {"btn_x", 388}, {"btn_y", 50}, {"btn_delta", 164}});
}

void ZV_UIItemFactureReel::setDialogInfo(ZV_DLG_INFO* info) {
    Object* data = info->getAppendData();
    const int type = numOf(data, "reel_type_id");
    reelId_ = numOf(data, "reel_id");
    playerReelId_ = numOf(data, "player_reel_item_id");
    jobId_ = numOf(data, "player_role_job_id");
    if (type == itemType::equipmentReel) wornPieceId_ = numOf(data, "player_eq_item_id");
    content_ = autoreleased(new ZV_UIItemFactureReelContent(type, numOf(data, "need_eq_item_id")));
    addContent(content_);
}

void ZV_UIItemFactureReel::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_item_facture_reel", "物品卷轴title.png");
    content_->setAnchorPoint(topCenter);
    content_->setPosition(getContentSize().width / 2, getFloatConfig("main_content_y"));

    cannotMake_ = pictureButton("ui_common", "灰色按钮_148_53.png", nullptr, 0);
    cannotMake_->setString("制作", 21);
    cannotMake_->setEnableTouch(false);
    make_ = bigButton("制作", this, makeTouched, box<int>(fromMaterials));
    makeAtOnce_ = pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, makeTouched,
                                box<int>(atOnce));
    makeAtOnce_->setString("立即合成", 21);
    const float x = getFloatConfig("btn_x") + getFloatConfig("btn_delta");
    for (ZVButton* button : {cannotMake_, make_, makeAtOnce_}) place(button, center, x, getFloatConfig("btn_y"), this);
    hideButtons();
    scalePanel(this);
}

void ZV_UIItemFactureReel::setMakeButton(bool canMake) {
    make_->setVisible(canMake);
    cannotMake_->setVisible(!canMake);
    makeAtOnce_->setVisible(ingots_ != 0);
    for (ZVButton* button : {make_, cannotMake_})
        button->setX(ingots_ != 0 ? getFloatConfig("btn_x") : getContentSize().width / 2);
}

void ZV_UIItemFactureReel::hideButtons() {
    for (ZVButton* button : {cannotMake_, make_, makeAtOnce_}) button->setVisible(false);
}

void ZV_UIItemFactureReel::appearDidFinish() {
    if (wornPieceId_ != 0)
        Module_Item::_instance()->sendGet_player_item_facture_reel_data(box(wornPieceId_), box(reelId_), keepLevel());
    else
        Module_Item::_instance()->sendGet_facture_reel_data(box(reelId_), keepLevel());
}

void ZV_UIItemFactureReel::refresh() {
    hideButtons();
    appearDidFinish();
}

void ZV_UIItemFactureReel::ZVOnTouch(Object* data, int tag) {
    if (tag == makeTouched) return onTouchMake(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIItemFactureReel::onTouchMake(int makeType) {
    const auto use = [reel = playerReelId_, piece = wornPieceId_, makeType, keeps = keepsLevel_] {
        useReel(reel, piece, makeType, keeps);
    };
    if (makeType == fromMaterials) return use();
    if (ingots_ == 0) return showHint("目前你还不能直接合成");
    askSpend(formatText("确定要消耗%d元宝直接合成吗?", ingots_),
             wornPieceId_ != 0 ? "make_equip_directly" : "make_elixir_directly", use);
}

void ZV_UIItemFactureReel::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::get_facture_reel_data_recipe) async_handle_recipe(reply);
    if (tag == reply::item::player_equip_use_reel || tag == reply::item::player_use_grid_reel) async_handle_made(reply);
}

void ZV_UIItemFactureReel::async_handle_recipe(Dictionary* reply) {
    const bool isAsWished = boolOf(asked(), "keep_level") == ZV_UIItemFactureReelContent::keepsLevel();
    const bool isOwn = isAbout("reel_id", reelId_) && isAbout("player_item_id", wornPieceId_);
    if (!isOwn || !isAsWished) return;
    ingots_ = numOf(reply, "require_ingot");
    keepsLevel_ = ZV_UIItemFactureReelContent::keepsLevel();
    setMakeButton(content_->initContentPlane(reply, jobId_));
}

void ZV_UIItemFactureReel::async_handle_made(Dictionary* reply) {
    const int result = showResult(reply, {{3, "材料不足"},
                                          {4, "背包格子不足"},
                                          {5, "元宝不足"},
                                          {6, "合成方式未开放"},
                                          {47, "装备不在身上"},
                                          {48, "级别不够"}});
    if (result != 0) return;
    if (ZV_UIRoleBag* bag = ZV_UIRoleBag::current()) {
        if (const int wearer = numOf(asked(), "wearer")) {
            bag->reloadEquipment(wearer);
            requestRoleList();  // it makes him stronger
        }
        bag->applyChangedGrids(dictOf(reply, "changed_grids_list"));
        Module_Item::_instance()->sendPlayer_reel_need_item();
    }
    closePanelAround(this);
    showHint("成功合成", successIcon);
}

}  // namespace Zelvan
