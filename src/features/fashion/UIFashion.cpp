/*
 * Shows the fashion window: four tabs of cells, a role model wearing what is tried on, and on the
 * owned tab the effects of the number of suits. Tabs and cells don't change the data themselves;
 * they fire streams for whoever subscribes. UpdateDataAndUI draws the window from FashionData,
 * whose tab decides the list, the toggle and the model. The model is made in OnBindViewElements
 * and has to exist for InitUIView and for drawing.
 */
#include "fashion/UIFashion.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "fashion/FashionDataHolder.h"
#include "fashion/FashionTexts.h"
#include "fashion/PartFashionItem.h"
#include "hero/models/RoleModel.h"
#include "net/DataSynHelper.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/FashionTables.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "util/TextKey.h"

using CONFIG_fashion::FashionQuantityEffectCfg;

COMPONENT_TYPE(UIFashion) {}

namespace
{

constexpr size_t FewestOwnedCells = 3;

constexpr const char* EnableTitle = "Effect/enableTitle";
constexpr const char* DisableTitle = "Effect/disableTitle";
constexpr const char* ReachedTop = "Effect/FashionFnished";
constexpr const char* CurrentEffects = "Effect/ScrollView/Befor";
constexpr const char* NextEffects = "Effect/ScrollView/After";
constexpr const char* TopEffects = "Effect/ScrollView/Finish";

const char* TogglePath(FashTab tab)
{
    switch (tab)
    {
    case FashTab::Wing:
        return "Tabs/Wings";
    case FashTab::Pet:
        return "Tabs/Pet";
    case FashTab::Owned:
        return "Tabs/OwnedBtn";
    default:
        return "Tabs/Suit";
    }
}

std::string ListPath(FashTab tab)
{
    // Suit, Wing and Pet share a scroll view, which is why a tab change resets its position: the
    // offset of the former list would remain.
    return tab == FashTab::Owned ? "ownedScrollView" : "scrollView";
}

FashionItems ItemsOf(const FashionMgr::FashionData& data)
{
    switch (data.tab)
    {
    case FashTab::Suit:
        return data.SuitItemSet(FashionItem::FashSorter);
    case FashTab::Wing:
        return data.WingItemSet(FashionItem::FashSorter);
    case FashTab::Pet:
        return data.PetItemSet(FashionItem::FashSorter);
    case FashTab::Owned:
    {
        FashionItems items = data.OwnedItemSet(FashionItem::OwnedSorter);
        // One owned fashion gives a list of three, the last two being null entries that
        // UpdateCells draws as empty cells. Longer lists keep their size.
        items.resize(std::max(items.size(), FewestOwnedCells));
        return items;
    }
    default:
        return {};
    }
}

// An unowned fashion is first offered for trying and turns to Buy once it is in the tried set.
// Owned ones are compared with the worn set instead: worn with an end of -1 gives Brought_TAKEOFF,
// not worn with an end of 5000 gives Rent_WEAR.
PartBtnState StateOf(const FashionItem& item, const FashionUsed* tried, const FashionUsed* worn)
{
    if (!item.isBrought)
    {
        return FashionUsed::IsWearFashion(tried, item.fashionId) ? PartBtnState::Buy : PartBtnState::Try;
    }
    const bool isWorn = FashionUsed::IsWearFashion(worn, item.fashionId);
    if (item.expiredTime < 0)
    {
        return isWorn ? PartBtnState::Brought_TAKEOFF : PartBtnState::Brought_WEAR;
    }
    return isWorn ? PartBtnState::Rent_TAKEOFF : PartBtnState::Rent_WEAR;
}

std::string EffectTitle(const char* name, TextKey byDefault, int32_t suits)
{
    return FormatText(FashionTexts::Get(name, byDefault), suits);
}

} // namespace

UIFashion::UIFashion() = default;
UIFashion::~UIFashion() = default;

void UIFashion::OnBindViewElements()
{
    m_model = std::make_unique<RoleModel>(EModelSetting::Fashion, Find("RoleModel"), true);
}

void UIFashion::InitUIView()
{
    Add3DModelToBackGround(m_model->GetModelRoot());
}

void UIFashion::ViewWillDestroy()
{
    // Nothing may draw after this, since DressModel uses the pointer unchecked.
    m_model = nullptr;
}

void UIFashion::InitReactiveEvents()
{
    OncloseBtnClick = OnClose = Clicks("Hero_BackBt");
    OnSuitToggleClick = TurnsOn(FashTab::Suit);
    OnWingToggleClick = TurnsOn(FashTab::Wing);
    OnPetToggleClick = TurnsOn(FashTab::Pet);
    OnOwnedToggleClick = TurnsOn(FashTab::Owned);
    // Fresh streams: subscribers of the former ones no longer hear the cells, which fire through
    // these members.
    FashionPartTryClick = {};
    FashionPartWearClick = {};
    FashionPartTakeOffClick = {};
    FashionPartBuyClick = {};
    FashionPartRenewClick = {};
    FashionPartClick = {};
}

