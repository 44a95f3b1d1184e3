#pragma once

#include "ui/UIBaseView.h"

class GComp16Panel;
class GComp8Panel;
class GCompGenPanel;

/// The competition's main screen: the bracket of this season or of the last one.
class GCompMainView : public UIBaseView
{
    COMPONENT(GCompMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompMain;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateView();

    Ref<GCompGenPanel> genPanel;
    Ref<GComp16Panel> comp16Panel;
    Ref<GComp8Panel> comp8Panel;
};
