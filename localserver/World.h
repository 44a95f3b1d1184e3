#pragma once

#include "engine/base/Random.h"
#include "localserver/Clock.h"
#include "localserver/Services.h"
#include "localserver/States.h"
#include "localserver/Tables.h"
#include "util/Json.h"

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace request
{
class Request;
}

namespace localserver
{
class Player;

/// A game server in the zone list. All of them are this program.
struct Zone
{
    int32_t id = 0;
    std::string name;
    std::string status;
    int32_t statusColour = 4; // green
    bool isOpen = true;
    std::string closedTips;
    std::string maintenance; // when there is a text, it is all that a player gets to see at the game login
};

struct Account
{
    std::string id;
    std::string password; // unknown after a restart, until he logs in
    std::string secret;   // what is saved of it; nothing for those who never log in
    int32_t lastZone = 0;
    std::map<int32_t, std::shared_ptr<Player>> players; // by zone
};

/// What becomes of one request, in place of its reply.
struct Fault
{
    enum class Kind
    {
        Drop,   // the connection closes
        Hold,   // the reply waits for the time given, or until World::ReleaseHeld
        Refuse, // a status and a text; the service doesn't hear of the request
    };
    Kind kind = Kind::Drop;
    int32_t command = 0; // 0: whichever comes next
    std::chrono::milliseconds time{};
    int32_t status = 500;
    std::string text = {};
};

/// All that the server knows. It lives on the server's thread, and so do all services.
struct World
{
    World();

    /// The account, made when there is none of that id; nothing when the password is wrong.
    Account* LogIn(const std::string& id, const std::string& password);
    Account& AddAccount(const std::string& id, const std::string& password);
    /// With an id and a password of the server's choice.
    Account& AddAccount();
    Player& AddPlayer(Account& account, int32_t zone, const std::string& name, int32_t sex, int32_t level = 1);
    /// These give nothing when there is none.
    Account* FindAccount(const std::string& id);
    Player* FindPlayer(const std::string& accountId, int32_t zone);
    Player* FindPlayerByName(const std::string& name);
    const Zone* FindZone(int32_t id) const;

    /// Answers a client's request.
    void Handle(Session& session, const request::Request& request);
    /// After whatever may have changed something: tells everyone in the game of a new day, and of what is new for him.
    void Settle();
    /// Whether a day has begun since then.
    bool IsNewDay() const { return clock.Today() != m_today; }
    /// The first who hears of a new day calls it: what ends with the old one ends for everybody.
    void BeginDay();
    void ReleaseHeld();

    /// Accounts with all their players, and what the services remember.
    Json::Object Save() const;
    /// Throws when they are damaged.
    void Load(const Json::Object& saved);

    Clock clock;
    Services services;
    Tables tables;
    States states; // what the services remember beside their players' states
    std::map<std::string, Account> accounts;
    std::vector<Zone> zones;
    engine::Random random;
    bool hasPrologue = false;         // new players see how the story begins
    bool hasGuides = false;           // and are led to what they need first
    bool hasCareers = true;           // and have a career already
    std::string tableVersion = "1.0"; // of the design tables; a client with others is turned away

    /// Each is used up by one request.
    std::vector<Fault> faults;
    size_t pieceSize = 0; // frames go out in pieces of so many bytes; 0: whole

    std::filesystem::path files; // what the web side offers, see README.md
    Json::Object versionFields;  // added to every record of the version service

    /// Hears of every request before its service does, unless it is too large for any.
    std::function<void(const Session&, const request::Request&)> onRequest = [](const auto&, const auto&) {};
    /// Hears what clients report to the log server.
    std::function<void(const std::string&)> onReport = [](const auto&) {};
    /// Runs something on the server's thread later on; at once where there is no such thread.
    std::function<void(std::chrono::milliseconds, std::function<void()>)> after =
        [](std::chrono::milliseconds, const std::function<void()>& work) { work(); };
    /// The same for what repeats itself: where there is no such thread, never.
    void Later(std::chrono::milliseconds time, std::function<void()> work) const;

    bool isUnsaved = false;
    /// Accounts are saved each second when something has changed. Whoever answers with something that must not be
    /// forgotten saves them before; false when that fails.
    std::function<bool()> save = [] { return true; };

    uint16_t webPort = 0;
    uint16_t loginPort = 0;
    uint16_t zonePort = 0;

private:
    std::optional<Fault> TakeFault(int32_t command);

    std::vector<std::function<void()>> m_held;
    int32_t m_lastAccount = 1000;
    int32_t m_today = 0;
};

} // namespace localserver
