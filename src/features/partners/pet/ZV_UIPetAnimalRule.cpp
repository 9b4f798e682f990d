#include "features/partners/pet/ZV_UIPetAnimalRule.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/pet/PetTexts.h"

namespace Zelvan {

namespace {
constexpr Color3 sand(207, 169, 114), amber(250, 150, 0);
}

void ZV_UIPetAnimalRule::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 92}, {"ok_y", 55}});
    setConstants({{"normal_y", 476}, {"normal_w", 363}, {"normal_s", 10}});
    setConstants({{"ingot_y", 320}, {"ingot_w", 363}, {"ingot_s", 10}});
}

void ZV_UIPetAnimalRule::loadUIFace() {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setTitle("ui_pet_animal", "叶公好龙_培养规则.png");
    const float middle = getContentSize().width / 2;
    place(picture("ui_pet_animal_bg", "叶公好龙_培养规则框底.png"), bottomCenter, middle, getFloatConfig("bg_y"), this);
    addRules("normal", "普通培养\n花费50000铜钱可获得经验\n出现暴击可获得10倍经验并增加一次培养机会", sand);
    if (mayTrainPetForIngots())
        addRules("ingot",
                 "元宝培养\n花费200元宝可获得大量经验\n"
                 "元宝培养每天前3次必定出现暴击，出现暴击可获得10倍经验并增加一次培养机会，出现大暴击直接升一阶，并增加"
                 "一次培养机会",
                 amber);
    place(bigButton("确定", this, closeTouched), center, middle, getFloatConfig("ok_y"), this);
    scalePanel(this);
}

void ZV_UIPetAnimalRule::addRules(const std::string& kind, const std::string& text, const Color3& colour) {
    const auto constant = [&](const char* suffix) { return getFloatConfig((kind + suffix).c_str()); };
    auto* rules = place(ZV_UITextSprite::object(), topCenter, getContentSize().width / 2, constant("_y"), this);
    rules->setFixedWidth(constant("_w"));
    rules->setLineSpacing(constant("_s"));
    rules->addText(text, colour);
    rules->generate();
}

}  // namespace Zelvan
