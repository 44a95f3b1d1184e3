/*
 * Checks what the battle screen shows of a match: names, life bars, outcomes, score and time, and
 * what the client tells the server meanwhile. The constructor starts a fight, Find hands over both
 * lineups and the groups' figures, and ShowScreenOf opens the screen on them. Push feeds server
 * messages directly to their handler, before or after the screen exists, and the checks that
 * follow read the UI at once.
 */
#include "battle/hud/IBattleView.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Slider.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/Hex.h"
#include "support/HudFight.h"

#include <fmt/format.h>

namespace
{

// Doubled braces are fmt's way of writing single ones. The id goes in twice, for the member and
// for his army; the name isn't escaped, so a quote in it would break the JSON.
std::string Member(const std::string& id, const std::string& name, int32_t model)
{
    return fmt::format(
        R"({{"userId":"{0}","armyInfo":{{"playerName":"{1}","player":{{"id":"{0}","modeId":{2},"starLevel":1}}}}}})",
        id, name, model);
}

/// The player's fight in a match, on its screen.
class MatchOverlayTest : public HudFight
{
protected:
    static constexpr int32_t Command = MsgDef::MSG_GROUP_COMPETITION_BATTLE;
    // Shows and Life take paths below this one: Life("LeftHead/Head1") reads the bar at
    // UI_GCompBattle/offset/TopPanel/LeftHead/Head1/Blood.
    const std::string Top = "UI_GCompBattle/offset/TopPanel/";

    MatchOverlayTest() { Fight(110101); }

    static void Find(const std::string& ours, const std::string& enemies)
    {
        // Members are joined by commas by the caller and put between the brackets as they are.
        Sync({{DataSyn::GCompMatchEnemy,
               fmt::format(R"({{"myTeam":{{"members":[{}]}},"enemyTeam":{{"members":[{}]}}}})", ours, enemies)},
              {DataSyn::GCompMember, R"({"score":120,"totalWinTimes":7,"continueWins":2,"maxContinueWins":5})"}});
        GCompMatchBattleSynDataHolder::Instance().SetGroupInfo(
            std::make_shared<MatchGroupInfo>(MatchGroupInfo{"昆仑", "凌霄殿", "1", "2", 35, 20}));
    }
    void Show(const std::string& ours, const std::string& enemies)
    {
        Find(ours, enemies);
        ShowScreenOf(CopyType::COPY_TYPE_GROUP_COMPETITION);
    }
    static void Push(const std::string& bytes)
    {
        NetMsg_GroupCompetitionBattle::OnPushMessageReceived(Command, Bytes(bytes));
    }
    bool Shows(const std::string& part) const { return UiDriver::IsShown(Top + part); }
    float Life(const std::string& head) const
    {
        return UiDriver::Find(Top + head + "/Blood")->Get<engine::ProgressBar>()->Value();
    }
};

} // namespace

