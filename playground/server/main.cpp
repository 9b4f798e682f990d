// Starts the servers and with them the command given; they end with it. Without a command it tells the settings by
// which a game finds them, and stays.
#include "playground/server/StandIn.h"

#include <sys/prctl.h>
#include <sys/wait.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <utility>
#include <vector>

namespace {
using Variables = std::vector<std::pair<std::string, std::string>>;

// The one list of names for both uses: the environment of the command and the printed exports.
Variables variablesOf(const Zelvan::Settings& settings) {
    return {{"GAME_ACCOUNT_API", settings.accountApi},
            {"GAME_ACCOUNT_WEB", settings.accountWeb},
            {"GAME_CUSTOMER_SERVICE", settings.customerService},
            {"GAME_CDN", settings.cdn},
            {"GAME_CERTIFICATES", settings.certificates},
            {"GAME_GATEWAY_PORT", std::to_string(settings.gatewayPort)},
            {"GAME_REPORT_PORT", std::to_string(settings.reportPort)},
            {"GAME_DOWNLOAD_LOG", settings.downloadLog}};
}

int run(char** command) {
    const pid_t game = fork();
    if (game == 0) {
        // Set after the fork, as a child doesn't inherit it; it outlasts the exec.
        prctl(PR_SET_PDEATHSIG, SIGTERM);  // it ends with its servers
        execvp(command[0], command);
        std::perror(command[0]);
        // Not exit, which would run the servers' cleanup in the copied process. 127 is what a
        // shell gives for a command not found.
        _exit(127);
    }
    // Only after the fork: an ignored signal stays ignored through exec, and the game would then
    // miss Ctrl-C.
    std::signal(SIGINT, SIG_IGN);  // the game is told too, and ends us
    int state = 0;
    while (waitpid(game, &state, 0) < 0) {
    }
    // As a shell reports it: a game ended by SIGTERM (15) gives 143.
    return WIFEXITED(state) ? WEXITSTATUS(state) : 128 + WTERMSIG(state);
}
}  // namespace

int main(int count, char** arguments) {
    const bool isForNewcomers = count > 1 && std::string(arguments[1]) == "--new";
    // Moves everything on by one, so that DATA is arguments[1] with or without "--new".
    count -= isForNewcomers;
    arguments += isForNewcomers;
    if (count < 3) {
        std::fputs("stand_in [--new] DATA DOWNLOADS [COMMAND…], from the project's folder\n", stderr);
        return 2;
    }
    try {
        StandIn servers({"playground/answers", "src/protocol/messages", arguments[2], arguments[1]});
        servers.mixLuck();
        // No player has called yet, so this holds for those to come.
        if (isForNewcomers) servers.set("veteran", false);
        for (const auto& [name, value] : variablesOf(servers.settings())) {
            // Must come before run, whose child inherits the environment.
            setenv(name.c_str(), value.c_str(), 1);
            if (count == 3) std::printf("export %s='%s'\n", name.c_str(), value.c_str());
        }
        if (count > 3) return run(arguments + 3);
        // Output into a pipe or file would otherwise stay in the buffer during pause.
        std::fflush(stdout);
        pause();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
    }
    return 1;
}
