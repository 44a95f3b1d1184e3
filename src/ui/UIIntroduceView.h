#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// Rules, agreements and other long texts.
class UIIntroduceView : public UIBaseView
{
    COMPONENT(UIIntroduceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Introduce;

    /// None when the view can't be loaded. Give it its texts then.
    static UIIntroduceView* Show();
    void SetTitle(const std::string& title);
    void SetContent(const std::string& content);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    Ref<Label> lbltitle;
    Ref<Label> lblcontent;
    Ref<ScrollView> m_scroll;
};

/// The rules of the tower, as they stand in its template.
class UIIntroducePanel : public UIBaseView
{
    COMPONENT(UIIntroducePanel, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIIntroducePanel;

    static UIIntroducePanel* Show();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
