// One line of the library: three jobs, each with a level that climbs a meridian, and the skills that levels grant.
// Window and chart ask it for all that they show. A level's index, like a point's, is the level less one.
#pragma once

#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "features/partners/library/LevelRequirements.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class Animation;
}

namespace Zelvan {

class ZV_UILibrary;

class ZV_UILibraryData {
public:
    static constexpr int skillSlots = 4, levelsOfTier = 10;

    struct SkillSlot {
        Animation* icon;  // null: the slot is not open
        std::string name;
        int level;  // the grade reached
        bool gray;
    };
    struct SkillText {
        std::string name, job, des;
    };
    struct PointTip {
        std::string desc;
        LevelRequirement required;
    };

    virtual ~ZV_UILibraryData() = default;

    // The tabs 0 to 2 stand for the jobs 1 to 3.
    void set_type(int type) { type_ = type; }
    int getType() const { return type_; }
    int getRole_job_id_by_type() const { return getRole_job_id_by_type(type_); }
    static int getRole_job_id_by_type(int type);  // of another tab: the main role's
    static int type_by_role_job_id(int job);
    static int role_jobid_by_roleid(int roleId);
    static bool male_by_main_role();

    // Names; "" where there is none.
    static std::string level_name_by_job_level(int level);
    static std::string attribute_name(const std::string& key);
    static std::string skill_name(const std::string& key);  // of a combat rating
    virtual std::string name_by_jobid(int job) const = 0;
    virtual std::string jingmai_by_job_library_level(int level) const = 0;

    // Levels.
    int level_by_type(int type) const;
    int getCur_level() const { return level_by_type(type_); }
    virtual int getMax_level() const = 0;  // of one meridian
    std::string cur_desc() const;
    std::string cur_role_bg() const;
    virtual std::string cur_role_job_name() const = 0;
    virtual std::string cur_job_icon() const = 0;  // "": the picture stays

    // Skills.
    virtual int skill_max_level() const = 0;
    virtual float skill_icon_scale() const = 0;
    virtual std::string all_skill_text() const = 0;
    virtual std::vector<SkillSlot> all_skill_info() const = 0;
    virtual bool cur_skill_equal(int slot) const = 0;
    virtual std::string cur_skill_text() const = 0;
    virtual Animation* cur_skill_animation() const = 0;
    virtual std::optional<SkillText> cur_skill_desc() const = 0;
    virtual void change_skill(int slot) = 0;

    // The points of the chart.
    static bool isBigPoint(int point) { return (point + 1) % levelsOfTier == 0; }
    Dictionary* pointRecord(int point) const { return levelRecord(adjust_index(point)); }
    Animation* point_animation(int point) const;
    std::optional<PointTip> tip_info(int point) const;
    bool checkRequirement(Dictionary* level) const;  // tells the player why not
    virtual void up_level() = 0;

protected:
    explicit ZV_UILibraryData(ZV_UILibrary& window) : window_(window) {}

    virtual int adjust_index(int point) const { return point; }
    virtual Animation* grantedAnimation(Dictionary* level) const = 0;
    virtual std::string grantedName(int id) const = 0;

    void addLevelRecord(int job, int index, Dictionary* level) { attr_[{job, index}] = level; }
    Dictionary* levelRecord(int index) const;  // of the selected job
    void takeLevels(Dictionary* reply);
    void finishLevel(int job);

    ZV_UILibrary& window_;

private:
    std::string attribute_by_library_info(Dictionary* level, Dictionary* before) const;

    std::map<std::pair<int, int>, Ref<Dictionary>> attr_;  // by job and index
    std::map<int, int> levels_;                            // by job
    int type_ = 0;
};

}  // namespace Zelvan
