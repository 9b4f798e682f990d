#include "engine/Dictionary.h"
#include "engine/PropertyList.h"
#include "engine/Ref.h"

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, std::size_t length) {
    engine::Ref<engine::Dictionary>::adopt(
        engine::PropertyList::parse(std::string(reinterpret_cast<const char*>(bytes), length)));
    return 0;
}
