#include "game/chat/WordFilter.h"

#include <string_view>

namespace Zelvan {

std::string filterMessage(std::string text) {
    for (const std::string_view word : {"钓鱼岛", "尖阁列岛"})
        for (auto at = text.find(word); at != text.npos; at = text.find(word, at)) text.replace(at, word.size(), "***");
    return text;
}

}  // namespace Zelvan
