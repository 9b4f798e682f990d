/*
 * Formats a message, hands it to the Journal and then writes it out, to Android's log or elsewhere
 * to stderr. Both entry points share write: log with a fixed priority and tag, androidLog with
 * those it is given.
 */
#include "engine/platform/Log.h"

#include "engine/platform/Journal.h"

#include <cstdarg>
#include <cstdio>
#include <string>

#ifdef __ANDROID__
#include <android/log.h>
#endif

namespace engine {

namespace {
void write(int priority, const char* tag, const std::string& text) {
#ifdef __ANDROID__
    __android_log_write(priority, tag, text.c_str());
#else
    static const char letters[] = "??VDIWEF";
    // Priority 4 gives I, as in "I/game: text"; a number outside 2 to 7 gives a question mark.
    const char letter = letters[priority >= 2 && priority <= 7 ? priority : 0];
    // One call a line, so that threads don't mix theirs.
    std::fputs((std::string(1, letter) + "/" + tag + ": " + text + "\n").c_str(), stderr);
#endif
}
}  // namespace

void log(const char* format, ...) {
    if (!format) return;
    va_list arguments, again;
    va_start(arguments, format);
    // The measuring call uses up its argument list, so the writing call needs a copy of its own.
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);
    std::string text(length > 0 ? length : 0, '\0');
    std::vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    va_end(arguments);
    Journal::add("log", text);
    write(logInfo, "game", text);
}

void androidLog(int priority, const char* tag, const char* text) {
    const std::string from = tag ? tag : "", what = text ? text : "";
    Journal::add("android", from + ": " + what);
    write(priority, from.c_str(), what);
}

}  // namespace engine
