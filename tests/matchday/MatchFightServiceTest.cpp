/*
 * Checks how the server runs single fights on a match day: finding enemies, starting, reporting
 * the end, and telling the team its scores. The path is the same in most tests: Find sets the
 * status and asks for a match, Do sends the start and then the end, and Pushed reads what the
 * server sent unasked. Scores for a team are pushed when its last fight is over, so a mate who
 * still fights holds them back. The clock is moved by hand, which is how fights that are never
 * reported come to an end.
 */
#include "guild/competition/GCompTypes.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "lineup/ArmyInfo.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tests/matchday/MatchDayServiceTest.h"

using groupCompetition::GCBattleCommonReqMsg;
using groupCompetition::GCBattleCommonRspMsg;

namespace
{

/// A player fights with residents, who are done at once here.
class MatchFightServiceTest : public MatchDayServiceTest
{
protected:
    // The status must be set before the request, which depends on it. The answer isn't checked
    // here, so a refused request shows at the start of the battle.
    void Find(const std::string& status, int32_t request)
    {
        Begin(status);
        groupCompetition::TeamRequest message;
        message.set_reqtype(request);
        Ask<groupCompetition::CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, message);
    }
    static GCBattleCommonReqMsg Request(int32_t type, int32_t result)
    {
        GCBattleCommonReqMsg message;
        message.set_reqtype(type);
        // A result of 0 means that there is none, and the message goes out without an end part.
        if (result != 0)
        {
            message.mutable_battleendreq()->set_result(result);
        }
        return message;
    }
    GCBattleCommonRspMsg Do(int32_t type, int32_t result = 0)
    {
        return Ask<GCBattleCommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION_BATTLE, Request(type, result));
    }
    static void Lose(Mate& mate)
    {
        mate.Ask(MsgDef::MSG_GROUP_COMPETITION_BATTLE, Request(groupCompetition::BATTLE_END, groupCompetition::LOSE));
    }
    // Hides the template of the same name in ServiceTest, so other message types have to be read
    // through ServiceTest::Pushed.
    GCBattleCommonRspMsg Pushed()
    {
        return ServiceTest::Pushed<GCBattleCommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION_BATTLE);
    }
    /// Residents fight too, but not twice within this test.
    groupCompetition::GCMatchGroupScoreRspMsg Scores()
    {
        return Do(groupCompetition::MATCH_GROUP_SOCRE).matchgroupscorersp();
    }
    /// What keeps the leader from it.
    std::string StartTeam()
    {
        groupCompetition::TeamStatusRequest start;
        start.set_reqtype(groupCompetition::StartMatching);
        // The tip is empty when the match has been started and says what is wrong otherwise.
        return Ask<groupCompetition::CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, start).tips();
    }
    static void SetReady(Mate& mate)
    {
        groupCompetition::TeamStatusRequest ready;
        ready.set_reqtype(groupCompetition::SetTeamReady);
        mate.Ask(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, ready);
    }
    /// The player leads a team with him and a resident, and is done before him.
    std::shared_ptr<Mate> WinBesideMate()
    {
        std::shared_ptr<Mate> mate = AddMate();
        Find("2", groupCompetition::CreateTeam);
        groupCompetition::JoinTeamReq join;
        // The id exists once the team has been created, so it is read from the leader's record
        // only now.
        join.set_teamid(player.records.Get<GCompTeamSyn>(DataSyn::GCompTeamHolder, player.id).id);
        mate->Ask(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, join);
        groupCompetition::TeamMemberRequest invite;
        invite.set_reqtype(groupCompetition::InviteMember);
        invite.set_targetuserid(localserver::MatesOf(player).back()->id);
        Ask<groupCompetition::CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, invite);
        // The mate has to be ready before the leader starts; otherwise a tip comes back instead of
        // a match.
        SetReady(*mate);
        EXPECT_EQ(StartTeam(), "");
        EXPECT_TRUE(Do(groupCompetition::BATTLE_START).issuccess());
        // Only the player's end is reported. The mate's fight stays open, and the caller decides
        // whether he loses, goes silent or is left behind.
        EXPECT_TRUE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess());
        return mate;
    }
    GCompMember Deeds() const { return player.records.Get<GCompMember>(DataSyn::GCompMember, player.id); }
};

} // namespace

