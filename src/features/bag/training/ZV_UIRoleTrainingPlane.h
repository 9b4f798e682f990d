// Training, in the role bag: the server rolls new bonuses to a role's three attributes, and the player keeps them or
// not.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <array>
#include <vector>

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIRoleTrainingPlane : public ZVContentPlaneBase {
public:
    void askFor(int playerRoleId);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    static constexpr int attributes = 3;
    using Three = std::array<int, attributes>;  // strength, agile, intellect

    void addCells();
    void addKinds(int best, int coins);
    void addButtons();
    void showCell(int cell, const char* sign, int bonus, const Color3& color);
    void showRolled();
    void showChoice();

    void onChoiceTrainingType(int kind);
    void onTraining();
    void onSave();
    void onCancel();

    void initPlaneInfo(Dictionary* reply);
    void trainingHandler(Dictionary* reply);
    void modifyHandler(Dictionary* reply);

    int kind_ = 0, playerRoleId_ = 0, cap_ = 0;
    Three values_{}, bonuses_{};

    ZVUIBase* face_ = nullptr;  // child, with all that follows; null until the server has told of the role
    std::array<ZV_UITextSprite*, 2 * attributes> cells_{};  // the saved bonuses, then the rolled ones
    std::vector<ZVButton*> kinds_;
    ZVButton *train_ = nullptr, *save_ = nullptr, *cancel_ = nullptr;
    ZV_UITextSprite* allFull_ = nullptr;
};

}  // namespace Zelvan
