/*
 * Follows units through their life: updated by frames, hidden, given up and used again. A unit
 * leaves in two steps: what it shares is let go at once, while its scene object lasts until the
 * end of the frame. The tests therefore hold units through engine::Ref, which turns false once its
 * object is gone, and take a Step before they look.
 */
#include "battle/units/Character.h"

#include "battle/BattleHooks.h"
#include "battle/units/FightForce.h"
#include "battle/units/NpcCharacter.h"
#include "battle/units/PlayerMgr.h"
#include "core/Pools.h"
#include "engine/scene/Collider.h"
#include "support/BattleTest.h"

namespace
{
// Stands in for the bar above a unit; it counts its updates and remembers whether it was last
// enabled or disabled.
struct Bar : IUnitUI
{
    void OnUpdate() override { ++updates; }
    void Disable() override { isShown = false; }
    void Enable() override { isShown = true; }
    void ShowBubbleTips(const std::string&, const engine::Color&) override {}
    void ShowHeartBeatText(const std::string&, const engine::Color&) override {}

    int updates = 0;
    bool isShown = true;
};
} // namespace

class CharacterTest : public BattleTest
{
};

TEST_F(CharacterTest, AUnitEndsWithItsBattleAndLeavesNothingBehind)
{
    engine::Ref<Character> hero = &AddHero();
    engine::Ref<engine::SceneObject> object = hero->Owner();
    const auto bar = std::make_shared<Bar>();
    hero->m_UIUnit = bar;
    Step();
    EXPECT_EQ(bar->updates, 1);

    battle.End();
    EXPECT_EQ(hero->m_BuffMgr, nullptr);
    // The unit has dropped its share of the bar, so the local pointer is the last owner.
    EXPECT_EQ(bar.use_count(), 1);
    EXPECT_TRUE(battle.units.GetPlayerList().empty());
    Step(); // it goes with the end of the frame, and may still be asked to move until then
    EXPECT_FALSE(hero);
    EXPECT_FALSE(object);
}

TEST_F(CharacterTest, AModelCanServeTheNextUnitAtOnce)
{
    const std::string path = "Assets/Prefab/Model/Role/201001.prefab";
    const auto make = [&]() -> Character&
    {
        auto* object = engine::SceneObject::Create("Unit");
        Pools::CreateFromBattlePool(path, object)->SetName("201001");
        auto& unit = *object->Add<Character>();
        unit.ModelId = 201001;
        unit.InitData(battle);
        return unit;
    };
    engine::Ref<Character> first = &make();
    const engine::Ref<engine::SceneObject> model = first->ModelObject();
    EXPECT_EQ(UtilHooks::Instance().unitRenderers(*model).size(), 1u);
    EXPECT_EQ(first->ModelBoxCollider(), model->Get<engine::BoxCollider>());

    // The model goes back to the pool here and not at the end of the frame, so the second unit
    // gets the same one before any Step. If it still hung on the first unit's object, the Step
    // below would destroy it too.
    first->DestroyUnit();
    const Character& second = make();
    Step();
    EXPECT_FALSE(first);
    EXPECT_EQ(second.ModelObject(), model.Get());
}

TEST_F(CharacterTest, AHiddenUnitStandsStillAndItsBarGoesToo)
{
    Character& hero = AddHero();
    const auto bar = std::make_shared<Bar>();
    hero.m_UIUnit = bar;
    hero.Hide();
    Step();
    EXPECT_TRUE(hero.IsHide);
    EXPECT_FALSE(bar->isShown);
    EXPECT_EQ(bar->updates, 0);
    hero.Show();
    Step();
    EXPECT_FALSE(hero.IsHide);
    EXPECT_EQ(bar->updates, 1);

    // Hiding the model alone also sets IsHide, but unlike Hide it doesn't stop the updates, so the
    // count goes from 1 to 2.
    hero.HideModel();
    Step();
    EXPECT_TRUE(hero.IsHide);
    EXPECT_FALSE(hero.ModelObject()->IsActive());
    EXPECT_EQ(bar->updates, 2) << "it goes on without being seen";
}

TEST_F(CharacterTest, ABossShowsHowManyBarsOfLifeAreLeft)
{
    Character& boss = AddUnit(ePlayerCamp::Enemy, ePlayerType::MONSTER_LARGE_BOSS);
    boss.TemplateId = "3090011";
    ASSERT_EQ(boss.GetHpCount(), 5);
    // The share of life is multiplied by the 5 bars and rounded up: 0.7 gives 3.5, so 4 bars, and
    // 0.2 gives exactly 1. The result never falls below 1, even with no life left.
    for (const auto& [percent, bars] :
         {std::pair(1.0f, 5), {0.9f, 5}, {0.7f, 4}, {0.5f, 3}, {0.25f, 2}, {0.2f, 1}, {0.0f, 1}})
    {
        boss.Force().HpPercent = percent;
        EXPECT_EQ(boss.GetCurrentHpCount(), bars) << percent;
    }
}

TEST_F(CharacterTest, AnInvisibleUnitIsYoungAgainWhenItsObjectIsUsedAgain)
{
    auto& npc = *engine::SceneObject::Create("000000")->Add<NpcCharacter>();
    npc.minAliveTime = 1;
    npc.InitData(battle);
    EXPECT_FALSE(npc.IsDie());
    StepFor(0.9f);
    EXPECT_FALSE(npc.IsExpired());
    StepFor(0.2f);
    EXPECT_TRUE(npc.IsExpired());
    // No Step comes between the two calls, so the object is still there to be used again. InitData
    // must set the age back to 0, or the 1.1 seconds already lived would end the unit at once.
    npc.DestroyUnit();
    npc.InitData(battle);
    EXPECT_FALSE(npc.IsExpired());
}
