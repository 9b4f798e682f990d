// A row of the activity board: an icon, a title over a description, and one button.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZVCheckBox;
class ZV_UITextSprite;

class ZV_UIActivityBaseCell : public ZVContentPlaneBase {
public:
    static constexpr int buttonTouched = 20;

    ZV_UIActivityBaseCell();
    static ZV_UIActivityBaseCell* object();

    // Builds the row; comes before everything below.
    void set_cell(const std::string& title, const std::string& text, const std::string& icon, ZVTouchSelector* target,
                  Object* data);
    void setTitle(const std::string& title);
    void setDescription(const std::string& text);
    void set_button_particle(bool on);

    ZV_UITextSprite* getText() const { return text_; }
    ZVButton* getButton() const { return button_; }

    void config() override;

    // Unused.
    void set_checkbox(const std::string& text, ZVTouchSelector* target, int tag);  // adds one, or relabels it
    ZVUIBase* getIconBg() const { return iconBg_; }
    ZVCheckBox* getCheckBox() const { return checkBox_; }

private:
    void addIcon(const std::string& icon);
    void addCheckBox();

    ZVUIBase* iconBg_ = nullptr;
    ZV_UITextSprite* text_ = nullptr;
    ZVButton* button_ = nullptr;
    ZVCheckBox* checkBox_ = nullptr;
    Label* checkBoxLabel_ = nullptr;
};

}  // namespace Zelvan
