// What the tabs of the activity board share: a list of rows, each known by its tag.
#pragma once

#include "UI/lists/RowList.h"
#include "UI/panels/ZVContentPlaneBase.h"

#include <optional>

namespace Zelvan {

class ZV_UIActivityBaseCell;

class ZV_UIActivityBaseContent : public ZVContentPlaneBase {
public:
    ZV_UIActivityBaseContent();

    // Below the others. Its button reports to the target, with the tag as data.
    void add_cell(const std::string& title, const std::string& text, const std::string& icon, int tag,
                  ZVTouchSelector* target);
    ZV_UIActivityBaseCell* cell_by_tag(int tag) const;

    // Nothing happens for a row that the player doesn't have.
    void set_cell_description(int tag, const std::string& text);
    void set_cell_btn_text(int tag, const std::string& text);
    void set_cell_btn_visible(int tag, bool visible);
    void set_cell_btn_particle(int tag, bool on);
    void set_cell_btn_disable(int tag);  // only its look: the tab still gets the touch

    void config() override;
    void loadUIFace() override;

private:
    std::optional<RowList> list_;
    std::vector<ZV_UIActivityBaseCell*> cells_;  // held by the list
};

}  // namespace Zelvan
