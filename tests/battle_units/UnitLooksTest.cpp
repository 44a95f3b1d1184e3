/*
 * Checks how units and effects look during a fight: rim colours, fading, particle sizes and the
 * binding of effects to bones. Tests set up a unit or a bare particle object, drive the clock by
 * hand, and read material values, transforms or particle settings after each stage. Several repeat
 * the same action, because pooled or repeatedly updated objects must not pile up scales or
 * children. What may be destroyed during a test is held by Ref, which then turns empty.
 */
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/BezierEditor.h"
#include "battle/units/CharacterDieEvent.h"
#include "battle/units/EffectParticles.h"
#include "battle/units/FxBindInfo.h"
#include "battle/units/MonsterCreator.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/ShaderControl.h"
#include "battle/units/UnitEffectControl.h"
#include "battle/units/UnitInfo.h"
#include "core/TimeScale.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Template.h"
#include "support/BattleTest.h"
#include "ui/SceneObjectExtension.h"

using engine::Color;
using engine::Material;
using engine::SceneObject;
using engine::Vec3;

class UnitLooksTest : public BattleTest
{
protected:
    Character& MakeMonster(const std::string& shaderAttri = {})
    {
        CONFIG_battle::Monster row = *MonsterHelper::Instance().GetCfg("3010011");
        row.shaderAttri = shaderAttri;
        Character& unit = *MonsterCreator::create(battle, row, ePlayerCamp::Enemy, nullptr);
        MonsterCreator::setShaderAttribute(unit, row);
        return unit;
    }
    static Material& Outline(const Character& unit)
    {
        return *SceneObjectExtension::FindChildRecursive(unit.Owner(), "mesh_body")
                    ->Get<engine::MeshRenderer>()
                    ->OwnMaterial();
    }
    // The particle system starts with a startSize of 10, from which the tests expect 20 under a
    // scale of 2 and 30 under 3.
    static SceneObject* MakeEffect(SceneObject* parent = nullptr)
    {
        auto* effect = SceneObject::Create("effect", parent);
        effect->Add<engine::ParticleSystem>();
        return effect;
    }
};

TEST_F(UnitLooksTest, AHitFlashesAndTheRimComesBack)
{
    // Three colour parts and the rim's power: 128 / 255 = 0.50196 is the green, 2 the power.
    const Character& unit = MakeMonster("255|128|0|2");
    const Material& outline = Outline(unit);
    EXPECT_EQ(outline.Float("_RimPower"), 2);
    EXPECT_NEAR(outline.GetColor("_RimColor").g, 0.50196f, 1e-4f);

    ShaderControl& shader = *unit.m_ShaderControl;
    shader.OnAttackRender(true);
    EXPECT_EQ(outline.Float("_RimPower"), 1);
    shader.OnUpdate(0.1f);
    // The time before this call doesn't count. At the next check 0.2 seconds have passed since the
    // flash began but 0.1 since this call, and it is still on; at 0.16 the row's own rim is back.
    shader.OnAttackRender(false); // lasts from here
    shader.OnUpdate(0.1f);
    EXPECT_EQ(outline.Float("_RimPower"), 0.1f);
    EXPECT_EQ(outline.GetColor("_RimColor"), Color::White());
    shader.OnUpdate(0.06f);
    EXPECT_EQ(outline.Float("_RimPower"), 2);
    EXPECT_NEAR(outline.GetColor("_RimColor").g, 0.50196f, 1e-4f);
}

TEST_F(UnitLooksTest, ARimNeedsAllFourOfItsParts)
{
    EXPECT_EQ(Outline(MakeMonster("255|128|0")).Float("_RimPower"), Outline(MakeMonster()).Float("_RimPower"));
}

