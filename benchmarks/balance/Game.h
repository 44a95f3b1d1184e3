#pragma once

#include "localserver/Player.h"
#include "localserver/World.h"
#include "support/ServerLine.h"

#include <cstdint>
#include <fmt/format.h>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace balance
{

/// Items and currencies.
constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t Stamina = 3;

/// A message with these fields: "requestType: BUY_POWER times: 5". Names are those of its file's enumerations.
std::shared_ptr<google::protobuf::Message> MakeMessage(std::string_view type, std::string fields);

/// A server with one player, who asks it for what he wants as long as he has time.
class Game
{
public:
    Game();

    localserver::World world;
    localserver::Player& player;

    /// He comes on this day of the month, to play so many seconds more than are left of that day's last visit.
    void Enter(int32_t day, int32_t hour, double seconds);
    int32_t Day() const { return m_day; }
    /// Time goes by.
    void Pass(double seconds);
    /// He does something else meanwhile.
    void Wait(double seconds);
    bool HasTime() const { return m_secondsLeft > 30; }

    /// Sends a request with these fields, see MakeMessage, by which he wants to get something, or to make something of
    /// what he has. Returns whether it has cost something.
    template <class... Values>
    bool Ask(int32_t command, std::string_view fields, const Values&... values)
    {
        return Send(command, fields, fmt::format(fmt::runtime(fields), values...));
    }
    /// The same with complete fields. The kind tells which requests are alike, see Refused.
    bool Send(int32_t command, std::string_view kind, const std::string& fields);
    /// Sends one that neither brings nor costs anything by itself.
    template <class... Values>
    void Tell(int32_t command, std::string_view fields, const Values&... values)
    {
        Send(command, fmt::format(fmt::runtime(fields), values...));
    }
    /// What the server said to the last one; empty when it has refused.
    template <class Reply>
    Reply Answer() const
    {
        Reply reply;
        if (m_line->reply.header().statuscode() == 200)
        {
            reply.ParsePartialFromString(m_line->reply.serialized_content());
        }
        return reply;
    }
    /// The kinds of requests of which not one has brought or cost him anything: he never had what they take, or there
    /// is no such thing.
    std::vector<std::string> Refused() const;

private:
    void Send(int32_t command, const std::string& fields);

    std::shared_ptr<ServerLine> m_line;
    int32_t m_day = 0;
    double m_secondsLeft = 0;
    std::set<localserver::Deed::Kind> m_deeds; // of the last request
    std::map<std::string, bool> m_hasHelped;   // by kind
};

} // namespace balance
