package engine.host;

/** Regular expressions, by the same code that answers without Java. */
public final class ZVRegex {
    private ZVRegex() {}

    public static native byte[][] javaRegexStringMatches(String pattern, String text, int option);
    public static native byte[] javaRegexStringReplace(String pattern, String text, String replacement);
}
