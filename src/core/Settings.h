// Where the game's services are and what it calls itself. The defaults are the released game's; a local run changes
// them before the first use: GAME_SETTINGS names a file of "name value" lines, and a variable GAME_<NAME> holds over
// it.
#pragma once

#include <string>

namespace Zelvan {

struct Settings {
    // The publisher's hosts, filled in when the game is packed.
    std::string accountApi = "https://api.game.example";
    std::string accountWeb = "https://account.game.example";
    std::string forum = "http://forum.game.example/qnt/";
    std::string cdn = "http://cdn.game.example/qntios/5.2_Android_Cdn";
    std::string customerService = "https://service.game.example";
    // Authorities that https trusts, a file in PEM form; "": the system's own.
    std::string certificates;

    int gatewayPort = 8181;  // of both gateways; the chosen server's own port travels in the handshake
    int reportPort = 80;     // battle reports, on the game's host

    int clientVersion = 4889;
    std::string shortVersion = "5.2";
    std::string appId = "qnta";

    std::string downloadLog = "/mnt/sdcard/ZVDownloadLog.txt";
    int swapKey = 0x5A;  // shared with the Java side; it hides nothing from anyone who looks
};

const Settings& settings();

// Tests: as if the game started with these.
void changeSettings(const Settings& settings);

}  // namespace Zelvan
