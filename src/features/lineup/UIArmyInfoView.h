#pragma once

#include "ui/UIBaseView.h"

#include <memory>

class UIArmyInfoViewData;
struct UIArmyViewAssemble;

/// The window that shows an army: whose it is, the main role with his magic weapon, and up to four heroes.
class UIArmyInfoView_Common : public UIBaseView
{
    COMPONENT(UIArmyInfoView_Common, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_SimpleTeamPanel;

    void UpdateView(const UIArmyInfoViewData& data);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void ViewWillDestroy() override;

    std::shared_ptr<const UIArmyViewAssemble> assemble;
    Ref<Label> topTitle;
};
