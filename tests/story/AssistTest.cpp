/*
 * Checks how helpers join a battle, take a hero's place and leave again, and how long their
 * banners stay. A level and its round are chosen first, then units are added, and the PlotSupport
 * calls are made in the order a fight would make them. Raising "BEGIN" divides the time before the
 * fight from the fight itself, and helpers are treated differently on either side of it. The
 * player list of the battle is the shared state that most checks read.
 */
#include "PlotTest.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyDataMgr.h"
#include "story/assist/PlotSupport.h"
#include "support/HudFight.h"
#include "tables/plot/PlotTables.h"

/// The third wave of level 110103, or another one.
class AssistTest : public PlotTest
{
protected:
    AssistTest() { Begin(110103, 3); }

    // Init comes last, after the level and round are set. Call it again when the level's record
    // changes, as the case of the won level does.
    void Begin(int32_t level, int32_t round)
    {
        CONFIG_plot::AssistHeroInfo::Load();
        battle.info.CopyID = level;
        battle.info.CurrentRound = round;
        battle.plots.Init();
    }
    static size_t Count(const PlayerMgr& units) { return units.GetPlayerList().size(); }
};

TEST_F(AssistTest, HelpComesWhenThePlayerIsAboutToFall)
{
    Character& player = AddUnit(ePlayerCamp::Me, ePlayerType::MAINPLAYER);
    // The limit belongs to the range: 0.71 starts nothing, 0.7 brings the help.
    player.Force().HpPercent = 0.71f;
    PlotSupport::CheckMyHeroHp(player);
    EXPECT_FALSE(Plots().IsPlaying());
    player.Force().HpPercent = 0.7f;
    PlotSupport::CheckMyHeroHp(player);
    EXPECT_EQ(Plots().CurrentPlot(), "110103_help");
    EXPECT_TRUE(battle.plots.IsInPlot());
    Plots().EndPlot();
    EXPECT_FALSE(battle.plots.IsInPlot());
    PlotSupport::CheckMyHeroHp(player);
    EXPECT_FALSE(Plots().IsPlaying()) << "it comes once";

    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110103)->passStar = 1;
    battle.plots.Init();
    PlotSupport::CheckMyHeroHp(player);
    EXPECT_FALSE(Plots().IsPlaying()) << "a level that was won has no plots";
}

TEST_F(AssistTest, HelpersComeWithTheTeamOrInTheFight)
{
    Character& player = AddUnit(ePlayerCamp::Me, ePlayerType::MAINPLAYER, 2);
    // Before "BEGIN" this adds nobody, so the count stays at one. The helper enters with
    // CreateCacheAssist, visible and with 500 energy.
    PlotSupport::CreateRoleAssistInFighting("201001_5");
    EXPECT_EQ(Count(battle.units), 1u);
    PlotSupport::CreateCacheAssist();
    ASSERT_EQ(Count(battle.units), 2u);
    const Character& first = *battle.units.GetPlayerList()[1];
    EXPECT_EQ(first.m_playerType, ePlayerType::HIRE_ASSIST);
    EXPECT_EQ(first.Force().curEnergy, 500);
    EXPECT_FALSE(first.IsHide);

    battle.embattle.EmbattlePlayerPosition();
    const float place = player.Position().x;
    // From here on a helper joins the list at once, but hidden, and the player must not be moved
    // to make room.
    UIEventMgr::Raise("BEGIN", 0);
    PlotSupport::CreateRoleAssistInFighting("203001_5");
    ASSERT_EQ(Count(battle.units), 3u);
    EXPECT_TRUE(battle.units.GetPlayerList()[2]->IsHide) << "until he appears";
    EXPECT_NEAR(player.Position().x, place, 0.01f) << "the lineup stays where it is";
    PlotSupport::CreateRoleAssistInFighting("202001_5");
    EXPECT_EQ(Count(battle.units), 3u) << "the level knows nobody of that name";
}

