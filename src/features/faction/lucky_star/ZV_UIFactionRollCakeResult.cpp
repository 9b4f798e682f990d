#include "features/faction/lucky_star/ZV_UIFactionRollCakeResult.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_rollcake_result";
constexpr float shownSeconds = 1.4f, fadeSeconds = 0.4f;
constexpr int typesByFours[] = {2, 3, 5, 7, 9, 11};  // from one four to six
constexpr Color3 ink(0, 0, 0), nameColour(164, 0, 1);

int unluckyFace() {
    constexpr int usual = 3;
    const int face = int(float(random01()) * facesPerDie);
    return face == 0 || face == luckyFace ? usual : face;
}

std::string nameOfThrow(int fours) {
    const std::string name = textOf(valueAt(gameTable("map_roll_cake.plist"), formatText("掷点/%d/名称", fours + 1)));
    return name.empty() ? "" : formatText("【%s】", name.c_str());
}
}  // namespace

ZV_UIFactionRollCakeResult::ZV_UIFactionRollCakeResult() {
    ZV_UIFactionRollCakeResult::config();
    ZV_UIFactionRollCakeResult::initControls();
}

ZV_UIFactionRollCakeResult* ZV_UIFactionRollCakeResult::object() {
    return autoreleased(new ZV_UIFactionRollCakeResult);
}

int ZV_UIFactionRollCakeResult::serial_by_type(int type) {
    const auto found = std::ranges::find(typesByFours, type);
    return found == std::end(typesByFours) ? 0 : int(found - typesByFours) + 1;
}

std::string ZV_UIFactionRollCakeResult::scoreText(Dictionary* reply) {
    return formatText("积分 +%d  今日总计 %d分", numOf(reply, "score"), numOf(reply, "today_score"));
}

DiceFaces ZV_UIFactionRollCakeResult::result_by_type(int type) {
    DiceFaces faces = allLucky;
    std::generate(faces.begin() + serial_by_type(type), faces.end(), unluckyFace);
    return faces;
}

void ZV_UIFactionRollCakeResult::config() {
    ZVUIBase::config();
    setConstants({{"name_y", 247}, {"award_y", 110}, {"cell_x", 159}, {"cell_y", 188}, {"cell_x_off", 62}});
}

void ZV_UIFactionRollCakeResult::initControls() {
    ZVUIBase* board = place(picture(sheet, "吉星高照结果_背景.png"), bottomLeft, 0, 0, this, layer::background);
    setContentSize(board->getContentSize());
}

void ZV_UIFactionRollCakeResult::set_final_state(Dictionary* reply, ZV_UIRollCakeDiceArea* bowl) {
    const int type = numOf(reply, "type");
    const float middle = getContentSize().width / 2;
    place(label(nameOfThrow(serial_by_type(type)), 26.25f, nameColour), center, middle, getFloatConfig("name_y"), this);
    ZV_UITextSprite* score = place(ZV_UITextSprite::object(), center, middle, getFloatConfig("award_y"), this);
    score->addText(scoreText(reply), ink);
    score->generate();

    const DiceFaces faces = result_by_type(type);
    showDice(faces);
    bowl->set_final_state(recordOfFaces(faces));

    const auto shake = ifAlive(bowl, [bowl] { bowl->animate_start(); });
    const auto leave = [this, shake] {
        shake();
        removeFromParent();
    };
    run(Sequence::create({Delay::create(shownSeconds), FadeOut::create(fadeSeconds), callClosure(leave)}));
}

void ZV_UIFactionRollCakeResult::showDice(const DiceFaces& faces) {
    for (int i = 0; i < diceCount; ++i)
        place(picture(sheet, formatText("吉星高照结果框_骰子_%d.png", faces[i])), center,
              getFloatConfig("cell_x") + float(i) * getFloatConfig("cell_x_off"), getFloatConfig("cell_y"), this);
}

}  // namespace Zelvan
