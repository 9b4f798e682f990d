// Every control and container of the toolkit at work, in place of the login: ./run --gallery
#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "UI/widgets/SheetFrame.h"
#include "application/Natives.h"
#include "core/ZVWorld.h"
#include "engine/platform/Jni.h"
#include "playground/gallery/Board.h"
#include "playground/gallery/GalleryScene.h"
#include "playground/gallery/GalleryWindow.h"
#include "scene/guide/ZV_FunctionTipWnd.h"

#include <jni.h>

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    using namespace Zelvan;
    Jni::setVm(vm);
    bindNatives();
    setFrameLoader(ZVScene::loadResource);
    registerToolkitPanels();
    registerPanel<ZV_FunctionTipWnd>(panel::functionTipWnd);
    registerPanel<Board>(Board::type);
    registerPanel<GalleryWindow>(GalleryWindow::type);
    ZVWorld::registerScene(sceneLoading, []() -> ZVSceneBase* { return new GalleryScene; });
    return JNI_VERSION_1_4;
}
