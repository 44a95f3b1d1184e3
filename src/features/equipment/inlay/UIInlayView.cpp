/*
 * Draws the gem screen: the role's head, the gems in his places, the bag with details of the
 * chosen gem, and the extra attributes. It keeps widgets but no gem data; each refresh reads the
 * role and the choice from InlayLogic and the gems from GameData. RefreshUI goes from the head to
 * the bag, then to the places, whose gem levels decide the extras. Clicks go back to InlayLogic,
 * which calls the refreshes here. Icons of the places last as long as the view, while those of the
 * bag return to the pool on hiding.
 */
#include "equipment/inlay/UIInlayView.h"

#include "core/GameDebug.h"
#include "core/PathUtil.h"
#include "core/Pools.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "equipment/inlay/InlayCfg.h"
#include "equipment/inlay/InlayLogic.h"
#include "hero/RoleCfgHelper.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/InlayDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(UIInlayView) {}
COMPONENT_TYPE(UIInlayDesView) {}

namespace
{

std::string PathOf(int32_t place)
{
    // Places count from 0 and the scene's names from 1, so place 0 is "offset/BaoShi/01".
    return fmt::format("offset/BaoShi/0{}", place + 1);
}

/// Kind by kind, the better ones first.
std::vector<std::shared_ptr<tagItemData>> GemsOfBag()
{
    std::vector<std::shared_ptr<tagItemData>> gems = GameData::Instance().GetItemDataByType(ItemBag::Gem);
    const auto order = [](const std::shared_ptr<tagItemData>& gem)
    {
        const auto row = ItemCfgHelper::getGemCfg(gem->modelId);
        // The negated id puts higher ids first within a kind: ids 101 and 103 of kind 1 and 201 of
        // kind 2 come out as 103, 101, 201. A gem without a row sorts as kind 0.
        return std::pair(row ? row->gemType : 0, -gem->modelId);
    };
    // Stacks of the same gem have equal keys and keep their order from the bag, so they don't
    // trade places between refreshes.
    std::ranges::stable_sort(gems, {}, order);
    return gems;
}

} // namespace

void UIInlayView::OnBindViewElements()
{
    for (int32_t place = 0; place < InlayMgr::Places; ++place)
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(Find(PathOf(place)), true, false);
        icon->SetScale(0.8f);
        // The index in this list is the place, which RefreshInlayingGem and ShowPlace rely on.
        inlayItemList.push_back(icon);
    }
    shuXingItem = PartItemIcon::GetItemIcon(Find("offset/ShuXing/TUBiao"), true, false);
    OnClick("offset/FanHui", InlayLogic::OnButtonBackClose);
    OnClick("offset/ShuoMing", InlayLogic::OnShuoMingClick);
    OnClick("offset/ShuXing/HeCheng", InlayLogic::OnHeChenglick);
    OnClick("offset/ShuXing/XiangQian", InlayLogic::OnXiangQianlick);
    // Goes through the view's own check instead of straight to InlayLogic, so that a role without
    // gems gets a tip and no request.
    OnClick("offset/XieXia", [this] { TakeAllOff(); });
    OnClick("offset/XiangQian", InlayLogic::OnOneXiangQianClick);
    for (const char* const side : {"L", "R"})
    {
        const Ref<SceneObject> button = Find(fmt::format("offset/{}", side));
        // The button is captured because its name, "L" or "R", tells InlayLogic the direction.
        OnClick(fmt::format("offset/{}", side), [button] { InlayLogic::OnLAndRClick(*button); });
    }
    Find<Label>("offset/JiangLi/Label5")->SetText(Text(TextKey::ExtraAttributes));
    // Composing gems changes the bag, so it redraws the screen; the registration is held until the
    // view is destroyed.
    untilDestroyed += UIEventMgr::Register(ComposeEvent::Compose, InlayLogic::RefreshUI);
}

void UIInlayView::OnShowView()
{
    // Checked at each showing rather than once at binding, since RefreshHead uses the head without
    // a check.
    if (!partRoleHeadIcon) // a scene load has cleared its pool
    {
        partRoleHeadIcon = PartRoleHeadIcon::CreateHeadIcon(Find("offset/BaoShi/ZhongJian"));
    }
    RefreshUI();
}

