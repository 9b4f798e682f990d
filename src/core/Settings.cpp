#include "core/Settings.h"

#include "engine/platform/Log.h"

#include <cstdlib>
#include <fstream>
#include <map>
#include <variant>

namespace Zelvan {

namespace {
using Field = std::variant<std::string Settings::*, int Settings::*>;
const std::map<std::string, Field> fields = {
    {"ACCOUNT_API", &Settings::accountApi},
    {"ACCOUNT_WEB", &Settings::accountWeb},
    {"FORUM", &Settings::forum},
    {"CDN", &Settings::cdn},
    {"CUSTOMER_SERVICE", &Settings::customerService},
    {"CERTIFICATES", &Settings::certificates},
    {"GATEWAY_PORT", &Settings::gatewayPort},
    {"REPORT_PORT", &Settings::reportPort},
    {"CLIENT_VERSION", &Settings::clientVersion},
    {"SHORT_VERSION", &Settings::shortVersion},
    {"APP_ID", &Settings::appId},
    {"DOWNLOAD_LOG", &Settings::downloadLog},
    {"SWAP_KEY", &Settings::swapKey},
};

void set(Settings& settings, const Field& field, const std::string& value) {
    if (const auto* text = std::get_if<std::string Settings::*>(&field))
        settings.** text = value;
    else
        settings.*std::get<int Settings::*>(field) = std::atoi(value.c_str());
}

void readFile(Settings& settings, const char* path) {
    std::ifstream file(path);
    if (!file) engine::log("No settings in %s", path);
    for (std::string name, value; file >> name && std::getline(file >> std::ws, value);) {
        const auto field = fields.find(name);
        if (field != fields.end())
            set(settings, field->second, value);
        else if (name.front() != '#')
            engine::log("%s: there is no setting %s", path, name.c_str());
    }
}

Settings read() {
    Settings settings;
    if (const char* path = std::getenv("GAME_SETTINGS")) readFile(settings, path);
    for (const auto& [name, field] : fields)
        if (const char* value = std::getenv(("GAME_" + name).c_str())) set(settings, field, value);
    return settings;
}

Settings& current() {
    static Settings settings = read();
    return settings;
}
}  // namespace

const Settings& settings() {
    return current();
}

void changeSettings(const Settings& settings) {
    current() = settings;
}

}  // namespace Zelvan
