/*
 * Collects a role's bonds and hands them to the panel. `InitView` has to register the panel before
 * `FireData` can draw; `FireData` then fetches the current role itself and passes the finished
 * list on. Panel and role are kept in the one instance that the static methods share.
 */
#include "hero/bonds/HeroFetterLogic.h"

#include "core/ScriptOverride.h"
#include "hero/bonds/FetterHeroAndHero.h"
#include "hero/bonds/FetterWithSteps.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/HeroFetterPanel.h"
#include "hero/bonds/MagicEquipFetterDataHolder.h"
#include "hero/panel/RoleLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"

namespace
{

/// Each at its present step, else at its first one.
void AddFettersWithSteps(int32_t modelId, FetterMagicEquipCfgType type, FetterList& bonds)
{
    const auto& table = FetterMagicEquipConditionCfgHelper::Instance();
    for (const auto& first : table.GetUnlockCfgs(modelId, type))
    {
        // `DictKey` is the same for all steps of a bond, so the first step's key also finds the
        // progress of a higher one.
        const auto active = MagicEquipFetterDataHolder::Instance().ActiveStep(type, first->DictKey());
        const auto step = active ? table.GetCfg(std::to_string(*active)) : nullptr;
        // If nothing is active, or the active id has no row, the first step is shown.
        bonds.push_back(FetterWithSteps::Create(step ? step : first));
    }
}

} // namespace

void HeroFetterLogic::InitView(HeroFetterPanel& panel)
{
    SCRIPT_OVERRIDE("HeroFetterLogic", "InitView", engine::Ref(&panel));
    Instance().m_panel = &panel;
}

void HeroFetterLogic::SetHero()
{
    SCRIPT_OVERRIDE("HeroFetterLogic", "SetHero");
    Instance().m_curHero = RoleLogic::GetCurRoleData();
}

void HeroFetterLogic::FireData()
{
    SCRIPT_OVERRIDE("HeroFetterLogic", "FireData");
    SetHero();
    const HeroFetterLogic& logic = Instance();
    // Does nothing until a panel is registered and a role is chosen.
    if (logic.m_panel && logic.m_curHero)
    {
        logic.m_panel->UpdateView(GetFetterInfo(*logic.m_curHero));
    }
}

FetterList HeroFetterLogic::GetFetterInfo(const tagRoleData& role)
{
    FetterList bonds;
    // Only the main role has bonds with magic weapons, and only the others have bonds with heroes;
    // equipment bonds are added for both.
    if (GameData::IsMainRole(role.UUID()))
    {
        AddFettersWithSteps(role.ModelID(), FetterMagicEquipCfgType::Magic, bonds);
    }
    else
    {
        for (const auto& bond : FettersHelper::GetFettersBaseCfgListByHeroModelId(role.ModelID()))
        {
            bonds.push_back(std::make_shared<FetterHeroAndHero>(bond));
        }
    }
    AddFettersWithSteps(role.ModelID(), FetterMagicEquipCfgType::FixEquip, bonds);
    return bonds;
}
