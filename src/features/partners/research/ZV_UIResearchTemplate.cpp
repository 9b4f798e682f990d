#include "features/partners/research/ZV_UIResearchTemplate.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Callbacks.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/platform/Audio.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/research/ResearchAddListInfo.h"
#include "protocol/Module_Research.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_research_common";
enum Touched { cellTouched = 1, upgradeTouched, darkUpgradeTouched };
constexpr int columns = 3, levelRun = 2, atTopLevel = -1;
constexpr float refreshSeconds = 0.3f, successRise = 15, successSeconds = 1.3f;
constexpr Point successAt(40, 22);

// It only chooses the button's look; the server decides.
bool canUpgrade(Object* entry, int skill) {
    return skill > numOf(entry, "skill") && worldNum(key::player_level) >= numOf(entry, "player_level");
}

void readLevel(ResearchAddListInfo& art, Object* entry) {
    art.level = numOf(entry, "level");
    art.skill = numOf(entry, "skill");
    art.playerLevelRequired = numOf(entry, "player_level");
}

std::string levelText(int level) {
    return formatText("等级 %d", level);
}

ZV_UITextSprite* twoLines(const std::string& first, const std::string& second, const Color3& color) {
    auto* text = ZV_UITextSprite::object();
    for (const std::string& run : {first, std::string("\n"), second}) text->addText(run, color);
    text->generate();
    return text;
}
}  // namespace

ZV_UIResearchTemplate::ZV_UIResearchTemplate() = default;
ZV_UIResearchTemplate::~ZV_UIResearchTemplate() = default;

void ZV_UIResearchTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"template_width", 921}, {"template_height", 546}});
    setConstants({{"unit_x", 20}, {"unit_y", 418}, {"unit_margin_x", 298}, {"unit_margin_y", 120}});
    setConstants({{"cell_text_margin_left", 100}, {"cell_highlight_x", -8}, {"cell_btn_x", 205}});
    setConstants({{"item_icon_scale", 2.4f}, {"item_icon_x", 4}, {"cell_pos_x", 60}, {"cell_pos_y", 26}});
}

void ZV_UIResearchTemplate::loadUIFace() {
    setContentSize({getFloatConfig("template_width"), getFloatConfig("template_height")});
}

Point ZV_UIResearchTemplate::posByIndex(int index) const {
    return gridPlace(index, columns, {getFloatConfig("unit_x"), getFloatConfig("unit_y")},
                     {getFloatConfig("unit_margin_x"), -getFloatConfig("unit_margin_y")});
}

void ZV_UIResearchTemplate::showArts(std::span<const Ref<Object>> arts, int skill) {
    cells_.clear();
    removeAllChildren();
    for (int i = 0; const Ref<Object>& entry : arts) updateCell(posByIndex(i++), entry.get(), skill);
}

void ZV_UIResearchTemplate::updateCell(const Point& at, Object* entry, int skill) {
    const auto art = make<ResearchAddListInfo>();
    art->researchId = numOf(entry, "research_id");
    Dictionary* row = tableRow(artTable, art->researchId);
    art->name = textOf(row, "name");
    art->pos = at;
    readLevel(*art, entry);

    ZVUIBase* plate = place(picture(sheet, "奇术框.png"), bottomLeft, at.x, at.y, this);
    const float middle = plate->getHeight() / 2, overhang = getFloatConfig("cell_highlight_x");
    art->glow = place(picture(sheet, "奇术框外发光高光.png"), bottomLeft, overhang, 0, plate);
    art->glow->setVisible(false);
    place(pictureButton(sheet, "奇术框高光.png", this, cellTouched, art.get()), bottomLeft, at.x + overhang, at.y,
          this);
    place(upgradeControl(entry, skill), centerLeft, at.x + getFloatConfig("cell_btn_x"), at.y + middle, this);

    auto* text = twoLines(art->name, levelText(art->level), white);
    place(text, centerLeft, getFloatConfig("cell_text_margin_left"), middle, plate);
    if (const std::string icon = textOf(row, "plist"); !icon.empty())
        place(picture(icon, onlyFrameOf(icon)), centerLeft, getFloatConfig("item_icon_x"), middle, plate)
            ->setScale(getFloatConfig("item_icon_scale"));
    cells_[art->researchId] = {art, text};
}

