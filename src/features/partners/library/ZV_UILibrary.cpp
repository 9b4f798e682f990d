#include "features/partners/library/ZV_UILibrary.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/tabs/ZVUITabH.h"
#include "UI/tabs/ZVUITabV.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animation.h"
#include "engine/text/Label.h"
#include "features/partners/library/LibrarySkillCell.h"
#include "features/partners/library/LoopedIcon.h"
#include "features/partners/library/ZV_UILibraryGraph.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Find_immortal.h"
#include "protocol/Module_Library.h"
#include "protocol/Module_Supernatural.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float functionTabWidth = 72;
constexpr char sheet[] = "ui_library";
constexpr int skillTouched = 4;
constexpr int jobSide = 0, naturalSide = 1;
constexpr int chartLayer = 1, tabLayer = 10;
constexpr float labelSize = 17.85f, skillNameSize = 15.75f, skillTextSize = 14.7f;
constexpr float figureScale = 1.38f, stillIconScale = 0.5f;
constexpr float captionClearance = 22;

int tabIndex(Object* tab) {
    return numOf(tab) - ZVUITab::firstTab;
}

Label* orangeLabel() {
    return label("", labelSize, orange);
}
}  // namespace

// Places count from the middle of the window, the back button's from its lower right corner.
void ZV_UILibrary::config() {
    ZVWindows::config();
    setConstants({{"back_x", 11}, {"back_y", 6}});
    setConstants({{"tab_func_x", -405}, {"tab_func_y", 80}, {"tab_func_space", 0}});
    setConstants({{"tab_type_x", -346}, {"tab_type_y", 246}, {"tab_type_space", 10}});
    setConstants({{"desc_bg_x", -354}, {"desc_bg_y", 202}, {"desc_icon_x", -331}, {"desc_icon_y", 202}});
    setConstants({{"xian_bg_x", -143}, {"xian_bg_y", 202}, {"xian_icon_x", -122}, {"xian_icon_y", 202}});
    setConstants({{"desc_x", -315}, {"desc_y", 204}, {"xian_x", -109}, {"xian_y", 204}});
    setConstants({{"role_bg_x", -183}, {"role_bg_y", -10}, {"graph_x", -175}, {"graph_y", -14}});
    setConstants({{"job_text_x", 186}, {"job_text_y", -21}, {"job_cur_icon_x", 74}, {"job_cur_icon_y", -89}});
    setConstants({{"job_cur_role_x", 195}, {"job_cur_role_y", -180}});
    setConstants({{"skill_cur_icon_x", 67}, {"skill_cur_icon_y", 46}});
    setConstants({{"skill_cur_text_x", 186}, {"skill_cur_text_y", 109}});
    setConstants({{"skill_cur_show_x", 110}, {"skill_cur_show_y", 86}, {"skill_cur_desc_s", 4}});
    setConstants({{"skill_cur_show_w", 246}, {"skill_cur_show_h", 87}});
    setConstants({{"skill_all_text_x", 186}, {"skill_all_text_y", 245}});
    setConstants({{"skill_all_cell_x", 65}, {"skill_all_cell_y", 185}});
    setConstants({{"skill_all_cell_w", 63}, {"skill_all_cell_h", 60}});
    setConstants({{"skill_all_cell_x_off", 81}, {"skill_all_cell_y_off", 0}});
}

// The face

Point ZV_UILibrary::placeOf(const std::string& name) const {
    return {getContentSize().width / 2 + getFloatConfig((name + "_x").c_str()),
            getContentSize().height / 2 + getFloatConfig((name + "_y").c_str())};
}

template <class T>
T* ZV_UILibrary::put(T* node, const Point& anchor, const std::string& name, int zOrder) {
    placeNode(node, anchor, placeOf(name), this, zOrder);
    return node;
}

void ZV_UILibrary::loadUIFace() {
    setContentSize(getVirtualContentSize());
    getCloseButton()->setVisible(false);  // the way out is the back button
    addBook();
    addLeftPage();
    addRightPage();
    addFigure();
    showSelectedTabs();
    scalePanel(this);
}

