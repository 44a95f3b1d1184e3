/*
 * Checks what a player may do with fix-equips, sends the requests and picks the items an upgrade
 * eats. FixEquipMainView calls a Check method first and the matching Send method only if it
 * returns true; the Send methods do not check again. Each Send method builds its message with
 * RequestFor, and on success calls NotifyChange on FixEquipMainData, where viewInitFunc has
 * registered the listener that redraws the view. The class keeps no state of its own.
 */
#include "equipment/fix/FixEquipMainLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/UIEvents.h"
#include "equipment/NetMsg_FixEquip.h"
#include "equipment/fix/FixEquipAdvancePopupView.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipMainData.h"
#include "equipment/fix/FixEquipMainView.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "protocol/fixEquip/fixEquip.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

using fixEquip::CommonReqMsg;
using fixEquip::RequestType;

namespace
{

// Picks the request type by the kind of the piece; a caller whose action exists for one kind only
// passes the same type twice.
CommonReqMsg RequestFor(const FixEquipItemData& item, RequestType forNorm, RequestType forExp)
{
    CommonReqMsg request = NetMsg_FixEquip::getCommonReqMsg(item.IsNormEquip() ? forNorm : forExp);
    request.set_ownerid(item.OwnerId());
    request.set_equipid(item.ID());
    return request;
}

std::function<void()> Notifying(FixEquipActionType action)
{
    return [action] { FixEquipMainData::Instance().NotifyChange(action); };
}

// True while the level can still rise. At the cap it also shows a tip, so the checks call it last:
// a refusal for want of money then does not add this tip.
bool IsBelowCap(const FixEquipItemData& item)
{
    if (item.IsReachMaxLv())
    {
        UIMsgTips::Show(TextKey::FixEquipLevelIsHighest);
    }
    return !item.IsReachMaxLv();
}

} // namespace

void FixEquipMainLogic::Show(bool showAwaken, const std::string& heroId)
{
    SCRIPT_OVERRIDE("FixEquipMainLogic", "Show", showAwaken, heroId);
    constexpr int32_t Silent = 403;
    // The view opens only once the request has succeeded. A failure shows the text that came with
    // it, except for the code Silent, which passes without a tip.
    NetMsg_FixEquip::Send(
        NetMsg_FixEquip::getCommonReqMsg(fixEquip::Open_main_view),
        [showAwaken, heroId](const fixEquip::CommonRspMsg&) {
            UIManager::Instance().ShowView<FixEquipMainView>({.data = {showAwaken, heroId}});
        },
        [](int32_t code, const std::string& text)
        {
            if (code != Silent)
            {
                UIMsgTips::ShowText(text);
            }
        });
}

void FixEquipMainLogic::viewInitFunc(FixEquipMainView& view)
{
    // The listener holds a Ref and tests it at each notification, so with an empty one the call
    // does nothing. It does not look at what has changed: UpdateView redraws everything.
    FixEquipMainData::Instance().Register(
        [shown = engine::Ref<FixEquipMainView>(&view)](FixEquipMainData&)
        {
            if (shown)
            {
                shown->UpdateView();
            }
        });
    RedPointManager& redPoints = RedPointManager::Instance();
    redPoints.AddRedPointEvent(RedPointType::FIX_EQUIP_HERO_LIST, &view,
                               [&view](const RedPointNode&) { view.RefreshHeroRedPoints(); });
    for (const RedPointType type :
         {RedPointType::FIX_EQUIP_LIST, RedPointType::HERO_FIX_EQUIP_QUALITY_UP, RedPointType::HERO_FIX_EQUIP_START_UP})
    {
        redPoints.AddRedPointEvent(type, &view, [&view](const RedPointNode&) { view.RefreshRedPoints(); });
    }
}

// --- checks

bool FixEquipMainLogic::CheckFixItemCanUpgrade(const FixEquipItemData& item, bool isToMax)
{
    const int32_t plan = item.EquipCfg().levelCostPlanId;
    // A row holds the price of leaving its level. Without one the money check is skipped and the
    // cap alone decides.
    if (const auto row = FixNormEquipCostData::GetLevelCostCfg(plan, item.CurrentLevel()))
    {
        // To the maximum, the prices of the levels on the way are added up: from level 3 to 6
        // those of rows 3, 4 and 5. The sum is held against the currency of the present level's
        // row.
        const int64_t cost =
            isToMax ? FixNormEquipCostData::GetAmountCostByPlanId(plan, item.CurrentLevel(), item.MaxLevel())
                    : row->costCount;
        // Here true means refusal, contrary to what the name suggests; the two checks below negate
        // the result for the same reason.
        if (GameUtil::checkEnoughByType(FixEquipPlans::CurrencyOf(row->costType), cost))
        {
            return false;
        }
    }
    return IsBelowCap(item);
}

bool FixEquipMainLogic::CheckExpItemCanUpdate(const FixEquipItemData& item, int64_t needCost)
{
    return !GameUtil::checkEnoughByType(eSpecialItemId::Coin, needCost) && IsBelowCap(item);
}

