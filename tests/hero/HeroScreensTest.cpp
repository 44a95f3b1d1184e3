/*
 * Opens the hero screens for a made-up player, works them by paths, clicks and touches, and
 * compares the texts, the visible parts and the views left open. Records go in through Sync, a
 * view or its controller is shown, and time is stepped so that a screen has opened before it is
 * read. Tests built on the fixture share one player, so their expected numbers rest on his levels,
 * powers and soul stones. Some cases need no screen and call a calculation directly. The test for
 * scripts puts counting functions in place of controller methods and checks that the calls reach
 * them.
 */
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "equipment/EquipIconData.h"
#include "hero/FightPowerHelper.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/bonds/FetterActiveLogic.h"
#include "hero/bonds/FetterLogic.h"
#include "hero/bonds/FetterTables.h"
#include "hero/bonds/HeroFetterLogic.h"
#include "hero/panel/BuffToAttri.h"
#include "hero/panel/HeroAttrLogic.h"
#include "hero/panel/HeroAttrView.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleAdvanceLogic.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/panel/UpgradeView.h"
#include "hero/roster/CardsEvaluationView.h"
#include "hero/roster/HeroPreviewLogic.h"
#include "hero/roster/HeroStoryView.h"
#include "hero/roster/RoleListLogic.h"
#include "hero/roster/UIHeroCampTips.h"
#include "hero/widgets/PartRoleEquipPre.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "navigation/GotoUtil.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/UpgradeLogic.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/ViewHooks.h"
#include "util/CodeText.h"

#include <gmock/gmock.h>

using CONFIG_AttributeLanguage::AttributeLanguageCfg;
using testing::ElementsAre;
using testing::Pair;

class HeroScreens : public PlayerTest
{
protected:
    HeroScreens()
    {
        // The main role has level 30 and two stars, and h1 and h3 are owned. 202001 is not owned
        // but has four of the ten soul stones it takes; the preview's "4/10" and the helper's
        // useless stones rest on that. h3 is stronger than h1 (1200 against 900) though it has the
        // later record, so a test can tell an order by power from the order of arrival.
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30, 2),
              Base("h1", 201001, 20),
              Power("h1", 900),
              Base("h3", 203001, 25),
              Power("h3", 1200),
              Stack(704002, 4)});
    }
};

// --- attributes

TEST(HeroAttributes, ReadAsPlayersKnowThem)
{
    // Type 3 is divided by 100 and gets a percent sign: 1250 reads 12.5%, and a bonus of 300 reads
    // +3%, without a trailing zero although one digit is allowed. With no digits 2.5 becomes 2 and
    // 3.5 becomes 4. Type 2 is divided as well, 155 giving 1.55, while type 1 stays a whole
    // number. A bonus of 0 or -5 adds nothing to the text.
    const struct
    {
        int32_t type;
        int32_t digit;
        int32_t base;
        int32_t bonus;
        const char* text;
    } cases[] = {{3, 1, 1250, 300, "12.5% [00ff00]+3[-]%"},
                 {3, 1, 1250, 0, "12.5%"},
                 {3, 0, 250, 0, "2%"}, // halves go to the even neighbour
                 {3, 0, 350, 0, "4%"},
                 {2, 2, 155, 0, "1.55"},
                 {1, 0, 1234, -5, "1234"}};
    for (const auto& each : cases)
    {
        AttributeLanguageCfg attribute;
        attribute.id = "critical";
        attribute.type = each.type;
        attribute.digit = each.digit;
        AttrData base;
        base.critical = each.base;
        AttrData bonus;
        bonus.critical = each.bonus;
        EXPECT_EQ(HeroAttrView::CalAttrValue(attribute, base, bonus), each.text);
    }
}

