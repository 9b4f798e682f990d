#include "tests/support/Shown.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"
#include "playground/art/Painter.h"

#include <algorithm>
#include <map>

using namespace engine;

namespace {
std::map<std::string, Ref<SpriteFrame>>& pictures() {
    static auto* all = new std::map<std::string, Ref<SpriteFrame>>;
    return *all;
}

std::string pictureOf(const Node* node) {
    const auto* sprite = dynamic_cast<const Sprite*>(node);
    if (!sprite || !sprite->getTexture() || !sprite->getOpacity()) return "";
    for (const auto& [name, frame] : pictures())
        if (frame->getTexture() == sprite->getTexture()) return name;
    return "";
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

SpriteFrame* testPicture(const std::string& sheet, const std::string& frame) {
    Ref<SpriteFrame>& picture = pictures()[frame];
    if (picture) return picture.get();
    // One pixel tells pictures apart, and nothing is drawn in tests.
    const auto pixel = make<Image>(1, 1, std::vector<unsigned char>(4, 255));
    const PictureSize size = sizeOf(sheet, frame);
    picture = make<SpriteFrame>(make<Texture>(pixel.get()).get(), Rect(0, 0, float(size.width), float(size.height)));
    return picture.get();
}
