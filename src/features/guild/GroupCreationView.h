#pragma once

#include "guild/GroupCreationLogic.h"
#include "ui/BaseView.h"

/// For players without a guild: guilds to join, the founding of a new one, and the search for one by its number.
class GroupCreationView : public FRP::BaseView<GroupCreationView, GroupCreationViewData>
{
    COMPONENT(GroupCreationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildCreation;

    FRP::IEventStream<bool> OnRandomToggle;
    FRP::IEventStream<bool> OnRankToggle;
    FRP::IEventStream<FP::Dummy> OnRefreshClick;
    FRP::IEventStream<FP::Dummy> OnIconClick;
    FRP::IEventStream<std::string> OnCreate; // the name
    FRP::IEventStream<std::string> OnFind;   // the guild's number
    FRP::IEventStream<TabType> OnTab;
    FRP::EventStream<std::string> OnApply; // the guild's number

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void AfterShowView() override;
    void UpdateDataAndUI(const GroupCreationViewData& data) override;

    void ShowJoinPanel(const GroupCreationViewData& data);
    void ShowCreatePanel(const GroupCreationViewData& data);
    void ShowFindPanel(const GroupCreationViewData& data);
    /// What the player typed at a path.
    FRP::IEventStream<std::string> Typed(std::string_view button, std::string_view input);
};

/// A guild that the player can join.
class GroupJoinGuildItem : public engine::Component
{
    COMPONENT(GroupJoinGuildItem, engine::Component)

public:
    void UpdateItem(const groupproto::GroupSimpleInfo& guild);
    /// He can apply.
    void LightenBtn() const;
    /// He has applied.
    void DisableBtn() const;

    std::function<void(const std::string& groupId)> onApply;
};
