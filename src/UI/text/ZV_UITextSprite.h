// Rich text: runs of colour and size, drawn into one picture by the phone's text renderer. Changes show with the next
// generate(), so make them all first.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/text/SharpText.h"
#include "engine/text/TextItem.h"

namespace Zelvan {

class ZV_UITextSprite : public ZVUIBase {
public:
    enum Alignment { left, centre, right };

    ZV_UITextSprite();
    ~ZV_UITextSprite() override;
    static ZV_UITextSprite* object();

    // "获得<c:G>青龙剑</c>": a colour is one of R G B Y P O or a number, 0xRRGGBB in decimal. Amounts of ingots and
    // copper are coloured by themselves. Names of players go through escapeMarkup (core/Text.h) first.
    void setRichText(const std::string& markup);
    void showRichText(const std::string& markup);                         // and draws it
    void setDefaultColor(const Color3& color) { defaultColor_ = color; }  // of what the markup leaves without one

    // Runs. Those without a size take the sprite's, 21 at first.
    void addText(const std::string& text);
    void addText(const std::string& text, const Color3& color);
    void addText(const std::string& text, const Color3& color, float size);
    void addText(const std::string& text, const Color3& color, bool underline);
    void insertText(int index, const std::string& text);
    void insertText(int index, const std::string& text, const Color3& color);
    void insertText(int index, const std::string& text, const Color3& color, bool underline);
    void insertText(int index, const std::string& text, const Color3& color, float size, bool underline);
    void setText(const std::string& text, int index);
    void setFontColor(const Color3& color, int index);
    void setFontSize(float size, int index);
    void setUnderline(bool underline, int index);
    void removeText(int index);
    void removeTextInRange(int index, int count);  // nothing when there aren't that many
    void removeAllText();
    void clearAllText();  // the runs stay, with their styles, for setText
    int count() const { return runs_; }

    // The whole text.
    void setFontSize(float size);
    void setAlignment(int alignment);
    void setLineSpacing(float spacing);  // may be negative
    void setLayoutWidth(float width);    // wraps there; the picture is as wide as the longest line
    void setFixedWidth(float width);     // wraps there; the picture is exactly that wide

    virtual void generate();  // at the width set last
    virtual void generate(float width);

    std::string textValue() const override;  // the plain text
    static Color3 color_by_int_or_text(const std::string& value);
    void draw() override;

private:
    const int key_;  // the renderer's name for this sprite
    int runs_ = 0;
    float layoutWidth_ = 0;
    Color3 defaultColor_;
    TextItem shown_;  // as it was generated
    float shownWidth_ = 0;
    Ref<Texture> picture_;
    SharpText sharp_;
};

// The usual text in one line, drawn already; a width wraps it.
//     place(richText("获得<c:G>青龙剑</c>", 25.2f), center, x, y, this);
ZV_UITextSprite* richText(const std::string& markup, float size = 21, float width = 0);

}  // namespace Zelvan
