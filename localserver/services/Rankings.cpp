#include "localserver/services/Rankings.h"

#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Arena.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/PeakArena.h"
#include "localserver/services/Praise.h"
#include "magic/MagicUtil.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingCfg.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/RoleCfg.h"

#include <algorithm>

using RankService::BaseRankInfo;
using RankService::ERankRequestType;
using RankService::MsgRankRequest;
using RankService::MsgRankResponse;
using RankService::RankInfo;
using RankService::RankingHeroData;
using RankService::RankingMagicData;
using RankService::RankingTeamData;

namespace localserver
{

namespace
{

/// His places when the day began, by ranking.
struct PlacesOfDay
{
    std::map<int32_t, int32_t> places;
};
RECORD_FIELDS(PlacesOfDay, places)

int64_t TeamPower(const Player& player)
{
    return player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, player.id, "fightingTeam");
}

/// What a ranking goes by; whoever has nothing of it is not there.
int64_t ScoreOf(Player& player, eRankingType ranking)
{
    switch (ranking)
    {
    case eRankingType::TEAM_FIGHTING_ALL:
        return TeamPower(player);
    case eRankingType::FIGHTING_ALL:
        return ProfileOf(player).fighting;
    case eRankingType::LEVEL_ALL:
        return ProfileOf(player).level;
    case eRankingType::POPULARITY_RANK:
        return PopularityOf(player);
    default:
        return 0;
    }
}

} // namespace

std::vector<Player*> Ranked(const Player& player, eRankingType ranking)
{
    if (ranking == eRankingType::AREN)
    {
        return ArenaFighters(player);
    }
    if (ranking == eRankingType::PEAK_ARENA)
    {
        return PeakArenaFighters(player);
    }
    return RankedBy(player, [ranking](Player& other) { return ScoreOf(other, ranking); });
}

std::vector<Player*> RankedBy(const Player& player, const std::function<int64_t(Player&)>& scoreOf)
{
    std::vector<std::pair<int64_t, Player*>> scores;
    for (Player* const other : PeopleAround(player))
    {
        if (const int64_t score = scoreOf(*other); score > 0)
        {
            scores.emplace_back(score, other);
        }
    }
    std::ranges::stable_sort(scores, std::greater(), &std::pair<int64_t, Player*>::first);
    std::vector<Player*> ranked;
    std::ranges::transform(scores, std::back_inserter(ranked), &std::pair<int64_t, Player*>::second);
    return ranked;
}

int32_t PlaceIn(const std::vector<Player*>& ranked, const Player& player)
{
    const auto found = std::ranges::find(ranked, &player);
    return found == ranked.end() ? 0 : static_cast<int32_t>(found - ranked.begin()) + 1;
}

int32_t PlaceOf(const Player& player, eRankingType ranking)
{
    return PlaceIn(Ranked(player, ranking), player);
}

namespace
{

void Write(Player& player, eRankingType ranking, int32_t place, RankInfo& info)
{
    WriteProfile(ProfileOf(player), info);
    info.set_rankinglevel(place);
    info.set_modelid(static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "modeId")));
    info.set_fightingteam(static_cast<int32_t>(TeamPower(player)));
    info.set_popularity(PopularityOf(player));
    info.set_magicid(static_cast<int32_t>(player.records.Number(DataSyn::USER_MAGIC, player.id, "modelId")));
    const auto& before = player.states.Get<PlacesOfDay>().places;
    const auto found = before.find(static_cast<int32_t>(ranking));
    info.set_rankcount(found == before.end() || found->second == 0 ? 0 : found->second - place);
}

// --- a whole ranking

void WriteGuilds(World& world, MsgRankResponse& list)
{
    const auto levels = world.tables.Get<GroupLevelCfg>(ConfigMgr::Instance().m_GroupLevelCfg);
    for (const Guild* const guild : AllGuilds(world))
    {
        const auto level = levels.Find(guild->data.groupLevel);
        RankInfo& row = *list.add_ranklist();
        row.set_herouuid(guild->data.id);
        row.set_heroname(guild->data.groupName);
        row.set_imageid(guild->data.iconId);
        row.set_rankinglevel(list.ranklist_size());
        row.set_level(guild->data.groupLevel);
        row.set_fightingteam(static_cast<int32_t>(PowerOf(world, *guild)));
        row.set_job(static_cast<int32_t>(guild->members.size()));
        row.set_fightingall(level ? level->maxMemberLimit : 0);
    }
}

MsgRankResponse Reply(ERankRequestType type, eRankingType ranking)
{
    MsgRankResponse reply;
    reply.set_requesttype(type);
    reply.set_ranktype(static_cast<int32_t>(ranking));
    reply.set_resulttype(RankService::SUCCESS);
    return reply;
}

