/*
 * Lets units built from the real content tables cast each skill they own and measures how long
 * they stay in its state. MakeHero and MakeMonster build them through the game's own creators, and
 * FramesIn then runs the battle frame by frame. Broken content shows in two ways: a count of 0
 * means that the state was never entered, one of 300 that it was never left.
 */
#include "battle/actions/AnimatorControl.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/HeroCreator.h"
#include "battle/units/MonsterCreator.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerCreator.h"
#include "battle/units/PlayerMgr.h"
#include "hero/RoleCfgHelper.h"
#include "support/BattleTest.h"

/// The units of the content, with their models, clips and skills.
class CastTest : public BattleTest
{
protected:
    CastTest() { battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>()); }

    Character& MakeHero(const std::string& templateId)
    {
        // The first digit of the id decides: 100001_1 becomes a main player, 201001_1 a hero. This
        // chooses the creator below and is also passed on in the role's data.
        const bool isMainPlayer = templateId.starts_with('1');
        // GetCfg's result is used unchecked, so the id must exist in the tables.
        BattleRoleData role(*RoleCfgHelper::GetCfg(templateId), isMainPlayer, 0, nullptr, nullptr);
        // Has to be set before the creators below are given the role.
        role.MagicData = std::make_shared<ArmyMagic>(602001, 1);
        return *(isMainPlayer ? PlayerCreator::create(battle, role, nullptr, true) : HeroCreator::create(battle, role));
    }
    Character& MakeMonster(const std::string& id)
    {
        // A copy of the table's row, so whatever happens to this monster's data leaves the table
        // as it was.
        const auto row = std::make_shared<CONFIG_battle::Monster>(*MonsterHelper::Instance().GetCfg(id));
        Character& monster = *MonsterCreator::CreateMonster(battle, BattleMonsterData{row->Id, 0, 0, row, {}});
        // The monster is entered among the battle's units here; for heroes no such call is made.
        battle.units.addMonster(monster);
        return monster;
    }
    /// Frames until the state is over; 300 when it doesn't end.
    int FramesIn(const Character& unit, CharacterEvent state)
    {
        int frames = 0;
        for (; frames < 300 && unit.animatorControl->GetCurrentState() == state; ++frames)
        {
            // The units are updated first, then the frame is stepped, in the same order for every
            // frame.
            battle.units.OnUpdate();
            Step();
        }
        return frames;
    }
};

/// A unit that hangs in one of its skills would do nothing more in its fight.
TEST_F(CastTest, EveryUnitPerformsItsSkillsToTheEnd)
{
    // The event that starts a skill is also the name of the state it leads to, so one value serves
    // both SendEvent and FramesIn.
    const std::pair<SkillType, CharacterEvent> skills[] = {
        {SkillType::EnterSkill, CharacterEvent::Enter},
        {SkillType::StartSkill, CharacterEvent::BattleStartSkill},
        {SkillType::BeginBattleSkill, CharacterEvent::BeginBattleSkill},
        {SkillType::NormalAttack, CharacterEvent::NormalAttack},
        {SkillType::AutoSkill, CharacterEvent::AutoSkillAttack},
        {SkillType::UniqueSkill, CharacterEvent::UniqueSkillAttack},
        {SkillType::MagicSkill, CharacterEvent::Magic},
    };
    std::vector<Character*> cast;
    for (const char* hero : {"100001_1", "100002_1", "100003_1", "100004_1", "100005_1", "201001_1", "202001_1",
                             "203001_1", "204001_1", "205001_1"})
    {
        cast.push_back(&MakeHero(hero));
    }
    for (const char* monster : {"3010011", "3020011", "3030011", "3090011"})
    {
        cast.push_back(&MakeMonster(monster));
    }
    for (Character* unit : cast)
    {
        unit->Force().curLife = unit->Force().life = 1000000000; // nobody falls
        // Heroes were added first and monsters last, so back() is a monster and front() a hero.
        // Changing that order would give units a target on their own side.
        unit->targetControl->SetTarget(unit->m_playerCamp == ePlayerCamp::Me ? cast.back() : cast.front());
    }

    int performed = 0;
    for (Character* unit : cast)
    {
        SCOPED_TRACE(unit->TemplateId);
        SkillBox& box = *unit->skillControl->GetSkillBox();
        // Makes the auto skill ready with the same calls in the same order as the chant test of
        // AttackAgent.
        box.ActiveAutoSkill();
        box.UpdateCD(1);
        box.IsAutoSkillActive();
        for (const auto& [type, event] : skills)
        {
            // Not every unit has every kind of skill; those it lacks are passed over and not
            // counted.
            if (unit->skillControl->GetSkillWithType(type))
            {
                SCOPED_TRACE(EnumName(type));
                ++performed;
                // Ends what the skill before it may have left, so each one starts from the same
                // state.
                unit->SendEvent(CharacterEvent::ForceIdle);
                // The entrance starts from a hidden unit, the other skills from a visible one.
                unit->SendEvent(type == SkillType::EnterSkill ? CharacterEvent::Hide : CharacterEvent::None);
                unit->SendEvent(event);
                const int frames = FramesIn(*unit, event);
                EXPECT_GT(frames, 0);
                EXPECT_LT(frames, 300);
            }
        }
    }
    // Guards against a test that passes because it found nothing to cast. 14 units with 7 kinds
    // each could give 98 at most, and more than 40 must have run.
    EXPECT_GT(performed, 40);
}
