package engine.host;

/** The web view over the game. The desktop has none: it only tells which page was asked for. */
public final class ZVWebControler {
    private ZVWebControler() {}

    public static void loadUrl(String address) {
        Main.note("web view: " + withoutQuery(address));
    }

    public static void closeWebView() {
        Main.note("web view closed");
    }

    /** Queries carry the player's token. */
    static String withoutQuery(String address) {
        return address.split("[?#]", 2)[0];
    }
}
