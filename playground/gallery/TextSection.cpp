#include "UI/Build.h"
#include "UI/controls/ZV_UIStyleBox.h"
#include "UI/layouts/ZVFlowLayout.h"
#include "UI/lists/ZVUIScroll.h"
#include "UI/text/ZV_UILink.h"
#include "UI/text/ZV_UITypingEffect.h"
#include "engine/text/Label.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr float lineWidth = sectionWidth - 28;

class TextSection : public Section {
public:
    TextSection() : Section("文字与布局") {}

    void loadUIFace() override {
        addRow(
            {richText("恭喜<c:G>云中子</c>在<c:O>青石镇</c>击败<c:R>赤炎兽</c>，获得<c:P>青龙偃月刀</c>，消耗10元宝。",
                      21, lineWidth)});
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

        auto* words = ZVUIBase::object();
        words->setContentSize({lineWidth, 100});
        flow_->setHostNode(words);
        flow_->setReturnWidth(lineWidth);
        for (const char* word : {"青龙", "白虎", "朱雀", "玄武", "九天玄女", "齐天大圣", "哪吒", "二郎神"}) {
            Node* made = chip(word);
            flow_->addWidget(made);
            flow_->marginByWidget(made)->setAll(3);
        }
        flow_->update();
        addRow({words});

        auto* map = ZVUIScroll::object();
        map->setContentSize({lineWidth, 150});
        map->setLock_edge(true);
        map->set_area(picture("ui_loading", "image3.png"));
        addRow({map});
    }

private:
    static Node* chip(const char* word) {
        Label* text = label(word, 18);
        const Size size = text->getContentSize();
        auto* chip = ZVUIBase::object();
        chip->setContentSize({size.width + 16, size.height + 8});
        chip->setBackgroundColor({120, 88, 64, 255});
        place(text, center, size.width / 2 + 8, size.height / 2 + 4, chip);
        return chip;
    }

    const Ref<ZVFlowLayout> flow_ = make<ZVFlowLayout>();
};
}  // namespace

ZVContentPlaneBase* textSection() {
    return autoreleased(new TextSection);
}

}  // namespace Zelvan
