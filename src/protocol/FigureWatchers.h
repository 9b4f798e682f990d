// Panels that are told the player's figures as they change.
#pragma once

namespace Zelvan {

class FameWatcher {
public:
    virtual void notify_fame(int fame) = 0;

protected:
    ~FameWatcher() = default;
};

class WealthWatcher : public FameWatcher {
public:
    virtual void notify_ingot(int ingots) = 0;
    virtual void notify_skill(int skill) = 0;
    virtual void notify_point(int points) = 0;

protected:
    ~WealthWatcher() = default;
};

}  // namespace Zelvan
