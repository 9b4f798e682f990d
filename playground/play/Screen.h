// All that the player sees in one frame, and how plays name it (playground/README.md).
#pragma once

#include "PanelNames.h"
#include "playground/play/Script.h"
#include "tests/support/Shown.h"

#include <map>
#include <optional>
#include <set>

namespace play {

class Screen {
public:
    Screen();

    const std::vector<Shown>& all() const { return all_; }
    std::optional<Shown> find(Words name) const;
    engine::Point placeToTouch(const Shown& thing) const;  // any part of a figure stands for the figure
    std::set<int> panels() const;                          // their types
    std::string description() const;

private:
    using Things = std::vector<const Shown*>;
    Things everything() const;
    std::optional<Shown> pick(Words name, const Things& among) const;

    std::vector<Shown> all_;
};

using messages::panelNames;
std::string panelName(int type);
std::string classOf(const engine::Object* object);
bool isWithin(const engine::Node* node, const engine::Node* ancestor);  // or the same
bool isCloseButton(const Shown& one);
bool isQuestion(const engine::Node* panel);  // the player's answer is awaited in the tip window
engine::Node* figureOf(engine::Node* part);  // the walking figure that it is, or is a part of; or null
// Places are written "@x,y", y up.
std::string written(const engine::Point& place);

}  // namespace play
