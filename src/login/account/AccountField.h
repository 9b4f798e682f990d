// A line of the account's forms to type in.
#pragma once

#include "core/Names.h"

namespace Zelvan {

class ZVKeyBoardSelector;
class ZVTextField;
class ZVUIBase;

// On a plate of its own, whose left end is at x.
ZVTextField* addAccountField(ZVUIBase* form, ZVKeyBoardSelector* owner, float x, float y);

}  // namespace Zelvan
