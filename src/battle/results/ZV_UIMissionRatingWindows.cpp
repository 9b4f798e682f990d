#include "battle/results/ZV_UIMissionRatingWindows.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UINumber.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/results/AwardTexts.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/Tween.h"
#include "engine/text/Label.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_mission_rating";
constexpr int mostMarks = 5, fullScore = 100;
constexpr float countSeconds = 0.7f, captionSize = 17.85f;
constexpr Color3 captionColour(245, 228, 159);
constexpr const char* verdicts[] = {"副本评价_你太弱了.png", "副本评价_气吞山河.png", "副本评价_神人降临.png"};
}  // namespace

ZV_UIMissionRatingWindows::ZV_UIMissionRatingWindows() {
    setCloseOnOutsideTouch(true);
}

void ZV_UIMissionRatingWindows::config() {
    ZVWindows::config();
    setConstants({{"close_w", 0},        {"close_h", 0},        {"title_y", 466},       {"ok_y", 56},
                  {"total_x", 72},       {"total_y", 310},      {"star_x", 132},        {"star_x_inc", 73},
                  {"star_y", 207},       {"attack_text_x", 44}, {"attack_text_y", 396}, {"attack_x", 123},
                  {"attack_x_inc", 51},  {"attack_y", 395},     {"defense_text_x", 44}, {"defense_text_y", 356},
                  {"defense_x", 123},    {"defense_x_inc", 51}, {"defense_y", 356},     {"role_x", 398},
                  {"role_y", 392},       {"role_y_inc", 62},    {"role_text_x", 12},    {"level_desc_x", 200},
                  {"level_desc_y", 139}, {"score_x", 183},      {"score_y", 308},       {"max_score_x", 292},
                  {"max_score_y", 308}});
}

void ZV_UIMissionRatingWindows::loadUIFace() {
    setBackground("ui_mission_rating_bg", "副本评分框.png");
    const float middle = getContentSize().width / 2;
    place(picture(sheet, "副本评价_标题.png"), center, middle, getFloatConfig("title_y"), this);
    place(bigButton("确定", this, 0), center, middle, getFloatConfig("ok_y"), this)->setCloses();

    placeNode(picture(sheet, "副本评价_总分.png"), centerLeft, spot("total"), this, 0);
    addNumber("max_score")->setNumber(fullScore);
    placeNode(label("攻击", captionSize, captionColour), centerLeft, spot("attack_text"), this, 0);
    placeNode(label("防御", captionSize, captionColour), centerLeft, spot("defense_text"), this, 0);
    scalePanel(this);
}

// Of the constants NAME_x and NAME_y; in a row, NAME_x_inc or NAME_y_inc apart.
Point ZV_UIMissionRatingWindows::spot(const std::string& name, int index) const {
    const auto apart = [&](const char* ending) { return float(index) * numOf<float>(get((name + ending).c_str())); };
    const Point first = configuredPlace(this, name);
    return {first.x + apart("_x_inc"), first.y - apart("_y_inc")};
}

ZV_UINumber* ZV_UIMissionRatingWindows::addNumber(const char* spotName) {
    ZV_UINumber* number = ZV_UINumber::object();
    number->useRatingRes();
    placeNode(number, center, spot(spotName), this, 0);
    return number;
}

void ZV_UIMissionRatingWindows::addMarks(int marks, const char* spotName, const char* frame, const char* lastFrame) {
    if (marks > mostMarks) return;
    for (int i = 0; i < marks; ++i)
        placeNode(picture(sheet, i == marks - 1 ? lastFrame : frame), center, spot(spotName, i), this, 0);
}

void ZV_UIMissionRatingWindows::setAttackLevel(int marks) {
    addMarks(marks, "attack", "副本评价_攻击分_正常.png", "副本评价_攻击分_高亮.png");
}

void ZV_UIMissionRatingWindows::setDefenseLevel(int marks) {
    addMarks(marks, "defense", "副本评价_防御分_正常.png", "副本评价_防御分_高亮.png");
}

void ZV_UIMissionRatingWindows::setRatingLevel(int stars) {
    const char* verdict = itemAt(verdicts, stars - 1LL);
    if (!verdict) return;
    addMarks(stars, "star", "副本评价_星.png", "副本评价_星.png");
    placeNode(picture(sheet, verdict), center, spot("level_desc"), this, 0);
}

void ZV_UIMissionRatingWindows::setTotalScore(int score, int stars) {
    if (score < 1 || score > fullScore) return;
    score_ = addNumber("score");
    run(Sequence::create({Tween::create(countSeconds, "number", 1, float(score)),
                          callClosure([this, stars] { setRatingLevel(stars); })}));
}

void ZV_UIMissionRatingWindows::updateTweenAction(float value, const char*) {
    if (score_) score_->setNumber(int(value));
}

void ZV_UIMissionRatingWindows::addRoleCell(const std::string& name, int experience, int skill) {
    ZVUIBase* row = picture(sheet, "副本评价_人物单元格背景.png");
    const Size size = row->getContentSize();
    place(roleGainText(name, experience, skill, 0.9f * size.width), centerLeft, getFloatConfig("role_text_x"),
          size.height / 2, row);
    placeNode(row, centerLeft, spot("role", roles_++), this, 0);
}

std::function<void()> ZV_UIMissionRatingWindows::stepAfterClosing() {
    return [] {
        if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>()) dungeon->addBaoXiang();
    };
}

}  // namespace Zelvan
