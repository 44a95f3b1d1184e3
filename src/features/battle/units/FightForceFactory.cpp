/*
 * Builds the FightForce of a unit by copying fields from one or more sources, then setting what a
 * copy alone can't give: the attack range, the current life and energy, and the attack split by
 * kind. The role and monster makers end in Finish, which parses the energy factors and then lets
 * CalcuPercent run over the completed values. The summon maker calls CalcuPercent itself, after it
 * has mixed the row with the summoner's sheet. A new sheet is allocated on each call.
 */
#include "battle/units/FightForceFactory.h"

#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/MonsterTables.h"
#include "hero/AttributeHelper.h"
#include "playerdata/HeroRecords.h"
#include "tables/CellParsers.h"
#include "tables/role/RoleCfg.h"
#include "util/BeanCopyUtil.h"
#include "util/Numbers.h"

#include <algorithm>

using CONFIG_battle::Monster;
using CONFIG_battle::Summon;
using CONFIG_role::RoleCfg;

namespace
{
/// The later one goes before the earlier, where both have an attribute.
template <class... Sources>
std::shared_ptr<FightForce> FillFrom(const Sources&... sources)
{
    // The fold over the comma runs from left to right, so the order of the arguments decides who
    // wins. Put the general source, such as the table row, first and the unit's own data after it.
    auto sheet = std::make_shared<FightForce>();
    (BeanCopyUtil::Copy(*sheet, sources), ...);
    return sheet;
}

// Without a state the unit starts with full life and keeps the energy that was copied. With one, a
// maximum below 1 counts as not given: maxLife 0 keeps the sheet's life, while curLife is taken as
// it is.
void SetState(FightForce& sheet, const CurAttrData* state)
{
    if (!state)
    {
        sheet.curLife = sheet.life;
        return;
    }
    sheet.curLife = state->curLife;
    sheet.life = state->maxLife >= 1 ? state->maxLife : sheet.life;
    sheet.curEnergy = state->curEnergy;
    sheet.energy = state->maxEnergy >= 1 ? state->maxEnergy : sheet.energy;
}

void Finish(FightForce& sheet, const std::string& energyTransFactor)
{
    // CalcuPercent stays last, so that it sees the final values; a field changed after Finish is
    // not taken into account by it.
    sheet.energyTransFactorList = FightForceFactory::createTransFactorList(energyTransFactor);
    sheet.CalcuPercent();
}

/// Monsters have one attack, of one kind.
void SetAttack(FightForce& sheet, const Monster& monster)
{
    // Both attacks are written, so nothing copied earlier survives in the other one. An Attack of
    // 120 gives 120 and 0 for the physical kind, and 0 and 120 for any other.
    const bool isPhysical = monster.attackType == static_cast<int32_t>(EAttackType::Physical);
    sheet.physiqueAttack = isPhysical ? monster.Attack : 0;
    sheet.spiritAttack = isPhysical ? 0 : monster.Attack;
    sheet.NormalAttackRange = BattlePositionHelper::GetRange(static_cast<float>(monster.AttackRange));
}
} // namespace

