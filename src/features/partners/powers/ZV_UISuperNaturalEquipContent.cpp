/*
 * Puts learned powers in use for a role and takes them off again. An info reply fills the grids of
 * both stages and then the role pages, which are built once; later replies only renew worn_ and
 * the cells. Flipping to a page shows the name, stunt and worn powers of its role. A touched cell
 * opens a tip whose button sends the request, and a successful reply makes the page ask for the
 * info again, so slots and grids change only with the server's data.
 */
#include "features/partners/powers/ZV_UISuperNaturalEquipContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/tabs/ZVUITabH.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/text/Label.h"
#include "features/partners/GradedNames.h"
#include "features/partners/PageArrows.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/powers/PowerRecords.h"
#include "features/partners/powers/ZV_UISuperNaturalCell.h"
#include "game/RolePictures.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Supernatural.h"
#include "protocol/Requests.h"
#include "scene/figures/ZVRoleSprite.h"

#include <tuple>

namespace Zelvan {

namespace {
constexpr int arrowTouched = 10;
// Ids up to 48 belong to the first stage, so 48 goes to the first grid and 49 to the second.
constexpr int gridCells = 16, gridColumns = 4, lastOfFirstStage = 48;
constexpr Color3 brown(106, 66, 15);
constexpr char stuntTable[] = "map_绝技.plist";

// Puts the higher ids first, so the latest of them take the front cells of the grid.
bool sortSuperNaturalList(Object* a, Object* b) {
    return numOf(a, "supernatural_id") > numOf(b, "supernatural_id");
}

bool playerRoleSort(Object* a, Object* b) {
    // Tuples compare field by field, and false sorts before true, so deployed roles come first
    // whatever their level. The minus turns the order of role_id round for roles equal in all
    // else.
    const auto rank = [](Object* role) {
        return std::tuple(!boolOf(role, "is_deploy"), numOf(role, "level"), numOf(role, "player_role_experience"),
                          -numOf(role, "role_id"));
    };
    return rank(a) < rank(b);
}

std::string plainName(Object* power) {
    return stripLevel(textOf(power, "name"), Strip::fromFirstDigit);
}

// The sprites are used again for each role, so the old text has to go before the new one is added
// and laid out.
void showLine(ZV_UITextSprite* sprite, const std::string& text, const Color3& color, bool underlined = false) {
    sprite->removeAllText();
    sprite->addText(text, color, underlined);
    sprite->generate();
}
}  // namespace

ZV_UISuperNaturalEquipContent::ZV_UISuperNaturalEquipContent(Dictionary* powers, std::function<void()> nothingLearned)
    : powers_(powers), nothingLearned_(std::move(nothingLearned)) {
    ZV_UISuperNaturalEquipContent::config();
}

void ZV_UISuperNaturalEquipContent::config() {
    setConstants({{"name_x", 222}, {"name_y", 493}, {"stunt_x", 222}, {"stunt_y", 199}, {"stunt_tip_w", 250}});
    setConstants({{"icon1_x", 128}, {"icon1_y", 123}, {"activate1_x", 128}, {"activate1_y", 65}});
    setConstants({{"icon2_x", 305}, {"icon2_y", 123}, {"activate2_x", 305}, {"activate2_y", 65}});
    setConstants({{"desc_x", 222}, {"desc_y", 37}, {"prev_x", 62}, {"prev_y", 322}, {"next_x", 374}, {"next_y", 322}});
    setConstants({{"flip_x", 211}, {"flip_y", 360}, {"flip_w", 264}, {"flip_h", 284}, {"flip_m", 50}});
    setConstants({{"cell_x", 490}, {"cell_y", 420}, {"cell_x_off", 116}, {"cell_y_off", 114}});
    setConstants({{"eqp_btn_x", 440}, {"eqp_btn_y", 40}, {"tab_type_space", 10}});
}

// The face

void ZV_UISuperNaturalEquipContent::loadUIFace() {
    setBackground("ui_super_natural_equip", "神通_装备神通_底图.png");
    addRoleSide();
    addStage(stages_[0], "1");
    addStage(stages_[1], "2");
    addStageTabs();
    // Needs the grids from addStage. No reply has come yet, so this hides both of them.
    showGrid();
}

void ZV_UISuperNaturalEquipContent::addRoleSide() {
    pages_ = placeAt(ZVFlipPlane::object(), center, "flip", this);
    pages_->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_->setFlipMargin(getFloatConfig("flip_m"));
    pages_->bindFlipEvent(weakCall(this, &ZV_UISuperNaturalEquipContent::eventFlip));
    // Both arrows share one tag; ZVOnTouch tells them apart by the direction, -1 or +1, that comes
    // as data.
    placeAt(pageArrow(-1, this, arrowTouched), center, "prev", this);
    placeAt(pageArrow(+1, this, arrowTouched), center, "next", this);
    name_ = placeAt(ZV_UITextSprite::object(), center, "name", this);
    stunt_ = placeAt(ZV_UILink::object(), center, "stunt", this);
    placeAt(label("点击右侧神通即可启用", 21, brown), center, "desc", this);
}

// The number picks the constants: "1" places the slot by icon1_x and icon1_y and its label by
// activate1_x and activate1_y.
void ZV_UISuperNaturalEquipContent::addStage(Stage& stage, const std::string& number) {
    stage.slot = placeAt(ZV_UISuperNaturalCell::object(), center, "icon" + number, this);
    stage.slot->showBg(false);
    // What stands in a slot is worn, so its tip offers to take it off. An empty slot has no record
    // and opens no tip.
    stage.slot->bindClick([this](ZV_UISuperNaturalCell* cell) { eventClick(cell, true); });
    stage.slotLabel = placeAt(ZV_UITextSprite::object(), center, "activate" + number, this);

    // The grid stands at the page's origin, so its cells use page coordinates, and hiding this one
    // node hides the whole stage.
    stage.grid = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    // The y step is negative to make the rows run downwards: the first row stands at 420, the
    // second at 306.
    const Point step(getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off"));
    for (int i = 0; i < gridCells; ++i) {
        const Point at = gridPlace(i, gridColumns, first, step);
        stage.cells.push_back(place(ZV_UISuperNaturalCell::object(), center, at.x, at.y, stage.grid));
        // isUsed is asked at the touch and not now, so this binding stays right when a later reply
        // changes the wearer.
        stage.cells.back()->bindClick([this](ZV_UISuperNaturalCell* cell) { eventClick(cell, cell->isUsed()); });
    }
}

void ZV_UISuperNaturalEquipContent::addStageTabs() {
    ZVUITabH* tabs = place(ZVUITabH::object(), bottomLeft, getFloatConfig("eqp_btn_x"),
                           getContentSize().height - getFloatConfig("eqp_btn_y"), this);
    for (const char* caption : {"神通一阶", "神通二阶"})
        tabs->addButton("ui_super_natural", "神通_未选中表单.png", "神通_当前表单.png", caption);
    tabs->setSpace(getFloatConfig("tab_type_space"));
    tabs->layout();
    tabs->bind(this, &ZV_UISuperNaturalEquipContent::eventList);
}

// Powers and roles

void ZV_UISuperNaturalEquipContent::showPower(ZV_UISuperNaturalCell* cell, int id) {
    // setInfo turns the icon grey, so the colour has to be restored after it. Grid cells and slots
    // both come through here, as both hold only learned powers.
    cell->setInfo(dictOf(powers_.get(), std::to_string(id)));
    cell->setIconGrayscale(false);
}

void ZV_UISuperNaturalEquipContent::buildSupernaturalList(Dictionary* list) {
    // Counts the cells taken in each stage, so each grid fills from its front without gaps even
    // though the list mixes the stages.
    int filled[] = {0, 0};
    for (const auto& [place, learned] : sortedEntries(list, sortSuperNaturalList)) {
        const int id = numOf(learned, "supernatural_id"), stage = id <= lastOfFirstStage ? 0 : 1;
        // An entry without an id takes no cell and does not count as a learned power.
        if (id == 0) continue;
        hasLearned_ = true;
        ZV_UISuperNaturalCell* cell = itemAt(stages_[stage].cells, filled[stage]++);
        // Powers beyond the sixteen cells of a grid are not shown. Cells that no power has reached
        // keep the closed background from their constructor.
        if (!cell) continue;
        showPower(cell, id);
        // setInfo leaves the wearer alone, so it is set for each power on each reply, with 0 when
        // nobody wears it.
        cell->setIconAlpha(numOf(learned, "role_id"));
    }
}

void ZV_UISuperNaturalEquipContent::buildPlayerRoleList(Dictionary* list) {
    // Rebuilt from each reply, so that a power taken off does not linger with its former wearer.
    worn_.clear();
    for (const auto& [place, role] : entriesOf(list))
        worn_[numOf(role, "player_role_id")] = dictOf(role, "wear_on_supernatural");
    // From the second reply on the pages stand, and only the role in view is drawn again. The flag
    // has to be set before showGrid, which keeps the grids hidden without it.
    if (std::exchange(hasPages_, true)) return eventFlip();
    showGrid();
    for (const auto& [place, role] : sortedEntries(list, playerRoleSort)) addRolePage(dictOf(role));
    eventFlip();
    // Comes last and only with the first reply. It relies on buildSupernaturalList having gone
    // through the same reply before.
    if (!hasLearned_) nothingLearned_();
}

void ZV_UISuperNaturalEquipContent::addRolePage(Dictionary* role) {
    ZVRoleSprite* figure = roleFigure(numOf(role, "player_role_id"), numOf(role, "role_id"));
    // No page is added for a role without a figure, and no role is stored without a page. roles_
    // and pages_ must grow together, because currentRole uses the page number as index into
    // roles_.
    ZVContentPlaneBase* page = figure ? pages_->addContentTemplate(panel::superNaturalEquipTemplate) : nullptr;
    if (!page) return;
    roles_.emplace_back(role);
    place(figure, bottomCenter, 0.55f * page->getWidth(), 0.1f * page->getHeight(), page);
}

Dictionary* ZV_UISuperNaturalEquipContent::currentRole() const {
    // Gives null as long as there is no role page; eventFlip and cellEquip both check for it.
    return itemAt(roles_, pages_->getCurFlipNum()).get();
}

void ZV_UISuperNaturalEquipContent::eventFlip() {
    Dictionary* role = currentRole();
    if (!role) return;
    showLine(name_, roleName(numOf(role, "role_id")), white);
    showStunt(numOf(role, "player_role_stunt_id"));
    // For a role that the last reply did not list, the map adds an empty entry, and both slots are
    // shown unused.
    setNatural(worn_[numOf(role, "player_role_id")].get());
}

void ZV_UISuperNaturalEquipContent::showStunt(int stunt) {
    Dictionary* row = tableRow(stuntTable, stunt);
    // A role whose stunt has no row shows no link, and the link's old text and block stay behind
    // unseen.
    stunt_->setVisible(row != nullptr);
    if (!row) return;
    showLine(stunt_, textOf(row, "name"), green, true);
    // The block holds the stunt's id, so it is set anew for each role; otherwise the tip would
    // tell of the role shown before.
    stunt_->setBlock(callClosure([this, stunt] { eventStunt(stunt); }));
    const Size size = stunt_->getContentSize();
    // Doubles the touch area around the text: for a text of 80 by 20 it starts at -40, -10 and
    // measures 160 by 40.
    stunt_->setTouchArea({{-size.width / 2, -size.height / 2}, {2 * size.width, 2 * size.height}});
}

void ZV_UISuperNaturalEquipContent::setNatural(Dictionary* worn) {
    // The list names only what is worn, so both slots are emptied first; otherwise the powers of
    // the last role would remain.
    for (Stage& stage : stages_) stage.slot->setInfo(nullptr);
    // The type serves as index of the stage, 0 or 1. Any other value finds no slot and is passed
    // over.
    for (const auto& [place, power] : entriesOf(worn))
        if (auto* slot = itemAt(stages_, numOf(power, "type")).slot) showPower(slot, numOf(power, "supernatural_id"));
    // Runs after the slots are filled, since the label takes its text from the record in the slot.
    for (Stage& stage : stages_)
        showLine(stage.slotLabel, stage.slot->getInfo() ? plainName(stage.slot->getInfo()) : "未启用", orange);
}

// Touches

void ZV_UISuperNaturalEquipContent::ZVOnTouch(Object* data, int tag) {
    // The arrows do nothing while an info reply is awaited.
    if (awaits(this, reply::supernatural::get_supernatural_info)) return;
    // turnPage tells whether there was a page to turn to; if not, the direction decides which end
    // the hint names.
    if (tag != arrowTouched || turnPage(pages_, numOf(data))) return;
    showHint(numOf(data) < 0 ? "已经是第一页" : "已经是最后一页", successIcon);
}

void ZV_UISuperNaturalEquipContent::eventList(Object* tab) {
    // Turns the tab's number into 0 or 1, the index into stages_, which requestInfo also sends to
    // the server.
    shownStage_ = numOf(tab) - ZVUITab::firstTab;
    showGrid();
}

// Before the server has told, nobody knows what is locked.
void ZV_UISuperNaturalEquipContent::showGrid() {
    for (const Stage& stage : stages_) stage.grid->setVisible(hasPages_ && &stage == &stages_[shownStage_]);
}

void ZV_UISuperNaturalEquipContent::eventStunt(int id) {
    // The stunt's row only names a second table, and that one holds the name and description for
    // the tip.
    Dictionary* stunt = gameTable(textOf(tableRow(stuntTable, id), "plist") + ".plist");
    if (!stunt) return;
    const std::string text = formatText("<c:G>%s</c>\n%s", textOf(stunt, "name").c_str(), textOf(stunt, "des").c_str());
    showTextTip(stunt_, {TipDir_Right, TipDir_Down}, text, getFloatConfig("stunt_tip_w"));
}

// The tip hands the cell's record to the chosen member, so cellEquip and cellDrop get the power
// without knowing the cell.
void ZV_UISuperNaturalEquipContent::eventClick(ZV_UISuperNaturalCell* cell, bool worn) {
    if (worn) return cell->showDetailTipWithMenu("卸下", this, &ZV_UISuperNaturalEquipContent::cellDrop);
    cell->showDetailTipWithMenu("使用", this, &ZV_UISuperNaturalEquipContent::cellEquip);
}

void ZV_UISuperNaturalEquipContent::cellEquip(Object* power) {
    Dictionary* role = currentRole();
    // Returns before the tip is closed, so it stays open when there is no role to wear the power.
    if (!role) return showHint("没有伙伴");
    Module_Supernatural::_instance()->sendUse_supernatural(box(numOf<short>(power, "id")),
                                                           box(numOf(role, "player_role_id")));
    closePanel(panel::tipRedDrug);
}

void ZV_UISuperNaturalEquipContent::cellDrop(Object* power) {
    // Only the power is named, not the role: taking off does not depend on which page is in view.
    Module_Supernatural::_instance()->sendGet_off_supernatural(box(numOf<short>(power, "id")));
    closePanel(panel::tipRedDrug);
}

// Replies

void ZV_UISuperNaturalEquipContent::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::supernatural::use_supernatural) aysncHandleUseSuperNatural(reply);
    if (tag == reply::supernatural::get_off_supernatural) asyncHandleGetOffSuperNatural(reply);
    if (tag != reply::supernatural::get_supernatural_info) return;
    // The powers go first, because buildPlayerRoleList reads hasLearned_ to decide whether to call
    // nothingLearned_.
    buildSupernaturalList(dictOf(reply, "supernatural_list"));
    buildPlayerRoleList(dictOf(reply, "player_role_list"));
}

