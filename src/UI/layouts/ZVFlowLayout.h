// A run of cells that goes on in the next line where the width ends, like words.
#pragma once

#include "UI/layouts/ZVLayout.h"

namespace Zelvan {

class ZVFlowLayout : public ZVLayout {
public:
    void setReturnWidth(float width) { returnWidth_ = width; }
    void setIndent(float indent) { indent_ = indent; }  // of every line but the first
    int getLineNum() const { return lines_; }           // as placed or measured last

    // Unused.
    float getReturnWidth() const { return returnWidth_; }
    float getIndent() const { return indent_; }

protected:
    Size arrange(const Point& corner, bool isPlacing) override;

private:
    float hang(const Point& top, bool isPlacing);

    float returnWidth_ = 0, indent_ = 0;
    int lines_ = 0;
};

}  // namespace Zelvan
