#include "network/Descriptions.h"

#include "core/Values.h"
#include "engine/Files.h"

namespace Zelvan {

namespace {
constexpr std::size_t mostKept = 30;
}

const Description* Descriptions::request(const std::string& module, const std::string& action) {
    return find(requests_, "up_" + module + "_" + action);
}

const Description* Descriptions::reply(unsigned module, unsigned action) {
    return find(replies_, "down_" + std::to_string(module) + "_" + std::to_string(action));
}

const PacketLayout* Descriptions::result(const std::string& field) {
    const Description* description = find(replies_, "down_" + field);
    return description ? &description->layout : nullptr;
}

void Descriptions::clear() {
    for (Cache* cache : {&requests_, &replies_})
        if (cache->size() > mostKept) cache->clear();
}

const Description* Descriptions::find(Cache& cache, const std::string& name) {
    const auto known = cache.find(name);
    if (known != cache.end()) return known->second.get();
    const Ref<Dictionary> file = Ref<Dictionary>::adopt(Files::newPlist("Protocols/protocol_" + name + ".plist"));
    if (!file || file->count() == 0) return nullptr;
    Object* fields = file->get("protocol");
    Description description{numOf(file.get(), "module_id"), numOf(file.get(), "action_id"),
                            PacketLayout(fields ? fields->arrayValue() : nullptr)};
    return (cache[name] = std::make_unique<const Description>(std::move(description))).get();
}

}  // namespace Zelvan
