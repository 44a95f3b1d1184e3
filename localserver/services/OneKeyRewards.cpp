/*
 * Takes all rewards of one window at a single request. AnswerOneKey finds the window's row in
 * Kinds, Take checks the level and calls the row's function, and what that has put into the sums
 * goes back to the client as the list of rewards.
 */
#include "localserver/services/OneKeyRewards.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "playerdata/TagItemInfo.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/PublicData/PublicDataCfgHelper.h"

using namespace Task;

// One button for all rewards of a window.

namespace localserver
{

namespace
{

// Ties a window to its level and to the function that empties it. That function must add what it
// takes to the sums, as both the result and the client's list are made from them.
struct Kind
{
    OneKeyRewardType type;
    int32_t levelValue; // tuning value with the level that it takes
    void (*take)(Player&, RewardSums&);
};
// Looked up by type, so the order is free; a type without a row is refused.
constexpr Kind Kinds[] = {{EMAIL, PublicData::ONEKEYREWARD_EMAIL, TakeMailGoods},
                          {TASK, PublicData::ONEKEYREWARD_TASK, TakeMainTaskRewards},
                          {DAILY, PublicData::ONEKEYREWARD_DAILY, TakeDailyTaskRewards},
                          {BATTLE_SCORE, PublicData::ONEKEYREWARD_ARENASCORE, TakeArenaScoreRewards}};

OneKeyResultType Take(Player& player, const Kind& kind, RewardSums& rewards)
{
    const auto level =
        player.world.tables.Get<PublicDataCfg>(ConfigMgr::Instance().m_PublicDataCfg).Find(kind.levelValue);
    // Without a row for the level there is no limit. With the value 20, level 19 is refused and
    // level 20 is enough. The test comes first, so a refusal takes nothing.
    if (level && player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") < level->value)
    {
        return LEVEL_LIMIT;
    }
    kind.take(player, rewards);
    // The function itself returns nothing; empty sums are the only sign that there was nothing to
    // take.
    return rewards.empty() ? NO_REWARD : OneKey_SUCCESS;
}

void AnswerOneKey(Player& player, const OneKeyGetRewardRequest& request, OneKeyGetRewardResponse& reply)
{
    const auto kind = std::ranges::find(Kinds, request.onekeytype(), &Kind::type);
    if (kind == std::end(Kinds))
    {
        return reply.set_result(TYPE_ERROR);
    }
    RewardSums rewards;
    // Has to run before the loop, since it fills the sums. After a refusal they are empty, and the
    // reply carries the result alone.
    reply.set_result(Take(player, *kind, rewards));
    for (const auto& [item, count] : rewards)
    {
        const TagItemInfo reward{.itemID = item, .itemNum = count};
        reply.add_rewarditems(JsonRecord::Write(RecordTypeOf<TagItemInfo>(), &reward));
    }
}

} // namespace

void AddOneKeyRewards(Services& services)
{
    services.Add(MsgDef::MSG_ONE_KEY_REWARD, AnswerOneKey);
}

} // namespace localserver
