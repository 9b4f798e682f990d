#include "playground/demo/DemoScene.h"

#include "playground/demo/Fish.h"
#include "playground/demo/Pictures.h"

#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/nodes/ColorLayer.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"

using namespace engine;

namespace {
constexpr int lanterns = 12;
constexpr float lanternSize = 96, lanternRise = 24;
enum Depth { water, lights, fishes, texts };

Label* text(const std::string& words, float size, float x, float y) {
    Label* label = Label::create(words, "", size);
    label->setPosition(x, y);
    return label;
}
}  // namespace

DemoScene::DemoScene() {
    const Size window = Director::getWindowSize();
    addChild(ColorLayer::create(16, 28, 56, 255), water);
    for (int i = 0; i < lanterns; i++) addLantern(i);
    addFish();

    addChild(text("荷塘月色", 48, window.width / 2, window.height - 60), texts);
    score_ = text("点一下鱼", 28, window.width / 2, window.height - 120);
    addChild(score_, texts);
    clock_ = text("0", 21, window.width - 60, 30);
    addChild(clock_, texts);
    schedule(&DemoScene::countSeconds, 1);
}

void DemoScene::addLantern(int number) {
    const Size window = Director::getWindowSize();
    auto* lantern = Sprite::create(softDisc(int(lanternSize)));
    lantern->setColor({255, (unsigned char)(150 + number * 8), 90});
    lantern->setScale(0.5f + number % 4 * 0.2f);
    lantern->setPosition(window.width * (number + 0.5f) / lanterns, window.height * (0.62f + number % 3 * 0.06f));
    addChild(lantern, lights);

    const float seconds = 1.5f + number % 5 * 0.3f;
    lantern->run(RepeatForever::create(
        Sequence::create({MoveBy::create(seconds, {0, lanternRise}), MoveBy::create(seconds, {0, -lanternRise})})));
}

void DemoScene::addFish() {
    auto fish = make<Fish>(weakCall(this, &DemoScene::caught));
    fish->setPosition(Director::getWindowSize().width / 2, 200);
    addChild(fish.get(), fishes);
}

void DemoScene::caught() {
    score_->setString("捉到" + std::to_string(++fish_) + "条鱼");
}

void DemoScene::countSeconds(float) {
    clock_->setString(std::to_string(++seconds_));
}
