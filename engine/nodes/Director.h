// Runs the frames: time, input, timers, actions, scene changes, drawing, in this order.
#pragma once

#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

namespace engine {

template <class T>
class Ref;
class Node;
class Scene;
class View;

class Director {
public:
    // Starts afresh: scenes and touches of before are forgotten without being called.
    static void attach(View* view);
    static View* getView();  // null before the first start
    static Size getWindowSize();
    static Point toGL(const Point& inView);  // flips y

    static void setFrameInterval(double seconds);
    static double getFrameInterval();
    // While stopped there is no frame, no timer, no queued call.
    static void startAnimation();
    static void stopAnimation();
    static bool isPaused() { return false; }

    // Both only note the scene: it comes at the end of the frame, the last request wins. They hold it themselves:
    // give Town::create() or autoreleased(new Town), else the maker's own reference keeps it for ever.
    static void run(Scene* scene);
    static void replace(Scene* scene);
    static Scene* getRunningScene();  // null before the first change; the transition while one runs
    static Scene* findScene(int kind);

    // Drawn after every scene and never left on a change. The owner enters it itself.
    static void setNotificationNode(Node* node);
    static Node* getNotificationNode();

    static void setGLDefaults();
    static void countDraw(int calls = 1);
    static int drawCalls();  // of the last frame
    static long frameNumber();

    // One frame with the time gone by since the last one.
    static void mainLoop();
    // One frame of exactly this length, the clock stepped with it; as many of 1/30 s as fill the seconds.
    static void frame(float dt);
    static void frames(float seconds);
    // True while a frame serves input, timers and actions.
    static bool isHandling();

private:
    static void runFrame(float dt);
    static void changeScene(float dt);
    static void beginScene(const Ref<Scene>& scene);
    static void endScene(Ref<Scene>& scene);
    static void endFade();
};

}  // namespace engine
