// The rules of the pet's training.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIPetAnimalRule : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;

private:
    void addRules(const std::string& kind, const std::string& text, const Color3& colour);
};

}  // namespace Zelvan
