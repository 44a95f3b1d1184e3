#pragma once

#include "campaign/StagePartView.h"

#include <cstdint>
#include <memory>

struct CopyCfg;

/// A level on the map of the campaign. A tap opens its details.
class StagePartLogic
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    void InitView();
    /// The markers go to the player's next level, the current one. With a scene the level shows its boss as a model.
    void UpdateView(const Level& level, const Level& current, const StageMarkers& markers, engine::SceneObject* scene);
    void SetActive(bool isActive);
    bool IsActive() const;
    /// The same flash as for a new level.
    void ShowFinishEffect();
    void RefreshBossModel();
    void Close();

    bool IsOneTimeLevel() const;
    /// 0 before it has shown one.
    int32_t GetCopyId() const;
    StageState State() const { return m_StageState; }
    StagePartView& View() { return m_StagePartView; }

    /// Of the icon on the ground; the plate has none to tell of.
    void SetDownCallback(engine::SceneObject* icon);
    void SetUpCallback();

private:
    void ShowIcons();
    void ShowTexts();
    void FlashIfNew();
    void BindTaps();

    StagePartView m_StagePartView;
    Level m_TargetCopyCfg;
    StageState m_StageState = StageState::NONE;
};
