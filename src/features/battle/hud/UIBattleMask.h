#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// Darkens the screen and clears it again, between two rounds.
class UIBattleMask : public UIBaseView
{
    COMPONENT(UIBattleMask, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIBattleMask;

    struct MaskData
    {
        float m_FadeInTime = 0;
        float m_FadeOutTime = 0;
        std::function<void()> m_OnFadeInFinish; // while all is dark
        std::function<void()> m_OnFadeOutFinish;
    };
    using Data = std::shared_ptr<MaskData>;

    /// Whoever shows it closes it.
    static UIBattleMask* Show(float fadeInTime, float fadeOutTime, std::function<void()> onFadeInFinish,
                              std::function<void()> onFadeOutFinish);

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void Fade(bool isDarkening, float seconds, std::function<void()> MaskData::*after);

    Data m_MaskData;
};
