/*
 * Shows how a battle ended and lets the player go on. WuJinZhanHuoBattleLogic takes the last
 * battle from BattleResultLogicMgr, opens the view through InitView, which sets both buttons, and
 * then fills either the Win or the Lose half. A way on given to SetCustomContinueCallback waits in
 * WarfareResultState until a screen takes it, so it has to be set before that screen is shown.
 * Without a battle result or a row for its level no screen opens.
 */
#include "unendingwar/WuJinZhanHuoBattleResultView.h"

#include "battle/flow/BattleClearingData.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultCommonLogic.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/hud/HurtInfoView.h"
#include "campaign/CopyCfgHelper.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(WuJinZhanHuoBattleResultView) {}

void WuJinZhanHuoBattleResultView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [] {}; // only its buttons lead on
}

void WuJinZhanHuoBattleResultView::OnBindViewElements()
{
    Find("hurtValuButton")->SetActive(false);
    Find("ToIndex")->SetActive(false);
}

void WuJinZhanHuoBattleResultView::ViewWillDestroy()
{
    // The item cells go back to the common pool before the window goes, as they would otherwise be
    // destroyed with it as its children.
    GameUtil::DeleteAllChildrenToCommonPool(Find("Win/ScrollView/ItemList"));
}

void WuJinZhanHuoBattleResultView::SetHurtValueCallback(Action onClick) const
{
    Find("hurtValuButton")->SetActive(true);
    OnClick("hurtValuButton", std::move(onClick));
}

void WuJinZhanHuoBattleResultView::SetContinueCallback(Action onClick) const
{
    Find("ToIndex")->SetActive(true);
    OnClick("ToIndex", std::move(onClick));
}

void WuJinZhanHuoBattleResultView::SetUpdateEvent(float seconds, Action act)
{
    // The end is worked out once, when the lambda is made; later calls only compare the clock with
    // it. Real time is used, so the wait doesn't hang on the game's own time.
    const auto isTime = [end = engine::Clock::RealTime() + seconds] { return engine::Clock::RealTime() > end; };
    untilHidden += MultiTasks::AsynUITask::Run(std::vector<Action>{std::move(act)}, engine::Until(isTime));
}

/// Without artwork the text below the sprite tells what it says.
static void ShowEnd(engine::SceneObject& title, const std::string& sprite)
{
    UIUtility::Find<engine::Sprite>(title, "")->SetSpriteName(sprite);
    // Exactly the children named like the sprite stay on, so a sprite without such a child leaves
    // no text at all.
    for (int32_t i = 0; i < title.ChildCount(); ++i)
    {
        title.Child(i)->SetActive(title.Child(i)->Name() == sprite);
    }
}

// --- a win

void WuJinZhanHuoBattleResultView::UpdateWinView(const CopyCfg& level, const BattleClearingData& result) const
{
    Find("Lose")->SetActive(false);
    Find("Win")->SetActive(true);
    Grid* const heroes = Find<Grid>("Win/HeroList");
    Grid* const items = Find<Grid>("Win/ScrollView/ItemList");
    BattleResultCommonLogic::AddHerosToScrollView(level, result, *heroes->Owner());
    BattleResultCommonLogic::AddItemsToScrollView(level, result, *items->Owner(), true);
    // The label goes by the items that BattleDataMgr holds, not by the cells that were just added.
    Find("Win/ScrollView/EmptyLabel")->SetActive(BattleDataMgr::Instance().GetBattleItem().empty());
    // Laid out last, once the cells are in: a layout before that would not place them.
    heroes->LayOutNow();
    items->LayOutNow();
}

// Switches the Win half between the war's parts and the ordinary ones. It also sets the hurt
// button, so it has to run after SetHurtValueCallback, which turns that button on; the other way
// round the button would show in the war too.
void WuJinZhanHuoBattleResultView::ShowWarfare(bool isShown) const
{
    Find("hurtValuButton")->SetActive(!isShown);
    Find("Win/WuJingZhanHuo")->SetActive(isShown);
    Find("Win/JieGuo")->SetActive(isShown);
    Find("Win/UserInfo")->SetActive(!isShown);
    Find("Win/bg_star1")->SetActive(!isShown);
    Find("Win/JieShu")->SetActive(false);
}

void WuJinZhanHuoBattleResultView::SetDefaultBaseView() const
{
    ShowWarfare(false);
}

void WuJinZhanHuoBattleResultView::SetWarfareBaseView(int32_t rounds, int32_t allRounds, int32_t coins,
                                                      const std::string& sprite) const
{
    const auto show = [this](const char* path, const std::string& text)
    { Find<Label>(std::string("Win/WuJingZhanHuo/") + path)->SetText(text); };
    ShowWarfare(true);
    show("LV/LevelNum", std::to_string(GameData::MainRole()->Level()));
    show("Exp/ExpNum", "0");
    show("bi/CoinNum", std::to_string(coins));
    show("TiaoZhan/label1", std::to_string(rounds));
    show("TiaoZhan/label2", "/" + std::to_string(allRounds));
    // An empty sprite keeps the title as it was, while the numbers above are still replaced.
    if (!sprite.empty())
    {
        ShowEnd(*Find("Win/JieGuo"), sprite);
        Find<engine::Sprite>("Win/JieGuo")->MakePixelPerfect();
    }
}

// --- a loss

void WuJinZhanHuoBattleResultView::UpdateLoseView() const
{
    Find("Win")->SetActive(false);
    Find("Lose")->SetActive(true);
}

void WuJinZhanHuoBattleResultView::SetLostBaseInfo(const std::string& sprite) const
{
    ShowEnd(*Find("Lose/star1"), sprite);
}

