/*
 * Plays the screen that follows a battle, from the reported result to the press of its buttons.
 * The fixture begins a battle for level 110103 and fills it; Settle() hands over drops and gains,
 * reports the result and waits for the view. Much of what is checked is timing: stars, drops, a
 * level-up and the buttons take turns, so the StepFor calls of a test add up and changing one
 * shifts the checks after it.
 */
#include "campaign/CopyBattleResultLogic.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/FightForce.h"
#include "campaign/CopyBattleResultView.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/StageBubbleDataMgr.h"
#include "core/LoadSceneLogic.h"
#include "hero/RoleCfgHelper.h"
#include "hero/panel/UpgradeView.h"
#include "localserver/services/Campaign.h"
#include "playerdata/GameData.h"
#include "playerdata/UpgradeLogic.h"
#include "playerdata/tagPlayerData.h"
#include "support/ServerTest.h"
#include "tables/role/RoleCfg.h"
#include "ui/ViewHooks.h"

using BattleEnums::eBattleStatus;
using InterLayer::LoadSceneLogic;

/// The small boss of the first chapter has been fought by the main role and his two heroes; nobody fell.
class CopyBattleResultTest : public ServerTest
{
protected:
    // Leaves 110103 as the next level to win by writing the two before it on the server. The
    // client learns of these records later, so a test that depends on them has to wait first. The
    // battle member is already bound here, because it is initialised before this body runs.
    CopyBattleResultTest()
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                localserver::SetLevelRecord(player, {.levelId = 110101, .passStar = 3});
                localserver::SetLevelRecord(player, {.levelId = 110102, .passStar = 3});
            });
        battle.info.CopyID = 110103;
        battle.info.TotalRound = battle.info.CurrentRound = 3;
        battle.resultData.SetMode(std::make_unique<DefaultResultData>());
        BattleHooks::Instance().restTime = [] { return 30; };
        for (const char* role : {"201001_1", "204001_1"})
        {
            const auto fighter =
                std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(role), false, 1, nullptr, nullptr);
            // The third character tells the roles apart: 201001_1 has a 1 there and gets level 19,
            // 204001_1 has a 4 and gets 20.
            fighter->m_FightForce->level = role[2] == '1' ? 19 : 20; // the first one has risen
            fighter->UUID = Player().UUID() + "_" + std::string(role).substr(0, 6);
            battle.teams.AddRoleDataToOurTeam(0, fighter);
            battle.statistics.AddCharacterDamageValue(*fighter, ePlayerCamp::Me, ePlayerType::HIRE);
        }
    }
    ~CopyBattleResultTest() override
    {
        // The hooks outlive the test, so the fixed restTime is removed, and a new battle is begun
        // so that this one doesn't carry over into the next test.
        BattleHooks::Instance() = {};
        Battle::Begin();
    }

    // Drops and gains have to be set before HandleBattleResult(), as the view shows them. The
    // drops are the first entries of Items, so 2 gives 801001 and 805001; the number must stay
    // between 0 and 7 or the range would leave the array.
    void Settle(eBattleStatus status, int32_t drops)
    {
        constexpr const char* Items[] = {"801001,1", "805001,1", "704003,3", "702001,1",
                                         "804001,1", "802001,1", "2,20"};
        BattleDataMgr::Instance().SetBattleItem({Items, Items + drops});
        BattleDataMgr::Instance().SetESpecialItemInfo(R"({"coin":"1200","playerExp":"6"})");
        BattleResultLogicMgr::Instance().HandleBattleResult(battle, status, true);
        StepUntil([] { return Views().IsOnShowing(ViewID::BattleResultView); });
    }

    Battle& battle = Battle::Begin();
};