void UIInlayView::OnHideView()
{
    for (const auto& icon : partGemList)
    {
        // An icon may be gone by now, so it is tested before it goes back to the pool.
        if (icon)
        {
            Pools::DeleteFromCommonPool(icon->Owner());
        }
    }
    // The icons belong to the pool now, so the list must not offer them for reuse at the next
    // showing.
    partGemList.clear();
    // Without a remembered stack the next refresh chooses the first gem of the bag.
    InlayLogic::Instance().curGemId.clear();
}

void UIInlayView::RefreshUI()
{
    RefreshHead();
    RefreshBagGemList();
    // The places are redrawn as the argument is evaluated, and the levels found there feed the
    // extras.
    SetExtraAttrTxt(RefreshInlayingGem());
}

void UIInlayView::RefreshHead()
{
    const auto role = InlayLogic::SelectRole();
    const auto row = RoleCfgHelper::GetByTemplateID(role->TemplateId());
    partRoleHeadIcon->SetData(*role);
    partRoleHeadIcon->SetShowAttackType(row->modelId != 0);
    partRoleHeadIcon->SetHeroAtkTypeShow(true, row->attackType);
    partRoleHeadIcon->SetHeroGradeShow(false, 0);
}

// --- the gems of the bag

void UIInlayView::RefreshBagGemList()
{
    const auto gems = GemsOfBag();
    // A reference into InlayLogic, so a correction below also changes what SelectItem finds.
    std::string& chosen = InlayLogic::Instance().curGemId;
    // The chosen stack may have been used up by inlaying or composing; then the first gem takes
    // over, or none if the bag is empty.
    if (std::ranges::find(gems, chosen, &tagItemData::id) == gems.end())
    {
        chosen = gems.empty() ? "" : gems.front()->id;
    }
    auto* const grid = Find<Grid>("offset/Scroll View/Grid");
    // Shared by existing and newly made icons, so both carry the same data, mark and click
    // handler.
    const auto fill = [&chosen](const std::shared_ptr<tagItemData>& gem, PartItemIcon& icon)
    {
        icon.SetData(gem->id, gem->modelId, gem->count);
        icon.SetSelectedState(gem->id == chosen ? PartItemIcon::GoodSelectState::Green_TickOff
                                                : PartItemIcon::GoodSelectState::None);
        // The handler reads the icon when clicked, so it reports the stack that the icon shows at
        // that time.
        icon.ItemOnClick = [&icon] { InlayLogic::OnBagItemClick(icon); };
    };
    PathUtil::RefreshList(gems, partGemList, fill,
                          [&](const std::shared_ptr<tagItemData>& gem)
                          {
                              PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner());
                              fill(gem, *icon);
                              return icon;
                          });
    // Laid out after the list is settled, so that the new number of icons counts.
    grid->LayOutNow();
    Find("offset/Scroll View/Label1")->SetActive(gems.empty());
    // Comes last because it shows the choice settled above.
    showItemInfo();
}

void UIInlayView::showItemInfo()
{
    const auto gem = InlayLogic::Instance().SelectItem();
    const auto row = gem ? ItemCfgHelper::getGemCfg(gem->modelId) : nullptr;
    // The whole panel disappears when no gem is chosen or its row is missing; just the second case
    // is logged.
    Find("offset/ShuXing")->SetActive(row != nullptr);
    if (!row)
    {
        if (gem)
        {
            GameDebug::Log(fmt::format("GemCfg id={}is null", gem->modelId));
        }
        return;
    }
    const auto show = [this](const char* label, const std::string& text)
    { Find<Label>(fmt::format("offset/ShuXing/{}", label))->SetText(text); };
    shuXingItem->SetData(gem->modelId, gem->count);
    show("Label1", row->name);
    show("Label2", InlayMgr::getAttrValueDes(gem->modelId));
    show("Label3", Text(TextKey::GemsOwned) + std::to_string(gem->count));
    // The number turns red when the main role's level is too low, also while another role's gems
    // are shown.
    show("Label4", fmt::format("{}{}{}", GameData::MainRole()->Level() < row->level ? "[ff0000]" : "",
                               Text(TextKey::GemNeedsLevel), row->level));
    // A gem without a composing entry can't be composed, so its button is disabled.
    GameUtil::DisableButton(Find<Button>("offset/ShuXing/HeCheng"), !ItemCfgHelper::GetItemComposeCfg(gem->modelId));
}

// --- those that he bears

