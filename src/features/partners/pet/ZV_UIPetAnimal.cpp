#include "features/partners/pet/ZV_UIPetAnimal.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/Usable.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UILink.h"
#include "UI/text/ZV_UINumber.h"
#include "battle/ZVFightEffect.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/pet/PetTexts.h"
#include "features/partners/pet/ZVUIPetAction.h"
#include "features/partners/pet/ZV_UIPetAnimalWater.h"
#include "game/ActivityBoard.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Pet_animal.h"

namespace Zelvan {

namespace {
enum { cellTouched = 10, copperTouched, ingotTouched, cautionTouched, pearlTouched };
enum Training { forCopper, forIngots };
constexpr int fed = 0, mustGrowFirst = 2, boardRow = 16;
constexpr int firstTransformed = 2, cellColumns = 2;  // level 1 has no cell
constexpr int aboveDragon = 1, aboveAll = 100;
constexpr float descriptionWidth = 400, nameSize = 28.35f, linkSize = 23.1f, floatingSize = 27.3f;
constexpr float markSpeed = 0.3f, markSeconds = 0.44f, riseSeconds = 0.3f, fadeSeconds = 0.05f, rise = 30;
constexpr Color3 sky(0, 159, 233);

constexpr struct {
    const char *key, *name;
} bonuses[] = {{"attack", "攻击加成"}, {"defense", "防御加成"}, {"health", "生命加成"}};

// 0 for what the table doesn't know.
int experienceToFill(const PetLevels::Growth& growth) {
    const bool isStage = growth.level > 0 && growth.stage > 0 && growth.stage <= PetLevels::stagesPerLevel;
    return isStage ? PetLevels::require_exp_by_stage(growth.overallStage()) : 0;
}

void askForPet() {
    Module_Pet_animal::_instance()->sendPet_animal_info(box(worldNum(key::main_player_id)));
}

void event_cell(int index) {
    if (const std::string text = transformationText(index + firstTransformed); !text.empty()) showHint(text);
}

void event_pearl() {
    closePanel(panel::activityBoard);
    ZVUIController::_instance()->open(panel::dragonballBag, 0, "", "");
}
}  // namespace

void ZV_UIPetAnimal::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 29}, {"desc_x", 64}, {"desc_y", 517}, {"button_s", 20}, {"button_y", 90}});
    setConstants({{"cell_x", 90}, {"cell_x_off", 62}, {"cell_y_off", 62}, {"cell_desc_s", 4}});
    setConstants({{"feed_x", 871}, {"feed_y", 517}, {"count_x", 839}, {"count_y", 482}});
    setConstants({{"pet_back_y", 296}, {"pet_middle_y", 296}, {"pet_front_y", 296}, {"pet_water_y", 296}});
    setConstants({{"rule_x", 871}, {"rule_y", 90}, {"pearl_x", 70}, {"pearl_y", 110}});
    setConstants({{"caution_s", 5}, {"caution_y", 501}, {"caution_tip_w", 360}});
}

// The face

void ZV_UIPetAnimal::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_pet_animal", "叶公好龙_标题.png");
    place(picture("ui_bg_883_517", "背景_883_517.png"), bottomCenter, getContentSize().width / 2,
          getFloatConfig("bg_y"), this);
    addDescription();
    addTraining();
    addDragon();
    addLinks();
    scalePanel(this);
}

void ZV_UIPetAnimal::appearDidFinish() {
    askForPet();
}

void ZV_UIPetAnimal::addDescription() {
    description_ = placeAt(ZV_UITextSprite::object(), topLeft, "desc", this, aboveDragon);
    description_->setFixedWidth(descriptionWidth);
    for (int i = 0; i + firstTransformed <= PetLevels::levels; ++i) {
        ZVButton* cell =
            pictureButton("ui_pet_animal", formatText("叶公好龙_提升_%d.png", i), this, cellTouched, box(i));
        cells_.push_back(place(cell, topCenter, 0, 0, this));
        cell->setVisible(false);
    }
}

void ZV_UIPetAnimal::addTraining() {
    placeAt(picture("ui_pet_animal", "叶公好龙_今日可喂养.png"), topRight, "feed", this);
    feeds_ = placeAt(ZV_UINumber::object(), topRight, "count", this);
    feeds_->useRatingRes();

    const float middle = getContentSize().width / 2, y = getFloatConfig("button_y");
    copperButton_ = place(bigButton("普通培养", this, copperTouched), center, middle, y, this);
    ingotButton_ =
        place(pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, ingotTouched), center,
              middle, y, this);
    ingotButton_->setString("元宝培养", 21);
    usedUp_ = place(label("今日次数已用完", 21, green), center, middle, y, this);
    // What is left of today comes with the server's answer.
    for (Node* part : std::initializer_list<Node*>{copperButton_, ingotButton_, usedUp_}) part->setVisible(false);
}

