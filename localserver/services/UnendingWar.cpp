/*
 * Runs a war in chapters of stages, with score, chests, buffs and a ranking. One
 * UserMagicSecretData per player holds his score and furthest stage and lasts; one
 * MagicChapterInfo per chapter starts over on each new day. Handlers work on copies of both and
 * have to Store what they change. Requests pass through Answer and Do: Enter fixes a difficulty,
 * Report pays for the fight through Win and Finish, and GoOn offers the next stage. EndDay ranks
 * and pays at midnight, and BeginDay restarts the chapters.
 */
#include "campaign/CopyCfg.h"
#include "localserver/Gifts.h"
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Rankings.h"
#include "localserver/services/UnendingWarFights.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/RewardText.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/magicSecret/magicSecret.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <numeric>

using namespace magicSecret;

namespace localserver
{

namespace
{

constexpr int32_t RedPoint = 147; // a reward for the total integral waits
constexpr int32_t BuffsOnOffer = 3;

// Kinds of chests.
constexpr int32_t Ordinary = 1; // for coins
constexpr int32_t Senior = 2;   // for gold

template <class Row>
std::vector<std::shared_ptr<const Row>> RowsOf(const Player& player, const std::string& path)
{
    return player.world.tables.Get<Row>(path).ToList();
}

int32_t StagesOf(const Player& player)
{
    // The first chapter's number of stages stands for all chapters.
    return RowsOf<MagicChapterCfg>(player, ConfigMgr::Instance().m_magicChapterCfg).front()->dungeonCount;
}

// --- the player's records

UserMagicSecretData WarriorOf(const Player& player)
{
    // A copy. Storing one writes the whole record, so a change made elsewhere between reading and
    // storing would be lost.
    return player.records.Get<UserMagicSecretData>(DataSyn::MagicSecretData, player.id);
}

void Store(Player& player, const UserMagicSecretData& warrior)
{
    player.records.Set(DataSyn::MagicSecretData, player.id, warrior);
}

void Store(Player& player, const MagicChapterInfo& chapter)
{
    player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
}

/// As on a new day: from the first stage on.
void BeginChapter(Player& player, int32_t id)
{
    // Replaces the whole record: stages, stars, buffs and chests, which aren't named here, fall
    // back to their defaults.
    Store(player, {.id = WarChapterId(player, id),
                   .chapterId = std::to_string(id),
                   .userId = player.id,
                   .selectableDungeons = WarDungeonsAt(player, id, 1)});
}

void OpenChapter(Player& player, int32_t id)
{
    const auto rows = player.world.tables.Get<MagicChapterCfg>(ConfigMgr::Instance().m_magicChapterCfg);
    // Leaves a chapter that he has as it is, and does nothing for a number without a row, as after
    // the last chapter.
    if (!player.records.Find(DataSyn::MagicChapterData, WarChapterId(player, id)) && rows.Find(std::to_string(id)))
    {
        BeginChapter(player, id);
    }
}

/// A dungeon without its difficulty: 203 of "203_2", 0 of an empty one.
int32_t StageOf(const std::string& dungeon)
{
    // The number holds chapter and stage: 203 / 100 is chapter 2 and 203 % 100 its stage 3.
    // Without a '_' the whole text is read.
    return ParseInt(dungeon.substr(0, dungeon.find('_')));
}

// --- ranking

constexpr int32_t PowerForOne = 78;

/// Residents have more the stronger they are.
int32_t WarScoreOf(Player& player)
{
    // A resident with a power of 7800 has 7800 / 78 = 100 points.
    return IsResident(player) ? static_cast<int32_t>(ProfileOf(player).fighting / PowerForOne)
                              : WarriorOf(player).TotalIntegral();
}

void WriteRanking(const Player& player, MagicSecretRspMsg& reply)
{
    constexpr size_t Places = 50;
    std::vector<Player*> ranked = RankedBy(player, WarScoreOf);
    ranked.resize(std::min(ranked.size(), Places));
    for (Player* const person : ranked)
    {
        MSScoreRankItem& entry = *reply.add_msrankdata();
        WriteProfile(ProfileOf(*person), entry);
        entry.set_totalscore(WarScoreOf(*person));
        entry.set_title("");
    }
}

void SendRankReward(Player& player, int32_t rank)
{
    const auto bands = RowsOf<MagicScoreRankCfg>(player, ConfigMgr::Instance().m_magicScoreRankCfg);
    // Takes the first band that ends at or after the rank, which needs the rows in ascending
    // order. With ends of 1, 3 and 10, rank 2 gets the second band and rank 11 no mail.
    const auto band = std::ranges::find_if(bands, [rank](const auto& row) { return row->rankEnd >= rank; });
    if (band != bands.end())
    {
        SendMail(player, {.title = "无尽战火排名奖励",
                          .content = fmt::format("你在无尽战火中排名第{}，这是你的奖励。", rank),
                          .goods = (*band)->reward});
    }
}

// --- rewards

void Give(Player& player, const std::vector<TagItemInfo>& rewards, MagicSecretRspMsg& reply)
{
    for (const TagItemInfo& reward : rewards)
    {
        if (reward.itemID > 0) // the others are scores
        {
            player.Give(reward.itemID, reward.itemNum);
        }
        MSItemInfo& entry = *reply.add_rewarddata();
        entry.set_itemid(std::to_string(reward.itemID));
        entry.set_itemcount(reward.itemNum);
    }
}

std::shared_ptr<const DungeonScoreCfg> ScoreReward(const Player& player, const UserMagicSecretData& warrior,
                                                   const std::function<bool(const DungeonScoreCfg&)>& isWanted)
{
    const auto rows = RowsOf<DungeonScoreCfg>(player, ConfigMgr::Instance().m_dungeonScoreCfg);
    // Looks at the warrior passed in, not at the stored one, so that rewards just noted in a copy
    // count as taken.
    const auto found = std::ranges::find_if(rows,
                                            [&](const auto& row)
                                            {
                                                return row->score <= warrior.TotalIntegral() &&
                                                       std::ranges::count(warrior.gotScoreReward, row->bonusId) == 0 &&
                                                       isWanted(*row);
                                            });
    return found == rows.end() ? nullptr : *found;
}

msResultType GiveScoreReward(Player& player, int32_t id, MagicSecretRspMsg& reply)
{
    UserMagicSecretData warrior = WarriorOf(player);
    const auto row = ScoreReward(player, warrior, [id](const auto& reward) { return reward.bonusId == id; });
    // Covers an id that is unknown, already taken or not yet reached.
    if (!row)
    {
        return NO_REWARD_CAN_GET;
    }
    warrior.gotScoreReward.push_back(id);
    Store(player, warrior);
    Give(player, ParseRewards(row->reward, ',', '_'), reply);
    return SUCCESS;
}

/// Those that he hasn't taken: from tomorrow on his score counts for less.
void SendScoreRewards(Player& player, UserMagicSecretData& warrior)
{
    const auto isAny = [](const DungeonScoreCfg&) { return true; };
    // Each round notes the id that it has found, so the search moves on and ends after the last
    // reward due. The caller has to store the warrior.
    while (const auto row = ScoreReward(player, warrior, isAny))
    {
        warrior.gotScoreReward.push_back(row->bonusId);
        MailScoreReward(player, "无尽战火", row->score, row->reward);
    }
}

// --- stages

/// Three that he hasn't yet.
std::vector<int32_t> OfferBuffs(Player& player, const MagicChapterInfo& chapter)
{
    std::vector<int32_t> buffs;
    for (const auto& row : RowsOf<BuffBonusCfg>(player, ConfigMgr::Instance().m_buffBounsCfg))
    {
        if (std::ranges::count(chapter.selectedBuff, row->id) == 0)
        {
            buffs.push_back(row->id);
        }
    }
    // Strikes random ones until three are left, which keeps the table's order. If he lacks only
    // two, he is offered those two; if none, the list is empty.
    while (std::ssize(buffs) > BuffsOnOffer)
    {
        buffs.erase(buffs.begin() + player.world.random.Range(0, static_cast<int32_t>(buffs.size())));
    }
    return buffs;
}

// Here itemID holds the kind of chest, not an item; OpenChests searches by it.
std::vector<TagItemInfo> Chests(int32_t count)
{
    return {{.itemID = Ordinary, .itemNum = count}, {.itemID = Senior, .itemNum = count}};
}

int32_t ScoreFor(const DungeonsDataCfg& dungeon, int32_t stars)
{
    constexpr float Multiples[] = {1, 1.5f, 2.5f};
    // A score of 100 gives 100, 150 or 250 for 1, 2 or 3 stars; the clamp keeps other numbers
    // inside the array.
    return ToInt(static_cast<float>(dungeon.score) * Multiples[std::clamp(stars, 1, 3) - 1]);
}

void AddScore(Player& player, UserMagicSecretData& warrior, int32_t score)
{
    // Changes only the caller's copy, which he has to store.
    warrior.todayScore += score;
    warrior.recentScoreTime = player.world.clock.Now();
}

/// To the next stage.
void GoOn(Player& player, MagicChapterInfo& chapter)
{
    // The stage just won has to be in the list already: 4 finished ones lead to stage 5. An index
    // of -1 means that no difficulty is chosen. The chapter is stored at the end, so callers make
    // their own changes first.
    const auto done = static_cast<int32_t>(chapter.finishedStages.size());
    chapter.selectedDungeonIndex = -1;
    chapter.selectableDungeons = WarDungeonsAt(player, ParseInt(chapter.chapterId), done + 1);
    Store(player, chapter);
}

void GivePassBonus(Player& player, int32_t chapter)
{
    const auto rows = player.world.tables.Get<MagicChapterCfg>(ConfigMgr::Instance().m_magicChapterCfg);
    GiveAll(player, ParseRewards(rows.Find(std::to_string(chapter))->passBonus, ',', '_'));
}

/// What the stage leaves; nothing when a new day has begun since he went there, on which he has chosen no dungeon yet.
void Finish(Player& player, int32_t stage, int32_t starReward)
{
    MagicChapterInfo chapter = WarChapterOf(player, stage / 100);
    // Stage 203 needs a chosen difficulty and exactly two finished stages. Win has paid score and
    // drop by then, so a fight that runs into a new day loses only its progress.
    if (chapter.selectedDungeonIndex >= 0 && std::ssize(chapter.finishedStages) + 1 == stage % 100)
    {
        chapter.finishedStages.push_back(stage % 100);
        chapter.starCount += starReward;
        // Replaces what the stage before has left: chests not opened and buffs not taken are gone.
        chapter.canOpenBoxes = Chests(1);
        chapter.unselectedBuff = OfferBuffs(player, chapter);
        GoOn(player, chapter);
    }
}

void Win(Player& player, const std::string& key, int32_t stars, MagicSecretRspMsg& reply)
{
    const auto dungeon = WarDungeonOf(player, key);
    const int32_t stage = StageOf(key);
    UserMagicSecretData warrior = WarriorOf(player);
    // Has to be settled before maxStageID is overwritten. The difficulty doesn't matter: 201 is
    // further than 110, but "203_3" no further than "203_1".
    const bool isFurther = stage > StageOf(warrior.maxStageID);
    AddScore(player, warrior, ScoreFor(*dungeon, stars));
    if (isFurther)
    {
        warrior.maxStageID = key;
    }
    Store(player, warrior);
    Give(player, ParseRewards(dungeon->drop, ',', '~'), reply);
    // True only for the first win on a chapter's last stage, so the bonus and the next chapter
    // come once.
    reply.set_isfirstfinish(isFurther && stage % 100 == StagesOf(player));
    if (reply.isfirstfinish())
    {
        GivePassBonus(player, stage / 100);
        OpenChapter(player, stage / 100 + 1);
    }
    Finish(player, stage, dungeon->starReward);
}

/// A report counts once, and for the dungeon that he went to.
msResultType Report(Player& player, const std::string& key, int32_t stars, MagicSecretRspMsg& reply)
{
    // The fight is taken before the keys are compared, so a report with the wrong key uses it up
    // as well.
    if (const std::string fought = TakeWarFight(player); fought.empty() || fought != key)
    {
        return NO_REWARD_CAN_GET;
    }
    // A lost fight counts as a deed too, and ends in SUCCESS without a reward.
    player.Did({Deed::Fight, CopyType::COPY_TYPE_WARFARE, stars > 0});
    if (stars > 0)
    {
        Win(player, key, stars, reply);
    }
    return SUCCESS;
}

/// A difficulty that he has chosen stays, whatever becomes of the fight.
msResultType Enter(Player& player, const std::string& key)
{
    MagicChapterInfo chapter = WarChapterOf(player, StageOf(key) / 100);
    const auto& offer = chapter.selectableDungeons;
    const auto dungeon = std::ranges::find(offer, key, &MSDungeonInfo::dungeonKey);
    const auto place = static_cast<int32_t>(dungeon - offer.begin());
    // He may go back to the dungeon that he has chosen, but to no other difficulty until GoOn sets
    // the index to -1.
    if (dungeon == offer.end() || (chapter.selectedDungeonIndex >= 0 && chapter.selectedDungeonIndex != place))
    {
        return CONDITION_UNREACH;
    }
    chapter.selectedDungeonIndex = place;
    Store(player, chapter);
    return SUCCESS;
}

/// The last stage has only the hardest one.
std::shared_ptr<const DungeonsDataCfg> EasiestDungeonAt(const Player& player, int32_t chapter, int32_t stage)
{
    // Stage 3 of chapter 2 gives "203_1"; if stage 10 were the last, it would give "210_3".
    const int32_t difficulty = stage == StagesOf(player) ? 3 : 1;
    return WarDungeonOf(player, fmt::format("{}_{}", chapter * 100 + stage, difficulty));
}

/// All stages that he has won on other days, at the least difficulty.
msResultType Sweep(Player& player, int32_t id, MagicSecretRspMsg& reply)
{
    MagicChapterInfo chapter = WarChapterOf(player, id);
    const int32_t furthest = StageOf(WarriorOf(player).maxStageID);
    // With 305 as the furthest, chapter 2 can be swept to its end, chapter 3 up to stage 5 and
    // chapter 4 not at all.
    const int32_t last = furthest / 100 > id ? StagesOf(player) : furthest / 100 == id ? furthest % 100 : 0;
    const auto done = static_cast<int32_t>(chapter.finishedStages.size());
    if (chapter.id.empty() || done >= last)
    {
        return TIMES_NOT_ENOUGH;
    }
    TakeWarFight(player); // one that he has left is over, or its stage would pay twice
    std::vector<TagItemInfo> rewards;
    int32_t score = 0;
    // With 2 stages done and 5 as the last, stages 3, 4 and 5 are swept, which brings three chests
    // of each kind. Each pays its plain score, as a fight with one star would.
    for (int32_t stage = done + 1; stage <= last; ++stage)
    {
        const auto dungeon = EasiestDungeonAt(player, id, stage);
        std::ranges::copy(ParseRewards(dungeon->drop, ',', '~'), std::back_inserter(rewards));
        score += dungeon->score;
        chapter.starCount += dungeon->starReward;
        chapter.finishedStages.push_back(stage);
        // selectedBuff doesn't change in this loop, so the same buff may be offered in several
        // steps.
        chapter.sweepBuffData.push_back({OfferBuffs(player, chapter)});
    }
    chapter.canOpenBoxes = Chests(last - done);
    UserMagicSecretData warrior = WarriorOf(player);
    AddScore(player, warrior, score);
    Store(player, warrior);
    rewards.push_back({.itemID = UnendingWarLogic::SCOREID, .itemNum = score});
    Give(player, rewards, reply);
    GoOn(player, chapter);
    return SUCCESS;
}

// --- what stages leave

/// What a chest can hold, and how probable it is.
struct ChestPrize
{
    TagItemInfo item;
    // In both lists below the weights add up to 100, so each reads as a percentage.
    int32_t weight;
};
constexpr ChestPrize OrdinaryPrizes[] = {{{801001, 2}, 40}, {{804001, 1}, 30}, {{805001, 1}, 20}, {{8, 10}, 10}};
constexpr ChestPrize SeniorPrizes[] = {{{801003, 2}, 40}, {{804003, 1}, 30}, {{805002, 1}, 20}, {{806588, 1}, 10}};

template <size_t Count>
TagItemInfo Draw(engine::Random& random, const ChestPrize (&prizes)[Count])
{
    const int32_t all =
        std::accumulate(prizes, prizes + Count, 0, [](int32_t sum, const auto& prize) { return sum + prize.weight; });
    int32_t place = random.Range(0, all);
    // place runs down by each weight until it is below 0: a draw of 75 goes to 35, 5 and -15 and
    // so takes the third prize. The draw has to be below the sum, or no prize would be found.
    const auto prize = std::ranges::find_if(prizes, [&place](const auto& one) { return (place -= one.weight) < 0; });
    return prize->item;
}

/// "1_1000": the number in the middle.
int32_t PriceIn(const std::string& text)
{
    const auto parts = SplitCell(text, '_');
    // Text without a second part gives a price of 0.
    return parts.size() > 1 ? ParseInt(parts[1]) : 0;
}

msResultType OpenChests(Player& player, int32_t id, int32_t kind, int32_t count, MagicSecretRspMsg& reply)
{
    MagicChapterInfo chapter = WarChapterOf(player, id);
    const auto chests = std::ranges::find(chapter.canOpenBoxes, kind, &TagItemInfo::itemID);
    // A count below 1 is refused at once, as a negative one would add chests further down.
    if (count < 1 || chests == chapter.canOpenBoxes.end() || chests->itemNum < count)
    {
        return NO_REWARD_BOX;
    }
    // Prices come from the chapter's first stage, "201_1" for chapter 2, whatever stage he has
    // reached.
    const auto dungeon = WarDungeonOf(player, fmt::format("{}01_1", id));
    const auto currency = kind == Senior ? eSpecialItemId::Gold : eSpecialItemId::Coin;
    // 64 bits wide, so that the product with a large count fits.
    const int64_t price = PriceIn(kind == Senior ? dungeon->hiBox : dungeon->coBox);
    if (!player.Pay(static_cast<int32_t>(currency), price * count))
    {
        return NOT_ENOUGH_GOLD;
    }
    // chests points into this copy of the chapter, so the Store that follows keeps the new number.
    // Both wait until the payment has gone through.
    chests->itemNum -= count;
    Store(player, chapter);
    std::vector<TagItemInfo> prizes;
    for (int32_t i = 0; i < count; ++i)
    {
        prizes.push_back(kind == Senior ? Draw(player.world.random, SeniorPrizes)
                                        : Draw(player.world.random, OrdinaryPrizes));
    }
    Give(player, prizes, reply);
    return SUCCESS;
}

/// From what is on offer; the stars pay for it.
msResultType TakeBuff(Player& player, MagicChapterInfo& chapter, std::vector<int32_t>& offer, int32_t id)
{
    const auto row =
        player.world.tables.Get<BuffBonusCfg>(ConfigMgr::Instance().m_buffBounsCfg).Find(std::to_string(id));
    const auto buff = std::ranges::find(offer, id);
    if (!row || buff == offer.end())
    {
        return NO_EXCHANGE_BUFF;
    }
    if (chapter.starCount < row->cost)
    {
        return NOT_ENOUGH_STAR;
    }
    // offer has to be a list inside this same chapter, so that one Store by the caller keeps the
    // price and the buff together. The taken buff turns into a 0 there, and the caller decides
    // what becomes of it.
    chapter.starCount -= row->cost;
    chapter.selectedBuff.push_back(id);
    *buff = 0;
    return SUCCESS;
}

msResultType ExchangeBuff(Player& player, int32_t id, int32_t buff)
{
    MagicChapterInfo chapter = WarChapterOf(player, id);
    const msResultType result = TakeBuff(player, chapter, chapter.unselectedBuff, buff);
    if (result == SUCCESS)
    {
        std::erase(chapter.unselectedBuff, 0);
        Store(player, chapter);
    }
    return result;
}

/// In a step of a sweep, 302 for the second of chapter 3. One that has nothing left to choose from is over.
template <class Change>
msResultType ChangeSweepStep(Player& player, int32_t dungeon, Change change)
{
    MagicChapterInfo chapter = WarChapterOf(player, dungeon / 100);
    const int32_t step = dungeon % 100;
    // Steps count from 1 by their place in the sweep, not by stage: if stages 3 to 5 were swept,
    // 302 is the offer for stage 4.
    if (step < 1 || step > std::ssize(chapter.sweepBuffData))
    {
        return NO_EXCHANGE_BUFF;
    }
    std::vector<int32_t>& offer = chapter.sweepBuffData[step - 1].buffList;
    const msResultType result = change(chapter, offer);
    if (result == SUCCESS)
    {
        // While other buffs are left, a taken one stays as 0 and their places don't shift.
        if (std::ranges::all_of(offer, [](int32_t buff) { return buff == 0; }))
        {
            offer.clear();
        }
        if (chapter.starCount == 0) // the client offers none without stars, and would ask again before the next fight
        {
            std::ranges::for_each(chapter.sweepBuffData, [](SweepBuffData& each) { each.buffList.clear(); });
        }
        Store(player, chapter);
    }
    return result;
}

/// Changes a chapter that he has reached.
template <class Change>
msResultType ChangeChapter(Player& player, int32_t id, Change change)
{
    MagicChapterInfo chapter = WarChapterOf(player, id);
    // Storing this one would make a record without an id.
    if (chapter.id.empty())
    {
        return DATA_ERROR;
    }
    change(chapter);
    Store(player, chapter);
    return SUCCESS;
}

// --- requests

msResultType Do(Player& player, const MagicSecretReqMsg& request, MagicSecretRspMsg& reply)
{
    const int32_t chapter = ParseInt(request.chapterid());
    switch (request.reqtype())
    {
    case GET_MS_RANK:
        WriteRanking(player, reply);
        return SUCCESS;
    case GET_SELF_MS_RANK:
        reply.set_selfrank(PlaceIn(RankedBy(player, WarScoreOf), player));
        return SUCCESS;
    case ENTER_MS_FIGHT:
        return Enter(player, request.dungeonid());
    case GET_MS_SINGLE_REWARD:
        return Report(player, request.dungeonid(), ParseInt(request.finishstate()), reply);
    case GET_MS_SWEEP_REWARD:
        return Sweep(player, chapter, reply);
    case OPEN_REWARD_BOX:
        return OpenChests(player, chapter, ParseInt(request.rwdbox().itemid()), request.rwdbox().itemcount(), reply);
    case GIVE_UP_REWARD_BOX:
        return ChangeChapter(player, chapter, [](MagicChapterInfo& info) { info.canOpenBoxes.clear(); });
    case EXCHANGE_BUFF:
        return ExchangeBuff(player, chapter, ParseInt(request.buffid()));
    case GIVE_UP_BUFF:
        return ChangeChapter(player, chapter, [](MagicChapterInfo& info) { info.unselectedBuff.clear(); });
    case EXCHANGE_SWEEP_BUFF:
        return ChangeSweepStep(player, request.exchangereq().dungeonid(),
                               [&](MagicChapterInfo& info, std::vector<int32_t>& offer)
                               { return TakeBuff(player, info, offer, request.exchangereq().buffid()); });
    case GIVE_UP_SWEEP_BUFF:
        return ChangeSweepStep(player, request.giveupreq().dungeonid(),
                               [](const MagicChapterInfo&, std::vector<int32_t>& offer)
                               {
                                   offer.clear();
                                   return SUCCESS;
                               });
    case CHANGE_ARMY:
        // Writes just this one field and leaves the rest of the record alone.
        player.records.Change(DataSyn::MagicSecretData, player.id)["secretArmy"] = request.armyinfo();
        return SUCCESS;
    case GET_SCORE_REWARD:
        return GiveScoreReward(player, request.scorerewardid(), reply);
    default:
        return DATA_ERROR;
    }
}

void Answer(Player& player, const MagicSecretReqMsg& request, MagicSecretRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    reply.set_rsttype(Do(player, request, reply));
}

/// Pays whoever has fought on a day that is over. All are ranked before anybody's score counts for less.
void EndDay(const std::vector<Player*>& everybody)
{
    const auto hasFought = [](Player* player)
    {
        return player->records.Number(DataSyn::MagicSecretData, player->id, "todayScore") > 0 &&
               player->LastDay() != player->world.clock.Today(); // older files don't say which day had begun
    };
    // Also ends the call for an empty list, on which front() further down must not be called.
    if (std::ranges::none_of(everybody, hasFought))
    {
        return;
    }
    int32_t place = 0;
    // The ranking is drawn up once, before the loop changes a score. Everybody in it takes up a
    // place, paid or not, so the rank in the mail is the one in the ranking.
    for (Player* const player : RankedBy(*everybody.front(), WarScoreOf))
    {
        ++place;
        if (hasFought(player))
        {
            SendRankReward(*player, place);
            UserMagicSecretData warrior = WarriorOf(*player);
            // Goes by the total before todayScore is moved to historyScore. As todayScore is 0
            // afterwards, a second run doesn't pay him again.
            SendScoreRewards(*player, warrior);
            warrior.historyScore += std::exchange(warrior.todayScore, 0);
            Store(*player, warrior);
        }
    }
}

void BeginDay(Player& player)
{
    for (const std::string& id : player.records.Ids(DataSyn::MagicChapterData))
    {
        // The chapter's number stands behind the last '_' of the id. What he has won stays in
        // maxStageID, outside these records, so that he can sweep it on the new day.
        BeginChapter(player, ParseInt(id.substr(id.rfind('_') + 1)));
    }
}

} // namespace

/// For the day that ends: residents had a point for 40 of the power that they were saved with. No other contest goes by
/// this power, and they get their real one back before anybody sees it.
void KeepWarScore(Player& player)
{
    if (IsResident(player))
    {
        // A power of 4000 becomes 4000 / 40 * 78 = 7800, from which WarScoreOf makes 100 points,
        // the same as 4000 / 40.
        player.records.Change(DataSyn::USER_GLOBAL_DATA_SYN, player.id)["fightingAll"] =
            ProfileOf(player).fighting / 40 * PowerForOne;
    }
}

/// Who holds the present ones has changed: they show it, and he may choose again.
void RenewStages(Player& player)
{
    TakeWarFight(player); // one that he has left is over, or its stage would pay twice
    for (const std::string& id : player.records.Ids(DataSyn::MagicChapterData))
    {
        auto chapter = player.records.Get<MagicChapterInfo>(DataSyn::MagicChapterData, id);
        // Finished stages, stars and chests stay; GoOn asks again for the stage that is up and
        // clears the choice.
        GoOn(player, chapter);
    }
}

void AddUnendingWar(Services& services)
{
    services.Add(MsgDef::MSG_MAGIC_SECRET, Answer);
    services.syncForms[DataSyn::MagicChapterData] = SyncForm::ListAtLogin;
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            // Only a player without a record gets one, so the 500 are given once.
            if (!player.records.Find(DataSyn::MagicSecretData, player.id))
            {
                Store(player, {.userId = player.id, .secretGold = 500});
            }
        });
    services.onMidnight.push_back(EndDay);
    services.onNewDay.push_back(BeginDay);
    services.onSettle.push_back(
        [](Player& player)
        {
            // Can run again and again, as OpenChapter leaves an existing chapter alone.
            if (!IsResident(player) && IsOpen(player, eOpenLevelType::COPY_TYPE_WARFARE))
            {
                OpenChapter(player, 1);
            }
            const auto isAny = [](const DungeonScoreCfg&) { return true; };
            // Lit while at least one reward is due, and put out otherwise.
            player.SetRedPoint(RedPoint, ScoreReward(player, WarriorOf(player), isAny) != nullptr);
        });
}

} // namespace localserver
