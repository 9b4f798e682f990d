// The window in which an NPC speaks: his quests and services as rows, and a quest's talk page by page.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "features/story/quests/NpcServices.h"
#include "scene/seams/NpcDialog.h"

namespace Zelvan {

class ZVNPCTask;
class ZV_UITextSprite;

class ZV_UINPCDialog : public ZVWindows, public NpcDialog, public AsksServer {
public:
    ZV_UINPCDialog();

    int getNPCID() const override { return npcId_; }
    void attachNPC(ZVRoleSprite* npc) override;
    void setNPCName(const std::string& name, const std::string& head);
    void setNPCMsg(const std::string& text);

    // The line that tells a quest's rewards.
    virtual bool getShowGift() const { return showsGift_; }
    virtual void setShowGift(bool shown);
    void setGift(int experience, int coins, int itemId);

    void addTask(const std::string& title, int id) override;
    void addFunctionItem() override;
    void delAllTask() override;
    void questFunc(int id);  // the row with this id is chosen

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    void update_pos();
    void placeHead();
    void placeRows();
    void talkOn(int id, Dictionary* quest, int state);

    ZVUIBase* head_ = nullptr;  // children
    ZVUIBase* bubble_;
    ZV_UITextSprite *message_, *gift_;
    std::vector<ZVNPCTask*> rows_;
    std::vector<NpcService> services_;
    std::string npcName_;
    int npcId_ = 0, nextPage_ = 0;
    bool showsGift_ = false;
};

}  // namespace Zelvan
