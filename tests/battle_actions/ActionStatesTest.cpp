/*
 * Follows units through their action states: which event leads where, which clip plays, and what
 * the status pool and listeners learn of it. Events go in through SendEvent, and time passes only
 * when a test steps the battle. A state is named by an event, so waiting for Stop means waiting
 * until the unit is idle. The expected update numbers follow from the clip lengths set in
 * ActionTest.
 */
#include "battle/actions/ActionStates.h"

#include "ActionTest.h"
#include "battle/BattleEvents.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/CharacterDieEvent.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "core/UIEventMgr.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

// Adds to ActionTest one ready fighter of the player's own side and a short way to ask the pool
// for a unit's status.
class ActionStatesTest : public ActionTest
{
protected:
    bool Has(const Character& unit, CharacterStatus status) const { return battle.statusPool.GetStatus(unit, status); }

    // Initialised after the base constructor, which has filled the controller that AddFighter
    // gives to the unit.
    Character& unit = AddFighter();
};

/// Each state takes exactly these events, and they lead there.
TEST_F(ActionStatesTest, EventsLeadFromStateToState)
{
    using enum CharacterEvent;
    // Lists the accepted events for each state. StateFinish is both an event and a state class,
    // hence the qualified names: CharacterEvent::StateFinish is the event, ::StateFinish the
    // state.
    const std::pair<IStateBase*, std::map<CharacterEvent, IStateBase*>> table[] = {
        {To<StateRun>(),
         {{Stop, To<StateIdle>()},
          {Die, To<StateDie>()},
          {Hurt, To<StateHurt>()},
          {NormalAttack, To<StateNormalAttack>()},
          {AutoSkillAttack, To<StateAutoSkill>()},
          {UniqueSkillAttack, To<StateUniqueSkill>()},
          {BattleStartSkill, To<StateBattleStartSkill>()},
          {BeginBattleSkill, To<StateBeginBattleSkill>()},
          {Magic, To<StateMagic>()},
          {ForceIdle, To<StateIdle>()}}},
        {To<StateUniqueSkill>(),
         {{Die, To<StateDie>()},
          {CharacterEvent::StateFinish, To<StateIdle>()},
          {Win, To<StateWin>()},
          {ForceIdle, To<StateIdle>()},
          {Hurt, To<StateHurt>()}}},
        {To<StateDie>(), {{BackToLife, To<StateIdle>()}, {CharacterEvent::StateFinish, To<::StateFinish>()}}},
        {To<StateHide>(),
         {{Enter, To<StateEnter>()}, {CharacterEvent::StateFinish, To<StateHide>()}, {Die, To<StateDie>()}}},
        {To<StateWin>(), {{CharacterEvent::StateFinish, To<StateIdle>()}}},
        {To<::StateFinish>(), {}},
    };
    for (const auto& [state, ways] : table)
    {
        SCOPED_TRACE(EnumName(state->getState()));
        // Goes through the numbers from 0 to ForcePlay, so events that the table leaves out are
        // tested too and must lead nowhere. An event numbered beyond ForcePlay would escape this
        // loop.
        for (int32_t event = 0; event <= static_cast<int32_t>(ForcePlay); ++event)
        {
            const auto way = ways.find(static_cast<CharacterEvent>(event));
            EXPECT_EQ(state->tranfer(static_cast<CharacterEvent>(event)), way == ways.end() ? nullptr : way->second)
                << EnumName(static_cast<CharacterEvent>(event));
        }
    }
}

TEST_F(ActionStatesTest, WhoIsHitFlinchesAndIsIdleAgain)
{
    Step(Frame);
    Step(Frame);
    EXPECT_TRUE(Has(unit, CharacterStatus::Idle)) << "a new unit begins to idle by itself";
    unit.SendEvent(CharacterEvent::Hurt);
    EXPECT_EQ(ClipOf(unit), "hit");
    EXPECT_FALSE(Has(unit, CharacterStatus::Idle));
    // The hit clip takes 0.25 s, two frames, and the unit is idle again in the fourth update.
    EXPECT_EQ(UpdatesUntil(unit, CharacterEvent::Stop), 4);
    EXPECT_EQ(ClipOf(unit), "idle");
    EXPECT_TRUE(Has(unit, CharacterStatus::Idle));
}

TEST_F(ActionStatesTest, AMainRoleTellsWhatItDoes)
{
    // Stands beside the fixture's hired fighter; both get the same event, and just this one's is
    // passed on to the UI listeners.
    Character& role = AddFighter(ePlayerCamp::Me, ePlayerType::MAINPLAYER);
    int told = 0;
    const RemovalActions listening = [&]
    {
        RemovalActions actions;
        actions += UIEventMgr::Register(CharacterEvent::Hurt, [&] { ++told; });
        return actions;
    }();
    unit.SendEvent(CharacterEvent::Hurt);
    EXPECT_EQ(told, 0);
    role.SendEvent(CharacterEvent::Hurt);
    EXPECT_EQ(told, 1);
}

