// The commentary over the tournament's arena: two presenters take turns, line by line, and nothing hurries them.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/world_faction_war/Commentary.h"

namespace Zelvan {

class ZV_UITypingEffect;

class ZV_UIWorldFactionWarPlot : public ZVWindows {
public:
    ZV_UIWorldFactionWarPlot();

    void set_plot(int raceStep, int team);  // it closes itself when all is said

    void config() override;
    void loadUIFace() override;
    bool touchBegan(Touch* touch) override;
    void onExit() override;

private:
    void addFigure(const char* file, float x, float y, bool looksRight);
    ZVUIBase* addPortrait(const char* frame, float x, float nearY, float farY);
    void addSpeechBox();

    void show_next_text();
    float show_text(const CommentaryLine& line);  // seconds until it stands whole
    void block_show_text(const std::string& text);
    void plot_end();

    std::vector<CommentaryLine> script_;
    std::size_t next_ = 0;

    ZVUIBase *dada_ = nullptr, *scholar_ = nullptr;  // children
    ZV_UITypingEffect* speech_ = nullptr;            // in the speech box
};

}  // namespace Zelvan
