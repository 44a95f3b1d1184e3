#pragma once

#include "campaign/CopyLevelDetailsLogic.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <string>

/// What awaits the player in a level and what it costs him, with the buttons for battle and sweeps. It shows the level
/// of CopyLevelDetailsLogic.
class CopyLevelDetailsView : public UIBaseView, public ICopyLevelDetailsView
{
    COMPONENT(CopyLevelDetailsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::CopyLevelDetailsView;
    using Data = bool; // whether it is on the way back from the next screen

    void UpdateView(const CopyCfg& level, const TagCopyLevelRecord& record);
    void SetSweepXXCountLabel(const std::string& text);
    void SetPowerConsumeLabelCount(const engine::Color& color);
    void SetEnterEmbattleDelegate(std::function<void()> onClick) override;

    /// The fighting power that a level asks for, on the label "number" of the object, with what the player's own is
    /// worth as its colour. A level that asks for none hides the object.
    static void ShowRecommendedPower(SceneObject& object, const CopyCfg& level);

private:
    void InitData(const ViewData& data) override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;

    void ShowBattlesLeft(const CopyCfg& level, const TagCopyLevelRecord& record);
    void ShowSweep(const CopyCfg& level, const TagCopyLevelRecord& record);
    void ShowDrops(const CopyCfg& level, bool isWon);
    void ShowEnemies(int32_t level);
};
