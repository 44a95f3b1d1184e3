#pragma once

#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine
{

/// The phone's native services, played by a stand-in inside the process. Any thread.
namespace Phone
{
using Argument = std::variant<std::string, int32_t, bool>;
using Arguments = std::vector<Argument>;

/// A call that the phone side does not know, or that failed there; the text says why.
struct Failure : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Calls a method by the class's full name, "com.quillmere.AssetLoad". The result is a text, bytes or none; a failure
/// is thrown to the caller. What the phone side has to say later comes as a message to a scene object.
std::optional<std::string> Call(std::string_view className, std::string_view method, Arguments arguments = {});

struct Record
{
    std::string className;
    std::string method;
    Arguments arguments;
    bool operator==(const Record&) const = default;
};
/// The latest thousands of calls, the oldest first. It holds tokens, so it never goes to the log.
std::vector<Record> Journal();
void ClearJournal();

// What the stand-in answers, until the next start of the engine.

void SetAnswer(std::string_view className, std::string_view method, std::optional<std::string> answer);
void SetFailure(std::string_view className, std::string_view method, std::string text);
/// Who the publisher's login says the player is.
void SetAccount(std::string uid, std::string token);
/// Gets every payment as a JSON object, as the publisher's own server would. Empty: nobody hears of payments.
void SetPaymentService(std::string url);

struct Reminder
{
    int32_t id = 0;
    int32_t hour = 0;
    int32_t minute = 0;
    int32_t second = 0;
    std::string title;
    std::string text;
    bool daily = false;
    bool operator==(const Reminder&) const = default;
};
/// Those that are set now, by id.
std::vector<Reminder> Reminders();

/// The game has asked to be started anew once it has ended.
bool IsRestartAsked();

/// Used at start. Isolated (tests, headless runs): the device's facts are fixed texts, and no page opens.
void Reset(bool isolated);
} // namespace Phone

} // namespace engine
