package engine.host;

/** The progress dialog over the game; closing it once ends any number of shows. */
public final class Activity {
    private Activity() {}

    public static void showProgressDialog_handler(String title, String message) {
        Main.note("progress dialog: " + title + " " + message);
    }

    public static void dismissProgressDialog_handler() {}
}
