#include "pve/hub/UIPVETrialIntroView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/CopyLevelDetailsView.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/rewards/RewardCells.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/trials/TRIALEmbattleLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

COMPONENT_TYPE(UIPVETrialIntroView) {}

void UIPVETrialIntroView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {}; // a tap beside it doesn't close it
}

void UIPVETrialIntroView::OnBindViewElements()
{
    OnClick("BtnBack", [] { PVETrialIntroLogic::CloseShow(); });
    OnClick("offset/BtnEnter", [this] { OnBtnClickEnter(); });
}

void UIPVETrialIntroView::ShowInfo(const CONFIG_pve::copyLevel::Pointer& difficulty, const TrialRecord& record)
{
    if (!difficulty)
    {
        GameUtil::ShowError("cfg is null...");
        return;
    }
    m_copyLevel = difficulty;
    m_TrialData = record;
    Find<Sprite>("offset/Title/Degree")->SetSpriteName(difficulty->degreeIcon);
    Find<Label>("offset/Info/LblIntroduce")->SetText(difficulty->intro);
    Find<Label>("offset/Info/LblRecommend")->SetText(difficulty->recommend);
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(difficulty->levelID));
    if (!level)
    {
        GameUtil::ShowError("copy cfg is null...");
        return;
    }
    CopyLevelDetailsView::ShowRecommendedPower(*Find("offset/RecommendFight"), *level);
    Find<Label>("offset/Title/LabelTitle")->SetText(level->name);
    ShowDrops(level->levelID);
    ShowEnemies(level->levelID);
    m_sweep.Hide();
    refreshSweepPanel();
}

void UIPVETrialIntroView::ShowDrops(int32_t level) const
{
    std::vector<TagItemInfo> drops;
    for (const ItemVo& drop : CopyCfgHelper::Instance().GetCopyItemVo(level))
    {
        drops.push_back({.itemID = drop.itemInfo.itemID});
    }
    RewardCells::Show(*Find("offset/ItemGrid"), drops, Id);
}

void UIPVETrialIntroView::ShowEnemies(int32_t level) const
{
    auto* const table = Find<Table>("offset/TableEnemy");
    GameUtil::DeleteAllChild(table->Owner());
    const auto enemies = CopyCfgHelper::Instance().GetCopyEnemys(level);
    for (const std::string& id : enemies)
    {
        if (const auto monster = MonsterCfgMgr::GetById(id))
        {
            MonsterHeadPart head;
            head.Init(*table->Owner());
            head.UpdateData({monster, &id == &enemies.back()});
            MonsterTipsLogic::AddTipsListener(head.Object(), id, monster->type != 0);
        }
    }
    table->MarkForLayout();
}

void UIPVETrialIntroView::refreshSweepPanel()
{
    if (m_TrialData && m_TrialData->passstar() != 0)
    {
        m_sweep.Refresh(*this, "offset/SweepPanel", m_TrialData, m_copyLevel->levelID);
    }
}

void UIPVETrialIntroView::RefreshData(int32_t triesLeft)
{
    if (IsOnShowing() && m_TrialData)
    {
        m_TrialData->set_copycount(triesLeft);
        refreshSweepPanel();
    }
}

void UIPVETrialIntroView::OnBtnClickEnter() const
{
    if (!m_TrialData || m_TrialData->copycount() < 1)
    {
        UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("54"));
        return;
    }
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(m_copyLevel->levelID));
    const auto enter = [levelId = ParseInt(m_copyLevel->levelID), record = m_TrialData]
    { TRIALEmbattleLogic::ShowView(levelId, record); };
    if (level && CopyLevelDetailsLogic::CheckBattlePower(*level, enter))
    {
        enter();
    }
}
