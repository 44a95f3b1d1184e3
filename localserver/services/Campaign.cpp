/*
 * Answers the requests around battles on levels and keeps the records of levels and chapters. A
 * request goes through Answer to Do, which previews the spoils, settles a reported battle or sells
 * further battles, and hands the other kinds to GiveReward. MayFight guards both the preview and a
 * reported win. The preview leaves its level and moment in ToldSpoils, and Win pays by that
 * moment, so that he gets what he was told. The functions after the unnamed namespace look up
 * levels, records and spoils for other services too; they count a level as won once its passStar
 * is above zero.
 */
#include "localserver/services/Campaign.h"

#include "campaign/CopyBuyLevelCfg.h"
#include "campaign/WorldMapCfgHelper.h"
#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/BattleEntry.h"
#include "localserver/services/Privileges.h"
#include "localserver/services/TrialBattles.h"
#include "localserver/services/Trials.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/copy/FortuneResult.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <set>
#include <utility>

using namespace CopyService;

namespace localserver
{

namespace
{

constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);
constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr int32_t Power = static_cast<int32_t>(eSpecialItemId::Power);
constexpr int32_t Experience = static_cast<int32_t>(eSpecialItemId::PlayerExp);

/// What he was last told that a win brings.
struct ToldSpoils
{
    // Zero when nothing has been told or a win has used it up; Win then reckons with the present
    // moment.
    int32_t level = 0;
    // When he was told, by the world's clock. It decides both whether drops are double and which
    // day the battle belongs to.
    int64_t time = 0;
};
RECORD_FIELDS(ToldSpoils, level, time)

TagItemInfo ReadItem(const std::string& text, char separator)
{
    // A text without the separator means one piece: "801001" gives 801001 once, "801001_2" gives
    // it twice.
    const std::vector<std::string> parts = StringUtils::Split(text, separator);
    return {.itemID = ParseInt(parts[0]), .itemNum = parts.size() > 1 ? ParseInt(parts[1]) : 1};
}

// ITEM_BACK stands for yes here; any other result is the reason against it. A level that belongs
// to a trial is left to MayTry altogether, so the count of battles and the power below don't
// matter there.
EResultType MayFight(Player& player, const CopyCfg& level, bool hasBegun = false)
{
    if (!IsLevelOpen(player, level))
    {
        return NOT_OPEN;
    }
    if (const auto trial = TrialWithLevel(player, level.levelID))
    {
        return MayTry(player, *trial, level.levelID, 1, hasBegun);
    }
    // A resetNum of zero means no daily limit. With 3, a currentCount of 2 still lets him in and 3
    // doesn't.
    if (level.resetNum > 0 && LevelRecordOf(player, level.levelID).currentCount >= level.resetNum)
    {
        return NOT_ENOUGH_TIMES;
    }
    return player.Amount(Power) < level.succSubPower ? NOT_ENOUGH_HP : ITEM_BACK;
}

/// Before the battle: what it will bring when it is won.
EResultType TellSpoils(Player& player, const CopyCfg& level, MsgCopyResponse& reply)
{
    const EResultType result = MayFight(player, level);
    if (result == ITEM_BACK)
    {
        const int64_t now = player.world.clock.Now();
        const Spoils spoils = SpoilsOf(player, level, LevelRecordOf(player, level.levelID).passStar == 0, now);
        // Stored only when he may fight, and each preview replaces the one before it, whichever
        // level that was for.
        player.states.Get<ToldSpoils>() = {level.levelID, now};
        for (const TagItemInfo& item : spoils.items)
        {
            reply.add_tagitemlist(Write(item));
        }
        reply.set_especialitemidlist(JsonRecord::Write(RecordTypeOf<ESpecialItemInfo>(), &spoils.currencies));
    }
    return result;
}

// The order matters: the spoils depend on whether the old record has stars, so they are given
// before the record changes, and the trial and the deed are told the stars that the new record
// holds.
void Win(Player& player, const CopyCfg& level, const TagBattleData& report, TagBattleClearingResult& result)
{
    TagCopyLevelRecord record = LevelRecordOf(player, level.levelID);
    const ToldSpoils told = std::exchange(player.states.Get<ToldSpoils>(), {}); // it holds, however late he wins
    const int64_t now = player.world.clock.Now();
    // A preview for another level says nothing about this one. It's used up all the same, as the
    // exchange above has emptied it.
    const int64_t moment = told.level == level.levelID ? told.time : now;
    // Told at 23:58 and won at 00:05, the battle belongs to yesterday: the midnights differ, tries
    // is 0 and the new day's count stays as it is.
    const int32_t tries = Midnight(moment) == Midnight(now) ? 1 : 0; // of today
    GiveSpoils(player, SpoilsOf(player, level, record.passStar == 0, moment));
    // A set, so that a hero whom the report lists twice gets the experience once.
    const std::set<std::string> heroes(report.heroid().begin(), report.heroid().end());
    for (const std::string& hero : heroes)
    {
        if (player.GiveHeroExperience(hero, level.heroExp))
        {
            result.add_upheroid(hero);
        }
    }
    // A win is worth at least one star, since zero would leave the level unwon for all who read
    // the record. The best result stays: after 3 stars, a report of 2 changes nothing.
    record.passStar = std::max(record.passStar, std::clamp(report.starlevel(), 1, 3));
    record.state = 1;
    record.currentCount += tries;
    SetLevelRecord(player, record);
    const auto trial = TrialWithLevel(player, level.levelID);
    if (trial)
    {
        UseTries(player, *trial, tries, record.passStar);
    }
    if (const auto gold = player.world.tables.Get<::FortuneResult>().Find(level.levelID); gold && trial)
    {
        constexpr int32_t Best = 2; // a good fight brings more than what counts as all of it
        // Limits what the client reports: with a max of 2000, a report of 5000 pays 4000 and a
        // negative one pays nothing.
        const int32_t coins = std::clamp(report.fortuneresult().gaingoldcount(), 0, Best * gold->max);
        player.Give(Coin, coins);
        // The trial remembers his best haul for each level, after the limit above, and not the sum
        // of them.
        int32_t& known = TrialOf(player, trial->id).coins[level.levelID];
        known = std::max(known, coins);
    }
    player.Did({Deed::WinLevel, level.levelID, record.passStar});
}

// A loss is settled without asking MayFight; a win has to pass it again, as the preview may be
// long past or may never have been asked for.
EResultType Settle(Player& player, const CopyCfg& level, const TagBattleData& report, MsgCopyResponse& reply)
{
    const bool isWin = report.battlestatus() == WIN;
    // Comes before the check and for losses too, so TakeBattle is called for each report from a
    // trial's level, whatever comes of it. For other levels hasBegun stays false.
    const bool hasBegun = TrialWithLevel(player, level.levelID) && TakeBattle(player, level.levelType);
    if (const EResultType result = isWin ? MayFight(player, level, hasBegun) : ITEM_BACK; result != ITEM_BACK)
    {
        return result;
    }
    player.Pay(Power, isWin ? level.succSubPower : level.failSubPower);
    if (isWin)
    {
        Win(player, level, report, *reply.mutable_tagbattleclearingresult());
    }
    else
    {
        TagCopyLevelRecord record = LevelRecordOf(player, level.levelID);
        // Marks the last battle as lost. The passStar of an earlier win stays, so the level still
        // counts as won and those behind it remain open.
        record.state = -1;
        SetLevelRecord(player, record);
    }
    player.Did({Deed::Fight, level.levelType, isWin ? 1 : 0});
    return BATTLE_CLEAR;
}

EResultType BuyBattles(Player& player, const CopyCfg& level)
{
    TagCopyLevelRecord record = LevelRecordOf(player, level.levelID);
    if (record.currentCount < level.resetNum)
    {
        return PURCHASE_SUCCESS; // a new day has brought them since he was asked
    }
    // The rows are numbered by purchase: after two purchases today, row 3 has the price of the
    // next.
    const auto row =
        player.world.tables.Get<CopyBuyLevelCfg>(ConfigMgr::Instance().m_CopyBuyLevelCfg).Find(record.buyCount + 1);
    if (!row || record.buyCount >= PrivilegeOf(player, Privilege::eliteResetCnt))
    {
        return LOW_VIP;
    }
    // The last check, so that a refusal leaves both his gold and the record as they were.
    if (!player.Pay(Gold, row->needPurse))
    {
        return NOT_ENOUGH_DIAMOND;
    }
    // One purchase brings back all of the day's battles. buyCount goes on growing until BeginDay,
    // and with it the row that sets the price.
    record.currentCount = 0;
    ++record.buyCount;
    SetLevelRecord(player, record);
    return PURCHASE_SUCCESS;
}

EResultType Do(Player& player, const MsgCopyRequest& request, MsgCopyResponse& reply)
{
    switch (request.requesttype())
    {
    case BATTLE_ITEMS_BACK:
        // LevelOf throws for an unknown id, so the pointer is never null, and the temporary holds
        // the level until the call has returned.
        return TellSpoils(player, *LevelOf(player, request.levelid()), reply);
    case BATTLE_CLEARING:
    {
        const TagBattleData& report = request.tagbattledata();
        // Replaces the id that Answer took from the request itself; the report's own is the one
        // settled.
        reply.set_levelid(report.levelid());
        return Settle(player, *LevelOf(player, report.levelid()), report, reply);
    }
    case BUY_LEVEL:
        return BuyBattles(player, *LevelOf(player, request.levelid()));
    default:
        return GiveReward(player, request, reply);
    }
}

/// What the client neither sees before it asks nor shows by itself.
void TellWhyNot(Player& player, const MsgCopyRequest& request, EResultType result)
{
    // Only a sweep gets the tip about a closed level; other requests have just the result in the
    // reply.
    const bool isSweep = request.requesttype() == SWEEP_LEVEL_TICKET || request.requesttype() == SWEEP_LEVEL_DIAMOND;
    if (result == NOT_ENOUGH_DIAMOND)
    {
        player.PushTip("元宝不足");
    }
    else if (result == NOT_OPEN && isSweep)
    {
        const auto trial = TrialWithLevel(player, request.levelid());
        player.PushTip(trial && IsTrialDay(player, *trial) ? "请先亲自挑战一次该难度，再来扫荡"
                                                           : "今日不开放"); // its list was open at midnight
    }
}

void Answer(Player& player, const MsgCopyRequest& request, MsgCopyResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    reply.set_levelid(request.levelid());
    const EResultType result = Do(player, request, reply);
    reply.set_eresulttype(result);
    TellWhyNot(player, request, result);
}

// Only the counts of battles and purchases start afresh; stars and state stay. SetLevelRecord
// files each record under the levelId inside it, so that has to agree with the id it was read by.
void BeginDay(Player& player)
{
    for (const std::string& id : player.records.Ids(DataSyn::COPY_LEVEL_RECORD))
    {
        auto record = player.records.Get<TagCopyLevelRecord>(DataSyn::COPY_LEVEL_RECORD, id);
        record.currentCount = 0;
        record.buyCount = 0;
        SetLevelRecord(player, record);
    }
}

/// The client takes over a changed record only where it has one already.
template <Record T>
void SetRecord(Player& player, int32_t type, const std::string& id, const T& record)
{
    if (!player.records.Find(type, id))
    {
        player.records.Add(type, id);
    }
    player.records.Set(type, id, record);
}

/// A level of the normal campaign that he may fight and hasn't won.
bool IsSomewhereNew(Player& player)
{
    const auto levels = player.world.tables.Get<CopyCfg>(ConfigMgr::Instance().m_CopyCfg, "levelID");
    return std::ranges::any_of(levels,
                               [&](const auto& level)
                               {
                                   // The plain fields are compared first, as the two calls after
                                   // them look into his records for each level that is left.
                                   return level->mapID != 0 && level->levelType == CopyType::COPY_TYPE_NORMAL &&
                                          LevelRecordOf(player, level->levelID).passStar == 0 &&
                                          IsLevelOpen(player, *level);
                               });
}

} // namespace

