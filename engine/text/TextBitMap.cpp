/*
 * Keeps text items by number, changes them by method name and draws them as pictures. call looks a
 * change up in a table and applies it under the lock; "generate" instead draws a copy of the item
 * and leaves the picture in a slot of the calling thread. Image::fromTextItem sends "generate"
 * through Jni and then empties that slot, so both must happen on the same thread.
 */
#include "engine/text/TextBitMap.h"

#include "engine/drawing/Decoding.h"
#include "engine/drawing/Image.h"
#include "engine/objects/Ref.h"
#include "engine/text/TextItem.h"

#include <algorithm>
#include <functional>
#include <map>
#include <mutex>
#include <unordered_map>

namespace engine {

namespace {
std::mutex lock;
std::unordered_map<int, TextItem> items;
thread_local TextBitMap::Picture drawn;

class Arguments {
public:
    // Holds a reference, so the values must outlive this object.
    explicit Arguments(const std::vector<Jni::Value>& values) : values_(values) {}

    // Whole numbers and flags are taken as well; a missing value or one of another type gives 0.
    float real(std::size_t i) const {
        const Jni::Value& value = at(i);
        if (const auto* number = std::get_if<float>(&value)) return *number;
        return float(integer(i));
    }

    int integer(std::size_t i) const {
        const Jni::Value& value = at(i);
        if (const auto* flag = std::get_if<bool>(&value)) return *flag;
        const auto* number = std::get_if<int>(&value);
        return number ? *number : 0;
    }

    Color3 color(std::size_t i) const {
        const int rgb = integer(i);
        // 0xFF8000 gives 255, 128, 0.
        return {rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255};
    }

    std::string text(std::size_t i) const {
        const auto* text = std::get_if<std::string>(&at(i));
        return text ? *text : std::string();
    }

    // A text and the styles that may follow it: colour, size, underline.
    TextRun run(std::size_t i) const {
        TextRun run{text(i), {}, 0, false};
        // Styles are told apart by their type, not their place, so they may come in any order or
        // be missing; of two with the same type the later one counts.
        for (i++; i < values_.size(); i++) {
            if (std::holds_alternative<int>(at(i))) run.color = color(i);
            if (std::holds_alternative<float>(at(i))) run.size = real(i);
            if (std::holds_alternative<bool>(at(i))) run.underline = integer(i);
        }
        return run;
    }

    std::size_t count() const { return values_.size(); }

private:
    const Jni::Value& at(std::size_t i) const {
        static const Jni::Value nothing;
        return i < values_.size() ? values_[i] : nothing;
    }