// --- the battle that ended last

namespace
{

// Kept apart from the view, because the callback is given before the screen that will use it
// exists.
struct WarfareResultState : PSingleton<WarfareResultState>
{
    std::function<void()> onContinue; // of the next screen
};

} // namespace

void WuJinZhanHuoBattleLogic::ShowWinView(WarfareEnd showType)
{
    InitWinView(showType);
}

void WuJinZhanHuoBattleLogic::ShowLoseView(int32_t restTime)
{
    InitLoseView(restTime);
}

void WuJinZhanHuoBattleLogic::SetCustomContinueCallback(std::function<void()> onContinue)
{
    // An empty function is ignored and leaves an earlier one waiting, so it can't be used to take
    // one back. A second real one replaces the first.
    if (onContinue)
    {
        WarfareResultState::Instance().onContinue = std::move(onContinue);
    }
}

std::string WuJinZhanHuoBattleLogic::GetCurrentLevelId()
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    // Empty before there is a result, so callers must be ready for text that is no number.
    return result ? std::to_string(result->levelId) : std::string();
}

void WuJinZhanHuoBattleLogic::CloseShow()
{
    UIManager::Instance().DestroyView(WuJinZhanHuoBattleResultView::Id);
}

void WuJinZhanHuoBattleLogic::show()
{
    SCRIPT_OVERRIDE("WuJinZhanHuoBattleLogic", "show");
    UIManager::Instance().ShowView<WuJinZhanHuoBattleResultView>();
}

WuJinZhanHuoBattleResultView* WuJinZhanHuoBattleLogic::InitView()
{
    SCRIPT_OVERRIDE_RESULT("WuJinZhanHuoBattleLogic", "InitView");
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    // Both are needed further on: InitWinView reads the result and the level's row without testing
    // them again.
    if (!result || !CopyCfgHelper::Instance().GetCopyCfg(result->levelId))
    {
        return nullptr;
    }
    show();
    auto* const view = UIManager::Instance().GetView<WuJinZhanHuoBattleResultView>();
    if (view)
    {
        // Taking the callback also empties the slot, so it serves one screen and the next one
        // leads to the main city again. If no view came up, it stays for a later try.
        const auto custom = std::exchange(WarfareResultState::Instance().onContinue, nullptr);
        view->SetHurtValueCallback(DefaultHurtValueCallback);
        view->SetContinueCallback(custom ? custom : DefaultContinueCallback);
    }
    return view;
}

bool WuJinZhanHuoBattleLogic::InitWinView(WarfareEnd showType)
{
    SCRIPT_OVERRIDE_RESULT("WuJinZhanHuoBattleLogic", "InitWinView", showType);
    const auto* const view = InitView();
    if (!view)
    {
        return false;
    }
    const BattleClearingData& result = *BattleResultLogicMgr::Instance().clearingData();
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(result.levelId);
    if (level->levelType == CopyType::COPY_TYPE_WARFARE)
    {
        // A showType outside the enum matches no case: it leaves 0 rounds and an empty sprite, so
        // the title isn't changed.
        int32_t won = 0;
        const char* sprite = "";
        switch (showType)
        {
        case WarfareEnd::Victory:
            won = result.m_nCurRound;
            sprite = "ZT_ShengLi";
            break;
        case WarfareEnd::Ended:
            // The round that he was in when it ended doesn't count. In round 5 of 12 this shows
            // "4" and "/12", where a victory shows "5" and "/12".
            won = result.m_nCurRound - 1;
            sprite = "ZT_ZhanDouJieShu";
            break;
        case WarfareEnd::TimeOut:
            won = result.m_nCurRound - 1;
            sprite = "ZT_ZhanDouChaoShi";
            break;
        }
        // In round 0 the subtraction gives -1, which is raised to 0 here.
        view->SetWarfareBaseView(std::max(won, 0), result.m_count, 0, sprite);
    }
    else
    {
        view->SetDefaultBaseView();
    }
    // Runs for both kinds of level: the base view only chooses the parts inside Win, and this
    // turns Win on and fills the lists.
    view->UpdateWinView(*level, result);
    return true;
}

bool WuJinZhanHuoBattleLogic::InitLoseView(int32_t restTime)
{
    SCRIPT_OVERRIDE_RESULT("WuJinZhanHuoBattleLogic", "InitLoseView", restTime);
    const auto* const view = InitView();
    if (!view)
    {
        return false;
    }
    // Time left means that he was beaten: 12 gives "ZT_ZhanDouShiBai", while 0 or less gives
    // "ZT_ZhanDouChaoShi", the sprite that InitWinView uses for TimeOut.
    view->SetLostBaseInfo(restTime > 0 ? "ZT_ZhanDouShiBai" : "ZT_ZhanDouChaoShi");
    view->UpdateLoseView();
    return true;
}

void WuJinZhanHuoBattleLogic::DefaultHurtValueCallback()
{
    SCRIPT_OVERRIDE("WuJinZhanHuoBattleLogic", "DefaultHurtValueCallback");
    HurtInfoLogic::ShowView();
}

void WuJinZhanHuoBattleLogic::DefaultReplayCallback()
{
    SCRIPT_OVERRIDE("WuJinZhanHuoBattleLogic", "DefaultReplayCallback");
    MainCityOpenWindow::BackMainSceen({});
}

void WuJinZhanHuoBattleLogic::DefaultContinueCallback()
{
    SCRIPT_OVERRIDE("WuJinZhanHuoBattleLogic", "DefaultContinueCallback");
    MainCityOpenWindow::BackMainSceen({});
}
