// A node's children in the order of drawing, as they stand now: calls made while walking them may add, remove and
// reorder, and nobody in the list dies before the walk is over.
#pragma once

#include <memory>
#include <vector>

namespace engine {

class Node;

class Children {
public:
    Children() = default;
    explicit Children(std::shared_ptr<const std::vector<Node*>> nodes) : nodes_(std::move(nodes)) {}

    const std::vector<Node*>& all() const;
    operator const std::vector<Node*>&() const { return all(); }
    std::vector<Node*>::const_iterator begin() const { return all().begin(); }
    std::vector<Node*>::const_iterator end() const { return all().end(); }
    std::size_t size() const { return all().size(); }
    bool empty() const { return all().empty(); }
    Node* operator[](std::size_t index) const { return all()[index]; }
    Node* front() const { return all().front(); }
    Node* back() const { return all().back(); }

private:
    std::shared_ptr<const std::vector<Node*>> nodes_;
};

}  // namespace engine
