#pragma once

#include "battle/BattleEnums.h"
#include "battle/flow/BattleClearingData.h"
#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <optional>

namespace CopyService
{
class MsgCopyRequest;
class MsgCopyResponse;
} // namespace CopyService
class Battle;
class FortuneResultData;
struct CopyCfg;

/// Where every battle ends: it sums up what happened and hands it to the screen of the level's kind. Scripts can take
/// over each step.
class BattleResultLogicMgr : public PSingleton<BattleResultLogicMgr>
{
public:
    /// The player's battle that ended last.
    const std::optional<BattleClearingData>& clearingData() const { return m_clearingData; }

    /// Shown after a while, or at once.
    void HandleBattleResult(Battle& battle, BattleEnums::eBattleStatus status, bool isImmedShow);
    void Show(BattleEnums::eBattleStatus status, bool isImmedShow);
    void ShowView(const CopyCfg& level, bool isWin, int32_t restTime);
    void PlaySound(const CopyCfg& level, bool isWin, int32_t restTime);
    void PlayDefaultSound(bool isWin);
    void PlaySoundOnShowView(bool isWin);

    /// Reports the result of a level of the campaign; 1 is a win, 4 a loss. The first call gets the server's yes, the
    /// second completes the request.
    void SendBattleResultMsg(int32_t levelId, std::function<void(const CopyService::MsgCopyResponse&)> onAnswer,
                             int32_t battleStatus,
                             const std::function<void(CopyService::MsgCopyRequest&)>& complete = {});
    /// Whether no enemy is alive.
    bool Balance() const;

    // How kinds of levels end.

    /// The usual way: the server hears of it, and a win is shown when it agrees.
    static void ReportAndShow(bool isWin, int32_t restTime);
    /// The level where gold is won, whatever happens; shown once the server knows the result.
    static void ReportFortune(std::function<void(const FortuneResultData&)> show);

private:
    std::optional<BattleClearingData> m_clearingData;
};