TEST_F(ActionStatesTest, AnEntranceCantBeDisturbed)
{
    Character& boss = AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER);
    boss.SendEvent(CharacterEvent::Hide);
    // A hidden unit takes Enter according to the table above, but without an enter skill it stays
    // hidden.
    EXPECT_EQ(StateOf(boss), CharacterEvent::Hide);
    boss.SendEvent(CharacterEvent::Enter);
    EXPECT_EQ(StateOf(boss), CharacterEvent::Hide) << "it has no entrance";

    AddSkill(boss, SkillType::EnterSkill, Row("enter"));
    // Collects the flag of each ENTER event: true when the entrance begins, false when it ends.
    std::vector<bool> told;
    boss.AddStatusEvent(StatusEventType::ENTER,
                        [&](const StatusEventArgs& arguments)
                        {
                            told.push_back(arguments.flag);
                            return std::nullopt;
                        });
    boss.SendEvent(CharacterEvent::Enter);
    EXPECT_EQ(ClipOf(boss), "enter");
    EXPECT_TRUE(battle.statusPool.AnyMonsterEntering());
    EXPECT_FALSE(battle.statusPool.IsAttackable(boss));
    // This blow must have no effect. The enter clip takes 1 s, eight frames, and idle follows in
    // the tenth update; a flinch would have cut that short.
    boss.SendEvent(CharacterEvent::Hurt);
    EXPECT_EQ(UpdatesUntil(boss, CharacterEvent::Stop), 10);
    EXPECT_FALSE(battle.statusPool.AnyMonsterEntering());
    EXPECT_TRUE(battle.statusPool.IsAttackable(boss));
    EXPECT_THAT(told, ElementsAre(true, false));
}

TEST_F(ActionStatesTest, WinnersCelebrateUntilTheBattleGoesOn)
{
    unit.SendEvent(CharacterEvent::Win);
    EXPECT_EQ(ClipOf(unit), "win");
    // 0 means that idle wasn't reached within ten seconds, though the clip takes one. The winner
    // waits for an event from outside.
    EXPECT_EQ(UpdatesUntil(unit, CharacterEvent::Stop), 0);
    EXPECT_FALSE(battle.statusPool.isAllExistWin());

    // The celebrating unit has to leave, so that the answer below depends on the stiff one alone.
    battle.units.RemoveUnit(unit);
    Character& stiff = AddFighter(ePlayerCamp::Me, ePlayerType::HIRE, 0, 999);
    log.Clear(); // it has no clips
    stiff.SendEvent(CharacterEvent::Win);
    EXPECT_TRUE(battle.statusPool.isAllExistWin()) << "nobody waits for who can't celebrate";
}

/// From the blow to the empty place on the field.
TEST_F(ActionStatesTest, TheDeadFallAndGo)
{
    const CharacterDieEvent end(unit);
    // Turns empty when the unit is destroyed. The reference unit can't tell that and must not be
    // used afterwards.
    engine::Ref<Character> dying = &unit;
    int deaths = 0;
    RemovalActions listening;
    listening += UIEventMgr::Register(BattleEvent::MEMBER_DEAD,
                                      [&]
                                      {
                                          // The events below are sent from within the announcement
                                          // of the death. A second announcement would raise this
                                          // count above 1, and an accepted blow would replace the
                                          // die state.
                                          ++deaths;
                                          // Whoever hears of it may strike once more.
                                          dying->SendEvent(CharacterEvent::Die);
                                          dying->SendEvent(CharacterEvent::Hurt);
                                      });
    // While it chants its clip has run out, so that nothing but the death itself holds it on the field.
    CONFIG_battle::skillEffect chant = Row("skill01");
    chant.ReleaseType = 1;
    chant.LoopModelAction = "loop";
    chant.EffectLoopTime = 100;
    AddSkill(unit, SkillType::BeginBattleSkill, chant);
    // Gives the chant an enemy in reach, as the skill's row asks for one target.
    AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER);
    unit.SendEvent(CharacterEvent::BeginBattleSkill);
    // Steps until the loop clip is playing and the animator reports it as finished; the death then
    // begins from there.
    UpdatesUntil([&] { return ClipOf(unit) == "loop" && unit.animatorControl->stateFinish(); });

    unit.fightForceControl->SetHp(0);
    unit.SendEvent(CharacterEvent::Die);
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(StateOf(unit), CharacterEvent::Die);
    EXPECT_EQ(ClipOf(unit), "die");
    // The dead unit leaves the list of players at once, while its model stays until the die clip
    // is over: 0.5 s are four frames, and it is gone in the sixth update.
    EXPECT_TRUE(battle.units.GetPlayerList().empty());
    EXPECT_FALSE(battle.statusPool.IsAllDieDismiss());
    EXPECT_EQ(UpdatesUntil([&] { return !dying; }), 6);
    EXPECT_TRUE(battle.statusPool.IsAllDieDismiss());
}

TEST_F(ActionStatesTest, WhoWillRiseAgainStaysWhereItFell)
{
    const CharacterDieEvent end(unit);
    // The buff promises a revival. What Add returns is kept, because calling it later takes the
    // buff away.
    RemovalAction revival = unit.m_BuffMgr->CalculateControl().Add(eBuffType::RIVIVAL, [](double) { return 0; });
    unit.magicTransform = engine::SceneObject::Create("magicObj", unit.ModelObject());
    unit.SendEvent(CharacterEvent::Die);
    // 0 again stands for ten seconds in vain: the fallen unit never reaches None while the buff
    // lasts.
    EXPECT_EQ(UpdatesUntil(unit, CharacterEvent::None), 0);
    EXPECT_FALSE(unit.magicTransform->IsActive());

    unit.fightForceControl->SetHp(1000);
    unit.SendEvent(CharacterEvent::BackToLife);
    EXPECT_EQ(StateOf(unit), CharacterEvent::Stop);
    EXPECT_TRUE(unit.magicTransform->IsActive());
    EXPECT_TRUE(battle.statusPool.IsAllDieDismiss());

    unit.SendEvent(CharacterEvent::Die);
    // The condition is never true, so this just lets ten seconds pass with the unit lying there.
    UpdatesUntil([] { return false; });
    revival();
    const engine::Ref fallen(&unit);
    // One update after the buff is gone the unit goes too. Its clip ran out long ago, so nothing
    // but the promised revival was holding it.
    EXPECT_EQ(UpdatesUntil([&] { return !fallen; }), 1);
    EXPECT_TRUE(battle.statusPool.IsAllDieDismiss());
}
