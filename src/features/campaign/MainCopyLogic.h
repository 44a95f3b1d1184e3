#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine
{
class SceneObject;
}
class MainCopyView;
class View;
struct CopyCfg;
struct WorldMapCfg;

/// The line of chapters on the map.
enum class MapLevelType : int32_t
{
    NORMAL = 0,
    ELITE = 1,
    HERO = 2,
    NONE = 3, // the player hasn't been at the map yet
};

/// The map of the campaign: which chapter it shows, and the ways from one to the next. Holds what the player has
/// chosen; MainCopyView shows it.
class MainCopyLogic : public PSingleton<MainCopyLogic>
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;
    using Chapters = std::vector<Chapter>;
    using Level = std::shared_ptr<const CopyCfg>;

    // --- ways in: each tells the player when it is closed to him

    static void ShowNormalCopyView();
    static void ShowEliteCopyView();
    /// At a level's own chapter.
    static bool ShowViewWithID(int32_t levelId);
    /// Fills a map that the view manager has brought back.
    static void ShowHistoryCopyView(View& view);

    static bool IsShow();
    static void Hide();
    static MapLevelType GetCurrentMapType();
    /// The chapter on the map.
    static Chapter GetCurWorldMapCfg();
    /// The last level that the player has reached.
    static bool IsFarthestCopyId(int32_t levelId);

    // --- something has changed; without a map nothing happens

    static void UpdateView();
    static void UpdateGift();
    static void UpdateCopyBox();
    static void UpdateChapterSelectSate();

    // --- what the map does at the end of a chapter

    static void ShowAllLevelFinishAnimation();
    /// In seconds.
    static float GetAllLevelFinishAnimationTime();
    /// After a plot the chapter's reward flies in and opens.
    static void OpenChapterRewardWhenPlot();

    // --- for its view

    static void ClickChapterSelect(const Chapter& chapter);
    // Of the button that was clicked, if one was.
    void DefaultNormalLevelButtonCallback(engine::SceneObject* button = nullptr);
    void DefaultEliteLevelButtonCallback(engine::SceneObject* button = nullptr);
    void DefaultBackButtonCallback();
    void DefaultNextMapButtonCallback();
    void DefaultPrevButtonCallback();
    void SetEliteOpenState();
    void HeroButtonCallback();
    void DailyButtonCallback();
    void FormationButtonCallback();

private:
    /// Begins anew at a level, or at the current one of the normal line; false when its chapter is closed.
    bool InitCopyData(const Level& level, bool refreshCurrent);
    /// Takes this view, or opens one.
    bool InitCopyView(MainCopyView* view);
    bool InitHistoryCopyData();
    void InitViewWithId(const Level& level);
    void ChangeToNormal();
    void ChangeToElite();
    void SetGifts();
    void RefreshCopyBox();
    void ChapterSelectButtonClick(const Chapter& chapter);
    void CheckMapAnimation();
    void CloseMapAnimation();
    void RefreshCurrentCopyCfg();
    void SaveOldWorldMapCfg(const Chapter& chapter);

    void SwitchTo(MapLevelType line, const Chapter& chapter);
    /// A closed chapter changes nothing; the player is told.
    void MoveTo(const Chapter& chapter);
    /// Draws the chapter, and greets the player there.
    void Refresh();
    MainCopyView* ShownView() const;

    engine::Ref<MainCopyView> m_MainCopyView;
    Chapter m_DefaultWorldMapCfg; // on the map
    Level m_DefaultCopyCfg;       // the current one of its line
    MapLevelType m_MapLevelType = MapLevelType::NONE;
    // Where the player was last on each line; he comes back there.
    Chapter m_OldNormalWorldMapCfg;
    Chapter m_OldEliteWorldMapCfg;
    bool m_RefreshCurrentCopyCfg = false; // the current level follows when he goes to another chapter
};