std::vector<int32_t> UIInlayView::RefreshInlayingGem()
{
    std::vector<int32_t> levels;
    const auto gems = GameData::Instance().GetInlayDataList(InlayLogic::SelectRole()->UUID());
    // Reads the mark and resets it in one step, so the new gems shine in this refresh and not
    // again in the next. With a mark of 2 the gems from the third place on shine; at 100 no place
    // does.
    const int32_t firstNew = std::exchange(InlayLogic::Instance().oldInlayingIndex, InlayLogic::NoneIsNew);
    for (int32_t place = 0; place < InlayMgr::Places; ++place)
    {
        // The list is filled from the first place on; places beyond its end get 0, which means
        // empty.
        const int32_t gem = place < static_cast<int32_t>(gems.size()) ? gems[place]->modelId : 0;
        ShowPlace(place, gem);
        if (gem != 0 && place >= firstNew)
        {
            inlayItemList[place]->PlayEffect1();
        }
        // Empty places add no level, so the result can be shorter than the number of places and
        // holds no positions.
        if (const auto row = ItemCfgHelper::getGemCfg(gem))
        {
            levels.push_back(row->gemLevel);
        }
    }
    return levels;
}

void UIInlayView::ShowPlace(int32_t place, int32_t gem)
{
    const auto role = InlayLogic::SelectRole();
    const bool isOpen = InlayMgr::IsOpen(role->ModelID(), place, role->Level());
    PartItemIcon& icon = *inlayItemList[place];
    icon.Owner()->SetActive(gem != 0);
    // The lock shows on empty places that aren't open yet. A gem hides it even if the role's level
    // is too low for the place.
    Find(PathOf(place) + "/Suo")->SetActive(gem == 0 && !isOpen);
    // Three cases: the gem's first attribute, a hint that the open place can hold one, or the
    // level that unlocks it.
    Find<Label>(PathOf(place) + "/Label")
        ->SetText(gem != 0 ? InlayMgr::getAttrValueDes(gem)
                  : isOpen
                      ? Text(TextKey::CanHoldGem)
                      : std::to_string(InlayMgr::getOpenLv(role->ModelID(), place)) + Text(TextKey::LevelUnlocksIt));
    // An empty place keeps its old data and handler, which does no harm to the display because its
    // icon is hidden.
    if (gem != 0)
    {
        icon.SetData(gem, 0);
        icon.ItemOnClick = [&icon] { InlayLogic::OnItemClick(icon); };
    }
}

void UIInlayView::SetExtraAttrTxt(const std::vector<int32_t>& gemLevels)
{
    const auto row = InlayCfgHelper::Instance().GetConfig(InlayLogic::SelectRole()->ModelID());
    // A role without a row gets three empty extras, so the same loop clears the labels that an
    // earlier role has filled.
    const auto extras = row ? row->Extras() : std::array<InlayExtra, 3>();
    for (size_t i = 0; i < extras.size(); ++i)
    {
        const InlayExtra::Tier tier = extras[i].GetExtraAttr(gemLevels);
        // The names join a line number and a counter: "Label11" to "Label13" hold the conditions,
        // "Label21" to "Label23" the values.
        Find<Label>(fmt::format("offset/JiangLi/Label1{}", i + 1))
            ->SetText(row ? fmt::format("{}{}{}{}{}", Text(TextKey::Inlay), extras[i].num, Text(TextKey::GemsOf),
                                        tier.quality, Text(TextKey::LevelOfGems))
                          : "");
        auto* const value = Find<Label>(fmt::format("offset/JiangLi/Label2{}", i + 1));
        value->SetText(tier.value);
        // Green for a tier that is reached, grey for one that is merely the next goal.
        value->SetColor(tier.enoughtGetExtraAttr ? engine::Color{0, 1, 0} : engine::Color{0.5f, 0.5f, 0.5f});
    }
}

void UIInlayView::TakeAllOff()
{
    // Asked of the current data at the click, so gems taken out since the last refresh don't
    // count.
    if (GameData::Instance().GetInlayDataList(InlayLogic::SelectRole()->UUID()).empty())
    {
        UIMsgTips::Show(TextKey::NoGemInlaid);
    }
    else
    {
        InlayLogic::OnXieXiaClick();
    }
}

void UIInlayDesView::OnBindViewElements()
{
    // The rules are static content here, so closing is all that needs binding.
    OnClick("CloseBtn", InlayDesLogic::OnButtonBackClose);
}
