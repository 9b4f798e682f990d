#include "login/menu/ZV_UISysSettingDeepContentTemplateTop.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVSlider.h"
#include "engine/actions/CallAction.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Audio.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { hidePlayersTouched = 20, mobileNetTouched };
constexpr char volumeSetting[] = "music_vol", hidePlayersSetting[] = "hide_other_players",
               mobileNetSetting[] = "download_via3g";
constexpr Point besideBox(-0.08f, 0.4f);  // the captions' anchor
constexpr Color3 bronze(130, 100, 30);

void flip(const char* setting, Node* tick) {
    const bool isOn = !UserDefaults::getBool(setting);
    tick->setVisible(isOn);
    UserDefaults::setBool(setting, isOn);
    UserDefaults::flush();
}
}  // namespace

void ZV_UISysSettingDeepContentTemplateTop::config() {
    setConstants({{"deep_content_text", 36}, {"deep_content_x", 220}});
    setConstants({{"deep_content_sound_ctrl_x", 24}, {"deep_content_sound_ctrl_y", 248}});
    setConstants({{"deep_content_volume_ctrl_x", 220}, {"deep_content_volume_ctrl_y", 240}});
    setConstants({{"deep_content_hide_player_x", 24}, {"deep_content_hide_player_y", 154}});
    setConstants({{"deep_content_net_switch_x", 24}, {"deep_content_net_switch_y", 64}});
    setConstants({{"deep_content_hide_player_btn_y", 158}, {"deep_content_net_switch_btn_y", 68}});
}

void ZV_UISysSettingDeepContentTemplateTop::loadUIFace() {
    setBackground("ui_syssetting_bg", "系统内框1.png");

    addTitle("背景音乐", "deep_content_sound_ctrl_x", "deep_content_sound_ctrl_y");
    slider_ = placeAt(ZVSlider::object(), topLeft, "deep_content_volume_ctrl", this);
    slider_->setPercentage(float(UserDefaults::getDouble(volumeSetting)));
    slider_->bindSliderAction(weakCall(this, &ZV_UISysSettingDeepContentTemplateTop::sliderAction));

    addTitle("隐藏玩家", "deep_content_hide_player_x", "deep_content_hide_player_y");
    hidePlayersTick_ = addSwitch("(隐藏城镇内其他玩家,需重新进入场景)", "deep_content_hide_player_btn_y",
                                 hidePlayersTouched, hidePlayersSetting);

    addTitle("3G网络", "deep_content_net_switch_x", "deep_content_net_switch_y");
    mobileNetTick_ = addSwitch("(使用3G网络加载游戏数据,需重启游戏)", "deep_content_net_switch_btn_y", mobileNetTouched,
                               mobileNetSetting);
}

void ZV_UISysSettingDeepContentTemplateTop::addTitle(const std::string& text, const char* x, const char* y) {
    place(label(text, getFloatConfig("deep_content_text")), topLeft, getFloatConfig(x), getFloatConfig(y), this);
}

ZVUIBase* ZV_UISysSettingDeepContentTemplateTop::addSwitch(const std::string& caption, const char* y, int tag,
                                                           const char* setting) {
    const Point at(getFloatConfig("deep_content_x"), getFloatConfig(y));
    ZVButton* box = place(pictureButton("ui_common", "勾选框.png", this, tag), topLeft, at.x, at.y, this);
    box->setNeedsReading();
    box->setString(caption, 31.5f);
    box->getString()->setColor(bronze);
    box->getString()->setAnchorPoint(besideBox);
    touchWithCaption(box, box->getString());

    ZVUIBase* tick = place(picture("ui_common", "确认勾.png"), topLeft, at.x, at.y, this);
    tick->setVisible(UserDefaults::getBool(setting));
    return tick;
}

void ZV_UISysSettingDeepContentTemplateTop::ZVOnTouch(Object*, int tag) {
    if (tag == hidePlayersTouched) flip(hidePlayersSetting, hidePlayersTick_);
    if (tag == mobileNetTouched) flip(mobileNetSetting, mobileNetTick_);
}

void ZV_UISysSettingDeepContentTemplateTop::sliderAction() {
    const double volume = std::max(slider_->getPercentage(), 0.0f);
    Audio::setMusicVolume(volume);
    UserDefaults::setDouble(volumeSetting, volume);
    UserDefaults::flush();
}

}  // namespace Zelvan