    const std::vector<Jni::Value>& values_;
};

void insert(TextItem& item, int index, TextRun run) {
    if (index < 0) return;
    // An index past the end appends: 9 with two runs becomes 2.
    const auto place = std::min(std::size_t(index), item.runs.size());
    item.runs.insert(item.runs.begin() + std::ptrdiff_t(place), std::move(run));
}

// Outside there is a run that nobody sees.
TextRun& runAt(TextItem& item, int index) {
    // Changes with a wrong index land here and leave the item's runs alone. Each thread has its
    // own.
    thread_local TextRun outside;
    return index >= 0 && index < int(item.runs.size()) ? item.runs[std::size_t(index)] : outside;
}

// With a third argument the size goes to the run of that index, otherwise to the whole item.
void setSize(TextItem& item, const Arguments& given) {
    (given.count() > 2 ? runAt(item, given.integer(2)).size : item.size) = given.real(1);
}

// A lone run that only grows at its end is being typed.
void setText(TextItem& item, const Arguments& given) {
    std::string& text = runAt(item, given.integer(2)).text;
    const std::string next = given.text(1);
    // Has to be worked out before the text is replaced. "ab" to "abc" gives false; "ab" to "xbc",
    // the same text again, a start from empty or a second run gives true.
    item.isWhole = item.runs.size() > 1 || text.empty() || next.size() <= text.size() || !next.starts_with(text);
    text = next;
}

void removeRun(TextItem& item, int index) {
    if (index >= 0 && index < int(item.runs.size())) item.runs.erase(item.runs.begin() + index);
}

void emptyTexts(TextItem& item) {
    // The runs stay with their styles, so a later "setText" still finds them by index.
    for (TextRun& run : item.runs) run.text.clear();
}

// The first argument is the item's key. The layout width comes again with each "generate".
using Change = std::function<void(TextItem&, const Arguments&)>;
const std::map<std::string, Change> changes = {
    {"addText", [](TextItem& item, const Arguments& given) { item.runs.push_back(given.run(1)); }},
    {"insertText", [](TextItem& item, const Arguments& given) { insert(item, given.integer(1), given.run(2)); }},
    {"setText", setText},
    {"setFontColor",
     [](TextItem& item, const Arguments& given) { runAt(item, given.integer(2)).color = given.color(1); }},
    {"setFontSize", setSize},
    {"setUnderline",
     [](TextItem& item, const Arguments& given) { runAt(item, given.integer(2)).underline = given.integer(1); }},
    {"setAlignment_", [](TextItem& item, const Arguments& given) { item.alignment = given.integer(1); }},
    {"setLineSpacing_", [](TextItem& item, const Arguments& given) { item.lineSpacing = given.real(1); }},
    {"setLayoutWidth", [](TextItem&, const Arguments&) {}},
    {"setFixedWidth", [](TextItem& item, const Arguments& given) { item.fixedWidth = given.real(1); }},
    {"removeText", [](TextItem& item, const Arguments& given) { removeRun(item, given.integer(1)); }},
    {"removeAllText", [](TextItem& item, const Arguments&) { item.runs.clear(); }},
    {"clearAllText", [](TextItem& item, const Arguments&) { emptyTexts(item); }},
};

// Turns premultiplied colours back: 64 at alpha 128 becomes 127. Alpha 0 would divide by zero and
// 255 changes nothing, so both are passed over; min catches a colour above its alpha.
void divideByAlpha(Bytes& rgba) {
    for (std::size_t i = 0; i < rgba.size(); i += 4)
        if (const int alpha = rgba[i + 3]; alpha != 0 && alpha != 255)
            for (std::size_t part = i; part < i + 3; part++)
                rgba[part] = static_cast<unsigned char>(std::min(255, rgba[part] * 255 / alpha));
}
}  // namespace

Jni::Value TextBitMap::call(const std::string& method, const std::vector<Jni::Value>& arguments) {
    const Arguments given(arguments);
    const int key = given.integer(0);
    // Dealt with before the lock is taken, because draw takes it itself through item, and a
    // std::mutex locked twice by one thread would hang.
    if (method == "generate") {
        Picture picture;
        const bool any = draw(key, given.real(1), picture);
        if (any) deliver(std::move(picture));
        return any;
    }

    const std::lock_guard guard(lock);
    // This name is not in the table, so the call ends at the check below and does not create the
    // item again.
    if (method == "deleteItem") items.erase(key);
    const auto change = changes.find(method);
    if (change == changes.end()) return Jni::Nothing{};
    // There is no call for making an item: the first change with an unknown key does it, even
    // "setLayoutWidth", which changes nothing else.
    const auto [item, isFirst] = items.try_emplace(key);
    if (isFirst) item->second.isWhole = true;
    change->second(item->second, given);
    return Jni::Nothing{};
}

TextItem TextBitMap::item(int key) {
    const std::lock_guard guard(lock);
    const auto item = items.find(key);
    // A copy, so that measuring and drawing go on without the lock while other threads change the
    // item. An unknown key gives an empty item.
    return item == items.end() ? TextItem() : item->second;
}

std::string TextBitMap::text(int key) {
    std::string text;
    for (const TextRun& run : item(key).runs) text += run.text;
    return text;
}

bool TextBitMap::draw(int key, float width, Picture& picture) {
    const Ref<Image> image = Ref<Image>::adopt(drawText(item(key), width));
    if (!image) return false;
    // Braces are evaluated from left to right, so the size is read before the pixels are taken out
    // of the image.
    picture = {image->getWidth(), image->getHeight(), image->takePixels()};
    premultiply(picture.rgba);
    return true;
}

void TextBitMap::deliver(Picture picture) {
    drawn = std::move(picture);
}

TextBitMap::Picture TextBitMap::takePicture() {
    // Leaves an empty picture behind, so a second call does not get the same one again.
    return std::exchange(drawn, {});
}

Image* Image::fromTextItem(int key, float width) {
    const bool any = Jni::call<bool>("ZVTextBitMap", "generate", "(IF)Z", key, width).value_or(false);
    // Taken even when nothing was drawn, so that no older picture is left for the next call.
    TextBitMap::Picture picture = TextBitMap::takePicture();
    if (!any || picture.rgba.empty()) return nullptr;
    // draw multiplied the colours by alpha; the image made here gets them undone, apart from what
    // rounding lost.
    divideByAlpha(picture.rgba);
    return autoreleased(new Image(picture.width, picture.height, std::move(picture.rgba)));
}

}  // namespace engine