TEST_F(HeroScreens, AllAttributesOfARole)
{
    // The record holds no bonus of its own. The view takes it from the two sets of totals: a life
    // of 3500 in all less 3000 of the role's own gives the +500 expected below.
    Sync({{DataSyn::ROLE_ATTR_ITEM,
           R"({"heroId":"h1","fighting":900,"roleBaseTotalData":{"life":3000,"physiqueAttack":240,"attackHurt":500},)"
           R"("totalData":{"life":3500,"physiqueAttack":240,"attackHurt":650}})"}});
    Views().ShowView<HeroAttrView>({.data = "h1"});
    StepFor(0.3f);
    Picture("HeroAttributes");
    EXPECT_EQ(UiDriver::Text("UI_HeroAttr/offset/Part1/Label_0"), "生命");
    EXPECT_EQ(UiDriver::Text("UI_HeroAttr/offset/Part1/Label_0/Value"), "3000 +500");
    UiDriver::Click("UI_HeroAttr/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(HeroAttrView::Id));
}

TEST(BuffTexts, NameAttributes)
{
    // Parts for the same attribute add up, so 10 and 2 give an attack of 12. A value that isn't a
    // number, a name without a value and an unknown name are each dropped without spoiling the
    // parts after them.
    EXPECT_THAT(BuffToAttri::changeAbility("att:10,hp:abc,cri,unheard:3,peratt:5,att:2"),
                ElementsAre(Pair(eAttrIdDef::ATTACK, 12), Pair(eAttrIdDef::ATTACK_PERCENT, 5)));
    // With false as the second argument the same text takes the attributes away, hence the minus
    // sign.
    EXPECT_THAT(BuffToAttri::changeAbility("att:10", false), ElementsAre(Pair(eAttrIdDef::ATTACK, -10)));
}

TEST_F(HeroScreens, PowerOfTheCampaignsLineup)
{
    // As long as no lineup is known, the main role's power stands for the whole of it; the 900 and
    // 1200 of the other two heroes don't count.
    Sync({Power("me", 500)});
    EXPECT_EQ(FightPowerHelper::GetNormalCopyFiveRoleFightPower(), 500);
    // Now the sum runs over the listed ids: 500 for the main role and 900 for h1. An id that
    // belongs to no hero adds nothing, and h3 stays out because the lineup doesn't name it.
    Sync({{DataSyn::EmbattleInfo,
           R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me"},{"id":"h1"},{"id":"gone"}]}]})"}});
    EXPECT_EQ(FightPowerHelper::GetNormalCopyFiveRoleFightPower(), 1400);
}

// --- the preview

TEST_F(HeroScreens, ArrowsLeadThroughThePreview)
{
    // The arrows page through this list and not through the heroes the player owns; neither of
    // these two is his.
    const HeroPreviewLogic::Heroes heroes{RoleCfgHelper::GetCfg("202001_1"), RoleCfgHelper::GetCfg("204001_1")};
    const auto name = [] { return UiDriver::Text("UI_HeroPreview/offset/Name"); };
    HeroPreviewLogic::Show("7_1", heroes);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::HeroPreview)) << "nobody has this id";

    HeroPreviewLogic::Show("202001_1", heroes);
    StepFor(1);
    Picture("HeroPreview");
    EXPECT_EQ(name(), "杨戬");
    EXPECT_EQ(UiDriver::Text("UI_HeroPreview/offset/SoulStones/Count"), "4/10");
    EXPECT_EQ(UiDriver::Text("UI_HeroPreview/offset/GrowUp/Label_0"), "生命: 250");
    // Sent while the preview is open, to see that it follows the bag without being shown again. At
    // ten of ten the count gives way to words.
    Sync({Stack(704002, 10)});
    EXPECT_EQ(UiDriver::Text("UI_HeroPreview/offset/SoulStones/Count"), Text(TextKey::CanBeSummoned));
    // With two heroes each step past an end comes round to the other one: the second Right leads
    // from the last back to the first, and Left from the first to the last. The first pair has to
    // spell out its type, as the braces after it take theirs from it.
    for (const auto& [arrow, hero] : {std::pair("Right", "龙吉公主"), {"Right", "杨戬"}, {"Left", "龙吉公主"}})
    {
        UiDriver::Click(std::string("UI_HeroPreview/offset/") + arrow + "Button");
        EXPECT_EQ(name(), hero);
    }

    // The career shows only while the finger rests on the name. It is placed from the touch, 70
    // units further along y, and the tolerance of 1 leaves room for rounding. Began and Ended use
    // the same touch id, which makes them one touch.
    const engine::Vec2 finger = UiDriver::PointOf("UI_HeroPreview/offset/Name");
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Began);
    StepFor(0.1f);
    Picture("HeroPreviewCareer");
    EXPECT_NEAR(UiDriver::PointOf("UI_HeroPreview/offset/Name/Career").y, finger.y + 70, 1);
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Ended);
    StepFor(0.1f);
    EXPECT_FALSE(UiDriver::IsShown("UI_HeroPreview/offset/Name/Career"));

    // The story is that of 204001, where the last arrow left the preview.
    UiDriver::Click("UI_HeroPreview/offset/StoryButton");
    StepFor(0.3f);
    Picture("HeroStory");
    EXPECT_EQ(UiDriver::Text("UI_HeroStory/offset/Title"), "瑶池仙露");
    UiDriver::Click("UI_HeroStory/offset/CloseButton");
    // A second way to the story: the next click on its close button needs it to be open again.
    UiDriver::ClickAt({40, 300}); // the ground
    StepFor(0.3f);
    UiDriver::Click("UI_HeroStory/offset/CloseButton");

    // Without a list there is nothing to page through, so the arrow must be hidden. It is looked
    // up below the view's owner because the object still exists when inactive.
    HeroPreviewLogic::Show("201001_1");
    EXPECT_FALSE(Views().GetView(ViewID::HeroPreview)->Owner()->FindChild("offset/LeftButton")->IsActive());
}

