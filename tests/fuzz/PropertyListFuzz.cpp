/*
 * Parses the bytes as a property list and releases the result, which belongs to the caller.
 */
#include "engine/files/PropertyList.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, std::size_t length) {
    engine::Ref<engine::Dictionary>::adopt(
        engine::PropertyList::parse(std::string(reinterpret_cast<const char*>(bytes), length)));
    return 0;
}
