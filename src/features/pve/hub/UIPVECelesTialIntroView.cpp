#include "pve/hub/UIPVECelesTialIntroView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/rewards/RewardCells.h"
#include "playerdata/RewardText.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/UIPVECelesTialIntroLogic.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UITableExtension.h"
#include "util/Numbers.h"

COMPONENT_TYPE(UIPVECelesTialIntroView) {}

UIPVECelesTialIntroView* UIPVECelesTialIntroView::Show()
{
    return UIManager::Instance().ShowView<UIPVECelesTialIntroView>();
}

void UIPVECelesTialIntroView::OnBindViewElements()
{
    OnClick("BtnBack", [] { UIPVECelesTialIntroLogic::CloseShow(); });
    OnClick("offset/BtnEnter", [] { UIPVECelesTialIntroLogic::OnBtnClickEnter(); });
}

void UIPVECelesTialIntroView::ShowInfo(const Difficulty& difficulty, const TrialRecord& record)
{
    if (!difficulty)
    {
        GameUtil::ShowError("cfg is null...");
        return;
    }
    m_copyLevel = difficulty;
    m_TrialData = record;
    Find<Sprite>("offset/Title/Degree")->SetSpriteName(difficulty->degreeIcon);
    Find<Label>("offset/LblIntroduce")->SetText(difficulty->intro);
    Find<Label>("offset/LblRecommend")->SetText(difficulty->recommend);
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(difficulty->levelID));
    if (!level)
    {
        GameUtil::ShowError("copy cfg is null...");
        return;
    }
    Find<Label>("offset/Title/LabelTitle")->SetText(level->name);
    RewardCells::Show(*Find("offset/FirstPrizeGrid"), ParseRewards(difficulty->firstPrize, ',', '~'), Id);
    ShowHeroes();
    ShowBoss(level->levelID);
    m_sweep.Hide();
    refreshSweepPanel();
}

void UIPVECelesTialIntroView::ShowHeroes() const
{
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<Grid>("offset/RecommendHeroGrid"), SplitCell(m_copyLevel->recHeroId, ','),
        [](SceneObject& grid, std::string_view) { return PartRoleHeadIcon::CreateHeadIcon(&grid); },
        [](std::string_view hero, PartRoleHeadIcon& head) { head.SetData(std::string(hero)); });
}

void UIPVECelesTialIntroView::ShowBoss(int32_t level) const
{
    auto* const table = Find<Table>("offset/TableEnemy");
    GameUtil::DeleteAllChild(table->Owner());
    const auto enemies = CopyCfgHelper::Instance().GetCopyEnemys(level);
    const auto boss = enemies.empty() ? nullptr : MonsterCfgMgr::GetById(enemies.back());
    Find<Label>("offset/LabelBossName")->SetText(boss ? boss->name : "");
    if (boss)
    {
        MonsterHeadPart head;
        head.Init(*table->Owner());
        head.UpdateData({boss, true});
        MonsterTipsLogic::AddTipsListener(head.Object(), boss->Id, boss->type != 0);
    }
    table->MarkForLayout();
}

void UIPVECelesTialIntroView::refreshSweepPanel()
{
    if (m_TrialData)
    {
        m_sweep.Refresh(*this, "SweepPanel", m_TrialData, m_copyLevel->levelID);
    }
}

void UIPVECelesTialIntroView::RefreshData(int32_t triesLeft)
{
    if (IsOnShowing() && m_TrialData)
    {
        m_TrialData->set_copycount(triesLeft);
        refreshSweepPanel();
    }
}