TEST_F(MatchFightServiceTest, ATeamHearsWhatItsFightsHaveBrought)
{
    EXPECT_FALSE(Do(groupCompetition::BATTLE_START).issuccess()) << "against nobody";
    Find("2", groupCompetition::StartRandomMatching);
    const auto start = Do(groupCompetition::BATTLE_START).battlestartrsp();
    const auto enemies = ArmyInfo::fromJson(start.enemyarmyinfo());
    ASSERT_TRUE(enemies);
    // The player stands at index 0 of his side, so his enemy is the one at index 0 of theirs.
    EXPECT_EQ(enemies->playerName, localserver::PairsOf(player).theirs[0]->name);
    EXPECT_EQ(ArmyInfo::fromJson(start.minearmyinfo())->playerName, player.name);
    EXPECT_EQ(start.matchgroupinfo().mygroupname(), "昆仑");
    EXPECT_EQ(Pushed().reqtype(), groupCompetition::PUSH_BATTLE_RESULT) << "of the others";

    // Taken after the start and before the player's own end, so that the difference is what the
    // three fights bring together.
    const int32_t before = Scores().mygroupscore();
    EXPECT_TRUE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess());
    // With the player's report the last fight is over, and the scores of all three come in one
    // push. Entry 0 is his own.
    const auto scores = Pushed().pushmemeberscorersp();
    ASSERT_EQ(scores.memberscore_size(), 3);
    EXPECT_GT(scores.memberscore(0).groupscore(), 0);
    EXPECT_EQ(scores.memberscore(0).personalscore(), Deeds().score);
    int32_t won = 0;
    for (const groupCompetition::GCMemberScore& score : scores.memberscore())
    {
        won += score.groupscore();
    }
    EXPECT_EQ(Scores().mygroupscore(), before + won);

    // Neither a second end nor a new start is taken for a match that is over, and the number of
    // wins stays at 1.
    EXPECT_FALSE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess()) << "it counts once";
    EXPECT_FALSE(Do(groupCompetition::BATTLE_START).issuccess());
    EXPECT_EQ(Deeds().totalWinTimes, 1);
}

TEST_F(MatchFightServiceTest, ATeamsFightCountsAsOneAfterTheTeamEventsToo)
{
    Find("2", groupCompetition::StartRandomMatching);
    Do(groupCompetition::BATTLE_START);
    // The status changes between the start and the end of the fight. What counts is how the fight
    // was begun, so the win still brings its 10 points to the group.
    localserver::SetMatchDay(world, GCompEventsStatus::Rest);
    Do(groupCompetition::BATTLE_END, groupCompetition::WIN);
    EXPECT_EQ(Pushed().pushmemeberscorersp().memberscore(0).groupscore(), 10);
}

TEST_F(MatchFightServiceTest, WhoComesBackHearsAgainHowHisTeamHasFought)
{
    Find("2", groupCompetition::StartRandomMatching);
    Do(groupCompetition::BATTLE_START);
    Do(groupCompetition::BATTLE_END, groupCompetition::WIN);
    const auto heard = [this]
    {
        // An empty message goes first, so that an older push can't be taken for a new one: without
        // news the count is 0, with news it is 3.
        player.Push(MsgDef::MSG_GROUP_COMPETITION_BATTLE, GCBattleCommonRspMsg());
        Scores();
        return Pushed().pushmemeberscorersp().memberscore_size();
    };
    EXPECT_EQ(heard(), 0);
    // Tells the services that the player has entered, as if he had been away. The scores come
    // again after that, but not a second time.
    localserver::Services::Tell(world.services.onEntry, player);
    EXPECT_EQ(heard(), 3);
    EXPECT_EQ(heard(), 0) << "once";
}

TEST_F(MatchFightServiceTest, ATeamLedByAResidentFightsAgainAndAgain)
{
    Begin("2");
    // Twenty seconds on, as the clock counts in milliseconds.
    world.clock.Set(world.clock.Now() + 20'000);
    localserver::OfferTeam(player);
    groupCompetition::JoinTeamReq join;
    join.set_teamid(
        ServiceTest::Pushed<groupCompetition::TeamInvitation>(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ).teamid());
    Ask<groupCompetition::CommonRspMsg>(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, join);
    // The player joined last and is therefore the last member. The record is read anew at each
    // call because the server replaces his state.
    const auto isReady = [this]
    {
        const auto team = player.records.Get<GCompTeamSyn>(DataSyn::GCompTeamHolder, player.id);
        return team.members.back()->isReady;
    };
    for (int32_t fight = 1; fight <= 2; ++fight)
    {
        // Also holds on the second round, so the end of a fight must have taken his readiness
        // back. He says it again for each fight.
        EXPECT_FALSE(isReady());
        groupCompetition::TeamStatusRequest ready;
        ready.set_reqtype(groupCompetition::SetTeamReady);
        Ask<groupCompetition::CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, ready);
        EXPECT_TRUE(isReady());
        EXPECT_TRUE(Do(groupCompetition::BATTLE_START).issuccess());
        EXPECT_TRUE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess());
        EXPECT_EQ(Pushed().pushmemeberscorersp().memberscore_size(), 3);
        // The wins add up over the rounds, 1 after the first and 2 after the second, with the same
        // team and no new search.
        EXPECT_EQ(Deeds().totalWinTimes, fight);
    }
}

