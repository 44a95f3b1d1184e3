/*
 * Plays whole campaign battles without a screen and checks that they can be won, how many of the
 * player's units stand at once, which plots come and how long the first chapters take. The server
 * side turns a player into an army text, the text and the level go into the battle singletons, and
 * a BattleDriver steps the fight frame by frame with the units left to their AI. One test judges a
 * single fight, the other also reports each result to the server, so that the next fight starts
 * from the player's new state.
 */
#include "battle/BattleHooks.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/ServiceTest.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "story/PlotPlayMgr.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <algorithm>
#include <optional>

using BattleServer::BattleServerRequest;
using BattleServer::BattleServerResponse;
using CopyService::MsgCopyRequest;
using CopyService::MsgCopyResponse;

namespace
{

/// Battles of the campaign with their plots, but without a screen. A server without ports gives the armies.
class CampaignBattles : public ViewTest
{
protected:
    struct Fight
    {
        bool isWon = false;
        // Played time, added up in steps of BattleDriver::Frame, not the time that the test takes.
        float seconds = 0;
        size_t most = 0;   // of the player's units at once
        std::string plots; // in their order
    };

    Fight FightWith(int32_t level, const std::string& army)
    {
        // The driver's constructor replaces all hooks with its own, so it has to stand before the
        // story's hooks are put back one by one. Its destructor restores what was there before.
        BattleDriver driver;
        BattleHooks& hooks = BattleHooks::Instance();
        hooks.startPlot = m_story.startPlot;
        hooks.heroDamage = m_story.heroDamage;
        hooks.checkMyHeroHp = m_story.checkMyHeroHp;
        hooks.checkEnemyHeroHp = m_story.checkEnemyHeroHp;
        hooks.checkMyTeamDie = m_story.checkMyTeamDie;
        hooks.createCacheAssist = m_story.createCacheAssist;

        BattleDataMgr& battles = BattleDataMgr::Instance();
        battles.SetBattleData(*CopyCfgHelper::Instance().GetCopyCfg(level),
                              static_cast<int32_t>(BattleSceneType::PVE_NORMAL_LOCAL));
        battles.SetBattleRoleData(BattleDataMgr::Texts{army});
        driver.LeaveToAI();
        driver.Start();
        // An event is recorded with its argument behind the name, so comparing only the beginning
        // finds it with or without one.
        const auto hasHeard = [&](const char* event) {
            return std::ranges::any_of(driver.events,
                                       [&](const std::string& heard) { return heard.starts_with(event); });
        };
        Fight fight;
        // Gives up after 400 played seconds, about 12000 frames. A fight that never finishes is
        // then lost, unless a WIN was heard.
        for (; fight.seconds < 400 && !hasHeard("FINISH"); fight.seconds += BattleDriver::Frame)
        {
            driver.Step();
            fight.most = std::max(fight.most, Battle::Current().units.GetPlayerList().size());
            if (PlotPlayMgr::Instance().IsPlaying())
            {
                // A plot is noted and ended in the frame in which it is seen, so that the fight
                // hardly waits for it. The space closes each name, as in "110103_0 ".
                fight.plots += PlotPlayMgr::Instance().CurrentPlot() + " ";
                PlotPlayMgr::Instance().ForceEndPlot();
            }
        }
        fight.isWon = hasHeard("WIN");
        return fight;
    }

    /// With a player of level 1.
    struct Server : ServiceTest
    {
        // GoogleTest leaves this pure virtual, and without a body the fixture couldn't be a plain
        // member of another one.
        void TestBody() override {}

        // For a player with the id "7" and the model 204001 this gives "7_204001".
        std::string Hero(int32_t model) const { return player.id + "_" + std::to_string(model); }

        using ServiceTest::Ask;
        using ServiceTest::player;
    };
    Server server;

private:
    // Taken while the fixture is built, before a driver overwrites the hooks. It stays the same
    // for the whole test, so a second fight gets the story's hooks too.
    const BattleHooks m_story = BattleHooks::Instance();
};

/// Levels that the player fights without his own heroes until he has won them.
class StoryBattles : public CampaignBattles, public testing::WithParamInterface<std::pair<int32_t, int32_t>>
{
};

} // namespace

TEST_P(StoryBattles, CanBeWonWithTheirHelpers)
{
    const auto [level, levelOfTeam] = GetParam();
    localserver::Player& player = server.player;
    // The army below is made from this player, so the levels have to be set first.
    for (const std::string& role : {player.id, server.Hero(204001)})
    {
        player.SetHero(role, "level", levelOfTeam);
    }
    const localserver::Places places{{.id = player.id, .pos = 0}, {.id = server.Hero(204001), .pos = 1}};
    const Fight fight = FightWith(level, localserver::TextOf(localserver::ArmyOf(player, places)));
    EXPECT_TRUE(fight.isWon) << fight.plots << fight.seconds;
    // Two units are lined up. A most of 3 means that no more than one helper stands beside them at
    // a time, and 2 that nobody adds to their number.
    EXPECT_EQ(fight.most, level == 110103 ? 3u : 2u) << "one helper stands aside for the other";
    // The space behind the name matters: without it a plot such as "110103_01" would pass for
    // "110103_0".
    EXPECT_TRUE(fight.plots.starts_with(std::to_string(level) + "_0 ")) << fight.plots;
}

