/*
 * Keeps the record of who stands in the waiting area and turns the server's pushed changes into
 * scene events. Syn applies a record, then works through places, newcomers and leavers in that
 * order, updating the shared data manager and raising events along the way. The replies handled in
 * GroupPrepareLogic work on the same two maps, and the flag isInGroupPrepareScene decides whether
 * a push reaches them at all.
 */
#include "guild/matchday/GroupPrepareData.h"

#include "core/UIEventMgr.h"
#include "engine/base/Random.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "playerdata/GameData.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"

#include <algorithm>

PositionInfo PositionInfo::Anywhere()
{
    constexpr PositionInfo From{-0.7f, -6};
    constexpr PositionInfo To{11.5f, -1};
    engine::Random& random = engine::Random::Instance();
    return {random.Range(From.px, To.px), random.Range(From.py, To.py)};
}

// Leaves isInGroupPrepareScene as it is; QuitPrepareArea resets the flag itself after this call.
void GroupPrepaerDataMgr::ClearData()
{
    playerPosition.clear();
    playerData.clear();
}

void GroupPrepaerDataMgr::Add(const groupCompetition::PlayerBaseInfo& player)
{
    // An existing entry is left alone, so new values for a known user need his old entry gone
    // first. The reply to entering sees to that by clearing the map.
    playerData.try_emplace(player.userid(), SaloonPlayer{.id = player.userid(),
                                                         .userName = player.username(),
                                                         .level = player.level(),
                                                         .imageId = player.imageid(),
                                                         .career = player.career(),
                                                         .sex = player.sex(),
                                                         .careerLevel = player.careerlevel(),
                                                         .fightingAll = player.fightingall(),
                                                         .modelId = player.modelid(),
                                                         .starLevel = player.starlevel(),
                                                         .qualityId = player.qualityid(),
                                                         .playerFashion = {.wingId = player.fashionusage().wingid(),
                                                                           .suitId = player.fashionusage().suitid(),
                                                                           .petId = player.fashionusage().petid()},
                                                         .magic = {.modelId = player.magic().modelid(),
                                                                   .level = player.magic().level(),
                                                                   .aptitude = player.magic().aptitude()}});
}

bool GroupPrepareHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_info.Syn(record);
    GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
    // Pushes that come while he isn't meant to be there leave both maps untouched and are answered
    // with a request to leave.
    if (!data.isInGroupPrepareScene)
    {
        GroupPrepareLogic::Instance().SendLeavePrepareArea();
        return isApplied;
    }
    const auto info = m_info.get();
    if (!isApplied || !info)
    {
        return isApplied;
    }
    for (const auto& [user, position] : info->synData)
    {
        // The second value is true for an insertion: a user without a place gets one silently, and
        // only somebody who already had one is sent walking.
        if (!data.playerPosition.insert_or_assign(user, position).second)
        {
            UIEventMgr::Raise(SceneGroupPreparEnum::Move, user);
        }
    }
    for (const std::string& user : info->addMembers)
    {
        data.playerPosition.try_emplace(user, PositionInfo::Anywhere()); // unless his place has come with him
    }
    if (!info->addMembers.empty())
    {
        // Each newcomer has a place by now. That matters because the reply to
        // SendGetPlayersBaseInfo drops whoever has none.
        UIEventMgr::Raise(SceneGroupPreparEnum::AddMember, info->addMembers);
    }
    // If the player himself is among them the visit is over: both maps are emptied, no
    // DeleteMember is raised, and the erasing below finds nothing.
    if (std::ranges::any_of(info->removeMembers, GameData::IsMainRole))
    {
        GroupPrepareLogic::Instance().QuitPrepareAreaForce();
    }
    else if (!info->removeMembers.empty())
    {
        UIEventMgr::Raise(SceneGroupPreparEnum::DeleteMember, info->removeMembers);
    }
    // Erasing comes last, so the entries still exist when DeleteMember is raised.
    for (const std::string& user : info->removeMembers)
    {
        data.playerPosition.erase(user);
        data.playerData.erase(user);
    }
    return isApplied;
}
