/*
 * Checks what the client keeps of a found match and which events it sends when that changes. Data
 * comes in on two ways: synced records bring the match itself, and pushed battle messages,
 * serialised as they would arrive, bring results and scores. Both end in the one
 * GCompMatchBattleSynDataHolder. The fixture writes down the events it listens to, and the tests
 * compare that list after each step.
 */
#include "core/UIEventMgr.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/PlayerTest.h"

#include <utility>

using groupCompetition::GCBattleCommonRspMsg;
using groupCompetition::GCBattleResult;
using Holder = GCompMatchBattleSynDataHolder;

namespace
{

/// What is known of a match, and who hears of it.
class MatchBattleTest : public PlayerTest
{
protected:
    MatchBattleTest()
    {
        Login();
        // Each name is followed by a blank, so two events read "GROUP_SCORE_CHANGE
        // TEAM_BATTLE_RESULT " and their order is checked too.
        const auto note = [this](const std::string& event, const ScriptValue&) { heard += event + " "; };
        for (const char* const event : {"HP_INFO_CHANGE", "GROUP_SCORE_CHANGE", "MATCH_ENEMY_FINISH",
                                        "BATTLE_RESULT_CHANGE", "TEAM_BATTLE_RESULT"})
        {
            m_removals += UIEventMgr::Register(event, note);
        }
    }
    // Empties the list as it reads it, so each call tells what has come since the last one.
    std::string Heard() { return std::exchange(heard, ""); }

    static void Find(int32_t version)
    {
        // Two of ours against one enemy, so that index 1 has nobody opposite. The version decides
        // whether the record is news: the same one again changes nothing.
        Sync({{DataSyn::GCompMatchEnemy,
               R"({"myTeam":{"members":[{"userId":"a"},{"userId":"b"}]},"enemyTeam":{"members":[{"userId":"x"}]}})",
               version}});
    }
    static void Push(const GCBattleCommonRspMsg& message)
    {
        NetMsg_GroupCompetitionBattle::OnPushMessageReceived(MsgDef::MSG_GROUP_COMPETITION_BATTLE,
                                                             message.SerializeAsString());
    }
    static void PushResult(int32_t index, GCBattleResult result)
    {
        GCBattleCommonRspMsg message;
        message.set_reqtype(groupCompetition::PUSH_BATTLE_RESULT);
        message.set_issuccess(false); // nobody looks
        message.mutable_pushbattleresultrsp()->set_index(index);
        message.mutable_pushbattleresultrsp()->set_result(result);
        Push(message);
    }
    static GCBattleResult ResultOf(const GCompTeamSyn& team, size_t member)
    {
        // Throws for a member who isn't there, which fails the test instead of reading past the
        // end.
        return team.members.at(member)->battleResult;
    }

    std::string heard;

private:
    // Declared after heard and therefore destroyed before it, since the handlers write into that
    // string.
    RemovalActions m_removals;
};

} // namespace

TEST_F(MatchBattleTest, AMatchIsNewsOnceAndForgetsTheLastOne)
{
    Find(1);
    EXPECT_EQ(Heard(), "MATCH_ENEMY_FINISH ");
    Find(1);
    EXPECT_EQ(Heard(), "");

    Holder& match = Holder::Instance();
    match.SetGroupInfo(std::make_shared<MatchGroupInfo>());
    GCBattleCommonRspMsg scores;
    scores.set_reqtype(groupCompetition::PUSH_MEMBER_SCORE);
    scores.set_issuccess(true);
    scores.mutable_pushmemeberscorersp()->set_result(groupCompetition::WIN);
    // One message brings the members' scores and the team's result, hence two events, the scores
    // first.
    Push(scores);
    EXPECT_EQ(match.TeamBattleResult()->result(), groupCompetition::WIN);
    EXPECT_EQ(Heard(), "GROUP_SCORE_CHANGE TEAM_BATTLE_RESULT ");
    // A newer version is another match, so the group info and the team's result of the last one
    // have to go.
    Find(2);
    EXPECT_FALSE(match.GroupInfo() || match.TeamBattleResult());
    // Drops the news of the second match, so that the check after the removal sees the removal
    // alone.
    Heard();

    Sync({{DataSyn::GCompMatchEnemy, "{}", 3, DataSyn::REMOVE_SINGLE}});
    EXPECT_EQ(match.GetMatchBattleData(), nullptr);
    EXPECT_EQ(Heard(), "") << "nobody has been found";
}

