// The servers' time, and what is to happen later. It goes with the machine's until someone steps it.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

namespace server {

class Clock {
public:
    double now() const;  // seconds since 1970
    void step(double seconds);
    void catchUp();  // with the machine's time, which has passed while nobody looked

    void after(double seconds, std::function<void()> act, const std::string& label = "");
    void cancel(const std::string& label);
    void doWhatIsDue();

private:
    struct Pending {
        std::string label;
        std::function<void()> act;
    };
    void passTo(double end);

    std::optional<double> stepped_;
    std::multimap<double, Pending> pending_;
};

}  // namespace server