TEST_F(MatchFightServiceTest, OfResidentsTheStrongerWinsMoreOften)
{
    // A fixed seed makes the fifty matches come out the same on each run, so the bound at the end
    // can't fail by chance.
    world.random.Seed(1);
    int32_t fights = 0;
    int32_t wonByStronger = 0;
    for (int32_t match = 0; match < 50; ++match)
    {
        Find("2", groupCompetition::StartRandomMatching);
        // Copied before the fight. The scores come in the same order, so entry i belongs to
        // ours[i], who fought theirs[i].
        const localserver::CompetitionPairs pairs = localserver::PairsOf(player);
        ASSERT_TRUE(Do(groupCompetition::BATTLE_START).issuccess());
        ASSERT_TRUE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess());
        const auto scores = Pushed().pushmemeberscorersp();
        // Index 0 is left out because the player reports his own result. Two pairs of residents
        // remain in each match, and 50 matches make the 100 fights expected below.
        for (size_t i = 1; i < pairs.theirs.size(); ++i)
        {
            const bool isStronger =
                localserver::ProfileOf(*pairs.ours[i]).fighting > localserver::ProfileOf(*pairs.theirs[i]).fighting;
            // The score isn't the question here: any points of his own mean that the member has
            // won.
            const bool isWon = scores.memberscore(static_cast<int32_t>(i)).personalscore() > 0;
            ++fights;
            // Counts the fights that went as strength suggests, which includes a weaker member who
            // loses. Pure chance would come to about 50 of 100, so more than 60 shows that
            // strength matters.
            wonByStronger += isWon == isStronger;
        }
    }
    EXPECT_EQ(fights, 100);
    EXPECT_GT(wonByStronger, 60);
}

TEST_F(MatchFightServiceTest, WhoFightsAloneHasOnlyHisOwnScore)
{
    Find("4", groupCompetition::PersonalMatching);
    EXPECT_TRUE(Do(groupCompetition::BATTLE_START).issuccess());
    // An unknown result is refused and leaves the fight open, so the defeat reported below is
    // still taken.
    EXPECT_FALSE(Do(groupCompetition::BATTLE_END, 7).issuccess());
    const int32_t before = Scores().enemygroupscore();
    EXPECT_TRUE(Do(groupCompetition::BATTLE_END, groupCompetition::LOSE).issuccess());
    // Without a team there are no members' scores to tell, and the last push is the plain result.
    EXPECT_EQ(Pushed().reqtype(), groupCompetition::PUSH_BATTLE_RESULT);
    EXPECT_EQ(Deeds().score, 0);
    // The defeat gives points to the enemy's group while the player's own score stays 0.
    EXPECT_GT(Scores().enemygroupscore(), before);
}

