#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// Greets a chapter that has opened, or one that is done, and goes by itself.
class MapAnimationView : public UIBaseView
{
    COMPONENT(MapAnimationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MapAnimationView;

    /// It has opened, with this text, or is done.
    void UpdateView(bool isOpening, const std::string& description);
    void HideAllAnimation();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override { CancelAllCalls(); }

    Ref<SceneObject> m_OpenAnimation;
    Ref<SceneObject> m_EndAnimation;
    Ref<Label> m_OpenMapLabel;
};
