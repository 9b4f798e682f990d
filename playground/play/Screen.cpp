/*
 * Lists what the running scene and the notification node show, and turns the names that a play
 * writes into one of these things or into a bare place. The constructor fills one list, back to
 * front, and the other methods only read it, so a later frame needs a new Screen. A name goes from
 * find to pick, which splits it at "in" or "near" and calls itself for the part behind; answering
 * then matches the words, and pick chooses by nearness, reading order or what lies in front. The
 * free functions answer questions about single nodes and need no Screen.
 */
#include "playground/play/Screen.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/panels/ZVWindows.h"
#include "UI/tabs/ZV_UITopNavBar.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Text.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scene.h"
#include "scene/figures/ZVRoleSprite.h"

#include <cxxabi.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <typeindex>

using namespace Zelvan;

namespace play {

namespace {
using Things = std::vector<const Shown*>;

// Shares of a body's width and height in the order in which placeToTouch tries them: the middle
// first, the edges last.
constexpr float bodyParts[] = {0.5f, 0.3f, 0.7f, 0.15f, 0.85f, 0.03f, 0.97f};
constexpr float rowHeight = 12;  // things whose middles differ less stand in one row

// A panel that its host made with `new` has no type, but its class has.
int panelType(const Node* node) {
    // The controller counts as no panel here, so neither "panel:" names nor panels() meet it.
    const auto* panel = dynamic_cast<const ZVContentPlaneBase*>(node);
    if (!panel || panel->getUIType() == panel::controller) return panel::none;
    const int type = panel->getUIType() == panel::plain ? panelTypeOf(typeid(*panel)) : panel->getUIType();
    return type == panel::plain ? panel::none : type;
}

// A button's touch tag goes before its node tag; a touch tag of 0 counts as none.
int tagOf(const Node* node) {
    const auto* button = dynamic_cast<const ZVButton*>(node);
    return button && button->getTouchTag() ? button->getTouchTag() : node->getTag();
}

// A figure has no size of its own.
Rect bodyOf(const ZVRoleSprite& figure) {
    // The valid rect is measured in the parent's space, so the parent's transform brings it to the
    // screen, not the figure's own.
    return figure.getParent()->nodeToWorld().apply(figure.getValidRect());
}

// Keeps the order of what is left, on which the choice of the thing in front depends.
template <class Test>
Things those(Things things, Test test) {
    std::erase_if(things, [&](const Shown* one) { return !test(*one); });
    return things;
}

float distance(const Point& a, const Point& b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

// "攻击 +80" may be two labels side by side.
Things inOneRow(const Things& among, Words words) {
    // Ends the recursion: a single word makes no row. For "a b c" a label with "b c" is looked for
    // first, then a "b" with a "c" to its right.
    if (words.size() < 2) return {};
    Things rest = Shown::named(among, joined(words.subspan(1)));
    if (rest.empty()) rest = inOneRow(among, words.subspan(1));
    const auto startsRow = [&](const Shown& first) {
        return first.text.find(words[0].text) != first.text.npos && std::ranges::any_of(rest, [&](const Shown* next) {
                   return std::abs(next->middle().y - first.middle().y) < rowHeight &&
                          next->middle().x > first.middle().x;
               });
    };
    // The leftmost label stands for the whole row. With middles at y 300 and 308 two labels differ
    // by 8, less than 12, and so belong together; at 300 and 312 they don't.
    return those(among, startsRow);
}

// The forms are tried from the most special to the loosest, and the first that fits decides. A
// class name goes before a text, and a row of labels is tried only when no single thing has the
// whole name.
Things answering(const Things& among, Words words) {
    const std::string name = joined(words);
    if (name.empty()) throw Failure("a name is missing");
    // One quoted word is looked up as text at once, so a label that reads "closebutton" or "tag:3"
    // can still be named.
    if (words.size() == 1 && words[0].isQuoted) return Shown::named(among, name);
    if (name == "closebutton") return those(among, isCloseButton);
    if (name.starts_with("="))
        return those(among, [&](const Shown& one) { return "=" + withoutBlanks(one.text) == withoutBlanks(name); });
    // A tag that is no number ends the play with a Failure from numberIn, but only once there is a
    // thing to compare it with.
    if (name.starts_with("tag:"))
        return those(among, [&](const Shown& one) { return tagOf(one.node.get()) == numberIn(name.substr(4)); });
    if (name.starts_with("panel:"))
        return those(among, [&](const Shown& one) { return panelName(panelType(one.node.get())) == name.substr(6); });
    Things found = those(among, [&](const Shown& one) { return classOf(one.node.get()) == name; });
    if (found.empty()) found = Shown::named(among, name);
    return found.empty() ? inOneRow(among, words) : found;
}

// Row by row, as one reads. Of things in one place, as a text and its shadow, only the one in front counts.
Things inReadingOrder(Things things) {
    // Walks from front to back, so the first thing kept at a spot is the one in front; others
    // whose middles are less than 4 away are dropped.
    Things apart;
    for (auto one = things.rbegin(); one != things.rend(); ++one)
        if (std::ranges::none_of(apart, [&](const Shown* it) { return distance(it->middle(), (*one)->middle()) < 4; }))
            apart.push_back(*one);
    // Since y points up, the greatest y is read first.
    std::ranges::stable_sort(apart, std::greater(), [](const Shown* one) { return one->middle().y; });
    for (auto row = apart.begin(); row != apart.end();) {
        // A row is measured from its topmost thing, not from neighbour to neighbour. With middles
        // at y 300, 292 and 285 the limit is 288: the first two share a row and 285 begins the
        // next. The topmost is never below its own limit, so each round moves on.
        const float lowest = (*row)->middle().y - rowHeight;
        const auto end = std::find_if(row, apart.end(), [&](const Shown* one) { return one->middle().y < lowest; });
        std::ranges::stable_sort(row, end, {}, [](const Shown* one) { return one->middle().x; });
        row = end;
    }
    return apart;
}

// Takes a closing "#2" off the name. 0: there is none.
std::size_t takeNumber(Words& name) {
    // A lone "#2" or a quoted one stays part of the name. "tab #2" shortens the caller's name to
    // "tab" and gives 2; "tab #x" throws.
    if (name.size() < 2 || name.back().isQuoted || !name.back().text.starts_with('#')) return 0;
    const double number = numberIn(name.back().text.substr(1));
    name = name.first(name.size() - 1);
    return std::size_t(number);
}

// Reads "@120,40". For "@20%,50%" the scan stops at the first percent sign with one number, which
// leaves that form to shareIn.
std::optional<Point> placeIn(Words name) {
    Point place;
    if (name.size() != 1 || std::sscanf(name[0].text.c_str(), "@%f,%f", &place.x, &place.y) != 2) return {};
    return place;
}

// "@20%,50%": how far across and up a thing, for places that show nothing of their own.
std::optional<Point> shareIn(Words name) {
    Point percent;
    if (name.size() != 1 || std::sscanf(name[0].text.c_str(), "@%f%%,%f", &percent.x, &percent.y) != 2) return {};
    return percent * 0.01f;
}

// A place without node or size. On a thing at 100,200 that is 300 wide and 80 high, a share of
// 0.2,0.5 gives 160,240.
Shown spotOn(const Rect& whole, const Point& share) {
    const Point place = whole.origin + Point(whole.size.width * share.x, whole.size.height * share.y);
    return {nullptr, Rect(place, Size()), "", ""};
}

// What only lies on a picture is in it too; a panel has nothing but its own.
bool holds(const Shown& holder, const Shown& thing) {
    // Comparing the addresses tells which is drawn later, which holds only while both are elements
    // of the same list; a copy of a Shown must not be passed here.
    if (isWithin(thing.node.get(), holder.node.get())) return true;
    return !panelType(holder.node.get()) && &thing > &holder && holder.place.contains(thing.middle());
}

// Gives an empty string for things without text, picture, touch or panel type, so that bare
// containers don't fill the description.
std::string lineAbout(const Shown& one) {
    const auto* widget = dynamic_cast<const ZVUIBase*>(one.node.get());
    const bool takesTouches = widget && widget->getEnableTouch();
    const int type = panelType(one.node.get()), tag = tagOf(one.node.get());
    if (one.text.empty() && one.picture.empty() && !takesTouches && !type) return "";
    // The middle is written as "@x,y", a form that a play can use as a name.
    std::string line =
        formatText("  %-10s %4.0fx%-4.0f", written(one.middle()).c_str(), one.place.size.width, one.place.size.height);
    if (type) line += " panel:" + panelName(type);
    if (!one.text.empty()) line += " \"" + one.text + "\"";
    if (!one.picture.empty()) line += " " + one.picture;
    if (takesTouches) line += " [" + classOf(widget) + (tag == Node::noTag ? "" : formatText(" tag:%d", tag)) + "]";
    // A text of several lines would otherwise break the rule of one thing a line.
    std::ranges::replace(line, '\n', ' ');
    return line + "\n";
}
}  // namespace

// The notification node's things are added last and so count as lying in front of the scene.
Screen::Screen() : all_(shownIn(Director::getRunningScene())) {
    for (Shown& one : shownIn(Director::getNotificationNode())) all_.push_back(std::move(one));
    for (Shown& one : all_)
        if (const auto* figure = dynamic_cast<ZVRoleSprite*>(one.node.get())) one.place = bodyOf(*figure);
}

// Figures stand in each other's way, and under the menus: the finger looks for a part that is free.
Point Screen::placeToTouch(const Shown& thing) const {
    // What isn't part of a figure that takes touches is touched in its middle, without a look at
    // what may cover it.
    const auto* figure = dynamic_cast<ZVRoleSprite*>(figureOf(thing.node.get()));
    if (!figure || !figure->getEnableTouch()) return thing.middle();
    const Rect body = bodyOf(*figure), window({}, Director::getWindowSize());
    // Widgets as wide as the window are left out, since they would rule out every part of the
    // body. The others count whether they lie before or behind the figure.
    const Things others = those(everything(), [&](const Shown& one) {
        const auto* widget = dynamic_cast<const ZVUIBase*>(one.node.get());
        return widget && widget != figure && widget->getEnableTouch() && one.place.size.width < window.size.width;
    });
    // Goes across at one height before it tries the next. For a body of 100x200 at 300,100 the
    // first places are 350,200, then 330,200 and 370,200.
    for (const float up : bodyParts)
        for (const float across : bodyParts) {
            const Point place = body.origin + Point(body.size.width * across, body.size.height * up);
            const auto covers = [&](const Shown* one) { return one->place.contains(place); };
            if (window.contains(place) && std::ranges::none_of(others, covers)) return place;
        }
    // With no free part inside the window the middle must do, though something else may take the
    // touch there.
    return {body.midX(), body.midY()};
}

// The pointers lead into all_, and holds relies on that; they last only as long as the list is
// neither changed nor moved.
Things Screen::everything() const {
    Things things;
    for (const Shown& one : all_) things.push_back(&one);
    return things;
}

// Empty when nothing answers; a name that is missing or malformed can throw a Failure instead.
std::optional<Shown> Screen::find(Words name) const {
    return pick(name, everything());
}

// Splits at the first link and settles what follows it first: "a in b near c" finds the b nearest
// to c, then an a inside that b. Quoted, "in" and "near" are plain text.
std::optional<Shown> Screen::pick(Words name, const Things& among) const {
    if (const auto place = placeIn(name)) return Shown{nullptr, Rect(*place, Size()), "", ""};
    const auto link = std::ranges::find_if(name, [](const Word& word) { return word.is("in") || word.is("near"); });
    Words own(name.begin(), link);
    const std::size_t number = takeNumber(own);

    // If the thing behind the link isn't found, the whole name finds nothing, rather than falling
    // back to the full screen.
    std::optional<Shown> other;
    if (link != name.end() && !(other = pick({link + 1, name.end()}, among))) return {};
    if (const auto share = shareIn(own))
        return spotOn(other ? other->place : Rect({}, Director::getWindowSize()), *share);
    const bool isNear = other && link->is("near");
    // Looks up the element of all_ itself, because other is a copy and holds compares addresses.
    const auto holder =
        std::ranges::find(all_, other ? other->node.get() : nullptr, [](const Shown& one) { return one.node.get(); });
    Things found = answering(those(among,
                                   [&](const Shown& one) {
                                       if (!other) return true;
                                       return isNear ? one.node.get() != other->node.get()
                                                     : holder != all_.end() && holds(*holder, one);
                                   }),
                             own);

    // From here the order decides. With "near" a number counts by distance, so "#2" is the second
    // nearest; without it the drawing order is restored for inReadingOrder, which expects back to
    // front.
    std::ranges::reverse(found);  // what lies in front comes first
    if (isNear)
        std::ranges::stable_sort(found, {}, [&](const Shown* one) { return distance(one->middle(), other->middle()); });
    else if (number)
        found = inReadingOrder({found.rbegin(), found.rend()});
    // Without a number the first one is taken. "#3" among two things gives nothing.
    const std::size_t index = number ? number - 1 : 0;
    return index < found.size() ? std::optional(*found[index]) : std::nullopt;
}

// Each thing that is no panel adds none to the set, so it is taken out once at the end.
std::set<int> Screen::panels() const {
    std::set<int> types;
    for (const Shown& one : all_) types.insert(panelType(one.node.get()));
    types.erase(panel::none);
    return types;
}

std::string Screen::description() const {
    std::string text = "scene " + classOf(Director::getRunningScene()) + ", panels:";
    for (const int type : panels()) text += " " + panelName(type);
    text += "\n";
    for (const Shown& one : all_) text += lineAbout(one);
    return text;
}

// A type without a name is written as its number, and "panel:" names find it by that number too.
std::string panelName(int type) {
    return panelNames().contains(type) ? panelNames().at(type) : std::to_string(type);
}

// Works a name out once for each class. The reference leads into the map, so the cuts below
// shorten the stored name itself: "x::Outlined<y::Label>" loses its ">" and then all up to the
// last colon, which leaves "Label". Without a colon rfind gives npos, and npos + 1 is 0, so
// nothing is cut.
std::string classOf(const Object* object) {
    static std::map<std::type_index, std::string> names;
    if (!object) return "none";
    std::string& name = names[typeid(*object)];
    if (!name.empty()) return name;
    char* whole = abi::__cxa_demangle(typeid(*object).name(), nullptr, nullptr, nullptr);
    name = whole ? whole : "unknown";
    // The demangled text is allocated with malloc and belongs to the caller; free accepts null as
    // well.
    std::free(whole);
    if (name.ends_with('>')) name.pop_back();  // Outlined<Label> counts as a Label
    return name.erase(0, name.rfind(':') + 1);
}

// False for a null node and for a null ancestor, as the climb then ends at null.
bool isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor) node = node->getParent();
    return node;
}

