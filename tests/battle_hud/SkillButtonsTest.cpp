/*
 * Plays fights and checks when the skill buttons, the main role's head and the magic weapon's
 * button light up, darken, are made anew and take presses. The tests change a unit through its
 * sheet, its status events or a deadly hit, step the game on and read the icons in the scene. The
 * HUD is a singleton whose SwitchUI replaces the icons, so a button found before that call must
 * not be used after it.
 */
#include "battle/actions/AnimatorControl.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/HudFight.h"

#include <algorithm>

using engine::SceneObject;

class SkillButtons : public HudFight
{
protected:
    // Looks through all three grids, as the icons stand in the middle or, in boss mode, at both
    // sides. Gives null for a model without an icon; the tests that read a button dereference the
    // result unchecked, so the hero has to be in the fight.
    SceneObject* Button(int32_t modelId) const
    {
        for (const char* const side : {"Left", "Middle", "Right"})
        {
            for (SceneObject* const icon : UiDriver::Find(bar + "Part_Hero_Icon_" + side + "/Grid")->Children())
            {
                if (SceneObject* const button = icon->FindChild("Icon_" + std::to_string(modelId)))
                {
                    return button;
                }
            }
        }
        return nullptr;
    }
    static bool IsLit(const SceneObject& button)
    {
        return button.FindChild("fx_energy_begin")->IsActive() || button.FindChild("fx_energy")->IsActive();
    }
    // Writes the sheet directly, so CalcuPercent has to bring the values derived from it up to
    // date. The tests then step the game before they expect a lit button.
    static void Fill(Character& unit)
    {
        unit.Force().curEnergy = unit.Force().energy;
        unit.Force().CalcuPercent();
    }
};

TEST_F(SkillButtons, AFullHeroReleasesHisSkillByAPress)
{
    driver.LeaveToAI();
    Fight(110101);
    Character& hero = Hero();
    const SceneObject& button = *Button(hero.ModelId);
    StepUntil([&] { return hero.m_status == BattleEnums::eUnitBattleStatus::Inbattle; }, Frame);
    EXPECT_FALSE(IsLit(button));
    UiDriver::Click(button);
    EXPECT_NE(hero.animatorControl->GetCurrentState(), CharacterEvent::UniqueSkillAttack);

    Fill(hero);
    StepFor(0.1f);
    EXPECT_TRUE(IsLit(button));
    // No step lies between the event and the check: the button has to follow within the call. The
    // energy stays full, so the returning flag alone lights it again.
    hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = false});
    EXPECT_FALSE(IsLit(button)) << "stunned";
    hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = true});
    EXPECT_TRUE(IsLit(button));
    UiDriver::Click(button);
    StepUntil([&] { return hero.animatorControl->GetCurrentState() == CharacterEvent::UniqueSkillAttack; }, Frame);
}

TEST_F(SkillButtons, TheirTipGoesWithTheScreen)
{
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "level", 5); }); // beginners have tips
    Fight(110101);
    Fill(Hero(100001));
    StepFor(1);
    ASSERT_TRUE(Views().IsOnShowing(ViewID::UI_RleaseSkillTips));
    // The tip is a view of its own, so hiding the HUD has to close it too, and at once, as no step
    // follows.
    UIBattleMgr::Instance().HideBattleUIView(false);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_RleaseSkillTips));
}

TEST_F(SkillButtons, OfTheDeadStayDark)
{
    Fight(110101);
    Character& hero = Hero();
    const engine::Ref<SceneObject> button = Button(hero.ModelId);
    Fill(hero);
    StepFor(0.1f);
    Hit(hero, 1e9f);
    StepFor(0.1f);
    EXPECT_FALSE(IsLit(*button));
    EXPECT_EQ(button->Parent()->FindChild("blood")->Get<engine::Slider>()->Value(), 0);
    // His energy was filled before he died and now the skill is allowed again; neither may light
    // the button of a dead hero.
    hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = true});
    EXPECT_FALSE(IsLit(*button));
}

