// What happened, in order, for tests: log lines, Java calls, sounds.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Journal {
public:
    struct Entry {
        std::string kind;  // "log", "android", "java", "sound", "missing" (a file that was to be read)
        std::string text;
    };
    static void start();  // empties it and begins to keep entries
    static void stop();
    static void add(const char* kind, const std::string& text);
    static std::vector<Entry> entries();
    static std::vector<Entry> take();          // and forgets them
    static bool has(const std::string& part);  // in the text of any entry
};

}  // namespace engine
