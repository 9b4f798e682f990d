package engine.host;

/** Texts in runs of colour and size, drawn into one bitmap. The library lays them out, as it does its own labels. */
public final class ZVTextBitMap {
    private ZVTextBitMap() {}

    public static void addText(int item, String text) { change("addText", item, text); }
    public static void addText(int item, String text, int color) { change("addText", item, text, color); }
    public static void addText(int item, String text, int color, float size) { change("addText", item, text, color, size); }
    public static void addText(int item, String text, int color, boolean underline) {
        change("addText", item, text, color, underline);
    }

    public static void insertText(int item, int index, String text) { change("insertText", item, index, text); }
    public static void insertText(int item, int index, String text, int color) {
        change("insertText", item, index, text, color);
    }
    public static void insertText(int item, int index, String text, int color, boolean underline) {
        change("insertText", item, index, text, color, underline);
    }
    public static void insertText(int item, int index, String text, int color, float size, boolean underline) {
        change("insertText", item, index, text, color, size, underline);
    }

    public static void setText(int item, String text, int index) { change("setText", item, text, index); }
    public static void setFontColor(int item, int color, int index) { change("setFontColor", item, color, index); }
    public static void setFontSize(int item, float size, int index) { change("setFontSize", item, size, index); }
    public static void setUnderline(int item, boolean underline, int index) { change("setUnderline", item, underline, index); }

    public static void setFontSize(int item, float size) { change("setFontSize", item, size); }
    public static void setAlignment_(int item, int alignment) { change("setAlignment_", item, alignment); }
    public static void setLineSpacing_(int item, float spacing) { change("setLineSpacing_", item, spacing); }
    public static void setLayoutWidth(int item, float width) { change("setLayoutWidth", item, width); }
    public static void setFixedWidth(int item, float width) { change("setFixedWidth", item, width); }

    public static void removeText(int item, int index) { change("removeText", item, index); }
    public static void removeAllText(int item) { change("removeAllText", item); }
    public static void clearAllText(int item) { change("clearAllText", item); }
    public static void deleteItem(int item) { change("deleteItem", item); }

    /** True when there was something to draw; the bitmap has then been handed over. */
    public static boolean generate(int item, float width) {
        final int[] size = new int[2];
        final byte[] rgba = draw(item, width, size);
        if (rgba == null) return false;
        nativeInitBitmapDC(size[0], size[1], rgba);
        return true;
    }

    private static native void change(String method, Object... arguments);
    private static native byte[] draw(int item, float width, int[] size);
    private static native void nativeInitBitmapDC(int width, int height, byte[] rgba);
}