TEST_F(SkillButtons, OfWhoMayRiseAreReadyForHim)
{
    Fight(110101);
    Character& hero = Hero();
    const SceneObject& button = *Button(hero.ModelId);
    const auto life = [&] { return button.Parent()->FindChild("blood")->Get<engine::Slider>()->Value(); };
    const auto allow = [&](bool isAllowed)
    { hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = isAllowed}); };
    // The row belongs to the shared table, so everyone who reads buff 1002 sees the change. It has
    // to be made before AddBuffer, and `original` puts it back once he has risen; otherwise later
    // tests would get a reviving buff.
    auto& buff = const_cast<CONFIG_battle::BufferCfg&>(*BuffCfgMgr::GetBuffCfgById(1002, 1));
    const CONFIG_battle::BufferCfg original = buff;
    buff.Type = static_cast<int32_t>(eBuffType::RIVIVAL);
    // Outlasts the test's 0.1 + 0.1 + 5.2 = 5.4 s up to his rise.
    buff.LoopDuration = 10;
    hero.m_BuffMgr->AddBuffer(&hero, 1002, 1);
    Fill(hero);
    StepFor(0.1f);
    EXPECT_TRUE(IsLit(button));

    // Forbidden before the deadly hit and allowed after it, so the news comes while he is dead. It
    // must not light the button then, yet it has to be remembered: nothing allows the skill again
    // before the button is expected to be lit.
    allow(false);
    Hit(hero, 1e9f);
    allow(true); // a stun ends while he lies there
    StepFor(0.1f);
    EXPECT_FALSE(IsLit(button));
    EXPECT_EQ(life(), 0);
    StepFor(5.2f);
    buff = original;
    EXPECT_EQ(life(), 1);
    Fill(hero);
    StepFor(0.1f);
    EXPECT_TRUE(IsLit(button));
    allow(false);
    EXPECT_FALSE(IsLit(button));
}

TEST_F(SkillButtons, AreMadeAnewForTheNextTeam)
{
    Fight(110101);
    Character& hero = Hero();
    const engine::Ref<SceneObject> old = Button(hero.ModelId);
    Battle::Current().info.IsBossMode = true;
    UIBattleMgr::Instance().SwitchUI();
    // The icons are centred with 104 between them: two stand at -52 and 52, four at -156, -52, 52
    // and 156. The last one's x therefore tells how many were laid out, and leftovers of the
    // former row would shift it.
    const auto placeOfLast = [&](const char* grid)
    { return UiDriver::Find(bar + "Part_Hero_Icon_" + grid + "/Grid")->Children().back()->LocalPosition().x; };
    EXPECT_EQ(placeOfLast("Left"), 52) << "two in the middle of their row";
    Battle::Current().info.IsBossMode = false;
    UIBattleMgr::Instance().SwitchUI();
    EXPECT_EQ(placeOfLast("Middle"), 156) << "four, without those before";
    Battle::Current().info.IsBossMode = true;
    UIBattleMgr::Instance().SwitchUI();
    // The hero outlives the rebuilds of his button, so his energy and events have to reach the new
    // one without touching those destroyed.
    Fill(hero);
    hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = false});
    hero.NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = true});
    StepFor(0.1f);
    EXPECT_FALSE(old);
    EXPECT_EQ(UiDriver::Find(bar + "Part_Hero_Icon_Left/Grid")->Children().size(), 2u);
    EXPECT_EQ(UiDriver::Find(bar + "Part_Hero_Icon_Right/Grid")->Children().size(), 2u);
    EXPECT_TRUE(UiDriver::Find(bar + "Part_Hero_Icon_Middle/Grid")->Children().empty());
}

TEST_F(SkillButtons, AreDarkOnTheWayToTheBoss)
{
    Fight(110203);
    BattleDriver::Fell(ePlayerCamp::Enemy);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    BattleDriver::Fell(ePlayerCamp::Enemy);
    ASSERT_TRUE(driver.StepUntil("RUNFOR_BATTLE"));
    ASSERT_TRUE(Battle::Current().info.IsBossMode);
    Character& hero = Hero();
    Character& role = *Battle::Current().units.GetMainPlayer();
    Fill(hero);
    Fill(role);
    driver.Step();
    const SceneObject& button = *Button(hero.ModelId);
    const SceneObject& head = *UiDriver::Find(bar + "PlayerIconLayer/Head");
    EXPECT_FALSE(IsLit(button));
    EXPECT_FALSE(IsLit(head));
    // Nothing is filled again: the same full sheets that left both dark on the run light them one
    // step after the fight has begun.
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    driver.Step();
    EXPECT_TRUE(IsLit(button));
    EXPECT_TRUE(IsLit(head));
}

