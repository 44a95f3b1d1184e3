#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <tuple>

/// Greets a chapter that has opened, or one that is done, and goes by itself.
class MapAnimationView : public UIBaseView
{
    COMPONENT(MapAnimationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MapAnimationView;
    using Data = std::tuple<bool, int32_t>; // whether it has opened, and its id

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override { CancelAllCalls(); }

    Ref<SceneObject> m_OpenAnimation;
    Ref<SceneObject> m_EndAnimation;
    Ref<Label> m_OpenMapLabel;
};
