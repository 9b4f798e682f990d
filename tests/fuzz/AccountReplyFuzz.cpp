// Any answer of the account service, read as the login reads it.
#include "AccountCenter/RoleLists.h"
#include "core/Files.h"
#include "core/Values.h"
#include "engine/objects/AutoreleasePool.h"

#include <cstdint>

using namespace Zelvan;

// Bytes that hold no dictionary may leave the reply null, and the readers are called with it all
// the same.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Dictionary* reply = dictOf(jsonToObject({reinterpret_cast<const char*>(data), size}));
    hasRoles(reply);
    firstRoleOfFirstServer(reply);
    for (const std::string& name : reply ? reply->keys() : std::vector<std::string>()) {
        const char* field = name.c_str();
        // Each field is read as every type, whatever it holds.
        numOf(reply, field), numOf<long>(reply, field), boolOf(reply, field), textOf(reply, field);
    }
    // Frees this run's objects, which would otherwise pile up over the runs.
    AutoreleasePool::current().clear();
    return 0;
}
