package engine.host;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.io.File;
import java.io.IOException;
import java.io.Reader;
import java.io.Writer;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardCopyOption;
import java.nio.file.attribute.PosixFilePermissions;
import java.util.Properties;
import java.util.UUID;
import java.util.function.Supplier;

/** Named texts that outlive the program, in a file that only its owner reads: it holds the login. */
final class Store {
    private static final String inMemoryOnly = "inMemOnly.";

    private static Path folder = Path.of(System.getProperty("engine.data", "build/data"));
    private static Properties kept;
    private static final Properties inMemory = new Properties();

    private Store() {}

    static synchronized void setFolder(Path data) {
        folder = data;
        kept = null;
    }

    static synchronized String get(String name) {
        return (name.startsWith(inMemoryOnly) ? inMemory : kept()).getProperty(name, "");
    }

    static synchronized void set(String name, String value) {
        if (name.startsWith(inMemoryOnly)) {
            inMemory.setProperty(name, value);
            return;
        }
        if (!value.equals(kept().setProperty(name, value))) save();
    }

    /** Made at the first call and the same ever after. */
    static synchronized String once(String name, Supplier<String> make) {
        if (get(name).isEmpty()) set(name, make.get());
        return get(name);
    }

    static String uuid(String name) {
        return once(name, () -> UUID.randomUUID().toString());
    }

    /** Ends with a slash. */
    static synchronized String cacheFolder() {
        final File cache = folder.resolve("cache").toAbsolutePath().toFile();
        cache.mkdirs();
        return cache + "/";
    }

    private static Path file() {
        return folder.resolve("properties");
    }

    private static Properties kept() {
        if (kept != null) return kept;
        kept = new Properties();
        if (!Files.exists(file())) return kept;
        try (Reader reader = Files.newBufferedReader(file(), UTF_8)) {
            kept.load(reader);
        } catch (IOException | IllegalArgumentException e) {
            Main.note("can't read " + file() + ": " + e);
        }
        return kept;
    }

    private static void save() {
        try {
            Files.createDirectories(folder);
            final var owner = PosixFilePermissions.asFileAttribute(PosixFilePermissions.fromString("rw-------"));
            final Path fresh = Files.createTempFile(folder, "properties", null, owner);
            try (Writer writer = Files.newBufferedWriter(fresh, UTF_8)) {
                kept.store(writer, null);
            }
            Files.move(fresh, file(), StandardCopyOption.REPLACE_EXISTING, StandardCopyOption.ATOMIC_MOVE);
        } catch (IOException e) {
            Main.note("can't write " + file() + ": " + e);
        }
    }
}
