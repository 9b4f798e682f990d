// Every message of the files crosses a real line once.
#include "core/WorldKeys.h"
#include "protocol/EveryRequest.h"
#include "tests/network/Line.h"
#include "tests/support/ServerReply.h"

#include <algorithm>
#include <map>

using namespace Zelvan;
using messages::Field;
using messages::Message;
using messages::Module;
using nlohmann::json;

namespace {
// Values that tell the fields apart, small enough for a byte.
class Samples {
public:
    json text(const Field& field) {
        if (field.type == "string") return "第" + std::to_string(++last_);
        if (field.type == "structure") return all(field.fields);
        if (field.type != "list") return ++last_;
        return json::array({all(field.fields)});
    }
    json all(const std::vector<Field>& fields) {
        json values = json::object();
        for (const Field& field : fields) values[field.name] = text(field);
        return values;
    }

private:
    int last_ = 0;
};

// As a panel boxes it. An element of a request's list is the value of its one field.
Ref<Object> boxed(const Field& field, json& value) {
    if (field.type == "byte") return box(value.get<char>());
    if (field.type == "enum") return box(value.get<unsigned char>());
    if (field.type == "short") return box(value.get<short>());
    if (field.type == "int") return box(value.get<int>());
    if (field.type == "string") return box(value.get<std::string>());
    auto members = make<Dictionary>();
    if (field.type == "list") {
        value[0] = json(value[0].front());
        members->set(boxed(field.fields.front(), value[0]).get(), 0);
    } else {
        for (const Field& member : field.fields) members->set(boxed(member, value[member.name]).get(), member.name);
    }
    return members;
}

template <class M, class... Boxes, std::size_t... I>
bool call(bool (M::*send)(Boxes*...), const std::vector<Ref<Object>>& values, std::index_sequence<I...>) {
    return (M::_instance()->*send)(dynamic_cast<Boxes*>(values.at(I).get())...);
}
}  // namespace

TEST_F(Line, EveryRequestLeavesAsItsDescriptionSays) {
    connect();
    GatewayStandIn realm;
    connect(realm);

    std::map<std::string, std::pair<const Module*, const Message*>> described;
    for (const Module& module : allMessages())
        for (const Message& request : module.requests)
            described[module.className + "::" + request.member] = {&module, &request};
    visitEveryRequest([&]<class M, class... Boxes>(const char* member, bool (M::*send)(Boxes * ...)) {
        const auto& [module, request] = described.at(member);
        json expected = Samples().all(request->fields);
        std::vector<Ref<Object>> values;
        for (const Field& field : request->fields) values.push_back(boxed(field, expected[field.name]));
        ASSERT_EQ(values.size(), sizeof...(Boxes)) << member;
        ASSERT_TRUE(call(send, values, std::index_sequence_for<Boxes...>())) << member;
        const std::string frame = (module->isRealm ? realm : server).hear();
        ASSERT_GE(frame.size(), 2u) << member;
        const auto id = [&](int i) { return static_cast<unsigned char>(frame[i]); };
        const auto left = wire().request(id(0), id(1), std::string_view(frame).substr(2));
        EXPECT_EQ(left.name, module->name + "." + request->action);
        EXPECT_EQ(left.fields, expected) << member;
    });
    ZVStNetwork::_purgeRelease();
}

TEST_F(Line, ARequestWithoutOneOfItsFieldsStaysHome) {
    connect();
    EXPECT_FALSE(Module_Mission::_instance()->sendFight_monster(box(3), nullptr));
    EXPECT_TRUE(Module_Mission::_instance()->sendRank_mission());
    EXPECT_EQ(server.hear(), "\4\3");
}

TEST_F(Line, EveryReplyReachesItsHandler) {
    static std::vector<std::array<int, 3>> panels;
    setPanelRoute([](const Target& target, Dictionary*) { panels.push_back({target.type, target.sub, target.tag}); });
    for (const Module& module : allMessages()) {
        for (const Message& reply : module.replies) {
            const std::string name = module.name + "." + reply.action;
            const std::string body = module.name.empty() ? "" : wire().reply(name, Samples().all(reply.fields)).body;
            panels.clear();
            ZVNetwork::_instance()->processData(body.data(), static_cast<unsigned>(body.size()),
                                                static_cast<unsigned>(module.id), static_cast<unsigned>(reply.id));
            std::vector<std::array<int, 3>> described;
            for (const messages::Receiver& receiver : reply.receivers)
                if (receiver.member.empty()) described.push_back({receiver.type, receiver.sub, receiver.tag});
            EXPECT_TRUE(panels == described || reply.effect == messages::Effect::own) << name;
            for (const auto& panel : panels)
                EXPECT_EQ(std::count(described.begin(), described.end(), panel), 1) << name << " to " << panel[0];
        }
        Director::frame(0);
    }
}
