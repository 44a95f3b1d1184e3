/*
 * Edits the boss lists in place, inside the replies that own them. Bosses are matched by bossid,
 * and a missing list is treated as one with nothing to do.
 */
#include "pve/battletower/BossInfoMsgExt.h"

#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"

#include <algorithm>

using BattleTowerServer::BossInfoMsg;

namespace
{

template <class Condition>
void RemoveBosses(BossInfoMsgExt::IBossListContainer& bosses, Condition isOut)
{
    bosses.erase(std::remove_if(bosses.begin(), bosses.end(), isOut), bosses.end());
}

auto HasId(int32_t bossId)
{
    return [bossId](const BossInfoMsg& boss) { return boss.bossid() == bossId; };
}

} // namespace

void BossInfoMsgExt::MergeBossList(IBossListContainer* container, IBossListContainer* added)
{
    if (container && added)
    {
        // Must come before the append. A boss known to both lists keeps the container's entry, and
        // with it the time counted down so far.
        RemoveDuplicateBossAgainst(added, container);
        container->MergeFrom(*added);
    }
}

void BossInfoMsgExt::RemoveDuplicateBossAgainst(IBossListContainer* added, const IBossListContainer* container)
{
    if (container && added)
    {
        RemoveBosses(*added,
                     [&](const BossInfoMsg& boss) { return std::ranges::any_of(*container, HasId(boss.bossid())); });
    }
}

bool BossInfoMsgExt::UpdateBossListRemainTime(IBossListContainer* bosses)
{
    if (!bosses)
    {
        return true;
    }
    // Removal comes before the subtraction, so a boss with 1 second left stays in the list at 0
    // for one more call and goes on the next.
    RemoveBosses(*bosses, [](const BossInfoMsg& boss) { return boss.bossremaintime() < 1; });
    for (BossInfoMsg& boss : *bosses)
    {
        boss.set_bossremaintime(boss.bossremaintime() - 1);
    }
    return bosses->empty();
}

void BossInfoMsgExt::DeleteBoss(IBossListContainer* bosses, int32_t bossUUID)
{
    if (!bosses)
    {
        return;
    }
    const auto found = std::ranges::find_if(*bosses, HasId(bossUUID));
    if (found != bosses->end())
    {
        bosses->erase(found);
    }
}

bool BossInfoMsgExt::IsInFloor(IBossInfoMsg* bossInfo, int32_t sweepFloor)
{
    constexpr int64_t twoHours = 7200;
    // While floor 5 is swept, a boss on floor 8 is hidden with 7201 seconds left and shows with
    // 7200.
    return bossInfo &&
           (sweepFloor < 1 || bossInfo->bossinfloor() <= sweepFloor || bossInfo->bossremaintime() <= twoHours);
}
