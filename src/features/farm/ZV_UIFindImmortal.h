// The dragon-fish window, as far as replies tell it what the player owns.
#pragma once

namespace Zelvan {

class ZV_UIFindImmortal {
public:
    virtual ~ZV_UIFindImmortal() = default;
    virtual void notify_ingot(int ingots) {}
    virtual void notify_fame(int fame) {}
    virtual void notify_skill(int skill) {}
    virtual void notify_point(int points) {}
};

// Where fame becomes tokens.
class ZV_UIFindImmortalExchange {
public:
    virtual ~ZV_UIFindImmortalExchange() = default;
    virtual void notify_fame(int fame) {}
};

}  // namespace Zelvan
