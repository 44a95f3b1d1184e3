/*
 * Puts the server's team and search services to the test by sending requests as a client does,
 * without any screens. An empty tip means that a request was accepted; otherwise the tip gives the
 * reason for refusing. What came of it is read from the player's records, from PairsOf and from
 * pushed messages. Work that the server puts off is controlled in two ways: some tests move
 * world.clock on, others replace world.after, collect the work and run it when it suits them.
 */
#include "guild/matchday/GCompTeamRecords.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tests/matchday/MatchDayServiceTest.h"

using groupCompetition::CommonRsp;
using localserver::Player;

namespace
{

/// The player's guild fights today. Residents don't have to think here.
class MatchTeamsServiceTest : public MatchDayServiceTest
{
protected:
    MatchTeamsServiceTest() { Begin("2"); }

    // Works for request types that need nothing but their reqtype and are answered with CommonRsp.
    // Requests that name a member or a team have helpers of their own below.
    template <class Request = groupCompetition::TeamRequest>
    std::string Do(int32_t command, int32_t type)
    {
        Request request;
        request.set_reqtype(type);
        return Ask<CommonRsp>(command, request).tips();
    }
    std::string Team(int32_t type) { return Do(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, type); }
    std::string Status(int32_t type)
    {
        return Do<groupCompetition::TeamStatusRequest>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, type);
    }
    std::string Member(int32_t type, const Player& whom)
    {
        groupCompetition::TeamMemberRequest request;
        request.set_reqtype(type);
        request.set_targetuserid(whom.id);
        return Ask<CommonRsp>(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, request).tips();
    }
    std::string JoinTeam(const std::string& id)
    {
        groupCompetition::JoinTeamReq request;
        request.set_teamid(id);
        // This answer is of another type than the rest and carries its text in tipmsg instead of
        // tips.
        return Ask<groupCompetition::CommonRspMsg>(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, request).tipmsg();
    }

    // A copy of the record as it is now, so it has to be fetched again after each request that may
    // change the team.
    GCompTeamSyn Shown() const { return player.records.Get<GCompTeamSyn>(DataSyn::GCompTeamHolder, player.id); }
    GCompMatchBattleSynData Enemies() const
    {
        return player.records.Get<GCompMatchBattleSynData>(DataSyn::GCompMatchEnemy, player.id);
    }
    // The mates are asked for anew at each call, and the place isn't checked here; the guild must
    // have enough of them.
    Player& Mate(size_t place) { return *localserver::MatesOf(player)[place]; }
};

} // namespace

TEST_F(MatchTeamsServiceTest, ATeamOfThreeFindsEnemies)
{
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    EXPECT_EQ(Shown().leaderId, player.id);
    EXPECT_EQ(Shown().members.front()->armyInfo->player->id, player.id);
    EXPECT_EQ(Status(groupCompetition::StartMatching), "队伍不足三人");
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(0)), "");
    // The first invitation has worked at once, so the mate already counts as a member when the
    // second arrives.
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(0)), "对方已经有队伍了");
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(1)), "");
    ASSERT_EQ(Shown().members.size(), 3U);
    // Residents are ready as soon as they join; nobody has to send SetTeamReady for them.
    EXPECT_TRUE(Shown().members[2]->isReady);
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(2)), "队伍已经满员");
    EXPECT_TRUE(player.records.Get<GCompOnlineMemberSyn>(DataSyn::GCompOnlineMember, Mate(1).id).inTeam);

    EXPECT_EQ(Status(groupCompetition::StartMatching), "");
    const auto pairs = localserver::PairsOf(player);
    ASSERT_EQ(pairs.theirs.size(), 3U);
    EXPECT_FALSE(pairs.isPersonal);
    ASSERT_EQ(Enemies().enemyTeam.members.size(), 3U);
    // Both teams must be written in the order of the pairs, since members at the same place fight
    // each other.
    EXPECT_EQ(Enemies().myTeam.members[1]->userId, pairs.ours[1]->id);
    EXPECT_EQ(Enemies().enemyTeam.members[1]->armyInfo->playerName, pairs.theirs[1]->name);
    // Enemies are there as soon as the search has begun, so it's too late to call it off.
    EXPECT_EQ(Team(groupCompetition::CancelMatching), "对手已经找到");

    EXPECT_EQ(Member(groupCompetition::KickMember, Mate(0)), "");
    EXPECT_EQ(Shown().members.size(), 2U);
    EXPECT_EQ(Status(groupCompetition::LeaveTeam), "");
    EXPECT_FALSE(player.records.Find(DataSyn::GCompTeamHolder, player.id));
}