std::shared_ptr<const CopyCfg> LevelOf(const Player& player, int32_t id)
{
    const auto level = player.world.tables.Get<CopyCfg>(ConfigMgr::Instance().m_CopyCfg, "levelID").Find(id);
    return level ? level : throw Refusal{400, "no such level"};
}

std::shared_ptr<const WorldMapCfg> ChapterOf(const Player& player, int32_t id)
{
    const auto chapter = player.world.tables.Get<WorldMapCfg>(ConfigMgr::Instance().m_map).Find(id);
    return chapter ? chapter : throw Refusal{400, "no such chapter"};
}

TagCopyLevelRecord LevelRecordOf(const Player& player, int32_t level)
{
    auto record = player.records.Get<TagCopyLevelRecord>(DataSyn::COPY_LEVEL_RECORD, std::to_string(level));
    // Where there is no record yet, this gives the blank one its level, which SetLevelRecord needs
    // as the key.
    record.levelId = level;
    return record;
}

void SetLevelRecord(Player& player, const TagCopyLevelRecord& record)
{
    SetRecord(player, DataSyn::COPY_LEVEL_RECORD, std::to_string(record.levelId), record);
}

MapRecord MapRecordOf(const Player& player, int32_t chapter)
{
    auto record = player.records.Get<MapRecord>(DataSyn::COPY_MAP_RECORD, std::to_string(chapter));
    // The id inside the record carries the player's, as in "u7_3" for player "u7" and chapter 3,
    // while the record is filed under "3" alone.
    record.id = player.id + "_" + std::to_string(chapter);
    record.userId = player.id;
    record.mapId = chapter;
    return record;
}

