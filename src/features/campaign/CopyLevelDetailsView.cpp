/*
 * Draws the details page of a campaign level: its cost, recommended power, tries left, stars,
 * drops and enemies. It keeps no level of its own: button clicks go to CopyLevelDetailsLogic,
 * which passes the level and its record back through UpdateView and then sets the sweep label and
 * the colour of the cost. The battle button is not bound with the others; its action comes from
 * outside through SetEnterEmbattleDelegate. Drop icons come from a common pool and go back there
 * when the page is hidden or filled again.
 */
#include "campaign/CopyLevelDetailsView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "core/CommonConst.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "tables/items/ItemCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "util/ColorUtils.h"

#include <algorithm>

COMPONENT_TYPE(CopyLevelDetailsView) {}

void CopyLevelDetailsView::InitData(const ViewData& data)
{
    Property().showMode = Read<Data>(data) ? UIViewShowMode::HideOther : UIViewShowMode::NoNeedBackgroundView;
}

void CopyLevelDetailsView::OnBindViewElements()
{
    // The logic instance is fetched at the click, not when the button is bound.
    const auto bind = [this](const char* button, void (CopyLevelDetailsLogic::*callback)())
    { OnClick(button, [callback] { (CopyLevelDetailsLogic::Instance().*callback)(); }); };
    bind("Intro_BackBt", &CopyLevelDetailsLogic::BackButtonCallback);
    bind("PurchaseTime", &CopyLevelDetailsLogic::BuyBattleCountCallback);
    bind("SweepPanel/Sweep_Once", &CopyLevelDetailsLogic::SweepOnceCallback);
    bind("SweepPanel/Sweep_ManyTimes", &CopyLevelDetailsLogic::SweepMoreThanOnceCallback);
}

void CopyLevelDetailsView::OnShowView()
{
    // InitView stores the level before it shows the page, so this catches an opening by another
    // way, where there would be nothing to draw.
    if (!CopyLevelDetailsLogic::Instance().CurrentLevel())
    {
        Close();
    }
}

void CopyLevelDetailsView::OnActive()
{
    // Goes by way of the logic, which holds the level and looks up its record before it calls
    // UpdateView here.
    CopyLevelDetailsLogic::Instance().UpdateView();
}

void CopyLevelDetailsView::OnHideView()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find("CanAchiv/List"));
}

void CopyLevelDetailsView::SetEnterEmbattleDelegate(std::function<void()> onClick)
{
    OnClick("EnterMercConfig", std::move(onClick));
}

void CopyLevelDetailsView::SetSweepXXCountLabel(const std::string& text)
{
    Find<Label>("SweepPanel/Sweep_ManyTimes/SweepLabel")->SetText(text);
}

void CopyLevelDetailsView::SetPowerConsumeLabelCount(const engine::Color& color)
{
    Find<Label>("HP_CostPoint")->SetColor(color);
}

void CopyLevelDetailsView::UpdateView(const CopyCfg& level, const TagCopyLevelRecord& record)
{
    ShowRecommendedPower(*Find("RecommendFight"), level);
    Find<Label>("HP_CostPoint")->SetText(std::to_string(level.succSubPower));
    Find<Label>("LevelNameLabel")->SetText(level.name);
    Find<Label>("LevelIntroLabel")->SetText(level.intro);
    ShowBattlesLeft(level, record);
    ShowSweep(level, record);
    const bool hasStars = CopyDataMgr::IsCountStar(level);
    // A level that does not count stars gets 0 places for them.
    PartStar::UpdateStarShow(Find<Grid>("Stars"), hasStars ? CommonConst::STAR_COUNT : 0, record.passStar,
                             EStarSizeType::STAR_LARGE);
    // One star or more on the record counts as a win and leaves out the drops for the first one.
    ShowDrops(level, record.passStar > 0);
    ShowEnemies(level.levelID);
}

void CopyLevelDetailsView::ShowRecommendedPower(SceneObject& object, const CopyCfg& level)
{
    object.SetActive(level.recommendedPower >= 1);
    const auto strength = UserTmpGameDataHolder::Instance().get();
    const int64_t fighting = strength ? strength->fightingAll : 0;
    auto* number = UIUtility::Find<Label>(object, "number");
    number->SetText(std::to_string(level.recommendedPower));
    // White covers the range from minPower to maxPower with both ends. For 1000 to 1500, a
    // fighting power of 1501 is green, 999 is red, and 1000 and 1500 are white. Missing strength
    // data counts as 0.
    number->SetColor(fighting > level.maxPower   ? StandardColor::vGreen
                     : fighting < level.minPower ? StandardColor::vRed
                                                 : StandardColor::vWhite);
}

