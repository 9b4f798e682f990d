// The card of one of the two roles of an inheritance: head, name, level, job and the table of its attributes.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/partners/inheritance/InheritanceRules.h"

#include <string>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIInheritContentTemplate : public ZVContentPlaneBase {
public:
    static constexpr Color3 captionColour{150, 99, 46}, headingColour{150, 110, 60};

    explicit ZV_UIInheritContentTemplate(const std::string& caption);

    void clear();
    void set_info(Object* role);  // an entry of "player_role_list"
    void set_upgrade(int level);  // that the role would reach
    void showAttributes(const AttributeTable& now, bool withTotals);
    void showGains(const AttributeTable& after);  // beside the attributes, with the totals that they lead to

    void config() override;

private:
    void addHeadings();
    void showTable(const AttributeTable* after, const AttributeTable* totals);

    AttributeTable now_{};
    ZV_UITextSprite* info_;  // children
    ZVUIBase *table_, *head_ = nullptr;
};

}  // namespace Zelvan
