/*
 * Checks that the local server's Tables load configuration files on their own, apart from the
 * static tables of the client, and find rows by the first column, by a named field or by item id.
 */
#include "localserver/Tables.h"
#include "support/TableFiles.h"
#include "tables/ConfigMgr.h"
#include "tables/RedPoint/RedPointMap.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/SkillCfg.h"

#include <gtest/gtest.h>

using CONFIG_RedPoint::RedPointMap;

TEST(LocalServerTables, ReadsTheClientsTablesWithoutTouchingIts)
{
    // The client's file holds only a header, so its table must stay empty while the server's has
    // rows.
    const TableFiles clients{{"Assets/Config/RedPoint/RedPointMap.csv", "key\n"}};
    // Drops rows that an earlier test may have left in the static table.
    RedPointMap::UnLoad();
    localserver::Tables tables;
    EXPECT_GT(tables.Get<RedPointMap>().size(), 0u);
    EXPECT_TRUE(RedPointMap::Values().empty()) << "the client goes by its own file";

    // One by the first column, by a field, and one that the client reads row by row.
    const std::string& levels = ConfigMgr::Instance().m_LevelCfg;
    EXPECT_EQ(tables.Get<LevelCfg>(levels).Find(11)->playerUpgradeExp, 500);
    // Indexed by another column: the row whose heroUpgradeExp is 240 is that of level 3.
    EXPECT_EQ(tables.Get<LevelCfg>(levels, "heroUpgradeExp").Find(240)->level, 3);
    EXPECT_EQ(tables.Get<SkillCfg>("Assets/Config/skillCfg/SkillCfg.csv").Find("20100101_2")->skillId, "20100101_2");
    // The path is written in another case on purpose.
    EXPECT_EQ(tables.Get<BaseItemCfg>("assets/config/ITEM/gem.csv").Find(800001)->sellPrice, 150);
    EXPECT_EQ(tables.Item(602001)->sellPrice, 2000);
    EXPECT_EQ(tables.Item(999), nullptr) << "no item";
    EXPECT_THROW(tables.Get<LevelCfg>("Assets/Config/none.csv"), std::runtime_error);
}
