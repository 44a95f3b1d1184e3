/*
 * Reports a fatal signal to an optional file and to stderr, then lets the process die of that same
 * signal. WriteCrashesTo prepares at start what the handler needs: an open descriptor, a stack of
 * its own and a loaded backtrace library. Uncaught exceptions end up in the same handler, because
 * OnUncaught logs them and aborts, and SIGABRT is among the handled signals.
 */
#include "engine/base/CrashLog.h"

#include "engine/base/Log.h"

#include <array>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <cxxabi.h>
#include <dlfcn.h>
#include <exception>
#include <execinfo.h>
#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine
{

namespace
{

int g_file = -1;
std::array<char, 256> g_place{};
alignas(16) std::array<char, 64 * 1024> g_handlerStack; // a crash may have used up the usual one

// Keeps to strlen and write, which a signal handler may call; the log could wait for a lock that
// the crashed thread holds.
void WriteBoth(const char* text)
{
    const size_t length = std::strlen(text);
    for (const int file : {g_file, STDERR_FILENO})
    {
        [[maybe_unused]] const ssize_t written = file >= 0 ? write(file, text, length) : 0;
    }
}

void WriteReadable(void* const* frames, int count)
{
    for (int i = 0; i < count; ++i)
    {
        Dl_info info{};
        dladdr(frames[i], &info);
        int status = 0;
        char* plain = info.dli_sname ? abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status) : nullptr;
        const char* file = info.dli_fname ? std::strrchr(info.dli_fname, '/') : nullptr;
        char line[1024];
        std::snprintf(line, sizeof(line), "  %2d %s  (%s +0x%zx)\n", i,
                      plain            ? plain
                      : info.dli_sname ? info.dli_sname
                                       : "?",
                      file ? file + 1 : "?",
                      static_cast<size_t>(static_cast<char*>(frames[i]) - static_cast<char*>(info.dli_fbase)));
        WriteBoth(line);
    }
}

void OnCrash(int signal)
{
    WriteBoth("Crash");
    WriteBoth(g_place[0] != 0 ? " in " : "");
    WriteBoth(g_place.data());
    WriteBoth(": ");
    WriteBoth(strsignal(signal));
    WriteBoth("\n");
    std::array<void*, 64> frames;
    const int count = backtrace(frames.data(), frames.size());

    // Readable names need memory, which the crash may have left locked: a child tries, and is stopped if it hangs.
    // fork() itself would wait for such locks.
    const pid_t child = _Fork();
    if (child == 0)
    {
        alarm(3);
        WriteReadable(frames.data(), count);
        _exit(0);
    }
    // Anything but 0 asks for the plain list below: -1 stays when no child could be made, and a
    // child that its alarm stopped leaves a non-zero status.
    int status = -1;
    if (child > 0)
    {
        waitpid(child, &status, 0);
    }
    if (status != 0)
    {
        backtrace_symbols_fd(frames.data(), count, g_file >= 0 ? g_file : STDERR_FILENO);
    }
    raise(signal); // handled once; now it ends the process in the usual way
}

[[noreturn]] void OnUncaught()
{
    if (std::current_exception())
    {
        Log::CurrentException("Uncaught");
    }
    std::abort();
}

} // namespace

void WriteCrashesTo(const std::string& file)
{
    g_file = file.empty() ? -1 : open(file.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    void* warmUp = nullptr;
    backtrace(&warmUp, 1); // loads its library now, not inside the handler

    stack_t stack{};
    stack.ss_sp = g_handlerStack.data();
    stack.ss_size = g_handlerStack.size();
    sigaltstack(&stack, nullptr);
    struct sigaction action
    {
    };
    action.sa_handler = OnCrash;
    // SA_ONSTACK puts the stack set above to use. SA_RESETHAND restores the default action on
    // entry, which the raise at the end of OnCrash relies on.
    action.sa_flags = SA_ONSTACK | static_cast<int>(SA_RESETHAND);
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
    {
        sigaction(signal, &action, nullptr);
    }
    std::set_terminate(OnUncaught);
}

void SetCrashPlace(std::string_view place)
{
    // copy returns how many characters it took, at most 255, so the zero lands right behind them:
    // a place of 300 characters keeps its first 255.
    g_place[place.copy(g_place.data(), g_place.size() - 1)] = 0;
}

const char* CrashPlace()
{
    return g_place.data();
}

} // namespace engine