void ZV_UIPetAnimal::addDragon() {
    const float middle = getContentSize().width / 2;
    back_ = place(autoreleased(new ZVUIPetAction), center, middle, getFloatConfig("pet_back_y"), this);
    water_ = place(autoreleased(new ZV_UIPetAnimalWater), center, middle, getFloatConfig("pet_water_y"), this);
    place(picture("ui_pet_animal", "叶公好龙_气泡.png"), center, middle, getFloatConfig("pet_middle_y"), this);
    front_ = place(autoreleased(new ZVUIPetAction), center, middle, getFloatConfig("pet_front_y"), this);
}

void ZV_UIPetAnimal::addLinks() {
    const auto event_rule = [] { pushPanel(panel::petAnimalRule); };
    ZV_UILink* rules = placeAt(textLink("〈培养规则〉", yellow, event_rule, linkSize), centerRight, "rule", this);
    rules->setTouchArea({0, -rules->getHeight(), rules->getWidth(), 3 * rules->getHeight()});

    ZVButton* pearls =
        place(pictureButton("ui_pearl", "pearl_entrance_nor.png", "pearl_entrance_sel.png", this, pearlTouched),
              bottomRight, getContentSize().width - getFloatConfig("pearl_x"), getFloatConfig("pearl_y"), this);
    setUsable(pearls, isFunctionOpen(function::dragonball));

    caution_ =
        place(pictureButton("ui_common", "信息提示.png", "信息提示按下.png", this, cautionTouched), centerLeft,
              description_->getX() + descriptionWidth + getFloatConfig("caution_s"), getFloatConfig("caution_y"), this);
    growTouchArea(caution_, 3);
    caution_->setVisible(false);
}

// What the server has told

// A payment may raise the player's VIP level while the window is open.
void ZV_UIPetAnimal::showTraining(bool mayTrain) {
    usedUp_->setVisible(!mayTrain);
    copperButton_->setVisible(mayTrain);
    ingotButton_->setVisible(mayTrain && mayTrainPetForIngots());
    const float gap = getFloatConfig("button_s"), width = rowOf({copperButton_, ingotButton_}, 0, gap);
    rowOf({copperButton_, ingotButton_}, (getContentSize().width - width) / 2, gap);
}

void ZV_UIPetAnimal::refresh_ui() {
    feeds_->setNumber(feedsLeft_);
    showTraining(feedsLeft_ > 0);

    const int needed = experienceToFill(growth_);
    if (needed == 0) return;
    describe(needed);
    caution_->setVisible(worldNum(key::player_level) < PetLevels::require_level_by_lv(growth_.level));
    water_->set_percent(shareOf(experience_, needed));
    refresh_cell(description_->getY() - description_->getHeight() - getFloatConfig("cell_desc_s"));
    change_dragon(PetLevels::origin_name_by_lv(growth_.level));
    tellActivityBoard(record({{"type", box(boardRow)}, {"pet_animal_times", box(feedsLeft_)}}));
}

void ZV_UIPetAnimal::describe(int neededExperience) {
    const auto [level, stage] = growth_;
    const Color3 colour = PetLevels::color_by_lv(level);
    description_->removeAllText();
    description_->addText(ZVCommonFunctions::name_by_number(stage) + "阶" + PetLevels::display_name_by_lv(level),
                          colour, nameSize);
    if (level >= firstTransformed) description_->addText("(" + transformationName(level) + ")", colour);
    description_->addText(formatText("\n龙王经验 %d/%d\n", experience_, neededExperience));
    Dictionary* sums = PetLevels::addition_by_lv(level, stage);
    for (const auto& [key, name] : bonuses)
        if (const int sum = numOf(sums, key)) description_->addText(formatText("%s +%d\n", name, sum));
    description_->addText("加成只对主角有效", sky);
    description_->generate();
}

