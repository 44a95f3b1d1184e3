#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>

class BattleDownView;
namespace engine
{
class SceneObject;
}

/// What the battle asks of its screen. Each kind of level chooses one of several.
class IBattleView
{
public:
    virtual ~IBattleView() = default;

    virtual void EnableUI() = 0;
    virtual void DisableUI() = 0;
    virtual void HideView() = 0;
    /// The layer that it is drawn on.
    virtual int32_t GetLayer() const = 0;
    /// The bar with the skill buttons.
    virtual BattleDownView& GetDownView() = 0;
    virtual void SetBattleTime(float seconds) = 0;
    /// Lays itself out anew, with or without a boss.
    virtual void SwitchUI() = 0;
    virtual void HidePauseButton() = 0;
    virtual void ShowPauseButton() = 0;
    virtual void SetViewMode(BattleViewType type) = 0;
    virtual void SetDropBoxCount(int32_t count) = 0;
    /// What was gained, or lost when negative.
    virtual void AddDropFloatTip(int32_t count) = 0;
    virtual void SetDropTipState(bool hasDropTip) = 0;
    virtual void AddChildToView(engine::SceneObject& child) = 0;
    /// Where drops fly to; none without a counter.
    virtual engine::SceneObject* GetUIItemDropBox() const = 0;
    virtual void UpdateTitleRound(int32_t current, int32_t total) = 0;
};
