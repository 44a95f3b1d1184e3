/*
 * Holds the line, chapter and level that the campaign map shows, and passes them to MainCopyView
 * when they change. The ways in by line or level id first call InitCopyData, which picks level and
 * chapter and forgets the line, then InitCopyView for the window, and last the callback of a
 * line's button, which draws through SwitchTo. Steps between chapters go through MoveTo. The
 * chapter last seen in each line is remembered, so that changing lines leads back to it. Static
 * methods work on the one instance.
 */
#include "campaign/MainCopyLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyView.h"
#include "campaign/MapAnimationLogic.h"
#include "campaign/MapGiftLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "hero/roster/RoleListLogic.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "net/EntranceEvent.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "randomboss/RBEntryLogic.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "welfare/tasks/TaskView.h"

namespace
{

constexpr int32_t Normal = CopyType::COPY_TYPE_NORMAL;
constexpr int32_t Elite = CopyType::COPY_TYPE_ELITE;

/// What it takes to open the chapter: the main role's level and the last level before it.
void TellWhyClosed(const WorldMapCfg& chapter)
{
    const CopyCfgHelper& levels = CopyCfgHelper::Instance();
    const auto first = levels.GetCopyCfg(chapter.startLevelId);
    // A previousLevelID of 0 means that no level comes before. The message then names only the
    // role's level, as it also does when a table row is absent.
    const auto before = first && first->previousLevelID != 0 ? levels.GetCopyCfg(first->previousLevelID) : nullptr;
    if (!before)
    {
        UIMsgTips::Show(FormatText(Text(CommonConst::TIPS_XX_LEVEL_OPEN), {chapter.level}));
        return;
    }
    int32_t number = 0;
    int32_t order = 0;
    CopyCfgHelper::GetCopyChapterAndOrder(before->levelID, number, order);
    UIMsgTips::Show(FormatText(Text(CommonConst::COPY_STAGE_NO_OPEN2), {chapter.level, number, order, before->name}));
}

// Gives the reason for a closed chapter only when there is one; for a null chapter it passes on
// the answer without a message.
bool IsOpenAndTip(const MainCopyLogic::Chapter& chapter)
{
    const bool isOpen = CopyDataMgr::Instance().IsOpenMap(chapter);
    if (chapter && !isOpen)
    {
        TellWhyClosed(*chapter);
    }
    return isOpen;
}

} // namespace

// --- ways in

void MainCopyLogic::ShowNormalCopyView()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ShowNormalCopyView");
    MainCopyLogic& map = Instance();
    // The order matters: InitCopyData resets the line to NONE, or the callback below would take
    // the normal line as already shown and return. If the chapter is closed, no window opens.
    if (map.InitCopyData(nullptr, true) && map.InitCopyView(nullptr))
    {
        map.DefaultNormalLevelButtonCallback();
    }
}

void MainCopyLogic::ShowEliteCopyView()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ShowEliteCopyView");
    MainCopyLogic& map = Instance();
    // Without a current elite level InitCopyData falls back to the normal one, so the window can
    // still open. The callback below then checks for itself whether the elite line can be shown.
    if (map.InitCopyData(CopyDataMgr::Instance().GetCurCopyCfg(Elite), true) && map.InitCopyView(nullptr))
    {
        map.DefaultEliteLevelButtonCallback();
    }
}

bool MainCopyLogic::ShowViewWithID(int32_t levelId)
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "ShowViewWithID", levelId);
    if (const Level level = CopyCfgHelper::Instance().GetCopyCfg(levelId))
    {
        Instance().InitViewWithId(level);
    }
    else
    {
        engine::Log::Error("MainCopyLogic::InitViewWithId 配置为空，传进来的ID : {}", levelId);
    }
    // True whatever came of it, also for an unknown id or a closed level, so a caller can't tell
    // from it whether the map is open.
    return true;
}

