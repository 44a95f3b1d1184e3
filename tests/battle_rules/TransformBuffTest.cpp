/*
 * Checks the two buffs that change a unit's looks: SCALE resizes its model, and TRANSFORM hides
 * the model and gives the unit another id and other skills. Both must put back exactly what they
 * found, whether they run out or are taken away early. Death is the exception, since a dead unit
 * keeps the shape it died in.
 */
#include "battle/rules/BaseBuff.h"
#include "battle/rules/BuffFactory.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/UnitInfo.h"
#include "battle_rules/BuffTest.h"

/// Buffs that change how a unit looks.
class TransformBuffTest : public BuffTest
{
protected:
    static constexpr int32_t Creature = 501001;

    TransformBuffTest()
    {
        monster.Force().level = 1;
        // The creature's body is a child of the unit, named after its id, by which the tests look
        // for it.
        auto* creature = engine::SceneObject::Create(std::to_string(Creature), monster.Owner());
        engine::SceneObject::Create(UnitInfo::HitName, creature);
    }
    bool IsTransformed() const { return monster.ModelId == Creature && !monster.ModelObject()->IsActive(); }
    static void ExpectSize(const engine::SceneObject& object, engine::Vec3 size)
    {
        EXPECT_LT(glm::length(object.LocalScale() - size), 1e-3f) << object.LocalScale().x;
    }
};

TEST_F(TransformBuffTest, AModelGrowsAndReturnsToItsOwnSize)
{
    engine::SceneObject& model = *monster.ModelObject();
    // A negative x mirrors the model, and the sign has to survive both growing and shrinking.
    model.SetLocalScale({-2, 2, 2});
    effect.PreDuration = effect.EndDuration = 0.2f;
    row.LoopDuration = 2;
    Give(eBuffType::SCALE, "1.5");
    // The size is still between 2 and 3 here, which shows that it grows gradually instead of
    // jumping.
    StepFor(0.2f);
    EXPECT_GT(model.LocalScale().y, 2.1f);
    EXPECT_LT(model.LocalScale().y, 2.9f);
    StepFor(2);
    ExpectSize(model, {-3, 3, 3});
    StepFor(3);
    ExpectSize(model, {-2, 2, 2});

    Give(eBuffType::SCALE, "3");
    StepFor(0.3f);
    // Taken away while in force, the buff restores the size at once, without a step for shrinking.
    Take(monster);
    ExpectSize(model, {-2, 2, 2});
}

TEST_F(TransformBuffTest, AUnitIsAnotherUntilTheBuffEnds)
{
    const auto skills = monster.skillControl->GetSkillBox();
    monster.Owner()->SetLocalScale({-1, 1, 1});
    // The change waits for the half second of PreDuration: not yet at 0.3 seconds, done at 0.6.
    effect.PreDuration = 0.5f;
    Give(eBuffType::TRANSFORM, "501001|1.5");
    StepFor(0.3f);
    EXPECT_FALSE(IsTransformed());
    StepFor(0.3f);
    EXPECT_TRUE(IsTransformed());
    EXPECT_NE(monster.skillControl->GetSkillBox(), skills);
    effect.PreDuration = 0;
    Take(monster);
    EXPECT_EQ(monster.ModelId, 301001);
    EXPECT_TRUE(monster.ModelObject()->IsActive());
    EXPECT_EQ(monster.skillControl->GetSkillBox(), skills);
    EXPECT_EQ(monster.Owner()->FindChild(std::to_string(Creature)), nullptr);
    ExpectSize(*monster.Owner(), {-1, 1, 1});
}

TEST_F(TransformBuffTest, ANewerOneTakesThePlaceOfTheOld)
{
    // Independent buffs live side by side, so the second doesn't merely refresh the first.
    row.OverlappingType = static_cast<int32_t>(eBuffOverlappingType::INDEPENDENT);
    Give(eBuffType::TRANSFORM, "501001|1");
    EXPECT_TRUE(IsTransformed());
    // No summon row has the id 1. The older shape is given up all the same, but the unit's own
    // model stays hidden until the buffs are gone.
    Give(eBuffType::TRANSFORM, "1|1");
    EXPECT_EQ(monster.ModelId, 301001);
    EXPECT_FALSE(monster.ModelObject()->IsActive());
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"[变形BUFF获取Summon表为空！，BuffValue填写ID错误]"});
    Take(monster);
    EXPECT_TRUE(monster.ModelObject()->IsActive());
}

TEST_F(TransformBuffTest, TheDeadStayWhatTheyAre)
{
    Character& creature = monster;
    Give(eBuffType::TRANSFORM, "501001|1");
    creature.fightForceControl->SetHp(0);
    // Clean empties the buffs, yet that must not turn a dead unit back.
    creature.Clean(); // as every death does
    StepFor(1);
    EXPECT_TRUE(creature.m_BuffMgr->IsEmpty());
    EXPECT_TRUE(IsTransformed());
    const engine::SceneObject* const body = creature.Owner()->FindChild(std::to_string(Creature));
    EXPECT_TRUE(body && body->IsActive());
}

TEST_F(TransformBuffTest, TheDeadAreTransformedNoMore)
{
    effect.PreDuration = 0.5f;
    Give(eBuffType::TRANSFORM, "501001|1.5");
    // Death comes before PreDuration is over, so the change that was due never happens.
    monster.fightForceControl->SetHp(0);
    StepFor(1);
    EXPECT_FALSE(IsTransformed());
    EXPECT_TRUE(monster.ModelObject()->IsActive());
}

TEST_F(TransformBuffTest, ATypeWithoutKindIsLogged)
{
    // A type without a class of its own still yields a buff, so callers get an object besides the
    // error.
    EXPECT_NE(BuffFactory::BufferFactory(eBuffType::FLOAT), nullptr);
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"[该类型的BUFFER不存在，请检查配置！Buffer类型 = FLOAT]"});
}
