/*
 * Puts units with different AIs into small battles, steps the frames and checks what the units do.
 * The fixture arms units with a normal attack and a known speed; a test then sets a unit's status
 * by hand or raises a battle event, steps until a state appears and reads state, target or
 * position. The second fixture adds a summoner whose creature runs away instead of fighting. Hooks
 * are shared by the whole process, so the fixture keeps a copy of them and puts it back.
 */
#include "battle/ai/RoleAI.h"

#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/MonsterAI.h"
#include "battle/ai/PVPAI.h"
#include "battle/ai/SummonAI.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/BattleProperty.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/SummonCreator.h"
#include "battle_actions/ActionTest.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "ui/SceneObjectExtension.h"

#include <gmock/gmock.h>

using BattleEnums::eUnitBattleStatus;
using testing::ElementsAre;

/// Units with an AI of their own.
class RoleAITest : public ActionTest
{
protected:
    // A test may set a hook that refers to its own locals, such as a camera; left in place, it
    // would dangle in the next test.
    ~RoleAITest() override { BattleHooks::Instance() = m_hooks; }

    // The speed of 8 is what the tests reckon with: such a unit covers 8 * Frame in one step.
    Character& AddArmed(ePlayerCamp camp, ePlayerType type, float x)
    {
        Character& unit = AddFighter(camp, type, x);
        unit.Force().moveSpeed = 8;
        AddSkill(unit, SkillType::NormalAttack, Row("attack"));
        return unit;
    }
    Character& AddOurs(float x = 0)
    {
        Character& hero = AddArmed(ePlayerCamp::Me, ePlayerType::HIRE, x);
        hero.Owner()->Add<RoleAI>();
        return hero;
    }
    /// What the unit does one after another, without its pauses.
    static std::vector<CharacterEvent> ActionsOf(const Character& unit, float seconds)
    {
        std::vector<CharacterEvent> actions;
        for (float played = 0; played < seconds; played += Frame)
        {
            const CharacterEvent state = StateOf(unit);
            if (state != CharacterEvent::Stop && (actions.empty() || actions.back() != state))
            {
                actions.push_back(state);
            }
            Step(Frame);
        }
        return actions;
    }

private:
    // Copied while the fixture is built, before a test body can replace a hook.
    const BattleHooks m_hooks = BattleHooks::Instance();
};

// The statuses that a running battle would hand out are set by hand here, so that the stages of
// the hero's way can be checked one by one.
TEST_F(RoleAITest, HeroesRunUpWaitForTheOthersAndFightToTheEnd)
{
    Character& hero = AddOurs();
    Character& monster = AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 20);
    StepFor(0.5f);
    EXPECT_EQ(StateOf(hero), CharacterEvent::Stop) << "the battle hasn't begun";

    hero.m_status = eUnitBattleStatus::RunForBattle;
    EXPECT_GT(UpdatesUntil([&] { return hero.m_status == eUnitBattleStatus::InBattlePosition; }), 1);
    const float place = 20 - 1 - 1 - 2 - BattleProperty::Instance().DistanceForReady; // two bodies and its reach
    EXPECT_GE(hero.Position().x, place);
    // He stops in the first step that reaches the place, so he may be past it by less than one
    // step's way.
    EXPECT_LT(hero.Position().x, place + 8 * Frame);
    StepFor(1);
    EXPECT_EQ(StateOf(hero), CharacterEvent::Stop);

    hero.m_status = eUnitBattleStatus::RunForTarget;
    EXPECT_GT(UpdatesUntil(hero, CharacterEvent::NormalAttack), 1);
    EXPECT_EQ(hero.m_status, eUnitBattleStatus::Inbattle);
    EXPECT_LT(monster.Position().x - hero.Position().x, 3);
    monster.fightForceControl->Clean();
    // With the only enemy gone the hero must first leave the fight and then stand still, not stay
    // in his attack.
    EXPECT_GT(UpdatesUntil([&] { return hero.m_status == eUnitBattleStatus::Outbattle; }), 0);
    EXPECT_GT(UpdatesUntil(hero, CharacterEvent::Stop), 0);
}

