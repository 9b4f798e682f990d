/*
 * Parses the bytes as a version table, in which neither the base nor a patch may name a file
 * outside its folder.
 */
#include "core/Files.h"
#include "core/resources/VersionTable.h"

#include <cstdlib>

using namespace Zelvan;

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, std::size_t length) {
    const auto table = VersionTable::parse({reinterpret_cast<const char*>(bytes), length});
    if (!table) return 0;
    if (!staysInFolder(table->base.file)) std::abort();
    for (const auto& patch : table->patches)
        if (!staysInFolder(patch.file)) std::abort();
    return 0;
}
