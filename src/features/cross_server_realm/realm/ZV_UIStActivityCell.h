// One card of the realm's activities, with a line of text below it.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <functional>

namespace Zelvan {

class ZVButton;
class ZV_UILink;

class ZV_UIStActivityCell : public ZVUIBase {
public:
    enum Kind { boss, escort, fight, expected, kinds };

    explicit ZV_UIStActivityCell(Kind kind);

    void enable_enter_btn(bool enabled);  // it shows from now on
    // What can be touched is underlined.
    void describe(const std::string& text, const Color3& color, std::function<void()> touched = {});
    ZV_UILink* getDes_link() const { return description_; }

    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_enter() const;

    const Kind kind_;
    ZVButton* enterButton_ = nullptr;   // child
    ZV_UILink* description_ = nullptr;  // child
};

}  // namespace Zelvan
