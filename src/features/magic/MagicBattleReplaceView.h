#pragma once

#include "ui/UIBaseView.h"

/// The window of MagicBattleReplaceLogic: the carried weapon on top, the others below it.
class MagicBattleReplaceView : public UIBaseView
{
    COMPONENT(MagicBattleReplaceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicBattleReplace;

    /// From its beginning or where the player is in the list.
    void UpdateView(bool resetScroll);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(true); }
};
