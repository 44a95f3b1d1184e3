#pragma once

#include "guild/GroupMainLogic.h"
#include "navigation/RedPointManager.h"
#include "ui/BaseView.h"

/// The guild's hall: what the guild has come to, its announcement, and the doors to all that its members do.
class GroupMainView : public FRP::BaseView<GroupMainView, GroupMainViewData>
{
    COMPONENT(GroupMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupMainView;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override { OnClose = Clicks("offset/BtnClose"); }
    void AfterShowView() override;
    void UpdateDataAndUI(const GroupMainViewData& data) override;
    void BeforeHideView() override { m_countdown.Run(); }

    void ShowGuild();
    void ShowOwnPost();
    /// Until a new member may donate.
    void ShowDonateTime();
    void EditAnnouncement(bool isEditing);
    void SetRedPointState(const RedPointNode& node);

    RemovalActions m_countdown;
};