TEST_F(MatchBattleTest, AResultHoldsForBothSides)
{
    Find(1);
    // A reference into the holder: the pushes below must change this same record in place for the
    // checks to see it.
    const GCompMatchBattleSynData& match = *Holder::Instance().GetMatchBattleData();
    // Each pair is the pushed result for our member and what the enemy in the same place must get.
    // A win becomes a loss and the other way round, a draw stays one, and NONE on our side gives
    // DRAW on theirs.
    constexpr std::pair<GCBattleResult, GCBattleResult> Mirrors[] = {
        {groupCompetition::WIN, groupCompetition::LOSE},
        {groupCompetition::LOSE, groupCompetition::WIN},
        {groupCompetition::DRAW, groupCompetition::DRAW},
        {groupCompetition::NONE, groupCompetition::DRAW},
    };
    for (const auto& [ours, theirs] : Mirrors)
    {
        PushResult(0, ours);
        EXPECT_EQ(ResultOf(match.myTeam, 0), ours);
        EXPECT_EQ(ResultOf(match.enemyTeam, 0), theirs);
    }
    PushResult(1, groupCompetition::WIN); // has no enemy
    EXPECT_EQ(ResultOf(match.myTeam, 1), groupCompetition::WIN);
    Heard();
    // Our team has the indices 0 and 1, so 2 lies just behind the end and -1 before the beginning.
    // Such a push changes no member but is still announced once.
    for (const int32_t nobody : {2, -1})
    {
        PushResult(nobody, groupCompetition::LOSE);
        EXPECT_EQ(Heard(), "BATTLE_RESULT_CHANGE ");
    }
    // In protobuf this byte announces a number for field 1, and the number is missing, so the
    // message can't be parsed. It must end in one logged error and no event.
    NetMsg_GroupCompetitionBattle::OnPushMessageReceived(MsgDef::MSG_GROUP_COMPETITION_BATTLE, "\x08");
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

TEST_F(MatchBattleTest, ScoresAreToldWhenTheyChange)
{
    Holder& match = Holder::Instance();
    // Hands in both scores and returns the events that this caused.
    const auto update = [&](int32_t ours, int32_t theirs)
    {
        groupCompetition::GCMatchGroupScoreRspMsg scores;
        scores.set_mygroupscore(ours);
        scores.set_enemygroupscore(theirs);
        match.UpdateMatchGroupScore(scores);
        return Heard();
    };
    EXPECT_EQ(update(5, 5), "") << "before the fight";
    match.SetGroupInfo(std::make_shared<MatchGroupInfo>(MatchGroupInfo{.MyGroupScore = 5, .EnemyGroupScore = 5}));
    // Drops whatever setting the group info has announced, so that the next line hears the update
    // alone.
    Heard();
    EXPECT_EQ(update(5, 5), "");
    // One side's change is enough: ours stays 5 while theirs goes from 5 to 10.
    EXPECT_EQ(update(5, 10), "GROUP_SCORE_CHANGE ");
    EXPECT_EQ(match.GroupInfo()->EnemyGroupScore, 10);
}

TEST_F(MatchBattleTest, BothSidesAreShownWithTheResultsAgain)
{
    GCompMatchingMgr& matching = GCompMatchingMgr::Instance();
    // The team has three members while the found match names two of ours, so the size of TeamA
    // tells which of the two records it was taken from.
    Sync({{DataSyn::GCompTeamHolder, R"({"id":"t","members":[{"userId":"a"},{"userId":"b"},{"userId":"c"}]})"}});
    Find(1);
    Holder& match = Holder::Instance();
    // Until a result is awaited there is no other side to show, whatever the type, although a
    // match has already been found.
    const auto show = [&](GCompMatchingType type)
    {
        matching.MatchingType = type;
        EXPECT_TRUE(match.TeamB().empty());
        return match.TeamA();
    };
    EXPECT_EQ(show(GCompMatchingType::TeamMatch).size(), 3U);
    // Without a team the player stands there himself, as leader in a random match and not as one
    // in a personal match.
    EXPECT_TRUE(show(GCompMatchingType::RandomMatch).at(0)->isLeader);
    EXPECT_FALSE(show(GCompMatchingType::PersonalMatch).at(0)->isLeader);
    EXPECT_EQ(match.TeamA().at(0)->userId, Player().UUID());
    // From here on both sides come from the match: a and b, which makes 2 and no longer 3, against
    // x.
    matching.WaitingResult = true;
    EXPECT_EQ(match.TeamA().size(), 2U);
    EXPECT_EQ(match.TeamB().at(0)->userId, "x");
}
