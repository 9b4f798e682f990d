// How well a dungeon was cleared: marks, a score that counts up to its stars, and what each role gained. When it
// closes, the treasure box drops.
#pragma once

#include "battle/results/ClosingWindow.h"
#include "engine/actions/changes/TweenTarget.h"

namespace Zelvan {

class ZV_UINumber;

class ZV_UIMissionRatingWindows : public ClosingWindow, public TweenTarget {
public:
    ZV_UIMissionRatingWindows();
    void config() override;
    void loadUIFace() override;

    // Outside their ranges they show nothing.
    void setAttackLevel(int marks);            // 1 to 5
    void setDefenseLevel(int marks);           // likewise
    void setRatingLevel(int stars);            // 1 to 3
    void setTotalScore(int score, int stars);  // 1 to 100
    void addRoleCell(const std::string& name, int experience, int skill);

    void exitCurrentFight() { closeWindow(); }
    void ZVOnTouch(Object*, int) override { exitCurrentFight(); }
    void updateTweenAction(float value, const char* key) override;

protected:
    std::function<void()> stepAfterClosing() override;

private:
    Point spot(const std::string& name, int index = 0) const;
    ZV_UINumber* addNumber(const char* spotName);
    void addMarks(int marks, const char* spotName, const char* frame, const char* lastFrame);

    ZV_UINumber* score_ = nullptr;  // child
    int roles_ = 0;
};

}  // namespace Zelvan
