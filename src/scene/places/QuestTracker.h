// The top right corner of a town: the head of the NPC, or the cell of the dungeon, to which the player's quest leads.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;
struct GuideCellFace;

class QuestTracker : public ZVUIBase {
public:
    static constexpr int tag = int(0xF3239200), guideCellTag = 100;

    explicit QuestTracker(ZVTouchSelector* target) : target_(target) {}  // its town, told of touches

    // Each takes the place of what was shown.
    void clear();
    void showNpc(const std::string& rolePlist, const std::string& title);
    void showMission(const GuideCellFace& face);

    bool isEmpty() const { return !head_ && !guideCell(); }
    Node* guideCell() const { return childByTag(guideCellTag); }

private:
    void showHead(const std::string& sheet);

    ZVTouchSelector* const target_;
    ZVButton* head_ = nullptr;  // children
    Label* title_ = nullptr;
    int serial_ = 0;  // of what is shown: a head that comes for an earlier one is dropped
};

}  // namespace Zelvan
