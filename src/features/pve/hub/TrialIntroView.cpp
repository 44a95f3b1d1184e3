/*
 * Fills the shared part of a trial difficulty's window and decides when its sweep panel shows.
 * ShowInfo stores the difficulty and the record, draws the texts and leaves the rest to ShowLevel;
 * RefreshData only takes in a new count of tries. Both then go to refreshSweepPanel, which creates
 * the panel at first need and reuses it afterwards.
 */
#include "pve/hub/TrialIntroView.h"

#include "campaign/CopyCfgHelper.h"
#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/SweepPanel.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/UIPoolManager.h"
#include "util/Numbers.h"

COMPONENT_TYPE(TrialIntroView) {}

void TrialIntroView::ShowInfo(const Difficulty& difficulty, const TrialRecord& record)
{
    if (!difficulty)
    {
        GameUtil::ShowError("cfg is null...");
        return;
    }
    m_copyLevel = difficulty;
    m_TrialData = record;
    Find<Sprite>("offset/Title/Degree")->SetSpriteName(difficulty->degreeIcon);
    Find<Label>(m_paths.texts + "LblIntroduce")->SetText(difficulty->intro);
    Find<Label>(m_paths.texts + "LblRecommend")->SetText(difficulty->recommend);
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(difficulty->levelID));
    if (!level)
    {
        GameUtil::ShowError("copy cfg is null...");
        return;
    }
    Find<Label>("offset/Title/LabelTitle")->SetText(level->name);
    ShowLevel(*level);
    // Must come before the refresh: a panel still active from the previous difficulty would count
    // as shown and skip MaySweep for the new one.
    if (m_SweepPanel)
    {
        m_SweepPanel->Owner()->SetActive(false);
    }
    refreshSweepPanel();
}

void TrialIntroView::RefreshData(int32_t triesLeft)
{
    if (IsOnShowing() && m_TrialData)
    {
        // Writes to the shared record, so its other holders see the new count too.
        m_TrialData->set_copycount(triesLeft);
        refreshSweepPanel();
    }
}

bool TrialIntroView::MaySweep() const
{
    const auto trial = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(m_TrialData->infoid());
    // A trial without a copyInfo row sets no level limit.
    return SweepPanel::CanPay() && (!trial || GameData::MainRole()->Level() >= trial->sweepLv);
}

void TrialIntroView::refreshSweepPanel()
{
    // It stays after the last ticket, which it would otherwise still show.
    const bool isShown = m_SweepPanel && m_SweepPanel->Owner()->IsActive();
    // The record is tested first because MaySweep dereferences it.
    if (!m_TrialData || (!isShown && !MaySweep()))
    {
        return;
    }
    if (!m_SweepPanel)
    {
        m_SweepPanel = UIUtility::AddPartToTarget<SweepPanel>(
            Find(m_paths.sweeps), UIPoolManager::Instance().GetUITemplate(SweepPanel::Path, ID()));
        // The member stays null on failure, so the next refresh tries again.
        if (!m_SweepPanel)
        {
            return;
        }
    }
    m_SweepPanel->Owner()->SetActive(true);
    m_SweepPanel->SetData(m_TrialData->copycount(), m_copyLevel->levelID);
}
