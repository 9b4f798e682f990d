// The library's line of exclusive powers: one meridian of 80 levels a kind, and two powers of four grades on each.
#pragma once

#include "features/partners/library/ZV_UILibraryData.h"

namespace Zelvan {

class ZV_UILibraryNaturalData : public ZV_UILibraryData {
public:
    explicit ZV_UILibraryNaturalData(ZV_UILibrary& window);

    int getCurSupernaturalID() const { return current_; }
    static int type_index_by_natural(int id);  // its tab; 0 for an unknown one

    std::string name_by_jobid(int job) const override;
    std::string jingmai_by_job_library_level(int level) const override;
    int getMax_level() const override { return 80; }
    std::string cur_role_job_name() const override { return name_by_jobid(getRole_job_id_by_type()); }
    std::string cur_job_icon() const override { return ""; }

    int skill_max_level() const override;
    float skill_icon_scale() const override { return 1; }
    std::string all_skill_text() const override;
    std::vector<SkillSlot> all_skill_info() const override;
    bool cur_skill_equal(int slot) const override;
    std::string cur_skill_text() const override { return "藏经阁_当前神通.png"; }
    Animation* cur_skill_animation() const override;
    std::optional<SkillText> cur_skill_desc() const override;
    void change_skill(int slot) override;
    void up_level() override;

    void handle_get_exclusive_supernatural_info(Dictionary* reply);
    void handle_up_exclusive_supernatural_level(Dictionary* reply);
    void handle_use_exclusive_supernatural(Dictionary* reply);

private:
    Animation* grantedAnimation(Dictionary* level) const override;
    std::string grantedName(int id) const override;
    Dictionary* natural_info_by_id(int id) const;
    void cache_animation() const;
    bool isGranted(int id) const;
    int gradeReached(int slot) const;

    std::map<int, Ref<Dictionary>> powers_;  // the level that grants it, by id
    int current_ = 0;
};

}  // namespace Zelvan
