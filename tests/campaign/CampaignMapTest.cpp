/*
 * Drives the campaign's map and the details of a level through the interface against a local
 * server. Progress is written into the server's player records, the tests step until the client
 * has it, then open a chapter, press buttons by their object paths and compare texts, shown views
 * or the requests sent. The waiting matters, because the views work with the client's copy, which
 * lags behind the server. Level ids tell their chapter: 1101xx leads to chapter 1001, 1201xx to
 * the elite chapter 2001.
 */
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/StageBubbleDataMgr.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "localserver/services/Campaign.h"
#include "playerdata/GameData.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

/// A player of level 20 at the campaign's map.
class CampaignMapTest : public ServerTest
{
protected:
    CampaignMapTest()
    {
        replaced.Add("MapAnimationLogic", "Show", [](int32_t) {}); // greets him at each new chapter
        Views().ShowDefaultView();
    }

    /// He has won these levels.
    void Win(const std::vector<int32_t>& levels, int32_t stars = 3) const
    {
        // Writes the levels in order and then waits for the last one, so the list must not be
        // empty. If that level already has these stars on the client, the wait ends at once.
        AtServer(
            [&](LocalServer::Player& player)
            {
                for (const int32_t level : levels)
                {
                    localserver::SetLevelRecord(player, {.levelId = level, .passStar = stars, .currentCount = 1});
                }
            });
        StepUntil([&] { return Record(levels.back()).passStar == stars; });
    }
    static const TagCopyLevelRecord& Record(int32_t level)
    {
        return *CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level);
    }
    // Written to the server's record and then awaited on the client, so a button pressed
    // afterwards meets the new amount.
    void SetPower(int64_t amount) const
    {
        AtServer([amount](LocalServer::Player& player)
                 { player.records.Change(DataSyn::USER_GAME_DATA, player.id)["power"] = amount; });
        StepUntil([amount] { return Player().Power() == amount; });
    }

    static void Open()
    {
        MainCopyLogic::ShowNormalCopyView();
        StepFor(0.5f);
    }
    // Goes to the chapter of the level first, since the tap needs the level's part to be on the
    // map.
    static void OpenLevel(int32_t level)
    {
        MainCopyLogic::ShowViewWithID(level);
        StepFor(0.5f);
        Tap(level);
    }
    /// One without battles left today.
    void OpenEliteLevel() const
    {
        // The elite level is used up: a currentCount of 3 leaves 0 battles, and the wait makes
        // sure the details open with that count.
        Win({110101, 110102, 110103});
        AtServer([](LocalServer::Player& player)
                 { localserver::SetLevelRecord(player, {.levelId = 120101, .passStar = 1, .currentCount = 3}); });
        StepUntil([] { return Record(120101).currentCount == 3; });
        OpenLevel(120101);
        EXPECT_EQ(EliteBattlesLeft(), "0");
    }
    static std::string EliteBattlesLeft() { return UiDriver::Text("UI_CopyLevelDetails/SweepNumLabel/SweepNum"); }
    // Serves ordinary levels; the boss level 110105 is pressed through its 3DBoddUI/BossTex
    // instead.
    static void Tap(int32_t level)
    {
        UiDriver::Click("StagePart_" + std::to_string(level) + "/Button/Down");
        StepFor(0.3f);
    }
    static void Click(const std::string& button)
    {
        UiDriver::Click("UI_MainCopy/" + button);
        StepFor(0.3f);
    }
    static bool Flashes(int32_t level)
    {
        return UiDriver::IsShown("StagePart_" + std::to_string(level) + "/TongGuangEffect");
    }
    static int32_t Chapter() { return MainCopyLogic::GetCurWorldMapCfg()->id; }
    static bool AreDetailsShown() { return Views().IsOnShowing(ViewID::CopyLevelDetailsView); }

    ReplacedMethods replaced;
};

TEST_F(CampaignMapTest, LevelsOpenOneAfterAnother)
{
    Win({110101, 110102});
    Open();
    StepFor(1.2f);
    Picture("CampaignMap");
    // With 110101 and 110102 won, 110103 is the next open level and 110104 lies one beyond it.
    Tap(110104);
    EXPECT_FALSE(AreDetailsShown()) << "it is closed";
    Tap(110103);
    EXPECT_TRUE(AreDetailsShown());
    EXPECT_EQ(UiDriver::Text("UI_CopyLevelDetails/LevelNameLabel"), "九湾河");
    Picture("LevelDetails");
    UiDriver::Click("UI_CopyLevelDetails/Intro_BackBt");
    StepFor(0.3f);
    Tap(110101);
    EXPECT_TRUE(AreDetailsShown()) << "levels can be fought again";
}

