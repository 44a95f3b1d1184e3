/*
 * Follows skill releases from the event that starts them to the state after them. A Normal release
 * lasts for one clip, while Chant and Guide play an opening clip, a loop of fixed length and a
 * release clip. The tests count updates until a clip or state changes, so their numbers depend on
 * the length of Frame. ReleaseListener lets a test act from inside a release, at the moment its
 * start is announced.
 */
#include "battle/actions/AttackAgent.h"

#include "ActionTest.h"
#include "battle/rules/BaseListener.h"
#include "battle/rules/ListenerControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/PlayerMgr.h"
#include "engine/time/Clock.h"
#include "tables/battle/BattleTables.h"

#include <functional>
#include <gmock/gmock.h>

using SkillEffectEnum::ReleaseType;

namespace
{
/// Hears of the unit's releases.
class ReleaseListener : public BaseListener
{
public:
    ReleaseListener(Character& unit, std::function<void(eTriggerDataType)> action) : m_action(std::move(action))
    {
        auto row = std::make_shared<CONFIG_battle::ListenerCfg>();
        // Both triggers stand in one string, parted by a bar. As the end would be heard too, a
        // test that finds only the start in its list also proves that no end was announced.
        row->triggerType = "SKILL_BEGAN_RELEASE|SKILL_ENDED_RELEASE";
        InitWithCfg(row, {.Owner = unit});
    }
    void HandleData(const TriggerDataEvent& event) override { m_action(event.Type); }

private:
    std::function<void(eTriggerDataType)> m_action;
};
} // namespace

class AttackAgentTest : public ActionTest
{
protected:
    // Both fighters exist by now, since member initialisers run before the constructor's body.
    AttackAgentTest() { Step(Frame); }
    // The time scale is static and would otherwise carry over from the chant test into whichever
    // test runs next.
    ~AttackAgentTest() override { engine::Clock::SetTimeScale(1); }

    static CONFIG_battle::skillEffect Row(ReleaseType type)
    {
        CONFIG_battle::skillEffect row = ActionTest::Row(type == ReleaseType::Normal ? "attack" : "skill01");
        // The cast back to a plain number also lets a test pass a value that the enum doesn't
        // name.
        row.ReleaseType = static_cast<int32_t>(type);
        row.LoopModelAction = "loop";
        row.LoopReleaseModelAction = "release";
        row.EffectLoopTime = 1;
        return row;
    }
    static auto Plays(const Character& unit, const char* clip)
    {
        // Holds the unit by reference, so the condition must not outlive it.
        return [&unit, clip] { return ClipOf(unit) == clip; };
    }
    void OnRelease(std::function<void(eTriggerDataType)> action)
    {
        // The action runs inside the SendEvent that starts a release. What it captures by
        // reference must still exist then, so no release may begin after the test's locals are
        // gone.
        unit.listenerControl->AddListener(std::make_shared<ReleaseListener>(unit, std::move(action)));
    }

    Character& unit = AddFighter();
    Character& monster = AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER);
};

TEST_F(AttackAgentTest, AnAttackLastsAsLongAsItsClipAtItsSpeed)
{
    SkillCfgWraper& skill = AddSkill(unit, SkillType::NormalAttack, Row(ReleaseType::Normal));
    for (const auto& [speed, update] : {std::pair(1.0f, 6), {2.0f, 4}})
    {
        // AddSkill returned the very object that is released, so a new speed counts from the next
        // attack on. Of the 6 updates at speed 1, 4 shrink with the speed and 2 don't: 4 / 2 + 2 =
        // 4 at speed 2.
        skill.Speed = speed;
        unit.SendEvent(CharacterEvent::NormalAttack);
        EXPECT_EQ(ClipOf(unit), "attack") << "it begins at once";
        EXPECT_EQ(unit.skillControl->GetCurrent().get(), &skill);
        EXPECT_EQ(UpdatesUntil(unit, CharacterEvent::Stop), update);
        EXPECT_EQ(unit.skillControl->GetCurrent(), nullptr);
    }
}

