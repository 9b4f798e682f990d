// The waiting screen. Before the game it logs in to the account service, connects the gateway and lets the player in;
// before the realm it does the same there; between two scenes it fetches the files of the next one.
#pragma once

#include "network/ZVHTTPRequestDelegate.h"
#include "network/ZVNetworkDelegateMethods.h"
#include "scene/ZVScene.h"

#include <atomic>
#include <string>

namespace engine {
class Label;
}

namespace Zelvan {

class ZVUIBase;

class ZVScene_Loading : public ZVScene,
                        public ZVHTTPRequestDelegate,
                        public ZVNetworkDelegateMethods,
                        public ZVStNetworkDelegateMethods {
public:
    ZVScene_Loading();
    ~ZVScene_Loading() override;

    // A second login while the files come leads to one scene, not to two.
    bool prepareResource(const std::string& list, ZVSceneType kind) override;

    bool getStopPrepare() const { return stopPrepare_; }
    void tellRefusal(const std::string& why);  // the gateway's; it stands there until the next attempt

    void httpReturnError(ZVHTTPRequest* request, int code) override;
    void didReceiveResponseWithJSON(ZVHTTPRequest* request, Object* json) override;
    void didConnectToHost(ZVNetwork* network) override;
    void didDisonnectToHost(ZVNetwork* network) override;
    void didConnectToStHost(ZVStNetwork* network) override;
    void didDisonnectToStHost(ZVStNetwork* network) override;

    void onExit() override;

protected:
    void loadingScene() override;

private:
    void buildFace();
    void setLoadingBarText(const std::string& text);
    bool isShown() const;  // false once the next scene has been made

    void try_logon_and_connect_server();
    void schedule_connect_to_server();
    void connectToServer(float);
    void doConnect(int port, const std::string& hash, long time, const std::string& host);
    void tryLater(const std::string& status = "");
    void giveUpSilence(float);

    void try_logon_st_world();
    void connectToSTWorld(float);

    void finishPreparing(const std::string& list, ZVSceneType kind);
    void handDelegatesBack();

    std::string status_;
    Label* statusLabel_ = nullptr;
    ZVUIBase* progress_ = nullptr;  // child
    const bool isLogin_;
    int attempts_ = 0;       // to log on, since the gateway last answered
    std::string preparing_;  // the list whose files are being fetched
    std::atomic<bool> stopPrepare_ = false;
};

}  // namespace Zelvan
