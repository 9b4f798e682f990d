// A frame of any size from nine pictures: corners as they are, edges stretched along the frame, the middle both ways.
#pragma once

#include "UI/layouts/ZVLayout.h"

namespace Zelvan {

class ZVBorderLayout : public ZVLayout {
public:
    // The cells by index, clockwise.
    enum Cell { TopLeft, Top, TopRight, Right, BottomRight, Bottom, BottomLeft, Left, Middle, cells };

    void setRefSize(const Size& size) { size_ = size; }  // of the whole frame
    const Size& getRefSize() const { return size_; }

protected:
    Size arrange(const Point& corner, bool isPlacing) override;
    void allocCells() override;
    bool hasFixedCells() const override { return true; }

private:
    void stretchX(Cell cell, float room);
    void stretchY(Cell cell, float room);

    Size size_;
};

}  // namespace Zelvan
