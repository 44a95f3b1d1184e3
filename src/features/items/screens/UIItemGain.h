/*
 * Declares the window around one PartEquipGain, which is filled in OnActive and so gets its data
 * anew at each activation.
 */
#pragma once

#include "ui/UIBaseView.h"

class PartEquipGain;

/// The window of ItemGainLogic.
class UIItemGain : public UIBaseView
{
    COMPONENT(UIItemGain, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIItemGainWithIcon;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnActive() override;

    void Leave();

    Ref<PartEquipGain> m_gain;
};