TEST_F(AssistTest, OthersStandAsideForAHelperAndComeBack)
{
    // Level 110205 knows the helper 202001_5, whom level 110103 refuses above.
    Begin(110205, 2);
    Character& player = AddUnit(ePlayerCamp::Me, ePlayerType::MAINPLAYER);
    Character& hero = AddHero(1);
    PlotSupport::CreateCacheAssist();
    UIEventMgr::Raise("BEGIN", 0);
    PlotSupport::CreateRoleAssistInFighting("202001_5");
    // The hero is hidden and also taken out of the player list, so the count of two is the player
    // and the helper. PlayerDeadCount includes him while he is away.
    PlotSupport::HideHero();
    EXPECT_TRUE(hero.IsHide);
    ASSERT_EQ(Count(battle.units), 2u);
    Character& helper = *battle.units.GetPlayerList()[1];
    helper.Show();           // as the plot does
    PlotSupport::HideHero(); // the end of another plot
    EXPECT_EQ(battle.units.PlayerDeadCount(), 1);
    EXPECT_EQ(PlotSupport::GetHeroDamage(ePlayerType::MONSTER, 301001), 3000);
    EXPECT_EQ(PlotSupport::GetHeroDamage(ePlayerType::MONSTER_LARGE_BOSS, 309001), -1);

    constexpr engine::Vec3 OneWave{24, 0, 0};
    const engine::Vec3 ahead = hero.Position() - player.Position();
    // Player and helper walk on by 24 while the hero is off the field. On his return he must have
    // moved by 24 too, or the distance kept in ahead would be wrong.
    for (const Character* unit : {&player, &helper})
    {
        unit->Owner()->SetPosition(unit->Position() + OneWave);
    }
    PlotSupport::AssistHeroEnd("202001_5");
    EXPECT_EQ(hero.Position() - player.Position(), ahead) << "not where he left the field";
    // The same call now works the other way: the helper is hidden and the very same hero object is
    // back in second place, no longer counted as dead.
    PlotSupport::HideHero();
    EXPECT_TRUE(helper.IsHide) << "or the camera would stay with him";
    EXPECT_EQ(Count(battle.units), 2u);
    EXPECT_EQ(battle.units.GetPlayerList()[1], &hero);
    EXPECT_EQ(battle.units.PlayerDeadCount(), 0);
}

/// His plot brings the battle's screen back in the same frame, and ends.
TEST_F(HudFight, AHelpersBannerStaysForItsTime)
{
    Fight(110103);
    ASSERT_TRUE(PlotPlayMgr::Instance().StartPlay("110103_help"));
    // Lines wait for a tap, so the loop moves half a second on and taps until the plot is over.
    while (PlotPlayMgr::Instance().IsPlaying())
    {
        StepFor(0.5f);
        UiDriver::ClickAt({300, 100}); // on to the next line
    }
    StepFor(1);
    Picture("HelpersBanner");
    EXPECT_TRUE(UiDriver::IsShown("UI_AssistEnter"));
    StepFor(1);
    EXPECT_FALSE(UiDriver::IsShown("UI_AssistEnter"));
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleNormal"));
}

TEST_F(PlotTest, EachHelpersBannerHasItsOwnTime)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":61,"assistHeadPic":"Head/head_203001","continueTime":"2"},
        {"stepId":2,"actionType":34,"emptyTime":1},
        {"stepId":3,"actionType":61,"assistHeadPic":"Head/head_202001","continueTime":"2"},
        {"stepId":4,"actionType":34,"emptyTime":5}])"));
    // The first banner is due to go at 2 seconds, the second came at 1 and is due at 3. At 2.5 the
    // first one's timer must not have closed the second; at 3.5 it is gone, although the plot
    // still waits.
    StepFor(2.5f);
    EXPECT_TRUE(UiDriver::IsShown("UI_AssistEnter"));
    StepFor(1);
    EXPECT_FALSE(UiDriver::IsShown("UI_AssistEnter"));
}
