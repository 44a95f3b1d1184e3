/*
 * Connects a level's plot tables with the running fight. The checks turn low health or a loss into
 * a plot, and GetHeroDamage reads damage from the helpers' rows. A helper's stay goes through the
 * two lists of AssistUnits: CreateRoleAssistInFighting notes who must stand aside, HideHero takes
 * them off the field, and AssistHeroEnd brings them back and notes the helper, whom the next
 * HideHero removes. So the first list has to outlive HideHero, which empties only the second.
 */
#include "story/assist/PlotSupport.h"

#include "battle/Battle.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "core/PSingleton.h"
#include "hero/RoleCfgHelper.h"
#include "story/assist/AssistHeroHelper.h"
#include "tables/plot/PlotTables.h"
#include "tables/role/RoleCfg.h"

#include <algorithm>
#include <utility>

using CONFIG_plot::AssistHeroInfo;
using CONFIG_plot::AssistInFightingPlot;
using CONFIG_plot::TriggerType;

namespace
{

struct AssistUnits : Battle_PSingleton<AssistUnits>
{
    UnitRefs hideCharacterList;         // who stands aside
    UnitRefs deleteAssistCharacterList; // who goes at the end of the plot
};

void StartPlotOf(const AssistInFightingPlot::Pointer& row)
{
    if (row && !row->triggerPlotId.empty())
    {
        Battle::Current().plots.AssistInFightingPlotStart(*row);
    }
}

void CheckHp(const Character& unit, TriggerType type)
{
    const BattleInfo& info = Battle::Current().info;
    StartPlotOf(AssistInFightingPlot::GetAssistInFightingPlot(type, unit.m_playerType == ePlayerType::MAINPLAYER,
                                                              unit.ModelId, unit.Force().HpPercent, info.CopyID,
                                                              info.CurrentRound));
}

/// He counts as fallen from then on. Hidden, or the camera would stay with him.
void TakeOffField(const engine::Ref<Character>& unit)
{
    if (!unit)
    {
        return;
    }
    unit->Hide();
    PlayerMgr& units = Battle::Current().units;
    // Those who stand aside stay listed over several plot ends, so a unit can come here again.
    // Once off the player list he is only hidden, not removed a second time.
    if (std::ranges::count(units.GetPlayerList(), unit.Get()) > 0)
    {
        units.RemoveUnit(*unit);
    }
}

/// The fight has gone on without him: he is back in his place beside the rearmost of the others.
void BringBack(Character& unit)
{
    PlayerMgr& units = Battle::Current().units;
    // With nobody left to measure from, he is revived without being moved.
    if (const Character* const other = units.GetMinXPlayer())
    {
        const BattleOffset& place = unit.embattleControl->PositionOffset;
        // Offsets of 5 for him and 2 for the other give 3, their distance in the lineup. The
        // other's present x is added below, so this holds however far the fight has moved.
        const float ahead = place.m_xp - other->embattleControl->PositionOffset.m_xp;
        engine::Vec3 position = BattlePositionHelper::GetPosition(ahead, place.m_zp);
        position.x += other->Position().x;
        BattlePositionHelper::PlaceOnField(unit, position);
    }
    units.ReviveUnit(unit);
}

} // namespace

namespace PlotSupport
{

void CheckMyHeroHp(const Character& unit)
{
    CheckHp(unit, TriggerType::MINE_HP_LOW_LIMIT);
}

void CheckEnemyHeroHp(const Character& unit)
{
    CheckHp(unit, TriggerType::ENEMY_HP_LOW_LIMIT);
}

void CheckMyTeamDie()
{
    const Battle& battle = Battle::Current();
    const auto left = static_cast<float>(battle.units.GetPlayerList().size());
    // No single unit is meant, hence false and 0. The number still on the list goes where CheckHp
    // passes the health: three left give 3.0.
    StartPlotOf(AssistInFightingPlot::GetAssistInFightingPlot(TriggerType::MINE_TEAM_DIE_NUM, false, 0, left,
                                                              battle.info.CopyID, battle.info.CurrentRound));
}

int32_t GetHeroDamage(ePlayerType type, int32_t modelId)
{
    constexpr int32_t AsUsual = -1;
    const BattleInfo& info = Battle::Current().info;
    int32_t damage = AsUsual;
    int32_t since = 0; // the latest hero to come decides, of equals the first
    for (const AssistHeroInfo::Pointer& row : AssistHeroInfo::GetAssistHeroInfoList(info.CopyID, info.CurrentRound))
    {
        const int32_t given = row->GetDamage(static_cast<BattleCommon::ePlayerType>(type), modelId);
        // A row of round 1 with 50 is replaced by one of round 3 with 80; another of round 3 with
        // 70 then changes nothing, as 3 > 3 is false.
        if (given != AsUsual && (damage == AsUsual || row->assistRound > since))
        {
            damage = given;
            since = row->assistRound;
        }
    }
    return damage;
}

void CreateRoleAssistInFighting(const std::string& assistHero)
{
    const AssistHeroInfo::Pointer row = AssistHeroHelper::Instance().Create(assistHero);
    // A hero who was only stored for later has no row yet either, so nobody stands aside for him.
    if (!row || !row->NeedHideHero())
    {
        return;
    }
    for (const engine::Ref<Character>& unit : Battle::Current().units.GetPlayerList())
    {
        if (unit && unit->m_playerType != ePlayerType::MAINPLAYER && unit->TemplateId != assistHero)
        {
            AssistUnits::Instance().hideCharacterList.push_back(unit);
        }
    }
}

void CreateCacheAssist()
{
    AssistHeroHelper::Instance().CreateCacheAssist();
}

void AssistHeroEnd(const std::string& assistHero)
{
    Battle& battle = Battle::Current();
    const auto role = RoleCfgHelper::GetCfg(assistHero);
    Character* const helper = role ? battle.units.GetRoleByModelId(role->modelId, ePlayerCamp::Me) : nullptr;
    AssistUnits& assist = AssistUnits::Instance();
    // Without a helper of this model in the table for this level and round, the unit found stays
    // on the field.
    if (helper && AssistHeroInfo::CheckHasAssistHero(battle.info.CopyID, battle.info.CurrentRound, role->modelId))
    {
        assist.deleteAssistCharacterList.emplace_back(helper);
    }
    // Emptied here, or HideHero at the end of this plot would take them off again.
    for (const engine::Ref<Character>& unit : std::exchange(assist.hideCharacterList, {}))
    {
        if (unit)
        {
            BringBack(*unit);
        }
    }
}

void HideHero()
{
    AssistUnits& assist = AssistUnits::Instance();
    for (const engine::Ref<Character>& unit : assist.hideCharacterList)
    {
        TakeOffField(unit);
    }
    for (const engine::Ref<Character>& unit : std::exchange(assist.deleteAssistCharacterList, {}))
    {
        TakeOffField(unit);
    }
}

} // namespace PlotSupport
