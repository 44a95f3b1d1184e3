#pragma once

#include "guild/secretrealm/GroupSecretParts.h"
#include "ui/UIBaseView.h"

/// The realm of a guild mate who has asked for help.
class GroupSecretAcceptInviteView : public UIBaseView
{
    COMPONENT(GroupSecretAcceptInviteView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretAcceptInvite;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    GroupSecretParts::Places m_places;
};
