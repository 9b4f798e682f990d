package engine.host;

import java.io.File;

/** Movies over the game. The desktop shows none, but tells start and end: a story waits for them. */
public final class ZVVideoPlayer {
    private ZVVideoPlayer() {}

    /** A name among the downloaded contents. */
    public static void playMovieWithFile(String name) {
        final boolean found = new File(Store.cacheFolder(), name).isFile();
        Main.note((found ? "movie: " : "movie is missing: ") + name);
        final Thread player = new Thread(() -> {
            nativeStart();
            nativeFinish();
        }, "movie");
        player.setDaemon(true);
        player.start();
    }

    private static native void nativeStart();
    private static native void nativeFinish();
}
