/*
 * Plays a new player's first session through the game's screens, with the guides' hand as the map.
 * The fixture brings the server's player down to level 1 and enters the city; Follow then waits
 * until the hand stands on the expected target and clicks there, so a test reads as the sequence
 * the guides must produce. Windows the hand does not lead through are closed by name or by view.
 * The tests differ in what disturbs the sequence: a lost connection, a refused request, progress
 * loaded again, or a lineup that exists already.
 */
#include "core/GameController.h"
#include "guide/GuidanceNet.h"
#include "guide/GuideTest.h"
#include "guide/Guides.h"
#include "hero/roster/RoleListLogic.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Lineups.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkManager.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "startup/ZoneListMgr.h"
#include "startup/tagAccountData.h"

/// Whom the client's own guides lead, from his first moment on.
class FirstHourTest : public GuideTest
{
protected:
    static constexpr int32_t YangJian = 202001;

    FirstHourTest()
    {
        // The levels are lowered at the server and the client learns of it later, so Begin has to
        // come after the wait for level 1.
        AtServer(
            [](LocalServer::Player& player)
            {
                for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
                {
                    player.SetHero(role, "level", 1);
                }
                player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 1;
            });
        StepUntil([] { return Player().Level() == 1; });
        Begin();
    }

    /// Touches what the hand points at, which has to be this.
    static void Follow(const std::string& target)
    {
        StepUntil([&] { return PointsAt(target); }, Frame);
        // A touch under the waiting window is lost, so the window has to be gone before the click.
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.5f);
        Picture("FirstHour" + std::to_string(++s_pictures));
        // The click goes to a point on the screen, so whatever lies over the target there would
        // take it.
        UiDriver::ClickAt(UiDriver::PointOf(target));
        StepFor(0.4f);
    }
    // For buttons the hand does not point at: the button's existence is awaited instead of the
    // hand.
    static void Close(const std::string& button)
    {
        StepUntil([&] { return engine::SceneObject::Find(button) != nullptr; }, Frame);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(1);
        UiDriver::Click(button);
        StepFor(0.4f);
    }

    // Needs the main screen with the hand on BtnRole. Once the hero has arrived, two windows
    // follow in this order, the hero himself and then his bonds; the hand comes back only for the
    // way out of the list.
    static void SummonYangJian()
    {
        Follow("BtnRole");
        Follow("roleitem_202001");
        StepUntil([] { return GameData::Instance().GetHeroByModelID(YangJian) != nullptr; });
        Close("UI_GainHeroScene/SureButton");
        Close("UI_FetterActive/closeBt");
        Follow("UI_RoleList/BackButton");
    }

    /// The player is done with what lies over it, a new level's window among them, and with what waits until he has
    /// seen the rise of his fighting power.
    static void CloseAllBut(ViewID view)
    {
        StepFor(1.5f);
        const auto isDone = [view]
        { return Views().GetCurrentShownViewId() == view && !Views().IsOnShowing(ViewID::FightUpTipView); };
        // At most 20 rounds of half a second. Running out of them is not reported here; it shows
        // when the caller next waits for something.
        for (int32_t i = 0; i < 20 && !isDone(); ++i)
        {
            // With the wanted view on top and only the tip left, nothing is closed and the loop
            // just waits for the tip to go.
            if (const ViewID current = Views().GetCurrentShownViewId(); current != view)
            {
                Views().CloseView(current);
            }
            StepFor(0.5f);
        }
    }

    /// The line has gone just before he touches what the hand points at. He connects again, and the touch counts.
    void FollowAsTheLineBreaks(const std::string& target)
    {
        StepUntil([&] { return PointsAt(target); }, Frame);
        StepFor(1);
        GameController::Instance().AccountData = std::make_shared<tagAccountData>(tagAccountData{.accountId = "me"});
        ZoneListMgr::Instance().LastZone = tagZoneInfo{.zoneId = 1};
        // Closed before the click, so that the request the click causes finds no connection and
        // has to outlive the break.
        NetworkManager::Instance()->CloseConnnect();
        UiDriver::ClickAt(UiDriver::PointOf(target));
        NetworkConnectorMgr::Instance().LauchReConnectEvent();
        StepFor(1);
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        StepUntil([] { return NetworkManager::Instance()->IsConnect(); });
        // The answers are awaited before the log is cleared, so that lines written up to then go
        // too.
        AwaitAnswers();
        log.Clear(); // connecting leaves lines there
    }

    // Static, so the numbers run on from test to test and no picture takes the name of an earlier
    // one in the same run.
    static inline int32_t s_pictures = 0;
};

