#pragma once

#include "ui/UIBaseView.h"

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
    Ref<SceneObject> comp16Panel;
    Ref<SceneObject> comp8Panel;
};
