/*
 * Declares the invitation popup, the popup for choosing members, and a row of its list. None of
 * them stores the choice: UpdateView draws what GroupSecretInviteLogic holds, which is why it is
 * public and const on both popups.
 */
#pragma once

#include "guild/GroupMemberDataHolder.h"
#include "ui/UIBaseView.h"

#include <memory>

/// An invitation to defend a realm, with a few words.
class GroupSecretInviteView : public UIBaseView
{
    COMPONENT(GroupSecretInviteView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretInvite;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override;
};

/// Ticks those who are asked.
class GroupSecretInviteDetailView : public UIBaseView
{
    COMPONENT(GroupSecretInviteDetailView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretInviteDetails;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

// Keeps no state of its own, so a row shows a changed choice only after UpdateView is called
// again.
class GroupSecretInviteItem : public engine::Component
{
    COMPONENT(GroupSecretInviteItem, engine::Component)

public:
    void UpdateView(const std::shared_ptr<const GroupMemberData>& member, bool isChosen);
};
