/*
 * Checks which row of the buff table answers for an id and a level. The test packs a small table
 * of its own, puts the index and the data where the loader looks for them, and then asks for rows,
 * so both have to be in place before the first lookup.
 */
#include "battle/rules/BuffTables.h"

#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "support/HostTest.h"
#include "support/TableFiles.h"
#include "tables/IndexedTableFormat.h"

class BuffTablesTest : public HostTest
{
protected:
    TableFiles files;
};

TEST_F(BuffTablesTest, TheRowOfALevelGoesBeforeThatOfAllLevels)
{
    const auto packed = IndexedTableFormat::Pack("key,Remarks,Id\n"
                                                 "7,,7\n"
                                                 "7_2,,7_2\n");
    files["Assets/Config/ConfigIndex/BufferCfg.txt"] = packed.index;
    ASSERT_EQ(
        engine::Files::Write(ClientFolders::DownloadedResources() + "/assets/config/battle/buffercfg.csv", packed.data),
        "");
    const auto idAt = [](int32_t level)
    {
        // A missing row becomes "none", so a failed lookup shows up as a wrong id and not as a
        // null access.
        const auto row = BuffCfgMgr::GetBuffCfgById(7, level);
        return row ? row->Id : "none";
    };
    EXPECT_EQ(idAt(1), "7");
    EXPECT_EQ(idAt(2), "7_2");
    // Level 3 has no row "7_3", so it falls back to the plain "7".
    EXPECT_EQ(idAt(3), "7");
    EXPECT_EQ(BuffCfgMgr::GetBuffCfgById(0, 2), nullptr);
    EXPECT_EQ(BuffCfgMgr::GetBuffCfgById(8, 2), nullptr);
}