void ZV_UIPetAnimal::refresh_cell(float top) {
    const Point step(getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off"));
    for (int i = 0; ZVButton * cell : cells_) {
        cell->setPosition(gridPlace(i, cellColumns, {getFloatConfig("cell_x"), top}, step));
        if (i++ + firstTransformed <= growth_.level) cell->setVisible(true);
    }
}

void ZV_UIPetAnimal::change_dragon(const std::string& name) {
    back_->show("龙_ui_" + name + "后");
    front_->show("龙_ui_" + name + "前");
}

// Floating texts, one after another

void ZV_UIPetAnimal::show_text_animate(const std::string& text, bool isCritical) {
    if (!isRunning()) return showHint(text, successIcon);
    floating_.push_back({text, isCritical});
    if (floating_.size() == 1) update_action();
}

void ZV_UIPetAnimal::update_action() {
    if (floating_.empty()) return;
    const bool isCritical = floating_.front().isCritical;
    if (isCritical) showCriticalMark();
    const auto showText = [this] { floatUp(floating_.front().text); };
    const auto goOn = [this] {
        floating_.pop_front();
        update_action();
    };
    run(Sequence::create({Delay::create(isCritical ? markSeconds : 0), callClosure(showText),
                          Delay::create(riseSeconds + fadeSeconds), callClosure(goOn)}));
}

void ZV_UIPetAnimal::showCriticalMark() {
    ZVFightEffect* mark = placeInMiddle(ZVFightEffect::object(), this, aboveAll);
    mark->setOriginSpeed(markSpeed);
    mark->setCritNormal();
    mark->run();
}

void ZV_UIPetAnimal::floatUp(const std::string& text) {
    Label* words = placeInMiddle(outlinedLabel(text, floatingSize, green), this, aboveAll);
    words->run(Sequence::create({MoveBy::create(riseSeconds, {0, rise}), FadeOut::create(fadeSeconds),
                                 callClosure([words] { words->removeFromParent(); })}));
}

// Touches

void ZV_UIPetAnimal::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case cellTouched: return event_cell(numOf(data));
        case copperTouched: return event_train(forCopper);
        case ingotTouched: return event_train(forIngots);
        case cautionTouched: return event_caution();
        case pearlTouched: return event_pearl();
        default: return ZVWindows::ZVOnTouch(data, tag);
    }
}

void ZV_UIPetAnimal::event_train(int type) {
    if (awaits(this, reply::pet_animal::pet_animal_info)) return;
    if (feedsLeft_ <= 0) return showHint("今日次数已用完");
    const auto feed = [type] { Module_Pet_animal::_instance()->sendFeed_pet_animal(box<unsigned char>(type)); };
    if (type == forCopper) return feed();
    askSpend("花费200元宝培养？", "pet_animal_ingot", feed);
}

void ZV_UIPetAnimal::event_caution() {
    const std::string text = petCautionText(growth_.level, worldNum(key::player_level));
    if (!text.empty()) showTextTip(caution_, {TipDir_Right, TipDir_Down}, text, getFloatConfig("caution_tip_w"));
}

// Replies

void ZV_UIPetAnimal::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::pet_animal::pet_animal_info) async_handle_pet_animal_info(reply);
    if (tag == reply::pet_animal::feed_pet_animal) async_handle_feed_pet_animal(reply);
    if (tag == reply::pet_animal::up_pet_animal) askForPet();
}

void ZV_UIPetAnimal::async_handle_pet_animal_info(Dictionary* reply) {
    growth_ = {numOf<unsigned char>(reply, "lv"), numOf<unsigned char>(reply, "stage")};
    experience_ = numOf(reply, "exp");
    feedsLeft_ = numOf(reply, "feed_number");
    refresh_ui();
}

void ZV_UIPetAnimal::async_handle_feed_pet_animal(Dictionary* reply) {
    const int result = showResult(reply, {{1, "培养失败"},
                                          {3, "没有足够的元宝"},
                                          {4, "没有足够的铜钱"},
                                          {5, "没有足够的等级"},
                                          {6, ZVCommonFunctions::isVipEnabled() ? "vip级别不够" : "该功能已关闭"},
                                          {7, "已到达最高级", successIcon}});
    if (result == mustGrowFirst) Module_Pet_animal::_instance()->sendUp_pet_animal();
    if (result != fed) return;

    const int oldStage = growth_.stage;
    async_handle_pet_animal_info(reply);
    show_text_animate(formatText("+%d经验", numOf(reply, "award_exp")), boolOf(reply, "is_lucky"));
    if (oldStage != 0 && oldStage != growth_.stage) show_text_animate("升 级", false);
    if (experience_ >= experienceToFill(growth_)) Module_Pet_animal::_instance()->sendUp_pet_animal();
}

}  // namespace Zelvan