// A touch tag means something only together with its parent's class, so the direct parent is
// checked before the tag is compared. A button that takes no touches doesn't count.
bool isCloseButton(const Shown& one) {
    const auto* button = dynamic_cast<const ZVButton*>(one.node.get());
    if (!button || !button->getEnableTouch()) return false;
    if (dynamic_cast<const ZV_UITopNavBar*>(button->getParent()))
        return button->getTouchTag() == ZV_UITopNavBar::closeTouched;
    return dynamic_cast<const ZVWindows*>(button->getParent()) && button->getTouchTag() == ZVWindows::closeTouched;
}

// A null panel or another kind of window gives false, and so does a tip window with any other
// content.
bool isQuestion(const Node* panel) {
    const auto* tip = dynamic_cast<const ZVTipWindows*>(panel);
    return tip &&
           (tip->getContentType() == panel::ingotAlertTemplate || tip->getContentType() == panel::alertOKWndTemplate);
}

// Begins with the part itself, then climbs; placeToTouch takes null to mean an ordinary thing.
Node* figureOf(Node* part) {
    while (part && part->getKind() != ZVRoleSprite::kind) part = part->getParent();
    return part;
}

// Rounds to whole units, and placeIn can read the result back.
std::string written(const Point& place) {
    return formatText("@%.0f,%.0f", place.x, place.y);
}

}  // namespace play
