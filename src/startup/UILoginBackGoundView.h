#pragma once

#include "ui/UIBaseView.h"

#include <tuple>

/// See LoginBackGoundLogic. Opened with a list that holds the number 1, it doesn't tell the client's version.
class UILoginBackGoundView : public UIBaseView
{
    COMPONENT(UILoginBackGoundView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UILoginBackGound;
    using Data = std::tuple<int32_t>;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnHideView() override;

    Ref<Label> m_version;
};
