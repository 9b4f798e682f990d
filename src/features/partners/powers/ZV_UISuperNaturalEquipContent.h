// The page on which learned powers are put in use: the roles with their two slots on the left, the powers of the
// first or second stage on the right.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/objects/Dictionary.h"

#include <array>
#include <functional>
#include <map>

namespace Zelvan {

class ZVFlipPlane;
class ZV_UILink;
class ZV_UISuperNaturalCell;
class ZV_UITextSprite;

class ZV_UISuperNaturalEquipContent : public ZVContentPlaneBase {
public:
    // `nothingLearned` runs when the first reply lists no power.
    ZV_UISuperNaturalEquipContent(Dictionary* powers, std::function<void()> nothingLearned);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

    void requestInfo() const;

private:
    struct Stage {  // children
        ZV_UISuperNaturalCell* slot = nullptr;
        ZV_UITextSprite* slotLabel = nullptr;
        ZVUIBase* grid = nullptr;
        std::vector<ZV_UISuperNaturalCell*> cells;
    };

    void addRoleSide();
    void addStage(Stage& stage, const std::string& number);
    void addStageTabs();

    void buildSupernaturalList(Dictionary* list);
    void buildPlayerRoleList(Dictionary* list);
    void addRolePage(Dictionary* role);
    Dictionary* currentRole() const;
    void eventFlip();
    void showStunt(int stunt);
    void setNatural(Dictionary* worn);
    void showPower(ZV_UISuperNaturalCell* cell, int id);

    void showGrid();
    void eventList(Object* tab);
    void eventStunt(int stunt);
    void eventClick(ZV_UISuperNaturalCell* cell, bool worn);
    void cellEquip(Object* power);
    void cellDrop(Object* power);

    void aysncHandleUseSuperNatural(Dictionary* reply);
    void asyncHandleGetOffSuperNatural(Dictionary* reply);

    const Ref<Dictionary> powers_;
    const std::function<void()> nothingLearned_;
    std::vector<Ref<Dictionary>> roles_;   // a page each
    std::map<int, Ref<Dictionary>> worn_;  // by player-role id
    int shownStage_ = 0;
    bool hasPages_ = false, hasLearned_ = false;

    std::array<Stage, 2> stages_;
    ZV_UITextSprite* name_ = nullptr;
    ZV_UILink* stunt_ = nullptr;
    ZVFlipPlane* pages_ = nullptr;
};

}  // namespace Zelvan
