// An impatient customer on a bad line, at random. A reply doesn't say which request it answers, so the game can only
// guess (protocol/Requests.cpp); whoever changes how it guesses learns here whether the customer pays for it.
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/platform/Clock.h"
#include "protocol/Module_Rune.h"
#include "protocol/Requests.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>

using namespace Zelvan;

namespace {
struct RuneShop : ZVContentPlaneBase {
    int price = 0;

    void loadUIFace() override { place(smallButton("使用", this, 1), center, 300, 300, this); }
    void appearDidFinish() override { Module_Rune::_instance()->sendRune_list(); }
    void ZVOnTouch(Object*, int) override {
        askSpend({this, [this] { return price ? formatText("%d元宝", price) : ""; }}, "runes",
                 [] { Module_Rune::_instance()->sendRune_use(); });
    }
    void asyncProcessData(Dictionary* reply, int) override { price = numOf(reply, "ingot"); }
};
}  // namespace

// One answer in each visit never comes, or twelve seconds late, and the later ones behind it. Every second visit the
// server is slow with its prices alone, and others overtake them.
TEST(BadLine, EachPriceThatIsPaidWasNamed) {
    for (unsigned seed = 0; seed < 60; ++seed) {
        const bool isSlow = seed % 2 == 1;
        std::mt19937 dice(seed);
        const auto happens = [&](unsigned percent) { return dice() % 100 < percent; };
        TestTown town;
        registerPanel<RuneShop>(panel::rune);
        awaitNoQuestion();
        town.open<RuneShop>();
        std::multimap<float, std::pair<std::string, int>> answers;  // by the time when they come, with their price
        int price = 2, named = 0;
        bool hasFailed = false;
        const long long begin = Clock::microseconds();
        for (float time = 0; time < 40; time = float(Clock::microseconds() - begin) / 1e6f) {
            for (const std::string& request : town.sent()) {
                if (request == "rune.rune_use") {
                    ASSERT_EQ(named, price) << "visit " << seed << ", after " << time << " s";
                    price += 2;
                } else if (request != "rune.rune_list") {
                    continue;
                }
                if (isSlow) {
                    answers.insert({time + (request == "rune.rune_list" ? 3 : 0.1f), {request, price}});
                    continue;
                }
                const bool fails = !hasFailed && happens(20);
                hasFailed |= fails;
                if (fails && happens(40)) continue;
                const float inTurn = answers.empty() ? 0 : answers.rbegin()->first;
                answers.insert({std::max(inTurn, time + (fails ? 12 : 0.1f)), {request, price}});
            }
            for (; !answers.empty() && answers.begin()->first <= time; answers.erase(answers.begin()))
                town.reply(answers.begin()->second.first, {{"ingot", answers.begin()->second.second}});
            town.wait(0.25f);
            const std::string question = town.question();
            if (!question.empty() && happens(50)) {
                named = atoi(question.c_str());
                const Rect button = Shown::find(shownIn(town.scene()), "确定")->place;
                town.tapAt({button.midX(), button.midY()});  // by a finger that waits for nothing
            } else if (question.empty() && town.current() && happens(30)) {
                town.tapAt(town.current()->toWorld({300, 300}));
            } else if (question.empty() && happens(5)) {
                town.current() ? town.close() : void(town.open<RuneShop>());
            }
        }
    }
}
