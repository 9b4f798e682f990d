#include "tests/support/Shown.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"
#include "tests/support/TestPicture.h"

#include <algorithm>

using namespace engine;

namespace {
std::string pictureOf(const Node* node) {
    const auto* sprite = dynamic_cast<const Sprite*>(node);
    if (!sprite || !sprite->getTexture() || !sprite->getOpacity()) return "";
    return nameOfTestPicture(sprite->getTexture());
}

std::string textOf(const Node* node) {
    const auto* label = dynamic_cast<const Label*>(node);
    return label ? label->getString() : node->textValue();
}

Rect common(const Rect& a, const Rect& b) {
    const Point from(std::max(a.minX(), b.minX()), std::max(a.minY(), b.minY()));
    return {from, Size(std::min(a.maxX(), b.maxX()) - from.x, std::min(a.maxY(), b.maxY()) - from.y)};
}

void collect(Node* node, Rect window, std::vector<Shown>& all) {
    if (!node->isVisible()) return;
    const Transform toWorld = node->nodeToWorld();
    const Rect place = common(toWorld.apply(Rect({}, node->getContentSize())), window);
    Rect clip;
    if (node->clipRect(clip)) window = common(window, toWorld.apply(clip));

    const Children children = node->getChildren();
    auto child = children.begin();
    for (; child != children.end() && (*child)->getZOrder() < 0; ++child) collect(*child, window, all);
    if (place.size.width >= 0 && place.size.height >= 0) all.push_back({node, place, textOf(node), pictureOf(node)});
    for (; child != children.end(); ++child) collect(*child, window, all);
}
}  // namespace

std::vector<Shown> shownIn(Node* root) {
    std::vector<Shown> all;
    if (root) collect(root, Rect({}, Director::getWindowSize()), all);
    return all;
}

const Shown* Shown::find(const std::vector<Shown>& all, const std::string& wanted) {
    const auto has = [&](const std::string& text) { return text.find(wanted) != text.npos; };
    const auto search = [&](auto isWanted) {
        const auto found = std::find_if(all.rbegin(), all.rend(), isWanted);  // what lies in front
        return found == all.rend() ? nullptr : &*found;
    };
    const Shown* found = search([&](const Shown& one) { return one.text == wanted; });
    if (!found) found = search([&](const Shown& one) { return has(one.text); });
    return found ? found : search([&](const Shown& one) { return has(one.picture); });
}
