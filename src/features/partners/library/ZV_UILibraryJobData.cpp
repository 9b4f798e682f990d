/*
 * Keeps the levels and stunts of the job line: it reads them from the tables, answers what window
 * and chart ask, and turns replies into new state. The constructor fills the base's records and
 * learntAt_; isLearnt holds the selected tab's level against the latter, and slots, grades and the
 * choice in change_skill rest on that. change_skill and up_level send a request and alter nothing
 * themselves; the matching handler does so when the reply reports success. Animations are
 * registered under names built from stunt ids and looked up by the same names.
 */
#include "features/partners/library/ZV_UILibraryJobData.h"

#include "UI/Hints.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animation.h"
#include "engine/actions/Animations.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/objects/Array.h"
#include "features/partners/GradedNames.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "protocol/Module_Library.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"

#include <algorithm>

namespace Zelvan {

namespace {
// The result that means success in this line's replies; the natural line has a different one.
constexpr int done = 0;
constexpr float iconSeconds = 2;

// The ids of a stunt's two grades. 0 stands for none, and learntAt_ never holds it.
struct Stunts {
    int basic = 0, advanced = 0;
};
// The four slots of one job after another.
constexpr Stunts stunt_all[] = {{162, 198}, {163, 199}, {164, 200}, {165, 201}, {121, 202}, {166, 203},
                                {167, 204}, {168, 205}, {169, 206}, {170, 207}, {171, 208}, {172, 209}};

// Both lines draw their points with these.
constexpr struct {
    const char *name, *plist;
} pointAnimations[] = {
    {"library_point_big", "特效_藏经阁_大技能球_黄.plist"},  {"library_point_small", "特效_藏经阁_小技能球_黄.plist"},
    {"library_point_gray", "特效_藏经阁_灰色状态球.plist"},  {"library_highlight_small", "特效_藏经阁_点亮.plist"},
    {"library_highlight_big", "特效_藏经阁_大球点亮.plist"},
};

// Tab 1 and slot 2 give index 1 * 4 + 2 = 6, the pair 167 and 204. The table's order therefore has
// to follow tabs and slots.
Stunts stuntsOf(int type, int slot) {
    return itemAt(stunt_all, type * ZV_UILibraryData::skillSlots + slot);
}

Dictionary* stunt_info_by_stunt_id(int stunt) {
    return tableRow("map_绝技.plist", stunt);
}

std::string animationName(int stunt) {
    return formatText("library_point_big_%d", stunt);
}

Animation* stunt_animation_by_stunt_id(int stunt) {
    Dictionary* info = stunt_info_by_stunt_id(stunt);
    if (!info) return nullptr;
    const std::string name = stripLevel(originName(info), Strip::secondGrade);
    return ZVRoleHelper::_instance()->createAnimationWithPlist(formatText("特效_藏经阁_%s.plist", name.c_str()),
                                                               iconSeconds);
}

void cache_animation() {
    // The chart looks these up by name for its flash, so the names must stay the same in both
    // places. A plist that yields no animation is passed over.
    for (const auto& [name, plist] : pointAnimations)
        if (Animation* animation = ZVRoleHelper::_instance()->createAnimationWithPlistNew(plist))
            Animations::add(animation, name);
    for (const auto& [basic, advanced] : stunt_all) {
        Animation* animation = stunt_animation_by_stunt_id(basic);
        if (!animation) continue;
        // Both grades share the basic one's animation: that of 162 is found as
        // library_point_big_162 and as library_point_big_198. A level that grants the advanced
        // grade so has a picture too.
        Animations::add(animation, animationName(basic));
        Animations::add(animation, animationName(advanced));
    }
}
}  // namespace

ZV_UILibraryJobData::ZV_UILibraryJobData(ZV_UILibrary& window) : ZV_UILibraryData(window) {
    // The outer array has one entry per job, the inner one an entry per level. A missing table or
    // array ends the loops at once and leaves the line without records.
    const Array* jobs = arrayOf(gameTable("map_library.plist"), "Library_Level_War_Arr");
    for (int type = 0; jobs && type < jobs->count(); ++type) {
        const Array* levels = arrayOf(jobs->at(type));
        for (int index = 0; levels && index < levels->count(); ++index) {
            Dictionary* level = dictOf(levels->at(index));
            addLevelRecord(type + 1, index, level);
            // 0 means that the level grants no stunt. The index is one less than the level, so a
            // stunt found at index 9 is learnt at level 10.
            if (const int stunt = numOf(level, "role_stunt_id"))
                learntAt_.emplace(stunt, index + 1);  // the first counts
        }
    }
    cache_animation();
}

std::string ZV_UILibraryJobData::name_by_jobid(int job) const {
    static const std::string names[] = {"武圣", "剑灵", "飞羽"};
    return itemAt(names, job - 1);
}

std::string ZV_UILibraryJobData::jingmai_by_job_library_level(int level) const {
    static const std::string meridians[] = {"任脉", "督脉"};
    // Level 90 gives 89 / 90 = 0 and level 91 gives 1, so a completed first meridian still bears
    // its own name. The max keeps level 0 in the first.
    return itemAt(meridians, std::max(level - 1, 0) / getMax_level());
}

std::string ZV_UILibraryJobData::cur_role_job_name() const {
    return name_by_jobid(role_jobid_by_roleid(worldNum(key::player_main_role_id)));
}

std::string ZV_UILibraryJobData::cur_job_icon() const {
    const std::string job = cur_role_job_name();
    return job.empty() ? "" : formatText("藏经阁_描述_%s.png", job.c_str());
}

// Once the first meridian is complete the same points stand for the second.
int ZV_UILibraryJobData::adjust_index(int point) const {
    // At level 89 point 0 reads record 0, at level 90 it reads record 90. An index that is already
    // 90 or more passes unchanged and isn't shifted twice.
    return point < getMax_level() && getCur_level() >= getMax_level() ? point + getMax_level() : point;
}

// Stunts

Animation* ZV_UILibraryJobData::grantedAnimation(Dictionary* level) const {
    return Animations::get(animationName(numOf(level, "role_stunt_id")));
}

std::string ZV_UILibraryJobData::grantedName(int stunt) const {
    return textOf(stunt_info_by_stunt_id(stunt), "name");
}

bool ZV_UILibraryJobData::isLearnt(int stunt) const {
    // Compares with the level of the selected tab, so the stunt must belong to that tab's job. The
    // test with contains comes first because at throws for an unknown stunt.
    return learntAt_.contains(stunt) && getCur_level() >= learntAt_.at(stunt);
}

std::string ZV_UILibraryJobData::all_skill_text() const {
    return formatText("藏经阁_%s绝招.png", name_by_jobid(getRole_job_id_by_type()).c_str());
}

std::vector<ZV_UILibraryData::SkillSlot> ZV_UILibraryJobData::all_skill_info() const {
    std::vector<SkillSlot> slots;
    for (int slot = 0; slot < skillSlots; ++slot) {
        const auto [basic, advanced] = stuntsOf(getType(), slot);
        Animation* icon = stunt_info_by_stunt_id(basic) ? Animations::get(animationName(basic)) : nullptr;
        // The advanced grade is asked first, since its level would normally satisfy the basic one
        // as well. The slot is gray as long as the basic grade isn't learnt.
        const int grade = isLearnt(advanced) ? 2 : isLearnt(basic) ? 1 : 0;
        slots.push_back({icon, grantedName(basic), grade, !isLearnt(basic)});
    }
    return slots;
}

bool ZV_UILibraryJobData::cur_skill_equal(int slot) const {
    const auto [basic, advanced] = stuntsOf(getType(), slot);
    // Either grade marks the slot, as both are one stunt to the player.
    return cur_role_stunt_id_ == basic || cur_role_stunt_id_ == advanced;
}

// The stunts that a role begins with have only a still picture.
Animation* ZV_UILibraryJobData::cur_skill_animation() const {
    Dictionary* info = stunt_info_by_stunt_id(cur_role_stunt_id_);
    if (!info) return nullptr;
    // Stunts from stunt_all are found here under either id; the others go on to the picture below.
    if (Animation* cached = Animations::get(animationName(cur_role_stunt_id_))) return cached;
    SpriteFrame* still = sheetFrame("ui_library", formatText("藏经阁_职业图标_%s.png", originName(info).c_str()));
    // A single frame wrapped as an animation lets the caller treat both kinds alike.
    return still ? Animation::create({Ref<SpriteFrame>(still)}, 0) : nullptr;
}

std::optional<ZV_UILibraryData::SkillText> ZV_UILibraryJobData::cur_skill_desc() const {
    Dictionary* info = stunt_info_by_stunt_id(cur_role_stunt_id_);
    if (!info) return {};
    // The stunt's row holds the name of a further table, and the description is read from there.
    Dictionary* stunt = gameTable(textOf(info, "plist") + ".plist");
    return SkillText{textOf(stunt, "name"), cur_role_job_name(), textOf(stunt, "des")};
}

// Requests and replies

void ZV_UILibraryJobData::change_skill(int slot) {
    const auto [basic, advanced] = stuntsOf(getType(), slot);
    // A slot whose grades aren't both granted somewhere in the level table is passed over without
    // a hint.
    if (!learntAt_.contains(basic) || !learntAt_.contains(advanced)) return;
    // Takes the highest grade learnt. If neither is, this falls back to the basic one and the next
    // line refuses it.
    const int stunt = isLearnt(advanced) ? advanced : basic;
    if (!isLearnt(stunt)) return showHint("经脉等级不够");
    Module_Library::_instance()->sendUse_stunt_skill(box<short>(stunt));
}

void ZV_UILibraryJobData::up_level() {
    // Sends without a check of its own: the chart has asked checkRequirement before, and the
    // server's refusals are shown by handle_up_library_level.
    Module_Library::_instance()->sendUp_library_level(box<unsigned char>(getRole_job_id_by_type()));
}

void ZV_UILibraryJobData::takeStunt(Dictionary* reply) {
    cur_role_id_ = numOf(reply, "cur_role_id");
    cur_role_stunt_id_ = numOf(reply, "cur_role_stunt_id");
}

void ZV_UILibraryJobData::handle_get_library_info(Dictionary* reply) {
    takeStunt(reply);
    takeLevels(reply);
}

void ZV_UILibraryJobData::handle_up_library_level(Dictionary* reply) {
    const int result = showResult(
        reply,
        {{1, "玩家等级不足"}, {2, "仙令不足"}, {3, "其他职业经脉等级不够"}, {4, "已经满级"}, {5, "无效的职业ID"}});
    // The job is read from the request, not from the selected tab, which may have changed while
    // the reply was on its way.
    if (result == done) finishLevel(numOf(asked(), "role_job_id"));
}

void ZV_UILibraryJobData::handle_use_stunt_skill(Dictionary* reply) {
    if (showResult(reply, {{6, "还没有学习该绝招"}}) != done) return;
    // The new ids must be in place before the window redraws, because it asks cur_skill_equal and
    // the other methods that read them.
    takeStunt(reply);
    window_.set_main_role(cur_role_id_);
    window_.set_skill_all();
    window_.refresh_skill_cur();
    // The server announces the change only to those who are in a town.
    if (!sceneByKind(sceneInstanceDungeon)) return;
    // The record has the form of the server's announcement, so the same handler does the work in a
    // dungeon.
    handle_notify_player_change_library_job(
        record({{"player_id", worldValue(key::main_player_id)}, {"new_role_id", box(cur_role_id_)}}));
}

}  // namespace Zelvan
