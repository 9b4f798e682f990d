#include "features/chat/window/ChatLog.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

void ChatLog::bindResized(Resized resized) {
    resized_ = std::move(resized);
    stackLines();
}

void ChatLog::clear() {
    for (ZV_UITextSprite* line : lines_) line->removeFromParent();
    lines_.clear();
    stackLines();
}

ZV_UITextSprite* ChatLog::newLine() const {
    auto* line = ZV_UITextSprite::object();
    line->setFixedWidth(lineWidth_);
    return line;
}

void ChatLog::append(ZV_UITextSprite* line) {
    if (lines_.size() >= mostLines) {
        lines_.front()->removeFromParent();
        lines_.pop_front();
    }
    line->generate();
    lines_.push_back(place(line, bottomLeft, 0, 0, this));
    stackLines(line->getHeight() + lineGap_);
}

void ChatLog::stackLines(float addedBelow) {
    float y = 0;
    for (auto line = lines_.rbegin(); line != lines_.rend(); ++line) {
        (*line)->setY(y);
        y += (*line)->getHeight() + lineGap_;
    }
    if (resized_) resized_({lineWidth_, lines_.empty() ? 0 : y - lineGap_}, addedBelow);
}

}  // namespace Zelvan
