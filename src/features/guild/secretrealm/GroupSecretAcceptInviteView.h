#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <map>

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

    std::map<int32_t, Ref<SceneObject>> m_places; // by groupSecret::GroupSecretIndex
};
