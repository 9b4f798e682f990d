package engine.host;

/** What the phone has beside the game: a progress dialog, a keyboard and a button. */
public final class Activity {
    private Activity() {}

    public static void showProgressDialog_handler(String title, String message) {
        Main.note("progress dialog: " + title + " " + message);
    }

    /** Once ends any number of shows. */
    public static void dismissProgressDialog_handler() {}

    /**
     * A phone opens its keyboard on this text (UTF-8), answers true and reports its moves and every edit to Renderer.
     * False: there is none, and the engine pretends one.
     */
    public static boolean showKeyboard(byte[] text) { return false; }

    /** True when the phone has a keyboard and reports its going. */
    public static boolean hideKeyboard() { return false; }

    /** The button for idle practice; the game has none of its own. */
    public static void pressPractice() {
        try {
            if (ZVJniCommon.couldStartPractice()) ZVJniCommon.sendStartPractice();
            else Main.note("no idle practice here");
        } catch (UnsatisfiedLinkError e) {
            Main.note("no idle practice without the game");  // the demo, for one
        }
    }
}