TEST_F(HeroScreens, EquipmentOfAQualityAndOfTheNext)
{
    // The part is tried without any view around it: a template is built from XML and a copy is
    // hung below the root for normal views. The template itself goes away at once, so that only
    // the copy is left, and the copy's name is what the paths below begin with.
    engine::SceneObject* root = Views().Roots().Of(UIViewType::Normal);
    engine::SceneObject* original = engine::Template::FromXml("<hero:EquipPreview/>", "test");
    engine::SceneObject* area = UIUtility::AddChildToTarget(root, engine::SceneObject::Copy(*original));
    area->SetName("EquipPreview");
    original->DestroyAtOnce();
    auto* preview = area->GetOrAdd<PartRoleEquipPre>();
    const RoleQualityCfgHelper& qualities = RoleQualityCfgHelper::Instance();
    preview->SetRoleQualityCfg(qualities.GetCfg("1_1"));
    // A null quality must leave the one set before in place; the texts below are still those of
    // 1_1 and its successor 1_2.
    preview->SetRoleQualityCfg(nullptr);
    StepFor(0.1f);
    Picture("EquipPreview");
    EXPECT_EQ(UiDriver::Text("EquipPreview/CurrentEquip"), qualities.GetCfg("1_1")->qualityName);
    EXPECT_EQ(UiDriver::Text("EquipPreview/NextEquip"), qualities.GetCfg("1_2")->qualityName);

    // Follows nextId to the end of the chain instead of naming the last quality, so the test still
    // holds when the table grows. The loop needs the chain to end in a row with an empty nextId.
    auto last = qualities.GetCfg("1_1");
    while (!last->nextId.empty())
    {
        last = qualities.GetCfg(last->nextId);
    }
    preview->SetRoleQualityCfg(last);
    EXPECT_FALSE(area->FindChild("NextEquip")->IsActive());
}

// --- bonds and grades