void ZV_UILibrary::requestStanding() {
    Module_Find_immortal::_instance()->sendGet_player_xiu_wei();
    Module_Library::_instance()->sendGet_library_info();
    Module_Supernatural::_instance()->sendGet_exclusive_supernatural_info();
}

void ZV_UILibrary::addBook() {
    const Size screen = getContentSize();
    ZVUIBase* hall = placeInMiddle(picture("ui_library_bg", "藏经阁_背景.png"), this);
    if (hall->getHeight() > 0)
        hall->setScale(std::max(screen.width / hall->getWidth(), screen.height / hall->getHeight()));
    placeInMiddle(picture("ui_library_bg", "藏经阁_书.png"), this);
    place(pictureButton(sheet, "藏经阁_返回城镇.png", this, closeTouched), bottomRight,
          screen.width - getFloatConfig("back_x"), getFloatConfig("back_y"), this);

    functionTabs_ = addTabs(ZVUITabV::object(), "tab_func", "功能", {"转职", "神通"});
    functionTabs_->setAnchorPoint(bottomCenter);
    functionTabs_->setX(std::max(functionTabs_->getX(), functionTabWidth / 2));  // a tablet is narrower
    functionTabs_->bind(this, &ZV_UILibrary::event_func);
    jobTabs_ = addTabs(ZVUITabH::object(), "tab_type", "类型", {"武圣", "剑灵", "飞羽"});
    jobTabs_->bind(this, &ZV_UILibrary::event_type);
    naturalTabs_ = addTabs(ZVUITabH::object(), "tab_type", "类型", {"战神", "金刚", "仙法"});
    naturalTabs_->bind(this, &ZV_UILibrary::event_type);
}

ZVUITab* ZV_UILibrary::addTabs(ZVUITab* strip, const std::string& name, const char* group,
                               std::initializer_list<const char*> tabs) {
    for (const char* tab : tabs)
        strip->addButton(sheet, formatText("藏经阁_标签_%s_%s_正常.png", group, tab),
                         formatText("藏经阁_标签_%s_%s_高亮.png", group, tab));
    strip->setSpace(getFloatConfig((name + "_space").c_str()));
    strip->layout();
    return put(strip, bottomLeft, name, tabLayer);
}

void ZV_UILibrary::addLeftPage() {
    roleBackground_ = put(ZVUIBase::object(), center, "role_bg");
    put(picture(sheet, "藏经阁_经脉底.png"), centerLeft, "desc_bg");
    put(picture(sheet, "藏经阁_等级蓝.png"), center, "desc_icon");
    descLabel_ = put(orangeLabel(), centerLeft, "desc");
    put(picture(sheet, "藏经阁_仙令底.png"), centerLeft, "xian_bg");
    put(picture(sheet, "藏经阁_仙令.png"), center, "xian_icon");
    xianLabel_ = put(orangeLabel(), centerLeft, "xian");
    graph_ = put(autoreleased(new ZV_UILibraryGraph(*this)), center, "graph", chartLayer);
    graph_->initControls();
}

void ZV_UILibrary::addRightPage() {
    allSkillsTitle_ = put(ZVUIBase::object(), center, "skill_all_text");
    const Size size(getFloatConfig("skill_all_cell_w"), getFloatConfig("skill_all_cell_h"));
    Point at = placeOf("skill_all_cell");
    for (int slot = 0; slot < ZV_UILibraryData::skillSlots; ++slot) {
        cells_.push_back(place(autoreleased(new LibrarySkillCell(size)), center, at.x, at.y, this));
        cells_.back()->bindOnTouchWithTarget(this, box(slot), skillTouched);
        at = at + Point(getFloatConfig("skill_all_cell_x_off"), getFloatConfig("skill_all_cell_y_off"));
    }

    skillTitle_ = put(ZVUIBase::object(), center, "skill_cur_text");
    skillIcon_ = put(LoopedIcon::object(), center, "skill_cur_icon");
    skillText_ = put(ZV_UITextSprite::object(), topLeft, "skill_cur_show");
    skillText_->setFixedWidth(getFloatConfig("skill_cur_show_w") * 1.05f);
    skillText_->setLineSpacing(getFloatConfig("skill_cur_desc_s"));

    put(picture(sheet, "藏经阁_当前职业.png"), center, "job_text");
    jobIcon_ = put(ZVUIBase::object(), center, "job_cur_icon");
}

