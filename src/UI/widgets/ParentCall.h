// A member function of whatever panel a widget stands in at the time. Nothing happens when it stands in none, or in one
// of another class.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Node.h"

#include <functional>

namespace Zelvan {

template <class Result, class... Arguments>
class ParentCall {
public:
    ParentCall() = default;
    ParentCall(decltype(nullptr)) {}
    // The member may take a base or the very class of each argument.
    template <class Panel, class... Taken>
    ParentCall(Result (Panel::*member)(Taken...))
        : call_([member](Node* parent, Arguments... arguments) {
              auto* panel = dynamic_cast<Panel*>(parent);
              if (!panel) return Result();
              return (panel->*member)(arguments...);
          }) {}

    explicit operator bool() const { return bool(call_); }
    Result operator()(const Node* widget, Arguments... arguments) const {
        const Ref<Node> parent(widget->getParent());
        if (!call_ || !parent) return Result();
        return call_(parent.get(), arguments...);
    }

private:
    std::function<Result(Node*, Arguments...)> call_;
};

}  // namespace Zelvan
