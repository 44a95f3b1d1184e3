/*
 * Shows a trial's difficulty with its recommended power, drops and enemies, and lets the player
 * enter it. ShowLevel fills these parts from the level passed in, while MaySweep and
 * OnBtnClickEnter look theirs up by the levelID of ShownDifficulty(). Entering passes two checks,
 * first the tries and then the battle power, before TRIALEmbattleLogic takes over.
 */
#include "pve/hub/UIPVETrialIntroView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/CopyLevelDetailsView.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "engine/ui/Layout.h"
#include "items/rewards/RewardCells.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/trials/TRIALEmbattleLogic.h"
#include "pve/trials/TrialRefusals.h"
#include "ui/GameUtil.h"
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

void UIPVETrialIntroView::ShowLevel(const CopyCfg& level)
{
    CopyLevelDetailsView::ShowRecommendedPower(*Find("offset/RecommendFight"), level);
    ShowDrops(level.levelID);
    ShowEnemies(level.levelID);
}

// Adds to the base's rule that both the trial's record and the level itself have stars. If one of
// them has none, the base isn't asked.
bool UIPVETrialIntroView::MaySweep() const
{
    const auto level = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(ParseInt(ShownDifficulty()->levelID));
    return Record()->passstar() != 0 && level->passStar > 0 && TrialIntroView::MaySweep();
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
            // The flag goes to the last enemy, found by its address. id must therefore stay a
            // reference into enemies; a copy would never match. Comparing by value would also flag
            // an earlier enemy with the same id: in 5, 7, 5 both fives.
            head.UpdateData({monster, &id == &enemies.back()});
            MonsterTipsLogic::AddTipsListener(head.Object(), id, monster->type != 0);
        }
    }
    table->MarkForLayout();
}

void UIPVETrialIntroView::OnBtnClickEnter() const
{
    if (!Record() || Record()->copycount() < 1)
    {
        return TrialRefusals::TellNoTries();
    }
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(ShownDifficulty()->levelID));
    // Captures level and record instead of this, as the power check receives it too. level may be
    // null at this point; the test below comes before both uses.
    const auto enter = [level, record = Record()] { TRIALEmbattleLogic::ShowView(level->levelID, record); };
    if (level && CopyLevelDetailsLogic::CheckBattlePower(*level, enter))
    {
        enter();
    }
}
