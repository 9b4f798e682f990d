package engine.host;

/** Texts in runs of colour and size, drawn into one bitmap. The library lays them out, as it does its own labels. */
public final class ZVTextBitMap {
    private ZVTextBitMap() {}

    public static native void addText(int item, String text);
    public static native void addText(int item, String text, int color);
    public static native void addText(int item, String text, int color, float size);
    public static native void addText(int item, String text, int color, boolean underline);
    public static native void insertText(int item, int index, String text);
    public static native void insertText(int item, int index, String text, int color);
    public static native void insertText(int item, int index, String text, int color, boolean underline);
    public static native void insertText(int item, int index, String text, int color, float size, boolean underline);
    public static native void removeText(int item, int index);
    public static native void removeAllText(int item);
    /** The runs stay with their styles, to be filled again. */
    public static native void clearAllText(int item);
    public static native void deleteItem(int item);

    // Of one run.
    public static native void setText(int item, String text, int index);
    public static native void setFontColor(int item, int color, int index);
    public static native void setFontSize(int item, float size, int index);
    public static native void setUnderline(int item, boolean underline, int index);

    // Of the whole item.
    public static native void setFontSize(int item, float size);
    public static native void setAlignment_(int item, int alignment);
    public static native void setLineSpacing_(int item, float spacing);
    public static native void setLayoutWidth(int item, float width);
    public static native void setFixedWidth(int item, float width);

    /** True when there was something to draw; the bitmap has then been handed over. */
    public static boolean generate(int item, float width) {
        final int[] size = new int[2];
        final byte[] rgba = draw(item, width, size);
        if (rgba == null) return false;
        nativeInitBitmapDC(size[0], size[1], rgba);
        return true;
    }

    private static native byte[] draw(int item, float width, int[] size);
    private static native void nativeInitBitmapDC(int width, int height, byte[] rgba);
}
