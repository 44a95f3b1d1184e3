#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// A line about a fashion, over the window with all of them.
class PartFashionItemTip : public UIBaseView
{
    COMPONENT(PartFashionItemTip, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FashionItemTip;
    using Data = std::string;

    static void Show(const std::string& text);
    static void HideView();

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
};
