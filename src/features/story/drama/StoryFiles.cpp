/*
 * Reads a story's script and fetches ahead what it names: map pictures, animations, videos, and
 * the heads and action sheets of its actors. loadStory reads the list first, then the script, and
 * preload_resource walks through the script's parts. Reading and fetching both pass through
 * isThere, which wants a plain name before it asks for the file. A file that isn't there is
 * skipped, and the rest goes on.
 */
#include "features/story/drama/StoryFiles.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/objects/Dictionary.h"
#include "scene/places/SceneFile.h"

namespace Zelvan {

namespace {
constexpr const char* storyActions[] = {"stand", "stand_battle", "walk", "fall", "squat"};

bool isThere(const std::string& file) {
    return isPlainName(file) && Files::exists(file);
}

Dictionary* read(const std::string& file) {
    return isThere(file) ? Files::plist(file) : nullptr;
}

// The path itself isn't used: the call is made for the download it may cause.
void fetch(const std::string& file) {
    if (isThere(file)) Files::fullPath(file);
}

void fetchListed(const std::string& file, Dictionary* info) {
    if (memberOf(info, file)) fetch(file);
}

// Scripts hold such lists as arrays or as dictionaries by name, and both are taken. Values that
// are no dictionaries are dropped, so {"a": {...}, "b": 3} gives one.
std::vector<Dictionary*> dictionariesIn(Object* list) {
    std::vector<Object*> values = listOf(list);
    if (Dictionary* byName = dictOf(list))
        for (const std::string& name : byName->keys()) values.push_back(byName->get(name));
    std::vector<Dictionary*> found;
    for (Object* value : values)
        if (Dictionary* one = dictOf(value)) found.push_back(one);
    return found;
}

// The names lie three levels deep: groups, the columns in "img", then the names in a column.
void download_background(Dictionary* map, Dictionary* info) {
    for (Object* group : listOf(memberOf(map, "background")))
        for (Object* column : listOf(memberOf(group, "img")))
            for (Object* name : listOf(column)) fetchListed(textOf(name) + ".plist", info);
}

void downloadShow(Dictionary* event, Dictionary* info) {
    const std::string sign = textOf(event, "sign");
    if (isVideo(event)) return fetchListed(sign + ".mp4", info);
    // The animation file has to be read before its sheets are known, so it must be listed itself;
    // otherwise its sheets aren't looked for.
    if (!memberOf(info, animationFileOf(sign))) return;
    for (Dictionary* segment : dictionariesIn(read(animationFileOf(sign))))
        for (Object* sheet : listOf(memberOf(segment, "plist"))) fetchListed(textOf(sheet) + ".plist", info);
}

// The role's file tells which sheets an action needs, and sheetList which of them may be fetched:
// those with an "md5".
void downloadActions(const std::string& roleFile, const std::string& sheetList) {
    Dictionary *actions = dictOf(read(roleFile + ".plist"), "action"), *listed = read(sheetList);
    for (const char* action : storyActions) {
        Object* named = memberOf(dictOf(actions, action), "actionplist");
        // "actionplist" is one name or an array of names; a single one is wrapped so that the loop
        // serves both.
        for (Object* sheet : arrayOf(named) ? listOf(named) : std::vector{named})
            if (memberOf(dictOf(listed, textOf(sheet)), "md5")) fetch(textOf(sheet));
    }
}

void downloadActor(Dictionary* actor, const StoryHero& hero) {
    const bool isHero = textOf(actor, "object_type") == "user";
    const std::string sign = isHero ? hero.originSign : textOf(actor, "sign");
    // With the sign "X" and appearance 3 the list is "actors_X_T3.plist"; with 0 it is
    // "actors_X.plist".
    const std::string garment = isHero && hero.appearance != 0 ? formatText("_T%d", hero.appearance) : "";
    fetch(headSheetOf(sign) + ".plist");
    downloadActions(isHero ? hero.plist : roleFileOf(actor), "actors_" + sign + garment + ".plist");
}

void preload_resource(Dictionary* script, Dictionary* info, const StoryHero& hero) {
    download_background(dictOf(script, "map"), info);
    for (Dictionary* change : eventsOf(script, "mapChange")) download_background(change, info);
    for (Dictionary* show : eventsOf(script, "DramaSwf")) downloadShow(show, info);
    for (Dictionary* actor : dictionariesIn(dictOf(script, "role"))) downloadActor(actor, hero);
}
}  // namespace

Ref<Dictionary> loadStory(const std::string& file, const StoryHero& hero) {
    Dictionary* info = read("info_" + file);
    // A script that is listed without an "md5" isn't read, and the caller gets null.
    Dictionary* script = memberOf(dictOf(info, file), "md5") ? read(file) : nullptr;
    if (script) preload_resource(script, info, hero);
    return script;
}

std::vector<Dictionary*> eventsOf(Dictionary* script, const char* channel) {
    return dictionariesIn(memberOf(script, channel));
}

// Scripts don't always know whether a figure is filed as a role or as a monster.
std::string roleFileOf(Dictionary* actor) {
    const std::string type = textOf(actor, "object_type"), sign = textOf(actor, "sign");
    if (!isPlainName(sign)) return "";
    if (isThere(type + "_" + sign + ".plist")) return type + "_" + sign;
    // The other kind is only assumed, not looked up: a "role" with sign "X" and no file
    // "role_X.plist" gives "monster_X". Types other than "role" fall back to "role_".
    return (type == "role" ? "monster_" : "role_") + sign;
}

std::string headSheetOf(const std::string& sign) {
    return "对话头像_" + sign;
}

// The fetching here and ZVDramaAnimate both take the name from this function, so they mean the
// same file.
std::string animationFileOf(const std::string& sign) {
    return "剧情资源_" + sign + ".plist";
}

bool isVideo(Dictionary* event) {
    return textOf(event, "type") == "mp4";
}

}  // namespace Zelvan
