// What the game asks of the phone's Java side. Where Java has no answer, texts are "" ("N/A" for the device's own),
// numbers -1, and commands do nothing. Any thread.
#pragma once

#include <string>

namespace Zelvan {

class ZVJniCommon {
public:
    // The phone.
    static int getNetState();  // 2: a network for large downloads
    static std::string getCacheDir();
    static std::string getUniqueAppUUID();
    static std::string getUniqueDeviceUUID();
    static std::string getUniqueAndroidUUID();
    static std::string getUniqueMacAddress();
    static std::string getPromSource();
    static std::string getAdpath();
    static std::string getStandardJniByteToString(const std::string& method);

    // Named texts that Java keeps; those that begin with "inMemOnly." only while the game runs.
    static std::string getPropertyOfKey(const std::string& key);
    static void setPropertyOfKey(const std::string& key, const std::string& value);

    // Over the game and outside of it.
    static void showProgressDialog(const std::string& title, const std::string& message);
    static void closeProgressDialog();
    static void show_toast();
    static void WebViewLoadUrl(const std::string& url);
    static void WebViewClose();
    static void WebViewOpenExtUrl(const std::string& url);

    // Partner platforms: accounts, payment, their buttons in the system menu.
    static void showAccountCenter();
    static void accountLogout();
    static void sendACOtherOrder(int order);
    static void showPurchaseUI(const std::string& characterUuid);
    static void startLianyunPay(const std::string& platform, const std::string& second, const std::string& third,
                                const std::string& fourth, const std::string& fifth, const std::string& sixth,
                                const std::string& seventh);
    static int getSystemPanelExtButtonCount();
    static std::string getSystemPanelExtButtonText(long long button);
    static std::string getSystemPanelExtButtonImgFileName(long long button);
    static std::string getSystemPanelExtButtonImgPlist(long long button);
    static void systemPanelExtButtonCallback(long long button);

    // Statistics.
    static void trackEvent(const std::string& category, const std::string& action, const std::string& label,
                           long long value);
    static void trackTransaction(const std::string& order, const std::string& item, const std::string& category,
                                 long long price, long long quantity);
    static void trackView(const std::string& page);
    static void trackInfo(const std::string& text);
};

}  // namespace Zelvan
