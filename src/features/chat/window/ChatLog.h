// The page of a channel's log: the last lines under each other, the newest at the bottom.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <deque>
#include <functional>

namespace Zelvan {

class ZV_UITextSprite;

class ChatLog : public ZVContentPlaneBase {
public:
    static constexpr std::size_t mostLines = 50;

    using Resized = std::function<void(const Size& size, float addedBelow)>;
    void bindResized(Resized resized);  // called at once, too
    void clear();

protected:
    ChatLog(float lineWidth, float lineGap) : lineWidth_(lineWidth), lineGap_(lineGap) {}
    ZV_UITextSprite* newLine() const;
    void append(ZV_UITextSprite* line);  // draws it

private:
    void stackLines(float addedBelow = 0);

    const float lineWidth_, lineGap_;
    std::deque<ZV_UITextSprite*> lines_;  // children, the oldest first
    Resized resized_;
};

}  // namespace Zelvan
