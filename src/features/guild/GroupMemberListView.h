/*
 * A popup that hands the roster to its rows in OnShowView; it follows no data stream, so later
 * changes to the roster do not redraw it.
 */
#pragma once

#include "guild/MemberRows.h"
#include "ui/UIBaseView.h"

/// The members as they were when it opened.
class GroupMemberListView : public UIBaseView
{
    COMPONENT(GroupMemberListView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GuildMemberView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { m_rows.Show(GroupMemberDataHolder::Instance().getList()); }

    MemberRows m_rows;
};
