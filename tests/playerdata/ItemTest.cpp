/*
 * Checks how items are classified, copied, turned into weapons, priced for upgrades and kept in
 * the bag. The first test needs nothing but ids; the others run as a player, because records and
 * the role's level come through Sync. Weapon builds an item whose level and experience are text
 * attributes, so that malformed values can be tried as well. The bag test sends numbered updates
 * and compares the whole bag as one line of text.
 */
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/PlayerTest.h"
#include "tables/items/ItemCfgHelper.h"

using namespace ItemBag;

TEST(Items, TellTheirKindsByTheirIds)
{
    // The ids sit at the edges of the ranges, where a slip would show: 19 is still special and 20
    // is not, 703'199 is the last weapon piece and 703'200 an ordinary piece again.
    const std::pair<int32_t, EItemTypeDef> cases[] = {{0, None},
                                                      {1, SpecialItem},
                                                      {19, SpecialItem},
                                                      {20, None},
                                                      {200'001, None},
                                                      {200'002, ItemBag::HeroItem},
                                                      {400'000, None},
                                                      {600'001, RoleEquip},
                                                      {602'000, None},
                                                      {602'001, Magic},
                                                      {606'000, None},
                                                      {701'999, HeroEquip},
                                                      {702'001, Piece},
                                                      {703'001, Magic_Piece},
                                                      {703'199, Magic_Piece},
                                                      {703'200, Piece},
                                                      {704'001, SoulStone},
                                                      {707'001, Piece},
                                                      {708'001, SoulStone},
                                                      {800'001, Gem},
                                                      {801'000, None},
                                                      {806'999, Consume},
                                                      {899'999, None},
                                                      {900'000, RoleEquip}};
    for (const auto& [id, kind] : cases)
    {
        EXPECT_EQ(ItemCfgHelper::GetItemTypeById(id), kind) << id;
    }
}

class ItemRecords : public PlayerTest
{
protected:
    static tagItemData Weapon(int32_t model, const std::string& level, const std::string& experience)
    {
        tagItemData item;
        item.init(model);
        item.SetExtendAttr(Magic_Level, level);
        item.SetExtendAttr(Magic_Exp, experience);
        return item;
    }
};

TEST_F(ItemRecords, AreCopiedWithAttributesOfTheirOwn)
{
    tagItemData item = Weapon(602001, "4", "120");
    item.star = 3;
    item.NewState = true;
    // The copy takes the star but not the mark of being new, and its attributes are separate:
    // level 5 in the clone leaves 4 in the item.
    const std::shared_ptr<tagItemData> clone = item.Clone();
    clone->SetExtendAttr(Magic_Level, "5");
    EXPECT_EQ(item.getExtendAttr(Magic_Level), "4");
    EXPECT_EQ(clone->star, 3);
    EXPECT_FALSE(clone->NewState);

    // An unknown model makes init return false without touching the item, so the old model id is
    // still there below. The two failing calls log one error each.
    EXPECT_FALSE(item.init(650'000));
    EXPECT_FALSE(tagMagicData::CreateMagicItem(650'000, {}));
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 2u);
    EXPECT_EQ(item.modelId, 602001) << "as before";
}

TEST_F(ItemRecords, AWeaponLeavesOutWhatIsNoAttribute)
{
    tagItemData item = Weapon(602001, "4", "");
    item.allExtendAttr["level"] = "5";
    const std::shared_ptr<tagMagicData> weapon = tagMagicData::CreateMagicItem(item);
    // Neither the empty experience nor the key "level" gets across, which leaves Magic_Level
    // alone.
    EXPECT_EQ(weapon->allExtendAttr.size(), 1u);
    EXPECT_EQ(weapon->SkillId(), "60200101_4");
    // The message box can be read after a step of the frame loop.
    Step();
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "not exist key: level or value:5");
    log.Clear();
}

TEST_F(ItemRecords, WeaponsGrowToTheRolesLevelOrTheirOwnLimit)
{
    constexpr int32_t Limit60 = 602001;
    constexpr int32_t Limit40 = 602002;
    constexpr int32_t NoLimit = 604001; // of weapons only pieces have none
    // The result is the cost up to the target level less what the weapon has. At role level 8,
    // level 1 with 50 gives 1200 - 50 = 1150. A limit of 40 beats role level 50, so the cost is
    // 34'800 instead of 60'000. A weapon already above its limit gives a negative number: level 45
    // against 40 is -9600.
    const struct
    {
        int32_t role;
        int32_t model;
        const char* level;
        const char* experience;
        std::optional<int32_t> needed;
    } cases[] = {{8, Limit60, "1", "50", 1150},    {8, NoLimit, "1", "50", 1150},   {8, Limit60, "3", "20", 980},
                 {50, Limit40, "1", "50", 34'750}, {50, NoLimit, "1", "0", 60'000}, {50, Limit40, "45", "0", -9600},
                 {50, Limit60, "", "50", {}},      {50, Limit60, "1", "x", {}},     {50, 801001, "1", "50", {}},
                 {50, Limit60, "500", "0", {}}};
    for (const auto& c : cases)
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}, Base("me", 100001, c.role)});
        EXPECT_EQ(tagItemDataExt::GetMagicWeaponUpgradeExp(Weapon(c.model, c.level, c.experience)), c.needed)
            << c.role << " " << c.model << " " << c.level;
    }
    // One error for each row without a result: empty level, experience that is no number, a gem,
    // and a level of 500.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 4u);
}

TEST_F(ItemRecords, TheBagKnowsWhatIsNew)
{
    // Sends one stack; attribute 2 is the weapon's level and 3 tells whether it is carried, "1"
    // for yes.
    const auto sync = [](const std::string& stack, int32_t count, int32_t version, const std::string& state = "0")
    {
        Sync({{DataSyn::USER_ITEM_BAG,
               fmt::format(R"({{"id":"{}","modelId":602001,"count":{},"allExtendAttr":{{"2":"4","3":"{}"}}}})", stack,
                           count, state),
               version, DataSyn::UPDATE_LIST}});
    };
    const auto bag = []
    {
        std::string text;
        for (const auto& item : GameData::Instance().GetItemDataByType(Magic))
        {
            text += item->id + std::to_string(item->count) + (item->NewState ? "! " : " ");
        }
        return text;
    };
    sync("a", 1, 1);
    sync("b", 1, -1); // the whole bag
    EXPECT_EQ(bag(), "b1 ");
    sync("c", 2, 2);
    sync("b", 3, 3);
    sync("c", 5, 4);
    // Stack b came with the whole bag and is not new, even though its count grew. Stack c was
    // added by an update, and stays new when its count goes from 2 to 5.
    EXPECT_EQ(bag(), "b3 c5! ");
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(602001), 8);
    GameData::Instance().ResetAllItemNewState();
    sync("b", 3, 5, "1"); // the main role carries it
    Sync({{DataSyn::USER_MAGIC, R"({"id":"b","modelId":602001,"allExtendAttr":{"2":"4","3":"1"}})"}});
    EXPECT_EQ(bag(), "c5 ");
    // A carried weapon is missing from the bag but is still found by its id, as the very object
    // the role holds.
    EXPECT_EQ(GameData::Instance().GetMagicByItemID("b"), Player().GetMagic());
    EXPECT_EQ(GameData::Instance().GetMagicByItemID("c")->SkillId(), "60200101_4");
    sync("b", 3, 6);
    // A count of 0 removes the stack. Stack b, put back by the update before, counts as new.
    sync("c", 0, 7);
    EXPECT_EQ(bag(), "b3! ");
}
