#include "engine/files/UserDefaults.h"

#include "engine/files/Files.h"
#include "engine/objects/String.h"
#include "engine/platform/Log.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>
#include <map>
#include <mutex>
#include <optional>

namespace engine {

namespace {
// One line a value: key, tab, value. Each value is kept as its text, whatever its type was.
struct Settings {
    std::string path;
    std::map<std::string, std::string> values;
};

std::mutex& mutex = *new std::mutex;
Settings& settings = *new Settings;

std::string escaped(const std::string& text) {
    std::string line;
    for (char c : text) {
        const char* code = c == '\\' ? "\\\\" : c == '\n' ? "\\n" : c == '\t' ? "\\t" : nullptr;
        line += code ? std::string(code) : std::string(1, c);
    }
    return line;
}

std::string unescaped(const std::string& line) {
    std::string text;
    for (std::size_t i = 0; i < line.size(); ++i) {
        if (line[i] != '\\' || i + 1 == line.size()) {
            text += line[i];
            continue;
        }
        const char c = line[++i];
        text += c == 'n' ? '\n' : c == 't' ? '\t' : c;
    }
    return text;
}

// The values of the present folder, read at first use. Call it with the mutex locked.
std::map<std::string, std::string>& values() {
    const std::string path = Files::writablePath() + "defaults";
    if (path == settings.path) return settings.values;
    settings = {path, {}};
    std::string line;
    for (std::ifstream lines(path, std::ios::binary); std::getline(lines, line);) {
        const std::size_t tab = line.find('\t');
        if (tab != line.npos) settings.values[unescaped(line.substr(0, tab))] = unescaped(line.substr(tab + 1));
    }
    return settings.values;
}

std::optional<std::string> find(const std::string& key) {
    std::lock_guard lock(mutex);
    const auto found = values().find(key);
    return found == values().end() ? std::nullopt : std::optional(found->second);
}

bool writePrivately(const std::string& path, const std::string& bytes) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (file < 0) return false;
    std::size_t done = 0;
    while (done < bytes.size()) {
        const ssize_t written = write(file, bytes.data() + done, bytes.size() - done);
        if (written <= 0) break;
        done += static_cast<std::size_t>(written);
    }
    const bool isSafe = done == bytes.size() && fsync(file) == 0;
    return close(file) == 0 && isSafe;
}
}  // namespace

bool UserDefaults::getBool(const std::string& key, bool missing) {
    const auto text = find(key);
    return text ? String::toReal(*text) != 0 : missing;
}

int UserDefaults::getInt(const std::string& key, int missing) {
    const auto text = find(key);
    return text ? static_cast<int>(String::toInteger(*text)) : missing;
}

double UserDefaults::getDouble(const std::string& key, double missing) {
    const auto text = find(key);
    return text ? String::toReal(*text) : missing;
}

std::string UserDefaults::getText(const std::string& key, const std::string& missing) {
    return find(key).value_or(missing);
}

void UserDefaults::setBool(const std::string& key, bool value) {
    setText(key, value ? "1" : "0");
}
void UserDefaults::setInt(const std::string& key, int value) {
    setText(key, std::to_string(value));
}
void UserDefaults::setDouble(const std::string& key, double value) {
    setText(key, String::fromReal(value));
}

void UserDefaults::setText(const std::string& key, const std::string& value) {
    std::lock_guard lock(mutex);
    values()[key] = value;
}

UserDefaults::Texts UserDefaults::all() {
    std::lock_guard lock(mutex);
    return values();
}

void UserDefaults::replaceAll(const Texts& texts) {
    std::lock_guard lock(mutex);
    values() = texts;
}

void UserDefaults::flush() {
    std::lock_guard lock(mutex);
    std::string bytes;
    for (const auto& [key, value] : values()) bytes += escaped(key) + '\t' + escaped(value) + '\n';
    const std::string& path = settings.path;
    const std::string fresh = path + ".new";
    if (!writePrivately(fresh, bytes) || std::rename(fresh.c_str(), path.c_str()) != 0)
        log("The settings can't be saved in %s.", path.c_str());
}

}  // namespace engine
