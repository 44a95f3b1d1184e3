#pragma once

#include "campaign/CopyBoxItemLogic.h"
#include "campaign/MapGiftPartLogic.h"
#include "campaign/StagePartLogic.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <string>
#include <vector>

struct WorldMapCfg;

/// The map of MainCopyLogic: a chapter's levels and chests, and beside them the list of all chapters.
class MainCopyView : public UIBaseView
{
    COMPONENT(MainCopyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MainCopyView;
    using Chapter = std::shared_ptr<const WorldMapCfg>;
    using Level = std::shared_ptr<const CopyCfg>;

    /// Without either, all stays as it is.
    void UpdateView(const Chapter& chapter, const Level& current);
    /// All that are open, and the next one; the list scrolls to the selected one.
    void ShowChapterSelectView(const std::vector<Chapter>& chapters, const Chapter& selected);
    void SetEliteOpenState(bool isOpen);
    void RefreshCopyBox();
    /// The star boxes of the chapter on the map.
    void UpdateMapGiftParts(const Chapter& chapter);

    /// The levels flash one after another, then the map.
    void ShowAllLevelFinishAnimation();
    float GetAllLevelFinishAnimationTime() const;
    void EffectExplode();
    /// The letter that flies in after a plot.
    void ChapterRewardPlotEffect(bool isOn);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void BindButtons();
    void BindRedPoints();
    void CreateEffects();
    SceneObject* CreateEffect(const std::string& name, const char* parent = "LevelButtonPanel");
    void SetMapBackground(const WorldMapCfg& chapter, const CopyCfg& current);
    void SetArrowState(const WorldMapCfg& chapter);
    void SetStagePartView(const WorldMapCfg& chapter, const Level& current);
    void SetCopyBox(const std::vector<Level>& levels);
    void SetChapterRewardIcon(const WorldMapCfg& chapter);
    void SetBtnStatus(const WorldMapCfg& chapter);
    void ScrollToChapter(int32_t place);
    /// The levels that take part in the flashes.
    std::vector<StagePartLogic*> FinishedStages() const;

    std::vector<std::unique_ptr<StagePartLogic>> m_StagePartCache;
    std::vector<std::unique_ptr<CopyBoxItemLogic>> m_CopyBoxCache;
    MapGiftPartLogic m_MapGiftPartLogic;
    StageMarkers m_markers;
    Ref<SceneObject> effectExplode;
    Ref<SceneObject> m_SceneBg; // where the camera stands that takes the boss's picture
    engine::Vec3 m_listStart{0};
    engine::RoutineHandle m_finishing;
};