// The monster is hidden until the battle begins, can't be attacked while it enters, and then uses
// its skills in a fixed order before it turns to normal attacks.
TEST_F(RoleAITest, AMonsterMakesItsEntranceAndUsesBothOpeningSkills)
{
    AddArmed(ePlayerCamp::Me, ePlayerType::HIRE, 0);
    Character& monster = AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 2);
    monster.Owner()->Add<MonsterAI>()->Init(monster);
    AddSkill(monster, SkillType::EnterSkill, Row("enter"));
    AddSkill(monster, SkillType::StartSkill, Row("skill01"));
    AddSkill(monster, SkillType::BeginBattleSkill, Row("attack"));
    StepFor(1);
    EXPECT_EQ(StateOf(monster), CharacterEvent::Hide) << "the fight hasn't begun";

    UIEventMgr::Raise(BattleEvent::IN_BATTLE);
    EXPECT_EQ(UpdatesUntil(monster, CharacterEvent::Enter), 1);
    EXPECT_FALSE(battle.statusPool.IsAttackable(monster));
    using enum CharacterEvent;
    // Enter heads the list because the monster is already entering when the recording starts. The
    // many normal attacks that follow count once.
    EXPECT_THAT(ActionsOf(monster, 8), ElementsAre(Enter, BattleStartSkill, BeginBattleSkill, NormalAttack));
    EXPECT_TRUE(battle.statusPool.IsAttackable(monster));

    UIEventMgr::Raise(BattleEvent::OUT_BATTLE);
    // Gives an attack already under way time to end, since it would otherwise be recorded below.
    StepFor(1);
    // An empty list means that nothing but Stop was seen.
    EXPECT_THAT(ActionsOf(monster, 4), ElementsAre());
}

// Measures the time from getting an AI to the first normal attack. Our army's unit and the summon
// strike in the second update, while the other army's unit waits a varying time first.
TEST_F(RoleAITest, TheFirstAttackIsDelayed)
{
    AddArmed(ePlayerCamp::Me, ePlayerType::HIRE, 0);
    AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 4);
    // The unit stands at 2, halfway between the fighters at 0 and 4, so either camp has an enemy
    // at the same distance and no way to run changes the result.
    const auto secondsUntilAttack = [&](ePlayerCamp camp, const std::function<void(Character&)>& addAI)
    {
        Character& unit = AddArmed(camp, ePlayerType::SUMMON_NORMAL, 2);
        unit.m_status = eUnitBattleStatus::Inbattle;
        unit.skillControl->GetSkillWithType(SkillType::NormalAttack)->active();
        addAI(unit);
        const int updates = UpdatesUntil(unit, CharacterEvent::NormalAttack);
        // Both calls are needed before the next measurement, so that this unit is neither a target
        // nor a fighter in it.
        unit.DestroyUnit();
        battle.units.RemoveUnit(unit);
        return static_cast<float>(updates) * Frame;
    };
    // The flag is captured by value because the inner function runs after this one has returned.
    const auto ofArmy = [](bool isSelf)
    { return [=](Character& unit) { unit.Owner()->Add<PVPAI>()->SetSelf(isSelf); }; };
    // An exact comparison works: two updates give the same product on both sides.
    EXPECT_EQ(secondsUntilAttack(ePlayerCamp::Me, ofArmy(true)), 2 * Frame);
    const float delay = secondsUntilAttack(ePlayerCamp::Enemy, ofArmy(false));
    EXPECT_GT(delay, 0.5f);
    // The two frames on top are the updates that an attack without delay takes as well.
    EXPECT_LE(delay, 2.5f + 2 * Frame);
    // A second unit in the same place waits another time, so the delay is no constant.
    EXPECT_NE(secondsUntilAttack(ePlayerCamp::Enemy, ofArmy(false)), delay);
    const auto summon = [](Character& unit)
    {
        auto* ai = unit.Owner()->Add<SummonAI>();
        ai->setAttackDelay(0.01f);
        ai->Init(unit, false);
    };
    // The delay of 0.01 seconds adds no update to the two.
    EXPECT_EQ(secondsUntilAttack(ePlayerCamp::Me, summon), 2 * Frame);
}

TEST_F(RoleAITest, WhoIsTauntedOrConfusedComesToHimselfAgain)
{
    Character& hero = AddOurs();
    Character& ally = AddArmed(ePlayerCamp::Me, ePlayerType::HIRE, -2);
    Character& monster = AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 2);
    hero.m_status = eUnitBattleStatus::Inbattle;
    // The first pair names its type, which the second, given in bare braces, takes over. The
    // taunted hero is to aim at himself, the confused one at his ally.
    for (const auto& [status, target] : {std::pair(RoleStatusEnum::LAUGHED, &hero), {RoleStatusEnum::PUZZLE, &ally}})
    {
        const RemovalAction cause = hero.statusControl->AddStatus(status);
        // Asks for a new search at once. No such event is raised after the cause has ended: the
        // hero must then find the monster by himself within one step.
        UIEventMgr::Raise(eAIEvent::ANEW_FIND_VIEW_TARGET);
        Step(Frame);
        EXPECT_EQ(hero.targetControl->GetTarget(), target);
        cause();
        Step(Frame);
        EXPECT_EQ(hero.targetControl->GetTarget(), &monster);
    }
}

