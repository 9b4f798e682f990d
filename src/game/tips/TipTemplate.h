// Whatever the tip window shows, a tip or a question: it has the opener's data, and closes the window that it stands
// in.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVTipWindows;

class TipTemplate : public ZVContentPlaneBase {
protected:
    Dictionary* templateData() const;
    ZVTipWindows* window() const;  // null before it is shown, and once it has been closed or replaced
    void closeWindow();            // not the top panel: the server may have opened another one meanwhile
};

}  // namespace Zelvan
