/*
 * Keeps sprite frames by name and fills them from sheets, on the main thread. addFile() parses the
 * list, lets pictureOf() find the picture, gets one texture for it and makes a frame of each new
 * name. Each entry remembers the list's full path, by which removeFile() finds it again. A frame
 * holds its texture, so unused frames must go before Textures::removeUnused() can drop their
 * textures.
 */
#include "engine/drawing/SpriteFrames.h"

#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/text/Numbers.h"

#include <cassert>
#include <initializer_list>
#include <unordered_map>

namespace engine {

namespace {
struct Entry {
    Ref<SpriteFrame> frame;
    // Empty for a frame that came through add(); removeFile() stops at an empty path, so it never
    // takes those.
    std::string sheet;  // its full path
};
using Cache = std::unordered_map<std::string, Entry>;

Cache& cache() {
    assert(MainThread::isCurrent());
    static Cache all;
    return all;
}

std::string textIn(Dictionary* dictionary, const char* key) {
    // A null dictionary or a missing key gives "", so look-ups can be nested without checks
    // between them.
    Object* text = dictionary ? dictionary->get(key) : nullptr;
    return text ? text->textValue() : std::string();
}

Dictionary* dictionaryIn(Dictionary* dictionary, const char* key) {
    Object* value = dictionary ? dictionary->get(key) : nullptr;
    return value ? value->dictionaryValue() : nullptr;
}

std::string withoutEnding(const std::string& plist) {
    constexpr std::string_view ending = ".plist";
    return plist.ends_with(ending) ? plist.substr(0, plist.size() - ending.size()) : plist;
}

// Also when it has yet to come.
bool isThere(const std::string& picture) {
    // The order matters: fullPath() may fetch the file from a server during the call, exists()
    // doesn't.
    return Files::exists(picture) || !Files::fullPath(picture).empty();
}

std::string pictureOf(const std::string& plist, Dictionary* sheet) {
    const std::string base = withoutEnding(plist);
    const std::string named = textIn(dictionaryIn(sheet, "metadata"), "realTextureFileName");
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the folder is "". For
    // "ui/a.plist" it is "ui/".
    const std::string folder = plist.substr(0, plist.rfind('/') + 1);
    if (!named.empty())
        for (const std::string& path : {folder + named, named})
            if (isThere(path)) return path;
    for (const char* ending : {".png", ".jpg"})
        if (isThere(base + ending)) return base + ending;
    return {};
}

SpriteFrame* newFrame(Dictionary* entry, Texture* texture) {
    // The offset starts at 0 because it may be missing, and its count isn't checked.
    float rect[4], offset[2] = {}, whole[2];
    if (readNumbers(textIn(entry, "frame"), rect, 4) < 4) return nullptr;
    readNumbers(textIn(entry, "offset"), offset, 2);
    if (readNumbers(textIn(entry, "sourceSize"), whole, 2) < 2) {
        // An untrimmed frame needs no sourceSize: "{{2,3},{40,20}}" alone gives a whole of 40 x
        // 20.
        whole[0] = rect[2];
        whole[1] = rect[3];
    }
    const bool rotated = textIn(entry, "rotated") == "1";
    return new SpriteFrame(texture, {rect[0], rect[1], rect[2], rect[3]}, rotated, {offset[0], offset[1]},
                           {whole[0], whole[1]});
}
}  // namespace

bool SpriteFrames::addFile(const std::string& plist) {
    // newPlist() hands its reference to the caller, and adopt takes it over.
    const auto sheet = Ref<Dictionary>::adopt(Files::newPlist(plist));
    if (!sheet) return false;
    Dictionary* frames = dictionaryIn(sheet.get(), "frames");
    Texture* texture =
        frames ? Textures::addSheet(pictureOf(plist, sheet.get()), withoutEnding(plist) + ".pvr.ccz") : nullptr;
    if (!texture) {
        log("%s is no sprite sheet, or its picture is missing.", plist.c_str());
        return false;
    }
    // removeFile() compares with this path, so it finds the frames only while the name still leads
    // to the same file.
    const std::string path = Files::fullPath(plist);
    std::string name;
    for (auto cursor = frames->begin(); Object* entry = cursor.next(&name);) {
        // The first sheet to bring a name keeps it, and loading a sheet twice changes nothing.
        if (cache().contains(name)) continue;
        // One damaged entry is logged and left out; the others still load and the result stays
        // true.
        const auto frame = Ref<SpriteFrame>::adopt(newFrame(entry->dictionaryValue(), texture));
        if (frame)
            cache()[name] = {frame, path};
        else
            log("%s: frame %s is damaged.", plist.c_str(), name.c_str());
    }
    return true;
}

void SpriteFrames::add(SpriteFrame* frame, const std::string& name) {
    // Unlike addFile(), this replaces a frame of the same name.
    if (frame) cache()[name] = {frame, {}};
}

SpriteFrame* SpriteFrames::frame(const std::string& name) {
    const auto found = cache().find(name);
    // The cache keeps the reference: a caller that stores the frame must hold it too.
    return found == cache().end() ? nullptr : found->second.frame.get();
}

void SpriteFrames::removeFile(const std::string& plist) {
    const std::string path = Files::fullPath(plist);
    if (path.empty()) return;
    std::erase_if(cache(), [&](const auto& entry) { return entry.second.sheet == path; });
}

void SpriteFrames::removeUnused() {
    // One reference is the cache's own.
    std::erase_if(cache(), [](const auto& entry) { return entry.second.frame->references() == 1; });
}

void SpriteFrames::purge() {
    cache().clear();
}

}  // namespace engine
