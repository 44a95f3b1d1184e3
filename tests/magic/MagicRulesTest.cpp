/*
 * Checks the rules behind the magic screens by asking the helpers directly: fighting values,
 * costs, inheritance, skills and the order of lists. Records for the bag and for the carried
 * weapon are built as JSON and handed to Sync, and the helpers then answer from the player's data.
 * One test brings its own tables, so that its results can be worked out by hand.
 */
#include "magic/MagicCfgHelper.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{

class MagicRules : public PlayerTest
{
protected:
    /// In the bag.
    static Record Weapon(const std::string& id, int32_t model, int32_t level, int32_t count = 1)
    {
        // Doubled braces stand for single ones in a format text. The level goes in as a text under
        // key 2 of the extended attributes.
        constexpr const char* json = R"({{"id":"{}","modelId":{},"count":{},"allExtendAttr":{{"2":"{}"}}}})";
        return {DataSyn::USER_ITEM_BAG, fmt::format(json, id, model, count, level), 1, DataSyn::UPDATE_LIST};
    }
    // The same JSON as in the bag, but filed as the weapon the player carries.
    static Record Carried(const std::string& id, int32_t model, int32_t level)
    {
        return {DataSyn::USER_MAGIC, Weapon(id, model, level).json};
    }
    static std::vector<std::string> Ids(const MagicUtil::Weapons& weapons)
    {
        std::vector<std::string> ids;
        for (const auto& weapon : weapons)
        {
            ids.push_back(weapon ? weapon->id : "none");
        }
        return ids;
    }
};

} // namespace

// The first result fits (400 + 5 x 60) x 1.25 + 200 + 5 x 20 = 1175, and quality 20 adds 60 + 5 x
// 10. The last two are 2.5 and 3.5, which binary numbers hold exactly, so they are true halves and
// go to 2 and 4.
TEST_F(MagicRules, FightingValueRoundsHalvesToTheEvenNeighbour)
{
    const TableFiles files{
        {"Assets/Config/SystemFightingExpected/MagicLevelFighting.csv",
         "key,Remarks,level,activeSkillFighting,passiveSkillFighting\n1,,1,1,0\n6,,6,400,60\n"},
        {"Assets/Config/SystemFightingExpected/MagicQualityFighting.csv",
         "key,Remarks,quality,activeSkillFighting,passiveSkillFighting\n0,,0,0,0\n10,,10,200,20\n20,,20,260,30\n"},
        {"Assets/Config/MagicWeapon/MagicAptitudeCoefficient.csv",
         "key,Remarks,Aptitude,coefficient\n1,,1,2.5\n2,,2,3.5\n5,,5,1.25\n"}};
    EXPECT_EQ(MagicUtil::GetMagicFightValue(6, 5, 10), 1175);
    EXPECT_EQ(MagicUtil::GetMagicFightValue(6, 5, 20), 1285);
    EXPECT_EQ(MagicUtil::GetMagicFightValue(1, 1, 0), 2);
    EXPECT_EQ(MagicUtil::GetMagicFightValue(1, 2, 0), 4);
}

TEST_F(MagicRules, GrowthMovesAsFarAsItsExperienceReaches)
{
    // Level n takes 100 n.
    for (const auto& [source, target, reached] : {std::tuple{6, 3, 6}, {3, 2, 3}, {2, 5, 2}, {1, 1, 1}, {20, 19, 20}})
    {
        // In each row the target ends at the source's level, even if its own was higher: 2 handed
        // to 5 gives 2. The price follows the level reached, 50 x 6 = 300 in the first row.
        const auto inherited = MagicUtil::GetInheritCost(source, target);
        EXPECT_EQ(inherited.targetToLevel, reached) << source << " to " << target;
        EXPECT_EQ(inherited.cost.itemNum, 50 * reached);
    }
}

TEST_F(MagicRules, CostsAreReadFromTheirTexts)
{
    // The middle piece has no underscore and is dropped, so the second cost is five of item 2.
    const auto costs = MagicUtil::GetItemsByString("1_100,3,2_5");
    ASSERT_EQ(costs.size(), 2u);
    EXPECT_EQ(costs[1].itemID, 2);
    EXPECT_EQ(costs[1].itemNum, 5);
    EXPECT_TRUE(MagicUtil::GetSmeltItemsByString("").empty());
    const auto last = MagicUtil::GetAdvanceCost(602103);
    ASSERT_EQ(last.size(), 1u) << "only the money";
    EXPECT_EQ(MagicUtil::GetAdvanceCost(602101).size(), 3u);
    EXPECT_TRUE(MagicUtil::GetAdvanceCost(801001).empty());
}

TEST_F(MagicRules, AptitudeAddsToSkills)
{
    SkillCfg skill;
    skill.skillEffectId = "60201201"; // at 20 "a_16|p_2"
    skill.attrDesc = "100";
    // Both effects are multiplied by the aptitude of 2, 16 x 2 = 32 and 2 x 2 = 4, and added to
    // the 100 of the description.
    EXPECT_EQ(MagicUtil::GetPlusAttrValue(skill, 20, 2), 100 + 32 + 4);
}

