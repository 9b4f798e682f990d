// One of the account's roles: its head in a frame, name and level beside it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class RoleCell : public ZVContentPlaneBase {
public:
    // The head reports the uuid to the target, if there is one. Null when the table of roles has no head for the id.
    static RoleCell* create(const std::string& name, const std::string& uuid, const std::string& level, int roleId,
                            ZVTouchSelector* target, int tag);
    // The same frame with a plus in it, its caption so far to the right of that.
    static ZVButton* newRoleButton(const std::string& plusSheet, const std::string& caption, float gap);

    const std::string& getName() const { return name_; }
    const std::string& getUuid() const { return uuid_; }
    ZVUIBase* getFrame() const { return frame_; }

    // It shakes and has a button that reports the tag, without data.
    void offerDeletion(ZVTouchSelector* target, int tag);
    void withdrawDeletion();

private:
    RoleCell(const std::string& name, std::string uuid, const std::string& level);

    const std::string name_, uuid_;
    ZVUIBase* const frame_;
};

// The sheen over a frame of either kind.
void addHighlight(ZVUIBase* frame);

}  // namespace Zelvan
