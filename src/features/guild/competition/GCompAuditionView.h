#pragma once

#include "ui/UIBaseView.h"

struct GCompGroupInfo;

/// The guilds' ranking during the audition, how the player's own one does, and how long it lasts.
class GCompAuditionView : public UIBaseView
{
    COMPONENT(GCompAuditionView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompAudition;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void ShowRanking() const;
    void ShowOwnGuild() const;
    /// Each second.
    void StartTimeCD();
};

/// A guild in the ranking.
class GCompAudutionItem : public engine::Component
{
    COMPONENT(GCompAudutionItem, engine::Component)

public:
    void UpdateView(const GCompGroupInfo& guild) const;
};
