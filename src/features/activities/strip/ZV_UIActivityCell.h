// An entrance of the activity strip: icon and title on a button, perhaps a number at its corner and a word below.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UIActivityCell : public ZVUIBase {
public:
    ZV_UIActivityCell();  // hidden
    static ZV_UIActivityCell* object();

    ZVButton* getBg() const { return background_; }
    void setIcon(const std::string& sheet, const std::string& frame) { icon_->set_frame(sheet, frame); }
    void setText(const std::string& sheet, const std::string& frame) { title_->set_frame(sheet, frame); }
    void setDesc(const std::string& text);  // "": no plate
    void setCount(int count);               // 0: no badge

    void config() override;
    void initControls() override;

private:
    void addBadge();
    void addPlate();

    // Descendants.
    ZVButton* const background_;
    ZVUIBase *icon_ = nullptr, *title_ = nullptr, *badge_ = nullptr, *plate_ = nullptr;
    Label *count_ = nullptr, *description_ = nullptr;
};

}  // namespace Zelvan
