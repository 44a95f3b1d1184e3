#include "hero/SkillPointInfo.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "maincity/UIMainTopBar.h"
#include "navigation/RedPointManager.h"
#include "playerdata/EquipDataHolder.h"
#include "support/ServerTest.h"

/// Heroes who are raised at the server itself.
class HeroGrowth : public ServerTest
{
protected:
    HeroGrowth()
    {
        Views().ShowDefaultView();
        RoleLogic::Show("201001_1");
        StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
    }
    static std::shared_ptr<tagRoleData> Hero() { return GameData::Instance().GetHeroByModelID(201001); }
    /// Once the server has answered what was asked before.
    static void Click(const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        UiDriver::Click("UI_Role/offset/" + path);
    }
    /// Whether the panel and the roster mark the hero for it.
    static bool IsMarked(RedPointType type)
    {
        const RedPointNode* node = RedPointManager::Instance().GetRedPointNodeWithType(type);
        return node && node->IsShowWithId(Hero()->TemplateId());
    }
};

TEST_F(HeroGrowth, StarsForSoulStones)
{
    const int32_t power = Hero()->Attributes()->fighting;
    StepUntil([] { return IsMarked(RedPointType::ROLE_WINDOW_UPGRADE_STAR); });
    Click("tabEquip/Progress Bar/AddStoneBtn");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return Hero()->StarLevel() == 2; });
    EXPECT_GT(Hero()->Attributes()->fighting, power);
    StepUntil([] { return !IsMarked(RedPointType::ROLE_WINDOW_UPGRADE_STAR); });
    StepFor(3);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIUpgareStar));
    Picture("HeroStarAtServer");
}

TEST_F(HeroGrowth, QualityForEquipment)
{
    Click("tabEquip/SmeltingBtn");
    StepUntil([] { return Hero()->GetEquipList().size() == 6; });
    StepUntil([] { return IsMarked(RedPointType::ROLE_WINDOW_ADVANCED); });
    StepFor(1);
    Picture("HeroWearsSix");
    Click("tabEquip/SmeltingBtn");
    StepUntil([] { return Hero()->QualityId() == "1_2"; });
    EXPECT_TRUE(Hero()->GetEquipList().empty());
    StepFor(4.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_AdvancedSuccess));
    Picture("HeroAdvancedAtServer");
    StepUntil([] { return !IsMarked(RedPointType::ROLE_WINDOW_ADVANCED); });
}

TEST_F(HeroGrowth, SkillLevelsAreKept)
{
    const auto level = [] { return GameData::Instance().GetHeroSkillList(Hero()->UUID()).front()->level; };
    const int64_t coins = Player().Coin();
    Click("skillBtn");
    StepFor(0.3f);
    for (int32_t i = 0; i < 2; ++i)
    {
        Click("tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
    }
    EXPECT_EQ(level(), 1);
    EXPECT_FALSE(engine::SceneObject::Find("UI_Role/offset/tabSkill/SkillPointInfo/Time")) << "they are full no more";
    Click("CloseBtn");
    StepUntil([&] { return level() == 3; });
    EXPECT_EQ(Player().Coin(), coins - 300);

    RoleLogic::Show("201001_1");
    StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
    EXPECT_EQ(RoleLogic::SkillHeadInfo()->RemainSkillPoint, 18);
}
