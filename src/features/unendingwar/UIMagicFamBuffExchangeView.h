#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// A buff on offer, or one that the player has bought.
class MagicFamBuffExchangeItem : public engine::Component
{
    COMPONENT(MagicFamBuffExchangeItem, engine::Component)

public:
    /// What is shown stays when the tables lack the buff.
    void show(int32_t buffId);
    /// The mark on the one just bought drops onto it.
    void updateState(bool canExchange, bool isLatest) const;

private:
    void OnWake() override;

    int32_t m_buffId = 0;
};

/// Three buffs and their prices in stars.
class UIMagicFamBuffExchangeView : public UIBaseView
{
    COMPONENT(UIMagicFamBuffExchangeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_BuffExchange;

    void UpdataView() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
};