void SetMapRecord(Player& player, const MapRecord& record)
{
    SetRecord(player, DataSyn::COPY_MAP_RECORD, std::to_string(record.mapId), record);
}

bool IsLevelOpen(const Player& player, const CopyCfg& level)
{
    // Zero means that the level has no such condition. Otherwise one star there is enough.
    const auto isWon = [&](int32_t other) { return other == 0 || LevelRecordOf(player, other).passStar > 0; };
    return (level.mapID == 0 || player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") >=
                                    ChapterOf(player, level.mapID)->level) &&
           isWon(level.previousLevelID) && isWon(level.relevantID);
}

int64_t PassesIn(int32_t levelType, const Player& player, const Deed& deed)
{
    // The kind is checked before LevelOf is called, because "what" isn't a level in every deed:
    // Fight carries a level's type there, and LevelOf might refuse the whole request over it.
    const bool isWin = deed.kind == Deed::WinLevel;
    if ((!isWin && deed.kind != Deed::SweepLevel) || LevelOf(player, deed.what)->levelType != levelType)
    {
        return 0;
    }
    // The count of a won level's deed holds its stars, so a win with three of them still passes
    // once. Five sweeps in one deed pass five times.
    return isWin ? 1 : deed.count;
}

bool IsPaidByItsOwnService(const Player& player, const CopyCfg& level)
{
    // A trial's level is paid for here even if its type has a service for its battles.
    return player.world.services.battles.contains(level.levelType) && !TrialWithLevel(player, level.levelID);
}

