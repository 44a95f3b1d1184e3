/*
 * Runs magic skills against the real tables and follows their course in time: who is hidden, who
 * is frozen, when a creature appears and when everything returns to normal. DoMagic starts one,
 * and Run moves the battle on in frames of 0.05 seconds, so the checks between the runs form a
 * timeline. The fixture's hooks record the countdown in shown and isTimeShown. Tests that change a
 * table row put it back themselves.
 */
#include "battle/skills/MagicMgr.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "battle_skills/SkillTest.h"
#include "tables/battle/BattleTables.h"

namespace
{
class MagicMgrTest : public SkillTest
{
protected:
    MagicMgrTest()
    {
        // The three units are members, so they already exist when the magic is set up here.
        battle.magic.Init();
        BattleHooks& hooks = BattleHooks::Instance();
        hooks.updateMagicTime = [this](int32_t seconds) { shown.push_back(seconds); };
        hooks.closeMagicTime = [this] { isTimeShown = false; };
        hooks.startMagicTime = [this] { isTimeShown = true; };
    }
    ~MagicMgrTest() override
    {
        // Cleaned up while the hooks still point to this fixture. They capture this, so they must
        // be replaced before the object is gone.
        battle.magic.Clean();
        BattleHooks::Instance() = m_hooks;
    }

    void DoMagic(int32_t id)
    {
        Row row = RowOf(SkillType::MagicSkill);
        row.Id = id;
        const Skill skill = Make(row);
        skill->SkillLevel = 1;
        battle.magic.DoMagic(hero, &monster, skill);
    }
    /// As the battle does it in each frame.
    void Run(float seconds)
    {
        // Rounding keeps a frame from being lost when a product such as 3.8f * 20 falls just below
        // a whole number.
        for (int32_t i = 0; i < std::lround(seconds * 20); ++i)
        {
            battle.stageEffects.OnUpdate();
            Step(0.05f);
        }
    }
    // The monster stands for all opponents here: magic that stops the fight sets its Paused
    // status.
    bool IsFrozen() const { return battle.statusPool.GetStatus(monster, CharacterStatus::Paused); }
    Character* Summon() const
    {
        const UnitList summons = battle.units.getSummonUnitList(ePlayerCamp::Me);
        return summons.empty() ? nullptr : summons.front();
    }

    static constexpr int32_t Strikes = 60200101;
    static constexpr int32_t Summons = 60200201;
    static constexpr int32_t Assists = 60200301;

    Character& hero = AddUnit(ePlayerCamp::Me, ePlayerType::MAINPLAYER);
    Character& friendOfHero = AddHero(-1);
    Character& monster = AddMonster(5);
    std::vector<int32_t> shown;
    bool isTimeShown = false;

private:
    // Initialised before the constructor's body installs its own functions, so this copy holds the
    // hooks as they were.
    const BattleHooks m_hooks = BattleHooks::Instance();
};
} // namespace

TEST_F(MagicMgrTest, StrikingWeaponsNeedNoMagic)
{
    DoMagic(Strikes);
    EXPECT_FALSE(battle.magic.IsMagicDoing(hero));
    EXPECT_FALSE(battle.magic.IsInMagic());
}

TEST_F(MagicMgrTest, ACreatureFightsInPlaceOfTheHeroes)
{
    DoMagic(Summons);
    EXPECT_TRUE(battle.magic.IsMagicDoing(hero));
    // From the first moment the friend is hidden and the monster frozen, while the hero stays
    // visible to cast.
    EXPECT_TRUE(friendOfHero.IsHide && !hero.IsHide && IsFrozen());
    Run(3.8f);
    // The creature is missing at 3.8 seconds and there at 4. The hero is hidden by 4.3, and the
    // freeze has ended by 5.6.
    EXPECT_FALSE(Summon());
    Run(0.2f);
    ASSERT_TRUE(Summon());
    EXPECT_FALSE(hero.IsHide);
    Run(0.3f);
    EXPECT_TRUE(hero.IsHide && IsFrozen());
    Run(1.3f);
    EXPECT_FALSE(IsFrozen());

    // Refers to the creature's own values, so it is used only up to its death below.
    FightForce& sheet = Summon()->Force();
    sheet.life = sheet.curLife = 1000;
    Run(0.1f); // two frames, of which every second one counts
    // One counted frame costs 4 of 1000, which is 0.4 percent of full life.
    EXPECT_EQ(sheet.curLife, 996);
    sheet.life = sheet.curLife = 10;
    Run(0.1f);
    // 0.4 percent of 10 would be 0.04, so the minimum of 1 applies.
    EXPECT_EQ(sheet.curLife, 9) << "at least 1";

    sheet.curLife = 1;
    Run(0.2f);
    EXPECT_FALSE(Summon());
    // The creature's death doesn't bring the heroes back at once. The magic goes on for a while
    // and ends within the next 2.1 seconds.
    EXPECT_TRUE(hero.IsHide && battle.magic.IsInMagic());
    Run(2.1f);
    EXPECT_FALSE(hero.IsHide || friendOfHero.IsHide || battle.magic.IsInMagic());
    EXPECT_TRUE(battle.statusPool.IsAttackable(friendOfHero));
}

