#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <string>

struct BattleClearingData;
struct CopyCfg;

/// The end of a battle that goes on until the player falls. Nothing leads here any more; scripts may.
class WuJinZhanHuoBattleResultView : public UIBaseView
{
    COMPONENT(WuJinZhanHuoBattleResultView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UiWuJinZhanHuoBattleResult;
    using Action = std::function<void()>;

    void UpdateWinView(const CopyCfg& level, const BattleClearingData& result) const;
    void UpdateLoseView() const;
    /// The name of a sprite.
    void SetLostBaseInfo(const std::string& sprite) const;
    /// What was reached in the war: the rounds, and how it ended (an empty sprite changes nothing).
    void SetWarfareBaseView(int32_t rounds, int32_t allRounds, int32_t coins, const std::string& sprite) const;
    void SetDefaultBaseView() const;
    // Both buttons are hidden without them.
    void SetHurtValueCallback(Action onClick) const;
    void SetContinueCallback(Action onClick) const;
    /// Seconds of real time from now.
    void SetUpdateEvent(float seconds, Action act);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void ViewWillDestroy() override;

    void ShowWarfare(bool isShown) const;
};

/// How it ended.
enum class WarfareEnd : int32_t
{
    Victory = 1,
    Ended = 2,
    TimeOut = 3,
};

/// Shows that end. It tells of the battle that ended last.
class WuJinZhanHuoBattleLogic
{
public:
    static void ShowWinView(WarfareEnd showType);
    static void ShowLoseView(int32_t restTime);
    /// What the next screen's way on does, in place of leading to the main city.
    static void SetCustomContinueCallback(std::function<void()> onContinue);
    static std::string GetCurrentLevelId();
    static void CloseShow();
    static void DefaultReplayCallback();

private:
    static void show();
    /// The screen with its buttons; none without a battle.
    static WuJinZhanHuoBattleResultView* InitView();
    static bool InitWinView(WarfareEnd showType);
    static bool InitLoseView(int32_t restTime);
    static void DefaultHurtValueCallback();
    static void DefaultContinueCallback();
};
