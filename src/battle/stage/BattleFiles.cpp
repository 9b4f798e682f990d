/*
 * Follows the property lists from names to files: an actor's action file leads to its sheets, a
 * stunt's list to its own files. Each file found is requested through Files, and a list that is
 * absent or has an unfit name ends that branch quietly.
 */
#include "battle/stage/BattleFiles.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

namespace {
Dictionary* listNamed(const std::string& name) {
    const std::string file = name + ".plist";
    return isPlainName(name) && Files::exists(file) ? Files::plist(file) : nullptr;
}

void download(const std::string& file) {
    // The path is dropped; the call is made only for its effect.
    if (isPlainName(file)) Files::fullPath(file);
}

void fetchActor(const BattleFiles::Actor& actor) {
    Dictionary* index = listNamed(actor.index);
    Dictionary* described = index ? dictOf(listNamed(actor.actionFile), "action") : nullptr;
    const auto fetchSheet = [&](Object* sheet) {
        // Sheets without an md5 entry in the index are left alone.
        if (memberOf(dictOf(index, textOf(sheet)), "md5")) download(textOf(sheet));
    };
    for (const char* action : BattleFiles::actions) {
        Object* sheets = memberOf(dictOf(described, action), "actionplist");
        // An action names either several sheets in an array or a single one directly.
        if (const Array* several = arrayOf(sheets))
            for (Object* sheet : *several) fetchSheet(sheet);
        else if (sheets)
            fetchSheet(sheets);
    }
}

void fetchStunt(int id) {
    if (const Dictionary* files = listNamed(formatText("skill_%d", id)))
        for (const std::string& file : files->keys()) download(file);
}
}  // namespace

void BattleFiles::fetch(const std::atomic<bool>& cancelled) const {
    // Cancelling takes effect between two entries; one that has begun is finished.
    for (const Actor& actor : actors)
        if (!cancelled) fetchActor(actor);
    for (const int stunt : stunts)
        if (!cancelled) fetchStunt(stunt);
}

}  // namespace Zelvan
