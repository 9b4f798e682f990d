/*
 * Keeps the natural line's levels and powers, where one table entry serves both as a level's
 * record and as the record of the power it grants. Ids are computed from tab, slot and grade, and
 * a power counts as granted once the selected tab's level reaches its library_level. gradeReached
 * builds on this and decides what the slots show and which id change_skill requests. The handlers
 * store what the replies bring, and have the window redraw after a change of power.
 */
#include "features/partners/library/ZV_UILibraryNaturalData.h"

#include "UI/Hints.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animations.h"
#include "features/partners/GradedNames.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "protocol/Module_Supernatural.h"
#include "protocol/Requests.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr int done = 5;
constexpr float iconSeconds = 2;

// The ids run through the grades of a power, the powers of a kind, and the kinds.
constexpr int firstId = 50, grades = 4, openSlots = 2, kinds = 3;
// 50 + 3 * 2 * 4 = 74 is the first id past the range, so the last power is 73.
constexpr int endOfIds = firstId + kinds * openSlots * grades;

// Tab 1, slot 1 and grade 3 give 50 + (1 * 2 + 1) * 4 + 2 = 64. The grade counts from 1: a 0 would
// yield the top grade of the power before, as tab 0, slot 1 would give 53.
int powerId(int type, int slot, int grade) {
    return firstId + (type * openSlots + slot) * grades + grade - 1;
}

std::string animationName(int id) {
    return formatText("library_natural_%d", id);
}

Animation* natural_animation(Dictionary* power) {
    if (!power) return nullptr;
    const std::string name = stripLevel(originName(power), Strip::everyGrade);
    return ZVRoleHelper::_instance()->createAnimationWithPlist(formatText("特效_神通图标_%s.plist", name.c_str()),
                                                               iconSeconds);
}
}  // namespace

ZV_UILibraryNaturalData::ZV_UILibraryNaturalData(ZV_UILibrary& window) : ZV_UILibraryData(window) {
    for (const Entry& entry : entriesOf(gameTable("map_exclusive_supernatural.json"))) {
        Dictionary* level = dictOf(entry.value);
        // The table counts levels from 1, the records from 0.
        addLevelRecord(numOf(level, "supernatural_job_id"), numOf(level, "library_level") - 1, level);
        // An id that occurs twice keeps the entry read last, and 0 means that the level grants
        // nothing.
        if (const int id = numOf(level, "supernatural_id")) powers_[id] = level;
    }
    // Has to follow the loop, as it looks the powers up in powers_.
    cache_animation();
}

// All grades of a power look like its highest.
void ZV_UILibraryNaturalData::cache_animation() const {
    for (int first = firstId; first < endOfIds; first += grades) {
        // For the ids 50 to 53 the picture comes from 53. If that one has no record or animation,
        // none of the four gets a name.
        Animation* animation = natural_animation(natural_info_by_id(first + grades - 1));
        for (int id = first; animation && id < first + grades; ++id) Animations::add(animation, animationName(id));
    }
}

int ZV_UILibraryNaturalData::type_index_by_natural(int id) {
    // 50 to 57 give tab 0, 58 to 65 tab 1 and 66 to 73 tab 2. Any other id, such as the 0 of no
    // power, falls back to tab 0.
    return id >= firstId && id < endOfIds ? (id - firstId) / (openSlots * grades) : 0;
}

std::string ZV_UILibraryNaturalData::name_by_jobid(int job) const {
    static const std::string names[] = {"战神", "金刚", "仙法"};
    return itemAt(names, job - 1);
}

std::string ZV_UILibraryNaturalData::jingmai_by_job_library_level(int level) const {
    return level <= getMax_level() ? "冲脉" : "";
}

// Powers

Dictionary* ZV_UILibraryNaturalData::natural_info_by_id(int id) const {
    return powers_.contains(id) ? powers_.at(id).get() : nullptr;
}

Animation* ZV_UILibraryNaturalData::grantedAnimation(Dictionary* level) const {
    return Animations::get(animationName(numOf(level, "supernatural_id")));
}

std::string ZV_UILibraryNaturalData::grantedName(int id) const {
    return textOf(natural_info_by_id(id), "name");
}

bool ZV_UILibraryNaturalData::isGranted(int id) const {
    Dictionary* power = natural_info_by_id(id);
    // The level is the selected tab's, so the id must come from powerId with that tab. An id
    // without a record is never granted.
    return power && getCur_level() >= numOf(power, "library_level");
}

