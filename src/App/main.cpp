/*
 * Parses the arguments, then shows the help, plays a script or runs the program, and turns the
 * outcome into an exit code: 0 for success, 1 for a failure, 2 for wrong arguments.
 */
#include "App/CommandLine.h"
#include "App/Program.h"
#include "App/Script/ScriptPlayer.h"
#include "Engine/Platform/Heap.h"

#include <cstdio>
#include <exception>

int main(int count, char** arguments) {
    engine::Heap::KeepLean();
    try {
        // The first argument is the program's own name and is left out.
        const auto options = vtl::ParseCommandLine({arguments + 1, arguments + count});
        if (options.wantsHelp) {
            std::fputs(vtl::GetHelp().c_str(), stdout);
            return 0;
        }
        if (!options.script.empty()) {
            vtl::PlayScript(options);
            return 0;
        }
        return vtl::Program(options).Run() ? 0 : 1;
    } catch (const vtl::UsageError& error) {
        std::fprintf(stderr, "%s See --help.\n", error.what());
        return 2;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", engine::Describe(error).c_str());
        return 1;
    }
}
