#include "tests/support/ServerReply.h"

#include "Reader.h"
#include "core/ForeignTexts.h"
#include "core/Values.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace Zelvan;

namespace {
Ref<Object> wireValue(const messages::Field& field, Object* given);

Ref<Dictionary> wireRecord(const std::vector<messages::Field>& fields, Object* given) {
    auto record = make<Dictionary>();
    int found = 0;
    for (const messages::Field& field : fields) {
        Object* value = memberOf(given, field.name);
        found += value != nullptr;
        record->set(wireValue(field, value).get(), field.name);
    }
    const Dictionary* all = dictOf(given);
    if (!all || found == all->count()) return record;
    for (const std::string& name : all->keys())
        if (!record->get(name)) ADD_FAILURE() << "the reply has no field '" << name << "'";
    return record;
}

Ref<Object> wireValue(const messages::Field& field, Object* given) {
    if (field.type == "string") return box(holdsName(field.name) ? shownName(textOf(given)) : textOf(given));
    if (field.type == "byte") return box(numOf<char>(given));
    if (field.type == "enum") return box(numOf<unsigned char>(given));
    if (field.type == "short") return box(numOf<short>(given));
    if (field.type == "int") return box(numOf<int>(given));
    if (field.type == "long") return box(numOf<unsigned long long>(given));
    if (field.type == "structure") return wireRecord(field.fields, given);
    auto list = make<Dictionary>();
    for (const Entry& row : entriesOf(dictOf(given)))
        list->set(wireRecord(field.fields, row.value).get(), list->count());
    return list;
}

template <class Wanted>
void find(ServerReply& reply, Dictionary* given, const std::string& name, Wanted isWanted) {
    for (const messages::Module& module : allMessages())
        for (const messages::Message& message : module.replies)
            if (isWanted(module, message)) {
                reply.module = module.id;
                reply.action = message.id;
                reply.fields = wireRecord(message.fields, given);
                return;
            }
    ADD_FAILURE() << "the server has no reply " << name;
}
}  // namespace

const std::vector<messages::Module>& allMessages() {
    static const auto all = [] {
        std::vector<std::string> files;
        for (const auto& entry : std::filesystem::directory_iterator("src/protocol/messages"))
            files.push_back(entry.path());
        return messages::Reader().readAll(files);
    }();
    return all;
}

ServerReply::ServerReply(const std::string& name, Dictionary* given) {
    find(*this, given, name,
         [&](const auto& module, const auto& message) { return module.name + "." + message.action == name; });
}

ServerReply::ServerReply(int moduleId, int actionId, Dictionary* given) {
    find(*this, given, std::to_string(moduleId) + "/" + std::to_string(actionId),
         [=](const auto& module, const auto& message) { return module.id == moduleId && message.id == actionId; });
}
