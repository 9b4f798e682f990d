/*
 * Holds the single set of window callbacks, built on first use.
 */
#include "AccountCenter/AccountWindows.h"

namespace Zelvan {

AccountWindows& accountWindows() {
    static AccountWindows windows;
    return windows;
}

}  // namespace Zelvan
