/*
 * Builds test battles from the values of a component and enters them. On waking, a component has
 * the client started and passes its Init as the callback; Init prepares the level, turns model ids
 * into roles and puts them into the teams of the current battle. EnterBattle comes last, when the
 * level data and the teams are in place. If the tables lack the level, Init returns early and no
 * battle is entered.
 */
#include "battle/flow/TestBattles.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceFactory.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/StartClientFor.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/ViewTypes.h"

#include <algorithm>

using CONFIG_role::RoleCfg;
using Team = BattleRoleControl::Team;

namespace
{

constexpr int32_t MagicLevelOfBoth = 2; // where two teams meet

std::shared_ptr<tagMagicData> MakeMagic(int32_t id, int32_t level)
{
    // Ids below 1 mean no magic, and the callers then pass on a null pointer. The level travels as
    // text, so 2 becomes "2".
    return id >= 1 ? tagMagicData::CreateMagicItem(id, {{ItemBag::Magic_Level, std::to_string(level)}}) : nullptr;
}

struct Strength
{
    int32_t attack = 0;
    int32_t life = 0;
    int32_t energy = 0;
};

/// None for an id of 0 and for a model that is no role's.
BattleRoleControl::Role MakeRole(int32_t modelId, int32_t position, const Strength& strength, const tagMagicData* magic)
{
    const RoleCfg::Pointer row = modelId > 0 ? RoleCfg::FindForm(modelId, 1) : nullptr;
    if (!row)
    {
        return nullptr;
    }
    // Place 0 belongs to the main role; heroes get 1 to 4 from MakeTeam.
    const bool isMainPlayer = position == 0;
    const auto sheet = FightForceFactory::CreateRoleFightForce(*row);
    sheet->attackEnergy = 50;
    // The one attack value goes to the kind that the row's attackType names: with 300 and type 1,
    // physiqueAttack is 0 and spiritAttack is 300. A type other than 0 and 1 leaves both at 0.
    sheet->physiqueAttack = row->attackType == 0 ? strength.attack : 0;
    sheet->spiritAttack = row->attackType == 1 ? strength.attack : 0;
    sheet->energyReceive = 240;
    sheet->energyTrans = 50;
    // Life starts full, while energy starts at the given value out of 1000.
    sheet->curLife = sheet->life = strength.life;
    sheet->curEnergy = strength.energy;
    sheet->energy = 1000;
    sheet->starLevel = 4;
    sheet->struckEnergy = isMainPlayer ? 20 : 100;
    sheet->critical = isMainPlayer ? sheet->critical : 900;
    // Comes after the values above are set, so it sees the test's numbers and not the factory's.
    sheet->CalcuPercent();
    return std::make_shared<BattleRoleData>(*row, isMainPlayer, position, sheet, magic);
}

/// The main role and his heroes; places without a unit are left out.
Team MakeTeam(int32_t mainUnit, const Strength& mainStrength, const std::vector<int32_t>& heroes,
              const Strength& heroStrength, const tagMagicData* magic)
{
    constexpr size_t MostHeroes = 4;
    Team team{MakeRole(mainUnit, 0, mainStrength, magic)};
    // Ids past the fourth are ignored. The place is the index plus 1 even where an earlier id
    // gives no role: if the second of three ids is 0, the others still get places 1 and 3.
    for (size_t i = 0; i < std::min(heroes.size(), MostHeroes); ++i)
    {
        team.push_back(MakeRole(heroes[i], static_cast<int32_t>(i) + 1, heroStrength, magic));
    }
    // With the nulls gone, callers may dereference each entry; the team can end up empty.
    std::erase(team, nullptr);
    return team;
}

void SetCareers(const Team& team, eCareerType main, const std::vector<eCareerType>& heroes)
{
    for (const BattleRoleControl::Role& role : team)
    {
        // Uses the place and not the index in the team, since MakeTeam has closed the gaps: place
        // 3 reads heroes[2] even if it is the second entry. For place 0 the subtraction wraps
        // round to a huge number, which is not used, as the main role takes the other branch.
        const size_t hero = static_cast<size_t>(role->Position) - 1;
        const eCareerType career = role->IsMainPlayer ? main : hero < heroes.size() ? heroes[hero] : eCareerType::None;
        role->m_FightForce->careerType = static_cast<int32_t>(career);
    }
}

/// The level's battle, without drops, plots and a result. None when the tables lack the level.
Battle* BeginTest(int32_t levelId)
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    if (!level)
    {
        return nullptr;
    }
    BattleDataMgr::Instance().SetBattleItem({});
    BattleDataMgr::Instance().SetBattleData(*level, 0);
    Battle& battle = Battle::Current();
    battle.info.PlotDesc = "0,0";
    battle.info.NoNeedShowBattleResult = true;
    return &battle;
}

// Reaches the units that are in the player list at the time of the call; those that join later
// keep their own waits.
void SlowAutoSkills(const Battle& battle, float seconds)
{
    for (const engine::Ref<Character>& unit : battle.units.GetPlayerList())
    {
        for (const SkillControl::Skill& skill : unit->skillControl->GetSkillsWithType(SkillType::AutoSkill))
        {
            skill->ChangeCdTime(seconds);
        }
    }
}

} // namespace

