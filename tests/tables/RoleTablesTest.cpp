/*
 * Checks how heroes are looked up by model, star, career and place in the chain of forms, and what
 * quality, skills and weights add to them. The fixture puts the tables in place and makes the
 * helpers read them again before each test, because they are static or single instances. Tables
 * that only one test needs are loaded there, after their text is set. Some lookups answer a miss
 * with an empty row and others with nothing, and the tests hold that difference fast.
 */
#include "engine/ui/Label.h"
#include "hero/HeroTables.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleUpgradeCfg.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"

#include <gtest/gtest.h>

namespace
{

using CONFIG_role::RoleCfg;

class RoleTables : public testing::Test
{
protected:
    // files is built before this body runs, so the reloads find it.
    RoleTables()
    {
        RoleCfg::UnLoad();
        RoleQualityCfgHelper::Instance().ReLoad();
        RoleQualityColorCfgHelper::Instance().ReLoad();
    }

    TableFiles files{
        {"Assets/Config/role/RoleCfg.csv",
         WithAllColumns(RoleCfg::Headers(), "key,roleId,nextRoleId,roleType,sex,careerType,modelId,starLevel,"
                                            "summonFlag,attackType,attackId,skillId01,skillId03\n"
                                            "1_1,1_1,1_2,0,1,2,1,1,0,0,a,s1,s3\n"
                                            "1_2,1_2,,0,1,2,1,2,1,1\n"
                                            "1_3,1_3,,0,1,2,1,2,1\n"
                                            "9_2,9_2,,1,1,2,9,2")},
        {"Assets/Config/role/RoleQualityCfg.csv", "key,r,id,nextId,quality,equip1,equip2,equip3,equip4,equip5,equip6,"
                                                  "qualityName,attack,attackSpeed,life\n"
                                                  "1_1,,1_1,1_2,2,700001,700001,700001,700001,700001,700001,Green+2,5,"
                                                  "1.5,-3\n"
                                                  "1_2,,1_2,,7,,,,,,,White\n"},
        {"Assets/Config/role/RoleQualityColorCfg.csv", "key,r,quality,color,colorName\n2,,2,[00ff00],green\n"},
        {"Assets/Config/item/HeroEquip.csv", "key,r,id,attrDesc\n700001,,700001,Attack+10\n"},
        {"Assets/Config/AttributeLanguage/AttributeLanguageCfg.csv", "key,r,id,chinese\nattack,,attack,Attack\n"}};
    LogLines log;
};

} // namespace

TEST_F(RoleTables, AFormIsFoundByWhatIsKnownOfIt)
{
    // 1_1 has summonFlag 0, and 1_3 would fit as well but stands later.
    EXPECT_EQ(RoleCfgHelper::GetByModelId(1)->roleId, "1_2") << "the first that is summoned";
    EXPECT_EQ(RoleCfgHelper::GetByModelIdAndStar(1, 2)->roleId, "1_2");
    // 1_2 and 1_3 agree in sex, career and star, but their roleType is 0.
    EXPECT_EQ(RoleCfgHelper::GetCfg(eSex::men, eCareerType::SwordsMan, 2)->roleId, "9_2") << "no hero";
    EXPECT_EQ(RoleCfgHelper::GetNextConfig("1_1")->roleId, "1_2");
    // The step back is the row whose nextRoleId names this one.
    EXPECT_EQ(RoleCfgHelper::GetBeforeConfig("1_2")->roleId, "1_1");
    EXPECT_EQ(RoleCfgHelper::GetAllHeroCfg().size(), 3u);
    // Six places with attackId first; a missing skill leaves an empty text, so the others keep
    // their place.
    EXPECT_EQ(RoleCfgHelper::GetAllSkill("1_1"), (std::vector<std::string>{"a", "s1", "", "s3", "", ""}));
    EXPECT_EQ(RoleCfgHelper::GetAttackTypeStr("1_2"), "Fa");
    EXPECT_EQ(RoleCfgHelper::GetAttackTypeStr(2), "Wu");
}

TEST_F(RoleTables, AMissingFormIsEmptyOrNone)
{
    // Model 9 exists, but its row has no summonFlag and so is not found.
    for (const auto& row : {RoleCfgHelper::GetByTemplateID("5_1"), RoleCfgHelper::GetByModelId(9),
                            RoleCfgHelper::GetByModelIdAndStar(1, 7)})
    {
        ASSERT_TRUE(row);
        EXPECT_EQ(row->modelId, 0);
    }
    EXPECT_FALSE(RoleCfgHelper::GetCfg("5_1"));
    EXPECT_FALSE(RoleCfgHelper::GetCfg(eSex::women, eCareerType::SwordsMan, 2));
    EXPECT_FALSE(RoleCfgHelper::GetNextConfig("1_2"));
    EXPECT_FALSE(RoleCfgHelper::GetBeforeConfig("1_1"));
    // 1_2 has an empty nextRoleId and must not be taken for the form before an empty id.
    EXPECT_FALSE(RoleCfgHelper::GetBeforeConfig("")) << "the highest forms have no next one";
}

