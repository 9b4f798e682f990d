// The diagnostic log. Texts of players, servers and files only as arguments, never as the format; secrets not at all.
#pragma once

namespace engine {

enum LogPriority { logVerbose = 2, logDebug = 3, logInfo = 4, logWarning = 5, logError = 6 };

void log(const char* format, ...) __attribute__((format(printf, 1, 2)));
void androidLog(int priority, const char* tag, const char* text);

}  // namespace engine
