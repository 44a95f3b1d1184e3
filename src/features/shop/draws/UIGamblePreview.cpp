/*
 * Shows the heroes or items that a kind can give, in one grid with two tabs. New data sets the
 * title and opens the hero tab. Each tab hands its own way of filling to ShowCells, which samples
 * the present preview, so switching tabs needs no data passed along.
 */
#include "shop/draws/UIGamblePreview.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "hero/RoleCfgHelper.h"
#include "hero/roster/HeroPreviewLogic.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/widgets/PartItemIcon.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIGamblePreview) {}

using CONFIG_chineseString::ChineseString;
using GambleService::ItemPreviewData;

namespace
{

std::string TitleOf(GambleService::EGambleType kind)
{
    // Kinds other than the first two get an empty title.
    switch (kind)
    {
    case GambleService::PRIMARY:
        return ChineseString::GetWithDefault("GambleCoinPreviewTitle", Text(TextKey::CoinSummonOffers));
    case GambleService::MIDDLE:
        return ChineseString::GetWithDefault("GambleGoldPreviewTitle", Text(TextKey::GoldSummonOffers));
    default:
        return {};
    }
}

PartRoleHeadIcon* CreateHero(engine::SceneObject& parent, const ItemPreviewData&)
{
    // The entry is not needed yet: ShowHero puts it into the cell.
    return PartRoleHeadIcon::CreateHeadIcon(&parent);
}

void ShowHero(const ItemPreviewData& hero, PartRoleHeadIcon& cell)
{
    cell.SetData(hero.itemid());
    cell.SetShowAttackType(true);
    // The handler takes the id from the click and captures nothing, so it does not hang on to an
    // entry of a preview that may be replaced later.
    cell.m_IconOnClick = [](const std::string& id)
    { HeroPreviewLogic::Show(id, {RoleCfgHelper::GetByTemplateID(id)}); };
}

PartItemIcon* CreateItem(engine::SceneObject& parent, const ItemPreviewData&)
{
    return PartItemIcon::GetItemIcon(&parent);
}

void ShowItem(const ItemPreviewData& item, PartItemIcon& cell)
{
    cell.bPressShowTip = true;
    cell.SetItemOrHeroId(item.itemid());
}

} // namespace

void UIGamblePreview::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIGamblePreview::OnBindViewElements()
{
    OnClick("offset/TabHero", [this] { ShowHeroTab(); });
    OnClick("offset/TabItem", [this] { ShowItemTab(); });
}

void UIGamblePreview::InitReactiveEvents()
{
    OnClose = Clicks("offset/Btn_Close");
}

void UIGamblePreview::UpdateDataAndUI(const UIGambleDataMgr::Preview& preview)
{
    Find<Label>("offset/Background/Title/Label")->SetText(preview ? TitleOf(preview->gambleTy) : std::string());
    // New data starts with the heroes, whichever tab was open before.
    ShowHeroTab();
}

// The template can be defined here because both of its callers are in this file; a caller
// elsewhere would not link.
template <class Fill>
void UIGamblePreview::ShowCells(Fill fill)
{
    const UIGambleDataMgr::Preview preview = DataSample();
    // Two things can be missing: the sample itself, or the preview inside it when just the kind is
    // known.
    const bool hasRewards = preview && preview->pre;
    auto* const grid = Find<Grid>("offset/Scroll View/Grid");
    // The grid is switched off and not emptied, so without rewards the cells of an earlier kind
    // stay out of sight. The next preview with rewards brings it back.
    grid->Owner()->SetActive(hasRewards);
    if (hasRewards)
    {
        fill(grid, *preview->pre);
        // After the filling, as the length of the content depends on the new cells.
        Find<ScrollView>("offset/Scroll View")->ResetPosition();
    }
}

void UIGamblePreview::ShowHeroTab()
{
    // Set by hand because new data opens this tab without a click.
    Find<Toggle>("offset/TabHero")->SetValue(true);
    ShowCells([](Grid* grid, const GambleService::PreviewData& preview)
              { UITableExtension::UpdateContainer<PartRoleHeadIcon>(grid, preview.herolist(), CreateHero, ShowHero); });
}

void UIGamblePreview::ShowItemTab()
{
    Find<Toggle>("offset/TabItem")->SetValue(true);
    ShowCells([](Grid* grid, const GambleService::PreviewData& preview)
              { UITableExtension::UpdateContainer<PartItemIcon>(grid, preview.itemlist(), CreateItem, ShowItem); });
}
