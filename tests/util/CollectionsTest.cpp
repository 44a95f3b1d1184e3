/*
 * Checks small container, enum and callback helpers, each by itself and without common state. Much
 * of it is about what they answer when something is not there: an empty value, -1, no value, or a
 * call that does nothing. The rest is about order, and about changes made while a walk or a
 * callback is still running.
 */
#include "util/CollectionExtension.h"
#include "util/DelegateExtension.h"
#include "util/DictionaryNoLeak.h"
#include "util/IntEnumHelper.h"

#include <gtest/gtest.h>

enum class eCityType : int32_t
{
    Guild = 101,
    NONE = 0,
    Shop = 7,
};
ENUM_NAMES(eCityType, Guild, NONE, Shop)

TEST(DictionaryNoLeak, MayChangeWhileItIsWalked)
{
    DictionaryNoLeak<int32_t, std::string> buffs;
    for (int32_t key : {3, 1, 2})
    {
        buffs.AddKeyValue(key, std::to_string(key));
    }
    buffs.AddKeyValue(3, "three");
    buffs.RemoveKeyValue(1);
    buffs.AddKeyValue(1, "one");
    // SetValue does not add a key, so 9 stays unknown.
    buffs.SetValue(9, "nine");

    std::string walked;
    // The walk goes by position. At key 2 the order becomes 3, 2, 1, 5; removing 2 moves 1 into
    // the place just visited, so the walk goes on with 5 and "one" is left out.
    buffs.Foreach(
        [&](int32_t key, const std::string& value)
        {
            walked += value + " ";
            if (key == 2)
            {
                buffs.AddKeyValue(5, "five");
                buffs.RemoveKeyValue(2);
            }
        });
    EXPECT_EQ(walked, "three 2 five ");
    EXPECT_EQ(buffs.GetValueByIndex(0), "three");
    EXPECT_EQ(buffs.GetValueByIndex(3), "");
    EXPECT_EQ(buffs.GetValueByKey(9), "");
}

TEST(IntEnumHelper, PlacesAndNames)
{
    using namespace EnumerationHelper;
    EXPECT_EQ(IntEnumHelper::getIndex(eCityType::NONE), 0);
    // Places follow the values 0, 7, 101, not the order of declaration.
    EXPECT_EQ(IntEnumHelper::getIndex(eCityType::Guild), 2);
    EXPECT_EQ(IntEnumHelper::getIndex(static_cast<eCityType>(8)), -1);
    EXPECT_EQ(IntEnumHelper::tryParse<eCityType>("guild", true), eCityType::Guild);
    EXPECT_EQ(IntEnumHelper::tryParse<eCityType>("guild"), std::nullopt);
}

TEST(DelegateExtension, AFieldsCallbackRunsOnce)
{
    std::string calls;
    std::function<void(int32_t)> field;
    field = [&](int32_t value)
    {
        calls += std::to_string(value);
        // The field is emptied before its callback runs, so this inner call does nothing, and the
        // callback set on the next line is kept for the following DoOnceNull.
        DoOnceNull(field, 9);
        field = [&](int32_t) { calls += "next"; };
    };
    DoOnceNull(field, 1);
    EXPECT_EQ(calls, "1");
    DoOnceNull(field, 2);
    DoOnceNull(field, 3);
    EXPECT_EQ(calls, "1next");
}

TEST(CollectionExtension, FindAndFilter)
{
    const std::vector<int32_t> numbers{5, 6, 7, 8};
    EXPECT_EQ(CollectionExtension::Find(numbers, [](int32_t n) { return n > 5; }), 6);
    EXPECT_EQ(CollectionExtension::Find(numbers, [](int32_t n) { return n > 9; }), 0);
    EXPECT_EQ(CollectionExtension::Filter(numbers, [](int32_t n) { return n % 2 == 0; }), (std::vector<int32_t>{6, 8}));
}
