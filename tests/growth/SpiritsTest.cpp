/*
 * Opens the spirits attached to a hero and raises them with stones. SpiritRules pushes records
 * straight to the client and checks conditions, limits and prices; Spirits goes through the local
 * server, from the opening lock to the paid upgrade. Chosen stones are at first only a virtual sum
 * in SpriteAttachUpgradeLogic, from which the price and the bar are worked out. Stones and coins
 * are spent after the player has confirmed.
 */
#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "growth/spirits/SpriteAttachUpgradeLogic.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "support/TableFiles.h"
#include "tables/ConfigMgr.h"

using MsgDef::MSG_SPRITE_ATTACH_UPGRADE;

namespace
{

constexpr int32_t Sand = 804001; // 50 points
constexpr const char* Screen = "UI_SpriteAttach/offset/Right/";
constexpr const char* Popup = "UI_SpriteAttachUpgrade/offset/";

// Gives an item at level 1 even for a spirit that is still locked, so the lock itself has to be
// asked for with IsUnlocked.
std::shared_ptr<const SpriteAttachItem> SpiritOf(const std::string& hero, int32_t spirit)
{
    return SpriteAttachHolder::Instance().GetSpriteAttachItem(hero, spirit);
}

bool IsUnlocked(const std::string& hero, int32_t spirit)
{
    return SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(hero, spirit);
}

} // namespace

/// With the server's records in the test's hand.
class SpiritRules : public PlayerTest
{
protected:
    SpiritRules()
    {
        Login();
        Sync({Base("u1", 100001, 30), Base("h1", 201001, 10), Stack(Sand, 99)});
    }
    static void SyncSpirits(const std::string& hero, const std::string& items)
    {
        Sync({{DataSyn::SPRITE_ATTACH_SYN, R"({"ownerId":")" + hero + R"(","items":[)" + items + "]}"}});
    }
};

TEST_F(SpiritRules, TheLastLevelTakesStonesUntilItIsFull)
{
    const std::string packaged = *TableText::Read(ConfigMgr::Instance().m_SpriteAttachLevelCostCfg);
    // Three levels of one plan: level 3 holds 100 points at 2.5 coins each, level 4 holds 200 at
    // 3, and level 5, the last, 300 at 4.
    PushTable("SpriteAttachLevelCost.csv", "key,Remarks,id,planId,level,costType,costCount,exp\n"
                                           "3,,3,1,3,1,2.5,100\n4,,4,1,4,1,3,200\n5,,5,1,5,1,4,300\n");
    SyncSpirits("h1", R"({"spriteAttachId":1,"level":3,"exp":30})");
    SpriteAttachUpgradeLogic::ShowView(1, "h1");
    const auto& logic = SpriteAttachUpgradeLogic::Instance();
    const auto& item = *logic.AttachItem();
    // Each round adds 150 points. From 30 in level 3 the first costs 70 x 2.5 + 80 x 3 = 415, and
    // the next two reach 895 and 1495 within level 5. The fourth makes 600 where only 570 fit, so
    // the price stops at 175 + 600 + 1200 = 1975 and the surplus 30 cost nothing.
    for (const int64_t cost : {415, 895, 1495, 1975})
    {
        for (int32_t i = 0; i < 3; ++i)
        {
            UIEventMgr::Raise(SpriteAttachToLogicEvent::AddOne, Sand);
        }
        EXPECT_EQ(SpriteAttachUtil::CalUpgradeGold(item, logic.VirtualExp()), cost);
        EXPECT_EQ(UiDriver::Text(std::string(Popup) + "Spend/num"), std::to_string(cost));
    }
    // The twelve stones already reach past the end, so the thirteenth is refused and the count
    // stays.
    UIEventMgr::Raise(SpriteAttachToLogicEvent::AddOne, Sand);
    EXPECT_EQ(logic.GetCount(Sand), 12);
    EXPECT_EQ(UiDriver::Text("LblContent"), "附灵等级已达上限");

    using Reached = SpiritLevels::Reached;
    EXPECT_EQ(SpriteAttachUtil::CalDisplayLvAndExp(item, 70), (Reached{3, 100, 100})) << "exactly full";
    // One point more crosses into level 4. Both figures count from the start of level 3: 30 + 71 =
    // 101, out of 100 + 200.
    EXPECT_EQ(SpriteAttachUtil::CalDisplayLvAndExp(item, 71), (Reached{4, 101, 300}));
    PushTable("SpriteAttachLevelCost.csv", packaged);
    EXPECT_EQ(SpriteAttachLevelCostCfgHelper::Levels().GetMaxLv(), 60);
}

