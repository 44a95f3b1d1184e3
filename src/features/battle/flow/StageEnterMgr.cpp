/*
 * Brings units onto the field in three timed steps: an entry effect, then showing and pausing
 * them, then letting them act and calling back. The delays are registered together and count from
 * the same moment, so their order rests on their lengths. ReShow plays another effect at once,
 * without a delay.
 */
#include "battle/flow/StageEnterMgr.h"

#include "battle/Battle.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/skills/EffectTemplateLoader.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

namespace
{
constexpr const char* ENTER_EFFECT_NAME = "Common/fx_unit_show";
constexpr const char* ENTER_EFFECT_FRO_ASSIST_NAME = "Common/effect_zhuzhan";
constexpr const char* RESHOW_EFFECT_NAME = "Common/fx_500005_end_2";

void PlayEffect(Character& unit, const char* name)
{
    // Without a template there is nothing to bind, and the unit appears without an effect.
    if (engine::SceneObject* effect = EffectTemplateLoader::Load(unit, 0, name))
    {
        EffectTemplateLoader::InitBindInfo(unit, unit, *effect, "");
        effect->SetActive(true);
    }
}

void PlayEnterEffects(const UnitRefs& units)
{
    for (const engine::Ref<Character>& unit : units)
    {
        if (unit)
        {
            const bool isAssist = unit->m_playerType == ePlayerType::HIRE_ASSIST;
            PlayEffect(*unit, isAssist ? ENTER_EFFECT_FRO_ASSIST_NAME : ENTER_EFFECT_NAME);
        }
    }
}
} // namespace

void StageEnterMgr::DoEnter(const UnitRefs& units, std::function<void()> onEntered)
{
    if (!m_battle.info.LowSetting)
    {
        // The lambda holds its own copy of the list, since it runs after DoEnter has returned.
        m_battle.events.RegisterForDelay(0.1f, [units] { PlayEnterEffects(units); });
    }
    m_battle.events.RegisterForDelay(0.35f,
                                     [this, units]
                                     {
                                         m_battle.units.ShowAllUnits();
                                         // Paused from 0.35 to 0.65, the units stand in sight for
                                         // 0.3 before they act.
                                         m_battle.unitAI.PauseMutilUnit(units);
                                     });
    m_battle.events.RegisterForDelay(0.65f,
                                     [this, units, onEntered = std::move(onEntered)]
                                     {
                                         m_battle.unitAI.ResumeMutilUnit(units);
                                         // The callback is empty by default, and calling an empty
                                         // std::function would throw.
                                         if (onEntered)
                                         {
                                             onEntered();
                                         }
                                     });
}

void StageEnterMgr::ReShow(const UnitRefs& units)
{
    for (const engine::Ref<Character>& unit : units)
    {
        if (unit)
        {
            PlayEffect(*unit, RESHOW_EFFECT_NAME);
        }
    }
}
