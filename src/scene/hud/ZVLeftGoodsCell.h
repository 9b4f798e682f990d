// A side cell: the picture of a bonus that the player has. A touch tells its numbers.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

enum ZVLeftGoodsCellType { extraPowerCell = 1, worshipCell = 2, godCell = 3 };

class ZVLeftGoodsCell : public ZVUIBase {
public:
    int getCellType() const { return type_; }
    void setImage(const std::string& sheet, const std::string& frame);

    // The picture of a cool-down shade, by its degrees.
    static std::string maskResByAngle(float angle);  // "": no picture

    void ZVOnTouch(Object* data, int tag) override;

    // Unused.
    int getMaskAngle() const { return maskAngle_; }
    void setMaskAngle(int angle);

protected:
    explicit ZVLeftGoodsCell(ZVLeftGoodsCellType type);  // hidden

    virtual std::string tipText() const = 0;
    static std::string blessingText(const char* name, int times, const char* gain, int percent);

private:
    const int type_;
    int maskAngle_ = 360;
    ZVUIBase *shade_, *icon_;  // children
};

}  // namespace Zelvan
