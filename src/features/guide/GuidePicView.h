#pragma once

#include "ui/UIBaseView.h"

/// A picture that explains something, until the player has touched it.
class GuidePicView : public UIBaseView
{
    COMPONENT(GuidePicView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuidePictureView;
    using Data = int32_t;

    /// 1: the battle stands still behind it, and goes on afterwards.
    static void Show(int32_t controlType);

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override { m_ctrl = Read<Data>(data); }
    void OnShowView() override;
    void OnUpdate() override;
    void ClickHandler();

    int32_t m_ctrl = 0;
};
