#pragma once

#include "core/RemovalAction.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// Tells over a battle how it ended, for so many seconds of game time. 0 seconds or less show nothing.
class UIBattleTips : public UIBaseView
{
    COMPONENT(UIBattleTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_BattleTip;

    static void ShowTimeUp(float showTime);
    static void ShowActiveEnd(float showTime);
    static void ShowFinalBlow(float showTime);
    /// Nothing when either name is empty.
    static void ShowKilled(float showTime, const std::string& bossName, const std::string& playerName);
    static void HideTips();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    static void Show(float showTime, const std::function<void(UIBattleTips&)>& fill);
    void SetTexture(const std::string& texturePath);
    void SetLabel(const std::string& bossName, const std::string& playerName);

    RemovalAction _cancelAction; // of the hide that was planned last: the earliest one closes the window
    Ref<Picture> _sampleTip;
    Ref<SceneObject> _complexTip;
    Ref<Label> _bossName;
    Ref<Label> _playerName;
};
