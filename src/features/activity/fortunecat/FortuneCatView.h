#pragma once

#include "engine/scene/Routine.h"
#include "ui/UIBaseView.h"

#include <vector>

class FortuneCatLabelPair;
class FortuneCatMsg;
struct FortuneCatItem;

/// The cat with its five reels. While they roll the window stays open.
class FortuneCatView : public UIBaseView
{
    COMPONENT(FortuneCatView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_FortuneCat;

    /// Draws all but the reels and the others' wins. Closes when the activity is gone.
    void UpdateView();
    /// Rolls the latest win, from the units up.
    void StartLottery();
    /// Shows what others have won, unless the reels roll.
    void UpdateMsgPanel();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitUIView() override;
    void OnShowView() override;
    void OnHideView() override;

    void CloseUnlessRolling();
    void ShowPressEffect();
    void ShowPrices(const FortuneCatItem& item);
    engine::Routine Roll();

    std::vector<Ref<FortuneCatLabelPair>> pairList; // the units come first
    std::vector<Ref<FortuneCatMsg>> msgList;
    engine::RoutineHandle m_roll;
};
