/*
 * Checks that SyncEquipData keeps one item for each place and that GetEquipById finds items by
 * what the places hold now.
 */
#include "equipment/EquipMgr.h"

#include "playerdata/tagItemData.h"
#include "protocol/EquipService/EquipService.pb.h"

#include <gtest/gtest.h>

TEST(EquipMgr, HoldsOneItemInEachPlace)
{
    EquipMgr equipment;
    const auto put = [&](int32_t place, int32_t item, int32_t count)
    {
        EquipService::EquipData data;
        data.set_solt(place);
        data.set_id(item);
        data.set_count(count);
        return equipment.SyncEquipData(data);
    };
    // A count of -1 empties a place; here there is nothing to empty, and no entry appears.
    EXPECT_TRUE(put(2, 700001, -1)) << "a place that was never filled";
    EXPECT_FALSE(equipment.GetEquipById(700001));
    put(1, 700001, 1);
    ASSERT_TRUE(equipment.GetEquipById(700001));
    // The id is the place as text.
    EXPECT_EQ(equipment.GetEquipById(700001)->id, "1");
    // The new item replaces the old one in place 1.
    put(1, 700002, 3);
    EXPECT_FALSE(equipment.GetEquipById(700001));
    EXPECT_EQ(equipment.GetEquipById(700002)->count, 3);
    put(1, 700002, -1);
    EXPECT_FALSE(equipment.GetEquipById(700002));
}
