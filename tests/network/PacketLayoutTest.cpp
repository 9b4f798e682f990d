#include "network/PacketLayout.h"

#include "Descriptions.h"
#include "Reader.h"
#include "Wire.h"
#include "core/Values.h"
#include "engine/files/Budgets.h"
#include "engine/files/PropertyList.h"
#include "engine/objects/Array.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Zelvan {

using namespace std::string_literals;

namespace {
constexpr char message[] = R"(    byte change
    enum kind
    short place
    int id
    long coins
    string name
    structure owner
        int id
        string name
    list seeds
)";

// One request and one reply of a server, and what the client knows of them.
struct Messages {
    Messages() {
        folder.write("farm.txt", "module 13 farm Module_Farm\nModule_Farm::sendPlant 5 plant\n"s + message +
                                     "        int id\nModule_Farm::procPlant 5 plant own\n" + message +
                                     "        int id\n        byte size\n");
    }

    PacketLayout layout(const char* file) const {
        const auto modules = messages::Reader().readAll({folder.path + "farm.txt"});
        const std::string text = messages::descriptionsOf(modules.at(0)).at(file);
        const Ref<Dictionary> description = Ref<Dictionary>::adopt(PropertyList::parse(text));
        return PacketLayout(description->get("protocol")->arrayValue());
    }

    const TemporaryFolder folder;
};

PacketLayout layoutOf(std::initializer_list<std::pair<const char*, const char*>> fields) {
    Array list;
    for (const auto& [type, name] : fields) list.append(record({{"type", box(type)}, {"name", box(name)}}));
    return PacketLayout(&list);
}

std::string show(Object* value) {
    Dictionary* members = dictOf(value);
    if (!members) return textOf(value);
    std::string text, key;
    auto cursor = members->begin();
    while (Object* member = cursor.next(&key)) text += (text.empty() ? "" : " ") + key + ":" + show(member);
    return "{" + text + "}";
}

// In memory of its own, so that a step too far is noticed.
std::string unpacked(const PacketLayout& layout, const std::string& body, const PacketLayout::Results& results = {}) {
    const std::vector<char> exact(body.begin(), body.end());
    Dictionary reply;
    layout.unpack({exact.data(), exact.size()}, reply, results);
    return show(&reply);
}
}  // namespace

TEST(Packets, MeanTheSameToClientAndServer) {
    const Messages farm;
    const messages::Wire server(farm.folder.path);

    Dictionary* owner = record({{"name", box("草")}, {"id", box(-2)}});
    Dictionary* request = record({{"change", box<char>(-1)},
                                  {"kind", box<unsigned char>(200)},
                                  {"place", box<short>(-300)},
                                  {"id", box(70000)},
                                  {"coins", box(-5'000'000'000LL)},
                                  {"name", box("a")},
                                  {"owner", box(owner)},
                                  {"seeds", boxedList({7, 258})}});
    std::string body;
    ASSERT_TRUE(farm.layout("protocol_up_farm_plant.plist").pack(*request, body));
    EXPECT_EQ(server.request(13, 5, body).fields, nlohmann::json::parse(R"({"change": -1, "kind": 200, "place": -300,
        "id": 70000, "coins": -5000000000, "name": "a", "owner": {"name": "草", "id": -2}, "seeds": [7, 258]})"));

    const auto reply = server.reply("farm.plant", nlohmann::json::parse(R"({"change": -1, "kind": 200, "place": -300,
        "id": 70000, "coins": -1, "name": "a\u0000b", "owner": {"name": "草", "id": -2},
        "seeds": [{"id": 7, "size": 1}, {"id": 258}]})"));
    const PacketLayout layout = farm.layout("protocol_down_13_5.plist");
    EXPECT_EQ(unpacked(layout, reply.body),
              "{change:-1 kind:200 place:-300 id:70000 coins:18446744073709551615 name:a "
              "owner:{id:-2 name:草} seeds:{0:{id:7 size:1} 1:{id:258 size:0}}}");
    for (std::size_t length = 0; length < reply.body.size(); ++length) unpacked(layout, reply.body.substr(0, length));
}

TEST(Packets, LeaveOutWhatABodyIsTooShortFor) {
    const Messages farm;
    const PacketLayout numbers = layoutOf({{"int", "id"}, {"byte", "size"}});
    const PacketLayout text = layoutOf({{"string", "name"}, {"byte", "size"}});
    EXPECT_EQ(unpacked(numbers, "\x05\x06"), "{size:5}");
    EXPECT_EQ(unpacked(text, "\x00\x09grass"s), "{name:grass}");
    EXPECT_EQ(unpacked(text, "\x00"s), "{size:0}");

    const PacketLayout name = layoutOf({{"string", "nickname"}, {"string", "message"}});
    EXPECT_EQ(unpacked(name, "\0\5a\u200bb\0\5a\u200bb"s), "{nickname:a□\u200bb message:a\u200bb}");
    std::string request;
    name.pack(*record({{"nickname", box("a□\u200bb")}, {"message", box("a□\u200bb")}}), request);
    EXPECT_EQ(request, "\0\5a\u200bb\0\10a□\u200bb"s);

    // A list that claims more than there is, and one whose count is no count.
    const PacketLayout plant = farm.layout("protocol_down_13_5.plist");
    const std::string start(24, '\0');
    EXPECT_TRUE(unpacked(plant, start + "\x7f\xff\0\0\0\x07\x01"s).ends_with("seeds:{0:{id:7 size:1}}}"));
    EXPECT_TRUE(unpacked(plant, start + "\xff\xff\0\0\0\x07\x01"s).ends_with("seeds:{}}"));
}

TEST(Packets, HaveABudgetOfValues) {
    const auto listOf = [](Object* element) {
        Array* fields = Array::create();
        fields->append(element);
        return record({{"type", fields}, {"name", box("list")}});
    };
    Array fields;
    fields.append(listOf(listOf(record({{"type", box("byte")}, {"name", box("one")}}))));
    const PacketLayout lists(&fields);
    const std::string full = "\x7f\xff" + std::string(32767, '\0');
    std::string many = "\0\x64"s;
    for (int i = 0; i < 100; ++i) many += full;
    Dictionary reply;
    EXPECT_TRUE(lists.unpack("\0\x01"s + full, reply));
    EXPECT_EQ(dictOf(valueAt(&reply, "list/0/list"))->count(), budget::entries);
    EXPECT_FALSE(lists.unpack(many, reply));
    EXPECT_LT(dictOf(&reply, "list")->count(), 10);
}

TEST(Packets, ReadABattleResultByItsOwnDescription) {
    const PacketLayout reply = layoutOf({{"byte", "mode"}, {"fight_monster_result", "war"}, {"byte", "first"}});
    // It names itself.
    const PacketLayout war = layoutOf({{"short", "rounds"}, {"fight_monster_result", "war"}});
    const auto results = [&](const std::string& field) { return field == "war" ? &war : nullptr; };
    EXPECT_EQ(unpacked(reply, "\x01\x02\x03", results), "{mode:1 rounds:515 first:2}");
    std::string body;
    EXPECT_FALSE(reply.pack(Dictionary(), body));

    // As all that a list's element holds.
    Array* element = Array::create();
    element->append(record({{"type", box("fight_monster_result")}, {"name", box("war")}}));
    Array fields;
    fields.append(record({{"type", element}, {"name", box("wars")}}));
    EXPECT_EQ(unpacked(PacketLayout(&fields), "\0\x01\x02\x03"s, results), "{wars:{0:{rounds:515}}}");
}

}  // namespace Zelvan
