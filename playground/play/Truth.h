// When all is quiet, a panel shows what it shows when it is closed and opened anew.
#pragma once

#include "playground/play/Actor.h"

namespace play {

class Truth {
public:
    Truth(Phone& phone, Actor& actor, Findings& findings) : phone_(phone), actor_(actor), findings_(findings) {}

    void noteWay(const Line& line);  // after each act: it may have opened a panel, or turned to another tab
    void check();                    // the panel in front, if a way leads to it from the town

private:
    using Look = std::map<std::string, std::string>;  // what stands where
    struct Step {
        const engine::Node* panel;
        std::string page;
        Line line;  // has opened it
    };

    Look look();  // without what changes by itself
    bool openAnew();
    bool follow(const std::vector<Step>& way, const std::string& panel);
    void compare(const Look& worn, const Look& fresh, const Look& fresher);

    Phone& phone_;
    Actor& actor_;
    Findings& findings_;
    std::vector<Step> way_;  // from the town to the panel in front
};

}  // namespace play
