// The texts of the game's text sprites, each under the sprite's key. The Java class ZVTextBitMap forwards to it, and
// where there is no VM its calls are answered here directly. Any thread.
#pragma once

#include "engine/platform/Jni.h"

#include <string>
#include <vector>

namespace engine {

struct TextItem;

class TextBitMap {
public:
    struct Picture {
        int width = 0, height = 0;
        Bytes rgba;  // premultiplied, the first row at the top
    };

    // A method of the Java class by its name, the arguments in Java's order; overloads are told by their types.
    // "generate" answers true once the picture lies ready for takePicture; the others answer nothing.
    static Jni::Value call(const std::string& method, const std::vector<Jni::Value>& arguments);

    static TextItem item(int key);     // a copy; one without runs when there is none
    static std::string text(int key);  // all runs in a row

    // For the Java side: what "generate" draws, to be handed back through nativeInitBitmapDC. False without a text.
    static bool draw(int key, float width, Picture& picture);
    static void deliver(Picture picture);  // nativeInitBitmapDC
    static Picture takePicture();          // of this thread's last "generate"
};

}  // namespace engine
