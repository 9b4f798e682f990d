#include "network/Descriptions.h"

#include "core/Values.h"
#include "engine/files/Files.h"

namespace Zelvan {

namespace {
constexpr std::size_t mostKept = 30;
}

std::string Descriptions::fileName(const std::string& prefix, const std::string& first, const std::string& second) {
    return "Protocols/" + prefix + first + (second.empty() ? "" : "_" + second) + ".plist";
}

const Description* Descriptions::request(const std::string& module, const std::string& action) {
    return find(requests_, fileName("protocol_up_", module, action));
}

const Description* Descriptions::reply(unsigned module, unsigned action) {
    return find(replies_, fileName("protocol_down_", std::to_string(module), std::to_string(action)));
}

const Description* Descriptions::result(const std::string& field) {
    return find(replies_, fileName("protocol_down_", field));
}

void Descriptions::clear() {
    for (Cache* cache : {&requests_, &replies_})
        if (cache->size() > mostKept) cache->clear();
}

const Description* Descriptions::find(Cache& cache, const std::string& file) {
    const auto known = cache.find(file);
    if (known != cache.end()) return known->second.get();
    const Ref<Dictionary> read = Ref<Dictionary>::adopt(Files::newPlist(file));
    if (!read || read->count() == 0) return nullptr;
    Description description{read, numOf(read.get(), "module_id"), numOf(read.get(), "action_id"),
                            PacketLayout(arrayOf(read.get(), "protocol"))};
    return (cache[file] = std::make_unique<const Description>(std::move(description))).get();
}

}  // namespace Zelvan
