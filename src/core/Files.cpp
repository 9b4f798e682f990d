#include "core/Files.h"

#include "core/Values.h"
#include "core/ZVMD5.h"
#include "engine/files/JsonValue.h"
#include "engine/objects/Array.h"
#include "engine/platform/Hooks.h"

#include <fcntl.h>
#include <unistd.h>
#include <zlib.h>

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <memory>

namespace Zelvan {

namespace {
Object* newNumber(long long number) {
    const int small = static_cast<int>(number);
    if (small == number) return new ZVDataX<int>(small);
    return new ZVDataX<long long>(number);
}

Object* newBox(const JsonValue& value) {
    switch (value.kind()) {
        case JsonValue::array: {
            auto* items = new Array;
            for (const JsonValue& item : value.items()) items->append(Ref<Object>::adopt(newBox(item)).get());
            return items;
        }
        case JsonValue::object: {
            auto* members = new Dictionary;
            for (const auto& [name, member] : value.members()) members->adopt(newBox(member), name);
            return members;
        }
        case JsonValue::boolean: return new ZVDataX<bool>(value.boolValue());
        case JsonValue::real: return new ZVDataX<double>(value.realValue());
        case JsonValue::integer: return newNumber(value.integerValue());
        default: return new ZVDataX<std::string>(value.textValue());
    }
}

bool writeAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}
}  // namespace

bool inflateAll(std::string_view packed, std::string& plain, std::size_t limit) {
    constexpr int zlibOrGzip = MAX_WBITS + 32;
    plain.clear();
    z_stream stream{};
    if (packed.size() > limit + limit / 8 + 1024 || inflateInit2(&stream, zlibOrGzip) != Z_OK) return false;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(packed.size());

    char piece[16 * 1024];
    int state = Z_OK;
    while (state == Z_OK && plain.size() <= limit) {
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        state = inflate(&stream, Z_NO_FLUSH);
        plain.append(piece, sizeof piece - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state == Z_STREAM_END && plain.size() <= limit) return true;
    plain.clear();
    return false;
}

bool staysInFolder(std::string_view name) {
    return !name.empty() && name[0] != '/' && name.find("..") == name.npos && name.find('\0') == name.npos;
}

bool makeFolderOf(const std::string& path) {
    std::error_code error;
    const auto folder = std::filesystem::path(path).parent_path();
    return folder.empty() || std::filesystem::is_directory(folder, error) ||
           std::filesystem::create_directories(folder, error);
}

bool bringToDisk(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isThere = file >= 0 && fsync(file) == 0;
    if (file >= 0) close(file);
    return isThere;
}

bool hasRoomFor(std::size_t bytes, const std::string& path) {
    std::error_code error;
    const auto room = std::filesystem::space(std::filesystem::absolute(path).parent_path(), error);
    if (error || room.available >= bytes + budget::freeBytes) return true;
    hooks::tellNoRoom();
    return false;
}

bool writeAtomically(const std::string& path, std::string_view bytes) {
    std::string aside = path + ".XXXXXX";
    const int file = makeFolderOf(path) ? mkstemp(aside.data()) : -1;
    if (file < 0) return false;
    // On the disk before it gets its name: the phone may go out at any moment.
    bool isWhole = writeAll(file, bytes) && fsync(file) == 0;
    isWhole = close(file) == 0 && isWhole;
    if (isWhole && std::rename(aside.c_str(), path.c_str()) == 0) return true;
    std::remove(aside.c_str());
    return false;
}

std::string md5File(const std::string& path) {
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file) return "";
    ZVMD5 digest;
    char piece[16 * 1024];
    while (const std::size_t length = std::fread(piece, 1, sizeof piece, file.get())) digest.update(piece, length);
    if (std::ferror(file.get())) return "";
    digest.finalize();
    return digest.hexdigest();
}

Object* jsonToObject(std::string_view text, long mostValues) {
    if (text.empty()) return nullptr;
    const JsonValue value = JsonValue::parse(text.data(), text.size(), mostValues);
    const bool isContainer = value.kind() == JsonValue::object || value.kind() == JsonValue::array;
    return autoreleased(isContainer ? newBox(value) : new Array);
}

}  // namespace Zelvan
