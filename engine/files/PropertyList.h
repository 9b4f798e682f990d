// Property lists: XML whose leaves all become a String, "5" as well as true = "1".
#pragma once

#include <string>

namespace engine {

class Dictionary;

class PropertyList {
public:
    // The root dictionary, the caller's; null when the text is damaged or holds something else.
    static Dictionary* parse(const std::string& text);
    // The same for a file that is read again and again: while its text stays the same it is parsed once.
    // The containers are fresh each time.
    static Dictionary* parse(const std::string& file, std::string text);
    static void purge();  // what it keeps for that
};

}  // namespace engine
