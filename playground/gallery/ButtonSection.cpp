#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/controls/ZVOption.h"
#include "UI/controls/ZVSlider.h"
#include "UI/tabs/ZVUITabH.h"
#include "UI/text/ZVKeyBoardSelector.h"
#include "UI/text/ZVTextField.h"
#include "UI/text/ZV_UINumber.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr int touchedOnce = 1, optionTouched = 2;

class ButtonSection : public Section, public ZVKeyBoardSelector {
public:
    ButtonSection() : Section("按钮") {}

    void loadUIFace() override {
        auto* pressed = smallButton("按下", this, touchedOnce);
        pressed->switchState();
        addRow({smallButton("正常", this, touchedOnce), pressed}, 10);
        auto* off = ZVButton::object();
        off->setFrame("ui_common", "灰色按钮_148_53.png");
        off->setString("制作", 21);
        off->setEnableTouch(false);
        addRow({bigButton("确定", this, touchedOnce), spendButton("10元宝", this, touchedOnce)}, 10);
        auto* field = ZVTextField::textFieldWithPlaceHolder(this, "点击输入名字", "", 21);
        field->setDesignedSize({130, 40});
        field->setTouchPriority(getTouchPriority() - 1);
        addRow({off, field});

        auto *grey = head(), *bright = head(), *masked = head();
        grey->setGrayscale(true);
        bright->setBrightness(1.5f);
        masked->set_mask("ui_common", "勾.png");
        addRow({head(), grey, bright, masked});

        auto *ticked = checkBox(), *empty = checkBox();
        empty->setIs_ticked(false);
        addRow({ticked, label("自动出售", 18), empty, label("不再提示", 18)});
        for (int i = 0; i < 3; ++i) {
            auto* option = ZVOption::object();
            option->setFrame("ui_common", "指示栏_正常.png", "指示栏_高亮.png");
            option->setTouchScale(2, 2);
            option->bindOnTouchWithTarget(this, box(i), optionTouched);
            options_.push_back(option);
        }
        selectOnly(options_, options_[1]);
        addRow({options_[0], label("青龙", 18), options_[1], label("白虎", 18), options_[2], label("朱雀", 18)}, 8);

        auto* tabs = ZVUITabH::object();
        for (const char* name : {"装备", "丹药", "材料"})
            tabs->addButton("ui_common", "人物界面小按钮.png", "人物界面小按钮sel.png", name);
        tabs->setContentSize({sectionWidth - 28, tabs->getButton(0)->getHeight()});
        tabs->layout();
        tabs->setScale(0.94f);
        addRow({tabs});

        slider_ = ZVSlider::object();
        slider_->setScale((sectionWidth - 28) / slider_->getWidth());
        slider_->setPercentage(0.6f);
        slider_->bindSliderAction(weakCall(this, &ButtonSection::slid));
        addRow({slider_});
        share_ = ZV_UINumber::object();
        share_->useRatingRes();
        auto* damage = ZV_UINumber::object();
        damage->useFightRes();
        damage->setNumber(-275);
        slid();
        addRow({share_, damage}, 40);
    }

    void ZVOnTouch(Object* data, int tag) override {
        if (tag == optionTouched) return selectOnly(options_, options_[numOf<unsigned>(data)]);
        floatText(this, {sectionWidth / 2, 470}, "点到了", yellow, 40, 1);
    }

private:
    static ZVUIBase* head() {
        auto* made = picture("head_2", "png_output_head_2.png");
        fitNode(made, 56, 56);
        return made;
    }
    static ZVCheckBox* checkBox() {
        auto* made = ZVCheckBox::object();
        made->setFrame("ui_common", "勾选框.png", "勾选框.png", "勾.png");
        return made;
    }
    void slid() { share_->setNumber(int(slider_->getPercentage() * 100 + 0.5f)); }

    std::vector<ZVButton*> options_;  // children, as all
    ZVSlider* slider_ = nullptr;
    ZV_UINumber* share_ = nullptr;
};
}  // namespace

ZVContentPlaneBase* buttonSection() {
    return autoreleased(new ButtonSection);
}

}  // namespace Zelvan