void ZV_UISuperNaturalEquipContent::aysncHandleUseSuperNatural(Dictionary* reply) {
    if (showResult(reply, {{10, "还没有拥有该神通"}, {11, "其他伙伴已装备"}, {12, "伙伴不属于该玩家"}}) != powerDone)
        return;
    // The power's id is read from the request that is being answered.
    const std::string power = plainName(dictOf(powers_.get(), textOf(asked(), "supernatural_id")));
    const ZV_UISuperNaturalCell* slot = stages_[shownStage_].slot;
    // The slot is anchored at its centre, so half its height added to its y puts the words on its
    // upper edge.
    Label* words = place(label(formatText("%s启用成功", power.c_str()), 21, yellow), center, slot->getX(),
                         slot->getY() + slot->getHeight() / 2, this);
    // The words rise by 30 within a second, fade out and then remove themselves, so that
    // successive uses leave no labels behind.
    words->run(Sequence::create(
        {MoveBy::create(1, {0, 30}), FadeOut::create(0.2f), callClosure([words] { words->removeFromParent(); })}));
    // Neither the slot nor the grid has changed yet; the new info fills the one and dims the power
    // in the other.
    requestInfo();
}

void ZV_UISuperNaturalEquipContent::asyncHandleGetOffSuperNatural(Dictionary* reply) {
    if (showResult(reply, {{12, "没有拥有该神通"}}) == powerDone) requestInfo();
}

void ZV_UISuperNaturalEquipContent::requestInfo() const {
    Module_Supernatural::_instance()->sendGet_supernatural_info(box<unsigned char>(shownStage_));
}

}  // namespace Zelvan
