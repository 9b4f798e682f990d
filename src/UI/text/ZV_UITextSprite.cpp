#include "UI/text/ZV_UITextSprite.h"

#include "UI/Build.h"
#include "UI/text/PaleRim.h"
#include "core/Text.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/String.h"
#include "engine/platform/Jni.h"
#include "engine/text/TextBitMap.h"

#include <cmath>

namespace Zelvan {

namespace {
// Plain text, or <name:value>content</name>; only the name "c" has a meaning.
constexpr const char* piece = "[^<]+|<([^:]+):(\\d+|\\w)>([^<]+)</[^>]+>";
constexpr std::size_t partsOfPiece = 4;  // the whole, name, value, content

// Not within a tag: tags don't nest.
const struct {
    const char* word;
    ColourRule rule;
} amounts[] = {{"元宝", {"(?<![>0-9])(\\d+元宝)(?![^<]*</)", "Y"}},
               {"铜钱", {"(?<![>0-9])(\\d+铜钱)(?![^<]*</)", "13132850"}}};

const struct {
    const char* letter;
    Color3 color;
} letters[] = {{"R", red}, {"G", green}, {"B", {0, 0, 255}}, {"Y", yellow}, {"P", {255, 0, 255}}, {"O", orange}};

int newKey() {
    static int last = 0;
    return ++last;
}

int numberOf(const Color3& color) {
    return color.r << 16 | color.g << 8 | color.b;
}

// False when the phone's renderer doesn't know the method.
template <class... Arguments>
bool tell(int key, const char* method, const char* signature, Arguments... arguments) {
    return Jni::call<Jni::Nothing>("ZVTextBitMap", method, signature, key, arguments...).has_value();
}
}  // namespace

ZV_UITextSprite::ZV_UITextSprite() : key_(newKey()) {}

ZV_UITextSprite::~ZV_UITextSprite() {
    tell(key_, "deleteItem", "(I)V");
}

ZV_UITextSprite* ZV_UITextSprite::object() {
    return autoreleased(new ZV_UITextSprite);
}

void ZV_UITextSprite::setRichText(const std::string& markup) {
    removeAllText();
    std::string text = markup;
    for (const auto& amount : amounts)
        if (text.find(amount.word) != text.npos) text = colourMarkup(text, {amount.rule});
    if (text.empty()) return;
    if (text.find('<') == text.npos) return addText(text, defaultColor_);

    const std::vector<std::string> parts = regexMatches(piece, text);
    for (std::size_t i = 0; i + partsOfPiece <= parts.size(); i += partsOfPiece) {
        const std::string &whole = parts[i], &name = parts[i + 1], &value = parts[i + 2], &content = parts[i + 3];
        const bool isTag = !name.empty() && !value.empty() && !content.empty();
        addText(isTag ? content : whole, isTag && name == "c" ? color_by_int_or_text(value) : defaultColor_);
    }
}

void ZV_UITextSprite::showRichText(const std::string& markup) {
    setRichText(markup);
    generate();
}

std::string ZV_UITextSprite::textValue() const {
    return TextBitMap::text(key_);
}

Color3 ZV_UITextSprite::color_by_int_or_text(const std::string& value) {
    for (const auto& one : letters)
        if (value == one.letter) return one.color;
    return colourOf(unsigned(String::toInteger(value)));
}

void ZV_UITextSprite::addText(const std::string& text) {
    runs_ += tell(key_, "addText", "(ILjava/lang/String;)V", text);
}

void ZV_UITextSprite::addText(const std::string& text, const Color3& color) {
    runs_ += tell(key_, "addText", "(ILjava/lang/String;I)V", text, numberOf(color));
}

void ZV_UITextSprite::addText(const std::string& text, const Color3& color, float size) {
    runs_ += tell(key_, "addText", "(ILjava/lang/String;IF)V", text, numberOf(color), size);
}

void ZV_UITextSprite::addText(const std::string& text, const Color3& color, bool underline) {
    runs_ += tell(key_, "addText", "(ILjava/lang/String;IZ)V", text, numberOf(color), underline);
}

void ZV_UITextSprite::insertText(int index, const std::string& text) {
    runs_ += tell(key_, "insertText", "(IILjava/lang/String;)V", index, text);
}

void ZV_UITextSprite::insertText(int index, const std::string& text, const Color3& color) {
    runs_ += tell(key_, "insertText", "(IILjava/lang/String;I)V", index, text, numberOf(color));
}

void ZV_UITextSprite::insertText(int index, const std::string& text, const Color3& color, bool underline) {
    runs_ += tell(key_, "insertText", "(IILjava/lang/String;IZ)V", index, text, numberOf(color), underline);
}

void ZV_UITextSprite::insertText(int index, const std::string& text, const Color3& color, float size, bool underline) {
    runs_ += tell(key_, "insertText", "(IILjava/lang/String;IFZ)V", index, text, numberOf(color), size, underline);
}

void ZV_UITextSprite::setText(const std::string& text, int index) {
    tell(key_, "setText", "(ILjava/lang/String;I)V", text, index);
}

void ZV_UITextSprite::setFontColor(const Color3& color, int index) {
    tell(key_, "setFontColor", "(III)V", numberOf(color), index);
}

void ZV_UITextSprite::setFontSize(float size, int index) {
    tell(key_, "setFontSize", "(IFI)V", size, index);
}

void ZV_UITextSprite::setUnderline(bool underline, int index) {
    tell(key_, "setUnderline", "(IZI)V", underline, index);
}

void ZV_UITextSprite::removeText(int index) {
    const bool exists = index >= 0 && index < runs_;
    if (tell(key_, "removeText", "(II)V", index) && exists) runs_--;
}

void ZV_UITextSprite::removeTextInRange(int index, int count) {
    if (index < 0 || count > runs_ - index) return;
    while (count-- > 0) removeText(index);
}

void ZV_UITextSprite::removeAllText() {
    if (tell(key_, "removeAllText", "(I)V")) runs_ = 0;
}

void ZV_UITextSprite::clearAllText() {
    tell(key_, "clearAllText", "(I)V");
}

void ZV_UITextSprite::setFontSize(float size) {
    tell(key_, "setFontSize", "(IF)V", size);
}

void ZV_UITextSprite::setAlignment(int alignment) {
    tell(key_, "setAlignment_", "(II)V", alignment);
}

void ZV_UITextSprite::setLineSpacing(float spacing) {
    tell(key_, "setLineSpacing_", "(IF)V", spacing);
}

void ZV_UITextSprite::setLayoutWidth(float width) {
    tell(key_, "setLayoutWidth", "(IF)V", width);
    layoutWidth_ = std::trunc(width);
}

void ZV_UITextSprite::setFixedWidth(float width) {
    tell(key_, "setFixedWidth", "(IF)V", width);
    layoutWidth_ = std::trunc(width);
}

void ZV_UITextSprite::generate() {
    generate(layoutWidth_);
}

void ZV_UITextSprite::generate(float width) {
    picture_ = nullptr;
    if (runs_ <= 0) return setDisplayFrame(nullptr);
    layoutWidth_ = width;
    Image* image = Image::fromTextItem(key_, width);
    if (!image) return setDisplayFrame(nullptr);
    picture_ = Texture::ofText(withPaleRim(image), 1);
    setTexture(picture_.get());
    setPictureRect({{}, picture_->getSize()});
    shown_ = TextBitMap::item(key_);
    shownWidth_ = width;
    sharp_.textChanged(1);
}

// The renderer's own picture gives the size. On a larger screen it is painted anew, unless a grey copy stands in for
// it.
void ZV_UITextSprite::draw() {
    if (!getTexture() || getTexture() != picture_.get()) return ZVUIBase::draw();
    if (const float sharpness = sharp_.sharpnessDue(*this); sharpness > 0) {
        const Ref<Image> image = Ref<Image>::adopt(drawText(shown_, shownWidth_, sharpness));
        picture_ = image ? Texture::ofText(withPaleRim(image.get(), sharpness), sharpness)
                         : Texture::ofText(Image::fromTextItem(key_, shownWidth_), 1);  // Java may paint by itself
        setTexture(picture_.get());
    }
    sharp_.draw(*this, [this] { ZVUIBase::draw(); });
}

ZV_UITextSprite* richText(const std::string& markup, float size, float width) {
    auto* text = ZV_UITextSprite::object();
    text->setFontSize(size);
    text->setRichText(markup);
    text->generate(width);
    return text;
}

}  // namespace Zelvan