int ZV_UILibraryNaturalData::gradeReached(int slot) const {
    // Goes from the highest grade down to the first one granted, so a grade without a record is
    // skipped. The result is 0 if there is none, and callers must test for that before they pass
    // it to powerId.
    int grade = grades;
    while (grade > 0 && !isGranted(powerId(getType(), slot, grade))) --grade;
    return grade;
}

int ZV_UILibraryNaturalData::skill_max_level() const {
    return grades;
}

std::string ZV_UILibraryNaturalData::all_skill_text() const {
    return formatText("藏经阁_%s神通.png", cur_role_job_name().c_str());
}

std::vector<ZV_UILibraryData::SkillSlot> ZV_UILibraryNaturalData::all_skill_info() const {
    std::vector<SkillSlot> slots;
    // Returns two entries, fewer than skillSlots, so a caller has to go by the size of the list.
    for (int slot = 0; slot < openSlots; ++slot) {
        const int id = powerId(getType(), slot, 1);
        Animation* icon = natural_info_by_id(id) ? Animations::get(animationName(id)) : nullptr;
        slots.push_back({icon, stripLevel(grantedName(id), Strip::everyGrade), gradeReached(slot), !isGranted(id)});
    }
    return slots;
}

bool ZV_UILibraryNaturalData::cur_skill_equal(int slot) const {
    // The limit on slot matters: slot 2 of tab 0 would give the ids from 58 on, which belong to
    // slot 0 of tab 1.
    return slot < openSlots && current_ >= powerId(getType(), slot, 1) && current_ <= powerId(getType(), slot, grades);
}

Animation* ZV_UILibraryNaturalData::cur_skill_animation() const {
    return Animations::get(animationName(current_));
}

std::optional<ZV_UILibraryData::SkillText> ZV_UILibraryNaturalData::cur_skill_desc() const {
    Dictionary* power = natural_info_by_id(current_);
    if (!power) return {};
    // The job comes from the power's own record, so the text stays right whatever tab is selected.
    return SkillText{textOf(power, "name"), name_by_jobid(numOf(power, "supernatural_job_id")),
                     textOf(power, "description")};
}

// Requests and replies

void ZV_UILibraryNaturalData::change_skill(int slot) {
    if (slot >= openSlots) return showHint("神通未开启");
    // The highest grade reached is requested; the player picks a slot, not a grade.
    const int grade = gradeReached(slot);
    if (grade == 0) return showHint("经脉等级不够或未开启");
    Module_Supernatural::_instance()->sendUse_exclusive_supernatural(box<short>(powerId(getType(), slot, grade)));
}

void ZV_UILibraryNaturalData::up_level() {
    // The current level is also the index of the next one: at level 12 record 12 describes level
    // 13. Past the last level there is no record and nothing is sent.
    Dictionary* level = levelRecord(getCur_level());
    if (!level) return;
    // The chart checked before its flash; the standing is read again here, just before the request
    // goes out.
    const LevelRequirement required = required_by_library_info(level, window_.standing());
    if (!required.pass) return showHint(required.refusal);
    Module_Supernatural::_instance()->sendUp_exclusive_supernatural_level(box<unsigned char>(getRole_job_id_by_type()));
}

void ZV_UILibraryNaturalData::handle_get_exclusive_supernatural_info(Dictionary* reply) {
    current_ = numOf(reply, "cur_supernatural_id");
    takeLevels(reply);
}

void ZV_UILibraryNaturalData::handle_up_exclusive_supernatural_level(Dictionary* reply) {
    const int result = showResult(
        reply,
        {{8, "其他职业经脉等级不够"}, {9, "已经满级"}, {13, "玩家等级不足"}, {14, "仙令不足"}, {15, "无效的职业ID"}});
    // finishLevel gets the job that the request named, so a switch of tabs in the meantime does no
    // harm.
    if (result == done) finishLevel(numOf(asked(), "supernatural_job_id"));
}

void ZV_UILibraryNaturalData::handle_use_exclusive_supernatural(Dictionary* reply) {
    if (showResult(reply, {{10, "还没有拥有该神通"}}) != done) return;
    // A refusal has returned above and leaves the old power. The new one is stored before the
    // redraw, which reads it through cur_skill_equal and cur_skill_desc.
    current_ = numOf(reply, "cur_supernatural_id");
    window_.set_skill_all();
    window_.refresh_skill_cur();
}

}  // namespace Zelvan
