#pragma once

#include "ui/UIBaseView.h"

/// How the secret realms work. The text stands in the template.
class GroupSecretRuleView : public UIBaseView
{
    COMPONENT(GroupSecretRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretRule;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
