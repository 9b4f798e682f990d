// A request to join, with its two answers.
#pragma once

#include "features/faction/common/FactionRow.h"

#include <array>

namespace Zelvan {

class ZVButton;

class ZV_UIFactionVerifyCell : public FactionRow {
public:
    ZV_UIFactionVerifyCell();

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton* addAnswer(const char* words, int tag, const char* x);
    void fill(Dictionary* entry) override;
    void event_pass();
    void event_refuse();

    // Children.
    Label *name_, *level_, *rank_, *age_;
    std::array<ZVButton*, 2> answers_;

    int requestId_ = 0;
};

}  // namespace Zelvan
