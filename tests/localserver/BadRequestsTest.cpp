/*
 * Tries the limits of what the server takes in from a client. Report varies one number and the
 * length of one name in an otherwise plain tower request and returns only the status; the last
 * test logs a second player in on the same line.
 */
#include "ServiceTest.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TowerService/TowerService.pb.h"

#include <limits>

namespace
{

/// What no client sends. 400 refuses it, before a service sees it.
class BadRequests : public ServiceTest
{
protected:
    int32_t Report(float charge, size_t nameLength = 1)
    {
        TowerService::MsgTowerRequest report;
        report.set_towertype(TowerService::TOWER_END_FIGHT);
        report.mutable_towerdata()->set_userid(std::string(nameLength, 'a'));
        report.mutable_towerdata()->set_magicpercent(charge);
        return StatusOf(MsgDef::MSG_TOWER, report);
    }
};

} // namespace

TEST_F(BadRequests, NumbersAreFinite)
{
    EXPECT_EQ(Report(0.5f), 200);
    EXPECT_EQ(Report(std::numeric_limits<float>::quiet_NaN()), 400) << "the saved accounts couldn't be read again";
    EXPECT_EQ(Report(std::numeric_limits<float>::infinity()), 400);
}

TEST_F(BadRequests, TheyAreSmall)
{
    // The name alone is already longer than 10 * 1024 in the second request, and the other fields
    // come on top.
    EXPECT_EQ(Report(0, 10'000), 200);
    EXPECT_EQ(Report(0, 10'241), 400);
}

TEST_F(BadRequests, ALineWithASecondLoginForgetsTheFirstPlayer)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿禄", 1);
    PlayAs(other);
    EXPECT_TRUE(player.session.expired()) << "his records would reach the other one's client";
    // The same player logging in again keeps his session; only a change of player ends one.
    PlayAs(other);
    EXPECT_FALSE(other.session.expired());
}