bool FixEquipMainLogic::CheckFixItemCanAdvance(const FixEquipItemData& item)
{
    // Without a quality row the answer is no, and the currency is not looked at.
    const auto row = item.QualityCfg();
    return row && !GameUtil::checkEnoughByType(FixEquipPlans::CurrencyOf(row->costType), row->costCount);
}

bool FixEquipMainLogic::CheckNeedQualityUpgrade(const FixEquipItemData& item)
{
    // Standing at the cap is not enough, CanActiveQualityUpgrade must agree. UpdateUpgradePage
    // chooses the advance panel by this answer.
    return item.IsReachMaxLv() && item.CanActiveQualityUpgrade();
}

// --- requests

void FixEquipMainLogic::SendNormEquipUpgrade(const Item& item)
{
    NetMsg_FixEquip::Send(RequestFor(*item, fixEquip::Norm_level_up, fixEquip::Norm_level_up),
                          Notifying(FixEquipActionType::UPGRADE_SUCCESS));
    engine::UIEvents::EachTapIsMeant(); // levels come by tapping
}

void FixEquipMainLogic::SendNormEquipUpgradeToMax(const Item& item)
{
    NetMsg_FixEquip::Send(RequestFor(*item, fixEquip::Norm_level_up_one_key, fixEquip::Norm_level_up_one_key),
                          Notifying(FixEquipActionType::UPGRADE_TO_MAX_SUCCESS));
}

void FixEquipMainLogic::SendExpUpgrade(const Item& item, const std::vector<SelectItem>& eaten)
{
    CommonReqMsg request = RequestFor(*item, fixEquip::Exp_level_up, fixEquip::Exp_level_up);
    for (const auto& [modelId, count] : eaten)
    {
        // The nested message comes into being at the first mutable_ call, so an empty list sends a
        // request without it. Equal model ids are not merged, each pair becomes an entry.
        fixEquip::SelectItem& selected = *request.mutable_explevelupreqparams()->add_selectitem();
        selected.set_modelid(modelId);
        selected.set_count(count);
    }
    NetMsg_FixEquip::Send(request, Notifying(FixEquipActionType::UPGRADE_SUCCESS));
}

// The pop-ups come first: they read from the item what it was like before.

void FixEquipMainLogic::SendEquipAdvance(const Item& item)
{
    // The callback holds its own shared pointer, so the piece lives until the reply even if the
    // view has let go of it.
    NetMsg_FixEquip::Send(RequestFor(*item, fixEquip::Norm_quality_up, fixEquip::Exp_quality_up),
                          [item]
                          {
                              FixEquipAdvancePopupView::Show(item);
                              FixEquipMainData::Instance().NotifyChange(FixEquipActionType::ADVANCE_SUCCESS);
                          });
}

void FixEquipMainLogic::SendEquipAwaken(const Item& item)
{
    NetMsg_FixEquip::Send(RequestFor(*item, fixEquip::Norm_star_up, fixEquip::Exp_star_up),
                          [item]
                          {
                              FixEquipAwakenPopupView::Show(item);
                              FixEquipMainData::Instance().NotifyChange(FixEquipActionType::AWAKEN_SUCCESS);
                          });
}

void FixEquipMainLogic::SendEquipStarLvDown(const Item& item)
{
    NetMsg_FixEquip::Send(RequestFor(*item, fixEquip::Norm_star_down, fixEquip::Exp_star_down),
                          []
                          {
                              UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("FIXEQUIP_STAR_REDUCE_TIP"));
                              FixEquipMainData::Instance().NotifyChange(FixEquipActionType::STAR_LV_DOWN_SUCCESS);
                          });
}

// --- the choice of what to eat

std::vector<FixEquipMainLogic::SelectItem> FixEquipMainLogic::GetConsumeItemListForExp(int64_t needed,
                                                                                       int32_t consumeType)
{
    auto stacks = GameData::Instance().GetItemDataByConsumeType(consumeType);
    // The sort is stable, so stacks of equal quality keep the order in which they came. An item
    // without a config row counts as quality 0.
    std::ranges::stable_sort(stacks, {},
                             [](const auto& stack)
                             {
                                 const auto row = ItemCfgHelper::GetConfig(stack->modelId);
                                 return row ? row->quality : 0;
                             });
    std::vector<SelectItem> chosen;
    for (const auto& stack : stacks)
    {
        const auto row = ItemCfgHelper::getConsumeCfg(stack->modelId);
        // Skipping values below 1 also keeps the division below from dividing by zero. Once the
        // need is met, the remaining stacks are passed over here too.
        if (!row || row->value < 1 || needed < 1)
        {
            continue;
        }
        // Rounded up, then limited by the stack. With 250 needed and 100 apiece, (250 + 99) / 100
        // gives 3; a stack of 2 yields 2 and leaves 50. Another such stack then yields 1 and takes
        // the need to -50, so the last item may overshoot.
        const int64_t count = std::min<int64_t>((needed + row->value - 1) / row->value, stack->count);
        chosen.push_back({stack->modelId, static_cast<int32_t>(count)});
        needed -= count * row->value;
    }
    // If the bag holds too little, the list is simply shorter; a caller sees the gap only by
    // adding up the values.
    return chosen;
}
