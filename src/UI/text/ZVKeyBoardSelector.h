// Who owns a text field: told when the keyboard comes and has gone, to move out of its way (liftAboveKeyboard in
// UI/Build.h).
#pragma once

namespace engine {
struct KeyboardInfo;
}

namespace Zelvan {

class ZVKeyBoardSelector {
public:
    virtual void change_dialog_pos(const engine::KeyboardInfo& info) {}

protected:
    ~ZVKeyBoardSelector() = default;
};

}  // namespace Zelvan