TEST_F(MatchFightServiceTest, WhoNeverReportsHasLost)
{
    Find("2", groupCompetition::StartRandomMatching);
    Do(groupCompetition::BATTLE_START);
    // Six minutes without a report end the fight as a defeat: the player's entry brings 0 points
    // to the group, and a win reported afterwards is refused.
    world.clock.Set(world.clock.Now() + 6 * 60'000);
    world.Settle();
    EXPECT_EQ(Pushed().pushmemeberscorersp().memberscore(0).groupscore(), 0);
    EXPECT_FALSE(Do(groupCompetition::BATTLE_END, groupCompetition::WIN).issuccess());
}

TEST_F(MatchFightServiceTest, WhoPutsHisPhoneAsideDoesntKeepHisTeamWaiting)
{
    const std::shared_ptr<Mate> mate = WinBesideMate();
    // Lets seconds pass and returns how many scores the last push held: 0 as long as the mate's
    // fight keeps the result open, 3 once it is over.
    const auto pass = [this](int64_t seconds)
    {
        world.clock.Set(world.clock.Now() + seconds * 1000);
        world.Settle();
        return Pushed().pushmemeberscorersp().memberscore_size();
    };
    // The smallest sign of life, sent by the mate on his own connection.
    GCBattleCommonReqMsg life;
    life.set_reqtype(groupCompetition::UPLOAD_HP_INFO);
    // A hundred seconds in four parts, with a sign after each. The silence never grows beyond 25
    // seconds, so the length of the fight alone doesn't end it.
    for (int32_t i = 0; i < 4; ++i)
    {
        EXPECT_EQ(pass(25), 0) << "he still fights";
        mate->Ask(MsgDef::MSG_GROUP_COMPETITION_BATTLE, life);
    }
    // Counts from his last sign: after 25 seconds of silence he is still waited for, and 10 more
    // make 35, which is too long. The limit therefore lies between the two.
    EXPECT_EQ(pass(25), 0) << "he may come back";
    // Reads from the mate's connection, because the tip is meant for him and not for the player.
    const auto tip = [&mate]
    { return mate->Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(); };
    EXPECT_EQ(tip(), "");
    EXPECT_EQ(pass(10), 3);
    EXPECT_EQ(tip(), "离开战斗太久，本场判负") << "else he wonders where his win is";
}

TEST_F(MatchFightServiceTest, WhoStillFightsIsntCalledIntoTheNextMatch)
{
    const std::shared_ptr<Mate> mate = WinBesideMate();
    // The player has already won, but his mate's fight is open. The tip says that a member isn't
    // ready yet.
    EXPECT_EQ(StartTeam(), "还有队员没有准备");
    // His fight ends first and then he says that he is ready, after which the same request goes
    // through.
    Lose(*mate);
    SetReady(*mate);
    EXPECT_EQ(StartTeam(), "");
}

TEST_F(MatchFightServiceTest, WhoHasFoundOthersHearsNoMoreOfHisOldTeam)
{
    const std::shared_ptr<Mate> mate = WinBesideMate();
    // The player looks for a new match while his old mate still fights, so two matches are open
    // for a while.
    Find("2", groupCompetition::StartRandomMatching);
    Do(groupCompetition::BATTLE_START);
    Do(groupCompetition::BATTLE_END, groupCompetition::WIN);
    // Stands in front of whatever comes next: if the mate's end sends the player nothing, Pushed
    // finds this message, whose type is 0.
    player.Push(MsgDef::MSG_GROUP_COMPETITION_BATTLE, GCBattleCommonRspMsg());
    Lose(*mate);
    // One win beside the mate and one in the new match. The end of the old match must neither take
    // a win away nor count one twice.
    EXPECT_EQ(Deeds().totalWinTimes, 2) << "both matches are over";
    EXPECT_EQ(Pushed().reqtype(), 0);
    // The old match ended last, but it must not replace the newer one as the match the player has
    // fought.
    EXPECT_EQ(player.states.Get<localserver::CompetitionFought>().match, localserver::PairsOf(player).match);
}

TEST_F(MatchFightServiceTest, ABeginnerMeetsTheWeakest)
{
    Find("4", groupCompetition::PersonalMatching);
    const auto power = [](localserver::Player* person) { return localserver::ProfileOf(*person).fighting; };
    std::vector<int64_t> powers;
    for (localserver::Player* const enemy : localserver::EnemiesOf(player))
    {
        powers.push_back(power(enemy));
    }
    std::ranges::sort(powers);
    // The check below makes sense only if the player is weaker than all his enemies, so this is
    // made sure of first.
    ASSERT_LT(power(&player), powers[0]);
    // powers is sorted upwards, so at most powers[1] means one of the two weakest, or somebody as
    // weak as they are.
    EXPECT_LE(power(localserver::PairsOf(player).theirs.at(0)), powers[1]);
}

TEST_F(MatchFightServiceTest, TwoPlayersOfAGuildMeetDifferentEnemies)
{
    const std::shared_ptr<Mate> mate = AddMate();
    Begin("4");
    groupCompetition::TeamRequest search;
    search.set_reqtype(groupCompetition::PersonalMatching);
    // Ten searches for each, since a single one could give them different enemies by luck.
    for (int32_t time = 0; time < 10; ++time)
    {
        mate->Ask(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, search);
        Ask<groupCompetition::CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, search);
        const auto theirs = localserver::PairsOf(player).theirs;
        ASSERT_EQ(theirs.size(), 1u);
        // Compares the enemies themselves, as the lists hold pointers to players: the same person
        // in both would make them equal.
        ASSERT_NE(theirs, localserver::PairsOf(mate->self).theirs);
    }
}
