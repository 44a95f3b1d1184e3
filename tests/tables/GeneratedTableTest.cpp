/*
 * Feeds small CSV texts to two linked tables and checks how they load, answer, filter and unload.
 * A query on Item loads its table, and each row looks its metal up in Metal while it is completed,
 * so one call can read two files. The loaded tables are static state that the tests share: SetUp
 * unloads both, and the fixture's TableFiles supplies the texts and counts the reads. A test that
 * wants other contents has to put its own source in place before its first query.
 */
#include "tables/GeneratedTable.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/TableText.h"

#include <gtest/gtest.h>
#include <map>
#include <thread>

namespace
{

struct Metal : GeneratedTable<Metal>
{
    static constexpr TableInfo Info{.path = "Assets/Config/test/Metal.csv"};
    std::string name;
};
RECORD_FIELDS(Metal, name)

/// A table with an index of its own, whose rows look another table's up while they load.
struct Item : GeneratedTable<Item>
{
    static constexpr TableInfo Info{.path = "Assets/Config/test/Item.csv"};
    std::string name;
    int32_t price = 0;
    std::string metal;

    std::string fullName; // not a column

    // Needs name and metal, so the columns must be filled in by then. A metal without a row adds
    // nothing: "iron" leaves plain "sword", while "gold" gives "Golden ring". An exception costs
    // this one row and a log line; the rest of the table still loads.
    void WhenConstructed()
    {
        const auto row = Metal::GetByKey(metal);
        fullName = (row ? row->name + " " : "") + name;
        if (name == "bad")
        {
            throw std::runtime_error("a bad item");
        }
    }

    struct Index
    {
        explicit Index(const Rows& rows)
        {
            for (const Pointer& row : rows)
            {
                // try_emplace keeps the first row of a name, so "ring" leads to row a at 20 and
                // not to row c at 10.
                byName.try_emplace(row->name, row);
            }
        }
        std::map<std::string, Pointer> byName;
    };
    static Pointer GetByName(const std::string& name)
    {
        const auto index = LoadedIndex();
        const auto found = index->byName.find(name);
        return found != index->byName.end() ? found->second : nullptr;
    }
};
RECORD_FIELDS(Item, name, price, metal)

class GeneratedTableTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Item::UnLoad();
        Metal::UnLoad();
    }
    TableFiles files{{"Assets/Config/test/Item.csv", "key,Remarks,name,price,metal\n"
                                                     "z,,sword,30,iron\n"
                                                     "b,,bad,1,\n"
                                                     "a,,ring,20,gold\n"
                                                     "c,,ring,10,\n"},
                     {"Assets/Config/test/Metal.csv", "key,Remarks,name\ngold,,Golden\n"}};
};

} // namespace

TEST_F(GeneratedTableTest, LoadsOnceAndAnswersInTheOrderOfTheFile)
{
    LogLines log;
    EXPECT_EQ(Item::GetByKey("none"), nullptr);
    EXPECT_EQ(Item::Keys(), (std::vector<std::string>{"z", "a", "c"}));
    EXPECT_EQ(log.Count("key name=b, line = 2: a bad item"), 1) << log.All();
    EXPECT_EQ(Item::GetByKey("a")->fullName, "Golden ring");
    EXPECT_EQ(Item::GetByName("ring")->price, 20);
    EXPECT_EQ(files.Reads(), 2); // one for each of the two tables

    const auto cheap = Item::Get([](const std::string&, const Item& row) { return row.price <= 20; });
    ASSERT_EQ(cheap.size(), 2u);
    EXPECT_EQ(cheap[0].first, "a");

    const Item::Rows old = Item::UnLoad();
    EXPECT_EQ(old.size(), 3u);
    EXPECT_FALSE(Item::UnLoad());
    // The new text counts from the next load on, which the query below starts. It has no price
    // column, so that member keeps its default of 0.
    files["Assets/Config/test/Item.csv"] = "key,Remarks,name\nn,,new\n";
    EXPECT_EQ(Item::GetByName("sword"), nullptr);
    EXPECT_EQ(Item::GetByName("new")->price, 0);
    EXPECT_EQ(old.Find("z")->name, "sword");
}

TEST_F(GeneratedTableTest, AMissingFileIsAnEmptyTableUntilUnloaded)
{
    // Takes the place of the fixture's source. Two queries cause one read, so a missing file
    // counts as loaded.
    TableFiles none;
    EXPECT_EQ(Item::GetByKey("a"), nullptr);
    EXPECT_TRUE(Item::Values().empty());
    EXPECT_EQ(none.Reads(), 1);
}

TEST_F(GeneratedTableTest, AFailedReadIsTriedAgain)
{
    TableText::SetSource([](const std::string&) -> std::optional<std::string>
                         { throw std::runtime_error("no assets"); });
    // The exception reaches the caller and the table stays unloaded, which is why the next query
    // reads again.
    EXPECT_THROW(Metal::GetByKey("gold"), std::runtime_error);
    const TableFiles again{{"Assets/Config/test/Metal.csv", "key,Remarks,name\ngold,,Golden\n"}};
    EXPECT_TRUE(Metal::GetByKey("gold"));
}

TEST_F(GeneratedTableTest, FiltersBuildATableOfTheirOwn)
{
    EXPECT_FALSE(Item::CreateByFilter({}, {}));
    EXPECT_EQ(files.Reads(), 0);
    // The key filter drops z and the row filter drops a at 20. Row b costs 1 and would pass, but
    // its exception removes it, which leaves c.
    const auto rows = Item::CreateByFilter([](const std::string& key) { return key != "z"; },
                                           [](const Item& row) { return row.price < 20; });
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(rows[0]->price, 10);
    EXPECT_FALSE(Item::UnLoad()); // still not loaded
}

TEST_F(GeneratedTableTest, FieldsByName)
{
    const auto row = Item::GetByKey("z");
    int32_t price = 0;
    std::string name;
    EXPECT_TRUE(row->GetByFieldName("PRICE", price));
    EXPECT_EQ(price, 30);
    // Names match whatever their case, but the target must have the type of the field.
    EXPECT_FALSE(row->GetByFieldName("price", name));
    EXPECT_FALSE(row->GetByFieldName("fullName", name));
    EXPECT_FALSE(row->GetByFieldName("Remarks", name));
    EXPECT_EQ(Item::Headers(), (std::vector<std::string>{"key", "Remarks", "name", "price", "metal"}));
}

TEST_F(GeneratedTableTest, ManyThreadsSeeOneLoadWithItsIndex)
{
    for (int round = 0; round < 50; ++round)
    {
        std::vector<std::thread> threads;
        std::atomic<int> found = 0;
        for (int i = 0; i < 4; ++i)
        {
            threads.emplace_back([&] { found += Item::GetByName("ring")->fullName == "Golden ring"; });
        }
        for (std::thread& thread : threads)
        {
            thread.join();
        }
        EXPECT_EQ(found, 4);
        Item::UnLoad();
    }
    // One read of Item for each of the 50 rounds, and one of Metal, which stays loaded between
    // them.
    EXPECT_EQ(files.Reads(), 51);
}
