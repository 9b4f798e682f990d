// Settings that survive the game, in one private file. A value read as another type is converted.
#pragma once

#include <map>
#include <string>

namespace engine {

class UserDefaults {
public:
    static bool getBool(const std::string& key, bool missing = false);
    static int getInt(const std::string& key, int missing = 0);
    static double getDouble(const std::string& key, double missing = 0);
    static std::string getText(const std::string& key, const std::string& missing = "");
    static void setBool(const std::string& key, bool value);
    static void setInt(const std::string& key, int value);
    static void setDouble(const std::string& key, double value);
    static void setText(const std::string& key, const std::string& value);
    static void flush();  // replaces the file as a whole

    using Texts = std::map<std::string, std::string>;  // by key
    static Texts all();
    static void replaceAll(const Texts& texts);
};

}  // namespace engine
