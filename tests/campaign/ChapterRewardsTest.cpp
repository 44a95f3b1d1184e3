/*
 * Plays a chapter's rewards through the game's own screens with a local server behind them: star
 * boxes, level chests, the letter that ends a chapter and the pop-ups that have to wait for it. A
 * test writes level records on the server, lets the client catch up, then opens a view, clicks
 * objects by their scene path and checks texts, views on show, items owned and messages sent.
 * StepFor gives animations their time, while StepUntil covers what comes at no fixed moment.
 */
#include "campaign/CopyBoxLogic.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterBoxLogic.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapAnimationLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "net/NetworkConnectorMgr.h"
#include "playerdata/GameData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "randomboss/RBEntryLogic.h"
#include "randomboss/RandomBossData.h"
#include "shop/store/UISecretTip.h"
#include "support/ServerTest.h"
#include "vip/ComGiftCfg.h"

/// The first chapter with its boss levels 110103 and 110105, which count, and star boxes for 2, 4 and 6 stars.
class ChapterRewardsTest : public ServerTest
{
protected:
    // Writes three stars for each level on the server, then steps until the client holds them too.
    // The list must not be empty, since its last element is read, and that level is the only one
    // waited for.
    void Win(std::initializer_list<int32_t> levels)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                for (const int32_t level : levels)
                {
                    localserver::SetLevelRecord(player, {.levelId = level, .passStar = 3});
                }
            });
        const int32_t last = *std::prev(levels.end());
        StepUntil([&] { return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(last)->passStar == 3; });
    }
    // Dismisses the reward window after something was claimed. It may appear some time after the
    // click, so it is awaited first; the pauses around the button give it time to open and to go.
    void CloseReward()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
        StepFor(3);
        UiDriver::Click("UI_RewardInfo/BtnReward");
        StepFor(0.3f);
    }
    static WorldMapCfgHelper::Pointer Chapter() { return WorldMapCfgHelper::Instance().GetCfg(1001); }
};

TEST_F(ChapterRewardsTest, StarBoxesOpenWithTheStarsOfBossLevels)
{
    Win({110101, 110102, 110103});
    // Nine stars were won, yet the count is 3, because 110103 is the only boss level among the
    // three.
    EXPECT_EQ(CopyDataMgr::Instance().GetCountStar(*Chapter()), 3);
    CopyChapterBoxLogic::Show(Chapter());
    StepFor(0.5f);
    const std::string row = "UI_CopyRewardBox/offset/content/mapgift/PART_MapGift_3/";
    EXPECT_EQ(UiDriver::Text(row + "Star_Bg/Label"), "3/6");
    // The first box, for 2 stars, is already reached, so the next goal is 4; the 6 is what two
    // boss levels give at three stars each.
    EXPECT_EQ(UiDriver::Text("UI_CopyRewardBox/offset/content/next"), "4/6");
    Picture("StarBoxes");

    // With 3 stars the box for 4 is still locked: the click shows its view but sends nothing to
    // the server.
    UiDriver::Click(row + "Button2");
    StepFor(0.5f);
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "");
    EXPECT_EQ(UiDriver::Text("UI_MapGift/Get"), "获得4颗星后可以领取");
    Picture("StarBoxLocked");
    UiDriver::Click("UI_MapGift/CloseButton");
    StepFor(0.3f);

    const int32_t pills = Owned(801001);
    UiDriver::Click(row + "Button1");
    CloseReward();
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 08 22 05 08 e9 07 10 01");
    EXPECT_EQ(Owned(801001), pills + 5);
    // A box that was taken answers with a tip, so CloseReward() isn't called here; it would wait
    // for a window that doesn't come.
    UiDriver::Click(row + "Button1");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已经领取过了");
}

TEST_F(ChapterRewardsTest, TheMapHasTheStarBoxesOfItsChapter)
{
    Win({110101, 110102, 110103});
    MainCopyLogic::ShowNormalCopyView();
    StepFor(0.5f);
    const std::string row = "UI_MainCopy/GiftPosition/PART_MapGift_3(Clone)/";
    EXPECT_EQ(UiDriver::Text(row + "Star_Bg/Label"), "3/6");
    const std::string list = "UI_MainCopy/StageSelect/Scroll View/Grid/";
    const auto glows = [&] { return engine::SceneObject::Find(row + "Button1/fx_baoxiang") != nullptr; };
    const auto isMarked = [&]
    { return engine::SceneObject::Find(list + "Part_StageSelect_0/reward/box/can") != nullptr; };
    EXPECT_TRUE(glows());
    EXPECT_TRUE(isMarked());
    const int32_t pills = Owned(801001);
    // On the map this click opens the gift view, and the button there claims the box, whereas in
    // the list of star boxes Button1 claims it at once.
    UiDriver::Click(row + "Button1");
    StepFor(0.3f);
    UiDriver::Click("UI_MapGift/Button");
    CloseReward();
    EXPECT_EQ(Owned(801001), pills + 5);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MapGiftView));
    EXPECT_FALSE(glows());
    EXPECT_FALSE(isMarked());
    UiDriver::Click(row + "Button1");
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MapGiftView)) << "there is nothing left in it";
}

