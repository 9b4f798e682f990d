// A statue before which one of three incenses is burnt, with the log of those who have. The faction's god and the war
// god are such.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZVScroll;

class IncenseWindow : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    static constexpr int incenseKinds = 3;  // the server's "offerings_id" counts them from 1, the dearest last

    struct Statue {
        const char *name, *sheet, *title, *picture;
        std::array<const char*, incenseKinds> blessings;
        float lineSpacing;       // of the log
        int logPage;             // its content type
        int boardRow;            // the activity board tells how often he may still burn one,
        const char* boardField;  // by this name
    };
    explicit IncenseWindow(const Statue& statue);

    static bool costsIngots(int incense);
    static const char* vipRefusal(int incense);  // null when his level is enough

    void showGrowth(int level, int experience, int needed);
    void showChances(int left);  // here and on the board beneath; grey buttons for what he can't burn
    int chances() const { return chances_; }
    enum LogOrder { newestFirst, oldestFirst };
    void showLog(Dictionary* log, LogOrder order);
    void endBurning(bool isBurnt);  // an incense has been answered

    virtual void event_burn(int incense) = 0;
    virtual void event_refused(int incense) = 0;  // a grey button

private:
    struct Buttons {  // children in one place; at most one is seen
        ZVButton *open, *shut;
    };

    void addIncense(int incense);
    Node* lineOf(Object* entry) const;

    const Statue statue_;
    std::array<Buttons, incenseKinds> buttons_{};
    int chances_ = 0;
    // Children.
    Label *level_ = nullptr, *experience_ = nullptr;
    ZVScroll* log_ = nullptr;
};

}  // namespace Zelvan
