#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>

/// Three replies of the battle tower have lists of bosses, which the client merges and counts down: each
/// `reply.mutable_bossinfomsg()`, or none.
namespace BossInfoMsgExt
{
using BattleTowerServer::IBossInfoMsg;
using BattleTowerServer::IBossListContainer;

/// Takes from `added` whom the container has already, and appends the others to it. They stay in `added` too.
void MergeBossList(IBossListContainer* container, IBossListContainer* added);
void RemoveDuplicateBossAgainst(IBossListContainer* added, const IBossListContainer* container);

/// One second less for each; those who had none left are taken out. True when nobody is left.
bool UpdateBossListRemainTime(IBossListContainer* bosses);

/// Takes out the first one with this id.
void DeleteBoss(IBossListContainer* bosses, int32_t bossUUID);

/// Whether a boss shows while this floor is swept (below 1: none is): he does once the sweep has come to his floor, and
/// in his last two hours.
bool IsInFloor(IBossInfoMsg* bossInfo, int32_t sweepFloor);
} // namespace BossInfoMsgExt
