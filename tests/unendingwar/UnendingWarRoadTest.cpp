/*
 * Walks the road through the unending war against the test server: hub, lineup, fight, reward,
 * sweep and the way back. The constructor waits for the first chapter's record and points
 * UnendingWarLogic at stage 101 with difficulty 1, from where the tests start. AtServer changes
 * the player's stored records; these reach the client later, so a test that depends on the new
 * value steps until it shows. ReplacedMethods and SetReply cut the road short where a view or a
 * server's answer would get in the way.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/LoadSceneLogic.h"
#include "localserver/Player.h"
#include "localserver/services/UnendingWarFights.h"
#include "playerdata/MagicFamDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/magicSecret/magicSecret.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/MagicFamEmbattleLogic.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIUnendingWarView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "util/Numbers.h"

#include "campaign/CopyCfgHelper.h"

using namespace magicSecret;

namespace
{

/// The player in the unending war, at the server.
class UnendingWarRoadTest : public ServerTest
{
protected:
    UnendingWarRoadTest()
    {
        // Without this wait a test could begin before the server's records are there, while
        // getChapterInfo(1) is still null.
        StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1) != nullptr; });
        UnendingWarLogic& war = UnendingWarLogic::Instance();
        war.entryChpterId = 1;
        war.entryDungeon = 101;
        war.dungeonDifficulty = 1;
    }

    static void OpenLineup()
    {
        // Goes to the lineup directly, past the hub and the challenge view, so the stage stays the
        // one the constructor has set.
        MagicFamEmbattleLogic::ShowView(CopyCfgHelper::Instance().GetCopyCfg(170001));
        StepFor(1);
    }
    /// When nothing covers it any more.
    static void Tap(const char* path)
    {
        // The path alone is not enough: it can be shown while the waiting view still lies over it.
        StepUntil([path] { return UiDriver::IsShown(path) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
        UiDriver::Click(path);
    }
    /// The first three stages, which he has won on other days. Their chests stay closed.
    void Sweep()
    {
        // With 103_1 as the furthest stage and none of them finished today, the first card offers
        // a sweep instead of a challenge.
        AtServer([](LocalServer::Player& player)
                 { player.records.Change(DataSyn::MagicSecretData, player.id)["maxStageID"] = "103_1"; });
        ShowMainScreen();
        NetMsg_UnendingWar::getInfoRequest();
        Tap("Part_FamItem_1/Btn_Sweep");
        Tap("UI_MagicSweepReward/offset/CloseBtn");
        StepUntil([] { return UiDriver::IsShown("UI_MagicChest"); }, Frame);
        StepFor(0.5f);
        Picture("UnendingWarSweptChests");
        // Three swept stages have left three ordinary chests.
        EXPECT_EQ(UiDriver::Text("UI_MagicChest/offset/Ordinary/State_two/Spare"), "剩余宝箱：3");
        Tap("UI_MagicChest/offset/CloseBtn");
        // Closing with chests left brings a question first; this button confirms it, and the way
        // leads on to the buffs.
        Tap("RightButton");
    }
    // The player's record must have arrived before this is called.
    static std::string Army() { return MagicFamDataHolder::Instance().getFirstData()->secretArmy; }
    void SetReply(msRequestType type, msResultType result)
    {
        // Only the type and the result are filled in, so even a reply of SUCCESS carries no
        // rewards.
        MagicSecretRspMsg reply;
        reply.set_reqtype(type);
        reply.set_rsttype(result);
        server.SetReply(MsgDef::MSG_MAGIC_SECRET, reply);
    }
};

} // namespace

TEST_F(UnendingWarRoadTest, TheHubLeadsToRankingRulesAndStore)
{
    ShowMainScreen();
    NetMsg_UnendingWar::getInfoRequest();
    StepFor(0.5f);
    Picture("UnendingWarHub");
    EXPECT_EQ(UiDriver::Text("UI_UnendingWar/offset/MyIntegral/Label"), "500");
    EXPECT_TRUE(UiDriver::IsShown("Part_FamItem_1/Btn_Challenge"));

    UiDriver::Click("UI_UnendingWar/offset/Btn_Rule");
    StepUntil([] { return UiDriver::IsShown("UI_UnendingWarTips"); });
    StepFor(0.5f);
    Picture("UnendingWarRules");
    EXPECT_EQ(UiDriver::Text("CurrentRank/RankLabel"), "未上榜");
    UiDriver::Click("UI_UnendingWarTips/offset/CloseBtn");

    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::MagicSecretData, player.id)["todayScore"] = 100'000; });
    // The red dot tells that the new score has reached the client; opened earlier, the rules could
    // still show the old rank.
    StepUntil([] { return UiDriver::IsShown("UI_UnendingWar/offset/Btn_IntegralReward/redpoint"); });
    UiDriver::Click("UI_UnendingWar/offset/Btn_Rule");
    StepUntil([] { return UiDriver::IsShown("UI_UnendingWarTips"); });
    StepFor(0.5f);
    Picture("UnendingWarRulesOfTheFirst");
    EXPECT_EQ(UiDriver::Text("CurrentRank/RankLabel"), "当前排名：1");
    EXPECT_TRUE(UiDriver::IsShown("CurrentRank/Table/Part_RewardItem_0"));
    UiDriver::Click("UI_UnendingWarTips/offset/CloseBtn");

    UiDriver::Click("UI_UnendingWar/offset/Btn_Store");
    StepUntil([] { return UiDriver::IsShown("UI_Store"); });
}

TEST_F(UnendingWarRoadTest, TheServerKeepsTheLineupWithItsWeapon)
{
    OpenLineup();
    UiDriver::Click("SingleTeamOperate/AutoEmbattle");
    StepFor(0.5f);
    Picture("UnendingWarLineup");
    UiDriver::Click("UI_Embattle/FanHui");
    StepFor(1); // the panels leave first
    // The lineup is sent on leaving, so the text is empty until the record comes back.
    StepUntil([] { return !Army().empty(); });
    const std::string heroes = Army();
    // Heroes are separated by '|' and each has an '&' before its position, so two '&' mean two
    // heroes.
    EXPECT_EQ(std::ranges::count(heroes, '&'), 2) << heroes;
    EXPECT_TRUE(heroes.ends_with("|602001|1")) << heroes;

    // Puts a text into the server's record, waits until the client has it, then opens and leaves
    // the lineup so that it is read and written again. The result is what the client has made of
    // the text.
    const auto storedAfter = [this](const std::string& army)
    {
        AtServer([&army](LocalServer::Player& player)
                 { player.records.Change(DataSyn::MagicSecretData, player.id)["secretArmy"] = army; });
        StepUntil([&army] { return Army() == army; });
        OpenLineup();
        UiDriver::Click("UI_Embattle/FanHui");
        // A fixed time, because the text may come back unchanged, and then there is no difference
        // to wait for.
        StepFor(1.5f);
        return Army();
    };
    // Heroes come back to their positions; without one, their place in the text is it.
    const std::string first = heroes.substr(0, heroes.find('&'));
    // The second hero runs from the first '|' to the next '&': in A&0|B&1|602001|1 that is B.
    const size_t start = heroes.find('|') + 1;
    const std::string second = heroes.substr(start, heroes.find('&', start) - start);
    // The first keeps its 4; the second has no position, stands at index 1 and so gets &1.
    EXPECT_EQ(storedAfter(first + "&4|" + second + "|602001|1"), first + "&4|" + second + "&1|602001|1");
    // Empty places for heroes and no places at all end in the same short form.
    for (const char* const alone : {"||602001|1", "602001|1"})
    {
        EXPECT_EQ(storedAfter(alone), "602001|1") << "the main role alone";
    }
}

TEST_F(UnendingWarRoadTest, ARefusedStartCanBeTriedAgain)
{
    // Rewrites the choice in the first chapter record that the server has for the player. There
    // must be at least one, or front() has nothing to give.
    const auto choose = [this](int32_t place)
    {
        AtServer(
            [place](LocalServer::Player& player)
            {
                const std::string id = player.records.Ids(DataSyn::MagicChapterData).front();
                player.records.Change(DataSyn::MagicChapterData, id)["selectedDungeonIndex"] = place;
            });
    };
    choose(2); // another difficulty
    OpenLineup();
    MagicFamEmbattleLogic::Instance().RequestCopyBattle();
    StepUntil([] { return UiDriver::IsShown("UI_MsgTips"); });
    // The refusal arrives as a message, and the test asks again without opening the lineup anew.
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "条件尚未达成");
    choose(-1);
    MagicFamEmbattleLogic::Instance().RequestCopyBattle();
    // No step lies between the two calls, so the second comes before an answer to the first has
    // been handled.
    MagicFamEmbattleLogic::Instance().RequestCopyBattle();
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading() == "200106"; });
    // Compared as whole bytes, so a field added, dropped or changed in either message shows up
    // here.
    EXPECT_EQ(Sent(MsgDef::MSG_MAGIC_SECRET), "08 02 12 05 31 30 31 5f 31");
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER),
              "08 01 10 06 1a 1c 08 91 b0 0a 12 0c 6d 61 67 69 63 5f 73 65 63 72 65 74 "
              "2a 01 31 32 05 31 30 31 5f 31");
}

TEST_F(UnendingWarRoadTest, AWonFightWithoutRewardsLeadsBackAllTheSame)
{
    int32_t returns = 0;
    ReplacedMethods replaced;
    replaced.Add("UIMagicFamChallengeLogic", "show", [&returns] { ++returns; });
    SetReply(GET_MS_SINGLE_REWARD, SUCCESS);
    NetMsg_UnendingWar::UniqueRewardRequest("101_1", 3);
    StepUntil([&returns] { return returns == 1; });
    // Success moves the way on from 101 to 102, though the reply holds no items.
    EXPECT_EQ(UnendingWarLogic::Instance().entryDungeon, 102);

    SetReply(GET_MS_SINGLE_REWARD, NO_REWARD_CAN_GET);
    NetMsg_UnendingWar::UniqueRewardRequest("102_1", 3);
    StepUntil([&returns] { return returns == 2; });
    // A refusal leads back as well, but leaves the stage at 102.
    EXPECT_EQ(UnendingWarLogic::Instance().entryDungeon, 102);
}

TEST_F(UnendingWarRoadTest, ALostFightEndsInTheCity)
{
    int32_t returns = 0;
    ReplacedMethods replaced;
    replaced.Add("UIMagicFamChallengeLogic", "show", [&returns] { ++returns; });
    ShowMainScreen();
    NetMsg_UnendingWar::getInfoRequest();
    StepFor(0.5f);
    UiDriver::Click("Part_FamItem_1/Btn_Challenge");
    // The click has only raised the counter, as show is replaced, so the lineup has to be opened
    // by hand.
    OpenLineup();
    MagicFamEmbattleLogic::Instance().RequestCopyBattle();
    StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
    StepFor(2);
    // The defeat is declared here instead of being fought out. The wait above makes sure that the
    // battle has its units by then.
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Lose, true);
    StepUntil([] { return UiDriver::IsShown("UI_BattleResult/ToIndex"); }, Frame);
    const std::string report = "08 03 12 05 31 30 31 5f 31 1a 01 30 22 01 30 2a 01 30 32 05 0a 01 30 10 00 40 00";
    // The test goes back to the city only once the report of the defeat is out and the waiting
    // view is gone.
    StepUntil([&] { return Sent(MsgDef::MSG_MAGIC_SECRET) == report; });
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
    StepFor(1);
    UiDriver::Click("UI_BattleResult/ToIndex");
    StepUntil([] { return Views().IsOnShowing(UIUnendingWarView::Id); }, Frame);
    EXPECT_EQ(returns, 1) << "on the way in";
}

TEST_F(UnendingWarRoadTest, ASweepLeadsToWhereThePlayerWasTheDayBefore)
{
    Sweep();
    for (int32_t step = 1; step <= 3; ++step)
    {
        // Closing gives up one step and brings the next. After the third the index has nowhere to
        // go, so the loop doesn't wait for it to rise.
        EXPECT_EQ(NetMsg_UnendingWar::getIndex(), step);
        Tap("UI_BuffExchange/offset/CloseBtn");
        StepUntil([step] { return step == 3 || NetMsg_UnendingWar::getIndex() > step; }, Frame);
    }
    StepUntil([] { return UiDriver::IsShown("Part_FamItem_1/Btn_Challenge"); }, Frame);
    const auto chapter = MagicFamChapterDataHolder::Instance().getChapterInfo(1);
    // 103_1 was the furthest stage, so the chapter goes on with 104.
    EXPECT_EQ(chapter->selectableDungeons.front().dungeonKey, "104_1");
}

TEST_F(UnendingWarRoadTest, WhoeverSpendsHisLastStarAfterASweepMeetsTheEnemiesNext)
{
    Sweep();
    StepUntil([] { return UiDriver::IsShown("Part_BuffExchangeItem_0"); }, Frame);
    // Read from the first offer, so that the stars can be set to exactly its price and this one
    // purchase uses them up.
    const int32_t price = ParseInt(UiDriver::Text("Part_BuffExchangeItem_0/spend/number"));
    AtServer(
        [price](LocalServer::Player& player)
        {
            const std::string id = player.records.Ids(DataSyn::MagicChapterData).front();
            player.records.Change(DataSyn::MagicChapterData, id)["starCount"] = price;
        });
    // The purchase has to wait until the client knows the new count.
    StepUntil([price] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1)->starCount == price; });
    Tap("Part_BuffExchangeItem_0/BtnBuy");
    UnendingWarLogic::Instance().entryDungeon = 0; // as after a login
    // With entryDungeon at 0 the stage has to be found anew on the way to the challenge view.
    Tap("Part_FamItem_1/Btn_Challenge");
    StepUntil([] { return UiDriver::IsShown("UI_MagicFamChallenge/offset/Table/Part_MagicItems_0"); }, Frame);
    StepFor(1);
    Picture("UnendingWarAfterTheSweep");
    EXPECT_FALSE(UiDriver::IsShown("UI_BuffExchange"));
}

TEST_F(UnendingWarRoadTest, AScriptIsAskedEachTimeTheHubComesBack)
{
    int32_t updates = 0;
    ReplacedMethods replaced;
    replaced.Add("UnendingWarLogic", "UpdateView", [&updates] { ++updates; });
    ShowMainScreen();
    NetMsg_UnendingWar::getInfoRequest();
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_UnendingWar/offset/MyIntegral/Label"), "500") << "it opens as it always does";
    UiDriver::Click("UI_UnendingWar/offset/Btn_Store");
    StepUntil([] { return UiDriver::IsShown("UI_Store"); });
    // Answers still on their way could raise the count too, so they are let in before it is read.
    AwaitAnswers();
    const int32_t before = updates;
    Views().CloseView(ViewID::UIStoreView);
    StepUntil([] { return UiDriver::IsShown("UI_UnendingWar"); });
    EXPECT_EQ(updates, before + 1);
}
