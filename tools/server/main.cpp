// with-server GAME [OPTION...]
//
// Becomes the game, with a stand-in server beside it that ends when the game does. Starts none if the options name a
// server themselves.

#include "App/CommandLine.h"
#include "Engine/Platform/TemporaryFolder.h"
#include "server/StandInServer.h"

#include <csignal>
#include <cstdio>
#include <optional>
#include <sys/prctl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

[[noreturn]] void BecomeGame(std::vector<const char*> command) {
    command.push_back(nullptr);
    execv(command.front(), const_cast<char* const*>(command.data()));
    throw engine::Error("Failed to start '" + std::string(command.front()) + "'.");
}

// Signals of the terminal are meant for the game, which may still want to talk while it quits.
void ServeWhileAlive(vtl::server::StandInServer& server, pid_t game) {
    umask(077); // what players send is nobody else's business
    sigset_t end;
    sigemptyset(&end);
    sigaddset(&end, SIGTERM);
    sigprocmask(SIG_BLOCK, &end, nullptr);
    std::signal(SIGINT, SIG_IGN);
    std::signal(SIGHUP, SIG_IGN);
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    if (getppid() == game) {
        server.Start();
        sigwaitinfo(&end, nullptr);
    }
}

void Run(std::vector<const char*> command) {
    vtl::Options options;
    try {
        options = vtl::ParseCommandLine(std::span(command).subspan(1));
    } catch (const vtl::UsageError&) {
        BecomeGame(command); // which tells what is wrong
    }
    if (options.wantsHelp || !options.server.empty()) {
        BecomeGame(command);
    }
    std::optional<engine::TemporaryFolder> scriptFolder;
    if (!options.script.empty() && options.dataFolder.empty()) {
        options.dataFolder = scriptFolder.emplace().GetPath();
    }
    vtl::server::StandInServer server(vtl::GetContentFolder(options), vtl::GetDataFolder(options) + "/server");
    const pid_t game = getpid();
    if (fork() == 0) {
        ServeWhileAlive(server, game);
        return;
    }
    const std::string url = server.GetUrl();
    command.insert(command.end(), {"--server", url.c_str()});
    BecomeGame(command);
}

} // namespace

int main(int count, char** arguments) {
    try {
        if (count < 2) {
            throw engine::Error("usage: with-server GAME [OPTION...]");
        }
        Run({arguments + 1, arguments + count});
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", engine::Describe(error).c_str());
        return 1;
    }
}