// Names and members are paired by hand, and several differ: "level" is MapId and "autoSkillDelay"
// is AutoSkillReduceCd.
COMPONENT_TYPE(TestBattlePVEData)
{
    using This = TestBattlePVEData;
    type.Field("level", &This::MapId)
        .Field("mainUnit", &This::MainUnitID)
        .Field("magic", &This::MagicID)
        .Field("magicLevel", &This::MagicLevel)
        .Field("mainAttack", &This::MainUnitAttack)
        .Field("mainLife", &This::MainUnitLife)
        .Field("mainEnergy", &This::MainUnitEnergy)
        .Field("heroes", &This::HeroUnitIDList)
        .Field("heroAttack", &This::HeroUnitAttack)
        .Field("heroLife", &This::HeroUnitLife)
        .Field("heroEnergy", &This::HeroUnitEnergy)
        .Field("autoSkillDelay", &This::AutoSkillReduceCd);
}

void TestBattlePVEData::OnWake()
{
    StartClientFor(*this, [this] { Init(); });
}

void TestBattlePVEData::Init()
{
    Battle* battle = BeginTest(MapId);
    if (!battle)
    {
        return;
    }
    battle->info.battleMode = eBattleMode::PVE_DEMO_TEST;
    const auto magic = MakeMagic(MagicID, MagicLevel);
    for (const BattleRoleControl::Role& role :
         MakeTeam(MainUnitID, {MainUnitAttack, MainUnitLife, MainUnitEnergy}, HeroUnitIDList,
                  {HeroUnitAttack, HeroUnitLife, HeroUnitEnergy}, magic.get()))
    {
        // This line and the next replace earlier values of the sheet: attackEnergy was 50 for
        // everyone and becomes 500 for heroes.
        role->m_FightForce->level = 1;
        role->m_FightForce->attackEnergy = role->IsMainPlayer ? 50 : 500;
        battle->teams.AddRoleDataToOurTeam(0, role);
    }
    // Zero or less leaves the waits alone. Otherwise the change is made when BEGIN fires; seconds
    // is copied, so the handler does not need this component.
    if (AutoSkillReduceCd > 0)
    {
        battle->events.Register(BattleEvent::BEGIN,
                                [battle, seconds = AutoSkillReduceCd] { SlowAutoSkills(*battle, seconds); });
    }
    BattleDataMgr::Instance().EnterBattle(MapId, GameSceneType::MainCity);
}

// Here "Life" in a name stands for an HP member and "Energy" for an SP member.
COMPONENT_TYPE(TestBattlePVPData)
{
    using This = TestBattlePVPData;
    type.Field("player", &This::PlayerID)
        .Field("playerMagic", &This::PlayerMagicID)
        .Field("playerLife", &This::PlayerHP)
        .Field("playerEnergy", &This::PlayerSP)
        .Field("playerAttack", &This::PlayerAttack)
        .Field("playerCareer", &This::PlayerCareer)
        .Field("playerHeroes", &This::PlayerHeroIDList)
        .Field("playerHeroCareers", &This::PlayerHeroCareerList)
        .Field("playerHeroAttack", &This::PlayerHeroAttack)
        .Field("playerHeroLife", &This::PlayerHeroHP)
        .Field("playerHeroEnergy", &This::PlayerHeroSP)
        .Field("enemy", &This::EnemyID)
        .Field("enemyMagic", &This::EnemyMagicID)
        .Field("enemyLife", &This::EnemyHP)
        .Field("enemyEnergy", &This::EnemySP)
        .Field("enemyAttack", &This::EnemyAttack)
        .Field("enemyCareer", &This::EnemyCareer)
        .Field("enemyHeroes", &This::EnemyHeroIDList)
        .Field("enemyHeroCareers", &This::EnemyHeroCareerList)
        .Field("enemyHeroAttack", &This::EnemyHeroAttack)
        .Field("enemyHeroLife", &This::EnemyHeroHP)
        .Field("enemyHeroEnergy", &This::EnemyHeroSP);
}

void TestBattlePVPData::OnWake()
{
    StartClientFor(*this, [this] { Init(); });
}

void TestBattlePVPData::Init()
{
    constexpr int32_t Level = CopyCfgHelper::ARENA;
    // The pointer is just checked, as both team builders fetch the current battle themselves.
    if (!BeginTest(Level))
    {
        return;
    }
    InitTestPlayerUnits();
    InitTestEnemyUnits();
    BattleDataMgr::Instance().EnterBattle(Level, GameSceneType::MainCity);
}

void TestBattlePVPData::InitTestPlayerUnits()
{
    const auto magic = MakeMagic(PlayerMagicID, MagicLevelOfBoth);
    const Team team = MakeTeam(PlayerID, {PlayerAttack, PlayerHP, PlayerSP}, PlayerHeroIDList,
                               {PlayerHeroAttack, PlayerHeroHP, PlayerHeroSP}, magic.get());
    // Replaces the career that the sheet held; a hero without an entry in the list gets None.
    SetCareers(team, PlayerCareer, PlayerHeroCareerList);
    for (const BattleRoleControl::Role& role : team)
    {
        Battle::Current().teams.AddRoleDataToOurTeam(0, role);
    }
}

// Mirrors InitTestPlayerUnits with the enemy's fields, so a change to the steps of one belongs in
// the other as well.
void TestBattlePVPData::InitTestEnemyUnits()
{
    const auto magic = MakeMagic(EnemyMagicID, MagicLevelOfBoth);
    const Team team = MakeTeam(EnemyID, {EnemyAttack, EnemyHP, EnemySP}, EnemyHeroIDList,
                               {EnemyHeroAttack, EnemyHeroHP, EnemyHeroSP}, magic.get());
    SetCareers(team, EnemyCareer, EnemyHeroCareerList);
    for (const BattleRoleControl::Role& role : team)
    {
        Battle::Current().teams.AddRoleDataToEnemyTeam(0, role);
    }
}
