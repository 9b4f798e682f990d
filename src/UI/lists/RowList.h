// Rows under each other in a vertical scroll.
//
//     RowList rows(scroll_);
//     for (const Entry& entry : entriesOf(list)) rows.add(rowFor(entry.value), 8);
//     rows.done();
#pragma once

#include "core/Names.h"
#include "engine/geometry/Size.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {
class Node;
}

namespace Zelvan {

class ZVScroll;

ZVScroll* rowScroll(const Size& view);  // vertical, with one plain page
ZVScroll* rowScroll(const Size& view, int pageType);
// A page that has a number of its own but only holds the rows that its panel gives it.
void registerRowPage(int pageType);

class RowList {
public:
    enum Order { FirstOnTop, LastOnTop };

    explicit RowList(ZVScroll* scroll);  // empties it
    ~RowList();

    void clear();
    void add(Node* row, float gap = 0);   // the gap lies between this row and the one before
    void done(Order order = FirstOnTop);  // places them and shows the top

private:
    struct Row {
        Ref<Node> node;
        float gap;
    };

    Ref<ZVScroll> scroll_;
    std::vector<Row> rows_;
};

}  // namespace Zelvan
