// The face of most full-screen panels: a bar along the top, and their content centred below it.
#pragma once

namespace Zelvan {

class ZVContentPlaneBase;
class ZVUIBase;
class ZVWindows;

// A tablet is narrower than the widest contents. Call it when the content has its size.
void shrinkToScreen(ZVUIBase* content);

// For loadUIFace: builds the faces of both, and scales the panel.
void fillScreen(ZVContentPlaneBase* panel, ZVContentPlaneBase* bar, ZVContentPlaneBase* content);

// The same for a panel that is a picture, stretched to the screen.
void fillScreenWithPicture(ZVContentPlaneBase* panel, const char* sheet, const char* frame);

// Gives a window that fills the screen a close button to see, so far from its upper right corner.
void showCloseButton(ZVWindows* window, const char* sheet, const char* frame, const char* pressedFrame, float margin);

}  // namespace Zelvan
