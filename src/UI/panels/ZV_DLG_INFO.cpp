#include "UI/panels/ZV_DLG_INFO.h"

namespace Zelvan {

ZV_DLG_INFO* ZV_DLG_INFO::getInfo(UIAnimateTag_ animateTag, const char* backgroundPlist, const char* backgroundFrame,
                                  int uiType, Object* appendData) {
    auto* info = autoreleased(new ZV_DLG_INFO);
    info->setAnimateTag(animateTag);
    info->setBackgroundPlist(backgroundPlist ? backgroundPlist : "");
    info->setBackgroundFrame(backgroundFrame ? backgroundFrame : "");
    info->setUIType(uiType);
    info->setAppendData(appendData);
    return info;
}

}  // namespace Zelvan