TEST_F(CopyBattleResultTest, AWinShowsStarsThenDropsThenItsButtons)
{
    Settle(eBattleStatus::Win, 7);
    for (const char* star : {"star1", "star2", "star3"})
    {
        EXPECT_TRUE(UiDriver::IsShown(std::string("UI_BattleResult/Win/ZhuangShi/Stars/") + star));
    }
    // Counted from the view's appearance, the first drop comes between 4.4 and 4.6, the seventh,
    // with index 6, is there at 5.8, and the buttons follow by 6.1.
    StepFor(4.4f);
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleResult/Win/ScrollViewLeft/ItemListLeft/0"));
    StepFor(0.2f);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Win/ScrollViewLeft/ItemListLeft/0"));
    StepFor(1.2f);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Win/ScrollViewLeft/ItemListLeft/6"));
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    StepFor(0.3f);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Replay"));
    EXPECT_EQ(UiDriver::Text("UI_BattleResult/Win/UserInfo/Coin/CoinNum"), "+1200");
    StepFor(1);
    Picture("Win");

    UiDriver::Click("UI_BattleResult/ToIndex");
    EXPECT_EQ(LoadSceneLogic::Loading(), SceneType::MainCity);
    EXPECT_TRUE(BattleDataMgr::Instance().GetBattleItem().empty());
}

TEST_F(CopyBattleResultTest, AWinThatBringsNothingSaysSo)
{
    // Settle() isn't used here, because it would set 1200 coins and 6 experience. The gains are
    // cleared instead, and the view must show +0 rather than hide its labels.
    battle.info.CopyID = CopyCfgHelper::ARENA;
    BattleDataMgr::Instance().ClearESpecialItemInfo();
    BattleResultLogicMgr::Instance().HandleBattleResult(battle, eBattleStatus::Win, true);
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleResultView); });
    StepFor(4);
    Picture("WinInTheArena");
    const auto gain = [](const std::string& label)
    { return UiDriver::IsShown(label) ? UiDriver::Text(label) : std::string("hidden"); };
    EXPECT_EQ(gain("UI_BattleResult/Win/UserInfo/Exp/ExpNum"), "+0");
    EXPECT_EQ(gain("UI_BattleResult/Win/UserInfo/Coin/CoinNum"), "+0");
    EXPECT_EQ(gain(Views().GetView(ViewID::BattleResultView)->Owner()->FindChild("Win/HeroList")->Child(0)->Path() +
                   "/ExpNum"),
              "+0");
}

TEST_F(CopyBattleResultTest, OnTheMapTheNextLevelFlashesAfterAWin)
{
    // The constructor's records must be on the client before the map opens. The map is then shown
    // once with 110104 still closed, so that the win has something new to open.
    StepUntil([] { return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110102)->passStar == 3; });
    MainCopyLogic::ShowNormalCopyView();
    StepFor(0.1f);
    MainCopyLogic::Hide();
    Settle(eBattleStatus::Win, 0);
    EXPECT_TRUE(StageBubbleDataMgr::Instance().NormalCopyShowBubble(110104));
    StepFor(5);
    // With the record cleared and the map shown again, a second win of 110103 opens nothing new,
    // so the bubble must not come back.
    StageBubbleDataMgr::Instance().ClearNormalCopyRecord();
    UiDriver::Click("UI_BattleResult/ToIndex");
    MainCopyLogic::ShowNormalCopyView();
    Settle(eBattleStatus::Win, 0);
    EXPECT_FALSE(StageBubbleDataMgr::Instance().NormalCopyShowBubble(110104)) << "it was open before";
}

TEST_F(CopyBattleResultTest, ANewLevelHasItsTurnBeforeTheButtons)
{
    constexpr int32_t OpensFeatures = 10;
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id)["level"] = OpensFeatures; });
    StepUntil([] { return GameData::MainRole()->Level() == OpensFeatures; });
    ViewHooks::Instance().Add<UpgradeView>();
    Settle(eBattleStatus::Win, 0);
    StepFor(1.5f);
    Picture("WinStars");
    // The level-up starts 1.5 after the result, while that is still playing, and gets 9 although
    // the role already has level 10. At 4.7 the buttons are still held back; they come once the
    // new level has been confirmed.
    UpgradeLogic::Show(OpensFeatures - 1);
    StepFor(3.2f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::RoleLevelUpgrade));
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    StepFor(3);
    UiDriver::Click("UI_RoleLevelUpgrade/offset/QueDing");
    StepFor(3);
    Picture("WhatTheLevelOpens");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIOpenLevelUnlock)) << "over the result";
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    UiDriver::Click("UI_OpenLevelUnlock/ViewBg/UIOpenLevelUnlock");
    StepFor(0.3f);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Win/ScrollViewCenter/EmptyLabel"));
    Picture("WinWithoutDrops");
}