TEST_F(MagicRules, ASkillWithoutTheLevelIsThereAtItsFirst)
{
    const auto row = ItemCfgHelper::getMagicCfg(602001);
    EXPECT_EQ(MagicUtil::GetPassiveSkills(*row, 7).front()->level, 7);
    // There is no skill of level 61, so the list falls back to level 1 instead of being empty.
    EXPECT_EQ(MagicUtil::GetPassiveSkills(*row, 61).front()->level, 1);
    const auto locked = MagicUtil::GetUnLockSkills(*ItemCfgHelper::getMagicCfg(602101));
    ASSERT_EQ(locked.size(), 2u);
    EXPECT_EQ(locked[0].magicName, "诛仙剑·灵");
}

TEST_F(MagicRules, ListsBeginWithWhatMattersMost)
{
    Sync({Carried("own", 602101, 3), Weapon("few", 604001, 0, 3), Weapon("low", 602101, 2), Weapon("high", 602101, 9),
          Weapon("better", 602102, 1), Weapon("enough", 604001, 0, 10), Weapon("other", 602001, 5)});
    // The carried weapon leads, then pieces that suffice for a weapon, then the better model, then
    // the higher level. Three pieces, too few for a weapon, come last.
    EXPECT_THAT(Ids(MagicUtil::GetUserMagicByType(MagicType::SwordType)),
                ElementsAre("own", "enough", "better", "high", "low", "few"));
    // Weapons above the giver's level are left out: high with 9 from both lists, other with 5 from
    // the second. Neither pieces nor the giver itself are offered.
    EXPECT_THAT(Ids(MagicUtil::GetInheritSelectMagics("other")), ElementsAre("own", "better", "low"));
    EXPECT_THAT(Ids(MagicUtil::GetInheritSelectMagics("own")), ElementsAre("better", "low"));
    // With true the types the player owns are counted, here swords and that of 602001, with false
    // all four.
    EXPECT_EQ(MagicUtil::GetAllMagicType(true).size(), 2u);
    EXPECT_EQ(MagicUtil::GetAllMagicType(false).size(), 4u);
    EXPECT_TRUE(MagicUtil::CheckMagicGeted(602101));
    EXPECT_FALSE(MagicUtil::CheckMagicGeted(602003));
    EXPECT_EQ(MagictagItemDataExt::GetAptitude(*MagicUtil::GetMagicByID("few")), 5) << "that of the weapon it makes";
}

TEST_F(MagicRules, TwentyOthersCanBeTakenIntoBattle)
{
    std::vector<Record> weapons;
    for (int32_t level = 1; level <= 25; ++level)
    {
        weapons.push_back(Weapon("w" + std::to_string(level), 602001, level));
    }
    Sync(weapons);
    // The first place belongs to the carried weapon and holds null without one, so a caller has to
    // check it.
    EXPECT_EQ(MagicUtil::GetCanDressMagic().front(), nullptr) << "he carries none";
    Sync({Carried("own", 602002, 1)});
    const auto ids = Ids(MagicUtil::GetCanDressMagic());
    EXPECT_EQ(ids.size(), 21u);
    EXPECT_EQ(ids[0], "own");
    EXPECT_EQ(ids[1], "w25");
    // Twenty of the 25 follow the carried one, the highest level first, from 25 down to 6.
    EXPECT_EQ(ids[20], "w6");
}

TEST_F(MagicRules, TheBagsScreens)
{
    Sync({Weapon("piece", 604001, 0, 99), Weapon("weapon", 602101, 4), Stack(805001, 7), Stack(805002, 1)});
    const auto& piece = *MagicUtil::GetMagicByID("piece");
    const auto& weapon = *MagicUtil::GetMagicByID("weapon");
    // Compared both ways round, since a sort needs the two answers to agree.
    EXPECT_LT(CComparer::Compare(weapon, piece), 0);
    EXPECT_GT(CComparer::Compare(piece, weapon), 0);
    const auto materials = MagicCfgHelper::GetTrainItemDataList(602101);
    ASSERT_EQ(materials.size(), 2u);
    EXPECT_GE(ItemCfgHelper::getConsumeCfg(materials[0]->modelId)->magicForgeExp,
              ItemCfgHelper::getConsumeCfg(materials[1]->modelId)->magicForgeExp);
    EXPECT_EQ(MagicCfgHelper::GetAdvancedDataList(602101).size(), 2u) << "stones, and a copy of itself";
    EXPECT_TRUE(MagicCfgHelper::GetAdvancedDataList(602103).empty());

    const MagicDisplayData shown = MagicDataMgr::ParseTagItemData(weapon);
    EXPECT_EQ(shown.expText, "0/100");
    EXPECT_EQ(shown.level, 4);
    EXPECT_EQ(shown.propertySprite, "JiaoBiao_1");
}

TEST_F(MagicRules, NothingIsLeftForTheNextPlayer)
{
    Sync({Carried("own", 602101, 3), Weapon("other", 602001, 5)});
    MagicMainLogic& before = MagicMainLogic::Instance();
    before.SetSelectMagic("own");
    before.AddNewComposeMagic("other");
    Logout();
    Login();
    EXPECT_EQ(GameData::MainRole()->GetMagic(), nullptr);
    EXPECT_TRUE(MagicUtil::GetAllMagicType(true).empty());
    // The instance is asked for again after the login, so the check holds whether the old object
    // was emptied or replaced.
    EXPECT_EQ(MagicMainLogic::Instance().GetSelectMagic(), "");
    EXPECT_FALSE(MagicMainLogic::Instance().CheckMagicInNewCompose("other"));
}