TEST_F(AttackAgentTest, ChantsAndGuidedSkillsLoopInRealTime)
{
    for (const auto type : {ReleaseType::Chant, ReleaseType::Guide})
    {
        // The loop of 1 s ignores the game speed, the clips follow it. It begins at update 4 in
        // both cases. At speed 1 a step is 0.125 s, so the loop needs 8 + 1 updates and ends at
        // 13; at speed 2 a step is 0.0625 s, so it needs 16 + 1 and ends at 21. The release clip
        // takes 3 updates either way.
        for (const auto& [gameSpeed, release] : {std::pair(1.0f, 13), {2.0f, 21}})
        {
            engine::Clock::SetTimeScale(gameSpeed);
            Character& caster = AddFighter();
            AddSkill(caster, SkillType::AutoSkill, Row(type));
            caster.skillControl->GetSkillBox()->ActiveAutoSkill();
            caster.skillControl->GetSkillBox()->UpdateCD(Frame);
            ASSERT_TRUE(caster.skillControl->GetSkillBox()->IsAutoSkillActive());
            caster.SendEvent(CharacterEvent::AutoSkillAttack);
            int update = 0;
            std::string clips = ClipOf(caster);
            // The limit of 50 keeps a skill that never ends from hanging the test.
            while (StateOf(caster) == CharacterEvent::AutoSkillAttack && update < 50)
            {
                Step(Frame / gameSpeed);
                ++update;
                // Adds an entry only when the clip changes, with the number of the update that
                // changed it. The check comes after the step, so the idle clip that follows the
                // skill is still noted.
                if (!clips.ends_with(ClipOf(caster)))
                {
                    clips += " " + std::to_string(update) + ":" + ClipOf(caster);
                }
            }
            EXPECT_EQ(clips, "skill01 4:loop " + std::to_string(release) + ":release " + std::to_string(release + 3) +
                                 ":idle");
        }
    }
}

TEST_F(AttackAgentTest, ALoopEndsEarlyWhenNobodyIsLeftOrTheCasterCantGoOn)
{
    using Reason = std::function<RemovalAction()>;
    // Each reason returns what takes it back. Removing the monster can't be undone, so it comes
    // last and returns an empty action, which is called like the others.
    const Reason reasons[] = {
        [&] { return unit.statusControl->AddStatus(RoleStatusEnum::DIZZY); },
        [&] { return unit.statusControl->AddStatus(RoleStatusEnum::SILENCE); },
        [&]
        {
            battle.units.RemoveUnit(monster);
            return RemovalAction();
        },
    };
    AddSkill(unit, SkillType::BeginBattleSkill, Row(ReleaseType::Chant));
    for (const Reason& reason : reasons)
    {
        unit.SendEvent(CharacterEvent::BeginBattleSkill);
        const RemovalAction end = reason();
        // Update 4 is where the chant above enters its loop, so here the loop isn't shown for even
        // one frame.
        EXPECT_EQ(UpdatesUntil(Plays(unit, "release")), 4) << "in the frame in which the loop would begin";
        end();
        // Lets the release clip run out, so that the next reason meets a unit that can start
        // again.
        UpdatesUntil(unit, CharacterEvent::Stop);
    }
}

TEST_F(AttackAgentTest, AStyleThatNobodyKnowsEndsAtOnce)
{
    AddSkill(unit, SkillType::NormalAttack, Row(static_cast<ReleaseType>(3)));
    unit.SendEvent(CharacterEvent::NormalAttack);
    EXPECT_EQ(StateOf(unit), CharacterEvent::Stop);
    // The second attempt shows that the first left nothing behind that would block an attack. No
    // step is needed: the release ends within SendEvent.
    unit.SendEvent(CharacterEvent::NormalAttack);
    EXPECT_EQ(StateOf(unit), CharacterEvent::Stop);
}

/// What a release sets off can end it in the midst of its own tick.
TEST_F(AttackAgentTest, AReleaseThatItsUnitHasLeftStartsNothingMore)
{
    AddSkill(unit, SkillType::NormalAttack, Row(ReleaseType::Normal));
    // The event sent from within the release, then the state and the clip that must follow. Death
    // stands last because the unit doesn't come back from it.
    const std::tuple<CharacterEvent, CharacterEvent, const char*> answers[] = {
        {CharacterEvent::ForceIdle, CharacterEvent::Stop, "idle"},
        {CharacterEvent::Stop, CharacterEvent::NormalAttack, "attack"}, // means nothing to it
        {CharacterEvent::Hurt, CharacterEvent::Hurt, "hit"},
        {CharacterEvent::Die, CharacterEvent::Die, "die"},
    };
    // Captured by reference and changed in each round, so one listener serves all the cases.
    CharacterEvent answer{};
    std::vector<eTriggerDataType> heard;
    OnRelease(
        [&](eTriggerDataType type)
        {
            heard.push_back(type);
            unit.SendEvent(answer);
        });
    for (const auto& [event, state, clip] : answers)
    {
        SCOPED_TRACE(EnumName(event));
        // The ignored Stop lets its attack run on after the checks; whatever that reported must
        // not count for the next round.
        heard.clear();
        answer = event;
        unit.SendEvent(CharacterEvent::NormalAttack);
        EXPECT_EQ(StateOf(unit), state);
        EXPECT_EQ(ClipOf(unit), clip);
        EXPECT_THAT(heard, testing::ElementsAre(eTriggerDataType::SKILL_BEGAN_RELEASE));
        if (state != CharacterEvent::Die)
        {
            UpdatesUntil(unit, CharacterEvent::Stop);
        }
    }
}
