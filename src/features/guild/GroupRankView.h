/*
 * Declares the ranking window, which closes by its button and redraws from the ranking it is shown
 * with, and the component that fills one row.
 */
#pragma once

#include "guild/GroupRankLogic.h"
#include "ui/BaseView.h"

namespace groupproto
{
// Declared here because a reference is enough, which spares the includers the protocol header.
class GroupRankEntryInfo;
}

class GroupRankView : public FRP::BaseView<GroupRankView, GroupRankViewData>
{
    COMPONENT(GroupRankView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupRankView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override { OnClose = Clicks("offset/BtnClose"); }
    void UpdateDataAndUI(const GroupRankViewData& ranking) override;
};

/// A guild in the ranking.
class GroupRankItem : public engine::Component
{
    COMPONENT(GroupRankItem, engine::Component)

public:
    // Sets both the medal and the number, so a row can be filled again for another place.
    void UpdateItem(const groupproto::GroupRankEntryInfo& guild) const;
};