TEST_F(SpiritRules, HalvesOfACoinGoToTheEvenNeighbour)
{
    const auto row = std::make_shared<SpriteAttachLevelCost>();
    *row = {.id = 1, .planId = 1, .level = 1, .costCount = 0.5f, .exp = 100};
    const auto longer = std::make_shared<SpriteAttachLevelCost>(*row);
    longer->planId = 2;
    longer->exp = 500;
    const SpiritLevels levels({row, longer});
    EXPECT_EQ(levels.GetMaxExp(), 100) << "of the first plan that gets so far";
    // 25 x 0.5 = 12.5 goes down to 12, and 27 x 0.5 = 13.5 goes up to 14. Rounding halves up would
    // make the first one 13.
    EXPECT_EQ(levels.Price(1, 1, 0, 25), 12);
    EXPECT_EQ(levels.Price(1, 1, 0, 27), 14);
}

TEST_F(SpiritRules, ConditionsAreCountedAndColoured)
{
    SyncSpirits("h1", R"({"spriteAttachId":1,"level":2,"exp":0})");
    EXPECT_FALSE(IsUnlocked("h1", 2));
    EXPECT_EQ(SpiritOf("h1", 2)->level, 1);
    using Lines = std::vector<std::string>;
    // The colour tag tells met conditions from unmet ones: the hero's level 10 falls short of 15,
    // while the first spirit has the level 2 that is asked for.
    EXPECT_EQ(SpriteAttachUtil::ParseUnlockCondition("h1", 2),
              (Lines{"[e80100]1、英雄达到15级", "[25ae00]2、青木灵达到2级"}));
    EXPECT_EQ(SpriteAttachUtil::ParseUnlockCondition("h1", 4),
              (Lines{"[e80100]1、英雄达到25级", "[e80100]2、英雄达到绿色品质", "[e80100]3、玄水灵达到5级"}));
    EXPECT_FALSE(SpriteAttachUtil::IsAttachOpen("h1", 2));
    // Level 15 is all that the second spirit still lacked.
    Sync({Base("h1", 201001, 15)});
    EXPECT_TRUE(SpriteAttachUtil::IsAttachOpen("h1", 2));
    EXPECT_FALSE(SpriteAttachUtil::IsAttachOpen("h1", 4)) << "his quality is white";
}

TEST_F(SpiritRules, NoSpiritPassesItsHero)
{
    // Spirit and hero both stand at level 10. 550 / 50 = 11 stones fill that level, and the quick
    // button stops there although 88 of the 99 are left.
    SyncSpirits("h1", R"({"spriteAttachId":1,"level":10,"exp":0})"); // 550 points are the whole level
    SpriteAttachUpgradeLogic::ShowView(1, "h1");
    UiDriver::Click(std::string(Popup) + "Button/BtnFastAdd");
    EXPECT_EQ(UiDriver::Text("LblContent"), "附灵等级不能超过英雄等级");
    EXPECT_EQ(SpriteAttachUpgradeLogic::Instance().GetCount(Sand), 11);
}

TEST_F(SpiritRules, OnlyASpiritThatCanRiseHasAnArrow)
{
    Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"u1"})"}, Base("h1", 201001, 100)});
    // 60 is the last level in the table, so the first spirit can't rise, while the second has one
    // level to go.
    SyncSpirits("h1", R"({"spriteAttachId":1,"level":60,"exp":0},{"spriteAttachId":2,"level":59,"exp":0})");
    SpriteAttachMainLogic::ShowView("h1");
    EXPECT_FALSE(UiDriver::IsShown("pos1/Part_SpriteAttach(Clone)/Arrow")) << "there is no higher level";
    EXPECT_TRUE(UiDriver::IsShown("pos2/Part_SpriteAttach(Clone)/Arrow"));
}

