package engine.host;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.nio.file.Path;
import java.util.ArrayDeque;
import java.util.List;

/** Plays the game on a desktop: one thread opens the view, starts the game and draws its frames, as on a phone. */
public final class Main {
    private static final String usage =
        "[--shot FILE] [--seconds N] [--size WIDTHxHEIGHT] [--assets FOLDER] [--data FOLDER]";
    private static final long frameNanos = 1_000_000_000L / 30;
    private static final int practiceKey = 2;  // F2

    private int width = 960, height = 640;
    private double seconds;  // 0: until the window is closed
    private String shot = "", assets = "", data = "build/data";
    private String[] orders;  // all after "--": for a library that plays by itself and makes its own frames

    private Main(List<String> arguments) {
        final var left = new ArrayDeque<>(arguments);
        while (!left.isEmpty() && !left.peek().equals("--")) set(left.remove(), left.isEmpty() ? "" : left.remove());
        if (left.poll() != null) orders = left.toArray(new String[0]);
        if (!shot.isEmpty() && seconds == 0) seconds = 1;
    }

    private void set(String option, String value) {
        if (value.isEmpty()) throw new IllegalArgumentException(option);
        switch (option) {
            case "--shot": shot = value; break;
            case "--seconds": seconds = Double.parseDouble(value); break;
            case "--assets": assets = value; break;
            case "--data": data = value; break;
            case "--size":
                width = Integer.parseInt(value.split("x", 2)[0]);
                height = Integer.parseInt(value.split("x", 2)[1]);
                break;
            default: throw new IllegalArgumentException(option);
        }
    }

    private boolean play() throws InterruptedException {
        Store.setFolder(Path.of(data));
        open(shot.isEmpty() && orders == null, width, height, bytes(assets), bytes(data));
        if (orders != null) end(drive(orders));
        Renderer.nativeInit(width, height);

        final long start = System.nanoTime();
        long next = start;
        while (!isClosed() && (seconds == 0 || System.nanoTime() - start < seconds * 1e9)) {
            if (takeFunctionKey() == practiceKey) Activity.pressPractice();
            Renderer.nativeFrame();
            next = Math.max(next + frameNanos, System.nanoTime());
            Thread.sleep(Math.max(0, next - System.nanoTime()) / 1_000_000);
        }
        final boolean saved = shot.isEmpty() || savePng(bytes(shot));
        Renderer.nativePause();
        Renderer.nativeFrame();
        return saved;
    }

    /** What a phone would show outside the game. */
    static void note(String line) {
        System.err.println("[host] " + line);
    }

    private static byte[] bytes(String path) {
        return Path.of(path).toAbsolutePath().toString().getBytes(UTF_8);
    }

    private static native void open(boolean shown, int width, int height, byte[] assets, byte[] data);
    private static native int drive(String[] orders);
    private static native boolean isClosed();
    private static native int takeFunctionKey();
    private static native boolean savePng(byte[] path);
    private static native void end(int status);

    /** The library's path, then options. */
    public static void main(String[] arguments) {
        final Main main;
        try {
            main = new Main(List.of(arguments).subList(1, arguments.length));
        } catch (RuntimeException e) {
            System.err.println("usage: ./run " + usage);
            System.exit(2);
            return;
        }
        System.load(Path.of(arguments[0]).toAbsolutePath().toString());
        int status = 1;
        try {
            status = main.play() ? 0 : 1;
        } catch (Throwable e) {
            e.printStackTrace();
        }
        end(status);
    }
}
