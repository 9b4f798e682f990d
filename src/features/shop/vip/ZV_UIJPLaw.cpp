#include "features/shop/vip/ZV_UIJPLaw.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10;
constexpr Color3 noticeColour(206, 171, 117);

// Whoever publishes the game in Japan puts his own name, address and representative here.
constexpr const char* noticeLines[] = {
    "販売事業者：星澜录運営事務局\n",
    "所在地：ご請求があり次第、遅滞なく開示いたします。\n",
    "お問い合わせ先：星澜录JPサポートリンク\n",
    "代表者：ご請求があり次第、遅滞なく開示いたします。\n",
    "販売価格：対象となるデジタルコンテンツ（以下「コンテンツ」）ごとに表示される価格。\n",
    ("販売価格以外の費用：電気通信回線の通信料金等（インターネット接続料金を含む）※ "
     "料金は、お客様がご利用のインターネットプロバイダー等にお問い合わせください。\n"),
    "代金のお支払い時期及びお支払い方法：(1)お支払い時期：コンテンツ提供の前(2)お支払い\n",
    "方法：ご利用のプラットフォームの通貨によるお支払い。\n",
    "提供時期：コンテンツ、お支払い手続き完了後、直ちに提供いたします。\n",
    "返品について：コンテンツの返品及び交換はできないものとします。\n",
    "利用条件（必読）：コンテンツを利用するにあたっての利用条件はこちらになります。\n",
};
}  // namespace

void ZV_UIJPLaw::config() {
    ZVWindows::config();
    setConstants({{"ok_y", 59}, {"bg_y", 99}, {"text_w", 821}});
    setConstants({{"display_w", 821}, {"display_h", 390}, {"display_y", 130}});
}

void ZV_UIJPLaw::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_recharge_common", "法律说明.png");
    const float middle = getContentSize().width / 2;
    place(picture("ui_notifyboard", "更新公告_背景.png"), bottomCenter, middle, getFloatConfig("bg_y"), this,
          layer::background);
    place(bigButton("我知道了", this, okTouched), center, middle, getFloatConfig("ok_y"), this);
    addNotice();
    scalePanel(this);
}

void ZV_UIJPLaw::addNotice() {
    auto* text = ZV_UITextSprite::object();
    for (const char* line : noticeLines) text->addText(line, noticeColour);
    text->setFixedWidth(getFloatConfig("text_w"));
    text->generate();

    ZVScroll* scroll = rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")});
    RowList rows(place(scroll, bottomCenter, getContentSize().width / 2, getFloatConfig("display_y"), this));
    rows.add(text);
    rows.done();
}

void ZV_UIJPLaw::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) closePanel();
}

}  // namespace Zelvan