TEST_F(ChapterRewardsTest, AChestIsTakenOnceItsLevelIsWon)
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(110102);
    CopyBoxLogic::ShowCopyBoxView(level);
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_CopyBoxReward/offset/Tips"), "1-2 东海之滨");
    UiDriver::Click("UI_CopyBoxReward/offset/BtnReceive"); // only closes it
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_CopyBoxReward));

    Win({110101, 110102});
    CopyBoxLogic::ShowCopyBoxView(level);
    StepFor(0.3f);
    Picture("Chest");
    const int32_t pills = Owned(801001);
    UiDriver::Click("UI_CopyBoxReward/offset/BtnReceive");
    CloseReward();
    EXPECT_EQ(Owned(801001), pills + 3);
    EXPECT_EQ(CopyDataMgr::Instance().GetCopyBoxState(*level), CopyDataMgr::STATE_GIFT_GETED);
}

TEST_F(ChapterRewardsTest, TheMapGreetsAChapterThatIsDoneOnce)
{
    using Type = MapAnimationType;
    const auto next = [] { return MapAnimationLogic::GetMapAnimation(1001); };
    // With no level won a sync must queue nothing, which shows that the Finishing found later
    // comes from the wins.
    MapAnimationLogic::SynAnimation(1001);
    EXPECT_EQ(next(), std::nullopt);
    // The name starts with [u] so that the greeting further down proves that the letter keeps
    // these characters.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::USER_DATA, player.id)["userName"] = "[u]阿福"; });
    Win({110101, 110102, 110103, 110104, 110105});
    MapAnimationLogic::SynAnimation(1001);
    EXPECT_EQ(next(), (MapAnimation{1001, Type::Finishing}));
    MainCopyLogic::ShowViewWithID(110105);
    StepFor(2.2f); // the levels shine one after another first
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MapAnimationView));
    Picture("ChapterDone");
    StepFor(1);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_CopyChapterReward));
    EXPECT_EQ(UiDriver::Text("UI_CopyChapterReward/offset/Background/Content/Name"), "致[u]阿福：");
    StepUntil([&] { return !Sent(MsgDef::MSG_CopyService).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 09 2a 09 08 e9 07 10 02 18 00 20 00");
    EXPECT_EQ(next(), std::nullopt) << "it has been played";
    MapAnimationLogic::SynAnimation(1001);
    EXPECT_EQ(next(), std::nullopt) << "once is enough";
    // Chapter 1001 counts as opened although next() didn't offer its opening at any check here,
    // while 1002 still has its own to come.
    EXPECT_TRUE(MapAnimationLogic::AnimationShowed(1001, Type::Opening));
    EXPECT_FALSE(MapAnimationLogic::AnimationShowed(1002, Type::Opening));
    StepFor(1);
    Picture("ChapterReward");

    // The chest in the letter brings a part of a hero.
    UiDriver::Click("UI_CopyChapterReward/offset/Background/Task/ChestPos/ChestParent(Clone)");
    CloseReward();
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_CopyChapterRewardSimple); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 0b 32 03 08 e9 07");
    const std::string numbers = "UI_CopyChapterRewardSimple/offset/CurrentPro/progress/num";
    // The count is read as soon as the view is there, while it still stands at 0, and again 6.5
    // later, when it has run up to 10.
    EXPECT_EQ(UiDriver::Text(numbers), "0/10");
    StepFor(1.5f);
    Picture("ChapterRewardProgress");
    StepFor(5);
    EXPECT_EQ(UiDriver::Text(numbers), "10/10");
    EXPECT_TRUE(UiDriver::IsShown("UI_CopyChapterRewardSimple/offset/BtnCall")) << "they are enough to summon him";
    UiDriver::Click("UI_CopyChapterRewardSimple/offset/BtnClose");
}

