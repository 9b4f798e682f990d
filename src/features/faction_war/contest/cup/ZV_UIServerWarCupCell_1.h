// The cup's final: the two finalists in full figure, and later the champion alone.
#pragma once

#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"

namespace Zelvan {

class ZV_UIServerWarCupCell_1 : public ZV_UIServerWarCupCellBase {
public:
    ZV_UIServerWarCupCell_1();
    static ZV_UIServerWarCupCell_1* object();

    void set_mode(bool showsChampion);
    void setChampion(Dictionary* player);
    void set_role_id(int leftRole, int rightRole) override;

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVUIBase* addFigure(const char* xName, const char* yName, Node* parent);
    void arrangePairing();
    void addChampion();

    // Children; champion_ holds all that is shown of him.
    ZVUIBase *leftFigure_ = nullptr, *rightFigure_ = nullptr, *versus_ = nullptr;
    ZVUIBase *champion_ = nullptr, *championFigure_ = nullptr, *championHead_ = nullptr;
    ZV_UITextSprite* championName_ = nullptr;

    int championId_ = 0;
};

}  // namespace Zelvan