void MainCopyLogic::InitViewWithId(const Level& level)
{
    SCRIPT_OVERRIDE("MainCopyLogic", "InitViewWithId", level);
    if (!CopyDataMgr::Instance().IsOpenLevel(level))
    {
        UIMsgTips::Show(CommonConst::COPY_STAGE_NO_OPEN);
        return;
    }
    if (!InitCopyData(level, false) || !InitCopyView(nullptr))
    {
        return;
    }
    // Both lines go to where the player was last.
    if (level->levelType == Elite)
    {
        // InitCopyData has just cleared the remembered chapters. Setting this one makes the
        // callback go to the chapter of the requested level instead of the line's current one.
        m_OldEliteWorldMapCfg = m_DefaultWorldMapCfg;
        DefaultEliteLevelButtonCallback();
    }
    else if (level->levelType == Normal)
    {
        m_OldNormalWorldMapCfg = m_DefaultWorldMapCfg;
        DefaultNormalLevelButtonCallback();
    }
}

void MainCopyLogic::ShowHistoryCopyView(View& view)
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ShowHistoryCopyView", &view);
    MainCopyLogic& map = Instance();
    // A view of another type becomes nullptr here, and InitCopyView then has UIManager show the
    // window.
    map.InitCopyView(dynamic_cast<MainCopyView*>(&view));
    // Without a level there is no state to return to, so the map starts in the normal line, as in
    // ShowNormalCopyView but with the window already there.
    if (!map.m_DefaultCopyCfg)
    {
        if (map.InitCopyData(nullptr, true))
        {
            map.DefaultNormalLevelButtonCallback();
        }
        return;
    }
    // Line and chapter stay as they were; only the current level is looked up again, since it may
    // have moved on.
    map.InitHistoryCopyData();
    // ChangeToElite and ChangeToNormal are called directly because the callbacks of the buttons
    // return at once for a line that is already set, and nothing would be drawn.
    map.m_DefaultCopyCfg->levelType == Elite ? map.ChangeToElite() : map.ChangeToNormal();
}

bool MainCopyLogic::InitCopyData(const Level& level, bool refreshCurrent)
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "InitCopyData", level, refreshCurrent);
    m_OldNormalWorldMapCfg = nullptr;
    m_OldEliteWorldMapCfg = nullptr;
    // With NONE, the next callback of either button goes through, even for the line that was shown
    // before.
    m_MapLevelType = MapLevelType::NONE;
    // Decides whether MoveTo looks up the current level again at each change of chapter.
    m_RefreshCurrentCopyCfg = refreshCurrent;
    m_DefaultCopyCfg = level ? level : CopyDataMgr::Instance().GetCurCopyCfg(Normal);
    m_DefaultWorldMapCfg = m_DefaultCopyCfg ? WorldMapCfgHelper::Instance().GetCfg(m_DefaultCopyCfg->mapID) : nullptr;
    // The fields above are already replaced when the answer is false, so a refused call still
    // changes what the map holds.
    const bool isOpen = CopyDataMgr::Instance().IsOpenMap(m_DefaultWorldMapCfg);
    if (!isOpen)
    {
        UIMsgTips::Show(CommonConst::COPY_CHAPTER_MAP_NO_OPEN);
    }
    return isOpen;
}

bool MainCopyLogic::InitCopyView(MainCopyView* view)
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "InitCopyView", view);
    // ShowHistoryCopyView goes along so that UIManager can hand a view back to this class, which
    // then restores its state.
    m_MainCopyView = view ? view : UIManager::Instance().ShowView<MainCopyView>({}, ShowHistoryCopyView);
    RBEntryLogic::CheckAndShowEntryView();
    return true;
}

bool MainCopyLogic::InitHistoryCopyData()
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "InitHistoryCopyData");
    RefreshCurrentCopyCfg();
    return true;
}

// --- between the lines