INSTANTIATE_TEST_SUITE_P(Levels, StoryBattles, testing::Values(std::pair(110103, 1), std::pair(110205, 8)));

/// A player who summons the hero that he can have and feeds his pills. What he is promised about the first hour hangs
/// on the tables of levels, monsters and experience.
class FirstChapters : public CampaignBattles
{
protected:
    FirstChapters()
    {
        // The summoning comes before the lineup, because Team() already names this hero.
        HeroService::MsgHeroRequest summon;
        summon.set_herotype(HeroService::SUMMON_HERO);
        summon.set_heromodelid("202001");
        server.Ask<HeroService::MsgHeroResponse>(MsgDef::MSG_Hero, summon);

        BattleCommon::BattleCommonReqMsg lineup;
        lineup.set_reqtype(BattleCommon::Updata);
        lineup.set_positiontype(BattleCommon::Normal);
        // FightIn asks for the army under the same key.
        lineup.set_recordkey("copy");
        int32_t position = 0;
        // The order of Team() decides the places: the player gets 0, and his heroes 201001, 202001
        // and 204001 get 1 to 3.
        for (const std::string& role : Team())
        {
            *lineup.add_battleheroposition() = BattleCommon::CreateBattleHeroPosition(role, position++);
        }
        server.Ask<BattleCommon::BattleCommonRspMsg>(MsgDef::MSG_BATTLE_COMMON, lineup);
    }

    std::vector<std::string> Team() const
    {
        return {server.player.id, server.Hero(201001), server.Hero(202001), server.Hero(204001)};
    }
    int64_t Level() const { return server.player.records.Number(DataSyn::ROLE_BASE_ITEM, server.player.id, "level"); }

    /// Nothing when the level is still closed.
    std::optional<Fight> FightIn(int32_t level)
    {
        BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(0);
        request.mutable_paraforcopy()->set_copyid(level);
        request.mutable_paraforcopy()->set_postypekey("copy");
        const auto reply = server.Ask<BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
        if (reply.resulttype() != BattleServer::Success)
        {
            return std::nullopt;
        }
        // A lost fight is reported as well, and the pills are fed only after the report. Both are
        // done before the next request for an army, so a retry can start with a stronger team.
        const Fight fight = FightWith(level, reply.myarmyinfo(0));
        Report(level, fight.isWon);
        FeedPills();
        return fight;
    }

private:
    void Report(int32_t level, bool isWon)
    {
        MsgCopyRequest request;
        request.set_requesttype(CopyService::BATTLE_CLEARING);
        CopyService::TagBattleData& result = *request.mutable_tagbattledata();
        result.set_levelid(level);
        // Time and stars are 1 for every fight, even a lost one. Only the status depends on the
        // result.
        result.set_battleclearingtime(1);
        result.set_battlestatus(isWon ? CopyService::WIN : CopyService::FAIL);
        result.set_starlevel(1);
        for (const std::string& role : Team())
        {
            result.add_heroid(role);
        }
        server.Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    }
    void FeedPills()
    {
        for (const std::string& role : Team())
        {
            HeroService::MsgHeroRequest request;
            request.set_herotype(HeroService::USE_EXP_MAX);
            request.set_heroid(role);
            server.Ask<HeroService::MsgHeroResponse>(MsgDef::MSG_Hero, request);
        }
    }
};

TEST_F(FirstChapters, AreWonInTheFirstHour)
{
    constexpr int32_t MostTries = 3;
    float seconds = 0;
    for (const int32_t level : {110101, 110102, 110103, 110104, 110105, 110201, 110202, 110203, 110204, 110205})
    {
        bool isWon = false;
        int32_t tries = 0;
        while (!isWon && tries < MostTries)
        {
            const std::optional<Fight> fight = FightIn(level);
            // Ends the test here, since the lines below read the fight and there is none when the
            // level is closed.
            ASSERT_TRUE(fight) << level << " is closed at level " << Level();
            isWon = fight->isWon;
            // Lost tries count too. The limit of 900 seconds for ten levels leaves 90 for each on
            // average, retries included.
            seconds += fight->seconds;
            ++tries;
        }
        EXPECT_TRUE(isWon) << level << " at level " << Level();
    }
    EXPECT_LT(seconds, 15 * 60);
}
