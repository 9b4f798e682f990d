// A side cell, and what each kind of it counts.
#pragma once

namespace Zelvan {

class ZVLeftGoodsCell {
public:
    virtual ~ZVLeftGoodsCell() = default;
};

class ZVLeftExtraPowerCell : public ZVLeftGoodsCell {
public:
    virtual void setCurPower(int power) {}
    virtual void setMaxPower(int power) {}
};

class ZVLeftWorshipCell : public ZVLeftGoodsCell {
public:
    virtual void setTimes(int blessingsLeft) {}
    virtual void setExpAdd(int bonus) {}
};

class ZVLeftGodCell : public ZVLeftGoodsCell {
public:
    virtual void setTimes(int blessingsLeft) {}
    virtual void setCoinAdd(int bonus) {}
};

}  // namespace Zelvan
