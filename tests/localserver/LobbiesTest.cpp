/*
 * Tests the lobby where residents walk about and chat while a player is present. The fixture
 * catches the work that the world wants done later, and the test runs it step by step with Stroll,
 * so no real time passes. Each step may plan the next one.
 */
#include "lobby/SaloonDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "tests/localserver/ServiceTest.h"

namespace
{

class Lobbies : public ServiceTest
{
protected:
    Lobbies()
    {
        // Ignores the delay and keeps just the latest work.
        world.after = [this](std::chrono::milliseconds, std::function<void()> work) { m_later = std::move(work); };
    }

    bool Send(saloonService::RequestType type)
    {
        saloonService::CommonReqMsg request;
        request.set_reqtype(type);
        request.set_saloontype(saloonService::WorldBoss);
        request.mutable_position()->set_x(40);
        request.mutable_position()->set_y(2);
        return Ask<saloonService::CommonRspMsg>(MsgDef::MSG_SALOON, request).success();
    }
    /// False when nobody strolls any more.
    bool Stroll()
    {
        // Emptied before the work runs, because the work may plan its successor through
        // world.after. Clearing it afterwards would lose that one, and the lobby would seem to
        // have stopped.
        const auto work = std::exchange(m_later, nullptr);
        if (work)
        {
            work();
        }
        return work != nullptr;
    }
    std::map<std::string, std::pair<float, float>> Places() const
    {
        std::map<std::string, std::pair<float, float>> places;
        for (const std::string& id : player.records.Ids(DataSyn::SaloonPosition))
        {
            const auto position = player.records.Get<SaloonPosition>(DataSyn::SaloonPosition, id);
            // The y of the request is stored as pz, so (40, 2) comes back as px 40 and pz 2.
            places[id] = {position.px, position.pz};
        }
        return places;
    }

private:
    std::function<void()> m_later;
};

} // namespace

TEST_F(Lobbies, ResidentsStrollAndTalkWhileAClientIsThere)
{
    EXPECT_TRUE(Send(saloonService::Enter));
    const auto before = Places();
    // The player and 11 residents.
    EXPECT_EQ(before.size(), 12U);
    EXPECT_EQ(before.at(player.id), std::pair(40.0f, 2.0f));
    EXPECT_EQ(player.records.Ids(DataSyn::SaloonPlayer).size(), 12U);
    EXPECT_TRUE(Stroll());
    EXPECT_NE(Places(), before);
    // Talk doesn't come with every step, so many are taken before looking for a resident's words
    // in the saved states.
    for (int32_t i = 0; i < 50; ++i)
    {
        Stroll();
    }
    EXPECT_NE(Json::Write(world.states.Save()).find(R"("from":"resident)"), std::string::npos) << "in the chat";

    EXPECT_TRUE(Send(saloonService::Leave));
    EXPECT_TRUE(Places().empty());
    EXPECT_TRUE(player.records.Ids(DataSyn::SaloonPlayer).empty());
    // The step planned before he left still runs, but plans no other.
    EXPECT_TRUE(Stroll());
    EXPECT_FALSE(Stroll());
}

TEST_F(Lobbies, WhoDoesNotComeBackLeaves)
{
    Send(saloonService::Enter);
    player.session.reset();
    EXPECT_TRUE(Stroll());
    EXPECT_FALSE(Places().empty()) << "his line may only be broken";
    // Ends as soon as no step is planned; the limit of 50 keeps a lobby that doesn't empty from
    // running forever.
    for (int32_t i = 0; i < 50 && Stroll(); ++i)
    {
    }
    EXPECT_TRUE(Places().empty());
    EXPECT_FALSE(Stroll());

    // Saved while he is inside: a restarted world must not bring the lobby's people back.
    Send(saloonService::Enter);
    localserver::World restarted;
    restarted.Load(world.Save());
    EXPECT_TRUE(restarted.FindPlayer("a", 1)->records.Ids(DataSyn::SaloonPlayer).empty());
}