TEST_F(MatchOverlayTest, ATeamSeesHowItsOthersAreDoing)
{
    const std::string self = Player().UUID();
    Show(Member("u1", "云霄", 100001) + "," + Member(self, "阿福", 100001) + "," + Member("u3", "土行孙", 202001),
         Member("e1", "小青", 100002) + "," + Member("e2", "石矶", 100001) + "," + Member("e3", "[u]韦护", 203001));
    // The heads at the top belong to the other two pairs. The player is second in his team, so
    // Head1 is the first pair and Head2 the third, while his own pair has its names under Message.
    EXPECT_EQ(UiDriver::Text(Top + "LeftHead/Head1/Name"), "云霄");
    EXPECT_EQ(UiDriver::Text(Top + "RightHead/Head2/Name"), "[u]韦护");
    EXPECT_EQ(UiDriver::Text(Top + "Message/LeftGroup/PlayerName"), "阿福");
    EXPECT_EQ(UiDriver::Text(Top + "Message/RightGroup/PlayerName"), "石矶");
    EXPECT_EQ(UiDriver::Text(Top + "Message/Score/left"), "积分：35");

    for (const engine::Ref<Character>& enemy : Battle::Current().units.GetMonsterList())
    {
        // Halving one side's life makes the two values in the report differ, so mixing them up
        // would be noticed.
        enemy->Force().curLife /= 2;
    }
    StepFor(1.1f);
    AwaitAnswers();
    EXPECT_EQ(Sent(Command), "08 02 12 0a 0d 00 00 80 3f 15 00 00 00 3f");

    Push("08 04 10 01 2a 0c 08 00 15 00 00 80 3e 1d 00 00 40 3f"); // the first pair: a quarter, three quarters
    EXPECT_FLOAT_EQ(Life("LeftHead/Head1"), 0.25f);
    EXPECT_FLOAT_EQ(Life("RightHead/Head1"), 0.75f);
    Push("08 04 10 01 2a 0c 08 01 15 00 00 80 3e 1d 00 00 40 3f"); // his own
    // The player's own pair has no head. Its life must not land on Head2, which belongs to the
    // third pair and is still full.
    EXPECT_FLOAT_EQ(Life("LeftHead/Head2"), 1);
    Picture("MatchOverlay");

    Push("08 06 10 01 3a 04 08 00 10 02"); // lost
    // A defeat empties the loser's bar, but the winner keeps the three quarters he was last known
    // to have.
    EXPECT_FLOAT_EQ(Life("LeftHead/Head1"), 0);
    EXPECT_FLOAT_EQ(Life("RightHead/Head1"), 0.75f);
    EXPECT_TRUE(Shows("LeftHead/Head1/Fail") && Shows("RightHead/Head1/Win"));
    EXPECT_FALSE(Shows("FightSign/fight1/Fighting"));
    EXPECT_TRUE(Shows("FightSign/fight2/Fighting"));
    Push("08 06 10 01 3a 04 08 02 10 03"); // a draw
    // A draw empties both bars, though nothing was heard of this pair's life before.
    EXPECT_FLOAT_EQ(Life("LeftHead/Head2") + Life("RightHead/Head2"), 0);
    EXPECT_TRUE(Shows("LeftHead/Head2/Draw") && Shows("RightHead/Head2/Draw"));

    UiDriver::Click("UI_GCompBattle/offset/LeftPanel/Content/BtnLeft");
    StepFor(0.5f);
    // This is maxContinueWins from Find, not the present streak of 2.
    EXPECT_EQ(UiDriver::Text("UI_GCompBattle/offset/LeftPanel/Content/CurrentDesc/HightestSteak"), "最高连胜：5");
    Picture("MatchOverlayFigures");
}

TEST_F(MatchOverlayTest, WhoHasFoughtBeforeTheScreenIsThereIsSeenToHave)
{
    Find(Member("u1", "云霄", 100001) + "," + Member(Player().UUID(), "阿福", 100001),
         Member("e1", "小青", 100002) + "," + Member("e2", "石矶", 100001));
    // Comes between Find and the screen, which is why Show isn't used. The outcome has to be kept
    // with the match and drawn once the heads are there.
    Push("08 06 10 01 3a 04 08 00 10 02"); // lost
    ShowScreenOf(CopyType::COPY_TYPE_GROUP_COMPETITION);
    EXPECT_TRUE(Shows("LeftHead/Head1/Fail") && Shows("RightHead/Head1/Win"));
    EXPECT_FLOAT_EQ(Life("LeftHead/Head1"), 0);
}

TEST_F(MatchOverlayTest, WhoFightsAloneTellsNobodyOfHisLife)
{
    Show(Member(Player().UUID(), "阿福", 100001), Member("e1", "小青", 100002));
    // With one member on each side there are no other pairs, so heads and fight signs stay hidden.
    EXPECT_FALSE(Shows("LeftHead/Head1") || Shows("RightHead/Head2") || Shows("FightSign/fight1"));
    StepFor(3.5f);
    AwaitAnswers();
    EXPECT_EQ(Sent(Command), "08 05") << "which he asks for every other second";
    UIBattleMgr::Instance().View()->SetBattleTime(75.9f);
    // 75.9 seconds are one minute and 15.9 seconds; the fraction is cut off, not rounded up to 16.
    EXPECT_EQ(UiDriver::Text(Top + "Message/Time"), "01:15");
    Picture("MatchOverlayAlone");
}
