/*
 * Keeps one player in a world of his own, with the time he has left to play. Enter starts a visit
 * and logs him in, Pass spends time, and the Send methods turn text into requests and learn
 * through onDeed what these bring about. The clock is stopped, so time moves when Enter or Pass
 * sets it.
 */
#include "Game.h"

#include "protocol/Commands.h"

#include <google/protobuf/text_format.h>
#include <regex>
#include <stdexcept>
#include <utility>

using namespace localserver;

namespace balance
{

namespace
{

/// What the first days bring goes by the day on which he began.
Player& Begin(World& world)
{
    world.clock.Set("2026-12-01T10:00:00");
    world.clock.Stop();
    world.random.Seed(1);
    return world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
}

} // namespace

std::shared_ptr<google::protobuf::Message> MakeMessage(std::string_view type, std::string fields)
{
    static const std::regex Names(": ([A-Za-z]\\w*)");
    auto message = CreateMessage(type);
    const auto* file = message->GetDescriptor()->file();
    // Enum names become numbers, looked up in the file of the message. An unknown word, true and
    // false included, becomes a question mark that the parser rejects, so a mistyped name throws
    // instead of being sent.
    for (std::smatch name; std::regex_search(fields, name, Names);)
    {
        const auto* value = file->FindEnumValueByName(name.str(1));
        fields.replace(name.position(1), name.length(1), value ? std::to_string(value->number()) : "?");
    }
    if (!google::protobuf::TextFormat::ParseFromString(fields, message.get()))
    {
        throw std::invalid_argument(fields);
    }
    return message;
}

Game::Game() : player(Begin(world))
{
    world.services.onDeed.push_back(
        [this](Player& who, const Deed& deed)
        {
            if (&who == &player)
            {
                m_deeds.insert(deed.kind);
            }
        });
}

void Game::Enter(int32_t day, int32_t hour, double seconds)
{
    // Unused time carries over within a day only: 300 seconds left and 600 more make 900, but on a
    // new day 600.
    m_secondsLeft = seconds + (std::exchange(m_day, day) == day ? m_secondsLeft : 0);
    world.clock.Set(fmt::format("2026-12-{:02}T{}:30:00", day, hour));
    m_line = std::make_shared<ServerLine>(world);
    m_line->Enter(player, {});
    world.Settle();
}

void Game::Pass(double seconds)
{
    m_secondsLeft -= seconds;
    world.clock.Set(world.clock.Now() + static_cast<int64_t>(seconds * 1000));
    world.Settle();
}

void Game::Wait(double seconds)
{
    // Added first and taken off again by Pass, so the clock moves on but his time doesn't shrink.
    m_secondsLeft += seconds;
    Pass(seconds);
}

void Game::Send(int32_t command, const std::string& fields)
{
    // Emptied first, so that the other Send judges by the deeds of this request alone.
    m_deeds.clear();
    m_line->Ask(command, *MakeMessage(FindCommandMessages(command)->request, fields));
}

bool Game::Send(int32_t command, std::string_view kind, const std::string& fields)
{
    Send(command, fields);
    // Once true it stays true, so Refused lists the kinds that have never led to a deed.
    m_hasHelped[fmt::format("{} {}", CommandName(command), kind)] |= !m_deeds.empty();
    // Only spending counts here: a request that led to other deeds alone returns false.
    return m_deeds.contains(Deed::Spend);
}

std::vector<std::string> Game::Refused() const
{
    std::vector<std::string> refused;
    for (const auto& [kind, hasHelped] : m_hasHelped)
    {
        if (!hasHelped)
        {
            refused.push_back(kind);
        }
    }
    return refused;
}

} // namespace balance