TEST_F(HeroScreens, BondsNameTheirMembers)
{
    UIHeroCampTips::Show(NSfetter::FetterCfgHelper::Instance().GetCfg("1"), "");
    StepFor(0.3f);
    Picture("HeroCampTips");
    std::vector<std::string> heads;
    // An owned hero's head carries the id of his record, and that of a hero the player lacks
    // carries the id from the table. So the list shows both the order and who is owned: h3 with
    // 1200, h1 with 900, then 202001_1.
    for (const auto* head : UiDriver::Find("UI_HeroCampTips/Content/4Heads")->Children())
    {
        heads.push_back(head->Get<PartRoleHeadIcon>()->RoleId());
    }
    EXPECT_THAT(heads, ElementsAre("h3", "h1", "202001_1")) << "his own first, the strongest of them before";
    UIHeroCampTips::HideView();
    EXPECT_FALSE(Views().IsOnShowing(UIHeroCampTips::Id));
}

TEST_F(HeroScreens, GradesAreExplained)
{
    Views().ShowView<CardsEvaluationView>();
    StepFor(0.3f);
    Picture("HeroGrades");
    UiDriver::Click("UI_CardsEvaluation/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(CardsEvaluationView::Id));
}

// --- a new level

TEST_F(HeroScreens, ANewLevelTellsWhatItBrought)
{
    // Set before the view is shown, since the test relies on UpgradeView itself being behind this
    // id and asks for it by that type further down.
    ViewHooks::Instance().viewClasses[UpgradeView::Id] = &UpgradeView::StaticType();
    Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","power":95})"}});
    // The data is the level before the rise; the new one, 30, comes from the player's record.
    Views().ShowView<UpgradeView>({.data = 2});
    // The screen builds up in steps, and the waits below are cut to them. After 1.5 seconds there
    // is only the title and a click must not close the view; after 2 the button is still hidden;
    // after 3 the rows are filled and the same click closes it. Changing the timing of the
    // animation means changing these waits.
    StepFor(1.5f);
    EXPECT_EQ(UiDriver::Text("UI_RoleLevelUpgrade/offset"), "升级了！") << "and nothing else";
    Picture("NewLevelTitle");
    UiDriver::ClickAt({30, 30});
    ASSERT_TRUE(Views().IsOnShowing(UpgradeView::Id)) << "he hasn't seen it yet";
    StepFor(0.5f);
    EXPECT_FALSE(Views().GetView<UpgradeView>()->Owner()->FindChild("offset/QueDing")->IsActive());
    StepFor(1);
    // Joins the two sides of a row, so that one comparison covers the value before and the one
    // after.
    const auto row = [](const std::string& name)
    {
        const std::string path = "UI_RoleLevelUpgrade/offset/Rows/" + name;
        return UiDriver::Text(path + "/before") + ">" + UiDriver::Text(path + "/after");
    };
    EXPECT_EQ(row("level"), "2>30");
    // The value before is worked out backwards from what the levels gave. Here that would fall
    // below zero, so the row shows the present 95 on both sides.
    EXPECT_EQ(row("curPower"), "95>95") << "the levels gave more than he has";
    // The limit grows by 28 over the 28 levels from 2 to 30.
    EXPECT_EQ(row("LimitPower"), "121>149");
    Picture("NewLevel");
    UiDriver::ClickAt({30, 30});
    EXPECT_FALSE(Views().IsOnShowing(UpgradeView::Id));

    // A rise over several levels at once, from 7 to 10. What opened on the way is gathered in a
    // single label, the names joined by the Chinese comma, and not only what belongs to the last
    // level.
    Sync({Base("me", 100001, 10)});
    Views().ShowView<UpgradeView>({.data = 7});
    StepFor(3);
    EXPECT_EQ(UiDriver::Text("UI_RoleLevelUpgrade/offset/OpenFun/Label1"), "封神台、帮派、精英关卡");
    EXPECT_EQ(UiDriver::Text("UI_RoleLevelUpgrade/offset/NewFunction/UnlockFuncTitle"), "10级开放");
    Picture("NewLevels");
}

// --- the helper's ways to a hero

