/*
 * Fills the window for one commodity each time it is shown. The commodity is the one whose id
 * StoreDetailLogic holds, so the id has to be set there before the window opens. Its row leads to
 * the goods, and from these come the icon, the texts, the price and the list of heroes.
 */
#include "shop/store/UIStoreDetial.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleMgr.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "shop/store/StoreDetailLogic.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreWidgets.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(UIStoreDetial) {}

void UIStoreDetial::OnBindViewElements()
{
    m_Item = PartItemIcon::GetItemIcon(Find("offset/item/Part_GoodsItem"), true, false);
    OnClick("offset/CloseBtn", [this] { Close(); });
}

void UIStoreDetial::OnShowView()
{
    ShowCommodity();
    StoreDetailLogic::Instance().initView();
}

void UIStoreDetial::ShowCommodity()
{
    const auto row = StoreHelper::Instance().GetCommodityCfg(StoreDetailLogic::Instance().GetM_nId());
    // Both lookups come before the first change to the window, so an id without a row, or goods
    // without an item, leave it as it was.
    if (!row)
    {
        return;
    }
    const auto item = StoreWidgets::GoodsOf(row->goodsId);
    if (!item)
    {
        return;
    }
    m_Item->SetData(row->goodsId, 0);
    ShowTexts(*item);
    Find<Label>("offset/item/Count")->SetText(StoreWidgets::OwnedText(row->goodsId));
    Find<Label>("offset/Buy/Num")->SetText(FormatText(Text(TextKey::GoodsCount), row->count));
    Find<Label>("offset/Buy/Cost")->SetText(std::to_string(row->cost));
    StoreWidgets::ShowCurrency(*Owner(), "offset/Buy/costType", row->costType);
    ShowHeroes(row->goodsId);
}

void UIStoreDetial::ShowTexts(const BaseItemCfg& item)
{
    // Goods with attributes list them in Attr, a line for each, and put their description in Spit.
    // Goods without any move the description up to Attr, and Spit gets the item's own spit text.
    std::string attributes;
    for (const std::string& line : ItemCfgHelper::GetAttrListById(item.id))
    {
        attributes += line + "\n";
    }
    const bool hasAttributes = !attributes.empty();
    Find<Label>("offset/item/Name")->SetText(StoreWidgets::NameOf(item));
    Find<Label>("offset/Attr")->SetText(hasAttributes ? attributes : item.description);
    Find<Label>("offset/Spit")->SetText(hasAttributes ? item.description : ItemCfgHelper::GetItemSpitById(item.id));
}

void UIStoreDetial::ShowHeroes(int32_t item)
{
    // A piece is matched with the heroes that can be composed from it, other goods with the heroes
    // that can wear them.
    const auto heroes = ItemCfgHelper::GetItemTypeById(item) == ItemBag::Piece ? RoleMgr::GetRoleIdsByCanComposeId(item)
                                                                               : RoleMgr::GetRoleIdsByCanWearId(item);
    Find("offset/HeroHead")->SetActive(!heroes.empty());
    if (heroes.empty())
    {
        Find("offset")->SetLocalPosition({133, 5, 0}); // the middle, without the list beside it
        return;
    }
    auto* const grid = Find<Grid>("offset/HeroHead/Scroll View/Grid");
    // The grid still holds the heads of the commodity shown before; they go before new ones are
    // added.
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    for (const std::string& hero : heroes)
    {
        const std::shared_ptr<tagRoleData> role = hero == GameData::MainRole()->TemplateId()
                                                      ? GameData::MainRole()
                                                      : GameData::Instance().GetHeroByTempId(hero);
        auto* const head = PartRoleHeadIcon::CreateHeadIcon(grid->Owner());
        head->SetData(*role);
        // Escaped, so that a name is shown as written and not read as label markup.
        head->ShowHeroName(Label::Escape(role->Name()));
    }
    // The heads are placed first, since the scroll view's start depends on where its content lies.
    grid->LayOutNow();
    Find<ScrollView>("offset/HeroHead/Scroll View")->ResetPosition();
}
