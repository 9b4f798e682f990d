// The exchange: fate stones for fragments or copper, in pages.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/fate/stones/FateOffer.h"
#include "features/fate/stones/FateTables.h"

namespace Zelvan {

class PagedList;

class ZV_UIFateFragmentDialog : public ZVWindows {
public:
    ZV_UIFateFragmentDialog();
    ~ZV_UIFateFragmentDialog() override;

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void fillPage(ZVContentPlaneBase* page, int first, int count) const;
    static void async_handle_scrap(Dictionary* reply);

    FateTables tables_;
    const std::vector<FateOffer> offers_;
    Ref<PagedList> list_;
};

}  // namespace Zelvan
