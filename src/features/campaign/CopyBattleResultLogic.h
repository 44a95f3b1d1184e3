#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class CopyBattleResultView;
struct CopyCfg;

/// What the player sees after a level of the campaign, and after others that have no screen of their own. It tells of
/// the battle that ended last.
class CopyBattleResultLogic : public PSingleton<CopyBattleResultLogic>
{
public:
    static void ShowWinView();
    static void ShowLoseView(int32_t restTime);
    /// What the next screen's way on does, in place of leading to the main city.
    static void SetCustomContinueCallback(std::function<void()> onContinue);

    /// Of the battle that it tells of; empty before the first one.
    static std::string GetCurrentLevelId();

    /// Whether a level's win is shown with its stars.
    static bool HasStars(const CopyCfg& level);

private:
    bool InitWinView();
    bool InitLoseView(int32_t restTime);
    /// The screen, with what a win and a loss have in common; none without a battle.
    CopyBattleResultView* InitView();
    /// On the map the next level flashes once.
    static void SetOpenLevelEffectData(const CopyCfg& level);

    static void DefaultReplayCallback();
    static void DefaultHurtValueCallback();
    static void DefaultContinueCallback();

    std::function<void()> m_CustomContinueCallback;
};
