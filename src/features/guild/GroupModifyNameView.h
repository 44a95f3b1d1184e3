/*
 * Declares the window for renaming a guild and the logic that sends its request; the view offers a
 * click stream and the typed text, and the logic joins the two.
 */
#pragma once

#include "guild/GroupCreationLogic.h"
#include "ui/BaseView.h"

class GroupModifyNameView;

/// Gives the player's guild another name.
class GroupModifyNameLogic
{
public:
    static void InitChangeView(GroupModifyNameView& view);
    /// The name that is typed at this moment.
    static void reqGroupNameModify(const GroupModifyNameView& view);
};

class GroupModifyNameView : public FRP::BaseView<GroupModifyNameView, GroupCreationViewData>
{
    COMPONENT(GroupModifyNameView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildModifyName;

    // Set in InitReactiveEvents, so InitChangeView must subscribe after that.
    FRP::IEventStream<FP::Dummy> OnChangeNameClick;
    std::string GroupName() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const GroupCreationViewData& data) override;
    void AfterShowView() override;
};