void MainCopyLogic::DefaultNormalLevelButtonCallback(engine::SceneObject* button)
{
    SCRIPT_OVERRIDE("MainCopyLogic", "DefaultNormalLevelButtonCallback", button);
    // Choosing the line already shown does nothing; a redraw needs ChangeToNormal or Refresh.
    if (m_MapLevelType == MapLevelType::NORMAL)
    {
        return;
    }
    // Without a remembered chapter it takes the normal one that GetMapOtherType finds for the
    // chapter now shown. The elite line falls back to its own current chapter instead.
    const Chapter target =
        m_OldNormalWorldMapCfg ? m_OldNormalWorldMapCfg : CopyDataMgr::GetMapOtherType(m_DefaultWorldMapCfg, Normal);
    // A closed chapter is only logged here, while the elite line tells the player what is missing.
    if (!CopyDataMgr::Instance().IsOpenMap(target))
    {
        engine::Log::Error("MainCopyLogic::DefaultNormalLevelButtonCallback {} 未开放", target ? target->name : "");
        return;
    }
    SwitchTo(MapLevelType::NORMAL, target);
}

void MainCopyLogic::DefaultEliteLevelButtonCallback(engine::SceneObject* button)
{
    SCRIPT_OVERRIDE("MainCopyLogic", "DefaultEliteLevelButtonCallback", button);
    if (m_MapLevelType == MapLevelType::ELITE)
    {
        return;
    }
    const Chapter target = m_OldEliteWorldMapCfg ? m_OldEliteWorldMapCfg : CopyDataMgr::Instance().GetCurMapCfg(Elite);
    if (IsOpenAndTip(target))
    {
        SwitchTo(MapLevelType::ELITE, target);
    }
}

// Chapter and level are set first because ChangeToElite and ChangeToNormal draw them at once.
// SaveOldWorldMapCfg comes last, since it picks its field by the line that those two set.
void MainCopyLogic::SwitchTo(MapLevelType line, const Chapter& chapter)
{
    m_DefaultWorldMapCfg = chapter;
    // Relies on the numbers of MapLevelType being those of the level types, as
    // UpdateChapterSelectSate does too.
    m_DefaultCopyCfg = CopyDataMgr::Instance().GetCurCopyCfg(static_cast<int32_t>(line));
    line == MapLevelType::ELITE ? ChangeToElite() : ChangeToNormal();
    SaveOldWorldMapCfg(chapter);
}

void MainCopyLogic::ChangeToNormal()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ChangeToNormal");
    // Comes first, because UpdateChapterSelectSate chooses the list of chapters by it.
    m_MapLevelType = MapLevelType::NORMAL;
    Refresh();
    UpdateChapterSelectSate();
}

void MainCopyLogic::ChangeToElite()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ChangeToElite");
    m_MapLevelType = MapLevelType::ELITE;
    Refresh();
    UpdateChapterSelectSate();
}

// --- between the chapters

void MainCopyLogic::DefaultNextMapButtonCallback()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "DefaultNextMapButtonCallback");
    if (m_DefaultWorldMapCfg)
    {
        // The neighbour may be closed or null; MoveTo checks that and then leaves the map as it
        // is.
        MoveTo(WorldMapCfgHelper::Instance().GetNextMap(*m_DefaultWorldMapCfg));
    }
}

void MainCopyLogic::DefaultPrevButtonCallback()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "DefaultPrevButtonCallback");
    if (m_DefaultWorldMapCfg)
    {
        MoveTo(WorldMapCfgHelper::Instance().GetPreMap(*m_DefaultWorldMapCfg));
    }
}

void MainCopyLogic::ClickChapterSelect(const Chapter& chapter)
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ClickChapterSelect", chapter);
    Instance().ChapterSelectButtonClick(chapter);
}

void MainCopyLogic::ChapterSelectButtonClick(const Chapter& chapter)
{
    // Choosing the chapter already shown neither redraws the map nor asks for its animation again.
    if (chapter != m_DefaultWorldMapCfg)
    {
        MoveTo(chapter);
    }
}