TEST_F(MatchTeamsServiceTest, WhoeverWaitsInHisTeamFightsInNoOther)
{
    Player& mate = Mate(0);
    // With everybody else gone from the guild, a new report could come just from these two, who
    // are waiting in their team.
    for (Player* const other : localserver::MembersOf(world, *localserver::GuildOf(player)))
    {
        if (other != &player && other != &mate)
        {
            localserver::Leave(*other);
        }
    }
    const auto fightsAfterAWhile = [&]
    {
        // Twenty seconds are enough for a fight to be reported, as the last check shows; without
        // that check, an unchanged count might just mean too short a wait.
        world.clock.Set(world.clock.Now() + 20'000);
        world.Settle();
        return localserver::CourseOf(player, *localserver::OwnMatchOf(player)).reports.size();
    };
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    EXPECT_EQ(Member(groupCompetition::InviteMember, mate), "");
    const size_t before = localserver::CourseOf(player, *localserver::OwnMatchOf(player)).reports.size();
    EXPECT_EQ(fightsAfterAWhile(), before);
    localserver::SetMatchDay(world, GCompEventsStatus::PersonalEvents);
    EXPECT_EQ(fightsAfterAWhile(), before + 1) << "personal events take no team";
}

TEST_F(MatchTeamsServiceTest, ResidentsDontKeepOtherPlayersOffTheListOfMates)
{
    const auto mate = AddMate();
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    EXPECT_TRUE(player.records.Find(DataSyn::GCompOnlineMember, mate->self.id));
    EXPECT_EQ(Member(groupCompetition::InviteMember, mate->self), "");
}

TEST_F(MatchTeamsServiceTest, ATeamDoesntFightWithoutWhoeverLeavesItMeanwhile)
{
    const auto mate = AddMate();
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    groupCompetition::JoinTeamReq joining;
    joining.set_teamid(Shown().id);
    mate->Ask(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, joining);
    // Unlike a resident, a real player has to say that he is ready before the leader can start.
    groupCompetition::TeamStatusRequest ready;
    ready.set_reqtype(groupCompetition::SetTeamReady);
    mate->Ask(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, ready);
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(1)), "");

    std::vector<std::function<void()>> later;
    // Holds back the finding of enemies, so the search is accepted and still open when the mate
    // drops out.
    world.after = [&later](std::chrono::milliseconds, const std::function<void()>& work) { later.push_back(work); };
    EXPECT_EQ(Status(groupCompetition::StartMatching), "");
    // Entering the game anew takes him out of his team, which leaves two members and calls off the
    // search.
    mate->self.Did({localserver::Deed::EnterGame});
    EXPECT_EQ(Shown().members.size(), 2U);
    EXPECT_EQ(Pushed<groupCompetition::TeamStatusChange>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE).status(),
              groupCompetition::CancelMatch);
    // The work of the cancelled search still runs, late, and must notice that it has nobody to
    // pair any more.
    std::ranges::for_each(later, [](const auto& work) { work(); });
    EXPECT_TRUE(localserver::PairsOf(player).ours.empty());
}

TEST_F(MatchTeamsServiceTest, WhoLeavesTheSearchHearsOfEnemiesOnlyWhenTheyAreFound)
{
    std::vector<std::function<void()>> later;
    world.after = [&later](std::chrono::milliseconds, const std::function<void()>& work) { later.push_back(work); };
    EXPECT_EQ(Team(groupCompetition::StartRandomMatching), "");
    // A copy, because the list may grow and move its contents before this is called.
    const auto search = later.back();
    Begin("3"); // the round ends, and the search with it
    search();
    // The old search ran after its round was over. An empty tip shows that it found nobody;
    // otherwise the answer would be the one at the end of this test.
    EXPECT_EQ(Team(groupCompetition::CancelRandomMatching), "");
    Begin("2");
    EXPECT_EQ(Team(groupCompetition::StartRandomMatching), "");
    later.back()();
    EXPECT_EQ(Team(groupCompetition::CancelRandomMatching), "对手已经找到");
}

TEST_F(MatchTeamsServiceTest, WhoIsInvitedTwiceStaysInHisFirstTeam)
{
    const auto mate = AddMate();
    groupCompetition::TeamRequest founding;
    founding.set_reqtype(groupCompetition::CreateTeam);
    mate->Ask(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, founding);
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");

    std::vector<std::function<void()>> later;
    world.after = [&later](std::chrono::milliseconds, const std::function<void()>& work) { later.push_back(work); };
    // Both invitations go out before the resident answers either. Each puts off one piece of work,
    // and they run in the order in which they were sent.
    EXPECT_EQ(Member(groupCompetition::InviteMember, Mate(1)), "");
    groupCompetition::TeamMemberRequest invitation;
    invitation.set_reqtype(groupCompetition::InviteMember);
    invitation.set_targetuserid(Mate(1).id);
    mate->Ask(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, invitation);
    ASSERT_EQ(later.size(), 2U);
    later[0]();
    later[1]();
    // The player and the resident: the second answer must not pull him over to the other team.
    EXPECT_EQ(Shown().members.size(), 2U);
}

