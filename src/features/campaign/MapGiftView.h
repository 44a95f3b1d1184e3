#pragma once

#include "ui/UIBaseView.h"

/// The items of MapGiftLogic's star box, with a button for whoever has earned them.
class MapGiftView : public UIBaseView
{
    COMPONENT(MapGiftView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MapGiftView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    Ref<SceneObject> m_GetGiftDesc;
    Ref<SceneObject> m_GetGiftBtn;
    Ref<Grid> m_GiftContainer;
};
