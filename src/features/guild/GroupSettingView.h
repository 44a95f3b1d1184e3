#pragma once

#include "guild/GroupSettingLogic.h"
#include "guild/MemberRows.h"
#include "navigation/RedPointManager.h"
#include "ui/BaseView.h"

/// The guild's management: its settings, members, applicants, and a mail to all.
class GroupSettingView : public FRP::BaseView<GroupSettingView, GroupSettingViewData>
{
    COMPONENT(GroupSettingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildSettingView;

    /// Has the buttons and tabs do what they say.
    void FollowClicks();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void AfterShowView() override;
    void UpdateDataAndUI(const GroupSettingViewData& data) override;

    void ShowSettings(const GroupSettingViewData& data);
    void ShowMembers();
    void ShowApplicants();
    void ShowMailTime(int32_t seconds) const;

    void FillMember(SceneObject& row, const MemberRows::Member& member);
    /// What the player can do with the chosen member.
    void ShowFunctions() const;
    MemberRows::Member ChosenMember() const;
    void SetRedPointState(const RedPointNode& node) const;

    MemberRows m_members;
    MemberRows m_applicants;
    std::string m_chosen;           // a member's user id
    std::string m_savedDeclaration; // what the field showed before anything was typed
};
