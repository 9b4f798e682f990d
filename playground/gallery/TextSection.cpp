#include "UI/Build.h"
#include "UI/ZVFlowLayout.h"
#include "UI/ZVGridLayout.h"
#include "UI/ZV_UILink.h"
#include "UI/ZV_UIStyleBox.h"
#include "UI/ZV_UITypingEffect.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr float lineWidth = sectionWidth - 28;

class TextSection : public Section {
public:
    TextSection() : Section("文字与布局") {}

    void loadUIFace() override {
        addRow({richText("恭喜<c:G>云中子</c>在<c:O>青石镇</c>击败<c:R>赤炎兽</c>，获得<c:P>青龙偃月刀</c>，消耗10元宝。", 21, lineWidth)});
        auto* link = ZV_UILink::object();
        link->addText("点击查看活动详情", colourOf(0x7FC8FF), true);
        link->setUrl("https://example.com/");
        link->generate();
        addRow({link});

        auto* speech = ZV_UITypingEffect::object();
        speech->setLayoutWidth(lineWidth - 24);
        speech->set_typing_text("少侠留步！前面便是妖兽出没之地。");
        speech->show_by_single_time(0.02f);
        auto* bubble = ZV_UIStyleBox::object();
        bubble->useTipStyle();
        bubble->setContentSize({lineWidth, 76});
        place(speech, topLeft, 12, 66, bubble);
        addRow({bubble});

        addRow({host_ = ZVUIBase::object()});
    }
private:
    ZVUIBase* host_ = nullptr;
};
}  // namespace

ZVContentPlaneBase* textSection() {
    return autoreleased(new TextSection);
}

}  // namespace Zelvan
