// The chat window as the red envelopes see it: on feast days a greeting to a friend brings one, once.
#pragma once

namespace Zelvan {

struct GreetingPanel {
    virtual void showFriends() = 0;
    virtual void envelopeTaken() = 0;

protected:
    ~GreetingPanel() = default;
};

}  // namespace Zelvan
