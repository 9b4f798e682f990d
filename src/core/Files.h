// Bytes on their way from servers and archives into the game. Any thread.
#pragma once

#include "core/Names.h"
#include "engine/files/Budgets.h"

#include <string>
#include <string_view>

namespace engine {
class Object;
}

namespace Zelvan {

// Unpacks zlib and gzip data. False when it is damaged or longer than the limit.
bool inflateAll(std::string_view packed, std::string& plain, std::size_t limit = engine::budget::answerBytes);

// A name from a list or a server that can't lead out of the folder it is meant for.
bool staysInFolder(std::string_view name);

// The file holds all of the bytes or what it held before, whatever happens meanwhile. Makes missing folders.
bool writeAtomically(const std::string& path, std::string_view bytes);
bool makeFolderOf(const std::string& path);
// Before a finished file gets its name: the phone may go out at any moment.
bool bringToDisk(const std::string& path);

// Whether so much may be written there: some room is left to the settings. If not, the player hears of it.
bool hasRoomFor(std::size_t bytes, const std::string& path);

std::string md5File(const std::string& path);  // as ZVMD5 writes it; "" when the file can't be read

// A JSON text as boxes in a dictionary, its members in the order of their names, or in an array for anything but an
// object. Autoreleased; null for no text.
Object* jsonToObject(std::string_view text, long mostValues = engine::budget::fileValues);

}  // namespace Zelvan
