#pragma once

#include "campaign/CopySweepLogic.h"
#include "engine/scene/Routine.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

class PartItemIcon;

/// The result of CopySweepLogic: a row for each sweep, one after another, then what the level adds, then the seal. A
/// tap beside it shows the rest at once. It counts the item for which the player has come.
class CopySweepView : public UIBaseView
{
    COMPONENT(CopySweepView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::CopySweepView;

    void ShowSweepList(std::shared_ptr<const SweepResult> result);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override;

    /// All rows from the beginning.
    engine::Routine Reveal(bool isAnimated);
    /// The rest at once.
    void QuickShow();
    void PlaySweepComplete(bool isAnimated);
    /// Rolls the list down to its end.
    engine::Routine Roll();
    void SetAgainButton(bool isEnabled);

    /// The last one is that of what the level adds. Returns the icons of its items, which are still hidden.
    std::vector<Ref<SceneObject>> AddRow(size_t index);
    void ClearRows();

    // The item that the player wants.
    void BeginCounting();
    int32_t GainOf(size_t row) const;
    void CountGain(size_t row, bool isAnimated);
    void FloatGain(int32_t gain);

    std::shared_ptr<const SweepResult> m_result;
    CopySweepViewEnum sweepState = CopySweepViewEnum::readyToSweep;
    Ref<Table> m_rows;
    Ref<ScrollView> m_scroll;
    Ref<PartItemIcon> m_wanted;
    Ref<SceneObject> m_floatLabel;
    int32_t gainItemID = 0; // 0: he wants none, or none that he can find here
    int32_t needNum = 0;    // still missing
    int32_t curSweepNum = 0;
};
