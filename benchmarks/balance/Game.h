#pragma once

#include "localserver/Player.h"
#include "localserver/World.h"
#include "support/ServerLine.h"

#include <cstdint>
#include <fmt/format.h>
#include <memory>
#include <string>
#include <string_view>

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
    localserver::Player& player = world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);

    /// He comes on this day of the month, to play so many seconds more than are left of that day's last visit.
    void Enter(int32_t day, int32_t hour, double seconds);
    int32_t Day() const { return m_day; }
    /// Time goes by.
    void Pass(double seconds);
    /// He does something else meanwhile.
    void Wait(double seconds);
    bool HasTime() const { return m_secondsLeft > 30; }

    /// Sends a request with these fields, see MakeMessage. Returns whether it has cost something.
    template <class... Values>
    bool Ask(int32_t command, std::string_view fields, const Values&... values)
    {
        return Send(command, fmt::format(fmt::runtime(fields), values...));
    }
    bool Send(int32_t command, const google::protobuf::Message& request);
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

private:
    bool Send(int32_t command, const std::string& fields);

    std::shared_ptr<ServerLine> m_line;
    int32_t m_day = 0;
    double m_secondsLeft = 0;
    bool m_hasSpent = false; // by the last request
};

} // namespace balance
