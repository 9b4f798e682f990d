#include "features/world_faction_war/standings/ListDialog.h"

#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/world_faction_war/TournamentLooks.h"

namespace Zelvan {

void ListDialog::config() {
    ContestWindow::config();
    setConstants({{"display_h", 158}, {"display_y", 141}, {"cell_h", 40}, {"desc_bg_y", 318}});
}

void ListDialog::buildFace(const char* title) {
    buildWideDialog(this, title);
    reorderChild(getCloseButton(), 1);
    list_ = addList(bottomCenter);

    ZVUIBase* band = picture(tournamentSheet, "雄霸天下_我的竞猜_渐隐框.png");
    place(band, center, middle(), getFloatConfig("desc_bg_y"), this);
    headline_ = place(ZV_UITextSprite::object(), center, band->getWidth() / 2, band->getHeight() / 2, band);
    headline_->setAlignment(ZV_UITextSprite::centre);
    headline_->setFontSize(smallPrint);
    scalePanel(this);
}

ZVUIBase* ListDialog::emptyRow() const {
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize({getFloatConfig("display_w"), getFloatConfig("cell_h")});
    return row;
}

}  // namespace Zelvan