// Changes the chapter within the line. The check comes before any field is touched, so a closed
// chapter leaves the map unchanged. The new chapter is also remembered for the line, which brings
// the player back to it after a visit to the other one.
void MainCopyLogic::MoveTo(const Chapter& chapter)
{
    if (!IsOpenAndTip(chapter))
    {
        return;
    }
    if (m_RefreshCurrentCopyCfg)
    {
        // The level stays that of the player's progress in the line and does not follow the
        // chapter he looks at.
        RefreshCurrentCopyCfg();
    }
    m_DefaultWorldMapCfg = chapter;
    SaveOldWorldMapCfg(chapter);
    Refresh();
    UpdateChapterSelectSate();
}

void MainCopyLogic::RefreshCurrentCopyCfg()
{
    // Needs a level to be set, because the type is read from the very one that is replaced.
    // ShowHistoryCopyView checks this before it calls.
    m_DefaultCopyCfg = CopyDataMgr::Instance().GetCurCopyCfg(m_DefaultCopyCfg->levelType);
}

// Every line but ELITE, NONE included, writes to the normal field, so the line has to be set
// before the call.
void MainCopyLogic::SaveOldWorldMapCfg(const Chapter& chapter)
{
    (m_MapLevelType == MapLevelType::ELITE ? m_OldEliteWorldMapCfg : m_OldNormalWorldMapCfg) = chapter;
}

// --- what the map shows

MainCopyView* MainCopyLogic::ShownView() const
{
    // For changes that need the window on the screen. UpdateView asks for less: there it is enough
    // that the window exists.
    return IsShow() ? m_MainCopyView.Get() : nullptr;
}

bool MainCopyLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "IsShow");
    const MainCopyView* view = Instance().m_MainCopyView.Get();
    return view && view->IsOnShowing();
}

void MainCopyLogic::Refresh()
{
    UpdateView();
    CheckMapAnimation();
}

void MainCopyLogic::UpdateView()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "UpdateView");
    const MainCopyLogic& map = Instance();
    if (map.m_MainCopyView)
    {
        map.m_MainCopyView->UpdateView(map.m_DefaultWorldMapCfg, map.m_DefaultCopyCfg);
    }
}

void MainCopyLogic::UpdateChapterSelectSate()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "UpdateChapterSelectSate");
    const MainCopyLogic& map = Instance();
    // Under NONE there is no list to choose, so nothing is drawn between InitCopyData and the
    // choice of a line.
    const bool hasLine = map.m_MapLevelType == MapLevelType::NORMAL || map.m_MapLevelType == MapLevelType::ELITE;
    if (hasLine && map.m_MainCopyView)
    {
        map.m_MainCopyView->ShowChapterSelectView(
            WorldMapCfgHelper::Instance().GetWorldMapList(static_cast<int32_t>(map.m_MapLevelType)),
            map.m_DefaultWorldMapCfg);
    }
}

void MainCopyLogic::UpdateGift()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "UpdateGift");
    Instance().SetGifts();
}

/// The box that the pop-up tells of is empty by now.
void MainCopyLogic::SetGifts()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "SetGifts");
    if (!m_MainCopyView)
    {
        return;
    }
    // Happens whenever the window of the map exists, even if it is not on the screen; only the
    // redrawing below needs it to be shown.
    MapGiftLogic::CloseView();
    if (MainCopyView* view = ShownView())
    {
        view->UpdateMapGiftParts(m_DefaultWorldMapCfg);
        UpdateChapterSelectSate(); // it marks chapters with boxes to take
    }
}

void MainCopyLogic::UpdateCopyBox()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "UpdateCopyBox");
    Instance().RefreshCopyBox();
}

void MainCopyLogic::RefreshCopyBox()
{
    if (MainCopyView* view = ShownView())
    {
        view->RefreshCopyBox();
    }
}