TEST_F(HeroScreens, TheHelperOpensTheFirstHeroWithSomethingToDo)
{
    // Tells whose panel is open, or "" if none is. The view has to be asked too, because a current
    // role alone doesn't prove that the panel is showing. Closing it afterwards gives the next
    // call a clean start, so whatever else is to be read from the panel must be read before this.
    const auto shown = []
    {
        const auto role = RoleLogic::GetCurRoleData();
        const std::string name = role && Views().IsOnShowing(ViewID::Role) ? role->UUID() : "";
        Views().CloseViewOnly(ViewID::Role);
        return name;
    };
    // Doubled braces stand for single ones in fmt, so only the inner pair is filled with the
    // count.
    const auto coins = [](int32_t count) {
        return Record{DataSyn::MajorData, fmt::format(R"({{"id":"me","coin":{}}})", count)};
    };
    RoleLogic::ShowForAssistantUpgradeStar();
    EXPECT_EQ(shown(), "") << "stones for a star, but nobody's";

    const auto h1 = RoleCfgHelper::GetCfg("201001_1");
    // h1 gets exactly the stones for his next star and one coin less than it costs. The stones
    // stay for the following step, where only the coins change: the exact price must be enough.
    Sync({Stack(h1->soulStoneId, h1->risingNumber), coins(h1->upNeedCoin - 1)});
    RoleLogic::ShowForAssistantUpgradeStar();
    EXPECT_EQ(shown(), "") << "a coin is missing";
    Sync({coins(h1->upNeedCoin)});
    RoleLogic::ShowForAssistantUpgradeStar();
    EXPECT_EQ(shown(), "h1");

    // When there is no one to open, the helper answers with a tip instead of a panel.
    RoleLogic::ShowForAssistantUpgradeSkill();
    EXPECT_EQ(shown(), "") << "nobody has skills";
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips));
    // Both records use the first skill of 201001, whichever role owns them; only the level matters
    // here. The role's id goes in twice, once with an "s" behind it as the id of the skill.
    const auto skill = [](const char* role, int32_t level)
    {
        return Record{DataSyn::SKILL_ITEM,
                      fmt::format(R"({{"id":"{0}s","ownerId":"{0}","skillId":"{1}","level":{2},"order":1}})", role,
                                  RoleCfgHelper::GetCfg("201001_1")->skillId01, level)};
    };
    // h3 has level 25 and so has his skill, which leaves it no room to rise. h1 has level 20 and a
    // skill of level 1, so the search has to pass over the stronger hero.
    Sync({skill("h3", 25), skill("h1", 1)});
    RoleLogic::ShowForAssistantUpgradeSkill();
    // Gives the panel time to settle on its tab. The tab is read before shown() because that
    // closes the view.
    StepFor(0.1f);
    EXPECT_EQ(Views().GetView<RoleView>()->GetToggleType(), RoleView::ToggleType::Skill);
    EXPECT_EQ(shown(), "h1") << "the other one's skill is at his own level";

    RoleLogic::ShowForAssistantWearEquip();
    EXPECT_EQ(shown(), "");
    // The item comes from the third of h3's places, so he could certainly use it. The search still
    // stops at the first role it suits.
    Sync({Stack(RoleMgr::GetEquipIconDataList("203001_1")[2]->id, 1)});
    RoleLogic::ShowForAssistantWearEquip();
    EXPECT_EQ(shown(), "me") << "it suits him too, and he comes first";
}

TEST_F(HeroScreens, TablesSendThePlayerToATab)
{
    // Every way opens the main role and differs in the tab alone. The panel is closed at the end
    // of each round, so that a tab can't be left over from the round before.
    for (const auto& [way, tab] : {std::pair(GoToType::TO_HERO_FETTER, RoleView::ToggleType::Fetter),
                                   {GoToType::TO_HERO_SKILL, RoleView::ToggleType::Skill},
                                   {GoToType::TO_HERO, RoleView::ToggleType::Equip}})
    {
        GotoUtil::GoToView(way);
        Step();
        ASSERT_TRUE(Views().IsOnShowing(ViewID::Role));
        EXPECT_EQ(Views().GetView<RoleView>()->GetToggleType(), tab);
        // The equipment part must be there on its own tab and gone on the others; the toggle type
        // alone wouldn't show that.
        EXPECT_EQ(Views().GetView<RoleView>()->Owner()->FindChild("offset/tabEquip")->IsActive(),
                  tab == RoleView::ToggleType::Equip);
        EXPECT_EQ(RoleLogic::GetCurRoleData()->UUID(), "me");
        Views().CloseView<RoleView>();
    }
}