void ZV_UILibrary::addFigure() {
    MainLook look = mainLook();
    if (look.sign.empty()) look.sign = textOf(roleRow(look.roleId), "sign");
    if (look.plist.empty() && !look.sign.empty()) look.plist = "role_" + look.sign + "_T0";
    figure_ = put(ZVRoleHelper::getRole("", look.plist), bottomCenter, "job_cur_role");
    figure_->setRoleSign(look.sign);
    figure_->setFit(false);
    figure_->setDisableAsyncLoadres(true);
    figure_->setSymbol("shadow", underFeet, false);
    standFigure(true);
}

// A tall one is enlarged less, so that it stays below its caption.
void ZV_UILibrary::standFigure(bool right) {
    figure_->setStand(right);
    const float room = getFloatConfig("job_text_y") - captionClearance - getFloatConfig("job_cur_role_y");
    figure_->setScale(room / std::max(figure_->getTopAreaPos().y, room / figureScale));
}

// What it shows

LibraryStanding ZV_UILibrary::standing() const {
    LibraryStanding player{worldNum(key::player_level), xian_};
    for (int type = 0; type < int(player.jobLevels.size()); ++type) {
        player.jobLevels[type] = data_job_.level_by_type(type);
        player.naturalLevels[type] = data_natural_.level_by_type(type);
    }
    return player;
}

void ZV_UILibrary::refreshAll() {
    refresh_graph_and_limit(false);
    refresh_desc();
    refresh_role_bg();
    set_skill_all();
    refresh_skill_cur();
}

void ZV_UILibrary::refresh_graph_and_limit(bool animated) {
    graph_->refresh();
    graph_->limit_pos(animated);
}

void ZV_UILibrary::refresh_desc() {
    descLabel_->setString(data_cur_->cur_desc());
}

void ZV_UILibrary::refresh_role_bg() {
    roleBackground_->set_frame(sheet, data_cur_->cur_role_bg());
}

void ZV_UILibrary::set_skill_all() {
    const auto slots = data_cur_->all_skill_info();
    for (int slot = 0; slot < int(cells_.size()); ++slot) cells_[slot]->show(itemAt(slots, slot), *data_cur_);
    allSkillsTitle_->set_frame(sheet, data_cur_->all_skill_text());
}

void ZV_UILibrary::refresh_skill_cur() {
    skillTitle_->set_frame(sheet, data_cur_->cur_skill_text());
    Animation* icon = data_cur_->cur_skill_animation();
    if (!icon)
        skillIcon_->showNotOpen();
    else if (icon->frames().size() == 1)
        skillIcon_->showStill(icon->firstFrame(), stillIconScale);
    else
        skillIcon_->loop(icon, data_cur_->skill_icon_scale());
    showCurrentSkillText();
    if (const std::string job = data_cur_->cur_job_icon(); !job.empty()) jobIcon_->set_frame(sheet, job);
    for (int slot = 0; slot < int(cells_.size()); ++slot) cells_[slot]->setInUse(data_cur_->cur_skill_equal(slot));
}

void ZV_UILibrary::showCurrentSkillText() {
    skillText_->removeAllText();
    if (const auto skill = data_cur_->cur_skill_desc()) {
        skillText_->addText(skill->name, orange, skillNameSize);
        skillText_->addText(formatText("(%s)\n", skill->job.c_str()), yellow, skillNameSize);
        skillText_->addText(skill->des, white, skillTextSize);
    }
    skillText_->generate();
}

void ZV_UILibrary::set_main_role(int roleId) {
    figure_->changeRoleID(roleId);
    figure_->setAppearance(mainRole() ? mainRole()->getEquipItemID() : 0);
    standFigure(figure_->getRunningDir());
}

