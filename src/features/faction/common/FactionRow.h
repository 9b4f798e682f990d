// A line in one of the faction's lists. It shows one record after another.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

class FactionRow : public ZVUIBase {
public:
    void show(Dictionary* entry);  // null hides the row

protected:
    virtual void fill(Dictionary* entry) = 0;
    Dictionary* getEntry() const { return entry_.get(); }

    void takeConfiguredSize();
    Label* addColumn(const char* x);  // centred on that constant

private:
    Ref<Dictionary> entry_;
};

}  // namespace Zelvan