FRP::EventStream<FP::Dummy> UIFashion::TurnsOn(FashTab tab)
{
    const FRP::EventStream<FP::Dummy> turns;
    auto* const toggle = Find<Toggle>(TogglePath(tab));
    toggle->onChanged.Set(
        [this, toggle, tab, turns]
        {
            // The toggle also reports being switched off, which must not count as choosing its
            // tab.
            if (toggle->Value())
            {
                turns.Fire({});
                RepositionScrollView(tab); // with the tab's cells in it
            }
        });
    return turns;
}

void UIFashion::AfterShowView()
{
    untilHidden += DataSynHelper::WhenSynced<FashionDataHolder>(FashionMgr::FireData);
}

void UIFashion::RepositionScrollView(FashTab tab) const
{
    Find<ScrollView>(ListPath(tab))->ResetPosition();
}

// --- drawing

void UIFashion::UpdateDataAndUI(const Data& data)
{
    const bool isOwned = data->tab == FashTab::Owned;
    Find("scrollView")->SetActive(!isOwned);
    Find("ownedScrollView")->SetActive(isOwned);
    Find("Effect")->SetActive(isOwned);
    if (isOwned)
    {
        UpdateEffects(data->GetOwnedSuitCnt());
    }
    // The tab can also be set from code, through SetFashViewTab, so the toggle has to follow the
    // data.
    Find<Toggle>(TogglePath(data->tab))->SetValue(true);
    DressModel(*data);
    UpdateCells(*data);
}

void UIFashion::DressModel(FashionMgr::FashionData& data)
{
    const std::shared_ptr<FashionUsed> tried = data.FashionUsedViewCache();
    // Without a worn set there is nothing tried on either, and the pointer is null. ShowPetModel
    // needs an object, so the pet tab then falls back to the ordinary call, which takes a pointer.
    if (data.tab == FashTab::Pet && tried)
    {
        m_model->ShowPetModel(*tried, true, true);
        return;
    }
    m_model->tryFashion(tried.get(), true, true, false);
    m_model->AdjustFashionCamera();
}

void UIFashion::UpdateCells(FashionMgr::FashionData& data)
{
    const std::shared_ptr<FashionUsed> tried = data.FashionUsedViewCache();
    UITableExtension::UpdateContainer<PartFashionItem>(
        Find<Grid>(ListPath(data.tab) + "/Grid"), ItemsOf(data),
        UIPoolManager::Instance().GetUITemplate(PartFashionItem::Template, Id),
        [&](const Item& item, PartFashionItem& cell)
        {
            if (!item || !item->cfg())
            {
                return cell.ShowEmpty();
            }
            cell.UpdateByItem(*item, StateOf(*item, tried.get(), data.fashionUsed.get()));
            const int32_t id = item->fashionId;
            // The actions capture by value, because they run after this pass over the list has
            // ended. They are set at each filling, since the cell may now stand for another
            // fashion.
            cell.onTry = [this, item] { FashionPartTryClick.Fire(item); };
            cell.onWear = [this, item] { FashionPartWearClick.Fire(item); };
            cell.onTakeOff = [this, id] { FashionPartTakeOffClick.Fire(id); };
            cell.onBuy = [this, id] { FashionPartBuyClick.Fire(id); };
            cell.onRenew = [this, id] { FashionPartRenewClick.Fire(id); };
            cell.onClick = [this, id] { FashionPartClick.Fire(id); };
        },
        true);
}

// --- what the number of owned suits brings

void UIFashion::UpdateEffects(int32_t suits) const
{
    const auto steps = FashionQuantityEffectCfg::GetCfgTupleByNum(suits);
    // The first is the step already reached, the second the one ahead; either may be null. With
    // none reached and the next at 3 suits, the enabled title gets 0, the disabled one 3, and just
    // the next step's lines show.
    const auto current = steps ? steps->p1 : nullptr;
    const auto next = steps ? steps->p2 : nullptr;
    const bool isTop = current && !next;
    const auto linesOf = [](const auto& step) { return step ? step->GetAttrSet() : std::vector<std::string>(); };

    // At the top the current lines move to a table of their own, so these two are never shown
    // together.
    ShowLines(CurrentEffects, isTop ? std::vector<std::string>() : linesOf(current));
    ShowLines(TopEffects, isTop ? linesOf(current) : std::vector<std::string>());
    ShowLines(NextEffects, linesOf(next));
    Find(ReachedTop)->SetActive(isTop);
    if (!steps)
    {
        return;
    }
    Find<Label>(EnableTitle)
        ->SetText(EffectTitle("FashionEnableEffect", TextKey::SuitEffectIsActive, current ? current->quantity : 0));
    Find<Label>(DisableTitle)
        ->SetText(isTop ? "" : EffectTitle("FashionDisableEffect", TextKey::SuitEffect, next ? next->quantity : 0));
}

void UIFashion::ShowLines(std::string_view table, const std::vector<std::string>& lines) const
{
    SceneObject* const object = Find(table);
    // A table without lines is hidden. Its first child is passed on as the pattern for the cells,
    // so it must have one.
    object->SetActive(!lines.empty());
    UITableExtension::UpdateContainer<Label>(object->Get<Table>(), lines, object->Child(0),
                                             [](const std::string& line, Label& cell) { cell.SetText(line); });
}
