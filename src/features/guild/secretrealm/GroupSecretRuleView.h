#pragma once

#include "ui/UIBaseView.h"

#include <functional>
#include <utility>

/// How the secret realms work. The text stands in the template.
class GroupSecretRuleView : public UIBaseView
{
    COMPONENT(GroupSecretRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretRule;

    void SetBtnCloseDelegate(std::function<void()> close) { OnClick("offset/Btn_Close", std::move(close)); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
};
