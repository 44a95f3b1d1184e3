/*
 * Declares the ranking window and its row. The window doesn't draw itself when shown, so whoever
 * opens it has to call UpdateView, as GCompPersonalRankLogic does after the server's answer.
 */
#pragma once

#include "ui/UIBaseView.h"

namespace groupCompetition
{
class GCompRankItem;
}

class GCompPersonalRankView : public UIBaseView
{
    COMPONENT(GCompPersonalRankView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompPersonalRank;

    /// Shows the ranking that the server has told, from its beginning.
    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};

class GCompPersonalRankItem : public engine::Component
{
    COMPONENT(GCompPersonalRankItem, engine::Component)

public:
    void UpdateView(const groupCompetition::GCompRankItem& player) const;
};
