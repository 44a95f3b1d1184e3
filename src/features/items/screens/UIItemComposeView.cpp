/*
 * Shows one material beside what it composes into, with a title, a level warning and the cost.
 * ItemComposeLogic holds the material's ID, and Refresh reads it anew each time, so the view keeps
 * no copy. Showing the view registers Refresh for data syncs and for the compose event, then runs
 * it once.
 */
#include "items/screens/UIItemComposeView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "items/screens/ItemComposeLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <fmt/format.h>

COMPONENT_TYPE(UIItemComposeView) {}

namespace
{

/// As the material's own row names it; none for what this dialog doesn't compose.
std::shared_ptr<const BaseItemCfg> ProductOf(int32_t material)
{
    // The first table with a row decides, in the order piece, gem, weapon, even when its
    // composeItemID is 0. A weapon row counts only with magicType 1.
    const auto piece = ItemCfgHelper::getPieceCfg(material);
    const auto gem = ItemCfgHelper::getGemCfg(material);
    const auto weapon = ItemCfgHelper::getMagicCfg(material);
    const int32_t product = piece                              ? piece->composeItemID
                            : gem                              ? gem->composeItemID
                            : weapon && weapon->magicType == 1 ? weapon->composeItemID
                                                               : 0;
    return product > 0 ? ItemCfgHelper::GetConfig(product) : nullptr;
}

} // namespace

void UIItemComposeView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIItemComposeView::OnBindViewElements()
{
    m_mate = PartItemIcon::GetItemIcon(Find("offset/Mate"), true, false);
    m_new = PartItemIcon::GetItemIcon(Find("offset/New"), true, false);
    OnClick("offset/ComposeButton", [] { ItemComposeLogic::Instance().ComposeBtnHandler(); });
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIItemComposeView::OnShowView()
{
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder, MajorDataHolder>([this] { Refresh(); });
    untilHidden += UIEventMgr::Register(ComposeEvent::Compose, [this] { Refresh(); });
    Refresh();
}

void UIItemComposeView::Refresh()
{
    const int32_t piece = ItemComposeLogic::Instance().Piece();
    const auto recipe = ItemCfgHelper::GetItemComposeCfg(piece);
    const auto made = recipe ? ItemCfgHelper::GetConfig(recipe->id) : nullptr;
    const auto product = ProductOf(piece);
    // Past this check recipe is set as well, because made is looked up only through it. If either
    // lookup fails, the dialog keeps what it showed.
    if (!made || !product)
    {
        return;
    }
    // The count of 0 hides the icon's count label; the name label carries owned and needed
    // instead, such as 3/10. SetNameTxt has to follow SetData, which writes the item's own name
    // there. A fresh icon has its name hidden, hence NameActive.
    m_mate->SetData(piece, 0);
    m_mate->SetNameTxt(fmt::format("{}/{}", GameData::Instance().GetItemCountByModelId(piece), recipe->mate1Count));
    m_mate->NameActive(true);
    m_new->SetData(product->id, 0);
    m_new->NameActive(true);

    const tagPlayerData& player = *GameData::MainRole();
    Find<Label>("offset/Title")->SetText(Text(TextKey::Compose) + made->name);
    // Only gems are held to a level: with a composeLevel of 30, a player at 29 gets the warning
    // and one at 30 doesn't.
    const bool isTooHigh = ItemCfgHelper::getGemCfg(made->id) && player.Level() < recipe->composeLevel;
    Find<Label>("offset/Level")
        ->SetText(isTooHigh ? FormatText(Text(TextKey::ComposingNeedsLevel), "[e80100]", recipe->composeLevel) : "");
    // Coins that match the cost exactly are enough, so the number turns red only below it.
    Find<Label>("offset/Cost")
        ->SetText(player.Coin() < recipe->cost ? fmt::format("[ff0000]{}[-]", recipe->cost)
                                               : std::to_string(recipe->cost));
}
