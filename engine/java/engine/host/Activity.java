package engine.host;

/** What the phone has beside the game: a progress dialog (closing it once ends any number of shows) and a button. */
public final class Activity {
    private Activity() {}

    public static void showProgressDialog_handler(String title, String message) {
        Main.note("progress dialog: " + title + " " + message);
    }

    public static void dismissProgressDialog_handler() {}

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
