/*
 * Tests team battles: founding, joining and leaving teams, fighting waves, paying rewards and
 * counting the daily challenges. Requests go through MSG_TEAM_BATTLE for whichever player is
 * acting, and PlayAs changes who that is; some steps call the server's functions directly instead.
 * A wave has to be begun before its result can be reported, and waves are won in order. Work that
 * the server puts off, such as a resident's answer to an invitation, is gathered in a list and
 * runs only when a test lets it.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/services/Emails.h"
#include "localserver/services/TeamBattleTeams.h"
#include "net/DataSynHelper.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tests/localserver/ServiceTest.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <iterator>
#include <set>

using namespace teamBattle;
using localserver::TeamFighterOf;
using localserver::TeamOf;
using testing::ElementsAre;

namespace
{

/// A player of level 20. Others act when the test lets them.
class TeamBattles : public ServiceTest
{
protected:
    TeamBattles()
    {
        localserver::PeopleAround(player); // the residents come
        // Keeps delayed work instead of running it and ignores the delay, so a test decides when
        // and in which order the others answer.
        world.after = [this](std::chrono::milliseconds, std::function<void()> work)
        { later.push_back(std::move(work)); };
        Raise(player);
    }

    static void Raise(localserver::Player& who)
    {
        // The level stands both with the hero of the player's own id and in the user record, and
        // the two must agree.
        who.SetHero(who.id, "level", 20);
        who.records.Change(DataSyn::USER_DATA, who.id)["level"] = 20;
    }
    TeamBattleRspMsg Request(TBRequestType type, const std::function<void(TeamBattleReqMsg&)>& complete = {})
    {
        TeamBattleReqMsg request;
        request.set_reqtype(type);
        // Requests are for difficulty "1" unless the callback changes or clears it; it runs last
        // for that reason.
        request.set_hardid("1");
        if (complete)
        {
            complete(request);
        }
        return Ask<TeamBattleRspMsg>(MsgDef::MSG_TEAM_BATTLE, request);
    }
    /// Its tip; empty for a success.
    std::string Try(TBRequestType type, const std::function<void(TeamBattleReqMsg&)>& complete = {})
    {
        const TeamBattleRspMsg reply = Request(type, complete);
        // The mark at the end keeps a failure without a tip apart from a success: the first gives
        // "!", the second an empty text.
        return reply.rsttype() == SUCCESS ? "" : reply.tipmsg() + "!";
    }
    void FoundFullTeam()
    {
        // The founder and two residents fill the three places. A failed ASSERT leaves only this
        // function, not the test that called it.
        ASSERT_EQ(Try(CREATE_TEAM), "");
        ASSERT_EQ(Try(ADD_ROBOT), "");
        ASSERT_EQ(Try(ADD_ROBOT), "");
    }
    localserver::Player& AddMate()
    {
        localserver::Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0);
        Raise(mate);
        return mate;
    }
    /// With another player and a resident.
    localserver::Player& TeamUp()
    {
        localserver::Player& mate = AddMate();
        EXPECT_EQ(Try(CREATE_TEAM), "");
        // Joins directly on the server, so the acting player need not be changed.
        localserver::JoinTeam(mate, *TeamOf(player));
        EXPECT_EQ(Try(ADD_ROBOT), "");
        return mate;
    }
    std::string Begin(int32_t wave)
    {
        return Try(START_FIGHT,
                   [&](TeamBattleReqMsg& request)
                   {
                       request.set_teamid(TeamFighterOf(player).teamID);
                       request.set_loopid("309001");
                       // The wave travels in the field for the battle time.
                       request.set_battletime(wave);
                   });
    }
    std::string End(bool isWon = true)
    {
        return Try(INFORM_FIGHT_RESULT, [isWon](TeamBattleReqMsg& request) { request.set_fightresult(isWon); });
    }
    std::string Fight(int32_t wave, bool isWon = true)
    {
        // Reports a result only if the wave could be begun; otherwise the tip of the refusal is
        // returned.
        const std::string refusal = Begin(wave);
        return refusal.empty() ? End(isWon) : refusal;
    }
    int32_t Left() { return localserver::ChallengesLeft(player, "1"); }
    // The record of a team is kept under the id of the player who sees it, not under that of the
    // team. It comes as a copy, so it has to be read anew after each step.
    TBTeamItem Record() { return player.records.Get<TBTeamItem>(DataSyn::TEAM_BATTLE_TEAM, player.id); }
    void LetOthersAct()
    {
        // Empties the list before running it. Work that puts off more work then adds to the fresh
        // list and not to the one being walked through, and it waits for the next call.
        for (const auto& work : std::exchange(later, {}))
        {
            work();
        }
    }

    std::vector<std::function<void()>> later;
};

} // namespace

TEST_F(TeamBattles, TheLastWaveCountsAsAChallengeAndEndsTheTeam)
{
    EXPECT_EQ(TeamFighterOf(player).enimyMap.size(), 7u);
    EXPECT_EQ(Left(), 3);
    FoundFullTeam();
    // The second wave is refused as long as the first has not been won.
    EXPECT_EQ(Fight(2), "这一战已经结束!");
    // A lost wave counts as not fought: nothing is finished and it can be begun again.
    EXPECT_EQ(Fight(1, false), "");
    EXPECT_THAT(TeamFighterOf(player).finishedLoops, ElementsAre());
    const int64_t coins = player.Amount(1);
    EXPECT_EQ(Fight(1), "");
    EXPECT_EQ(player.Amount(1) - coins, 2000);
    EXPECT_EQ(player.Amount(14), 10);
    EXPECT_THAT(TeamFighterOf(player).finishedLoops, ElementsAre(1));
    EXPECT_EQ(Left(), 3) << "else the card would lead nowhere";
    EXPECT_EQ(Record().teamMembers.size(), 3u);

    // The second wave is the last. It pays 15 more of item 14, uses the challenge that the first
    // had left untouched, and dissolves the team together with its record.
    EXPECT_EQ(Fight(2), "");
    EXPECT_EQ(Left(), 2);
    EXPECT_EQ(player.Amount(14), 25);
    EXPECT_EQ(TeamFighterOf(player).teamID, "");
    EXPECT_THAT(TeamFighterOf(player).finishedLoops, ElementsAre());
    EXPECT_FALSE(player.records.Find(DataSyn::TEAM_BATTLE_TEAM, player.id));
    EXPECT_EQ(End(), "没有正在进行的战斗!");
}

TEST_F(TeamBattles, WhoLeavesAfterAWonWaveHasUsedAChallenge)
{
    FoundFullTeam();
    // Nothing has been won yet, so leaving is free. After the next team's first wave it costs a
    // challenge.
    EXPECT_EQ(Try(LEAVE_TEAM), "");
    EXPECT_EQ(Left(), 3);
    FoundFullTeam();
    EXPECT_EQ(Fight(1), "");
    EXPECT_EQ(Try(LEAVE_TEAM), "");
    EXPECT_EQ(Left(), 2);
    EXPECT_EQ(Try(LEAVE_TEAM), "你还没有队伍!");

    player.SetVip(0);
    player.Give(2, 1000);
    const int64_t gold = player.Amount(2);
    // With challenges left the purchase is answered with success but neither charges nor adds
    // anything.
    EXPECT_EQ(Try(BUY_TIMES), "");
    EXPECT_EQ(player.Amount(2), gold) << "his window may still show yesterday";
    // Each round uses up what is left and then buys. Two purchases succeed for 100 gold in all;
    // the third fails without a tip, hence the bare "!".
    for (const char* const expected : {"", "", "!"})
    {
        while (Left() > 0)
        {
            FoundFullTeam();
            EXPECT_EQ(Fight(1), "");
            EXPECT_EQ(Try(LEAVE_TEAM), "");
        }
        EXPECT_EQ(Try(BUY_TIMES), expected) << "without VIP there are two";
    }
    EXPECT_EQ(player.Amount(2), gold - 100);
    world.clock.Set(world.clock.Now() + 24 * 3'600'000);
    // Starts the day directly, without settling the world. The count returns to 3, whatever was
    // bought or used the day before.
    player.BeginDay();
    EXPECT_EQ(Left(), 3);
}

TEST_F(TeamBattles, ArmiesAreReadFromTheirFirstPlaceOrFromTheLast)
{
    const std::vector<std::string> heroes = {player.AddHero(201001), player.AddHero(202001), player.AddHero(203001)};
    EXPECT_EQ(Try(CREATE_TEAM), "");
    const auto save = [&](const std::vector<std::string>& order, bool fromLineup)
    {
        return Try(SAVE_TEAM_INFO,
                   [&](TeamBattleReqMsg& request)
                   {
                       // An army is saved without a difficulty. A team id in its place marks a
                       // request from the lineup, whose heroes are listed from the last place to
                       // the first.
                       request.clear_hardid();
                       request.set_armyheros(DataSynHelper::ToJson(TBArmyHerosInfo{.heroIDs = order}));
                       if (fromLineup)
                       {
                           request.set_teamid("1_1");
                       }
                   });
    };
    const std::vector<std::string> backwards(heroes.rbegin(), heroes.rend());
    for (const bool fromLineup : {false, true})
    {
        // Each form gets the order that it reads, so both must lead to the same places. From the
        // lineup the list is third, second, first, and read from its end it puts the first hero in
        // place 1 again.
        EXPECT_EQ(save(fromLineup ? backwards : heroes, fromLineup), "");
        // Copies the map, because the record it is read from is gone at the end of the statement.
        const auto places = Record().teamMembers.at(0)->heroPosMap;
        EXPECT_THAT((std::vector{places.at(heroes[0]), places.at(heroes[1]), places.at(heroes[2])}),
                    ElementsAre(1, 2, 3))
            << fromLineup;
    }
    // Neither the same hero twice nor one that the player does not own makes an army.
    EXPECT_EQ(save({heroes[0], heroes[0]}, false), "阵容无效!");
    EXPECT_EQ(save({"resident1_1"}, false), "阵容无效!");
}

TEST_F(TeamBattles, ResidentsHaveOpenTeamsAndComeWhenInvited)
{
    // Without a difficulty the request lists the open teams of all those the player may enter;
    // with "1" there is a single one.
    const TeamBattleRspMsg all = Request(GET_CAN_JION_TEAMS, [](TeamBattleReqMsg& request) { request.clear_hardid(); });
    EXPECT_EQ(all.canjointeams_size(), 6) << "the seventh is for higher levels";
    EXPECT_EQ(all.canjointeams(0).members_size(), 2);
    const TeamBattleRspMsg some = Request(GET_CAN_JION_TEAMS);
    ASSERT_EQ(some.canjointeams_size(), 1);
    const std::string open = some.canjointeams(0).teamid();
    const auto choose = [&](TeamBattleReqMsg& request) { request.set_teamid(open); };
    EXPECT_EQ(Try(JION_TEAM_SINGLE_HARD, choose), "");
    EXPECT_EQ(Record().teamMembers.size(), 3u);
    // The refusal also tells the client to refresh its list of teams.
    const TeamBattleRspMsg again = Request(JION_TEAM_SINGLE_HARD, choose);
    EXPECT_EQ(again.tipmsg(), "你已经在队伍中");
    EXPECT_TRUE(again.refreshjoinable());
    EXPECT_EQ(Try(KICK_OFF_MEMBER), "只有队长可以移除队员!");
    EXPECT_EQ(Try(LEAVE_TEAM), "");

    EXPECT_EQ(Try(CREATE_TEAM), "");
    const auto invite = [](const std::string& id)
    {
        // The id is captured by value, since the parameter no longer exists when the request is
        // filled in.
        return [id](TeamBattleReqMsg& request)
        {
            request.set_invitetype(3);
            request.add_inviteusers(id);
        };
    };
    EXPECT_EQ(Try(INVITE_PLAYER, invite("resident3_1")), "");
    // The resident has been asked but has not answered; he joins only when the delayed work runs.
    EXPECT_EQ(Record().teamMembers.size(), 1u);
    LetOthersAct();
    ASSERT_EQ(Record().teamMembers.size(), 2u);
    EXPECT_EQ(Record().teamMembers[1]->userID, "resident3_1");
    EXPECT_EQ(Try(INVITE_PLAYER, invite("resident3_1")), "无法邀请该玩家!");
    EXPECT_EQ(Try(KICK_OFF_MEMBER, [](TeamBattleReqMsg& request) { request.set_userid("resident3_1"); }), "");
    EXPECT_EQ(Record().teamMembers.size(), 1u);

    // Calls the handler of the "team" chat line directly, then looks at what is pushed to the
    // player.
    world.services.chatLines.at("team")(player, {});
    const auto message = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT);
    EXPECT_EQ(message.chattype(), ChatService::CHAT_TEAM);
    EXPECT_THAT(message.listmessage(0).attachitem(0).extrainfo(), testing::EndsWith("_3"));
}

TEST_F(TeamBattles, ARemovedResidentComesBackOnlyWhenAsked)
{
    FoundFullTeam();
    // A copy, since the id is needed after the resident has left the list of members. Place 0
    // belongs to the founder.
    const std::string resident = TeamOf(player)->members[1];
    const auto isThere = [&] { return TeamOf(player)->Has(resident); };
    const auto remove = [&]
    { return Try(KICK_OFF_MEMBER, [&](TeamBattleReqMsg& request) { request.set_userid(resident); }); };
    EXPECT_EQ(remove(), "");
    // Filling the free place must not bring back the one who was just removed.
    EXPECT_EQ(Try(ADD_ROBOT), "");
    EXPECT_FALSE(isThere());

    EXPECT_EQ(Try(LEAVE_TEAM), "");
    // In a new team the removal no longer counts against an invitation.
    EXPECT_EQ(Try(CREATE_TEAM), "");
    const auto invite = [&]
    { return Try(INVITE_PLAYER, [&](TeamBattleReqMsg& request) { request.add_inviteusers(resident); }); };
    EXPECT_EQ(invite(), "");
    EXPECT_EQ(invite(), "") << "he takes his time";
    // Takes both answers out, so that one can run before the removal and the other after it.
    const auto answers = std::exchange(later, {});
    answers.front()();
    EXPECT_TRUE(isThere());
    EXPECT_EQ(remove(), "");
    // This answer belongs to an invitation older than the removal and must not bring him back.
    // Only the new invitation below does.
    answers.back()();
    EXPECT_FALSE(isThere());
    EXPECT_EQ(invite(), "");
    LetOthersAct();
    EXPECT_TRUE(isThere());
}

TEST_F(TeamBattles, NobodyWaitsInTwoTeamsOfAList)
{
    // Lets the residents' open teams come into being first, so that the residents added to the
    // player's team might already be waiting in one of them.
    Request(GET_CAN_JION_TEAMS);
    FoundFullTeam();
    // Frees a place again, so that the player's own team is open to others too.
    EXPECT_EQ(
        Try(KICK_OFF_MEMBER, [&](TeamBattleReqMsg& request) { request.set_userid(TeamOf(player)->members.back()); }),
        "");
    localserver::Player& reader = AddMate();
    std::vector<std::string> waiting;
    for (const localserver::BattleTeam* const team : localserver::OpenTeams(reader, "1"))
    {
        std::ranges::copy(team->members, std::back_inserter(waiting));
    }
    // Two teams of two members each; the set would be smaller than the list if somebody stood in
    // both.
    EXPECT_EQ(waiting.size(), 4u);
    EXPECT_EQ(std::set(waiting.begin(), waiting.end()).size(), waiting.size());
}

TEST_F(TeamBattles, TwoPlayersShareATeam)
{
    localserver::Player& mate = TeamUp();
    // Mail that the mate has from the start must not be mistaken for that of the battle.
    const size_t mails = mate.states.Get<localserver::Mailbox>().mails.size();
    EXPECT_EQ(Fight(1), "");
    EXPECT_THAT(TeamFighterOf(mate).finishedLoops, ElementsAre(1));
    const auto removeMate = [&]
    { return Try(KICK_OFF_MEMBER, [&](TeamBattleReqMsg& request) { request.set_userid(mate.id); }); };
    // The first removal costs the mate a challenge, as a wave was won while he was in the team.
    // After he has joined again there is no new win, so the second removal leaves him at 2.
    for (int32_t visit = 0; visit < 2; ++visit)
    {
        EXPECT_EQ(removeMate(), "");
        EXPECT_EQ(localserver::ChallengesLeft(mate, "1"), 2) << "the second time he had won nothing with them";
        localserver::JoinTeam(mate, *TeamOf(player));
    }
    // One mail for one wave, however often he comes and goes. It brings 1000 coins, half of what a
    // player gets who fights himself.
    ASSERT_EQ(mate.states.Get<localserver::Mailbox>().mails.size(), mails + 1);
    EXPECT_EQ(mate.states.Get<localserver::Mailbox>().mails.back().goods, "1~1000,801001~1");

    // The leader goes, and the mate stays behind with the resident.
    EXPECT_EQ(Try(LEAVE_TEAM), "");
    const auto left = mate.records.Get<TBTeamItem>(DataSyn::TEAM_BATTLE_TEAM, mate.id);
    EXPECT_EQ(left.leaderID, mate.id) << "he leads it now";
    EXPECT_EQ(left.teamMembers.size(), 2u);
}

TEST_F(TeamBattles, MatesWhoFightTheSameWaveAreAllPaidInFull)
{
    localserver::Player& mate = TeamUp();
    localserver::RewardSums welcome;
    // Empties the mailbox first, so that the sums taken later come from the battle alone.
    localserver::TakeMailGoods(mate, welcome);
    PlayAs(mate);
    // The mate begins the wave before the player wins it, and reports his own win when it already
    // counts as won.
    EXPECT_EQ(Begin(1), "");
    PlayAs(player);
    EXPECT_EQ(Fight(1), "");
    PlayAs(mate);
    EXPECT_EQ(End(), "");

    localserver::RewardSums paid;
    localserver::TakeMailGoods(mate, paid);
    EXPECT_EQ(paid, (localserver::RewardSums{{1, 2000}, {801001, 1}, {14, 10}})) << "what his result tells him of";
    // The score in the sums above is the same 10 that he already owns; it must not be paid both by
    // mail and with the result.
    EXPECT_EQ(mate.Amount(14), 10) << "once";
}

TEST_F(TeamBattles, WhoeverIsRemovedWhileHeFightsIsPaidForHisWin)
{
    localserver::Player& mate = TeamUp();
    PlayAs(mate);
    EXPECT_EQ(Begin(1), "");
    PlayAs(player);
    // The mate is removed between the beginning and the end of his battle, so his result arrives
    // when he has no team.
    EXPECT_EQ(Try(KICK_OFF_MEMBER, [&](TeamBattleReqMsg& request) { request.set_userid(mate.id); }), "");
    const int64_t coins = mate.Amount(1);
    const int64_t pills = mate.Amount(801001);
    PlayAs(mate);
    EXPECT_EQ(End(), "");
    EXPECT_EQ(mate.Amount(1), coins + 2000);
    EXPECT_EQ(mate.Amount(801001), pills + 1);
    EXPECT_EQ(mate.Amount(14), 10);
    // His win pays him but does not move the team he was removed from.
    EXPECT_EQ(TeamOf(player)->wavesWon, 0) << "the others still have to win it";
    EXPECT_EQ(localserver::ChallengesLeft(mate, "1"), 2) << "else both could repeat it all day";
}

TEST_F(TeamBattles, WhatWasFoughtYesterdayCostsNoChallengeOfToday)
{
    const auto passMidnight = [this]
    {
        // A day later the clock shows the next date, and settling the world lets the server change
        // the day.
        world.clock.Set(world.clock.Now() + 24 * 3'600'000);
        world.Settle();
    };
    FoundFullTeam();
    EXPECT_EQ(Fight(1), "");
    // The last wave begins before midnight and ends after it. It pays 15 as usual and ends the
    // team, but the new day's 3 challenges stay whole.
    EXPECT_EQ(Begin(2), "");
    passMidnight();
    EXPECT_EQ(End(), "");
    EXPECT_EQ(player.Amount(14), 25);
    EXPECT_FALSE(TeamOf(player)) << "it was the last wave";
    EXPECT_EQ(Left(), 3);

    FoundFullTeam();
    EXPECT_EQ(Fight(1), "");
    // Here the won wave lies before midnight and the leaving after it, which costs nothing either.
    passMidnight();
    EXPECT_EQ(Try(LEAVE_TEAM), "");
    EXPECT_EQ(Left(), 3);
}

TEST_F(TeamBattles, WhoeverWasThrownOutOfAClosedTeamNeedsANewInvitation)
{
    localserver::Player& mate = AddMate();
    EXPECT_EQ(Try(CREATE_TEAM), "");
    // Closes the new team to those without an invitation, which the first attempt to accept shows.
    EXPECT_EQ(Try(SET_TEAM_FREE_JION), "");
    // Kept as a copy, since the mate needs the id at a time when he has no team to read it from.
    const std::string team = TeamOf(player)->id;
    const auto invite = [&]
    {
        // Both helpers first change who acts, and that stays so after the call. A request of the
        // leader after accept therefore needs PlayAs(player) again.
        PlayAs(player);
        return Try(INVITE_PLAYER, [&](TeamBattleReqMsg& request) { request.add_inviteusers(mate.id); });
    };
    const auto accept = [&]
    {
        PlayAs(mate);
        return Try(ACCEPT_INVITE, [&](TeamBattleReqMsg& request) { request.set_teamid(team); });
    };
    EXPECT_EQ(accept(), "该队伍没有邀请你!");
    EXPECT_EQ(invite(), "");
    EXPECT_EQ(accept(), "");
    PlayAs(player);
    EXPECT_EQ(Try(KICK_OFF_MEMBER, [&](TeamBattleReqMsg& request) { request.set_userid(mate.id); }), "");
    // The invitation he once accepted does not hold after the removal.
    EXPECT_EQ(accept(), "该队伍没有邀请你!");
    EXPECT_EQ(invite(), "");
    EXPECT_EQ(accept(), "");
}

TEST_F(TeamBattles, ABattleHasThreeArmiesAndTheMonstersOfItsWave)
{
    const auto ask = [this](int32_t level)
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(CopyType::COPY_TEAM_BATTLE);
        request.mutable_paraforcopy()->set_copyid(level);
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    };
    FoundFullTeam();
    // The team is full, but the information is given only for a wave that has been begun.
    EXPECT_EQ(ask(160001).resulttype(), BattleServer::Fail) << "nobody has begun it";
    EXPECT_EQ(Begin(1), "");
    // Level 160002 is refused while the first wave, level 160001, is being fought.
    EXPECT_EQ(ask(160002).resulttype(), BattleServer::Fail);
    const BattleServer::BattleServerResponse battle = ask(160001);
    EXPECT_EQ(battle.battletype(), static_cast<int32_t>(BattleSceneType::PVP_NORMAL_LOCAL));
    // One army for each of the three members. The list of enemy armies stays empty, so the
    // monsters do not come from this reply.
    EXPECT_EQ(battle.myarmyinfo_size(), 3);
    EXPECT_EQ(battle.enemyarmyinfo_size(), 0);
}

TEST_F(TeamBattles, ScoreBuysWhatTheStoreHas)
{
    // Three of row 7 cost 60, 20 each, so 59 is one short. Each brings 5 pills, which makes 15.
    player.Give(14, 59);
    const auto buy = [this](const char* row, int32_t count)
    {
        return Try(SCORE_EXCHANGE,
                   [&](TeamBattleReqMsg& request)
                   {
                       request.set_rewardid(row);
                       request.set_count(count);
                   });
    };
    const int64_t pills = player.Amount(801003);
    EXPECT_EQ(buy("7", 3), "积分不足!");
    player.Give(14, 1);
    EXPECT_EQ(buy("7", 3), "");
    EXPECT_EQ(player.Amount(14), 0);
    EXPECT_EQ(player.Amount(801003), pills + 15);
    // A count of zero, below zero or too high gets the tip for missing goods, although the score
    // is 0 by now; the count is judged before the price.
    for (const int32_t count : {0, -1, 100})
    {
        EXPECT_EQ(buy("7", count), "没有这件商品!");
    }
}