void MainCopyLogic::SetEliteOpenState()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "SetEliteOpenState");
    if (MainCopyView* view = ShownView())
    {
        CopyDataMgr& progress = CopyDataMgr::Instance();
        // Judged by the chapter that the player has reached in the elite line, not by the one on
        // the map.
        view->SetEliteOpenState(progress.IsOpenMap(progress.GetCurMapCfg(Elite)));
    }
}

MapLevelType MainCopyLogic::GetCurrentMapType()
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "GetCurrentMapType");
    return Instance().m_MapLevelType;
}

MainCopyLogic::Chapter MainCopyLogic::GetCurWorldMapCfg()
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "GetCurWorldMapCfg");
    return Instance().m_DefaultWorldMapCfg;
}

bool MainCopyLogic::IsFarthestCopyId(int32_t levelId)
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "IsFarthestCopyId", levelId);
    const Level& current = Instance().m_DefaultCopyCfg;
    // Compares with the level held as current, whichever chapter the map shows; false while there
    // is none.
    return current && current->levelID == levelId;
}

// --- the end of a chapter

void MainCopyLogic::ShowAllLevelFinishAnimation()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ShowAllLevelFinishAnimation");
    if (MainCopyView* view = Instance().ShownView())
    {
        view->ShowAllLevelFinishAnimation();
    }
}

float MainCopyLogic::GetAllLevelFinishAnimationTime()
{
    SCRIPT_OVERRIDE_RESULT("MainCopyLogic", "GetAllLevelFinishAnimationTime");
    const MainCopyView* view = Instance().ShownView();
    // 0 while the map is not shown, so a caller that waits this long goes on at once.
    return view ? view->GetAllLevelFinishAnimationTime() : 0;
}

void MainCopyLogic::OpenChapterRewardWhenPlot()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "OpenChapterRewardWhenPlot");
    MainCopyView* view = Instance().ShownView();
    // Has to leave before LockUI, because the matching UnlockUI sits in the delayed call that
    // would then never be set up.
    if (!view)
    {
        return;
    }
    view->ChapterRewardPlotEffect(true);
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_CopyChapterRewardFlyMail.mp3");
    // Input stays locked while the effect flies, until the delayed call has opened the reward.
    UIManager::Instance().LockUI();
    // The window may be gone when the time is up, so the call holds a Ref and tests it. The reward
    // is shown and the lock released in either case.
    GameFramework::TimerManager::Instance()->CallDelay(CopyAnimationTime::fly,
                                                       [view = engine::Ref<MainCopyView>(view)]
                                                       {
                                                           CopyChapterRewardLogic::ShowView(false, true);
                                                           if (view)
                                                           {
                                                               view->ChapterRewardPlotEffect(false);
                                                           }
                                                           UIManager::Instance().UnlockUI();
                                                       });
}

void MainCopyLogic::CheckMapAnimation()
{
    if (m_DefaultWorldMapCfg)
    {
        // Goes by the chapter's id, so each Refresh asks for the animation of the chapter now on
        // the map.
        MapAnimationLogic::Show(m_DefaultWorldMapCfg->id);
    }
}

void MainCopyLogic::CloseMapAnimation()
{
    MapAnimationLogic::Close();
}

// --- ways out

void MainCopyLogic::DefaultBackButtonCallback()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "DefaultBackButtonCallback");
    // Hide does no more than close the window, so the animation is ended here before it.
    CloseMapAnimation();
    Hide();
}

void MainCopyLogic::Hide()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "Hide");
    // Takes the window even when it is not on the screen, unlike the methods that go through
    // ShownView.
    if (MainCopyView* view = Instance().m_MainCopyView.Get())
    {
        UIManager::Instance().CloseView(*view);
    }
}

void MainCopyLogic::HeroButtonCallback()
{
    RoleListLogic::Show();
}

void MainCopyLogic::DailyButtonCallback()
{
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::TASK, true))
    {
        // Sent only after the level check has passed, and before the screen opens.
        UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::Task);
        TaskView::Show();
    }
}

void MainCopyLogic::FormationButtonCallback()
{
    MainViewEmbattleLogic::ShowView();
}