TEST_F(SpiritRules, ThePlayersNameStandsAsHeTypedIt)
{
    // The tag in this name has the form of the colour tags used above; the label has to print it
    // as plain letters.
    Sync({{DataSyn::USER_DATA, R"({"userId":"u1","userName":"[ff0000]红"})"}});
    SpriteAttachMainLogic::ShowView("u1");
    EXPECT_EQ(UiDriver::Text(std::string(Screen) + "Top/Name"), "[ff0000]红");
}

/// A player at level 20 and his first hero.
class Spirits : public ServerTest
{
protected:
    // Members are initialised after the base class, so this relies on the ServerTest constructor
    // having brought in the player's heroes.
    std::string hero = GameData::Instance().GetHeroByModelID(201001)->UUID();
    std::string other = GameData::Instance().GetHeroByModelID(204001)->UUID();
};

TEST_F(Spirits, ASpiritIsUnlockedAndFed)
{
    SpriteAttachMainLogic::ShowView(hero);
    StepFor(0.3f);
    Picture("SpiritsLocked");
    UiDriver::Click(std::string(Screen) + "Bottem/BtnSpiritOf");
    EXPECT_EQ(UiDriver::Text("LblContent"), "该灵位尚未开启");
    // The unlock request waits for the lock's animation: about 1.1 s after the screen opened
    // nothing has been sent yet.
    StepFor(0.8f);
    EXPECT_EQ(Sent(MSG_SPRITE_ATTACH_UPGRADE), "") << "the lock is still opening";
    Picture("SpiritsOpening");
    StepFor(0.5f);
    StepUntil([&] { return IsUnlocked(hero, 1); });
    EXPECT_EQ(Sent(MSG_SPRITE_ATTACH_UPGRADE), "08 02 10 a9 a2 0c 18 01");
    StepFor(2.5f);
    Picture("Spirits");

    const auto fighting = [&] { return GameData::Instance().GetAttrDatabyDataHolder(hero)->fighting; };
    const int32_t power = fighting();
    const int64_t coins = Player().Coin();
    UiDriver::Click(std::string(Screen) + "Bottem/BtnSpiritOf");
    StepFor(0.3f);
    Picture("SpiritUpgrade");
    const std::string stone = "offset/804001";
    UiDriver::Click(stone);
    UiDriver::Click(stone);
    EXPECT_EQ(SpriteAttachUpgradeLogic::Instance().VirtualExp(), 100);
    UiDriver::Click(stone + "/Reduce");
    // Reduce has left one stone of the two. The hold adds three, which makes 4 stones and 200
    // points.
    UiDriver::Hold(stone, 0.7f); // at 0.5, 0.6 and 0.7 s, and no click after it
    EXPECT_EQ(UiDriver::Text(stone + "/Count"), "4/20");
    // The 250 are the 100 of level 1 and the 150 of level 2. The 200 points therefore reach level
    // 2 and leave 100 there, as the server confirms below.
    EXPECT_EQ(UiDriver::Text(std::string(Popup) + "CurrentSelect/Progress/exp"), "0(+200)/250");
    Picture("SpiritUpgradePicked");
    UiDriver::Click(std::string(Popup) + "Button/BtnSpiritOf");
    StepFor(0.3f);
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return SpiritOf(hero, 1)->level == 2; });
    EXPECT_TRUE(Sent(MSG_SPRITE_ATTACH_UPGRADE).ends_with("18 01 22 06 08 a1 89 31 10 04"))
        << Sent(MSG_SPRITE_ATTACH_UPGRADE);
    EXPECT_EQ(SpiritOf(hero, 1)->exp, 100);
    // 200 points at 2 coins each.
    EXPECT_EQ(coins - Player().Coin(), 400);
    EXPECT_EQ(Owned(Sand), 16);
    EXPECT_GT(fighting(), power);
    StepFor(0.2f);
    Picture("SpiritUpgraded");
}

TEST_F(Spirits, AnotherHeroStopsTheRequestsOfTheOneBefore)
{
    SpriteAttachMainLogic::ShowView(hero);
    // Short enough that the first hero's lock is still opening. Choosing the other one now has to
    // drop the request that was due for the first.
    StepFor(1);
    UIEventMgr::Raise(SpriteAttachToLogicEvent::SelectHero, other);
    StepFor(1.6f);
    StepUntil([&] { return IsUnlocked(other, 1); });
    EXPECT_FALSE(IsUnlocked(hero, 1));
}