ZVUIBase* ZV_UIResearchTemplate::upgradeControl(Object* entry, int skill) {
    if (numOf(entry, "last_level") == atTopLevel) return twoLines("已经", "满级!", yellow);
    Object* id = memberOf(entry, "research_id");
    const int tag = canUpgrade(entry, skill) ? upgradeTouched : darkUpgradeTouched;
    Ref<ZVButton>& button = buttons_[numOf(id)];
    if (!button || button->getTouchTag() != tag) {
        const char* look = tag == upgradeTouched ? "奇术升级.png" : "奇术不可升级.png";
        button = Ref(pictureButton(sheet, look, this, tag, id));
        button->setSwallowsTouches(true);
    }
    return button.get();
}

void ZV_UIResearchTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == cellTouched) onTouchCellHighlight(*static_cast<ResearchAddListInfo*>(data));
    if (tag == upgradeTouched) onTouchCellBtn(numOf(data));
    if (tag == darkUpgradeTouched) onTouchCellBtnDark();
}

void ZV_UIResearchTemplate::onTouchCellHighlight(const ResearchAddListInfo& art) {
    currentResearchId_ = art.researchId;
    if (std::exchange(tipOnTap_, true))
        Module_Research::_instance()->sendResearch_add_list(box(worldNum(key::main_player_id)));
}

void ZV_UIResearchTemplate::onTouchCellBtn(int researchId) {
    Module_Research::_instance()->sendResearch_upgrade(box(researchId));
    tipOnTap_ = false;
}

void ZV_UIResearchTemplate::onTouchCellBtnDark() {
    showHint("等级或阅历不够！");
    tipOnTap_ = false;
}

void ZV_UIResearchTemplate::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::research::research_upgrade) async_handle_research_upgrade(reply);
    if (tag == reply::research::research_add_list) showTip();
}

void ZV_UIResearchTemplate::async_handle_research_upgrade(Dictionary* reply) {
    after(this, refreshSeconds, [] { Module_Research::_instance()->sendResearch_list(box(0)); });
    const int result = showResult(reply, {{1, "升级失败"},
                                          {2, "已经满级"},
                                          {3, "冷却时间未到"},
                                          {4, "阅历不够"},
                                          {5, "高于玩家等级"},
                                          {6, "玩家等级高于升级需求等级"}});
    if (result == 0) Audio::playEffect("奇术升级音效.mp3");

    const auto found = cells_.find(numOf(reply, "research_id"));
    if (found == cells_.end()) return;
    const auto& [art, text] = found->second;
    readLevel(*art, reply);
    text->setText(levelText(art->level), levelRun);
    text->generate();
    if (result == 0) floatText(text, successAt, "升级成功", green, successRise, successSeconds);
}

void ZV_UIResearchTemplate::showTip() {
    const int wanted = std::exchange(currentResearchId_, 0);
    const auto found = cells_.find(wanted);
    if (found == cells_.end()) return;

    Dictionary* arts = record({});
    for (const auto& [id, cell] : cells_) {
        cell.art->glow->setVisible(id == wanted);
        arts->set(cell.art.get(), id);
    }
    const Point corner =
        toWorld(found->second.art->pos + Point(getFloatConfig("cell_pos_x"), getFloatConfig("cell_pos_y")));
    openTip(panel::researchTipWndTemplate, record({{"research_list_tip_info", arts}, {"cur_research_id", box(wanted)}}),
            &corner);
}

}  // namespace Zelvan
