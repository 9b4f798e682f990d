#include "tests/support/Shown.h"

#include "engine/drawing/Texture.h"
#include "engine/files/Files.h"
#include "engine/input/TextField.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Numbers.h"

#include <algorithm>
#include <functional>
#include <map>

using namespace engine;

namespace {
using NamesByCorner = std::map<std::pair<int, int>, std::string>;

// The cache of frames can't tell: it is emptied while its pictures are still shown.
NamesByCorner framesOf(const std::string& sheet) {
    NamesByCorner names;
    Dictionary* list = Files::fullPath(sheet).empty() ? nullptr : Files::plist(sheet);
    Object* frames = list ? list->get("frames") : nullptr;
    if (!frames || !frames->dictionaryValue()) return names;
    std::string name;
    for (auto cursor = frames->dictionaryValue()->begin(); Object* entry = cursor.next(&name);) {
        const Object* place = entry->dictionaryValue() ? entry->dictionaryValue()->get("frame") : nullptr;
        float corner[2];
        if (place && readNumbers(place->textValue(), corner, 2) >= 2) names[{int(corner[0]), int(corner[1])}] = name;
    }
    return names;
}

std::string nameInSheet(const Sprite* sprite) {
    static std::map<std::string, NamesByCorner> sheets;
    const std::string& file = sprite->getTexture()->getFile();
    if (file.empty()) return "";
    const auto [sheet, isNew] = sheets.try_emplace(file);
    if (isNew)
        sheet->second =
            framesOf(file.substr(0, file.ends_with(".pvr.ccz") ? file.rfind(".pvr") : file.rfind('.')) + ".plist");
    const auto frame = sheet->second.find({int(sprite->getPictureRect().minX()), int(sprite->getPictureRect().minY())});
    return frame != sheet->second.end() ? frame->second : file.substr(file.rfind('/') + 1);
}

std::string pictureOf(const Node* node) {
    const auto* sprite = dynamic_cast<const Sprite*>(node);
    if (!sprite || !sprite->getTexture() || !sprite->getOpacity()) return "";
    const std::string name = nameInSheet(sprite);
    return name.empty() && Shown::namePicture ? Shown::namePicture(sprite->getTexture()) : name;
}

std::string textOf(const Node* node) {
    if (const auto* field = dynamic_cast<const TextField*>(node))
        return field->getString().empty() ? field->getPlaceholder() : field->getString();
    const auto* label = dynamic_cast<const Label*>(node);
    if (!label) return node->textValue();
    return label->getOpacity() ? label->getString() : "";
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
    const Size whole = node->getContentSize();  // of size 0 it is seen where it stands; else a part of it must be
    constexpr float sliver = 0.01f;             // what rounding leaves of a page that lies beside the shown one
    const auto isSeen = [](float part, float length) { return length > 0 ? part > sliver : part >= 0; };
    if (isSeen(place.size.width, whole.width) && isSeen(place.size.height, whole.height))
        all.push_back({node, place, textOf(node), pictureOf(node)});
    for (; child != children.end(); ++child) collect(*child, window, all);
}
}  // namespace

std::vector<Shown> shownIn(Node* root) {
    std::vector<Shown> all;
    if (root) collect(root, Rect({}, Director::getWindowSize()), all);
    return all;
}

std::string withoutBlanks(std::string text) {
    std::erase_if(text, [](char letter) { return letter == ' ' || letter == '\n' || letter == '\t'; });
    return text;
}

std::vector<const Shown*> Shown::named(const std::vector<const Shown*>& among, const std::string& wanted) {
    const std::string words = withoutBlanks(wanted);
    const auto has = [&](const std::string& text) { return text.find(words) != text.npos; };
    const std::function<bool(const Shown&)> ways[] = {
        [&](const Shown& one) { return withoutBlanks(one.text) == words; },
        [&](const Shown& one) { return has(withoutBlanks(one.text)); },
        [&](const Shown& one) { return one.picture == words || ("_" + one.picture).ends_with("_" + words + ".png"); },
        [&](const Shown& one) { return has(one.picture); },
    };
    std::vector<const Shown*> found;
    for (const auto& answers : ways) {
        std::ranges::copy_if(among, std::back_inserter(found), [&](const Shown* one) { return answers(*one); });
        if (!found.empty()) break;
    }
    return found;
}

const Shown* Shown::find(const std::vector<Shown>& all, const std::string& wanted) {
    std::vector<const Shown*> among;
    for (const Shown& one : all) among.push_back(&one);
    const std::vector<const Shown*> found = named(among, wanted);
    return found.empty() ? nullptr : found.back();
}
