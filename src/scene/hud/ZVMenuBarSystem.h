// The town's menu, which slides out of its corner: a row and a column of functions. Still to come.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVMenuBarSystem : public ZVUIBase {
public:
    virtual bool isExpand() const { return false; }  // the row or the column is out
    virtual void addMenuWithAnimation(int type) {}   // a function that has just opened flies in
};

}  // namespace Zelvan
