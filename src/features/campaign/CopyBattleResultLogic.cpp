/*
 * Chooses and fills the screen after a battle, working from the clearing data that
 * BattleResultLogicMgr holds. ShowWinView and ShowLoseView first check what is on screen, then
 * both go through InitView, which sets the flags and callbacks they share, before the win or loss
 * is filled in. Without a level or a view the player is led out to the main city instead. Many of
 * the steps can be taken over by a script override.
 */
#include "campaign/CopyBattleResultLogic.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/hud/HurtInfoView.h"
#include "campaign/CopyBattleResultView.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/StageBubbleDataMgr.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "maincity/MainCityOpenWindow.h"
#include "net/EntranceEvent.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/UIManager.h"

#include <utility>

namespace
{

// Elite levels depend on the battles left; normal ones must not be of the ONCE kind and need the
// retry feature to be open. Other level types can't be replayed from here.
bool CanReplay(const CopyCfg& level)
{
    if (level.levelType == CopyType::COPY_TYPE_ELITE)
    {
        return CopyDataMgr::Instance().GetCanBattleCount(level.levelID) > 0;
    }
    return level.levelType == CopyType::COPY_TYPE_NORMAL && level.subtype != CopySubType::ONCE &&
           OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::RETRY_BATTLE, false);
}

// Null before the first battle, and also when the level has no configuration.
std::shared_ptr<const CopyCfg> LevelOfLastBattle()
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    return result ? CopyCfgHelper::Instance().GetCopyCfg(result->levelId) : nullptr;
}

} // namespace

void CopyBattleResultLogic::ShowWinView()
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "ShowWinView");
    // A report that seemed to have failed may arrive after all: then the win takes the place of the loss.
    const auto* const shown = UIManager::Instance().GetView<CopyBattleResultView>();
    if (!shown || !shown->IsOnShowing() || !shown->ShowsWin())
    {
        Instance().InitWinView();
    }
}

void CopyBattleResultLogic::ShowLoseView(int32_t restTime)
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "ShowLoseView", restTime);
    // The server may refuse to hear of a loss that the player sees already.
    if (!UIManager::Instance().IsOnShowing(CopyBattleResultView::Id))
    {
        Instance().InitLoseView(restTime);
    }
}

// An empty function is ignored, so it doesn't clear a callback that was set earlier.
void CopyBattleResultLogic::SetCustomContinueCallback(std::function<void()> onContinue)
{
    if (onContinue)
    {
        Instance().m_CustomContinueCallback = std::move(onContinue);
    }
}

std::string CopyBattleResultLogic::GetCurrentLevelId()
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    return result ? std::to_string(result->levelId) : std::string();
}

// The level type decides first and the subtype only where the type leaves it open. A battle tower
// level thus has no stars even with a boss subtype, while types not listed here have them for the
// two boss subtypes only.
bool CopyBattleResultLogic::HasStars(const CopyCfg& level)
{
    switch (level.levelType)
    {
    case CopyType::COPY_TYPE_BATTLETOWER:
    case CopyType::COPY_TYPE_BattleTower_Boss:
        return false;
    case CopyType::COPY_TYPE_FORTUNE:
    case CopyType::COPY_TYPE_CELESTIAL:
        return true;
    case CopyType::COPY_TYPE_NORMAL:
        return level.subtype != CopySubType::ONCE;
    default:
        return level.subtype == CopySubType::BOSS_SMALL || level.subtype == CopySubType::BOSS_BIG;
    }
}

bool CopyBattleResultLogic::InitWinView()
{
    SCRIPT_OVERRIDE_RESULT("CopyBattleResultLogic", "InitWinView");
    if (CopyBattleResultView* const view = InitView())
    {
        // Neither pointer can be null here: InitView returns a view only after it has found the
        // clearing data and its level.
        const auto level = LevelOfLastBattle();
        view->UpdateWinView(*level, *BattleResultLogicMgr::Instance().clearingData());
        SetOpenLevelEffectData(*level);
    }
    return true;
}

bool CopyBattleResultLogic::InitLoseView(int32_t restTime)
{
    SCRIPT_OVERRIDE_RESULT("CopyBattleResultLogic", "InitLoseView", restTime);
    if (CopyBattleResultView* const view = InitView())
    {
        view->UpdateLoseView();
    }
    return true;
}

CopyBattleResultView* CopyBattleResultLogic::InitView()
{
    const auto level = LevelOfLastBattle();
    auto* const view = level ? UIManager::Instance().ShowView<CopyBattleResultView>() : nullptr;
    if (!view)
    {
        DefaultContinueCallback(); // nobody is left in a battle that is over
        return nullptr;
    }
    // Flags and callbacks have to be set before the view is filled, because UpdateLoseView shows
    // the buttons at once and gives them the callbacks held at that moment.
    view->SetBaseInfo(CanReplay(*level), HasStars(*level));
    view->SetReplayCallback(DefaultReplayCallback);
    view->SetHurtValueCallback(DefaultHurtValueCallback);
    // Taking the custom callback out makes it count for one screen; the next one leads to the main
    // city again unless a new one is set.
    const auto custom = std::exchange(m_CustomContinueCallback, nullptr);
    view->SetContinueCallback(custom ? custom : DefaultContinueCallback);
    UIEventMgr::Raise(EntranceEvent::Entrance, CopyBattleResultView::Id);
    return view;
}

void CopyBattleResultLogic::SetOpenLevelEffectData(const CopyCfg& level)
{
    // Winning an older level again opens nothing new, so only the farthest one is noted,
    // separately for normal and elite.
    if (!MainCopyLogic::IsFarthestCopyId(level.levelID))
    {
        return;
    }
    if (level.levelType == CopyType::COPY_TYPE_NORMAL)
    {
        StageBubbleDataMgr::Instance().SetNormalCopyId(level.levelID);
    }
    else if (level.levelType == CopyType::COPY_TYPE_ELITE)
    {
        StageBubbleDataMgr::Instance().SetEliteCopyId(level.levelID);
    }
}

void CopyBattleResultLogic::DefaultReplayCallback()
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "DefaultReplayCallback");
    MainCityOpenWindow::BackMainSceen(CopyLevelDetailsLogic::ShowHistoryView);
}

void CopyBattleResultLogic::DefaultHurtValueCallback()
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "DefaultHurtValueCallback");
    HurtInfoLogic::ShowView();
}

// Serves the button that leads on and also InitView, when there is no screen to show.
void CopyBattleResultLogic::DefaultContinueCallback()
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "DefaultContinueCallback");
    MainCityOpenWindow::BackMainSceen({});
}