TEST_F(CampaignMapTest, TheNextLevelFlashesOnceAfterAWin)
{
    Win({110101, 110102, 110103});
    // Names the level just won, which makes the one after it flash. The flash shows at 0.2
    // seconds, is over by 1.2, and a further UpdateView must not start it again.
    StageBubbleDataMgr::Instance().SetNormalCopyId(110103);
    MainCopyLogic::ShowNormalCopyView();
    StepFor(0.2f);
    EXPECT_TRUE(Flashes(110104));
    EXPECT_FALSE(Flashes(110103));
    StepFor(1);
    EXPECT_FALSE(Flashes(110104));
    MainCopyLogic::UpdateView();
    EXPECT_FALSE(Flashes(110104));
}

TEST_F(CampaignMapTest, TheLastBossStandsThereHimself)
{
    Win({110101, 110102, 110103, 110104, 110105}, 2);
    MainCopyLogic::ShowViewWithID(110105);
    StepFor(0.3f);
    const engine::SceneObject& level = *UiDriver::Find("StagePart_110105");
    EXPECT_EQ(UiDriver::Text("StagePart_110105/3DBoddUI/BossName"), "九尾狐");
    EXPECT_TRUE(level.FindChild("3DBoddUI/Star/SpStar2")->IsActive());
    EXPECT_FALSE(level.FindChild("3DBoddUI/Star/SpStar3")->IsActive());
    // His model hangs below the main camera, apart from the level's own objects, and BossTex takes
    // the press that a button takes elsewhere.
    const engine::SceneObject* camera = engine::SceneObject::Find("GameObject/Main Camera");
    ASSERT_TRUE(camera);
    EXPECT_EQ(camera->ChildCount(), 1) << "his model";
    UiDriver::Click("StagePart_110105/3DBoddUI/BossTex");
    StepFor(0.3f);
    EXPECT_TRUE(AreDetailsShown());
}

TEST_F(CampaignMapTest, TheStarsOfTheLastBossShineOnceHeIsBeaten)
{
    Win({110101});
    Open(); // he is closed, and grey
    Win({110102, 110103, 110104, 110105});
    // The map stays open while he is beaten, so UpdateView has to show the third star and turn its
    // grey to white.
    MainCopyLogic::UpdateView();
    StepFor(0.3f);
    const engine::SceneObject& star = *UiDriver::Find("StagePart_110105/3DBoddUI/Star/SpStar3");
    EXPECT_TRUE(star.IsActive());
    EXPECT_EQ(star.Get<engine::Sprite>()->GetColor(), engine::Color::White());
}

TEST_F(CampaignMapTest, ThePlayerGoesFromChapterToChapter)
{
    Open();
    EXPECT_FALSE(UiDriver::IsShown("UI_MainCopy/Background/RightArrow")) << "not won yet";
    EXPECT_FALSE(UiDriver::IsShown("UI_MainCopy/Background/LeftArrow"));
    // The player's level of 20 is past the 6 the tip asks for, so the unbeaten level 110105 is
    // what keeps the chapter closed and the map at 1001.
    UiDriver::Click("Part_StageSelect_1/bg");
    EXPECT_EQ(Chapter(), 1001);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "需要达到6级并通过第1章第5关“骷髅山”");

    Win({110101, 110102, 110103, 110104, 110105});
    Open();
    EXPECT_EQ(Chapter(), 1002);
    Picture("SecondChapter");
    const auto isMarked = [](const std::string& chapter)
    { return UiDriver::Find(chapter + "/bg")->Get<engine::Sprite>()->SpriteName() == "ChapterSelected"; };
    EXPECT_TRUE(isMarked("Part_StageSelect_1"));
    Click("Background/LeftArrow");
    EXPECT_EQ(Chapter(), 1001);
    EXPECT_TRUE(isMarked("Part_StageSelect_0"));
    EXPECT_FALSE(isMarked("Part_StageSelect_1"));
    UiDriver::Click("Part_StageSelect_1/bg");
    EXPECT_EQ(Chapter(), 1002);

    Click("DownButtonPanel/EliteButton");
    EXPECT_EQ(Chapter(), 2001);
    EXPECT_EQ(MainCopyLogic::GetCurrentMapType(), MapLevelType::ELITE);
    Picture("EliteChapter");
    Click("DownButtonPanel/NormalButton");
    EXPECT_EQ(Chapter(), 1002) << "where he was before";
    Click("BackPanel/BackBtn");
    EXPECT_FALSE(MainCopyLogic::IsShow());
}

