#pragma once

#include "ui/UIBaseView.h"

#include <vector>

/// Shows how much stronger the player has become: counts his fighting power up, fades out and closes. It keeps nobody
/// from anything.
class FightUpTipView : public UIBaseView
{
    COMPONENT(FightUpTipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FightUpTipView;

    /// The new power and the increase; it shows when the pop-ups before it are done. Rises that come meanwhile are
    /// shown as one. None, and a line in the log, when there is no increase.
    static FightUpTipView* Show(const std::vector<int32_t>& fights);
    /// The power has fallen again: what is counting goes no further than this.
    static void StopAt(int32_t fighting);

private:
    void InitViewProperty() override;
    void OnShowView() override;
    void OnUpdate() override;

    void BeginCounting();
    void ShowFight(int64_t fighting) const;
    void FadeOut();

    struct Rise
    {
        int32_t total = 0; // the new power
        int32_t increase = 0;
    };
    Rise m_waiting; // to be shown next

    int64_t m_start = 0;
    int64_t m_end = 0;
    int32_t m_increase = 0; // decides how fast the steps follow each other
    int32_t m_speed = 0;    // that a step adds
    float m_time = 0;       // since it was shown
    bool m_isCounting = false;
};
