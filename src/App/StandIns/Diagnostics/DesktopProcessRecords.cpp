/*
 * Leaves a file behind when the process crashes and turns such files into exit records. The
 * constructor fixes the path, prepares the text and then sets the handlers; each change of the
 * summary or the metadata prepares the text again. So a handler finds all in the global lastWords
 * and adds only the signal and the stack. As that global is shared, two of these objects at once
 * would overwrite each other's words.
 */
#include "App/StandIns/Diagnostics/DesktopProcessRecords.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <fmt/format.h>

#include <array>
#include <csignal>
#include <cstring>
#include <execinfo.h>
#include <fcntl.h>
#include <ranges>
#include <sstream>
#include <sys/stat.h>
#include <tuple>
#include <unistd.h>

namespace vtl {
namespace {

constexpr std::array CrashSignals{SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT};

// A crashed process can't allocate, so all that it needs lies ready.
struct LastWords {
    std::array<char, 4096> folder, path, text;
    // Indexed by the signal's number; only the entries of CrashSignals are filled.
    std::array<struct sigaction, NSIG> handlersBefore;
    std::array<char, 64 << 10> stack; // for when the thread's own has overflowed
} lastWords;

void Prepare(std::array<char, 4096>& place, const std::string& text) {
    // copy returns how many characters it took, at most 4095 here, so the zero lands right behind
    // them and longer text is cut.
    place[text.copy(place.data(), place.size() - 1)] = 0;
}

void WriteLastWords(int signal) {
    mkdir(lastWords.folder.data(), 0700);
    // O_EXCL keeps the first crash's file: a second one finds the path taken and writes nothing.
    if (const int file = open(lastWords.path.data(), O_WRONLY | O_CREAT | O_EXCL, 0600); file >= 0) {
        // Two digits: signal 8 becomes "08 ", which ReadCrash reads as 8.
        const std::array number{char('0' + signal / 10), char('0' + signal % 10), ' '};
        std::array<void*, 64> frames{};
        std::ignore = write(file, number.data(), number.size());
        std::ignore = write(file, lastWords.text.data(), std::strlen(lastWords.text.data()));
        backtrace_symbols_fd(frames.data(), backtrace(frames.data(), int(frames.size())), file);
        close(file);
    }
    // With the earlier handler back in place, the signal's return goes there instead of round in a
    // circle.
    sigaction(signal, &lastWords.handlersBefore[signal], nullptr);
}

// A fault of the processor comes again by itself, with its true address, to whoever handled it before.
void OnCrashSignal(int signal, siginfo_t* info, void*) {
    WriteLastWords(signal);
    // Above 0 the kernel reports a fault, which recurs when the handler returns. A signal sent by
    // raise or abort would not, so it is raised again; it stays blocked until this handler is
    // done.
    if (info->si_code <= 0) {
        std::raise(signal);
    }
}

void HandleCrashSignals() {
    void* frame = nullptr;
    backtrace(&frame, 1); // the first walk loads a library, which a signal's handler must not
    // An alternate stack that is already set is kept. The setting counts for the calling thread
    // alone.
    if (stack_t present{}; sigaltstack(nullptr, &present) == 0 && present.ss_flags == SS_DISABLE) {
        const stack_t spare{.ss_sp = lastWords.stack.data(), .ss_size = lastWords.stack.size()};
        sigaltstack(&spare, nullptr);
    }
    struct sigaction action{};
    action.sa_sigaction = OnCrashSignal;
    // SA_ONSTACK moves the handler to the alternate stack, and SA_SIGINFO brings the si_code that
    // OnCrashSignal needs.
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (const int signal : CrashSignals) {
        sigaction(signal, &action, &lastWords.handlersBefore[signal]);
    }
}

// "SIGNAL PID SUMMARY", a line of metadata, then the stack.
ApplicationExitInfoData ReadCrash(const std::string& path) {
    const auto user = std::int32_t(getuid());
    ApplicationExitInfoData exit{.definingUid = user,
                                 .packageUid = user,
                                 .processName = VTLGameConstants::AppID,
                                 .realUid = user,
                                 .reason = ExitReason::CrashNative};
    std::istringstream text(engine::ReadFile(path));
    // "11 4242 level 3" gives status 11, pid 4242 and the summary "level 3".
    text >> exit.status >> exit.pid >> std::ws;
    std::getline(text, exit.processStateSummary);
    std::getline(text, exit.description);
    // Up to a zero character, which the text doesn't hold, so the stack comes whole with its line
    // breaks.
    std::getline(text, exit.traceAsString, '\0');
    if (struct stat facts{}; stat(path.c_str(), &facts) == 0) {
        // The file is written during the crash, so its time tells when that was. In milliseconds:
        // 5 s and 250,000,000 ns give 5250.
        exit.timestamp = facts.st_mtim.tv_sec * 1000 + facts.st_mtim.tv_nsec / 1'000'000;
    }
    return exit;
}

} // namespace

DesktopProcessRecords::DesktopProcessRecords()
    : _folder(engine::Application::Get().GetFiles().GetPersistentFolder() + "/crashes") {
    const double start = engine::Application::Get().GetClock().GetUtcNow().GetUnixSeconds();
    Prepare(lastWords.folder, _folder);
    Prepare(lastWords.path, fmt::format("{}/{:.0f}-{}.txt", _folder, start, getpid()));
    // Must come before the handlers are set, for a crash may call them from then on.
    PrepareLastWords();
    HandleCrashSignals();
}

DesktopProcessRecords::~DesktopProcessRecords() {
    for (const int signal : CrashSignals) {
        sigaction(signal, &lastWords.handlersBefore[signal], nullptr);
    }
}

std::vector<ApplicationExitInfoData> DesktopProcessRecords::GetExitRecords(int maxCount) {
    auto& files = engine::Application::Get().GetFiles();
    const auto names = files.List(_folder);
    std::vector<ApplicationExitInfoData> records;
    for (const std::string& name : std::views::reverse(names)) {
        // What exceeds maxCount is deleted: of 5 files with a maxCount of 3, three are read and
        // two go.
        if (std::ssize(records) < maxCount) {
            records.push_back(ReadCrash(_folder + "/" + name));
        } else {
            files.Delete(_folder + "/" + name);
        }
    }
    return records;
}

void DesktopProcessRecords::SetProcessStateSummary(const std::string& summary) {
    _summary = summary;
    PrepareLastWords();
}

void DesktopProcessRecords::SetUserMetadata(const std::string& key, const std::string& value) {
    // ReadCrash expects the metadata on one line; a line break would push the rest into the stack.
    _metadata[key] = engine::ReplaceAll(value, "\n", " ");
    PrepareLastWords();
}

void DesktopProcessRecords::PrepareLastWords() const {
    std::vector<std::string> entries;
    for (const auto& [key, value] : _metadata) {
        entries.push_back(fmt::format("{}: {}", key, value));
    }
    // Two entries are joined as "a: 1; b: 2". The signal isn't known yet and is written in front
    // of this by WriteLastWords.
    Prepare(lastWords.text, fmt::format("{} {}\n{}\n", getpid(), _summary, engine::Join(entries, "; ")));
}

} // namespace vtl
