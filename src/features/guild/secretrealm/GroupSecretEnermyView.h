#pragma once

#include "guild/secretrealm/GroupSecretParts.h"
#include "ui/UIBaseView.h"

class GroupSecretFxController;

/// An enemy's realm: whom the player has to beat there and what that brings, or the reward once all are beaten.
class GroupSecretEnermyView : public UIBaseView
{
    COMPONENT(GroupSecretEnermyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretEnermy;

    void UpdateView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowTimeLeft(const SecretBaseInfoSynData& realm);
    void ShowDefenders(const std::string& realm) const;
    void ClickFindEvent() const;
    void OnTimeEndEvent();
    GroupSecretFxController* Effect() const;

    GroupSecretParts::Places m_places;
};
