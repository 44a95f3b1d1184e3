/*
 * Offers one shared instance, created on first use, whose steps for a battle's result are empty.
 * Handlers passed in are not stored, no view or sound is started, clearingData() stays empty, and
 * Balance answers false.
 */
#include "battle/flow/BattleResultLogicMgr.h"

BattleResultLogicMgr& BattleResultLogicMgr::Instance()
{
    static BattleResultLogicMgr none;
    return none;
}

void BattleResultLogicMgr::RegisterResult(int32_t, Handler) {}

void BattleResultLogicMgr::RegisterSound(int32_t, Handler) {}

void BattleResultLogicMgr::HandleBattleResult(Battle&, BattleEnums::eBattleStatus, bool) {}

void BattleResultLogicMgr::Show(BattleEnums::eBattleStatus, bool) {}

void BattleResultLogicMgr::ShowView(const CopyCfg&, bool, int32_t) {}

void BattleResultLogicMgr::PlaySound(const CopyCfg&, bool, int32_t) {}

void BattleResultLogicMgr::PlayDefaultSound(bool, int32_t) {}

void BattleResultLogicMgr::PlaySoundOnShowView(bool) {}

// Neither function is called, so a caller must not wait for onAnswer.
void BattleResultLogicMgr::SendBattleResultMsg(int32_t, std::function<void(const CopyService::MsgCopyResponse&)>,
                                               int32_t, const std::function<void(CopyService::MsgCopyRequest&)>&)
{
}

bool BattleResultLogicMgr::Balance() const
{
    return {};
}
