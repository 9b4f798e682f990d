// What travels with the wish to open a panel: its data, and a backdrop behind all panels.
#pragma once

#include "UI/panels/ZVAsyncProcessDelegate.h"
#include "engine/objects/Ref.h"

#include <string>

namespace Zelvan {

class ZV_DLG_INFO : public Object {
public:
    static constexpr int kind = 5;

    // The type is for host panels: the tip window shows the template of that type. Texts may be null.
    static ZV_DLG_INFO* getInfo(UIAnimateTag_ animateTag, const char* backgroundPlist, const char* backgroundFrame,
                                int uiType, Object* appendData);
    // Only data, the usual case.
    static ZV_DLG_INFO* with(Object* appendData, int uiType = 0) { return getInfo(0, "", "", uiType, appendData); }

    UIAnimateTag_ getAnimateTag() const { return animateTag_; }
    void setAnimateTag(UIAnimateTag_ tag) { animateTag_ = tag; }
    const std::string& getBackgroundPlist() const { return backgroundPlist_; }
    void setBackgroundPlist(const std::string& plist) { backgroundPlist_ = plist; }
    const std::string& getBackgroundFrame() const { return backgroundFrame_; }
    void setBackgroundFrame(const std::string& frame) { backgroundFrame_ = frame; }
    Object* getAppendData() const { return appendData_.get(); }
    void setAppendData(Object* data) { appendData_ = data; }
    int getUIType() const { return uiType_; }
    void setUIType(int type) { uiType_ = type; }

private:
    ZV_DLG_INFO() { setKind(kind); }

    UIAnimateTag_ animateTag_ = 0;
    std::string backgroundPlist_, backgroundFrame_;
    Ref<Object> appendData_;
    int uiType_ = 0;
};

}  // namespace Zelvan
