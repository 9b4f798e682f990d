// A countdown: "剩余时间 01:02:03", once a second, and a call when the time is over, one second after 0. Whole days are
// not shown.
#pragma once

#include "core/Names.h"
#include "engine/text/Label.h"

namespace engine {
class CallAction;
}

namespace Zelvan {

class ZV_UICDTime : public Label {
public:
    ZV_UICDTime();
    ~ZV_UICDTime() override;
    static ZV_UICDTime* object();

    void setPrefix(const std::string& prefix) { prefix_ = prefix; }
    // Negative times are ignored.
    void setTime(int seconds);  // stops
    int getCurTime() const { return left_; }

    void start();  // with nothing left the time is over at once
    void stop();
    // What the end calls. An owner binds weakCall(this, &Owner::member): its own countdown must not keep it alive.
    void bind(CallAction* end);

    void onEnter() override;

    // Unused.
    const std::string& getPrefix() const { return prefix_; }
    int getTime() const { return time_; }
    void setCurTime(int seconds);  // what is left

private:
    void update_time(float);
    void show(int seconds);
    void emit();

    std::string prefix_;
    int time_ = 0, left_ = 0;
    long long due_ = 0;  // when the next second is over, in microseconds
    bool counting_ = false;
    Ref<CallAction> end_;
};

}  // namespace Zelvan
