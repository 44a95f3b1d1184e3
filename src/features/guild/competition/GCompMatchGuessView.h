#pragma once

#include "ui/UIBaseView.h"

struct GCompGuessBaseInfoSyn;
struct GCompGuessTotalInfoSyn;

/// The list of matches to bet on, and of the player's bets.
class GCompMatchGuessView : public UIBaseView
{
    COMPONENT(GCompMatchGuessView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompMatchGuess;

    /// The chosen tab, from its beginning.
    void UpdateView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowItems() const;
};

/// A match to bet on, or a bet.
class GCompMatchGuessItem : public engine::Component
{
    COMPONENT(GCompMatchGuessItem, engine::Component)

public:
    void UpdateView(const GCompGuessTotalInfoSyn& bet) const;
    void UpdateView(const GCompGuessBaseInfoSyn& match) const;

private:
    void SetMatch(const GCompGuessBaseInfoSyn& match) const;
};
