/*
 * Gathers what Linux tells of the machine into the DeviceFacts and hands web addresses to the
 * user's browser. The constructor reads the facts once, from system calls, files and the
 * environment; a file that can't be read leaves its fact empty. Screen and graphics keep their
 * defaults here.
 */
#include "Engine/Platform/Device.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

#include <array>
#include <cstdlib>
#include <fstream>
#include <thread>

#include <spawn.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>
#include <sys/wait.h>

namespace engine {
namespace {

std::string ReadProcessorName() {
    std::ifstream file("/proc/cpuinfo");
    // The file repeats this line for the logical processors, so the first is enough. Some
    // processors have no such line, and the name stays empty.
    for (std::string line; std::getline(file, line);) {
        if (line.starts_with("model name")) {
            return std::string(Trim(line.substr(line.find(':') + 1)));
        }
    }
    return {};
}

std::string ReadMachineId() {
    std::ifstream file("/etc/machine-id");
    std::string id;
    std::getline(file, id);
    return id;
}

// "en_GB.UTF-8" -> "en-GB"; empty for the locale of programs.
std::string ReadLanguage() {
    // The first variable that is set and not empty decides. If LC_ALL is "C.UTF-8", it is cut to
    // "C" and gives no language, even if LANG names one.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        if (value && *value) {
            const std::string_view language(value);
            const auto plain = std::string(language.substr(0, language.find_first_of(".@")));
            return plain == "C" || plain == "POSIX" ? std::string() : ReplaceAll(plain, "_", "-");
        }
    }
    return {};
}

bool IsWebAddress(std::string_view address) {
    return address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
}

} // namespace

DesktopDevice::DesktopDevice() {
    DeviceFacts& facts = ChangeFacts();
    utsname system{};
    uname(&system);
    facts.name = system.nodename;
    facts.model = system.machine;
    facts.operatingSystem = std::string(system.sysname) + " " + system.release;
    facts.uniqueId = ReadMachineId();
    facts.processor = ReadProcessorName();
    struct sysinfo memory{};
    sysinfo(&memory);
    // The product is taken before the shift: 8589934592 bytes >> 20 are 8192 megabytes.
    facts.systemMemoryInMegabytes = int(memory.totalram * memory.mem_unit >> 20);
    if (const auto language = ReadLanguage(); !language.empty()) {
        facts.languages = {language};
        const auto dash = language.find('-');
        facts.country = dash == std::string::npos ? std::string() : language.substr(dash + 1);
    }
}

void DesktopDevice::OpenAddress(const std::string& address) {
    if (!IsWebAddress(address)) {
        Log::Warning("[DesktopDevice] Refused to open '{}': not a web address.", address);
        return;
    }
    // The address is an argument of its own and passes through no shell here. The list must end
    // with a null.
    std::array<char*, 3> arguments = {const_cast<char*>("xdg-open"), const_cast<char*>(address.c_str()), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) {
        Log::Warning("[DesktopDevice] Failed to open '{}': no browser found.", address);
        return;
    }
    // A child that has ended stays a zombie until somebody waits for it. The detached thread does
    // so without holding up the caller.
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
}

} // namespace engine