TEST_F(ChapterRewardsTest, TheMerchantAndThenABossWaitForTheLetter)
{
    engine::Scene::Load("MainCitynew");
    StepFor(0.5f);
    MainCopyLogic::ShowNormalCopyView();
    AwaitAnswers();
    Win({110101, 110102, 110103, 110104, 110105});
    AtServer(
        [](LocalServer::Player& player)
        {
            player.Did({localserver::Deed::WinLevel, 110105, 3}); // brings the merchant
            player.world.services.chatLines.at("boss")(player, {});
        });
    StepUntil([] { return RBModuleFindBossData::Instance().BossModelId().has_value(); });
    // Both pieces of news are on the client by now, the boss as a model id and the merchant as a
    // queued pop-up. Without these two waits the test could pass merely because nothing had
    // arrived.
    ASSERT_TRUE(Views().GetSequencePopupView<UISecretTip>());
    const auto news = []
    {
        return std::string(Views().IsOnShowing(UISecretTip::Id) ? "merchant " : "") +
               (Views().IsOnShowing(RBEntryView::Id) ? "boss " : "");
    };
    std::string early;
    // Serves as the condition of StepUntil and keeps a record on the side: whatever is on show at
    // a check goes into early, so a pop-up seen before the letter fails the test even if it is
    // gone later.
    const auto letter = [&]
    {
        early += news();
        return Views().IsOnShowing(ViewID::UI_CopyChapterReward);
    };
    Views().SaveCurrentShowViews(GameSceneType::MainCity); // from the battle back to the map
    Views().ClearAllView(true);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepUntil(letter, Frame);
    StepFor(1);
    UiDriver::Click("UI_CopyChapterReward/offset/Background/Task/ChestPos/ChestParent(Clone)");
    CloseReward();
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_CopyChapterRewardSimple); });
    StepFor(0.5f);
    UiDriver::Click("UI_CopyChapterRewardSimple/offset/BtnClose");
    StepFor(0.5f);
    // Neither may have shown before the letter, nor now, with the letter still open after its
    // chest was taken.
    EXPECT_EQ(early + news(), "");

    UiDriver::Click("UI_CopyChapterReward/offset/BtnClose");
    StepFor(0.5f);
    EXPECT_EQ(news(), "merchant ");
    UiDriver::Click("UI_StoreTips/BtnBack");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIStoreView); });
    StepFor(0.5f);
    EXPECT_EQ(news(), "");
    // The first round opens the map and expects the boss, the second expects nothing. Closing his
    // view and hiding the map at the end of a round makes the next one a fresh opening.
    for (const char* const found : {"boss ", ""})
    {
        MainCopyLogic::ShowNormalCopyView();
        StepFor(0.5f);
        EXPECT_EQ(news(), found) << "he is told once";
        Views().CloseView(RBEntryView::Id);
        MainCopyLogic::Hide();
        StepFor(0.5f);
    }
}

TEST_F(ChapterRewardsTest, TheMerchantWaitsWhileThePlayerIsAskedToConnectAgain)
{
    MainCopyLogic::ShowNormalCopyView();
    AwaitAnswers();
    AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::WinLevel, 110105, 3}); });
    StepUntil([] { return Views().GetSequencePopupView<UISecretTip>() != nullptr; });
    NetworkConnectorMgr::Instance().LauchReConnectEvent();
    CopyChapterRewardLogic::ShowWhatWaited();
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(UISecretTip::Id));
    // Holding the merchant back must not lose him: the tip is still in the queue after
    // ShowWhatWaited().
    EXPECT_TRUE(Views().GetSequencePopupView<UISecretTip>());
}

TEST_F(ChapterRewardsTest, TheMapGreetsAnOpenChapterWithItsTitle)
{
    Win({110101, 110102, 110103, 110104, 110105});
    ASSERT_TRUE(CopyDataMgr::Instance().IsOpenMap(2001));
    MapAnimationLogic::Show(2001);
    EXPECT_EQ(UiDriver::Text("UI_MapAnimation/MapOpenAnimation/111/Label"), "精英 陈塘关");
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    Picture("ChapterOpen");
    StepFor(1);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MapAnimationView));
    MapAnimationLogic::Show(2001);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MapAnimationView)) << "once is enough";
}

TEST(ComGift, ItsItemsKeepTheirOrder)
{
    ComGiftCfg gift;
    // Parts are split at semicolons and the count follows the first colon. 1001:5:7 gives 5 and
    // drops the 7, the space before -3 is accepted, the empty part and the 9 without a count are
    // left out, and 1001 stays twice because equal items aren't merged.
    gift.gift = "1001:5:7;2: -3;;9;1001:1";
    std::string items;
    for (const GiftCount& item : gift.GiftList())
    {
        items += item.giftId + "x" + std::to_string(item.count) + " ";
    }
    EXPECT_EQ(items, "1001x5 2x-3 1001x1 ");
}
