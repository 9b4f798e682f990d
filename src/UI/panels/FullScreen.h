// The face of most full-screen panels: a bar along the top, and their content centred below it.
#pragma once

namespace Zelvan {

class ZVContentPlaneBase;

// For loadUIFace: builds the faces of both, and scales the panel.
void fillScreen(ZVContentPlaneBase* panel, ZVContentPlaneBase* bar, ZVContentPlaneBase* content);

}  // namespace Zelvan