/// The rows go out ahead of the answer, in two parts. The first one is sent even when it is empty: it ends the ranking
/// that the client had before.
void SendRows(Player& player, eRankingType ranking)
{
    constexpr size_t MostRows = 100;
    constexpr size_t FirstRows = 20;
    MsgRankResponse first = Reply(RankService::RANK_LIST_PART1, ranking);
    MsgRankResponse rest = Reply(RankService::RANK_LIST_PART2, ranking);
    if (ranking == eRankingType::GANGS_FIGHTING)
    {
        WriteGuilds(player.world, first);
    }
    const std::vector<Player*> ranked = Ranked(player, ranking);
    for (size_t i = 0; i < std::min(ranked.size(), MostRows); ++i)
    {
        Write(*ranked[i], ranking, static_cast<int32_t>(i) + 1, *(i < FirstRows ? first : rest).add_ranklist());
    }
    player.Push(MsgDef::MSG_RANKING, first);
    player.Push(MsgDef::MSG_RANKING, rest);
}

void WriteOwn(Player& player, eRankingType ranking, MsgRankResponse& reply)
{
    if (const int32_t place = PlaceOf(player, ranking); place > 0)
    {
        Write(player, ranking, place, *reply.mutable_myrankinfo());
    }
}

// --- one player

void WriteTeam(Player& player, RankingTeamData& team)
{
    Tables& tables = player.world.tables;
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    const auto item = tables.Item(weapon.modelId);
    RankingMagicData& magic = *team.mutable_magicdata();
    magic.set_magicimage(item ? item->icon : "");
    magic.set_magicquality(item ? item->quality : 0);
    magic.set_magicattacktype(0);
    magic.set_magiclevel(MagicItemExt::GetLevel(weapon));
    for (const EmbattleHeroPosition& place : StoredLineup(player, "copy"))
    {
        const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, place.id);
        const auto form = tables.Get<CONFIG_role::RoleCfg>().Find(role.TemplateId());
        RankingHeroData& hero = *team.add_herolist();
        hero.set_heroid(place.id);
        hero.set_level(role.level);
        hero.set_starlevel(role.starLevel);
        hero.set_quality(role.qualityId);
        hero.set_herohead(form ? form->battleIcon : "");
    }
}

void WritePlaces(Player& player, BaseRankInfo& base)
{
    const int32_t arena = PlaceOf(player, eRankingType::AREN);
    base.set_jobday(arena);
    base.set_jobcurrent(arena);
    base.set_athleticscurrent(PlaceOf(player, eRankingType::PEAK_ARENA));
    base.set_levelall(PlaceOf(player, eRankingType::LEVEL_ALL));
    base.set_athleticsfighting(PlaceOf(player, eRankingType::FIGHTING_ALL));
    base.set_team(PlaceOf(player, eRankingType::TEAM_FIGHTING_ALL));
}

void WriteDetails(Player& player, eRankingType ranking, MsgRankResponse& reply)
{
    Write(player, ranking, PlaceOf(player, ranking), *reply.mutable_myrankinfo());
    BaseRankInfo& base = *reply.mutable_baserankinfo();
    WritePlaces(player, base);
    base.set_groupname(ProfileOf(player).groupName);
    WriteTeam(player, *base.add_teamdata());
}

void Answer(Player& player, const MsgRankRequest& request, MsgRankResponse& reply)
{
    const auto ranking = static_cast<eRankingType>(request.ranktype());
    reply = Reply(static_cast<ERankRequestType>(request.requesttype()), ranking);
    if (request.requesttype() == RankService::RANK_MY_INFO && request.ranktype() == 0)
    {
        return WritePlaces(player, *reply.mutable_baserankinfo()); // in all of them
    }
    const auto row = player.world.tables.Get<RankingCfg>(ConfigMgr::Instance().m_RankingCfg).Find(request.ranktype());
    if (!row || ProfileOf(player).level < row->limitLevel)
    {
        return reply.set_resulttype(RankService::NOT_LEVEL);
    }
    switch (request.requesttype())
    {
    case RankService::RANK_LIST:
        SendRows(player, ranking);
        return WriteOwn(player, ranking, reply);
    case RankService::RANK_MY_INFO:
        return WriteOwn(player, ranking, reply);
    case RankService::RANK_HERO_INFO:
        if (Player* const other = FindPerson(player.world, request.userid()))
        {
            WriteDetails(*other, ranking, reply);
        }
        return;
    default:
        return;
    }
}

void NotePlaces(Player& player)
{
    for (const auto ranking : {eRankingType::AREN, eRankingType::PEAK_ARENA, eRankingType::FIGHTING_ALL,
                               eRankingType::TEAM_FIGHTING_ALL, eRankingType::LEVEL_ALL, eRankingType::POPULARITY_RANK})
    {
        player.states.Get<PlacesOfDay>().places[static_cast<int32_t>(ranking)] = PlaceOf(player, ranking);
    }
}

} // namespace

void AddRankings(Services& services)
{
    services.Add(MsgDef::MSG_RANKING, Answer);
    services.onNewDay.push_back(NotePlaces);
}

} // namespace localserver
