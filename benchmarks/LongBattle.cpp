// The last ten of 200 equal bouts against the first ten: nothing may pile up while a battle plays.
#include "UI/Panels.h"
#include "UI/widgets/SheetFrame.h"
#include "battle/BattlePanels.h"
#include "battle/Launch.h"
#include "benchmarks/Bench.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "tests/battle/BattleSheets.h"
#include "tests/support/TestWorld.h"

using namespace Zelvan;

namespace {
// Plays a made-up report of equal bouts on the battle stage and compares the time of ten late
// bouts with that of ten early ones. The report is built from nested records: two sides of three
// fighters, and bouts of six blows. Fifteen battles are played one after another, and the smallest
// time of each stretch counts. As the bouts are equal, a ratio well above 1 means that the work
// per bout grows.
constexpr int bouts = 200, measured = 10, fighters = 3, health = 1000000, rounds = 15;

SpriteFrame* anyPicture(const std::string&, const std::string&) {
    // Made once and kept until the process ends, so that loading pictures adds no textures from
    // battle to battle.
    static Texture* texture = new Texture(make<Image>(8, 8, std::vector<unsigned char>(8 * 8 * 4, 255)).get());
    return SpriteFrame::create(texture);
}

// Calls entry with 0 to count - 1 and stores each result under that number.
template <class Make>
Dictionary* listOf(int count, Make entry) {
    Dictionary* list = Dictionary::create();
    for (int i = 0; i < count; ++i) list->set(entry(i), i);
    return list;
}

Dictionary* sideOf(int side) {
    const auto role = [=](int i) {
        // The ids run on over both sides: 1 to 3 for side 0, 4 to 6 for side 1. The positions
        // start again at 1 on each side.
        return record({{"mission.class_role_info", record({{"role_id", box(side * fighters + i + 1)},
                                                           {"role_sign", box("Test")},
                                                           {"role_position", box(i + 1)},
                                                           {"role_health", box(health)},
                                                           {"role_max_health", box(health)}})}});
    };
    return record({{"player_id", box(side + 1)}, {"role_list", listOf(fighters, role)}});
}

// Each strikes the one across, every second one with a stunt.
Dictionary* fightOf(int turn) {
    // Half the ring further on: turn 0 is role 1 against (0 + 3) % 6 + 1 = 4, turn 4 is role 5
    // against (4 + 3) % 6 + 1 = 2. The health left stays full despite the hurt, so nobody falls
    // and the bouts remain equal.
    Dictionary* defence = record({{"role_id", box((turn + fighters) % (2 * fighters) + 1)},
                                  {"is_hit", box(1)},
                                  {"hurt", box(100)},
                                  {"left_health", box(health)}});
    return record({{"attack_role_id", box(turn + 1)},
                   {"attack_type", box(turn % 2 * 3)},
                   {"stunt", box(turn % 2 * 8)},
                   {"left_health", box(health)},
                   {"be_fight_list", record({{"0", defence}})}});
}

Dictionary* longReport() {
    const auto bout = [](int) { return record({{"fight_list", listOf(2 * fighters, fightOf)}}); };
    // The last wait is for index 201, and 202 bouts are numbered 0 to 201.
    return record({{"player_data", listOf(2, sideOf)}, {"bout_list", listOf(bouts + 2, bout)}});
}
}  // namespace

int main() {
    const TestWorld world({}, sceneCity);
    MemoryTables files;
    giveBattleSheets(files);
    setFrameLoader(anyPicture);
    registerBattlePanels();

    // Runs frames until the stage has reached the given bout and returns the processor time this
    // took. The calls must come in rising order: for a bout already reached no frame is run.
    const auto playTo = [&](int bout) {
        auto play = [&] {
            while (openStage()->current_bout_index() < bout) world.frames(1);
        };
        return bench::secondsFor(play);
    };
    double first = 1e9, last = 1e9;
    for (int round = 0; round < rounds; ++round) {
        startBattle(longReport(), {});
        playTo(1);  // past the loading and the long wait before the first blow
        first = std::min(first, playTo(1 + measured));
        // Plays on to bout 191 without keeping the time, so that the next call covers bouts 191 to
        // 201, as many as the first stretch from 1 to 11.
        playTo(1 + bouts - measured);
        last = std::min(last, playTo(1 + bouts));
        closePanel();
        world.frames(2);
    }
    std::printf("long_battle %.2f %.2f\n", last / first, 1.2);
}
