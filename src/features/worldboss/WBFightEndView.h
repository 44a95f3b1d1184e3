#pragma once

#include "core/PSingleton.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

enum class WBFightEndType : int32_t;

/// What a fight against the world boss has done to him, and brought.
class WBFightEndView : public UIBaseView
{
    COMPONENT(WBFightEndView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_FightEndView;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void EnterAnimation();
    /// Seconds until the player goes on by himself, while he fights automatically.
    void UpdateNextBtnInternal();
    void UpdateNextBtnText(int32_t seconds) const;

    int32_t m_loopTime = 0;
};

/// The end of every fight against the world boss: how it came, then the window, then the way on.
class WBFightEndLogic : public PSingleton<WBFightEndLogic>
{
public:
    void Show(WBFightEndType type, const std::string& killer);
    static std::string getBossName();
    void OnNextBtnCallback() const;

private:
    WBFightEndType endType{};
};