TEST_F(SkillButtons, OfAFallenMainRoleDoNothing)
{
    Fight(110101);
    UIBattleMgr& hud = UIBattleMgr::Instance();
    Hit(*Battle::Current().units.GetMainPlayer(), 1e9f);
    StepFor(0.1f);
    // The HUD is rebuilt and the summon's layer comes and goes while the role is already dead. The
    // clicks below still have to land, and no skill is waited for.
    hud.SwitchUI();
    hud.ActiveSummonMagic(Hero());
    hud.DeactiveSummonMagic(); // his layer shows again
    StepFor(0.1f);
    EXPECT_TRUE(UiDriver::Click(bar + "PlayerIconLayer/Head"));
    EXPECT_TRUE(UiDriver::Click(bar + "PlayerIconLayer/Magic/MagicButton"));
}

TEST_F(SkillButtons, StandAsTheHeroesDo)
{
    Fight(110101);
    struct Place
    {
        int32_t modelId;
        float column;
        int32_t position;
    };
    // Within column 0 the expected order of positions is 3, 1, 4, not the numeric one. The column
    // outranks the position: 203001 has position 1 like 202001, yet comes last because it stands
    // in column 1.
    for (const auto& [modelId, column, position] :
         {Place{201001, 0, 4}, Place{202001, 0, 1}, Place{203001, 1, 1}, Place{204001, 0, 3}})
    {
        EmbattleControl& place = *Hero(modelId).embattleControl;
        place.PositionOffset.m_xp = column;
        place.Position = position;
    }
    UIBattleMgr::Instance().SwitchUI();
    StepFor(0.1f);
    std::vector<std::string> order;
    for (const SceneObject* const icon : UiDriver::Find(bar + "Part_Hero_Icon_Middle/Grid")->Children())
    {
        const std::vector<SceneObject*> parts = icon->Children();
        const auto button =
            std::ranges::find_if(parts, [](const SceneObject* part) { return part->Name().starts_with("Icon_"); });
        // An icon without a button adds an empty name, which fails the comparison instead of
        // dereferencing the end.
        order.push_back(button != parts.end() ? (*button)->Name() : "");
    }
    EXPECT_EQ(order, (std::vector<std::string>{"Icon_204001", "Icon_202001", "Icon_201001", "Icon_203001"}));
}

TEST_F(SkillButtons, FallenEnemiesChargeTheMagicWeapon)
{
    driver.LeaveToAI();
    Fight(110101);
    const std::string magic = bar + "PlayerIconLayer/Magic/";
    const auto gauge = [&] { return UiDriver::Find(magic + "bg/Highlight")->Get<engine::Sprite>()->Fill(); };
    const SceneObject& button = *UiDriver::Find(magic + "MagicButton");
    Character& role = *Battle::Current().units.GetMainPlayer();
    StepUntil([&] { return role.m_status == BattleEnums::eUnitBattleStatus::Inbattle; }, Frame);
    const float before = UIBattleMgr::Instance().GetMagicPoint();
    Hit(Monster(), 1e9f);
    StepFor(0.1f);
    EXPECT_TRUE(UiDriver::IsShown("MagicPoint"));
    StepFor(0.6f);
    EXPECT_FALSE(UiDriver::IsShown("MagicPoint"));
    // At least this much, as the fight goes on for 0.7 s after the hit and may bring in more.
    EXPECT_GE(UIBattleMgr::Instance().GetMagicPoint(), before + role.Force().MagicReceiveValue);
    EXPECT_FALSE(IsLit(button));

    UIBattleMgr::Instance().FullMagicPoint();
    StepFor(0.1f);
    EXPECT_EQ(gauge(), 1);
    EXPECT_TRUE(IsLit(button));
    StepFor(0.3f);
    Picture("MagicFull");
    UiDriver::Click(button);
    StepUntil([] { return SceneObject::Find("MagicWord") != nullptr; }, Frame);
    Picture("MagicUsed");
    EXPECT_FALSE(IsLit(button));
}

TEST_F(SkillButtons, TheNextTeamHasItsMagicWeaponToo)
{
    Fight(110101, 0, eBattleMode::THREE_TEAM_PK);
    // The role data below is given a bare pointer to the item, so `weapon` is kept until the end
    // of the test.
    const auto weapon = tagMagicData::CreateMagicItem(602001, {{ItemBag::Magic_Level, "1"}});
    Battle::Current().teams.AddRoleDataToOurTeam(
        1, std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg("100002_1"), true, 0, nullptr, weapon.get()));
    BattleDriver::Fell(ePlayerCamp::Me);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    const SceneObject& button = *UiDriver::Find(bar + "PlayerIconLayer/Magic/MagicButton");
    EXPECT_FALSE(IsLit(button));
    UIBattleMgr::Instance().FullMagicPoint();
    StepFor(0.1f);
    EXPECT_TRUE(IsLit(button));
}