TEST_F(FirstHourTest, LeadsToAHeroTheFirstBattleAndWhatItOpens)
{
    SummonYangJian();
    Follow("BtnFormation");
    Follow("YingXiong/Scroll View/Table/Hero_202001");
    Follow("SingleTeamOperate/FuncKey");
    const auto lineup = [] { return GameData::Instance().GetEmbattlePositionInfo(5, "copy"); };
    StepUntil([&] { return lineup()->pos.size() == 4; }); // he fights with them

    Follow("BtnBattle");
    Follow("StagePart_110101/Button/Down");
    StepUntil([] { return PointsAt("UI_CopyLevelDetails/EnterMercConfig"); }, Frame);
    // No battle is fought: the server records level 110101 as passed with three stars and gives 60
    // of item 4, and the client is then awaited at level 2.
    AtServer(
        [](LocalServer::Player& player)
        {
            localserver::SetLevelRecord(player, {.levelId = 110101, .passStar = 3});
            player.Give(4, 60);
        });
    StepUntil([] { return Player().Level() == 2; });
    CloseAllBut(ViewID::MainCopyView);

    Follow("UI_MainCopy/BackPanel/BackBtn");
    CloseAllBut(ViewID::UI_MainViewNew); // what has opened is announced there
    Follow("BtnRole");
    Follow("roleitem_201001");
    Follow("UI_Role/offset/name/exp/Button");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::FastUpgrade)); // with the pills
    CloseAllBut(ViewID::UI_MainViewNew);
    Follow("BtnGamble");
    FollowAsTheLineBreaks("UI_Gamble/TableVip/Primary/BuyButtonOne");
    const auto hasHero = [] { return engine::SceneObject::Find("UI_GainHeroScene/SureButton") != nullptr; };
    // Either window may come first, so both end the wait; the reward alone might not show until
    // the hero's stage is closed.
    StepUntil([&] { return Views().IsOnShowing(ViewID::UIGambleReward) || hasHero(); }, Frame);
    if (hasHero()) // by chance; he takes the stage first
    {
        Close("UI_GainHeroScene/SureButton");
    }
    CloseAllBut(ViewID::UIGamble);
    StepFor(1);
    EXPECT_FALSE(PointsAt("UI_Gamble/TableVip/Primary/BuyButtonOne")) << "the next one costs coins";
    // Puts guide 10050 back to its beginning although the draw has been made. Opening the gamble
    // screen again must still not send him to a draw that costs something.
    ASSERT_TRUE(Guides::Instance().updateProgress(10050, 0)); // as if he had made this draw before, by himself
    CloseAllBut(ViewID::UI_MainViewNew);
    Follow("BtnGamble");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIGamble); });
    StepFor(1);
    EXPECT_FALSE(PointsAt("UI_Gamble/TableVip/Primary/BuyButtonOne")) << "the next one costs coins";
    CloseAllBut(ViewID::UI_MainViewNew);
    Follow("BtnSign");
}

TEST_F(FirstHourTest, ABreakAsHeSavesHisLineupDoesntEndIt)
{
    SummonYangJian();
    Follow("BtnFormation");
    Follow("YingXiong/Scroll View/Table/Hero_202001");
    // The save is the touch that meets the broken line; the hand on BtnBattle afterwards shows
    // that the guides went on from it.
    FollowAsTheLineBreaks("SingleTeamOperate/FuncKey");
    CloseAllBut(ViewID::UI_MainViewNew);
    Follow("BtnBattle");
}

TEST_F(FirstHourTest, ASummonThatTheServerRefusesDoesntEndIt)
{
    Follow("BtnRole");
    // Added only after BtnRole has been followed, so that the summon is the request meant to meet
    // it.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_Hero});
    Follow("roleitem_202001");
    AwaitAnswers();
    log.Clear(); // the refusal leaves a line there
    CloseAllBut(ViewID::UI_MainViewNew);
    // Without the hero the guides do not stay at the summon: the hand goes on to the battle.
    StepUntil([] { return PointsAt("BtnBattle"); }, Frame);
    RoleListLogic::Show();
    StepFor(1);
    // Clicked by name, as he comes here without the hand. This summon succeeds, and from the back
    // button on the hand leads him to the lineup he had missed.
    UiDriver::Click("roleitem_202001");
    Close("UI_GainHeroScene/SureButton");
    Close("UI_FetterActive/closeBt");
    Follow("UI_RoleList/BackButton");
    Follow("BtnFormation");
}

TEST_F(FirstHourTest, WhoeverWasKilledBeforeHeSavedHisLineupIsLedToItAnew)
{
    SummonYangJian();
    Follow("BtnFormation");
    Follow("YingXiong/Scroll View/Table/Hero_202001");
    StepUntil([] { return PointsAt("SingleTeamOperate/FuncKey"); }, Frame);

    bool isLoaded = false;
    // Loading the server's progress and starting the guides anew stands in for a restart of the
    // client. The answer comes later, so StartAll has to wait for the flag.
    GuidanceNet::GetVerifyProgress([&] { isLoaded = true; });
    StepUntil([&] { return isLoaded; });
    Guides::Instance().StartAll();
    for (const int32_t guide : {10010, 10020}) // the server has heard of no step: both are as this old player's were
    {
        EXPECT_TRUE(Guides::Instance().GetByKey(guide)->isFinished()) << guide;
    }
}

TEST_F(FirstHourTest, NobodyIsSentToLineUpWhoeverFightsAlready)
{
    AtServer(
        [](LocalServer::Player& player) {
            localserver::StoreLineup(player, "copy", {{player.id, 0}, {player.AddHero(YangJian), 1}});
        });
    StepUntil([] { return GameData::Instance().GetEmbattlePositionInfo(5, "copy")->pos.size() == 2; });
    // The client was killed after the summon; since then he has come far without the list.
    const Guides& guides = Guides::Instance();
    // Guide 10010 is left at step 103 while the two after it are finished. Opening the list then
    // has to end 10010 instead of pointing at the way back.
    ASSERT_TRUE(guides.updateProgressByActId(10010, 103));
    for (const int32_t done : {10020, 10030})
    {
        guides.updateProgress(done, Guidance::FinishedProgress);
    }
    RoleListLogic::Show();
    StepFor(1);
    EXPECT_FALSE(PointsAt("UI_RoleList/BackButton"));
    EXPECT_TRUE(guides.GetByKey(10010)->isFinished());
}
