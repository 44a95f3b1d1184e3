#pragma once

#include "ui/UIBaseView.h"

#include <vector>

class PartMagicFamDifficultyItem;

/// The unending war's chapters, and what the player has earned there.
class UIUnendingWarView : public UIBaseView
{
    COMPONENT(UIUnendingWarView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIUnendingWar;

    void Refresh() const;
    void ShowInfo(int32_t coins, int32_t integral) const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    std::vector<Ref<PartMagicFamDifficultyItem>> m_cards; // one for each chapter
};