TEST_F(UnitLooksTest, TheDeadFadeBeforeTheyGo)
{
    engine::Ref<Character> unit = &MakeMonster();
    const engine::Ref<Material> outline = &Outline(*unit);
    CharacterDieEvent death(*unit);
    // Makes IsAllDieDismiss wait for one death; it turns true once this unit is gone.
    battle.statusPool.AddDieCount();
    unit->NotifyStatusEvent(StatusEventType::DIE, {});
    EXPECT_EQ(outline->GetShader()->Name(), "QM/Model/OutlineTransparent");
    EXPECT_FALSE(SceneObjectExtension::FindChildRecursive(unit->Owner(), "floor")->IsActive());

    // The fade goes in fixed portions: ten steps take 0.05 each and leave 0.5. Fading by the 0.51
    // seconds passed would leave 0.49, outside the tolerance.
    for (int step = 0; step < 10; ++step)
    {
        Step(0.051f);
    }
    EXPECT_NEAR(outline->Float("_Alpha"), 0.5f, 0.001f);
    EXPECT_FALSE(battle.statusPool.IsAllDieDismiss());
    StepFor(0.7f);
    // The unit is destroyed, but its model went back to the pool, so the material lives on with
    // its first shader and full alpha.
    EXPECT_FALSE(unit);
    EXPECT_TRUE(battle.statusPool.IsAllDieDismiss());
    EXPECT_EQ(outline->GetShader()->Name(), "QM/Model/Outline") << "the model serves again";
    EXPECT_EQ(outline->Float("_Alpha"), 1);
}

TEST_F(UnitLooksTest, EffectsBindAsTheirTemplatesSay)
{
    Character& unit = AddHero(3);
    SceneObject* bone = SceneObject::Create("bone", unit.Owner());
    bone->SetLocalPosition({0, 2, 0});
    bone->SetLocalScale(Vec3(2));
    const auto bind = [&](const std::function<void(FxBindInfo&)>& set, SceneObject* at, bool isEnemy = false)
    {
        auto* effect = MakeEffect();
        auto* info = effect->Add<FxBindInfo>();
        set(*info);
        // Init comes after set, because it works by the flags the template would carry.
        info->Init(unit.Owner(), at, isEnemy);
        return effect;
    };

    const SceneObject* bound = bind([](FxBindInfo&) {}, bone);
    const SceneObject* placed = bind([](FxBindInfo& info) { info.followBindpoint = false; }, bone);
    const SceneObject* fixed = bind([](FxBindInfo& info) { info.noRotation = true; }, bone);
    const SceneObject* scene =
        bind([](FxBindInfo& info) { info.followBindpoint = false, info.followPositionOnScenceChange = true; }, bone);
    const auto mirror = [](FxBindInfo& info) { info.applyMirrorWhenEnemy = true; };
    EXPECT_GT(bind(mirror, nullptr)->Forward().z, 0.99f);
    EXPECT_LT(bind(mirror, nullptr, true)->Forward().z, -0.99f);
    EXPECT_EQ(bound->Get<engine::ParticleSystem>()->startSize, 20);

    // The bone sits 2 above the unit, so the turn doesn't shift it: the bound effect goes from (3,
    // 2, 0) to (5, 2, 0) and turns along, the one with noRotation keeps its direction, and the two
    // with followBindpoint off stay at (3, 2, 0).
    unit.Owner()->SetPosition({5, 0, 0});
    unit.Owner()->SetAngles({0, 90, 0});
    Step();
    EXPECT_EQ(bound->Position(), Vec3(5, 2, 0));
    EXPECT_GT(bound->Forward().x, 0.99f);
    EXPECT_EQ(placed->Position(), Vec3(3, 2, 0));
    EXPECT_GT(fixed->Forward().z, 0.99f);
    EXPECT_EQ(scene->Position(), Vec3(3, 2, 0));

    // followPositionOnScenceChange matters between ScenceChange and ScenceResume: the effect moves
    // to the unit, then returns to its old place.
    battle.skillMask.ScenceChange(unit);
    Step();
    EXPECT_EQ(scene->Position(), unit.Position()) << "it follows the unit to its skill's scene";
    battle.skillMask.ScenceResume(unit);
    Step();
    EXPECT_EQ(scene->Position(), Vec3(3, 2, 0));
}

