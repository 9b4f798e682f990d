// A phone with the game on it, and its servers on this machine.
#pragma once

#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "Descriptions.h"
#include "engine/text/Label.h"
#include "login/ZVScene_Loading.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "playground/server/StandIn.h"
#include "tests/support/FileServer.h"
#include "tests/support/Installation.h"
#include "tests/support/ServerReply.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestWorld.h"

#include <chrono>
#include <optional>

namespace Zelvan {

// Gives each scene type a plain function that makes it, which is the form registerScene is given.
template <class S>
ZVSceneBase* newScene() {
    return new S;
}

class GamePhone {
public:
    // Copied before start() changes the settings, so that the destructor can restore them.
    const Settings released = settings();
    Installation files;
    // Optional, so that the game can be switched off and on again while its files stay.
    std::optional<TestWorld> world;

    GamePhone() {
        Files::setWritablePath(files.folder);
        // Only loading is the real scene. The places behind it are plain scenes, enough to see
        // that the game got there.
        ZVWorld::registerScene(sceneLoading, newScene<ZVScene_Loading>);
        for (const ZVSceneType kind : places) ZVWorld::registerScene(kind, newScene<ZVScene>);
    }
    ~GamePhone() {
        // The game goes first, while its scenes, settings and files are still in place.
        switchOff();
        for (const ZVSceneType kind : places) ZVWorld::registerScene(kind, nullptr);
        ZVWorld::registerScene(sceneLoading, nullptr);
        changeSettings(released);
        Files::setWritablePath("");
    }

    void start(const Settings& settings) {
        // The settings and the files must be ready before the world is made, which is why
        // switchOn() comes last.
        changeSettings(settings);
        files.start();
        switchOn();
    }
    void switchOn() {
        ZVGameAccountDelegate::_instance()->setAccountCentrePlugin(RQAccountCentre::_instance());
        world.emplace();
    }
    void switchOff() {
        // The world goes before the connections and the account that it may still use. Resetting
        // an empty world does nothing, so a phone that is already off can come through here again.
        world.reset();
        ZVNetwork::_purgeRelease();
        ZVStNetwork::_purgeRelease();
        ZVGameAccountDelegate::_instance()->release();
    }

    // Game time goes faster than the servers': ten frames a second of it, each a real millisecond.
    static void pass(float seconds) {
        // One second takes about ten steps; rounding of 0.1 may add one. Zero or less takes none.
        for (; seconds > 0; seconds -= 0.1f) step();
    }
    static bool reaches(ZVSceneType kind) {
        // Measured in real time, because the servers answer in real time. The scene is checked
        // before each step, so one that is already there needs no frame.
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (std::chrono::steady_clock::now() < deadline) {
            const auto* scene = dynamic_cast<ZVSceneBase*>(Director::getRunningScene());
            if (scene && scene->getSceneType() == kind) return true;
            step();
        }
        return false;
    }
    // Looks only at the direct children of the scene and compares the whole text. A scene must be
    // running.
    static bool shows(const std::string& text) {
        for (Node* child : Director::getRunningScene()->getChildren())
            if (auto* label = dynamic_cast<Label*>(child); label && label->getString() == text) return true;
        return false;
    }

private:
    static constexpr ZVSceneType places[] = {scenePlayerSelection, sceneCity, sceneFairyLand};

    static void step() {
        // The pause gives the servers' threads time to answer between two frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Director::frame(0.1f);
    }
};

// How the messages look on the line. The same for all tests.
inline const std::string& descriptions() {
    // Both statics are made once, on the first call, and the folder lasts until the program ends,
    // so links to it stay good in all tests.
    static const TemporaryFolder folder;
    static const std::string path = [] {
        for (const messages::Module& module : allMessages())
            for (const auto& [name, text] : messages::descriptionsOf(module)) folder.write(name, text);
        return folder.path;
    }();
    return path;
}

struct ServedPhone : GamePhone {
    std::string street;  // what the town needs, under its name on the download server
    std::optional<StandIn> servers;

    explicit ServedPhone(bool isVeteran = true) {
        // The index promises a picture that isn't installed, under the name that list() returns.
        // The same name is used in the downloads folder, so the town can only get it from there.
        ArchiveWriter index(1);
        street = index.list("street.png", "stones");
        files.write("assets/base.dat", index.archive());
        files.write("assets/town_1.plist",
                    "<plist><dict><key>a</key><dict><key>file</key><string>street.png</string></dict></dict></plist>");
        files.write("downloads/" + street, "stones");
        // A link spares each phone its own copy of the descriptions.
        std::filesystem::create_directory_symlink(descriptions(), files.assets + "Protocols");
        startServers();
        // Must be set before the game starts and asks the servers. They are up already, because
        // their settings are what start() needs.
        servers->set("veteran", isVeteran);
        start(servers->settings());
    }
    void startServers() {
        // Calling this again stops the old servers before the new ones start. The last folder
        // stays the same, and the settings are changed afterwards because they come from the new
        // servers.
        servers.emplace(StandIn::Folders{"playground/answers", "src/protocol/messages", files.folder + "downloads",
                                         files.folder + "servers"});
        changeSettings(servers->settings());
    }
};

}  // namespace Zelvan