Spoils SpoilsOf(const Player& player, const CopyCfg& level, bool isFirstWin, int64_t moment)
{
    if (IsPaidByItsOwnService(player, level))
    {
        return {};
    }
    Spoils spoils{.currencies = {.coin = level.coin, .playerExp = level.playerExp}};
    if (level.levelType == CopyType::COPY_TYPE_FORTUNE)
    {
        return spoils; // its table only says that there is gold, which falls from the monsters
    }
    const auto row =
        player.world.tables.Get<ItemShowCfg>(ConfigMgr::Instance().m_ItemShowCfg, "id").Find(level.levelID);
    if (!row)
    {
        return spoils;
    }
    const bool isDouble = level.levelType == CopyType::COPY_TYPE_NORMAL && AreDropsDouble(player.world, moment);
    for (const std::string* item : {&row->item1, &row->item2, &row->item3, &row->item4, &row->item5})
    {
        spoils.items.push_back(ReadItem(*item, '~'));
        // Doubles only what the five columns bring. The first win's drops are added later and stay
        // single: in such hours "801001~2" becomes 4, but "801001_1" in firstDrop stays 1.
        spoils.items.back().itemNum *= isDouble ? 2 : 1;
    }
    if (isFirstWin)
    {
        for (const std::string& item : StringUtils::Split(row->firstDrop, '|'))
        {
            spoils.items.push_back(ReadItem(item, '_'));
        }
    }
    // An id of zero names no item; such entries must reach neither the preview nor GiveAll.
    std::erase_if(spoils.items, [](const TagItemInfo& item) { return item.itemID == 0; });
    return spoils;
}

void GiveSpoils(Player& player, const Spoils& spoils)
{
    GiveAll(player, spoils.items);
    player.Give(Coin, spoils.currencies.coin);
    player.Give(Experience, spoils.currencies.playerExp);
}

std::string Write(const TagItemInfo& item)
{
    return std::to_string(item.itemID) + "," + std::to_string(item.itemNum);
}

void AddCampaign(Services& services)
{
    services.Add(MsgDef::MSG_CopyService, Answer);
    services.advice[Assistant::EventID::GotoCopy] = IsSomewhereNew;
    services.onNewDay.push_back(BeginDay);
    services.syncForms[DataSyn::COPY_LEVEL_RECORD] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::COPY_MAP_RECORD] = SyncForm::ListAtLogin;
}

} // namespace localserver
