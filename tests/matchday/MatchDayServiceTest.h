#pragma once

#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tests/localserver/ServiceTest.h"

/// A player whose guild fights on a match day, at a server without a client.
class MatchDayServiceTest : public ServiceTest
{
protected:
    MatchDayServiceTest()
    {
        localserver::PeopleAround(player);
        localserver::Join(player, *localserver::FindGuild(world, "1001"), groupproto::LEADER);
    }

    /// The match day comes to this status: "2" are the team events, "4" the personal ones.
    void Begin(const std::string& status)
    {
        world.services.chatLines.at("competition")(player, {"1", status});
        world.Settle();
    }

    /// Another client in the player's guild.
    struct Mate : ServerLine
    {
        explicit Mate(localserver::World& there)
            : ServerLine(there), self(there.AddPlayer(there.AddAccount("mate", "1"), 1, "阿宁", 0, 20))
        {
            localserver::Join(self, *localserver::FindGuild(there, "1001"), groupproto::MEMBER);
        }
        localserver::Player& self;
    };
    std::shared_ptr<Mate> AddMate()
    {
        auto mate = std::make_shared<Mate>(world);
        mate->Enter(mate->self, {});
        return mate;
    }
};
