/*
 * Sends each message to an spdlog logger, with colour marks removed, and to one optional receiver,
 * with the text as written. Both hang on shared pointers in a single State guarded by its mutex.
 * Writers copy the pointers under the lock and work without it, while SetReceiver and SetFile swap
 * in a new object instead of changing the one in use.
 */
#include "engine/base/Log.h"

#include <exception>
#include <execinfo.h>
#include <memory>
#include <mutex>
#include <spdlog/sinks/basic_file_sink.h>
#include <spdlog/sinks/stdout_sinks.h>
#include <spdlog/spdlog.h>

namespace engine::Log
{

namespace
{

struct State
{
    std::mutex mutex;
    std::shared_ptr<Receiver> receiver;
    std::shared_ptr<spdlog::logger> logger =
        std::make_shared<spdlog::logger>("client", std::make_shared<spdlog::sinks::stderr_sink_mt>());
};

State& TheState()
{
    static State* state = new State; // threads may still write while the process ends
    return *state;
}

spdlog::level::level_enum LevelOf(LogKind kind)
{
    switch (kind)
    {
    case LogKind::Warning:
        return spdlog::level::warn;
    case LogKind::Information:
        return spdlog::level::info;
    default:
        return spdlog::level::err;
    }
}

} // namespace

std::string WithoutColours(std::string_view text)
{
    std::string plain;
    plain.reserve(text.size());
    while (!text.empty())
    {
        // npos is the largest value, so min picks whichever mark exists, or npos when neither
        // does. "<color=red>Hi</color>!" becomes "Hi!".
        const size_t mark = std::min(text.find("<color="), text.find("</color>"));
        plain += text.substr(0, mark);
        if (mark == std::string_view::npos)
        {
            break;
        }
        const size_t end = text.find('>', mark);
        if (end == std::string_view::npos)
        {
            // A mark without its ">" is kept as ordinary text.
            plain += text.substr(mark);
            break;
        }
        text.remove_prefix(end + 1);
    }
    return plain;
}

void Write(LogKind kind, std::string_view text)
{
    State& state = TheState();
    std::shared_ptr<Receiver> receiver;
    std::shared_ptr<spdlog::logger> logger;
    {
        // Held just for the copies: a receiver may then write to the log or replace itself without
        // a deadlock, and its copy keeps it alive until it returns.
        std::lock_guard lock(state.mutex);
        receiver = state.receiver;
        logger = state.logger;
    }
    // The text goes in as an argument, so braces in it are not read as a format.
    logger->log(LevelOf(kind), "{}", WithoutColours(text));
    if (receiver)
    {
        (*receiver)(std::string(text), kind == LogKind::Information ? std::string() : CallerStack(), kind);
    }
}

void CurrentException(std::string_view doing)
{
    try
    {
        // Throws the current exception again to learn its type. With none being handled, this
        // would end the process.
        throw;
    }
    catch (const std::exception& error)
    {
        Write(LogKind::Exception, fmt::format("{}: {}", doing, error.what()));
    }
    catch (...)
    {
        Write(LogKind::Exception, fmt::format("{}: unknown exception", doing));
    }
}

void SetReceiver(Receiver receiver)
{
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    state.receiver = receiver ? std::make_shared<Receiver>(std::move(receiver)) : nullptr;
}

std::string CallerStack()
{
    void* frames[32];
    const int count = backtrace(frames, 32);
    char** names = backtrace_symbols(frames, count);
    std::string stack;
    // Frame 0 is CallerStack itself. The names come in one block, so a single free releases them
    // all.
    for (int i = 1; names && i < count; ++i)
    {
        stack.append(names[i]).append("\n");
    }
    free(names);
    return stack;
}

void SetFile(const std::string& path)
{
    State& state = TheState();
    // Built before the lock is taken; should opening the file throw, the present logger stays.
    auto logger = std::make_shared<spdlog::logger>("client", std::make_shared<spdlog::sinks::stderr_sink_mt>());
    if (!path.empty())
    {
        logger->sinks().push_back(std::make_shared<spdlog::sinks::basic_file_sink_mt>(path));
        logger->flush_on(spdlog::level::info);
    }
    std::lock_guard lock(state.mutex);
    state.logger = std::move(logger);
}

} // namespace engine::Log