TEST_F(MagicMgrTest, ItEndsWithItsCaster)
{
    DoMagic(Summons);
    Run(2);
    BattleEventControl::MemberDead(friendOfHero);
    EXPECT_TRUE(IsFrozen()) << "not with others";
    BattleEventControl::MemberDead(hero);
    // The caster's death lifts the freeze immediately, without a frame in between, but the friend
    // returns only between 1.7 and 1.9 seconds later.
    EXPECT_FALSE(IsFrozen());
    Run(1.7f);
    EXPECT_TRUE(friendOfHero.IsHide);
    Run(0.2f);
    EXPECT_FALSE(friendOfHero.IsHide);
    Run(0.2f);
    EXPECT_FALSE(battle.magic.IsInMagic());
    Run(2);
    // By now 6.1 seconds have passed since the start, well beyond the 4 at which the creature
    // would have come.
    EXPECT_FALSE(Summon());
}

TEST_F(MagicMgrTest, WithoutACreatureTheHeroesComeBack)
{
    // The row is changed in place in the loaded table, so the old value has to be put back at the
    // end. An ASSERT in between would return from the test before that happens.
    auto& row = const_cast<CONFIG_battle::magicCfg&>(*MagicConfigMgr::GetById(std::to_string(Summons)));
    const std::string original = std::exchange(row.summonId, "nobody");
    DoMagic(Summons);
    Run(6.2f);
    EXPECT_FALSE(friendOfHero.IsHide || hero.IsHide || IsFrozen() || battle.magic.IsInMagic());
    row.summonId = original;
}

TEST_F(MagicMgrTest, AWeaponHelpsForAWhileInItsOwnScene)
{
    auto& row = const_cast<CONFIG_battle::magicCfg&>(*MagicConfigMgr::GetById(std::to_string(Assists)));
    const float original = std::exchange(row.duration, 3);
    DoMagic(Assists);
    EXPECT_TRUE(isTimeShown);
    Run(0.4f);
    EXPECT_EQ(battle.skillMask.SceneChangeCount, 0);
    // The scene changes between 0.4 and 0.6 seconds after the start, not together with the timer,
    // which shows at once.
    Run(0.2f);
    EXPECT_EQ(battle.skillMask.SceneChangeCount, 1);
    Run(2.6f);
    // A duration of 3 is reported once per second down to 0. The magic outlasts the last report,
    // being still on at 3.2 seconds and over at 3.6.
    EXPECT_EQ(shown, (std::vector<int32_t>{3, 2, 1, 0}));
    EXPECT_TRUE(battle.magic.IsMagicDoing(hero));
    Run(0.4f);
    EXPECT_FALSE(battle.magic.IsInMagic() || isTimeShown);
    EXPECT_EQ(battle.skillMask.SceneChangeCount, 0);

    DoMagic(Assists);
    // Dismissed before the scene change was due. The count must neither rise later nor drop below
    // 0 by undoing a change that never took place.
    battle.magic.DismissAllMagic();
    Run(0.1f);
    EXPECT_FALSE(battle.magic.IsInMagic());
    EXPECT_EQ(battle.skillMask.SceneChangeCount, 0) << "the scene hadn't changed yet";
    row.duration = original;
}
