/*
 * Shows one difficulty of a trial before its battle: its first prizes, the heroes it recommends
 * and its boss. ShowLevel overrides the step of TrialIntroView that fills these parts; prizes and
 * heroes come from ShownDifficulty(), the boss from the enemy list of the level passed in. Both
 * buttons hand over to UIPVECelesTialIntroLogic, which decides about closing and entering.
 */
#include "pve/hub/UIPVECelesTialIntroView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/rewards/RewardCells.h"
#include "playerdata/RewardText.h"
#include "pve/trials/UIPVECelesTialIntroLogic.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UITableExtension.h"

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

void UIPVECelesTialIntroView::ShowLevel(const CopyCfg& level)
{
    RewardCells::Show(*Find("offset/FirstPrizeGrid"), ParseRewards(ShownDifficulty()->firstPrize, ',', '~'), Id);
    ShowHeroes();
    ShowBoss(level.levelID);
}

void UIPVECelesTialIntroView::ShowHeroes() const
{
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<Grid>("offset/RecommendHeroGrid"), SplitCell(ShownDifficulty()->recHeroId, ','),
        [](SceneObject& grid, std::string_view) { return PartRoleHeadIcon::CreateHeadIcon(&grid); },
        [](std::string_view hero, PartRoleHeadIcon& head) { head.SetData(std::string(hero)); });
}

void UIPVECelesTialIntroView::ShowBoss(int32_t level) const
{
    auto* const table = Find<Table>("offset/TableEnemy");
    // The head of an earlier level goes first, even if this level turns out to have no boss.
    GameUtil::DeleteAllChild(table->Owner());
    const auto enemies = CopyCfgHelper::Instance().GetCopyEnemys(level);
    // The last enemy in the list counts as the boss: of the ids 11, 12 and 13 it is 13. With an
    // empty list or an id without a row, boss is null, the name is blanked and no head is added.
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
