/*
 * Passes the game's wishes to static-looking Java entry points by class name, method name and JNI
 * signature, and brings their answers back. Calls without an answer go through tell; the others
 * put a fixed value in place of a missing one. Calls that open a screen over the game first ask
 * isComing, which swallows a repeated tap. Apart from that memory of the last screen nothing is
 * kept here.
 */
#include "core/java/ZVJniCommon.h"

#include "core/Names.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Jni.h"

namespace Zelvan {

namespace {
// Java classes and methods are found by these strings at run time, so a name changed on one side
// only is not noticed by the compiler.
constexpr char common[] = "ZVJniCommon", activity[] = "Activity", web[] = "ZVWebControler";
// JNI signatures: the arguments stand in the brackets, the result behind them. V is no result, J a
// 64-bit integer, and an object is written as L, its class and a semicolon.
constexpr char nothing[] = "()V", text[] = "(Ljava/lang/String;)V",
               twoTexts[] = "(Ljava/lang/String;Ljava/lang/String;)V", textOfNumber[] = "(J)Ljava/lang/String;";

// The arguments must match the signature in number, order and type; the compiler can't compare
// them with a string. Whether the call succeeded is not reported.
template <class... Arguments>
void tell(const char* type, const char* method, const char* signature, Arguments... arguments) {
    Jni::call<Jni::Nothing>(type, method, signature, std::move(arguments)...);
}

// What Java lays over the game takes a moment to come, and an impatient finger taps again.
bool isComing(const std::string& screen) {
    constexpr long long moment = 2'000'000;  // microseconds
    static std::string last;
    static long long openedAt = 0;
    const long long now = Clock::microseconds(), since = now - openedAt;
    if (screen == last && since >= 0 && since < moment) return true;  // the clock may have been set back
    last = screen;
    openedAt = now;
    return false;
}

std::string buttonText(const char* method, long long button) {
    return Jni::call<std::string>(common, method, textOfNumber, button).value_or("");
}
}  // namespace

// Answers -1 when Java gives no value.
int ZVJniCommon::getNetState() {
    return Jni::call<int>(common, "getNetState", "()I").value_or(-1);
}
// For Java methods that take nothing and return a byte array, "()[B". A missing answer reads "N/A"
// and not "", so callers that test for an empty string will miss it.
std::string ZVJniCommon::getStandardJniByteToString(const std::string& method) {
    return Jni::call<std::string>(common, method.c_str(), "()[B").value_or("N/A");
}
std::string ZVJniCommon::getCacheDir() {
    return getStandardJniByteToString("getCacheDir");
}
std::string ZVJniCommon::getUniqueAppUUID() {
    return getStandardJniByteToString("getUniqueAppUUID");
}
std::string ZVJniCommon::getUniqueDeviceUUID() {
    return getStandardJniByteToString("getUniqueDeviceUUID");
}
std::string ZVJniCommon::getUniqueAndroidUUID() {
    return getStandardJniByteToString("getUniqueAndroidUUID");
}
std::string ZVJniCommon::getUniqueMacAddress() {
    return getStandardJniByteToString("getUniqueMacAddress");
}
std::string ZVJniCommon::getPromSource() {
    return getStandardJniByteToString("getPromSource");
}
std::string ZVJniCommon::getAdpath() {
    return getStandardJniByteToString("getAdpath");
}

// Unlike the getters above, a missing answer is "" here, which can't be told from a property that
// is empty.
std::string ZVJniCommon::getPropertyOfKey(const std::string& key) {
    return Jni::call<std::string>(common, "getPropertyOfKey", "(Ljava/lang/String;)Ljava/lang/String;", key)
        .value_or("");
}
void ZVJniCommon::setPropertyOfKey(const std::string& key, const std::string& value) {
    tell(common, "setPropertyOfKey", twoTexts, key, value);
}

void ZVJniCommon::showProgressDialog(const std::string& title, const std::string& message) {
    tell(activity, "showProgressDialog_handler", twoTexts, title, message);
}
// The Java method says dismiss where this one says close; the two names have to be kept apart when
// searching.
void ZVJniCommon::closeProgressDialog() {
    tell(activity, "dismissProgressDialog_handler", nothing);
}
void ZVJniCommon::show_toast() {
    tell(common, "show_toast", nothing);
}
void ZVJniCommon::WebViewLoadUrl(const std::string& url) {
    tell(web, "loadUrl", text, url);
}
void ZVJniCommon::WebViewClose() {
    tell(web, "closeWebView", nothing);
}
// The address itself is the screen's name, so only the same address is held back; another one
// opens at once.
void ZVJniCommon::WebViewOpenExtUrl(const std::string& url) {
    if (!isComing(url)) tell(common, "WebViewOpenExtUrl", text, url);
}

void ZVJniCommon::showAccountCenter() {
    if (!isComing("account centre")) tell(common, "showAccountCenter", nothing);
}
void ZVJniCommon::accountLogout() {
    tell(common, "accountLogout", nothing);
}
// The Java method has a longer name than this one, and the string must keep that spelling.
void ZVJniCommon::sendACOtherOrder(int order) {
    tell(common, "sendAccounterOtherOrder", "(I)V", order);
}
// The name is fixed, so a second tap within two seconds is swallowed even for another character.
void ZVJniCommon::showPurchaseUI(const std::string& characterUuid) {
    if (!isComing("purchases")) tell(common, "showPurchaseUI", text, characterUuid);
}
void ZVJniCommon::startLianyunPay(const std::string& platform, const std::string& second, const std::string& third,
                                  const std::string& fourth, const std::string& fifth, const std::string& sixth,
                                  const std::string& seventh) {
    // Only the platform counts: a second call for it within two seconds is dropped, even when the
    // other six texts differ. The words in front keep it apart from the name used by
    // showPurchaseUI.
    if (isComing("purchases by " + platform)) return;
    tell(common, "startLianyunPay",
         "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;"
         "Ljava/lang/String;Ljava/lang/String;)V",
         platform, second, third, fourth, fifth, sixth, seventh);
}

// The -1 for a missing answer differs from 0 buttons, yet a loop that counts up from 0 runs for
// neither.
int ZVJniCommon::getSystemPanelExtButtonCount() {
    return Jni::call<int>(common, "getSystemPanelExtButtonCount", "()I").value_or(-1);
}
std::string ZVJniCommon::getSystemPanelExtButtonText(long long button) {
    return buttonText("getSystemPanelExtButtonText", button);
}
std::string ZVJniCommon::getSystemPanelExtButtonImgFileName(long long button) {
    return buttonText("getSystemPanelExtButtonImgFileName", button);
}
std::string ZVJniCommon::getSystemPanelExtButtonImgPlist(long long button) {
    return buttonText("getSystemPanelExtButtonImgPlist", button);
}
// Takes a button number of the same 64-bit kind as the three getters above, and Java gets it
// unchanged.
void ZVJniCommon::systemPanelExtButtonCallback(long long button) {
    tell(common, "systemPanelExtButtonCallback", "(J)V", button);
}

// The value goes last and as J, so it must stay a 64-bit integer here too.
void ZVJniCommon::trackEvent(const std::string& category, const std::string& action, const std::string& label,
                             long long value) {
    tell(common, "trackEvent", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;J)V", category, action, label,
         value);
}
// Price and quantity are both J, so swapping them would still match the signature and go
// unnoticed.
void ZVJniCommon::trackTransaction(const std::string& order, const std::string& item, const std::string& category,
                                   long long price, long long quantity) {
    tell(common, "trackTransaction", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;JJ)V", order, item,
         category, price, quantity);
}
void ZVJniCommon::trackView(const std::string& page) {
    tell(common, "trackView", text, page);
}
void ZVJniCommon::trackInfo(const std::string& info) {
    tell(common, "trackInfo", text, info);
}

}  // namespace Zelvan