namespace FightForceFactory
{

std::shared_ptr<FightForce> CreateRoleFightForce(const RoleCfg& role)
{
    const auto sheet = FillFrom(role);
    if (const auto attributes = AttributeHelper::ParseAttrInfo2Obj<AttrData>(role.attrData))
    {
        BeanCopyUtil::Copy(*sheet, *attributes); // all of them: what the text doesn't name, he doesn't have
    }
    sheet->NormalAttackRange = BattlePositionHelper::GetAttackRange(*sheet, role.positionType);
    // Has to follow the copy of the parsed attributes, which may have replaced the life that came
    // from the role.
    sheet->curLife = sheet->life;
    Finish(*sheet, role.energyTransFactor);
    return sheet;
}

std::shared_ptr<FightForce> CreateRoleFightForce(const AttrData& attributes, const RoleBaseInfo& base,
                                                 const CurAttrData* state, const RoleCfg& role)
{
    const auto sheet = FillFrom(role, attributes, base);
    SetState(*sheet, state);
    sheet->NormalAttackRange = BattlePositionHelper::GetAttackRange(*sheet, role.positionType);
    // Has to follow SetState, which may bring less energy than a fight starts with. With an
    // initEnergy of 50, 20 left over becomes 50, and 80 stays 80.
    sheet->curEnergy = std::max(sheet->curEnergy, sheet->initEnergy);
    Finish(*sheet, role.energyTransFactor);
    return sheet;
}

std::shared_ptr<FightForce> CreateMonsterFightForce(const Monster& monster)
{
    const auto sheet = FillFrom(monster);
    sheet->curLife = sheet->life;
    SetAttack(*sheet, monster);
    Finish(*sheet, monster.energyTransFactor);
    return sheet;
}

std::shared_ptr<FightForce> CreateMonsterFightForce(const AttrData& attributes, const RoleBaseInfo& base,
                                                    const CurAttrData* state, const Monster& monster)
{
    const auto sheet = FillFrom(monster, attributes, base);
    SetState(*sheet, state);
    SetAttack(*sheet, monster);
    sheet->curEnergy = std::max(sheet->curEnergy, sheet->initEnergy);
    Finish(*sheet, monster.energyTransFactor);
    return sheet;
}

std::shared_ptr<FightForce> CreateSummonFightForce(const Character& grantor, const Summon& summon)
{
    // The shares are taken from the summoner's sheet as it is at this moment; its later changes
    // don't reach the summon.
    const FightForce& summoner = grantor.Force();
    // What it has of its own, and its share of the summoner's.
    const auto sum = [](float own, float rate, auto summoners)
    { return ToInt(own + rate * static_cast<float>(summoners)); };
    const auto attack = [&](EAttackType type, int32_t summoners)
    {
        // Only the attack of the summon's own kind is worked out, and the other is 0. With 100 of
        // its own, a rate of 0.5 and a summoner's 300, it gets 250.
        const bool isItsKind = summon.attackType == static_cast<int32_t>(type);
        return isItsKind ? sum(summon.MonsterAttack, summon.HeroAttackRate, summoners) : 0;
    };

    const auto sheet = FillFrom(summon);
    sheet->NormalAttackRange = BattlePositionHelper::GetRange(static_cast<float>(summon.AttackRange));
    // Uses the summoner's life and not its curLife, so a wounded summoner gives the same share. It
    // is done apart from sum to convert to 64 bits.
    sheet->life = ToInt<int64_t>(summon.MonsterLife + summon.HeroLifeRate * static_cast<float>(summoner.life));
    sheet->curLife = sheet->life;
    sheet->physiqueAttack = attack(EAttackType::Physical, summoner.physiqueAttack);
    sheet->spiritAttack = attack(EAttackType::Magic, summoner.spiritAttack);
    // Replaces the physiqueDef that the row has under the same name; the same goes for spiritDef
    // below.
    sheet->physiqueDef = sum(summon.MonsterPhysicalDefense, summon.HeroPhysicalDefenseRate, summoner.physiqueDef);
    sheet->spiritDef = sum(summon.MonsterMagicDefense, summon.HeroMagicDefenseRate, summoner.spiritDef);
    sheet->CalcuPercent();
    return sheet;
}

std::shared_ptr<FightForce> CreateNoneFightForce()
{
    // A sheet with nothing but default values, so the caller gets an object and not null.
    return std::make_shared<FightForce>();
}

// Keeps the order of the text and its duplicates: "2|30|30" gives 2, 30, 30.
std::vector<int32_t> createTransFactorList(std::string_view text)
{
    std::vector<int32_t> bands;
    for (const std::string_view piece : SplitCell(text, '|'))
    {
        bands.push_back(ParseInt(piece));
    }
    return bands;
}

} // namespace FightForceFactory