TEST_F(MatchTeamsServiceTest, WhoLeavesTheGuildLeavesItsTeam)
{
    const auto mate = AddMate();
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    groupCompetition::JoinTeamReq joining;
    joining.set_teamid(Shown().id);
    mate->Ask(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, joining);
    ASSERT_EQ(Shown().members.size(), 2U);
    // Leaving the guild has to clean up on both sides: the leader's team shrinks, and the one who
    // left loses his team record and his list of mates and is told that he was kicked.
    localserver::Leave(mate->self);
    EXPECT_EQ(Shown().members.size(), 1U);
    EXPECT_FALSE(mate->self.records.Find(DataSyn::GCompTeamHolder, mate->self.id));
    EXPECT_TRUE(mate->self.records.Ids(DataSyn::GCompOnlineMember).empty()) << "he can invite none of them";
    EXPECT_EQ(
        mate->Pushed<groupCompetition::TeamStatusChange>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE).status(),
        groupCompetition::Kicked);
}

TEST_F(MatchTeamsServiceTest, ResidentsAskHimIntoTheirTeamAndBegin)
{
    // Offers a team and returns the latest invitation pushed, which needn't come from this very
    // offer. An empty team id means that there has been none so far.
    const auto invited = [this]
    {
        localserver::OfferTeam(player);
        return Pushed<groupCompetition::TeamInvitation>(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ);
    };
    localserver::LetSettleIn(player);
    EXPECT_EQ(invited().teamid(), "") << "he has only just come";
    world.clock.Set(world.clock.Now() + 20'000);
    const auto invitation = invited();
    ASSERT_NE(invitation.teamid(), "");
    world.clock.Set(world.clock.Now() + 60'000);
    // A repeated offer must name the same team, or an answer to the earlier one would lead
    // nowhere.
    EXPECT_EQ(invited().teamid(), invitation.teamid()) << "he may answer the first time or the second";
    EXPECT_EQ(JoinTeam("no team"), "队伍已经解散");
    EXPECT_EQ(JoinTeam(invitation.teamid()), "");
    // A resident leads, which is why the player can't start the search and can just say that he is
    // ready. That alone makes the leader begin.
    EXPECT_NE(Shown().leaderId, player.id);
    EXPECT_EQ(Status(groupCompetition::StartMatching), "只有队长可以开始匹配");
    EXPECT_EQ(Status(groupCompetition::SetTeamReady), "");
    EXPECT_EQ(Pushed<groupCompetition::TeamStatusChange>(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE).status(),
              groupCompetition::StartMatch);
    // He joined last, so he has the third place.
    EXPECT_EQ(localserver::PairsOf(player).ours[2], &player);

    world.clock.Set(world.clock.Now() + 60'000);
    EXPECT_EQ(Status(groupCompetition::LeaveTeam), "");
    // The id is still that of the old invitation, so no new team has been offered, although a
    // minute has passed on the clock.
    EXPECT_EQ(invited().teamid(), invitation.teamid()) << "nobody asks him in the moment in which he leaves";
}

TEST_F(MatchTeamsServiceTest, ResidentsWhomHeLeavesWaitingStillComeAlong)
{
    // Four offers, a minute apart, none of them answered. The residents behind them must not stay
    // tied to teams that nobody joined.
    const auto leaveFourWaiting = [this]
    {
        for (int32_t i = 0; i < 4; ++i)
        {
            world.clock.Set(world.clock.Now() + 60'000);
            localserver::OfferTeam(player);
        }
    };
    leaveFourWaiting();
    EXPECT_EQ(Team(groupCompetition::StartRandomMatching), "");
    // Two residents could still be found to fight beside him.
    EXPECT_EQ(localserver::PairsOf(player).ours.size(), 3U);
    leaveFourWaiting();
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "");
    for (const std::string& mate : player.records.Ids(DataSyn::GCompOnlineMember))
    {
        // The same seen from the list of mates: after four more unanswered offers, none may be
        // marked as taken.
        EXPECT_FALSE(player.records.Get<GCompOnlineMemberSyn>(DataSyn::GCompOnlineMember, mate).inTeam);
    }
}

TEST_F(MatchTeamsServiceTest, EachHalfHasItsOwnFights)
{
    EXPECT_EQ(Team(groupCompetition::PersonalMatching), "个人赛阶段才能匹配");
    EXPECT_EQ(Team(groupCompetition::StartRandomMatching), "");
    EXPECT_EQ(localserver::PairsOf(player).ours.size(), 3U);
    // From here the answers are reversed: what was refused before is accepted, and teams and
    // random searches are turned away. One enemy is found instead of three.
    Begin("4");
    EXPECT_EQ(Team(groupCompetition::CreateTeam), "团队赛阶段才能创建队伍");
    EXPECT_EQ(Team(groupCompetition::StartRandomMatching), "团队赛阶段才能随机匹配");
    EXPECT_EQ(Team(groupCompetition::PersonalMatching), "");
    EXPECT_TRUE(localserver::PairsOf(player).isPersonal);
    EXPECT_EQ(Enemies().enemyTeam.members.size(), 1U);
}
