/*
 * Draws a weapon beside the one it can become and sends the request to advance it. MagicBaseView
 * calls BindElements once, and ShowView only for a weapon that has a table row. A click checks
 * price, materials and next row before it sends; the reply goes through IfOpen to ShowSuccess,
 * whose steps end in HideEffects and FinishSuccess. Drawing and click read the same cost list,
 * whose last entry is the price.
 */
#include "magic/MagicAdvanceView.h"

#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "magic/MagicCells.h"
#include "magic/MagicEvents.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

constexpr const char* MaterialGrid = "BottemPanel/Table";
constexpr const char* CellEffect = "fx_jinhua";
constexpr auto SuccessEffects = {"Before/fx_qianghua_01", "Before/fx_tuowei", "After/fx_UI_jinghui_01"};

bool IsAtTop(const MagicCfg& row)
{
    return row.upMagic.empty() || row.upMagic == "0";
}

} // namespace

void MagicAdvanceView::BindElements()
{
    SetActive(SuccessEffects, false);
    OnClick("BottemPanel/Speed/Btn_Strengthen", [this] { ClickAdvanceBtnEvent(); });
}

// --- drawing

void MagicAdvanceView::ShowView()
{
    const auto row = MagicUtil::RowOf(Current());
    const bool isAtTop = IsAtTop(*row);
    SetActive({"TopLevel"}, isAtTop);
    SetActive({"Before", "After", "BottemPanel", "Arrow"}, !isAtTop);
    if (isAtTop)
    {
        return ShowWeapon("TopLevel/TopLevelMagic", *row);
    }
    ShowWeapon("Before", *row);
    if (const auto next = ItemCfgHelper::getMagicCfg(ParseInt(row->upMagic)))
    {
        ShowWeapon("After", *next);
    }
    ShowCostItems();
}

// Level and aptitude come from the weapon itself in every panel and only the row differs, so the
// After number is the worth of this same weapon with the next row's uplevel.
void MagicAdvanceView::ShowWeapon(const std::string& panel, const MagicCfg& row)
{
    const auto weapon = Current();
    const int32_t aptitude = MagictagItemDataExt::GetAptitude(*weapon);
    ShowMagic(panel, panel + "/Bg", row);
    SetText(panel + "/Credentials", Text(TextKey::AdvancingAptitude) + std::to_string(aptitude));
    SetText(panel + "/Fighting/Num",
            std::to_string(MagicUtil::GetMagicFightValue(MagicItemExt::GetLevel(*weapon), aptitude, row.uplevel)));
}

void MagicAdvanceView::ShowCostItems() const
{
    // Of the costs {A, B, price}, the price goes to the Speed panel, A and B to the grid. The list
    // must hold at least the price, since back() and pop_back() need an entry.
    MagicUtil::Costs costs = MagicUtil::GetAdvanceCost(Current()->modelId);
    ShowPrice("BottemPanel/Speed", costs.back());
    costs.pop_back();
    MagicCells::ShowMaterials(*Part(MaterialGrid), costs, [this](int32_t item) { return OwnedOf(item); });
}

int64_t MagicAdvanceView::OwnedOf(int32_t item) const
{
    return MagicUtil::GetMaterialCountOwner(item, *Current());
}

// --- advancing

void MagicAdvanceView::ClickAdvanceBtnEvent()
{
    const auto row = MagicUtil::RowOf(Current());
    if (!row || IsPlayingSuccess())
    {
        return;
    }
    MagicUtil::Costs costs = MagicUtil::GetAdvanceCost(row->id);
    if (GameUtil::checkEnoughByType(static_cast<eSpecialItemId>(costs.back().itemID), costs.back().itemNum))
    {
        return;
    }
    costs.pop_back();
    // OwnedOf gives the number that the cells show too, so display and check agree. 5 held of 5
    // needed passes, 4 of 5 ends in the tip.
    if (!std::ranges::all_of(costs, [this](const TagItemInfo& cost) { return OwnedOf(cost.itemID) >= cost.itemNum; }))
    {
        return UIMsgTips::Show(TextKey::NotEnoughMaterials);
    }
    if (!ItemCfgHelper::getMagicCfg(ParseInt(row->upMagic)))
    {
        return UIMsgTips::Show(TextKey::WeaponQualityIsHighest);
    }
    // IfOpen runs now, not when the reply comes, so it remembers the weapon that was sent. The
    // event is raised even if this part has been left meanwhile.
    NetMsg_MagicModify::SendMsgMagicAdanced(CurrentId(),
                                            [show = IfOpen([this] { ShowSuccess(); })]
                                            {
                                                UIEventMgr::Raise(MagicViewEvent::NORMAL_CHANGE_MAGIC);
                                                show();
                                            });
}

void MagicAdvanceView::ShowSuccess()
{
    const auto lightCells = [this] { MagicCells::SetInEachCell(*Part(MaterialGrid), CellEffect, true); };
    const auto lightWeapon = [this]
    {
        Part("Before/fx_qianghua_01")->SetActive(true);
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_MagicUpGrade.mp3");
    };
    const auto lightNext = [this] { Part("After/fx_UI_jinghui_01")->SetActive(true); };
    // With no material cell shown there are no steps, and the finish comes without effects.
    // Otherwise the steps last 3 seconds plus the duration of the flight's tween.
    const bool hasMaterials = !MagicCells::InEachCell(*Part(MaterialGrid), CellEffect).empty();
    PlaySuccess(
        hasMaterials
            ? std::vector<Step>{{lightCells, 1}, {lightWeapon, 1}, Flight({Part("Before/fx_tuowei")}), {lightNext, 1}}
            : std::vector<Step>(),
        [this] { FinishSuccess(); });
}

void MagicAdvanceView::HideEffects() const
{
    SetActive(SuccessEffects, false);
    MagicCells::SetInEachCell(*Part(MaterialGrid), CellEffect, false);
}

void MagicAdvanceView::FinishSuccess() const
{
    ShowBanner("MagicEvolutionSucc");
    MagicMainLogic::Instance().UpdateView();
}
