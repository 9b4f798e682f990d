// The icon of one piece of waiting news. A touch opens it, and it is gone.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButtonIcon : public ZVUIBase {
public:
    explicit ZVButtonIcon(Dictionary* news);  // "type" and "message"
    static ZVButtonIcon* object(Dictionary* news);

    // In one line, with the server's colour marks as those of text sprites.
    static std::string pre_parse_message(const std::string& text);

    void ZVOnTouch(Object* data, int tag) override { onTouchShowInfo(); }

private:
    void onTouchShowInfo();
    static void show_99_flower_effect();

    const int type_;
    const std::string message_;
};

}  // namespace Zelvan
