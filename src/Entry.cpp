// Where Java finds the library, and where the game is put together: the core knows no scene by its class.
#include "UI/widgets/SheetFrame.h"
#include "application/Natives.h"
#include "engine/platform/Jni.h"
#include "features/AllPanels.h"
#include "login/ZVScene_Loading.h"
#include "network/ZVGateway.h"
#include "scene/SceneAccess.h"
#include "scene/SceneRegistry.h"
#include "scene/ZVScene_City.h"

#include <jni.h>

namespace {
using namespace Zelvan;

void traceQuests() {
    if (ZVScene_City* town = townScene()) town->reqTraceQuest();
}
}  // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    engine::Jni::setVm(vm);
    bindNatives();
    registerScene<ZVScene_Loading>(sceneLoading);  // the others come with their panels
    ZVGateway::registerRefresh(traceQuests);
    setFrameLoader(ZVScene::loadResource);
    registerAllPanels();
    return JNI_VERSION_1_4;
}
