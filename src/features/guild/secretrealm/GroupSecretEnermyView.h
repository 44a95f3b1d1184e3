#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <map>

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
    void OnHideView() override;

    void ShowTimeLeft(const SecretBaseInfoSynData& realm);
    void ShowDefenders(const std::string& realm) const;
    void ClickFindEvent() const;
    void OnTimeEndEvent();
    GroupSecretFxController* Effect() const;

    std::map<int32_t, Ref<SceneObject>> m_places; // by groupSecret::GroupSecretIndex
};
