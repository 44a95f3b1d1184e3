/*
 * Checks helpers that treat records as sets of named fields: copying, reading from a text line,
 * adding and subtracting. RECORD_FIELDS makes the fields of a struct known to them, and the fields
 * of two types meet by name, whatever their order or number type. MakeHero gives the common input,
 * with one skill held in two places and entries that are null.
 */
#include "util/BeanOperationUtil.h"

#include <gtest/gtest.h>
#include <map>

namespace
{

struct Skill
{
    int32_t level = 0;
};
RECORD_FIELDS(Skill, level)

struct Hero
{
    std::string name;
    int32_t life = 0;
    int64_t experience = 0;
    float speed = 0;
    std::vector<std::shared_ptr<Skill>> skills;
    std::map<std::string, std::shared_ptr<Skill>> byName;
};
RECORD_FIELDS(Hero, name, life, experience, speed, skills, byName)

struct Sheet
{
    // Starting at 7 shows which fields a copy leaves alone: attack has no partner in Hero, and
    // name is a text there.
    int64_t life = 7;
    int32_t speed = 7;
    double attack = 7;
    int32_t name = 7;
};
RECORD_FIELDS(Sheet, life, speed, attack, name)

Hero MakeHero()
{
    const auto skill = std::make_shared<Skill>(Skill{3});
    return {"哪吒", 100, 5, 2.5f, {skill, nullptr}, {{"fire", skill}, {"none", nullptr}}};
}

} // namespace

TEST(BeanCopyUtil, ClonesShareNothing)
{
    const Hero hero = MakeHero();
    const auto clone = BeanCopyUtil::Clone(hero);
    hero.skills[0]->level = 4;
    EXPECT_EQ(clone->name, "哪吒");
    ASSERT_EQ(clone->skills.size(), 2u);
    EXPECT_EQ(clone->skills[0]->level, 3);
    EXPECT_EQ(clone->skills[1], nullptr);
    ASSERT_EQ(clone->byName.size(), 1u) << "entries without a value are left out";
    EXPECT_EQ(clone->byName["fire"]->level, 3);
    // Copying a record onto itself must not empty its lists before they are read.
    BeanCopyUtil::Copy(*clone, *clone);
    EXPECT_EQ(clone->skills.size(), 2u);
}

TEST(BeanCopyUtil, CopiesByNameAndConvertsNumbers)
{
    Sheet sheet;
    BeanCopyUtil::Copy(sheet, MakeHero());
    EXPECT_EQ(sheet.life, 100);
    EXPECT_EQ(sheet.speed, 2) << "halves go to the even number";
    EXPECT_EQ(sheet.attack, 7);
    EXPECT_EQ(sheet.name, 7) << "a text is no number";
}

TEST(BeanCopyUtil, RecordsFromLines)
{
    const std::vector<std::string> names{"key", "note", "name", "life", "speed", "unknown"};
    // "/comma" stands for a comma inside a value. The empty speed becomes 0, and columns without a
    // field and the surplus last one are passed over, but a line with fewer values than names
    // gives no record.
    const auto hero = BeanCopyUtil::FromCsvString<Hero>(names, "1,x,a/commab,12,,9,more");
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero->name, "a,b");
    EXPECT_EQ(hero->life, 12);
    EXPECT_EQ(hero->speed, 0);
    EXPECT_FALSE(BeanCopyUtil::FromCsvString<Hero>(names, "1,x,name,12"));
}

TEST(BeanOperationUtil, SumsByName)
{
    const Hero hero = MakeHero();
    const Sheet sheet;
    const auto sum = BeanOperationUtil::PlusAllFiledValue(hero, sheet);
    EXPECT_EQ(sum->life, 107);
    EXPECT_EQ(sum->speed, 9.5f);
    EXPECT_EQ(sum->name, "哪吒");
    // 100 - 107 gives -7. Sheet has no experience, so the sum kept the hero's 5 and the difference
    // is 0.
    const auto difference = BeanOperationUtil::MinusAllFiledValue(hero, *sum);
    EXPECT_EQ(difference->life, -7);
    EXPECT_EQ(difference->experience, 0);
    EXPECT_EQ(BeanOperationUtil::GetPositiveValueDiscription(hero, {"life"}),
              (std::vector<std::string>{"experience", "speed"}));
    EXPECT_EQ(BeanOperationUtil::GetValueByName(hero, "speed"), 2.5f);
    EXPECT_EQ(BeanOperationUtil::GetValueByName(hero, "name"), 0);
}
