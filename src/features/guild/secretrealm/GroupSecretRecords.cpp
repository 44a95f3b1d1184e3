/*
 * Answers questions about the realm records without changing them: which page a realm needs, whose
 * it is, what it yields, who defends it and which heroes are taken. Results are built anew or are
 * shared pointers, and a missing entry gives null, so callers have to test for it. The screens use
 * these answers to choose what to draw.
 */
#include "guild/secretrealm/GroupSecretRecords.h"

#include "engine/ui/Label.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/RewardText.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/GameTypes.h"

#include <algorithm>

GroupSecretViewType SecretBaseInfoSynData::ViewType() const
{
    // An index of 0 means that the player has no place in this realm; any other value counts as
    // his side. So 0 with isFinish set gives EnemyReward, and MAIN without it gives Defen.
    if (myIndex == 0)
    {
        return isFinish ? GroupSecretViewType::EnemyReward : GroupSecretViewType::Enemy;
    }
    return isFinish ? GroupSecretViewType::Reward : GroupSecretViewType::Defen;
}

GroupSecretOwner SecretBaseInfoSynData::Owner() const
{
    // Unlike ViewType, this tells the places apart, and an index that is none of the known ones
    // yields None.
    switch (myIndex)
    {
    case 0:
        return GroupSecretOwner::Enemy;
    case groupSecret::MAIN:
        return GroupSecretOwner::Mine;
    case groupSecret::LEFT:
    case groupSecret::RIGHT:
        return GroupSecretOwner::GroupMember;
    default:
        return GroupSecretOwner::None;
    }
}

std::vector<TagItemInfo> SecretBaseInfoSynData::Rewards(int32_t resourceItem) const
{
    constexpr int32_t GuildSupply = 806003;
    constexpr int32_t GuildExperience = 806004;

    std::vector<TagItemInfo> rewards = {{static_cast<int32_t>(eSpecialItemId::Gold), dropDiamond},
                                        {GuildExperience, getGE},
                                        {GuildSupply, getGS},
                                        {resourceItem, getRes}};
    // With 0 gold, 50 experience, 20 supply and 300 of item 0, only experience and supply remain.
    // Filtering comes before merging, so empty entries never reach MergeRewards.
    std::erase_if(rewards, [](const TagItemInfo& reward) { return reward.itemID == 0 || reward.itemNum <= 0; });
    return MergeRewards(rewards);
}

std::vector<std::string> DefendTeamInfoSynData::GetAllDefendHeroIds() const
{
    std::vector<std::string> ids;
    std::ranges::transform(heroBaseInfo, std::back_inserter(ids), &DefendHeroBaseInfoSynData::id);
    return ids;
}

std::map<std::string, int32_t> DefendTeamInfoSynData::GetHeroPosition() const
{
    std::map<std::string, int32_t> positions;
    for (const DefendHeroBaseInfoSynData& hero : heroBaseInfo)
    {
        // Should an id occur twice, the later position wins, whereas GetAllDefendHeroIds keeps
        // both.
        positions[hero.id] = hero.pos;
    }
    return positions;
}

SecretTeamInfoSynData::Defender SecretTeamInfoSynData::At(int32_t index) const
{
    // Uses find because the operator[] of a map would insert an entry and can't be called in a
    // const method. Null stands for an absent index as well as for an empty entry.
    const auto found = map.find(index);
    return found == map.end() ? nullptr : found->second;
}

std::vector<std::string> UserGroupSecretTeamData::DefendHeroListNoUserID() const
{
    // With no current team to leave out, only the player's own id is removed.
    return DefendHeroListNoCurSecret({});
}

std::vector<std::string>
UserGroupSecretTeamData::DefendHeroListNoCurSecret(const std::vector<std::string>& current) const
{
    // Works on a copy, so the record keeps its full list. From {u, a, b, c} with userId u and
    // current {b}, {a, c} is left.
    std::vector<std::string> ids = defendHeroList;
    std::erase_if(ids, [&](const std::string& id) { return id == userId || std::ranges::count(current, id) > 0; });
    return ids;
}

std::shared_ptr<CurAttrData> UserGroupSecretTeamData::GetHeroAttrData(const std::string& role) const
{
    const auto found = useHeroMap.find(role);
    if (found == useHeroMap.end() || !found->second)
    {
        return nullptr;
    }
    const HeroLeftInfoSynData& left = *found->second;
    // A copy of the values at this moment: changing it doesn't touch the record, and later changes
    // of the record don't show in it.
    return std::make_shared<CurAttrData>(CurAttrData{.id = role,
                                                     .curLife = left.life,
                                                     .curEnergy = left.energy,
                                                     .maxLife = left.maxLife,
                                                     .maxEnergy = left.maxEnergy});
}

std::string DefendRecord::ServerInfoAndGroupName() const
{
    return FormatText(Text(TextKey::ServerAndGuild), zoneId, zoneName, engine::Label::Escape(groupName));
}
