#pragma once

#include "ui/UIBaseView.h"

#include <string>

struct UIMagicFamChallengeViewData;

/// The challenge screen, over its scene.
class UIMagicFamChallengeView : public UIBaseView
{
    COMPONENT(UIMagicFamChallengeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicFamChallenge;

    void UpdateView(const UIMagicFamChallengeViewData& data);
    void HideChallageInfos();

    // What moves in the scene. The hint hand comes after a box or a buff, what is known of the enemies after the
    // camera.
    void showCameraAnimator();
    void showBoxAnimator();
    void showBuffAnimator();

    void ShowBuffList(const std::string& text);
    void HideBuffList();
    void HideCircleEffect();
};
