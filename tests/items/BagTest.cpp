/*
 * Feeds records of items and money through Sync and asks GameData, ItemComparer and ItemUtils what
 * they make of them. Counts and lists live in the one shared GameData, so a later Sync builds on
 * an earlier one until Logout. The reward text is parsed without any record.
 */
#include "core/UIEventMgr.h"
#include "items/ItemComparer.h"
#include "items/ItemUtils.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "support/PlayerTest.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class Bag : public PlayerTest
{
protected:
    /// The items in the order of the list, new ones with a star.
    static std::vector<std::string> Names(const GameData::ItemList& items)
    {
        std::vector<std::string> names;
        for (const auto& item : items)
        {
            // Drops the letter before the model id: b801001 becomes 801001, or 801001* while it is
            // new.
            names.push_back(item->id.substr(1) + (item->NewState ? "*" : ""));
        }
        return names;
    }
};

TEST_F(Bag, CountsWhatIsThereAndTellsOfChanges)
{
    int changes = 0;
    const RemovalAction listener = UIEventMgr::Register(ItemEventType::SYN_ITEM, [&] { ++changes; });
    Record second = Stack(801001, 5);
    // Under another id the same model makes a second stack, so the count is 99 + 5 = 104.
    second.json.replace(second.json.find("b801001"), 7, "second");
    Sync({Stack(801001, 99), second});
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(801001), 104);
    EXPECT_EQ(changes, 2);
    Sync({Stack(801001, 0)});
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(801001), 5);
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(801002), 0);
    Logout();
    Login();
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(801001), 0);
    // The listener refers to a local counter, so it must go before the test returns.
    listener();
}

TEST_F(Bag, ListsGoByPriorityAndKeepTheRest)
{
    Record start = Stack(804001, 1);
    // The version of -1 keeps this one from being new, so the second sort puts it last.
    start.version = -1;
    Sync({start, Stack(801001, 1), Stack(802001, 1), Stack(702002, 1), Stack(702001, 1)});
    GameData::ItemList items = GameData::Instance().GetItemList();
    ItemComparer::Sort(items, false);
    EXPECT_THAT(Names(items), ElementsAre("802001*", "801001*", "804001", "702002*", "702001*"));
    ItemComparer::Sort(items, true);
    EXPECT_THAT(Names(items), ElementsAre("802001*", "801001*", "702002*", "702001*", "804001"));
}

TEST_F(Bag, RewardTextsNameCurrenciesAndItems)
{
    // The entry without a count and the one whose id is no number are left out.
    const RewardData reward = ItemUtils::GetRewardData("1~100,801001~2,5,x~1");
    ASSERT_EQ(reward.resourceList.size(), 1u);
    EXPECT_EQ(reward.resourceList[0].count, 100);
    ASSERT_EQ(reward.itemList.size(), 1u);
    EXPECT_EQ(reward.itemList[0].itemId, 801001);

    // Five billion doesn't fit into 32 bits; a balance cut down to them would fail against the
    // price of four billion.
    Sync({{DataSyn::MajorData, R"({"id":"me","coin":5000000000,"gold":12})"}});
    EXPECT_TRUE(ItemUtils::IsEnoughMoney(eSpecialItemId::Gold, 12));
    EXPECT_FALSE(ItemUtils::IsEnoughMoney(eSpecialItemId::Gold, 13));
    EXPECT_TRUE(ItemUtils::IsEnoughMoney(eSpecialItemId::Coin, 4'000'000'000));
    EXPECT_FALSE(ItemUtils::IsEnoughMoney(eSpecialItemId::ArenaCoin, 0));
}
