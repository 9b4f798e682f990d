// The floating hint in the middle of the screen. It goes by itself after some seconds, or with the next touch. Whoever
// wants to say something calls showHint (UI/Hints.h).
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVTipTemplate : public ZVUIBase {
public:
    enum AlertIconType { hint = 1, success = 3 };  // any other shows the hint's

    ZVTipTemplate();
    static ZVTipTemplate* object();
    static int getCount();    // of all that were ever shown
    static bool isSuccess();  // what the last one told

    // Once, when the tip stands in its scene with the scene's size.
    void showText(const std::string& markup, int icon, float seconds);
    void close();

    void config() override;
    void onExit() override;
    bool touchBegan(Touch* touch) override;

private:
    bool shown_ = false, closed_ = false;
};

}  // namespace Zelvan
