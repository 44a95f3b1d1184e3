/*
 * Shows the sign-in tips, one class for the views of rules, item, currency and hero. OnShowView
 * takes no arguments but reads the kind and the day from UISignTipsLogic, so both must be set
 * before the view opens. For a day it empties the table, then an item or hero gets one row from a
 * template, with the description below. The rules view keeps the content of its template.
 */
#include "welfare/sign/UISignTips.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/sign/SignTables.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "welfare/sign/UISignTipsLogic.h"

#include <initializer_list>

COMPONENT_TYPE(UISignTips) {}

namespace
{

// Switches on parts of the row by their path. The result of the search is used directly, so each
// path must exist in the template.
void ShowParts(engine::SceneObject& row, std::initializer_list<const char*> parts)
{
    for (const char* part : parts)
    {
        UIUtility::Find(row, part)->SetActive(true);
    }
}

// The head that items and heroes share; the callers differ in how they choose the frame.
void ShowHead(engine::SceneObject& row, const std::string& frame, const std::string& icon, const std::string& name)
{
    UIUtility::Find<engine::Sprite>(row, "Box")->SetSpriteName(frame);
    GameUtil::SetAtlas(UIUtility::Find(row, "Pic"), icon);
    UIUtility::SetText(row, "ItemName", name);
}

void ReportMissing(const char* what, const std::string& id)
{
    UIMsgBox::Show(std::string(what) + "配置出错，出错ID为：" + id + ", 请确认出错位置");
}

} // namespace

UISignTips* UISignTips::Show(ViewID view, UIActiveEvent recoverEvent)
{
    return UIManager::Instance().ShowView<UISignTips>(view, {}, std::move(recoverEvent));
}

void UISignTips::CloseWin(SceneObject*, float, float y)
{
    constexpr float Far = 20;
    // Only the vertical distance counts, and it must exceed the limit: 20 leaves the window open,
    // 21 or -21 closes it.
    if (y > Far || y < -Far)
    {
        Close();
    }
}

void UISignTips::InitViewProperty()
{
    SetTipsProperty();
    // Set after the general tips properties, so that this value is the one that stays.
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UISignTips::OnBindViewElements()
{
    OnClick("BG", [this] { Close(); });
    engine::EventListener::Get(*Find("BG")).leadsBack = true;
}

void UISignTips::OnShowView()
{
    const int32_t type = UISignTipsLogic::GetSignTipsType();
    const std::string day = UISignTipsLogic::GetSignId();
    const auto reward = CONFIG_sign::sign::GetByKey(day);
    // A day without a row in the table also ends here, before anything in the view is changed.
    if (type == UISignTipsLogic::TYPE_INSTRUCTION || !reward)
    {
        return; // the template says it all
    }
    // AddRow appends, so a row from an earlier showing would otherwise stay above the new one.
    GameUtil::DeleteAllChild(Find("Table"));
    Find<Label>("Z_SignIntro")->SetText(UISignTipsLogic::DayLabel(day));
    // The same itemID is read as a number for an item and as text for a hero. A currency gets just
    // the intro, without a row.
    switch (type)
    {
    case UISignTipsLogic::TYPE_ITEM:
        return ShowItem(ParseInt(reward->itemID));
    case UISignTipsLogic::TYPE_CURRENCY:
        return SetIntro(Text(TextKey::BuysAllThings));
    case UISignTipsLogic::TYPE_HERO:
        return ShowHero(reward->itemID);
    default:
        return;
    }
}

void UISignTips::ShowItem(int32_t id)
{
    const auto item = ItemCfgHelper::GetConfig(id);
    // Checked before AddRow, so a missing item leaves no empty row behind.
    if (!item)
    {
        return ReportMissing("物品", std::to_string(id));
    }
    SceneObject* const row = AddRow();
    if (!row)
    {
        return;
    }
    const auto stone = ItemCfgHelper::getSoulStoneCfg(id);
    const std::string owned = std::to_string(GameData::Instance().GetItemCountByModelId(id));
    // A soul stone shows how many are owned out of those needed to compose, such as "( 5 / 10 )",
    // and the mark of a piece. Other items show just the number owned.
    if (stone)
    {
        ShowParts(*row, {"Num", "Pic/Piece"});
        UIUtility::SetText(*row, "Num", "( " + owned + " / " + std::to_string(stone->composeCount) + " )");
    }
    else
    {
        ShowParts(*row, {"OwnNumLabel"});
        UIUtility::SetText(*row, "OwnNumLabel", Text(TextKey::OwnedReward) + owned + Text(TextKey::RewardUnit));
    }
    // A soul stone's frame comes from BaseQualityInfo, that of other items from SpriteUtil, both
    // by the item's quality.
    ShowHead(*row,
             stone ? BaseQualityInfo::Instance(item->quality, QualityInfoType::COMMON).GetColortBG()
                   : SpriteUtil::GetGoodsQuality(item->quality),
             item->icon, item->name);
    ShowParts(*row, {"LevelLabel", "CoinNum"});
    UIUtility::SetText(*row, "LevelLabel", Text(TextKey::SellingPrice));
    UIUtility::SetText(*row, "CoinNum", std::to_string(item->sellPrice));
    SetIntro(item->description);
}

void UISignTips::ShowHero(const std::string& id)
{
    const auto hero = RoleCfgHelper::GetCfg(id);
    if (!hero)
    {
        return ReportMissing("英雄", id);
    }
    // Without a row the intro isn't set either.
    if (SceneObject* const row = AddRow())
    {
        ShowHead(*row, SpriteUtil::GetHeroQuality(hero->qualityId), hero->battleIcon, hero->name);
        ShowParts(*row, {"LevelLabel"});
        // A fixed text, not read from the hero's config.
        UIUtility::SetText(*row, "LevelLabel", "LV 1");
        SetIntro(hero->heroDesc);
    }
}

// Can give none, so callers check before they fill the row.
engine::SceneObject* UISignTips::AddRow()
{
    auto* const table = Find<Table>("Table");
    table->MarkForLayout();
    return UIUtility::AddChildToTarget(
        table->Owner(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Sign/PART_SignTipsItem.prefab", Id), Id);
}

void UISignTips::SetIntro(const std::string& text)
{
    Find<Label>("S_ItemIntro")->SetText(text);
}