// --- scripts

TEST_F(HeroScreens, ScriptsReplaceWhatTheControllersDo)
{
    // Runs before anything is replaced, so the real controller makes h1 the current role. The last
    // check of the test relies on it.
    RoleLogic::Show("201001_1");
    const auto hero = std::make_shared<RoleAdvanceBaseInfo>(Player());
    // Each row names a method as scripts know it and a call that has to arrive there. The names
    // are plain strings, so their odd spellings must stay as they are. Some methods are reached by
    // a detour: SetEmbattleRoles leads to RelateFetter, and one click on the equipment preview
    // button both reads and writes its state. Overloads of Show and UpdateRole have rows of their
    // own, since each must look for the replacement itself.
    const struct
    {
        const char* className;
        const char* method;
        std::function<void()> call;
    } cases[] = {
        {"RoleLogic", "Show", [] { RoleLogic::Show(); }},
        {"RoleLogic", "ShowSkillTag", RoleLogic::ShowSkillTag},
        {"RoleLogic", "ShowFetterTag", RoleLogic::ShowFetterTag},
        {"RoleLogic", "UpdateRole", [] { RoleLogic::UpdateRole(); }},
        {"RoleLogic", "UpdateRole", [] { RoleLogic::UpdateRole("201001_1", true, true); }},
        {"RoleLogic", "RefreshEquipView", RoleLogic::RefreshEquipView},
        {"RoleLogic", "GettPreEquipShow", [] { RoleLogic::Instance().preEquipBtnOnClick(); }},
        {"RoleLogic", "SettPreEquipShow", [] { RoleLogic::Instance().preEquipBtnOnClick(); }},
        {"RoleLogic", "GetqualityId", [] { RoleLogic::UpdateRole(); }},
        {"RoleLogic", "GetbCanAdvance", [] { RoleLogic::Instance().advanceBtnOnClick(); }},
        {"RoleLogic", "SucceedWear", [] { RoleLogic::SucceedWear(0); }},
        {"RoleLogic", "OneKeySucceedWear", [] { RoleLogic::OneKeySucceedWear(0); }},
        {"RoleLogic", "PlayEquipSucceedWearVoice", RoleLogic::PlayEquipSucceedWearVoice},
        {"RoleLogic", "RefreshSkillList", RoleLogic::RefreshSkillList},
        {"RoleLogic", "RefreshSkillBtnEffect", RoleLogic::RefreshSkillBtnEffect},
        {"RoleLogic", "HandleUpgradeSkillResponse", [] { RoleLogic::HandleUpgradeSkillResponse({}); }},
        {"RoleLogic", "UpdateSkillPoint", [] { RoleLogic::UpdateSkillPoint(1, 1, 1); }},
        {"RoleLogic", "SucceedAdvance", [] { RoleLogic::SucceedAdvance({}); }},
        {"RoleLogic", "SuccessEvolution", RoleLogic::SuccessEvolution},
        {"RoleLogic", "RefreshStrong", RoleLogic::RefreshStrong},
        {"RoleLogic", "ShowForAssistantUpgradeSkill", RoleLogic::ShowForAssistantUpgradeSkill},
        {"RoleLogic", "ShowForAssistantUpgradeStar", RoleLogic::ShowForAssistantUpgradeStar},
        {"RoleLogic", "ShowForAssistantWearEquip", RoleLogic::ShowForAssistantWearEquip},
        {"RoleAdvanceLogic", "Show", [&] { RoleAdvanceLogic::Show(hero, hero, RoleAdvanceLogic::Ttile::Advance, {}); }},
        {"RoleAdvanceSucceedLogic", "Show",
         [&] { RoleAdvanceSucceedLogic::Show(hero, hero, RoleAdvanceLogic::Ttile::Career); }},
        {"UpgradeLogic", "Show", [] { UpgradeLogic::Show(2); }},
        {"HeroPreviewLogic", "Show", [] { HeroPreviewLogic::Show("201001_1"); }},
        {"HeroPreviewLogic", "Show", [] { HeroPreviewLogic::Show("201001_1", {}); }},
        {"RoleListLogic", "Show", RoleListLogic::Show},
        {"RoleListLogic", "RefreshList", RoleListLogic::RefreshList},
        {"RoleListLogic", "ResetCurList", RoleListLogic::ResetCurList},
        {"RoleListLogic", "HeroSummon", [] { RoleListLogic::HeroSummon("201001"); }},
        {"FetterLogic", "RelateFetter", [] { FetterLogic::SetEmbattleRoles({}); }},
        {"FetterActiveLogic", "ReceActiveDataFromeServer",
         [] { FetterActiveLogic::ReceActiveDataFromeServer(238, ""); }},
        {"FetterActiveLogic", "ShowView", [] { FetterActiveLogic::ShowView({}, true); }},
        {"HeroFetterLogic", "SetHero", HeroFetterLogic::SetHero},
        {"HeroFetterLogic", "FireData", HeroFetterLogic::FireData},
        {"HeroAttrLogic", "Show", HeroAttrLogic::Show},
        {"HeroAttrLogic", "FireData", HeroAttrLogic::FireData},
    };
    for (const auto& each : cases)
    {
        // Made anew for every row, inside the loop, so that it holds just the one method under
        // test.
        ReplacedMethods replaced;
        int32_t calls = 0;
        replaced.Add(each.className, each.method, [&] { ++calls; });
        each.call();
        // At least one call, not exactly one, because a controller may ask for the same value
        // several times on its way.
        EXPECT_GE(calls, 1) << each.className << "." << each.method;
    }
    // Several rows would have shown another role had the real method run, RoleLogic.Show without
    // an argument among them. That h1 is still current shows that a replacement runs instead of
    // the method and not in addition to it.
    EXPECT_EQ(RoleLogic::GetCurRoleData()->UUID(), "h1") << "nothing else has happened";
}