TEST_F(CampaignMapTest, OthersLeadToALevelsOwnChapter)
{
    Win({110101, 110102, 110103, 110104, 110105, 110201, 110202, 110203, 110204, 110205, 120101, 120102});
    MainCopyLogic::ShowViewWithID(120101);
    EXPECT_EQ(Chapter(), 2001) << "though a later one is open";
    MainCopyLogic::ShowViewWithID(110103);
    EXPECT_EQ(Chapter(), 1001);
    EXPECT_EQ(MainCopyLogic::GetCurrentMapType(), MapLevelType::NORMAL);
    MainCopyLogic::Hide();
    // Taking back the stars of 110201 closes 110202 behind it, though that one's own record is
    // still won. The map was hidden before, so IsShow tells whether the next call opened it.
    AtServer([](LocalServer::Player& player) { localserver::SetLevelRecord(player, {.levelId = 110201}); });
    StepUntil([] { return Record(110201).passStar == 0; });
    MainCopyLogic::ShowViewWithID(110202);
    EXPECT_FALSE(MainCopyLogic::IsShow());
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "该关卡尚未开放");
}

TEST_F(CampaignMapTest, ABattleTakesPower)
{
    // Does nothing here, so the box seen below comes not from this check but from the power of 5,
    // which is too little.
    replaced.Add("CopyLevelDetailsLogic", "CheckBattlePower", [](const ScriptValue&, const ScriptValue&) {});
    OpenLevel(110101);
    SetPower(5);
    UiDriver::Click("UI_CopyLevelDetails/EnterMercConfig");
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "does he want more?";
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "");
}

TEST_F(CampaignMapTest, ABattleBeginsWithItsDropsAndTheStoredLineup)
{
    BattleServer::BattleServerResponse refusal;
    refusal.set_resulttype(BattleServer::Fail);
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, refusal); // what follows is the battle's own
    OpenLevel(110101);
    UiDriver::Click("UI_CopyLevelDetails/EnterMercConfig");
    // Waits for the battle server's request, by which time the one for the drops must have gone
    // out too. Both are compared whole, so an added or reordered field shows.
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 06 10 95 dc 06 1a 06 08 01 10 95 dc 06");
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 00 1a 0a 08 95 dc 06 12 04 63 6f 70 79");
}

TEST_F(CampaignMapTest, WeakPlayersAreAskedFirst)
{
    Win({110101, 110102, 110103, 110104, 110105, 110201, 110202, 110203});
    OpenLevel(110204);
    // Changed while the details are already open: the check is made when the button is pressed.
    // Nothing may be sent before the player has answered, and the left button leads on to
    // RoleList.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::USER_TMP_GAME_DATA, player.id)["fightingAll"] = 3359; });
    StepUntil([] { return UserTmpGameDataHolder::Instance().get()->fightingAll == 3359; });
    UiDriver::Click("UI_CopyLevelDetails/EnterMercConfig");
    StepFor(0.3f);
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "");
    Picture("RecommendedPower");
    UiDriver::Click("UI_MsgBox/offset/LeftButton");
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::RoleList));
}

TEST_F(CampaignMapTest, SweepsTakeTicketsAndThenGold)
{
    Win({110101, 110102, 110103});
    OpenLevel(110103);
    Picture("LevelToSweep");
    EXPECT_EQ(UiDriver::Text("UI_CopyLevelDetails/SweepPanel/Sweep_ManyTimes"), "扫荡10次");
    UiDriver::Click("UI_CopyLevelDetails/SweepPanel/Sweep_ManyTimes");
    StepUntil([&] { return !Sent(MsgDef::MSG_CopyService).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 01 10 97 dc 06 1a 06 08 0a 10 97 dc 06");
    StepUntil([] { return Views().IsOnShowing(ViewID::CopySweepView); });
    EXPECT_EQ(Player().Power(), 60);
    // A ticket goes for each sweep: ten of the 20 are left after ten sweeps.
    EXPECT_EQ(Owned(806001), 10) << "of 20 tickets";
}

TEST_F(CampaignMapTest, MoreEliteBattlesCanBeBought)
{
    OpenEliteLevel();
    UiDriver::Click("UI_CopyLevelDetails/EnterMercConfig"); // leads to the same question as the button beside it
    StepFor(0.3f);
    Picture("BuyEliteBattles");
    // Read before the purchase, so the wait can look for exactly 50 less. The purchase takes the
    // count from 0 to 3, and the short step afterwards lets the label catch up.
    const int32_t gold = Player().Gold();
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([gold] { return Player().Gold() == gold - 50; });
    StepFor(0.1f);
    EXPECT_EQ(EliteBattlesLeft(), "3");
}

TEST_F(CampaignMapTest, AnOpenLevelHasTheNewDaysBattles)
{
    OpenEliteLevel();
    PassTime(24 * 60 * 60);
    // This wait is the check itself: the label must rise from 0 to 3 with the details still open,
    // without a new visit to the map.
    StepUntil([] { return EliteBattlesLeft() == "3"; });
}
