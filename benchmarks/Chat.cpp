// The last hundred of 10,000 lines that arrive in an open chat, against the second hundred; and the nodes and lines
// kept after them, against those kept then. Only checked builds count all objects: the chat's tests do that.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "benchmarks/Bench.h"
#include "core/Values.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/window/ZV_UIChat.h"
#include "protocol/Module_Chat.h"
#include "tests/support/TestWorld.h"

using namespace Zelvan;

namespace {
constexpr int hundreds = 100, speakers = 10;

void hear(ZV_UIChat* chat, int number) {
    const int speaker = 2 + number % speakers;
    Dictionary* line = record({{"message_type", box<unsigned char>(1)},
                               {"from_player_id", box(speaker)},
                               {"from_player_nickname", box("侠客" + std::to_string(speaker))},
                               {"message", box("有人一起下副本吗？" + std::to_string(10000 + number))}});
    Dictionary* push = record({{"message_list", record({{"0", line}})}});
    ZV_UIMainNotifyCache::_instance()->async_handle_bro_to_players(push);
    chat->asyncProcessData(push, reply::chat::bro_to_players_world);
}

int nodesIn(const Node* node) {
    int count = 1;
    for (const Node* child : node->getChildren()) count += nodesIn(child);
    return count;
}
}  // namespace

int main() {
    const TestWorld world({}, sceneCity);
    registerChatPanels();
    auto* chat = pushPanel<ZV_UIChat>(panel::chat);
    chat->switch_to_world_channel();

    // Of a hundred its quickest ten count: one pause of the machine would double the whole.
    int number = 0;
    const auto ten = [&] {
        for (int i = 0; i < 10; ++i) hear(chat, number++);
        world.frames(1);
    };
    const auto hundred = [&] {
        double best = 1e9;
        for (int i = 0; i < 10; ++i) best = std::min(best, bench::secondsFor(ten));
        return best;
    };
    const auto kept = [&] {
        return double(nodesIn(chat) + ZV_UIMainNotifyCache::_instance()->getCacheMessageWorld()->count());
    };
    hundred();
    const double early = hundred(), aliveEarly = kept();
    for (int i = 3; i < hundreds; ++i) hundred();
    const double late = hundred();
    std::printf("chat %.2f 1.20\n", late / early);
    std::printf("chat_objects_kept %.3f 1.000\n", kept() / aliveEarly);
}