// --- a new career

TEST_F(HeroScreens, ANewCareerIsShownBesideTheOld)
{
    Sync({Power("me", 700)});
    // Has to be made before the next records arrive. It keeps the values of this moment, a power
    // of 700 and the old career, and is later compared with a second one made from the changed
    // player.
    const auto before = std::make_shared<RoleAdvanceBaseInfo>(Player());
    // The new quality brings the new career. The power falls to 500 on purpose, to see how a loss
    // is coloured.
    Sync({{DataSyn::ROLE_BASE_ITEM,
           R"({"id":"me","modeId":100001,"level":30,"starLevel":2,"qualityId":"2_1","exp":30})"},
          Power("me", 500)});
    RoleAdvanceSucceedLogic::Show(before, std::make_shared<RoleAdvanceBaseInfo>(Player()),
                                  RoleAdvanceLogic::Ttile::Career);
    // Again the title stands alone at first; the table beside it is read only after another half
    // second.
    StepFor(1);
    EXPECT_EQ(UiDriver::Text("UI_RoleAdvance"), "转职成功") << "and nothing else";
    Picture("NewCareerTitle");
    StepFor(0.5f);
    Picture("NewCareer");
    // Reads the label itself because the colour code in front of the number is what counts here.
    // The first row of the table is the power.
    const auto* const power = engine::SceneObject::Find("UI_RoleAdvance/offset/table/Attributes")->Child(0);
    EXPECT_EQ(power->Get<engine::Label>("AfterAttri")->Text(), "[ff7200]500") << "a loss isn't green";
    EXPECT_NE(UiDriver::Text("UI_RoleAdvance/offset/before/CareerName"),
              UiDriver::Text("UI_RoleAdvance/offset/after/CareerName"));
    UiDriver::Click("UI_RoleAdvance/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RoleAdvance));
}
