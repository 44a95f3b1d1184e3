/*
 * Puts a sweep panel at a named place in a given view and keeps it for reuse. Refresh creates it
 * once the player may sweep, then shows and refills it. Hide only deactivates it, which also means
 * that the next Refresh checks the player again.
 */
#include "pve/hub/TrialSweep.h"

#include "core/CommonConst.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/SweepPanel.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/UIBaseView.h"
#include "ui/UIPoolManager.h"

namespace
{

bool MaySweep(int32_t trialId)
{
    const auto trial = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(trialId);
    const tagPlayerData& player = *GameData::MainRole();
    // With sweepLv 30, a player of level 30 with VIP 0 and one ticket passes; at level 29 he does
    // not, whatever his VIP level.
    return (player.Vip() > 0 || GameData::Instance().GetItemCountByModelId(CommonConst::ITEM_SWEEP_TICKET) > 0) &&
           (!trial || player.Level() >= trial->sweepLv);
}

} // namespace

void TrialSweep::Hide()
{
    if (m_panel)
    {
        m_panel->Owner()->SetActive(false);
    }
}

void TrialSweep::Refresh(const UIBaseView& view, const std::string& place, const TrialRecord& record,
                         const std::string& levelId)
{
    const bool isShown = m_panel && m_panel->Owner()->IsActive();
    // The record must not be null: it is read here or at SetData below.
    if (!isShown && !MaySweep(record->infoid()))
    {
        return;
    }
    if (!m_panel)
    {
        engine::SceneObject* const panel =
            UIUtility::AddChildToTarget(UIUtility::Find(*view.Owner(), place),
                                        UIPoolManager::Instance().GetUITemplate(SweepPanel::Path, view.ID()));
        if (!panel)
        {
            return;
        }
        m_panel = panel->GetOrAdd<SweepPanel>();
    }
    m_panel->Owner()->SetActive(true);
    m_panel->SetData(record->copycount(), levelId); // after the last ticket too, which it would still show
}