TEST_F(CopyBattleResultTest, ALossLeadsToWhereThePlayerGetsStronger)
{
    bool isDone = false;
    CopyBattleResultLogic::SetCustomContinueCallback([&] { isDone = true; });
    Settle(eBattleStatus::Lose, 0);
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); }); // the server hears of it
    StepFor(0.5f);
    Picture("Lose");
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Lose/ToMagicBtn"));
    CopyBattleResultLogic::ShowLoseView(1); // the report has failed too
    EXPECT_EQ(CopyBattleResultLogic::GetCurrentLevelId(), "110103");
    std::string events;
    auto* const view = Views().GetView<CopyBattleResultView>();
    // Of the two events, set for 0.2 and 0.8, the first has run after 0.3. The view is closed
    // then, and the further step of 1 would reach the second if closing didn't drop it.
    view->SetUpdateEvent(0.2f, [&] { events += "soon "; });
    view->SetUpdateEvent(0.8f, [&] { events += "late "; });
    StepFor(0.3f);
    UiDriver::Click("UI_BattleResult/ToIndex");
    EXPECT_TRUE(isDone);
    view->Close();
    StepFor(1);
    EXPECT_EQ(events, "soon ") << "the screen was gone by then";
}

TEST_F(CopyBattleResultTest, ItsButtonsStandAroundTheMiddle)
{
    Settle(eBattleStatus::Lose, 0);
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    auto* const view = Views().GetView<CopyBattleResultView>();
    const auto place = [](const char* button)
    { return UiDriver::Find(std::string("UI_BattleResult/") + button)->LocalPosition().x; };
    // Without a replay button the other one stands alone at 0. With it the two lie at opposite x,
    // each more than 90 from the middle.
    view->SetBaseInfo(false, false);
    view->UpdateLoseView();
    EXPECT_EQ(place("ToIndex"), 0);
    view->SetBaseInfo(true, false);
    view->UpdateLoseView();
    EXPECT_EQ(place("Replay"), -place("ToIndex"));
    EXPECT_GT(place("ToIndex"), 90);
}

TEST_F(CopyBattleResultTest, AWinThatTheServerHearsOfLateReplacesTheLoss)
{
    Settle(eBattleStatus::Lose, 2);
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    // The loss already had its buttons; the win takes them away again and plays its own sequence
    // first. Two drops go to the centred list, where index 1 is the second, while the seven of the
    // first test use the left one.
    CopyBattleResultLogic::ShowWinView();
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Win"));
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleResult/Lose"));
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    StepFor(5.5f);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/ToIndex"));
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleResult/Win/ScrollViewCenter/ItemListCenter/1"));
}

TEST(CopyBattleResult, OnlySomeLevelsHaveStars)
{
    // The type alone doesn't decide. In these rows the subtype ONCE takes the stars from a normal
    // level, BOSS_BIG gives them to an elite one, and a tower level has none even as BOSS_SMALL.
    const struct
    {
        int32_t type;
        int32_t subtype;
        bool hasStars;
    } levels[] = {{CopyType::COPY_TYPE_NORMAL, 0, true},
                  {CopyType::COPY_TYPE_NORMAL, CopySubType::ONCE, false},
                  {CopyType::COPY_TYPE_ELITE, CopySubType::BOSS_BIG, true},
                  {CopyType::COPY_TYPE_ELITE, 0, false},
                  {CopyType::COPY_TYPE_BATTLETOWER, CopySubType::BOSS_SMALL, false},
                  {CopyType::COPY_TYPE_FORTUNE, 0, true}};
    for (const auto& level : levels)
    {
        CopyCfg row;
        row.levelType = level.type;
        row.subtype = level.subtype;
        EXPECT_EQ(CopyBattleResultLogic::HasStars(row), level.hasStars) << level.type << " " << level.subtype;
    }
}
