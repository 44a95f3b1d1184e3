/*
 * Shows one difficulty as a boss picture with a degree icon and makes the whole object tappable.
 * SetData stores the record, looks up its copy and draws; a tap goes to SelectItems, which opens
 * the intro for the copy's type or tells the player why not.
 */
#include "pve/trials/DegreeItem.h"

#include "campaign/CopyCfg.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/trials/PveCardItem.h"
#include "pve/trials/TrialListView.h"
#include "pve/trials/TrialRefusals.h"
#include "pve/trials/UIPVECelesTialIntroLogic.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(DegreeItem) {}

void DegreeItem::SetData(const TrialRecord& record, const Difficulty& difficulty)
{
    m_TrialData = record;
    // Needed before IsOpenToday is asked, which takes a missing entry as closed.
    m_CopyInfoCfg = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(record->infoid());
    const bool hasLevel = GameData::MainRole()->Level() >= difficulty->openLv;
    const bool isOpen = hasLevel && IsOpenToday();

    PveCardItemNormal::ShowBoss(*UIUtility::Find(*Owner(), "boss"), *difficulty, isOpen);
    auto* const degree = UIUtility::Find<engine::Sprite>(*Owner(), "degree");
    degree->SetSpriteName(hasLevel ? difficulty->degreeIcon : "ZT_WeiKaiQi");
    GameUtil::GraySprite(degree, !IsOpenToday());
    // The tap keeps isOpen as it was at SetData, so a new level counts after the next SetData,
    // while the day is checked afresh.
    UIUtility::SetSceneObjectClickEvent(Owner(), [this, difficulty, isOpen](engine::SceneObject&)
                                        { SelectItems(difficulty, isOpen); });
}

bool DegreeItem::IsOpenToday() const
{
    return m_CopyInfoCfg && TrialListView::IsOpenToday(*m_CopyInfoCfg);
}

void DegreeItem::SelectItems(const Difficulty& difficulty, bool isOpen) const
{
    // The first reason that applies is told. Passing this test also means that m_CopyInfoCfg is
    // set, which the type checks below rely on.
    if (!IsOpenToday())
    {
        UIMsgTips::ShowText(TextKey::TrialIsClosedToday);
    }
    else if (!isOpen)
    {
        TrialRefusals::TellLevel(difficulty->openLv);
    }
    else if (m_TrialData->copycount() < 1)
    {
        TrialRefusals::TellNoTries();
    }
    else if (m_CopyInfoCfg->type == CopyType::COPY_TYPE_FORTUNE)
    {
        PVETrialIntroLogic::show(difficulty, m_TrialData);
    }
    else if (m_CopyInfoCfg->type == CopyType::COPY_TYPE_CELESTIAL)
    {
        UIPVECelesTialIntroLogic::show(difficulty, m_TrialData);
    }
}
