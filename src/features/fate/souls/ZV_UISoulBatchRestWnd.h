// Ten rerolls at once. The soul stays as it is until the player saves one of the results. Its data: those of the single
// window, and the numbers of the locked lines, "locked_loc1" and "locked_loc2".
#pragma once

#include "features/fate/souls/ZV_UISoulRestWnd.h"

namespace Zelvan {

class ZVFlipPlane;
class ZV_UIIndicator;
class ZV_UISoulBatchResultsTemplate;

class ZV_UISoulBatchRestWnd : public ZV_UISoulRestWnd {
public:
    ZV_UISoulBatchRestWnd();
    static void forgetResults();  // that wait to be saved

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    using Page = ZV_UISoulBatchResultsTemplate;

    void addLines(float y);
    void addResultPages(float top);
    static void keepResults(int soul, Dictionary* results);
    void showResults();
    void onFlip();

    void onTouchBatchRest();
    void onTouchSaveAttr();
    void async_handle_results(Dictionary* reply);

    ZVFlipPlane* pages_ = nullptr;  // children
    ZV_UIIndicator* dots_ = nullptr;
    Page *firstPage_ = nullptr, *secondPage_ = nullptr;
};

}  // namespace Zelvan
