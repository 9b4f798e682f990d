// The library's job line: two meridians of 90 levels a job, and stunts whose use changes the main role's job.
#pragma once

#include "features/partners/library/ZV_UILibraryData.h"

namespace Zelvan {

class ZV_UILibraryJobData : public ZV_UILibraryData {
public:
    explicit ZV_UILibraryJobData(ZV_UILibrary& window);

    int getCur_role_id_() const { return cur_role_id_; }

    std::string name_by_jobid(int job) const override;
    std::string jingmai_by_job_library_level(int level) const override;
    int getMax_level() const override { return 90; }
    std::string cur_role_job_name() const override;  // the main role's, whatever tab is selected
    std::string cur_job_icon() const override;

    int skill_max_level() const override { return 2; }
    float skill_icon_scale() const override { return 2; }
    std::string all_skill_text() const override;
    std::vector<SkillSlot> all_skill_info() const override;
    bool cur_skill_equal(int slot) const override;
    std::string cur_skill_text() const override { return "藏经阁_当前绝招.png"; }
    Animation* cur_skill_animation() const override;
    std::optional<SkillText> cur_skill_desc() const override;
    void change_skill(int slot) override;
    void up_level() override;

    void handle_get_library_info(Dictionary* reply);
    void handle_up_library_level(Dictionary* reply);
    void handle_use_stunt_skill(Dictionary* reply);

private:
    int adjust_index(int point) const override;
    Animation* grantedAnimation(Dictionary* level) const override;
    std::string grantedName(int stunt) const override;
    bool isLearnt(int stunt) const;
    void takeStunt(Dictionary* reply);

    std::map<int, int> learntAt_;  // the level, by stunt
    int cur_role_id_ = 0, cur_role_stunt_id_ = 0;
};

}  // namespace Zelvan
