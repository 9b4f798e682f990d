// Windows that many features open in the same way.
#pragma once

namespace Zelvan {

// "加载中...", in place of any tip or question. For loads that may be short, delay it with `after` (core/Callbacks.h).
void showLoadingNotice();
void hideLoadingNotice();  // a question that has replaced it stays

// The formation in place of the current panel. It finds in the data of its open info, under this name, the type of the
// panel to open again when it closes.
inline constexpr char formationReturnsTo[] = "class_to_open_when_closed";
void openFormation(int returnType);

}  // namespace Zelvan
