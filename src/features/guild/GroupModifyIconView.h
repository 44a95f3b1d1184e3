#pragma once

#include "guild/GroupCreationLogic.h"
#include "ui/BaseView.h"

class GroupModifyIconView;

/// What follows from picking an icon.
class GroupModifyIconLogic
{
public:
    static void InitCreateIconSelectReactiveEvt(GroupModifyIconView& view);
};

/// All icons that a guild can have.
class GroupModifyIconView : public FRP::BaseView<GroupModifyIconView, GroupCreationViewData>
{
    COMPONENT(GroupModifyIconView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildModifyIcon;

    FRP::EventStream<std::string> IconClicked; // the icon's id

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const GroupCreationViewData& data) override;
};
