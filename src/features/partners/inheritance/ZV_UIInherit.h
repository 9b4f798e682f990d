// A partner passes what he has learnt on to another role, once. The role bag opens it with the giver's player-role id
// as the data.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "features/partners/inheritance/InheritanceRules.h"

#include <optional>

namespace Zelvan {

class ZV_UIInheritContentTemplate;

class ZV_UIInherit : public ZVWindows, public AsksServer {
public:
    ZV_UIInherit();
    ~ZV_UIInherit() override;

    void chooseReceiver(int playerRoleId);

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    enum ListType { givers, receivers };
    enum Way { withCoins, withIngots };

    void addCards();
    void addButtons();
    static void requestAttributes(int playerRoleId);
    void requestReceiver() const;
    static void requestList(ListType type);

    void onTouchInheritableRoleInfo();
    void event_inherit(Way way);

    void async_handle_role_attribute(Dictionary* reply);
    void async_handle_role_list(Dictionary* reply);
    void showReceivers();
    void async_handle_attribute_after_inherit(Dictionary* reply);
    void async_handle_inherit(Dictionary* reply);

    int giver_, receiver_ = 0;                 // player-role ids
    std::optional<InheritancePrices> prices_;  // once they are known
    Ref<Dictionary> receivers_;                // the last list of them
    bool isDone_ = false;

    ZV_UIInheritContentTemplate *giverCard_ = nullptr, *receiverCard_ = nullptr;  // within the window
    ZVUIBase *placeholder_ = nullptr, *arrow_ = nullptr;
};

}  // namespace Zelvan
