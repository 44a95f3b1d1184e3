#include "welfare/fresher/PartFrshActItem.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/roster/RoleListLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "navigation/GotoUtil.h"
#include "playerdata/RewardText.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "tables/CellParsers.h"
#include "ui/UIExtensions.h"
#include "ui/UITableExtension.h"
#include "util/ViewID.h"
#include "welfare/fresher/FrshActDataHolder.h"
#include "welfare/fresher/NetMsg_FresherActivity.h"

COMPONENT_TYPE(PartFrshActItem) {}

namespace
{

void GoToGoal(std::string_view view, eActivityType kind)
{
    switch (EnumParserHelper::TryParse<ViewID>(view))
    {
    case ViewID::MainCopyView:
        return GotoUtil::GoToView(kind == eActivityType::A_EliteCopyLv ? GoToType::TO_ELITE_COPY : GoToType::TO_COPY);
    case ViewID::BattleTowerMainView:
        return BattleTowerMainViewLogic::ShowBattleTowerMainView();
    case ViewID::CareerArena:
        return GotoUtil::GoToView(GoToType::TO_ARENA);
    case ViewID::UIMagicWeapon:
        return GotoUtil::GoToView(GoToType::TO_MAGICWEAPON);
    case ViewID::UIGamble:
        return GotoUtil::GoToView(GoToType::TO_GAMBLE);
    case ViewID::RoleList:
        return RoleListLogic::Show();
    default:
        return;
    }
}

PartItemIcon* CreateIcon(engine::SceneObject& parent, const TagItemInfo&)
{
    return PartItemIcon::GetItemIcon(&parent);
}

void ShowReward(const TagItemInfo& reward, PartItemIcon& icon)
{
    icon.bPressShowTip = true;
    icon.SetData(reward.itemID, reward.itemNum);
}

} // namespace

void PartFrshActItem::SetData(const FrshActItem& goal)
{
    using enum FrshActItem::State;
    const auto row = goal.cfg();
    if (!row)
    {
        return;
    }
    const FrshActItem::State state = goal.state();
    const auto show = [this](const char* part, bool isShown) { UIUtility::Find(*Owner(), part)->SetActive(isShown); };
    UIUtility::SetText(*Owner(), "desc", row->activityDesc);
    UIUtility::SetText(*Owner(), "progress", goal.currentValue);
    show("progress", state == unfinish);
    show("reward", state == unreceive);
    show("YILingQu", state == received);
    UIUtility::SetClick(*Owner(), "reward", [cfgId = goal.cfgId] { NetMsg_FresherActivity::SendReceive(cfgId); });
    UIUtility::Find<engine::Sprite>(*Owner(), "BG")
        ->SetSpriteName(state == unreceive ? "GuideFinishBg" : "GuideUnfinishedBg");
    ShowRewards(*row);
    BindWay(*row, state == unfinish);
}

void PartFrshActItem::ShowRewards(const FrshActCfg& row) const
{
    UITableExtension::UpdateContainer<PartItemIcon>(UIUtility::Find<engine::Grid>(*Owner(), "Grid"),
                                                    ParseRewards(row.reward, ';', ':'), CreateIcon, ShowReward);
}

void PartFrshActItem::BindWay(const FrshActCfg& row, bool isUnfinished) const
{
    UIUtility::Find(*Owner(), "Button")->SetActive(isUnfinished && !row.gotoEnum.empty());
    UIUtility::SetClick(*Owner(), "Button", [view = row.gotoEnum, kind = row.activityType] { GoToGoal(view, kind); });
}
