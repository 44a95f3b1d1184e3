#pragma once

#include "battle/BattleEnums.h"
#include "battle/flow/BattleClearingData.h"

#include <cstdint>
#include <functional>
#include <map>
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
class BattleResultLogicMgr
{
public:
    static BattleResultLogicMgr& Instance();

    /// The battle that ended last.
    const std::optional<BattleClearingData>& clearingData() const { return m_clearingData; }

    /// Whether it was won, and the seconds that were left.
    using Handler = std::function<void(bool isWin, int32_t restTime)>;
    /// Reports the result of a kind of level and opens its screen. Features say so at start; a kind that nobody has
    /// taken leads back to the main city.
    void RegisterResult(int32_t levelType, Handler handler);
    /// In place of the music that tells a win from a loss.
    void RegisterSound(int32_t levelType, Handler handler);
    /// The screen of the fortune level, once the server knows the result.
    void RegisterFortuneView(std::function<void(const FortuneResultData&)> show);

    /// Shown after a while, or at once.
    void HandleBattleResult(Battle& battle, BattleEnums::eBattleStatus status, bool isImmedShow);
    void Show(BattleEnums::eBattleStatus status, bool isImmedShow);
    void ShowView(const CopyCfg& level, bool isWin, int32_t restTime);
    void PlaySound(const CopyCfg& level, bool isWin, int32_t restTime);
    void PlayDefaultSound(bool isWin, int32_t restTime);
    void PlaySoundOnShowView(bool isWin);

    /// Reports the result of a level of the campaign; 1 is a win, 4 a loss. The first call gets the server's yes, the
    /// second completes the request.
    void SendBattleResultMsg(int32_t levelId, std::function<void(const CopyService::MsgCopyResponse&)> onAnswer,
                             int32_t battleStatus,
                             const std::function<void(CopyService::MsgCopyRequest&)>& complete = {});
    /// Whether no enemy is alive.
    bool Balance() const;

    // The results of single kinds of levels. Scripts know those of other features by the names of this class too.

    void CopyBattleResult(bool isWin, int32_t restTime);
    void TrialBattleResult(bool isWin, int32_t restTime);
    void FortuneBattleResult(bool isWin, int32_t restTime);
    void CelestialBattleResult(bool isWin, int32_t restTime);
    void HandlerCommonPveResult(bool isWin, int32_t restTime);
    void HandlerCommonPvpResult(bool isWin, int32_t restTime);
    void HandlerCommonMutilPvpResult(bool isWin, int32_t restTime);

    /// The usual way: the server hears of it, and a win is shown when it agrees.
    void ReportAndShow(bool isWin, int32_t restTime);

private:
    BattleResultLogicMgr();

    std::map<int32_t, Handler> m_logicDic;
    std::map<int32_t, Handler> m_soundDic;
    std::function<void(const FortuneResultData&)> m_showFortune;
    std::optional<BattleClearingData> m_clearingData;
};
