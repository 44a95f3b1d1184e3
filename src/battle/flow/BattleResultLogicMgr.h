#pragma once

#include "battle/BattleEnums.h"
#include "battle/flow/BattleClearingData.h"
#include "core/RemovalAction.h"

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
    /// Reports the result of a kind of level and opens its screen. Features say so at start.
    void RegisterResult(int32_t levelType, Handler handler);
    void RegisterSound(int32_t levelType, Handler handler);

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

private:
    std::map<int32_t, Handler> m_logicDic;
    std::map<int32_t, Handler> m_soundDic;
    std::optional<BattleClearingData> m_clearingData;
    RemovalAction m_cancel; // of the show that is still to come
};
