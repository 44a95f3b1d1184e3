#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// What the main role's bond with a magic weapon gives him.
class MagicHandbookFetterView : public UIBaseView
{
    COMPONENT(MagicHandbookFetterView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicFetter;
    using Data = int32_t; // the weapon's item

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override { UpdateView(Read<Data>(data)); }

    void UpdateView(int32_t itemId) const;
    void ShowPair(int32_t itemId, int32_t heroModelId) const;
};