// A strip selects a touched tab by itself; this also takes that back while the chart is locked.
void ZV_UILibrary::showSelectedTabs() {
    const bool onJobs = data_cur_ == &data_job_;
    functionTabs_->change(onJobs ? jobSide : naturalSide, false);
    jobTabs_->change(data_job_.getType(), false);
    jobTabs_->setVisible(onJobs && begun_.contains(&data_job_));
    naturalTabs_->change(data_natural_.getType(), false);
    naturalTabs_->setVisible(!onJobs && begun_.contains(&data_natural_));
}

// Touches

void ZV_UILibrary::ZVOnTouch(Object* data, int tag) {
    if (tag == ZV_UILibraryGraph::pointTouched) return event_point(numOf(data));
    if (tag == skillTouched) return event_skill(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UILibrary::event_func(Object* tab) {
    if (graph_->getLocked()) return showSelectedTabs();
    data_cur_ = &data_job_;
    if (tabIndex(tab) != jobSide) data_cur_ = &data_natural_;
    showSelectedTabs();
    refreshAll();
}

void ZV_UILibrary::event_type(Object* tab) {
    if (graph_->getLocked()) return showSelectedTabs();
    data_cur_->set_type(tabIndex(tab));
    refreshAll();
}

// Before the levels are known, the price on show need not be that of the next one, nor can a skill be refused. Who is
// quicker than the first ones means none of them.
bool ZV_UILibrary::awaitsLevels() const {
    return !begun_.contains(data_cur_) ||
           awaits(this, data_cur_ == &data_job_ ? reply::library::get_library_info
                                                : reply::supernatural::get_exclusive_supernatural_info);
}

void ZV_UILibrary::event_point(int point) {
    if (awaitsLevels() || awaits(this, reply::find_immortal::get_player_xiu_wei)) return;
    graph_->event_point(point);
}

void ZV_UILibrary::event_skill(int slot) {
    if (!awaitsLevels()) data_cur_->change_skill(slot);
}

// Replies

void ZV_UILibrary::asyncProcessData(Dictionary* reply, int tag) {
    namespace jobs = reply::library;
    namespace naturals = reply::supernatural;
    switch (tag) {
        case reply::find_immortal::get_player_xiu_wei: return async_handle_get_player_xiu_wei(reply);
        case jobs::get_library_info: return async_handle_get_library_info(reply);
        case jobs::up_library_level: return data_job_.handle_up_library_level(reply);
        case jobs::use_stunt_skill: return data_job_.handle_use_stunt_skill(reply);
        case naturals::get_exclusive_supernatural_info: return async_handle_get_exclusive_supernatural_info(reply);
        case naturals::up_exclusive_supernatural_level:
            return data_natural_.handle_up_exclusive_supernatural_level(reply);
        case naturals::use_exclusive_supernatural: return data_natural_.handle_use_exclusive_supernatural(reply);
    }
}

void ZV_UILibrary::async_handle_get_library_info(Dictionary* reply) {
    data_job_.handle_get_library_info(reply);
    const int job = ZVRoleSprite::roleJobIdByRoleId(data_job_.getCur_role_id_());
    showLine(data_job_, ZV_UILibraryData::type_by_role_job_id(job));
}

void ZV_UILibrary::async_handle_get_exclusive_supernatural_info(Dictionary* reply) {
    data_natural_.handle_get_exclusive_supernatural_info(reply);
    showLine(data_natural_, ZV_UILibraryNaturalData::type_index_by_natural(data_natural_.getCurSupernaturalID()));
}

// A line opens on the tab of what is in use.
void ZV_UILibrary::showLine(ZV_UILibraryData& line, int typeInUse) {
    if (begun_.insert(&line).second) line.set_type(typeInUse);
    showSelectedTabs();
    if (data_cur_ == &line) refreshAll();
}

void ZV_UILibrary::async_handle_get_player_xiu_wei(Dictionary* reply) {
    xian_ = numOf(reply, "xiu_wei");
    xianLabel_->setString(formatText("仙令 %d", xian_));
    graph_->refreshNextTip();  // its colour tells whether he can pay
}

}  // namespace Zelvan
