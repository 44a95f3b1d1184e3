/*
 * Fills the win or the lose panel and offers the ways on. A win writes the gains, stars, heroes
 * and items first and then starts BattleResultEffect, which calls back to ShowButtons when it is
 * done; a loss shows the buttons right away. SetBaseInfo and the callbacks must come before
 * either, since ShowButtons reads them. Hiding the view empties the three grids that a win fills.
 */
#include "campaign/CopyBattleResultView.h"

#include "battle/flow/BattleClearingData.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultCommonLogic.h"
#include "campaign/BattleResultEffect.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"

#include <utility>
#include <vector>

COMPONENT_TYPE(CopyBattleResultView) {}

// Their order here is also their order from left to right in CentreButtons.
static constexpr const char* Buttons[] = {"Replay", "hurtValuButton", "ToIndex"};

void CopyBattleResultView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [] {};
}

void CopyBattleResultView::OnBindViewElements()
{
    m_WinPanel = Find("Win");
    m_LosePanel = Find("Lose");
    m_HeroContainer = Find<Grid>("Win/HeroList");
    m_ItemListLeft = Find<Grid>("Win/ScrollViewLeft/ItemListLeft");
    m_ItemListCenter = Find<Grid>("Win/ScrollViewCenter/ItemListCenter");
    m_ItemListLeft->sortByName = m_ItemListCenter->sortByName = true;
    effectController = Owner()->Add<BattleResultEffect>();
    effectController->onOtherViewShowAct = [this] { ShowButtons(); };

    using Common = BattleResultCommonLogic;
    // The ways out of a loss are the same for every battle, so they are bound once, unlike the
    // buttons that ShowButtons binds anew.
    ShowButton("Lose/ToHeroBtn", true, Common::LeaveForTwoCallback);
    ShowButton("Lose/ToRoleBtn", true, Common::LeaveForThreeCallback);
    ShowButton("Lose/ToAddHeroBtn", true, Common::LeaveForOneCallback);
    ShowButton("Lose/ToMagicBtn", true, Common::LeaveForFourCallback);
}

void CopyBattleResultView::OnHideView()
{
    GameUtil::DeleteAllChildrenToCommonPool(m_ItemListLeft->Owner());
    GameUtil::DeleteAllChildrenToCommonPool(m_ItemListCenter->Owner());
    GameUtil::DeleteAllChild(m_HeroContainer->Owner());
}

// Hides the buttons until ShowButtons, so that none can be tapped while a win is still playing.
void CopyBattleResultView::SetBaseInfo(bool canReplay, bool hasStars)
{
    replayBtnShow = canReplay;
    starPanelShow = hasStars;
    for (const char* button : Buttons)
    {
        Find(button)->SetActive(false);
    }
}

void CopyBattleResultView::SetUpdateEvent(float seconds, Action act)
{
    untilHidden += MultiTasks::AsynUITask::Run(seconds, std::move(act));
}

// --- a win

void CopyBattleResultView::UpdateWinView(const CopyCfg& level, const BattleClearingData& result)
{
    hurtValueBtnShow = OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::BATTLE_WIN_HURT_DATA, false);
    m_LosePanel->SetActive(false);
    m_WinPanel->SetActive(true);
    ShowGains();
    ShowStars(result.starLevel);
    BattleResultCommonLogic::AddHerosToScrollView(level, result, *m_HeroContainer->Owner());
    m_HeroContainer->LayOutNow();
    ShowItems(level, result);
    // Comes last because the effect works on what the steps before have prepared, among it the
    // itemList and emptyLabel from ShowItems.
    effectController->PlayEffect(starPanelShow);
}

void CopyBattleResultView::ShowGains()
{
    BattleDataMgr& battle = BattleDataMgr::Instance();
    const ESpecialItemInfo gains = battle.GetESpecialItemInfo();
    Find<Label>("Win/UserInfo/LV/LevelNum")->SetText(std::to_string(GameData::MainRole()->Level()));
    Find<Label>("Win/UserInfo/Exp/ExpNum")->SetText("+" + std::to_string(gains.playerExp));
    Find<Label>("Win/UserInfo/Coin/CoinNum")->SetText("+" + std::to_string(gains.coin));
    // The gains were copied above, so they can be cleared as soon as they are on the labels.
    battle.ClearESpecialItemInfo();
}

// A count of 2 switches on the first two stars with their backgrounds and switches off the third;
// 0 switches off all.
void CopyBattleResultView::ShowStars(int32_t count)
{
    SceneObject& stars = *Find("Win/ZhuangShi/Stars");
    for (int32_t i = 1; i <= 3; ++i)
    {
        for (const char* part : {"bg_star", "star"})
        {
            UIUtility::Find(stars, part + std::to_string(i))->SetActive(i <= count);
        }
    }
}

void CopyBattleResultView::ShowItems(const CopyCfg& level, const BattleClearingData& result)
{
    // Five items still go into the centred list, six into the one that scrolls. No items count as
    // centred, which is where the empty label sits.
    constexpr size_t MostInCentre = 5;
    const size_t count = BattleDataMgr::Instance().GetBattleItem().size();
    const bool isCentred = count <= MostInCentre;
    Find("Win/ScrollViewCenter")->SetActive(isCentred);
    Find("Win/ScrollViewLeft")->SetActive(!isCentred);
    Grid& grid = isCentred ? *m_ItemListCenter : *m_ItemListLeft;
    BattleResultCommonLogic::AddItemsToScrollView(level, result, *grid.Owner(), false);
    grid.LayOutNow();

    // Hidden for now even without items: the effect gets the label and shows it only after its
    // waits.
    Find("Win/ScrollViewCenter/EmptyLabel")->SetActive(false);
    effectController->itemList = grid.Owner();
    effectController->emptyLabel = count == 0 ? Find("Win/ScrollViewCenter/EmptyLabel") : nullptr;
}

// --- a loss

void CopyBattleResultView::UpdateLoseView()
{
    m_WinPanel->SetActive(false);
    m_LosePanel->SetActive(true);
    Find<Sprite>("Lose/star1")->SetSpriteName("ZT_ZhanDouShiBai");
    ShowButtons();
}

// --- ways on

void CopyBattleResultView::ShowButtons()
{
    ShowButton("Replay", replayBtnShow, m_replay);
    ShowButton("hurtValuButton", hurtValueBtnShow, m_hurtValue);
    // The handler holds a copy of the callback and not this, so it doesn't need the view once the
    // callback has led away. Battle data is cleared afterwards, while the callback can still read
    // it.
    ShowButton("ToIndex", true,
               [onClick = m_continue]
               {
                   onClick();
                   BattleDataMgr::Instance().ClearBattleData();
               });
    CentreButtons();
}

void CopyBattleResultView::CentreButtons() const
{
    constexpr float Distance = 200;
    std::vector<SceneObject*> shown;
    for (const char* path : Buttons)
    {
        if (SceneObject* const button = Find(path); button->IsActive())
        {
            shown.push_back(button);
        }
    }
    // Three buttons stand at -200, 0 and 200, two at -100 and 100. ShowButtons has always switched
    // on ToIndex before, so the list isn't empty and the subtraction can't wrap around.
    float x = -Distance * static_cast<float>(shown.size() - 1) / 2;
    for (SceneObject* const button : shown)
    {
        button->SetLocalPosition({x, button->LocalPosition().y, 0});
        x += Distance;
    }
}

void CopyBattleResultView::ShowButton(const char* path, bool isShown, const Action& onClick) const
{
    Find(path)->SetActive(isShown);
    OnClick(path, onClick);
}