TEST_F(UnitLooksTest, AnEffectFromThePoolIsScaledOnce)
{
    const Character& unit = AddHero();
    SceneObject* bone = SceneObject::Create("bone", unit.Owner());
    bone->SetLocalScale(Vec3(2));
    SceneObject* effect = MakeEffect();
    auto* info = effect->Add<FxBindInfo>();
    // A second Init must start from the original size; multiplying again would give 40.
    for (int use = 0; use < 2; ++use)
    {
        info->Init(unit.Owner(), bone, false);
        EXPECT_EQ(effect->Get<engine::ParticleSystem>()->startSize, 20);
    }
}

TEST_F(UnitLooksTest, ParticlesRunInRealTimeWhileTheGameStandsStill)
{
    SceneObject* effect = MakeEffect();
    const SceneObject* child = MakeEffect(effect);
    effect->Add<UnscaledTimeParticleControl>();
    TimeScale::Pause();
    Step();
    // Read after one paused step, so that setup doesn't count. The child carries no control of its
    // own; the one on its parent serves it too.
    const float before = child->Get<engine::ParticleSystem>()->Age();
    StepFor(1);
    EXPECT_NEAR(child->Get<engine::ParticleSystem>()->Age() - before, 1, 0.05f);
    // The time scale is shared, so a pause left on would reach later tests.
    TimeScale::Resume();
}

TEST_F(UnitLooksTest, TheScaleOfWhatIsAboveIsTakenBackOnce)
{
    auto* top = SceneObject::Create("top");
    top->SetLocalScale(Vec3(3));
    auto* parent = SceneObject::Create("parent", top);
    SceneObject* effect = SceneObject::Create("effect", parent);
    effect->Add<ParticleScaleOrigin>();
    const SceneObject* part = MakeEffect(effect);
    // The second frame must change nothing: scaling again would make 90 of 30 and 9 of 3.
    for (int frame = 0; frame < 2; ++frame)
    {
        Step();
        EXPECT_EQ(part->Get<engine::ParticleSystem>()->startSize, 30);
        EXPECT_EQ(part->LocalScale(), Vec3(3));
        EXPECT_EQ(effect->LocalScale(), Vec3(3));
    }
}

TEST_F(UnitLooksTest, CurvesOfProjectilesStandInTheirTemplates)
{
    const SceneObject* shot = engine::Template::FromXml(R"(
        <Object name="shot">
            <BezierEditor>
                <bezierList>
                    <item maxDistance="6" speed="2"/>
                    <item minDistance="6" maxDistance="20" speed="3">
                        <pointInfo><item position="0,0,0"/><item position="5,4,0" rotation="0,90,0"/></pointInfo>
                    </item>
                </bezierList>
            </BezierEditor>
        </Object>)",
                                                        "shot.prefab");
    // Parts may be left out of the template: the first curve has no minDistance and no points.
    const std::vector<BezierInfo>& curves = shot->Get<BezierEditor>()->bezierList;
    ASSERT_EQ(curves.size(), 2u);
    EXPECT_EQ(curves[0].maxDistance, 6);
    ASSERT_EQ(curves[1].pointInfo.size(), 2u);
    EXPECT_EQ(curves[1].pointInfo[1].position, Vec3(5, 4, 0));
}

TEST_F(UnitLooksTest, RunningDustIsMadeOnce)
{
    const Character& unit = MakeMonster();
    const SceneObject* root = unit.m_UnitInfo->FindBoneByName(UnitInfo::RootName);
    battle.unitEffects.PlayRunEffect(unit);
    ASSERT_EQ(root->ChildCount(), 1);
    battle.unitEffects.StopRunEffect(unit);
    EXPECT_FALSE(root->Child(0)->IsActive());
    // Stopping switches the dust off but leaves it below the root, so playing again wakes that
    // child instead of adding another.
    battle.unitEffects.PlayRunEffect(unit);
    EXPECT_EQ(root->ChildCount(), 1);
    EXPECT_TRUE(root->Child(0)->IsActive());
}
