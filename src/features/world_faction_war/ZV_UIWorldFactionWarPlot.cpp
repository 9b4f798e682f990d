#include "features/world_faction_war/ZV_UIWorldFactionWarPlot.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITypingEffect.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/ZV_UIWorldFactionWar.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
enum PortraitTag { colouredTag = 1, greyTag };
constexpr int lineTimer = 1;
constexpr float figureScale = 0.6f, listenerScale = 0.9f, jumpScale = 1.15f;
constexpr float speechSize = 23.73f, speechShare = 0.8f;  // of the box's width

// Seconds.
constexpr float boxGrows = 0.3f, portraitFades = 0.05f, portraitRises = 0.2f, beforeFirstLine = 1;
constexpr float beat = 0.17f, perLetter = 0.037f, betweenLines = 2.6f;
constexpr float windowShrinks = 1, beforeClosing = 0.2f;

CallAction* block_hide_icon(ZVUIBase* portrait) {
    return callClosure([portrait] {
        portrait->childByTag(greyTag)->setVisible(true);
        portrait->childByTag(colouredTag)->setVisible(false);
    });
}
}  // namespace

ZV_UIWorldFactionWarPlot::ZV_UIWorldFactionWarPlot() {
    setContentSize(getVirtualContentSize());
}

// The presenters' x counts from the middle: Dada's to the left, the scholar's to the right.
void ZV_UIWorldFactionWarPlot::config() {
    ZVWindows::config();
    setConstants({{"sp_daozhangda_x", 75},
                  {"sp_daozhangda_y", 240},
                  {"sp_shushengxian_x", 57},
                  {"sp_shushengxian_y", 240},
                  {"icon_daozhangda_x", 200},
                  {"icon_daozhangda_near_y", 70},
                  {"icon_daozhangda_far_y", 140},
                  {"icon_shushengxian_x", 200},
                  {"icon_shushengxian_near_y", 40},
                  {"icon_shushengxian_far_y", 110},
                  {"chat_bg_y", 250},
                  {"chat_text_x", 70},
                  {"chat_text_y", 156},
                  {"chat_text_s", 16}});
}

void ZV_UIWorldFactionWarPlot::loadUIFace() {
    const float middle = getContentSize().width / 2;
    getCloseButton()->setVisible(false);
    addFigure("monster_DaDaDaoZhang", middle - getFloatConfig("sp_daozhangda_x"), getFloatConfig("sp_daozhangda_y"),
              true);
    addFigure("monster_ShuShengXian", middle + getFloatConfig("sp_shushengxian_x"), getFloatConfig("sp_shushengxian_y"),
              false);
    dada_ = addPortrait("雄霸天下_人物_达达道长.png", middle - getFloatConfig("icon_daozhangda_x"),
                        getFloatConfig("icon_daozhangda_near_y"), getFloatConfig("icon_daozhangda_far_y"));
    scholar_ = addPortrait("雄霸天下_人物_书生贤.png", middle + getFloatConfig("icon_shushengxian_x"),
                           getFloatConfig("icon_shushengxian_near_y"), getFloatConfig("icon_shushengxian_far_y"));
    addSpeechBox();
    scalePanel(this);
}

void ZV_UIWorldFactionWarPlot::addFigure(const char* file, float x, float y, bool looksRight) {
    ZVRoleSprite* figure = ZVRoleSprite::object();
    figure->initWithRolePlist("", file);
    place(figure, bottomCenter, x, y, this)->setScale(figureScale);
    figure->setStand(looksRight);
}

ZVUIBase* ZV_UIWorldFactionWarPlot::addPortrait(const char* frame, float x, float nearY, float farY) {
    ZVUIBase* holder = place(ZVUIBase::object(), bottomCenter, x, nearY, this);
    ZVUIBase* coloured = place(picture(tournamentSheet, frame), bottomLeft, 0, 0, holder);
    coloured->setTag(colouredTag);
    ZVUIBase* grey = place(picture(tournamentSheet, frame), bottomLeft, 0, 0, holder);
    grey->setTag(greyTag);
    grey->setGrayscale(true);
    grey->setVisible(false);

    holder->setContentSize(coloured->getContentSize());
    holder->setOpacity(0);
    holder->run(Sequence::create(
        {Delay::create(boxGrows), FadeIn::create(portraitFades), MoveTo::create(portraitRises, {x, farY})}));
    return holder;
}

void ZV_UIWorldFactionWarPlot::addSpeechBox() {
    ZVUIBase* paper = place(picture(dialogSheet, "雄霸天下_对话框_630_219.png"), topCenter, getContentSize().width / 2,
                            getFloatConfig("chat_bg_y"), this);
    speech_ = place(ZV_UITypingEffect::object(), topLeft, getFloatConfig("chat_text_x"), getFloatConfig("chat_text_y"),
                    paper);
    speech_->setLayoutWidth(speechShare * paper->getContentSize().width);
    speech_->setLineSpacing(getFloatConfig("chat_text_s"));
    paper->setScale(0);
    paper->run(ScaleTo::create(boxGrows, 1));
}

// Wherever it is, also while the window shrinks.
bool ZV_UIWorldFactionWarPlot::touchBegan(Touch*) {
    return isVisible() && isRunning();
}

void ZV_UIWorldFactionWarPlot::set_plot(int raceStep, int team) {
    script_ = commentaryOn(openTournament(), raceStep, team);
    next_ = 0;
    if (script_.empty()) return plot_end();
    after(
        this, beforeFirstLine, [this] { show_next_text(); }, lineTimer);
}

void ZV_UIWorldFactionWarPlot::show_next_text() {
    if (next_ >= script_.size()) return plot_end();
    after(
        this, show_text(script_[next_++]) + betweenLines, [this] { show_next_text(); }, lineTimer);
}

// The time goes by bytes, so a Chinese line stands three times as long as it takes to type.
float ZV_UIWorldFactionWarPlot::show_text(const CommentaryLine& line) {
    const bool dadaSpeaks = line.speaker == Presenter::dada;
    ZVUIBase *speaker = dadaSpeaks ? dada_ : scholar_, *listener = dadaSpeaks ? scholar_ : dada_;
    listener->stopAllActions();
    listener->run(Sequence::create({ScaleTo::create(beat, listenerScale), block_hide_icon(listener)}));
    speaker->stopAllActions();
    speaker->run(
        Sequence::create({Delay::create(beat), block_hide_icon(speaker), ScaleTo::create(beat, jumpScale),
                          ScaleTo::create(beat, 1), callClosure([this, text = line.text] { block_show_text(text); })}));
    return 3 * beat + perLetter * float(line.text.size());
}

void ZV_UIWorldFactionWarPlot::block_show_text(const std::string& text) {
    speech_->set_typing_text(text, inkColour, speechSize);
    speech_->show_by_single_time(perLetter);
}

void ZV_UIWorldFactionWarPlot::plot_end() {
    run(Sequence::create({ScaleTo::create(windowShrinks, 0), Delay::create(beforeClosing),
                          callClosure([type = getUIType()] { closePanel(type); })}));
}

void ZV_UIWorldFactionWarPlot::onExit() {
    if (ZV_UIWorldFactionWar* tournament = openTournament()) tournament->plot_end();
    ZVWindows::onExit();
}

}  // namespace Zelvan
