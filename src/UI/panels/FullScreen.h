// The face of most full-screen panels: a bar along the top, and their content centred below it.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Size.h"

namespace Zelvan {

class ZVButton;
class ZVContentPlaneBase;
class ZVTouchSelector;
class ZVUIBase;
class ZVWindows;

// A tablet is narrower than the widest contents. Call it when the content has its size.
void shrinkToScreen(ZVUIBase* content);
// Where something at this height of the panel stands when it goes with such a content, which hangs from its top.
float heightBeside(const ZVUIBase* content, float y);

// For loadUIFace: builds the faces of both, and scales the panel.
void fillScreen(ZVContentPlaneBase* panel, ZVContentPlaneBase* bar, ZVContentPlaneBase* content);

// The same for a panel that is a picture, stretched to the screen.
void fillScreenWithPicture(ZVContentPlaneBase* panel, const char* sheet, const char* frame);

// For a panel that needs the design's whole width: the screen as its face, which on a tablet is higher than the design
// and is shrunk to fit.
Size wideFace();
void scaleWideFace(ZVContentPlaneBase* panel);

// For such a panel with a top bar: its face keeps the design's height, and on a tablet all but the bar is shrunk.
Size faceBelowBar();
void scaleBelowBar(ZVContentPlaneBase* panel, ZVUIBase* bar);

// The ways out of a panel without such a bar. They also work while its first answers are missing.
ZVButton* crossButton(ZVTouchSelector* target, int tag);
ZVButton* leaveButton(ZVTouchSelector* target, int tag);

// Gives a window that fills the screen a close button to see, so far from its upper right corner.
void showCloseButton(ZVWindows* window, const char* sheet, const char* frame, const char* pressedFrame, float margin);

}  // namespace Zelvan