void CopyLevelDetailsView::ShowBattlesLeft(const CopyCfg& level, const TagCopyLevelRecord& record)
{
    const bool isCounted = CopyDataMgr::IsCanBuyTimes(level);
    // This can fall below 0, so the label is held at 0: 3 allowed and 5 fought give -2, shown as a
    // red 0, while 3 and 2 give 1 in orange. The purchase button appears from 0 downwards, on
    // levels whose tries can be bought.
    const int32_t left = level.resetNum - record.currentCount;
    Find("SweepNumLabel")->SetActive(isCounted);
    Find("PurchaseTime")->SetActive(isCounted && left < 1);
    auto* number = Find<Label>("SweepNumLabel/SweepNum");
    number->SetText(std::to_string(std::max(left, 0)));
    number->SetColor(left < 1 ? StandardColor::vRed : StandardColor::vLightOrange);
}

void CopyLevelDetailsView::ShowSweep(const CopyCfg& level, const TagCopyLevelRecord& record)
{
    Find("SweepPanel")->SetActive(CopyDataMgr::IsCanSweep(record, level));
    const int32_t tickets = GameData::Instance().GetItemCountByModelId(CommonConst::ITEM_SWEEP_TICKET);
    Find<Label>("SweepPanel/Tickets_Number")->SetText(std::to_string(tickets));
}

void CopyLevelDetailsView::ShowDrops(const CopyCfg& level, bool isWon)
{
    auto* grid = Find<Grid>("CanAchiv/List");
    // The page is filled again on each refresh, so the icons of the last filling go back first;
    // otherwise they would pile up.
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    const auto show = [grid](const std::vector<ItemVo>& drops, bool isFirstDrop)
    {
        constexpr float Size = 0.8f;
        for (const ItemVo& drop : drops)
        {
            PartItemIcon* icon = PartItemIcon::GetItemIcon(grid->Owner());
            icon->bPressShowTip = true;
            icon->SetData(drop.itemInfo.itemID, drop.itemInfo.itemNum, isFirstDrop);
            // Set on each icon, since one from the pool may still have the scale of its last use.
            icon->Owner()->SetLocalScale({Size, Size, 1});
        }
    };
    const CopyCfgHelper& levels = CopyCfgHelper::Instance();
    if (!isWon)
    {
        show(levels.GetCopyFisrtDropItemVo(level.levelID), true);
    }
    show(levels.GetCopyItemVo(level.levelID), false);
    grid->LayOutNow();
}

void CopyLevelDetailsView::ShowEnemies(int32_t level)
{
    auto* list = Find<Table>("Enemy/List");
    GameUtil::DeleteAllChild(list->Owner());
    const auto row = CopyCfgHelper::Instance().GetEnemyCfg(level);
    // The list was emptied above, so a level without an enemy row shows none instead of those of
    // the level before.
    if (!row)
    {
        return;
    }
    // A copy, because the rotation below must not change the row of the table.
    std::vector<std::string> enemies = row->list;
    if (row->bossIndex > 0 && row->bossIndex <= std::ssize(enemies))
    {
        // Moves the boss to the end and keeps the others in order. bossIndex counts from 1: with
        // A, B, C, D and an index of 2 the rotation starts at B and gives A, C, D, B. An index of
        // 0 means no boss and leaves the order alone.
        std::rotate(enemies.begin() + row->bossIndex - 1, enemies.begin() + row->bossIndex, enemies.end());
    }
    for (const std::string& id : enemies)
    {
        const auto monster = MonsterCfgMgr::GetById(id);
        if (!monster)
        {
            break;
        }
        // Compares addresses, not ids, so that an ordinary enemy with the boss's id is not marked
        // as well. This works because the loop variable is a reference into enemies; with a copy
        // it would never match.
        const bool isBoss = row->bossIndex > 0 && &id == &enemies.back();
        MonsterHeadPart head;
        head.Init(*list->Owner());
        head.UpdateData({monster, isBoss});
        MonsterTipsLogic::AddTipsListener(head.Object(), id, isBoss);
    }
    list->MarkForLayout();
}
