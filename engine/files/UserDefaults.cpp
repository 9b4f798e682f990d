#include "engine/files/UserDefaults.h"

#include "engine/files/Files.h"
#include "engine/objects/String.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include <cstdio>
#include <fstream>
#include <iterator>
#include <map>
#include <mutex>
#include <optional>
#include <sstream>

namespace engine {

namespace {
// Beside the settings: the ones being written, and the last good ones.
constexpr char fresh[] = ".new", lastGood[] = ".old";

// One line a value: key, tab, value. Each value is kept as its text, whatever its type was.
struct Settings {
    std::string path;
    std::map<std::string, std::string> values;
    bool isGood = false;  // what lies under the path
};

std::mutex mutex;
Settings settings;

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

// The first line: a value without a key.
std::string sumOf(std::string_view lines) {
    const uLong sum = crc32(0, reinterpret_cast<const Bytef*>(lines.data()), static_cast<uInt>(lines.size()));
    return '\t' + std::to_string(sum) + '\n';
}

std::string readAll(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// An older game's have no sum: they hold as long as there are no others.
bool isWhole(std::string_view bytes) {
    const std::size_t start = bytes.find('\n') + 1;
    return bytes.substr(0, start) == sumOf(bytes.substr(start));
}

// The values of the present folder, read at first use. Call it with the mutex locked.
std::map<std::string, std::string>& values() {
    const std::string path = Files::writablePath() + "defaults";
    if (path == settings.path) return settings.values;
    std::string bytes = readAll(path);
    settings = {path, {}, isWhole(bytes)};
    for (const char* other : {fresh, lastGood}) {
        if (isWhole(bytes)) break;
        if (const std::string spare = readAll(path + other); isWhole(spare)) bytes = spare;
    }
    std::istringstream lines(bytes);
    for (std::string line; std::getline(lines, line);) {
        const std::size_t tab = line.find('\t');
        if (tab != line.npos && tab > 0)
            settings.values[unescaped(line.substr(0, tab))] = unescaped(line.substr(tab + 1));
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
    bytes.insert(0, sumOf(bytes));
    const std::string &path = settings.path, next = path + fresh, last = path + lastGood;
    if (readAll(path) == bytes) return;  // mostly nothing has changed, and a frame would wait for the disk
    bool isSaved = writePrivately(next, bytes);
    // On a full phone the last good ones make room, and what is good now takes their place.
    if (!isSaved && settings.isGood && std::remove(last.c_str()) == 0) isSaved = writePrivately(next, bytes);
    if (isSaved && settings.isGood) std::rename(path.c_str(), last.c_str());
    if (isSaved && std::rename(next.c_str(), path.c_str()) == 0) {
        settings.isGood = true;
        return;
    }
    std::remove(next.c_str());
    log("The settings can't be saved in %s.", path.c_str());
    hooks::tellNoRoom();
}

}  // namespace engine
