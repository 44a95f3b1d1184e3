/*
 * Opens the growth window and decides what its clicks do. Show asks the server first and opens the
 * window from the reply's callback, where InitMainView connects the three streams. Advance checks
 * the requirements against the client's own data and, if they are met, leaves the upgrade to
 * UIFightUpAdwardViewLogic.
 */
#include "welfare/growth/UIFightUpMainViewLogic.h"

#include "core/ScriptOverride.h"
#include "hero/FightPowerHelper.h"
#include "navigation/GotoUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/GameTypes.h"
#include "welfare/growth/NetMsg_FightGrowth.h"
#include "welfare/growth/UIFightUpAdwardViewLogic.h"
#include "welfare/growth/UIFightUpMainView.h"
#include "welfare/growth/UIFightUpMethodViewLogic.h"

#include <algorithm>

using FightGrowth::UpgradeItemRequired;

namespace
{

// The text is looked up by name, with the built-in one as the fallback.
void Tell(const std::string& text, TextKey byDefault)
{
    UIMsgTips::Show(CONFIG_chineseString::ChineseString::GetWithDefault(text, Text(byDefault)));
}

/// Of items the first stack alone counts.
int64_t HeldForUpgrade(int32_t item)
{
    if (ItemCfgHelper::GetItemTypeById(item) != ItemBag::SpecialItem)
    {
        const auto stacks = GameData::Instance().GetItemList();
        const auto first = std::ranges::find(stacks, item, &tagItemData::modelId);
        return first == stacks.end() ? 0 : (*first)->count;
    }
    switch (static_cast<eSpecialItemId>(item))
    {
    case eSpecialItemId::Gold:
        return GameData::MainRole()->Gold();
    case eSpecialItemId::Coin:
        return GameData::MainRole()->Coin();
    default:
        // The largest value lets IsHeld pass for whatever amount is asked, so these items never
        // stop the request on the client.
        return INT64_MAX; // the server looks after the others
    }
}

bool IsHeld(const UpgradeItemRequired& material)
{
    return HeldForUpgrade(static_cast<int32_t>(material.itemcfgid())) >= material.itemcount();
}

} // namespace

void UIFightUpMainViewLogic::Show()
{
    SCRIPT_OVERRIDE("FightUpDataMgr", "Show");
    NetMsg_FightGrowth::RequestMainViewData(
        [] { UIFightUpMainView::Show(FightUpDataMgr::Instance().DataStream(), InitMainView); });
}

void UIFightUpMainViewLogic::InitMainView(UIFightUpMainView& view)
{
    view.OnAdvanceBtnClick.Subscribe(Advance);
    // The two clicks differ in their goal: this one opens the list of channels for the way, the
    // other goes straight to the screen named by its gototype.
    view.OnFightUpProgressPartgetMethodClick.Subscribe([](const UIFightUpMainView::WayClick& click)
                                                       { UIFightUpMethodViewLogic::Show(click.way, click.index); });
    view.OnFightUpProgressPartupgradeClick.Subscribe(
        [](const UIFightUpMainView::WayClick& click)
        { GotoUtil::GoToView(static_cast<GoToType>(click.way->gototype())); });
}

// The checks run in a fixed order and the first failure ends the call, so the player gets one
// message at a time: highest title, then power, then materials. Without a state nothing happens.
void UIFightUpMainViewLogic::Advance()
{
    const auto next = FightUpDataMgr::Instance().GetData().Get<FightGrowth::UserFightingGrowthSynData>();
    if (!next)
    {
        return;
    }
    if (!next->hasnexttitle())
    {
        return Tell("FightUpNoNextTitle", TextKey::TitleIsHighest);
    }
    if (FightPowerHelper::GetNormalCopyFiveRoleFightPower() < next->fightingrequired())
    {
        return Tell("FightingNeedFightLess", TextKey::TitleNeedsFightingPower);
    }
    // An empty list of materials passes.
    if (!std::ranges::all_of(next->upgradeitemrequired(), IsHeld))
    {
        return Tell("FightingNeedMaterialLess", TextKey::TitleNeedsMaterials);
    }
    UIFightUpAdwardViewLogic::Show();
}
