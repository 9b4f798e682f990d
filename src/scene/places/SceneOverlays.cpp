// What is drawn over a scene: the banner with its name, the back button, and a story's black bars and mask.
#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/nodes/ColorLayer.h"
#include "engine/nodes/Director.h"
#include "scene/ZVScene.h"
#include "scene/places/SceneOrder.h"

namespace Zelvan {

namespace {
constexpr float bannerTop = 126, bannerFadeSeconds = 3, townNameSeconds = 2;
constexpr int backPriority = -2;  // behind every panel

ZVUIBase* blackBar(const char* frame, float width, float scale) {
    ZVUIBase* bar = picture("ui_fight", frame);
    bar->setScaleY(scale);
    if (bar->getContentSize().width != 0) bar->setScaleX(width / bar->getContentSize().width);
    return bar;
}
}  // namespace

void ZVScene::setLogo(ZVUIBase* logo) {
    logo_ = logo;
}

void ZVScene::showTownName() {
    if (parallax_ && !plistSuffix_.empty())
        displaySceneLogo(formatText("城镇名称_%s", plistSuffix_.c_str()), townNameSeconds);
}

void ZVScene::displaySceneLogo(const std::string& name, float seconds) {
    if (name.empty()) return;
    if (logo_) logo_->removeFromParent();
    setLogo(nullptr);
    ZVUIBase* words = ZVUIBase::createWithSpriteFrame(isPlainName(name) ? pictureFrame(name) : nullptr);
    if (!words) return;

    ZVUIBase* banner = picture("ui_main_interface", "主界面_城镇名称底框.png");
    place(words, center, banner->getWidth() / 2, banner->getHeight() / 2, banner)->setScale(1.2f);
    // A battle takes the bars into its stage, which is scaled already; the banner goes along.
    Node* parent = bottomBar_ && bottomBar_->getParent() ? bottomBar_->getParent() : this;
    const float scale = parent == this ? uiScale() : 1;
    const Size screen = ZVUIBase::getVirtualContentSize();
    place(banner, topCenter, screen.width / 2 * scale, (screen.height - bannerTop) * scale, parent, layer::banner);
    banner->setScale(scale);
    setLogo(banner);

    banner->run(FadeIn::create(seconds));
    if (seconds <= 0) return;
    after(banner, seconds, [banner] { banner->run(FadeOut::create(bannerFadeSeconds)); });
    after(banner, seconds + bannerFadeSeconds, [banner] { banner->setVisible(false); });
}

ZVButton* ZVScene::addBackButton(ZVTouchSelector* target) {
    const Size window = Director::getWindowSize();
    ZVButton* back = place(backButton(target, 0), topRight, window.width, window.height, this, layer::corner);
    scalePanel(back);
    back->setTouchPriority(backPriority);
    back->setSwallowsTouches(true);
    return back;
}

void ZVScene::show_black_bar(bool show, bool useVirtualSize) {
    if (!show) {
        for (const Ref<ZVUIBase>& bar : {topBar_, bottomBar_})
            if (bar) bar->removeFromParent();
        topBar_ = bottomBar_ = nullptr;
        return;
    }
    const Size wanted = useVirtualSize ? ZVUIBase::getVirtualContentSize() : Director::getWindowSize();
    const Size area = nodeToParent().apply(Rect({}, wanted)).size;
    if (!topBar_) {
        const float scale = useVirtualSize ? 1 : uiScale();  // a story's are as thick as a battle's
        topBar_ =
            place(blackBar("战场_黑边_上.png", area.width, scale), topLeft, 0, area.height, this, layer::blackBars);
        bottomBar_ = place(blackBar("战场_黑边_下.png", area.width, scale), bottomLeft, 0, 0, this, layer::blackBars);
    }
    topBar_->setVisible(true);
    bottomBar_->setVisible(true);
}

void ZVScene::change_black_bar_parent(Node* parent, int zOrder) {
    if (!parent || !topBar_) return;
    parent->addChild(topBar_.get(), zOrder);
    parent->addChild(bottomBar_.get(), zOrder);
}

void ZVScene::show_black_mask_layer(bool show, float seconds) {
    blackMask_->stopAllActions();
    if (show) blackMask_->setVisible(true);
    if (show && seconds <= 0) return blackMask_->setOpacity(255);
    auto* fade = FadeTo::create(seconds, show ? 255 : 0);
    if (show)
        blackMask_->run(fade);
    else
        blackMask_->run(Sequence::create({fade, weakCall(this, &ZVScene::hideBlackMask)}));
}

void ZVScene::hideBlackMask() {
    blackMask_->setVisible(false);
}

}  // namespace Zelvan
