// The ways in which a ZVFightEffect moves. Each puts the effect into its first pose and answers the action that takes
// it from there, at the pace of 1.
#pragma once

#include "core/Names.h"

namespace engine {
class IntervalAction;
class Node;
}  // namespace engine

namespace Zelvan {

struct EffectParts {
    Node* first = nullptr;   // of a badge, the arrow
    Node* second = nullptr;  // of a badge, the words
};

// All scales of a motion are multiples of `scale`.
using EffectMotion = IntervalAction* (*)(Node& effect, const EffectParts& parts, float scale);

namespace motion {
IntervalAction* hurt(Node& effect, const EffectParts& parts, float scale);
IntervalAction* rise(Node& effect, const EffectParts& parts, float scale);
IntervalAction* stunt(Node& effect, const EffectParts& parts, float scale);
IntervalAction* counter(Node& effect, const EffectParts& parts, float scale);
IntervalAction* block(Node& effect, const EffectParts& parts, float scale);
IntervalAction* dodge(Node& effect, const EffectParts& parts, float scale);
IntervalAction* critical(Node& effect, const EffectParts& parts, float scale);
IntervalAction* up(Node& effect, const EffectParts& parts, float scale);
IntervalAction* down(Node& effect, const EffectParts& parts, float scale);
IntervalAction* pearl(Node& effect, const EffectParts& parts, float scale);
}  // namespace motion

}  // namespace Zelvan
