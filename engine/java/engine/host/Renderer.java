package engine.host;

/** The door into the game. nativeInit belongs to the game; the others wait in line for the next nativeFrame. */
public final class Renderer {
    private Renderer() {}

    /** Each time a surface was made, also when the old one was lost. Same thread as nativeFrame. */
    public static native void nativeInit(int width, int height);
    public static native void nativeFrame();

    /** Call nativeFrame once more before the frames stop: it silences the game and saves its settings. */
    public static native void nativePause();
    public static native void nativeResume();

    /** Phases: 0 began, 1 moved, 2 ended, 3 cancelled. Window coordinates, y down. */
    public static native void nativeTouch(int phase, int id, float x, float y);
    /** The whole new text of the field, as UTF-8. */
    public static native void nativeText(byte[] text);
    public static native void nativeDelete(int bytes);
    /** Phases: 0 will show, 1 did show, 2 will hide, 3 did hide. Two rectangles: x, y, width, height each. */
    public static native void nativeKeyboard(int phase, float[] beginAndEnd, float seconds);
}