TEST_F(RoleTables, NamesWearTheirQuality)
{
    // Of Green+2 only the +2 goes behind the name; the colour comes from the row for quality 2.
    EXPECT_EQ(RoleCfgHelper::GetNameAddQuality("Ne Zha", "1_1"), "[00ff00]Ne Zha+2[-]");
    EXPECT_EQ(RoleCfgHelper::GetNameAddQuality("Ne Zha", "8_1"), "Ne Zha");
    // [u] is part of the name here, so it must survive when the marks are taken out.
    EXPECT_EQ(engine::Label::WithoutMarks(RoleCfgHelper::GetNameAddQuality("[u]me", "1_1")), "[u]me+2")
        << "what a player calls himself";
    EXPECT_EQ(RoleCfgHelper::getNameBuyQuality(2), "green");
    EXPECT_EQ(log.Count("找不到品质颜色配置"), 0);
    // Quality 7 has no colour row: the name turns white and the message is logged, once for this
    // call.
    EXPECT_EQ(RoleCfgHelper::GetNameAddQuality("Ne Zha", "1_2"), "[ffffff]Ne Zha[-]");
    EXPECT_EQ(log.Count("找不到品质颜色配置"), 1);
}

TEST_F(RoleTables, AStepOfQualityGivesItsOwnAndItsEquipment)
{
    CONFIG_AttributeLanguage::AttributeLanguageCfg::UnLoad();
    ItemCfgHelper::ReLoad();
    const auto& qualities = RoleQualityCfgHelper::Instance();
    const AttributeSums gains = qualities.GetEquipAndQualityAttr("1_1");
    // 5 from the quality itself and 6 * 10 from the equipment.
    EXPECT_EQ(gains.at("attack"), 65);
    // 1.5 loses its fraction.
    EXPECT_EQ(gains.at("attackSpeed"), 1);
    EXPECT_FALSE(gains.contains("life")) << "below 0";
    EXPECT_TRUE(qualities.GetEquipAndQualityAttr("8_1").empty());
    EXPECT_TRUE(qualities.GetEquipList("8_1").empty());
    EXPECT_EQ(qualities.getNextConfig("1_1")->id, "1_2");
    EXPECT_EQ(qualities.getBeforeConfig("1_2")->id, "1_1");
    EXPECT_FALSE(qualities.getBeforeConfig("1_1"));
}

TEST_F(RoleTables, LoadingHeroesAreDrawnByWeight)
{
    files["Assets/Config/Loading/LoadingHeroCfg.csv"] = "key,r,key,weight\na,,a,3\nb,,b,5\nc,,c,2\n";
    auto& heroes = LoadingHeroCfgHelper::Instance();
    heroes.ReLoad();
    EXPECT_EQ(heroes.GetWeightSum(), 10);
    // The weights add up to 3, 8 and 10, and the first sum that reaches the drawn number decides;
    // draws start at 1.
    const std::pair<int32_t, const char*> cases[] = {{1, "a"}, {3, "a"}, {4, "b"}, {8, "b"}, {9, "c"}, {10, "c"}};
    for (const auto& [drawn, hero] : cases)
    {
        EXPECT_EQ(heroes.RandomHero(drawn)->key, hero) << drawn;
    }
    EXPECT_FALSE(heroes.RandomHero(11));
}

TEST_F(RoleTables, SkillsCostByOwnerPlaceAndLevel)
{
    // The key joins isPlayer, order and level.
    PushTable("SkillFeeCfg.csv", "key,r,id,isPlayer,order,level,coin,potential\n1_3_10,,1_3_10,1,3,10,700,0\n");
    EXPECT_EQ(SkillFeeCfgHelper::GetSkillFeeCfg(true, 3, 10)->coin, 700);
    EXPECT_FALSE(SkillFeeCfgHelper::GetSkillFeeCfg(false, 3, 10));
    const SkillCfg skill{.skillEffectId = "1", .skillEffectId2 = "2"};
    // The first effect needs both flags; one that is false is enough for the second.
    EXPECT_EQ(skill.GetSkillEffectId(true, true), "1");
    EXPECT_EQ(skill.GetSkillEffectId(true, false), "2");
    EXPECT_EQ(skill.GetSkillEffectId(false, true), "2");
}
