#include "engine/files/JsonValue.h"

#include <cstdlib>

// What was read must also be written, and read again as the same.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, std::size_t length) {
    const engine::JsonValue value = engine::JsonValue::parse(bytes, length);
    const std::string text = value.write();
    if (!value.isFailed() && engine::JsonValue::parse(text).write() != text) std::abort();
    return 0;
}
