/*
 * Books gains and losses of energy through a unit's fightForceControl, passes them to the battle
 * hooks for display, and writes the log line for a change. Amounts come in as positive numbers and
 * get their sign here: a loss of 20 reaches UpdateSp as -20.
 */
#include "battle/rules/EnergyUtil.h"

#include "battle/BattleHooks.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/MonsterTables.h"
#include "core/GameDebug.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"

static std::string NameOf(const Character& unit)
{
    if (const auto hero = RoleCfgHelper::GetCfg(unit.TemplateId))
    {
        return hero->name;
    }
    const auto monster = MonsterHelper::Instance().GetCfg(unit.TemplateId);
    return monster ? monster->name : std::string();
}

namespace EnergyUtil
{

void OnRecoverSp(Character& target, int32_t value, bool isShown)
{
    if (value <= 0 || target.IsDie())
    {
        return;
    }
    if (isShown)
    {
        BattleHooks::Instance().showUnitSpRecover(target, value);
    }
    target.fightForceControl->UpdateSp(value);
}

void OnReduceSp(Character& target, int32_t value, const std::string& label)
{
    if (value > 0 && !target.IsDie())
    {
        target.fightForceControl->UpdateSp(-value);
        BattleHooks::Instance().showUnitSpDamage(target, value, label);
    }
}

void LogEnergy(const Character& target, const std::string& source, int32_t change)
{
    if (change != 0)
    {
        // The change must be booked before this runs, since the earlier value is worked back from
        // the current one: 80 now after a change of 30 is logged as 50 before.
        const int32_t now = target.Force().curEnergy;
        GameDebug::LogWithFormat(engine::LogKind::Information, "{0}(ID:{1}):前值:{2} 当前:{3} 变动:{4} (来源:{5}),",
                                 NameOf(target), target.Name(), now - change, now, change, source);
    }
}

} // namespace EnergyUtil
