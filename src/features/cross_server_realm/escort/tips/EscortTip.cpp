#include "features/cross_server_realm/escort/tips/EscortTip.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "features/cross_server_realm/escort/EscortRules.h"
#include "game/OwnPlayer.h"

namespace Zelvan {

namespace {
constexpr float lineSpacing = 3, topMargin = 14;
}

Dictionary* EscortTip::told() const {
    return dictOf(templateData(), "data");
}

bool EscortTip::isOfMonk() const {
    return numOf(templateData(), "protecter_type") == escort::monk;
}

ZV_UITextSprite* EscortTip::lines(float wrapWidth) {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setLayoutWidth(wrapWidth);
    text->setAlignment(ZV_UITextSprite::left);
    text->setLineSpacing(lineSpacing);
    return text;
}

void EscortTip::addOwner(ZV_UITextSprite* text) const {
    Dictionary* owner = inRealm() ? dictOf(told(), "take_bible_player") : told();
    text->addText(formatText("%s 等级 %d\n", textOf(owner, "nickname").c_str(), numOf<unsigned short>(told(), "level")),
                  yellow);
    const std::string faction = textOf(told(), "faction_name");
    if (!faction.empty()) text->addText(formatText("所属帮派：%s\n", faction.c_str()), white);
    if (inRealm()) text->addText(formatText("服务器 :%s\n", textOf(owner, "server_name").c_str()));
    text->addText(formatText("护送对象：%s\n", textOf(templateData(), "protecter").c_str()), white);
}

Node* EscortTip::protectionCountdown() const {
    const int seconds = numOf(told(), "protect_time");
    if (seconds <= 0) return nullptr;
    ZV_UICDTime* countdown = ZV_UICDTime::object();
    countdown->setPrefix("保护中:");
    countdown->setTime(seconds);
    countdown->start();
    return countdown;
}

void EscortTip::finishFace(ZV_UITextSprite* text, const Size& size) {
    setContentSize(size);
    place(text, topCenter, size.width / 2, size.height - topMargin, this);
    scalePanel(this);
}

}  // namespace Zelvan