// An enemy 50 away keeps the hero running through all the checks, so standing still can only come
// from a pause.
TEST_F(RoleAITest, PausesOfTheWillAreCounted)
{
    Character& hero = AddOurs();
    AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 50);
    hero.m_status = eUnitBattleStatus::Inbattle;
    const auto isRunning = [&]
    {
        Step(Frame);
        return StateOf(hero) == CharacterEvent::Run;
    };
    EXPECT_TRUE(isRunning());
    UnitAIControl& pauses = battle.unitAI;
    pauses.PauseAllUnit();
    pauses.PauseUnit(hero);
    EXPECT_FALSE(isRunning());
    // Two pauses were set, one for all and one for the hero. This takes back the first, and the
    // hero must still stand until his own is taken back too.
    pauses.ResumeAllUnit();
    EXPECT_FALSE(isRunning());
    // The null entry must be passed over without harm to the hero's.
    pauses.ResumeMutilUnit({&hero, nullptr});
    EXPECT_TRUE(isRunning());

    // The end of a battle drops pauses that are still open. Two are set before it and one after,
    // and a single resume must be enough; if the earlier ones still counted, two would remain and
    // the hero would stand.
    for (const BattleEvent end : {BattleEvent::FINISH, BattleEvent::INTERRUPT_BATTLE})
    {
        pauses.PauseUnit(hero);
        pauses.PauseUnit(hero);
        UIEventMgr::Raise(end);
        pauses.PauseUnit(hero);
        pauses.ResumeUnit(hero);
        EXPECT_TRUE(isRunning());
    }
}

TEST_F(RoleAITest, ATransformedUnitUsesItsNewSkills)
{
    Character& hero = AddOurs();
    AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 2);
    hero.m_status = eUnitBattleStatus::Inbattle;
    Step(Frame);
    // The new box holds just the skill added below, so a normal attack in the list would mean that
    // the AI still uses its old skills. Reset comes after the exchange for that reason.
    hero.skillControl->SetSkillBox(std::make_shared<SkillBox>());
    AddSkill(hero, SkillType::AutoSkill, Row("skill01")).active();
    hero.Owner()->Get<BaseAI>()->Reset();
    EXPECT_THAT(ActionsOf(hero, 2), ElementsAre(CharacterEvent::AutoSkillAttack));
}

/// The beast with the treasure.
class RunSummonAITest : public RoleAITest
{
protected:
    Character& Summon() { return *SummonCreator::Create(parent, parent, "502001", 1, {"", "0", "0", "4", "4"}); }
    /// Until it can be seen whether it runs.
    static void Enter(const Character& runner)
    {
        EXPECT_GT(UpdatesUntil([&] { return StateOf(runner) == CharacterEvent::Run; }), 1);
    }

    // Set up with the fixture, so the summoner is there before a test calls Summon.
    Character& parent = AddArmed(ePlayerCamp::Enemy, ePlayerType::MONSTER, 0);
};

// The runner leaves to the left and is removed at the edge of the camera's view, neither long
// before nor long after.
TEST_F(RunSummonAITest, ItRunsUntilNobodySeesIt)
{
    auto& camera = *engine::SceneObject::Create("Camera")->Add<engine::Camera>();
    camera.orthographic = true;
    camera.Owner()->SetPosition({0, 0, -20});
    BattleHooks::Instance().mainCamera = [&] { return &camera; };
    // A Ref turns false once the unit is destroyed, which is how the loop below learns that the
    // runner has gone.
    const engine::Ref<Character> runner = &Summon();
    const engine::SceneObject* treasure = SceneObjectExtension::FindChildRecursive(runner->Owner(), "treasure");
    EXPECT_TRUE(treasure->IsActiveInHierarchy());
    Enter(*runner);
    Step(1);
    // A single step of one second brings it to -4, so it covers 4 units a second. The tolerance at
    // the end, 4 * Frame, is one step at that speed.
    EXPECT_FLOAT_EQ(runner->Position().x, -4);
    // The camera stands at z -20, so a depth of 20 gives the point on the plane z 0 where the
    // units run, here at the left edge of the screen.
    const float edge = camera.ScreenToWorld({0, 0, 20}).x;
    float last = 0;
    for (int update = 0; runner && update < 100; ++update)
    {
        // Taken before the step, because the unit may be gone after it.
        last = runner->Position().x;
        Step(Frame);
    }
    EXPECT_FALSE(runner);
    EXPECT_NEAR(last, edge, 4 * Frame);
}

TEST_F(RunSummonAITest, ItLosesItsTreasureWhenItDiesWithItsSummoner)
{
    BattleHooks::Instance().mainCamera = [] { return engine::SceneObject::Create("Camera")->Add<engine::Camera>(); };
    Character& runner = Summon();
    // Looked up while the runner lives, and read after its death to see the treasure vanish.
    const engine::SceneObject* treasure = SceneObjectExtension::FindChildRecursive(runner.Owner(), "treasure");
    Enter(runner);
    // Just the summoner is felled; the runner must die of that alone.
    parent.fightForceControl->Clean();
    EXPECT_GT(UpdatesUntil([&] { return !treasure->IsActiveInHierarchy(); }), 0);
    EXPECT_TRUE(runner.IsDie());
}
