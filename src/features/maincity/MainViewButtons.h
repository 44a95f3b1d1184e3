#pragma once

#include <cstdint>

class UIBaseModeFramework;

/// Which of the main screen's buttons the player sees: those of features that are open to him, or running.
class MainViewButtons
{
public:
    explicit MainViewButtons(const UIBaseModeFramework& view) : m_view(view) {}

    /// All of them.
    void RefreshButtonShowState() const;
    void CheckRandomBossBtnState() const;
    void CheckPreferentialBtnState() const;
    void CheckWorldBossBtnState() const;
    /// For features that know it already.
    void ShowRandomBoss(bool isShown) const;
    void ShowPreferential(bool isShown) const;

private:
    void Show(const char* button, bool isShown) const;
    /// Buttons whose mark or frame lies beside them.
    void ShowParentOf(const char* button, bool isShown) const;

    void ShowActivities() const;
    void ShowFeatures() const;
    void ShowHubs() const;
    void SetFirstRechargeState() const;
    void ShowVipPicture(int32_t vipLevel) const;
    void LayOut(const char* grid) const;
    void LayOutLeftPanel() const;

    const UIBaseModeFramework& m_view;
};
