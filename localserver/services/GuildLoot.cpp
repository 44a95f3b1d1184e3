/*
 * Keeps the loot that guilds win in their dungeons until members get it, either from a leader's
 * hand or by itself on a new day. AddLoot brings in what a fight has won, AnswerApplicant lets
 * members ask for an item, and AnswerDistributor shows leaders who asks and lets them pick a
 * receiver. Both ways end in HandOut, which takes a piece from the stock, gives it and writes the
 * log. All of them work on one LootOfGuilds state in the world, sorted by guild, chapter and item.
 * TellLoot copies a guild's part of it into a member's records.
 */
#include "localserver/services/GuildLoot.h"

#include "guild/dungeon/GroupCopyRecords.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "localserver/Days.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"

#include <algorithm>
#include <map>
#include <numeric>
#include <utility>
#include <vector>

using namespace GroupCopyAdmin;

namespace localserver
{

namespace
{

// HandOut drops the oldest entry beyond this number.
constexpr size_t LongestLootLog = 50;

using Loot = ItemDropAndApplyTemplate;

struct LootOfGuild
{
    // By chapter id. An item in it may have applications while nothing of it is waiting.
    std::map<std::string, CopyItemDropAndApplyRecord> chapters;
    std::vector<DistRewRecordItem> handedOut; // the latest last
};
RECORD_FIELDS(LootOfGuild, chapters, handedOut)

struct LootOfGuilds
{
    std::map<std::string, LootOfGuild> guilds;
    // One day for all guilds, so EndDayOfLoot treats them together.
    int32_t day = 0; // on which loot was last handed out by itself
};
RECORD_FIELDS(LootOfGuilds, guilds, day)

LootOfGuild& LootOf(World& world, const Guild& guild)
{
    return world.states.Get<LootOfGuilds>().guilds[guild.data.id];
}

// Finds the entry or makes one, and sets its ids each time so that a new one is complete. Members
// can therefore apply before anything has dropped. Requests have to pass MayDrop first, or they
// would add entries for things the chapter doesn't have.
Loot& LootIn(LootOfGuild& guild, const std::string& chapter, int32_t item)
{
    CopyItemDropAndApplyRecord& record = guild.chapters[chapter];
    record.id = record.chaterID = chapter;
    Loot& loot = record.daMap[std::to_string(item)];
    loot.itemID = item;
    return loot;
}

// Pieces that still wait, over all drops: counts of 1, 1 and 2 make 4. An entry with applications
// but no drops gives 0.
int32_t CountOf(const Loot& loot)
{
    return std::accumulate(loot.dropInfoList.begin(), loot.dropInfoList.end(), 0,
                           [](int32_t sum, const DropInfo& drop) { return sum + drop.count; });
}

// Whole cells are compared as text: in a list of 101,205 the item 205 is found and 20 is not. An
// unknown chapter gives false.
bool MayDrop(World& world, const std::string& chapter, int32_t item)
{
    const auto row = world.tables.Get<GroupCopyMapCfg>(ConfigMgr::Instance().m_GroupCopyMapCfg).Find(chapter);
    return row && std::ranges::count(SplitCell(row->rewardItems, ','), std::to_string(item)) > 0;
}

// --- applications

/// True when he had applied for something.
bool WithdrawApplication(LootOfGuild& guild, const std::string& chapter, const std::string& userId)
{
    auto& items = guild.chapters[chapter].daMap;
    size_t count = 0;
    // Goes through all items of the chapter, so the caller needn't know which one he had applied
    // for.
    for (auto loot = items.begin(); loot != items.end(); ++loot)
    {
        // Changes go through the iterator's value(), while code that only reads uses second.
        count += std::erase_if(loot.value().applyData, [&](const ApplyInfo& each) { return each.roleID == userId; });
    }
    return count > 0;
}

/// He has one application in each chapter.
void ApplyForLoot(const Player& player, LootOfGuild& guild, const std::string& chapter, int32_t item)
{
    // Withdrawn even if it was for the same item, so whoever applies again goes to the end of the
    // queue. That matters when HandOutByItself serves applicants in order.
    WithdrawApplication(guild, chapter, player.id);
    LootIn(guild, chapter, item).applyData.push_back({player.id, player.name, player.world.clock.Now()});
}

// AddLoot asks this first, because a resident's new application would replace the one he already
// has in the chapter.
bool HasApplied(const CopyItemDropAndApplyRecord& chapter, const std::string& userId)
{
    return std::ranges::any_of(chapter.daMap, [&userId](const auto& loot)
                               { return std::ranges::count(loot.second.applyData, userId, &ApplyInfo::roleID) > 0; });
}

// --- handing out

/// One of them. The way is told to the players; an empty one means that nobody has chosen him.
void HandOut(Player& receiver, LootOfGuild& guild, Loot& loot, const std::string& way)
{
    // At least one piece must be waiting, which both callers check with CountOf. The oldest drop
    // is used first and goes when it reaches 0: drops of 2 and 1 become 1 and 1, then a single 1.
    if (--loot.dropInfoList.front().count == 0)
    {
        loot.dropInfoList.erase(loot.dropInfoList.begin());
    }
    // Only his application for this item goes. If a leader chose somebody who hadn't applied,
    // there is nothing to erase.
    std::erase_if(loot.applyData, [&receiver](const ApplyInfo& each) { return each.roleID == receiver.id; });
    receiver.Give(loot.itemID, 1);
    guild.handedOut.push_back({loot.itemID, receiver.name, receiver.world.clock.Now(), way});
    // One entry comes in at a time, so taking one out is enough: the 51st pushes out the oldest.
    if (guild.handedOut.size() > LongestLootLog)
    {
        guild.handedOut.erase(guild.handedOut.begin());
    }
}

// Serves applicants of each item in the order they applied, without a leader's choice. What nobody
// has applied for stays in stock.
void HandOutByItself(World& world, const Guild& members, LootOfGuild& guild)
{
    for (auto& [id, chapter] : guild.chapters)
    {
        for (auto loot = chapter.daMap.begin(); loot != chapter.daMap.end(); ++loot)
        {
            // A copy, because HandOut erases the receiver from applyData while the loop is still
            // running.
            const std::vector<ApplyInfo> applicants = loot->second.applyData;
            for (const ApplyInfo& applicant : applicants)
            {
                // With two pieces and three applicants, the first two get one each and the third
                // keeps his application for another day. Somebody who has left the guild is passed
                // over and uses up no piece.
                if (members.Find(applicant.roleID) && CountOf(loot->second) > 0)
                {
                    HandOut(*FindPerson(world, applicant.roleID), guild, loot.value(), {});
                }
            }
        }
    }
}

// Called with one player but works for all guilds. The first call of a day does it, and the day
// kept in the state turns away later ones.
void EndDayOfLoot(const Player& player)
{
    World& world = player.world;
    LootOfGuilds& state = world.states.Get<LootOfGuilds>();
    // The exchange stores today and gives back the day before it, so the check and the mark are
    // one step.
    if (std::exchange(state.day, world.clock.Today()) == world.clock.Today())
    {
        return;
    }
    // Guilds that no longer exist have to go first, because the loop below dereferences what
    // FindGuild returns.
    std::erase_if(state.guilds, [&world](const auto& each) { return !FindGuild(world, each.first); });
    for (auto& [id, guild] : state.guilds)
    {
        HandOutByItself(world, *FindGuild(world, id), guild);
    }
}

// --- for those who hand it out

void TellWhatWaits(const World& world, const LootOfGuild& guild, ApplyRewardInfo& waiting)
{
    constexpr int64_t Hour = 3'600'000;
    const int64_t now = world.clock.Now();
    // Hours until midnight, rounded up: at 22:30 it is 24 - 22 = 2, and at midnight itself 24.
    waiting.set_nexttime(static_cast<int32_t>(24 - (now - Midnight(now)) / Hour));
    for (const auto& [id, record] : guild.chapters)
    {
        ChaterItemData chapter;
        chapter.set_chaterid(id);
        for (const auto& [item, loot] : record.daMap)
        {
            // Items that have applications but no pieces are left out, and so is a chapter in
            // which no item is left to show.
            if (CountOf(loot) > 0)
            {
                ApplyItemData& data = *chapter.add_itemdata();
                data.set_itemid(loot.itemID);
                data.set_applycount(static_cast<int32_t>(loot.applyData.size()));
            }
        }
        if (!chapter.itemdata().empty())
        {
            *waiting.add_chaterdata() = chapter;
        }
    }
}

/// Those who have done most come first.
void TellMembersFor(const Loot& loot, const std::string& chapter, const std::vector<Player*>& all,
                    const DamageOf& damageOf, MemberDamageInfo& members)
{
    // Members with equal damage are all kept, in the order they came in; a plain map would lose
    // all but one of them.
    std::multimap<int64_t, Player*, std::greater<>> byDamage;
    for (Player* const member : all)
    {
        byDamage.emplace(damageOf(chapter, member->id), member);
    }
    for (const auto& [damage, member] : byDamage)
    {
        const bool applies = std::ranges::count(loot.applyData, member->id, &ApplyInfo::roleID) > 0;
        const Profile profile = ProfileOf(*member);
        MemberInfo& info = applies ? *members.add_applyrolelist() : *members.add_unapplyrolelist();
        info.set_useid(member->id);
        info.set_headicon(profile.headImage);
        info.set_headbox(profile.headbox);
        info.set_lv(profile.level);
        info.set_rolename(profile.userName);
        info.set_damage(damage);
        // The same condition as in HandOutTo, so a member marked here isn't refused there for lack
        // of damage.
        info.set_candist(damage > 0);
    }
}

// The receiver needn't have applied. Being in the guild and having done some damage in the chapter
// are enough.
GuildOutcome HandOutTo(const std::string& userId, const Player& leader, const Guild& members, const DamageOf& damageOf,
                       const ChaterDamageReqMsg& item)
{
    LootOfGuild& guild = LootOf(leader.world, members);
    Loot& loot = LootIn(guild, item.mapid(), item.itemid());
    // Has to come before HandOut, which takes from the first drop and must not find the list
    // empty.
    if (CountOf(loot) == 0)
    {
        return GuildOutcome::Refused("该战利品已经分完");
    }
    if (!members.Find(userId) || damageOf(item.mapid(), userId) <= 0)
    {
        return GuildOutcome::Refused("该成员不符合分配条件");
    }
    HandOut(*FindPerson(leader.world, userId), guild, loot, "手动分配");
    return {};
}

// --- what the clients show

/// All that a player should have of a type; the rest goes.
void TellAll(Player& player, int32_t type, const std::map<std::string, Json::Object>& all)
{
    for (const std::string& known : player.records.Ids(type))
    {
        if (!all.contains(known))
        {
            player.records.Remove(type, known);
        }
    }
    for (const auto& [id, record] : all)
    {
        const Json::Object* const known = player.records.Find(type, id);
        // Only a new or different record is written, so one that is already right stays untouched.
        if (!known || *known != record)
        {
            player.records.Change(type, id) = record;
        }
    }
}

void TellLoot(Player& player)
{
    std::map<std::string, Json::Object> chapters;
    std::map<std::string, Json::Object> handedOut;
    // Without a guild both maps stay empty, and TellAll then removes whatever the player still
    // had.
    if (const Guild* const members = GuildOf(player))
    {
        const LootOfGuild& guild = LootOf(player.world, *members);
        for (const auto& [id, record] : guild.chapters)
        {
            chapters[id] = JsonRecord::WriteValues(RecordTypeOf<CopyItemDropAndApplyRecord>(), &record);
        }
        for (const DistRewRecordItem& record : guild.handedOut)
        {
            // The id is the place in the log, 0 for the oldest. Once the log is full, each new
            // entry moves the others down by one, so an id doesn't stay with its record.
            handedOut[std::to_string(handedOut.size())] =
                JsonRecord::WriteValues(RecordTypeOf<DistRewRecordItem>(), &record);
        }
    }
    TellAll(player, DataSyn::GROUP_ITEM_DROP_APPLY, chapters);
    TellAll(player, DataSyn::GROUP_COPY_REWARD, handedOut);
}

} // namespace

void AddLoot(World& world, const Guild& guild, const std::string& chapter, int32_t item, int32_t count)
{
    LootOfGuild& all = LootOf(world, guild);
    LootIn(all, chapter, item).dropInfoList.push_back({.count = count, .time = world.clock.Now()});
    // The first resident without an application in this chapter applies for the new item, and the
    // return ends the search. So each drop brings one resident at most, and he waits his turn like
    // other members.
    for (const Player* const member : MembersOf(world, guild))
    {
        if (IsResident(*member) && !HasApplied(all.chapters[chapter], member->id))
        {
            return ApplyForLoot(*member, all, chapter, item);
        }
    }
}

// An empty result means that the request is of another kind and is left to the caller. A refusal
// is an answer.
std::optional<GuildOutcome> AnswerApplicant(const Player& player, const Guild& guild,
                                            const GroupCopyCmd::GroupCopyCmdReqMsg& request)
{
    LootOfGuild& loot = LootOf(player.world, guild);
    const int32_t item = ParseInt(request.itemid());
    switch (request.reqtype())
    {
    case GroupCopyCmd::GET_DROP_APPLY_INFO: // the records tell it
    case GroupCopyCmd::GET_DIST_REWARD_LOG:
        return GuildOutcome{};
    case GroupCopyCmd::APPLY_WAR_PRICE:
        if (!MayDrop(player.world, request.id(), item))
        {
            return GuildOutcome::Refused("本章没有该战利品");
        }
        ApplyForLoot(player, loot, request.id(), item);
        return GuildOutcome{};
    case GroupCopyCmd::CANCEL_APPLY_ITEM:
        // MayDrop comes first, since withdrawing would add an empty entry for an unknown chapter.
        // The item only has to belong to the chapter: his application there goes, whichever item
        // it was for.
        return MayDrop(player.world, request.id(), item) && WithdrawApplication(loot, request.id(), player.id)
                   ? GuildOutcome{}
                   : GuildOutcome::Refused("你没有申请战利品");
    default:
        return std::nullopt;
    }
}

std::optional<GuildOutcome> AnswerDistributor(const Player& player, const Guild& guild, const DamageOf& damageOf,
                                              const GroupCopyAdminComReqMsg& request, GroupCopyAdminComRspMsg& reply)
{
    const int32_t wish = request.reqtype();
    // Asked before the rank, so that requests of other kinds come back empty and not as a refusal.
    if (wish != GET_APPLY_REWARD_INFO && wish != GET_CHATER_DAMAGE && wish != CHOSE_DIST_ROLE)
    {
        return std::nullopt;
    }
    // A greater number is a lower rank. The player must be in this guild, because what Find
    // returns is used at once.
    if (guild.Find(player.id)->post > groupproto::ASSISTANT_LEADER)
    {
        return GuildOutcome::Refused("只有帮主和副帮主可以分配战利品");
    }
    LootOfGuild& loot = LootOf(player.world, guild);
    if (wish == GET_APPLY_REWARD_INFO)
    {
        TellWhatWaits(player.world, loot, *reply.mutable_applyinfo());
        return GuildOutcome{};
    }
    const bool isChosen = wish == CHOSE_DIST_ROLE;
    // Chapter and item come in the same type of message for both wishes, but from different fields
    // of the request.
    const ChaterDamageReqMsg& item = isChosen ? request.chosedistreward().itemdata() : request.damagereqmsg();
    if (!MayDrop(player.world, item.mapid(), item.itemid()))
    {
        return GuildOutcome::Refused("本章没有该战利品");
    }
    if (isChosen)
    {
        return HandOutTo(request.chosedistreward().roleid(), player, guild, damageOf, item);
    }
    // If none of the item has dropped yet, LootIn makes an empty entry, and the members are listed
    // all the same.
    TellMembersFor(LootIn(loot, item.mapid(), item.itemid()), item.mapid(), MembersOf(player.world, guild), damageOf,
                   *reply.mutable_damageinfo());
    return GuildOutcome{};
}

void AddGuildLoot(Services& services)
{
    services.syncForms[DataSyn::GROUP_COPY_REWARD] = SyncForm::AlwaysAsList;
    services.onNewDay.push_back(EndDayOfLoot);
    // TellLoot compares before it writes, so running it when nothing has changed alters no
    // records.
    services.onSettle.push_back(TellLoot);
}

} // namespace localserver
