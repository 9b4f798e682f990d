package engine.host;

import static java.nio.charset.StandardCharsets.UTF_8;

/** What the game asks of the phone. No method waits for the game: its thread may be the one that asks. */
public final class ZVJniCommon {
    private static final int network = 1;
    // What phones tell since they stopped telling the real one.
    private static final String macAddress = "02:00:00:00:00:00";

    private ZVJniCommon() {}

    public static byte[] getCacheDir() { return Store.cacheFolder().getBytes(UTF_8); }
    public static byte[] getUniqueAppUUID() { return Store.uuid("host.app").getBytes(UTF_8); }
    public static byte[] getUniqueDeviceUUID() { return Store.uuid("host.device").getBytes(UTF_8); }
    public static byte[] getUniqueAndroidUUID() { return Store.uuid("host.android").getBytes(UTF_8); }
    public static byte[] getUniqueMacAddress() { return macAddress.getBytes(UTF_8); }
    public static byte[] getPromSource() { return new byte[0]; }
    public static byte[] getAdpath() { return new byte[0]; }
    public static int getNetState() { return network; }

    public static String getPropertyOfKey(String name) { return Store.get(name); }
    public static void setPropertyOfKey(String name, String value) { Store.set(name, value); }

    // Partner channels add buttons to the system menu; the desktop adds none.
    public static int getSystemPanelExtButtonCount() { return 0; }
    public static String getSystemPanelExtButtonText(long button) { return ""; }
    public static String getSystemPanelExtButtonImgFileName(long button) { return ""; }
    public static String getSystemPanelExtButtonImgPlist(long button) { return ""; }
    public static void systemPanelExtButtonCallback(long button) {}

    public static void WebViewOpenExtUrl(String address) {
        Main.note("browser: " + ZVWebControler.withoutQuery(address));
    }
    public static void show_toast() { Main.note("toast: no network"); }
    public static void showPurchaseUI(String character) { Main.note("purchase"); }
    public static void showAccountCenter() { Main.note("account centre"); }
    public static void accountLogout() {
        Store.set("inMemOnly.user_id", "");
        Main.note("logged out of the account centre");
    }
    public static void sendAccounterOtherOrder(int order) { Main.note("account centre, order " + order); }

    /** The arguments name the player and his login, so only the platform is told. */
    public static void startLianyunPay(String platform, String a, String b, String c, String d, String e, String f) {
        Main.note("payment by " + platform);
    }

    public static void trackEvent(String category, String action, String label, long value) {
        Main.note("event: " + category + ", " + action + ", " + label + ", " + value);
    }
    public static void trackTransaction(String order, String item, String category, long price, long quantity) {
        Main.note("purchased: " + quantity + " " + item + " for " + price);
    }
    public static void trackView(String name) { Main.note("page: " + name); }
    public static void trackInfo(String text) { Main.note("info: " + text); }

    // The game's side.
    public static native int getJniLocalVersion();
    public static native String getJniShortVersion();
    public static native String getJniAppName();
    public static native void continueGame();
    public static native void decodeJXR(byte[] name);
    public static native void reconnect();
    public static native void webviewCallbackLoadUrl(byte[] address, byte[] page);
    public static native void jniOnLowMemory();
    public static native byte[] swapData(byte[] data, boolean direction);
    public static native boolean isInGameLoading();
    public static native void sendStartPractice();
    public static native boolean couldStartPractice();
}
