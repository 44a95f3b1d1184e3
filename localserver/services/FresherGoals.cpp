/*
 * Gives every player the beginner goals of the FrshActCfg table, follows how far he is with them
 * and pays out their rewards. Each goal has one record of its own; GiveGoals makes those that are
 * not there yet. Remember counts a few deeds in FresherState, while ProgressOf measures the other
 * kinds it knows afresh from bag, heroes, arena and the like. Settle brings the stored goals up to
 * date and sets the red point. Answer pays from what is stored and measures nothing itself, so
 * progress counts for a claim only after a Settle.
 */
#include "campaign/CopyCfg.h"
#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Arena.h"
#include "localserver/services/BattleTower.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Inlays.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FrshAct/FrshAct.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "util/Numbers.h"
#include "welfare/fresher/FrshActDataHolder.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <set>

using FrshAct::FrshActRequest;
using FrshAct::FrshActResponse;

namespace localserver
{

namespace
{

// Bits of a goal's status: MoveOn writes 1 when the goal is reached, and taking the reward adds 2,
// which makes 3.
constexpr uint8_t Done = 1;
constexpr uint8_t Taken = 2;

/// What his records don't tell, by the kinds of goals.
struct FresherState
{
    // The key is the number of an eActivityType. Remember fills only the entries for opened boxes
    // and arena fights.
    std::map<int32_t, int64_t> reached;
};
RECORD_FIELDS(FresherState, reached)

TableRows<FrshActCfg> Rows(const Player& player)
{
    return player.world.tables.Get<FrshActCfg>(ConfigMgr::Instance().m_FrshActCfg);
}

// One record for each goal of a player: "p1" and goal 7 give "p1_goal7". GiveGoals and GoalOf must
// build the same id, or claims would miss the stored goal.
std::string RecordOf(const Player& player, int32_t goal)
{
    return player.id + "_goal" + std::to_string(goal);
}

FrshActItem GoalOf(const Player& player, int32_t goal)
{
    return player.records.Get<FrshActItem>(DataSyn::FRESHER_ATIVITY_DATA, RecordOf(player, goal));
}

std::vector<FrshActItem> GoalsOf(const Player& player)
{
    std::vector<FrshActItem> goals;
    for (const std::string& id : player.records.Ids(DataSyn::FRESHER_ATIVITY_DATA))
    {
        goals.push_back(player.records.Get<FrshActItem>(DataSyn::FRESHER_ATIVITY_DATA, id));
    }
    return goals;
}

void SetGoal(Player& player, const FrshActItem& goal)
{
    player.records.Set(DataSyn::FRESHER_ATIVITY_DATA, goal.id, goal);
}

/// They begin on the day on which the role was made.
void GiveGoals(Player& player)
{
    // The table holds the start and the end of a goal as numbers of days, counted from the making
    // of the role.
    const auto after = [&player](const std::string& days) { return Midnight(player.start.time, ParseInt(days)); };
    for (const auto& row : Rows(player))
    {
        const std::string id = RecordOf(player, row->cfgId);
        // Only missing goals are written, so progress and taken rewards survive a second call, and
        // a row added to the table later still reaches old players.
        if (!player.records.Find(DataSyn::FRESHER_ATIVITY_DATA, id))
        {
            SetGoal(player, {.id = id,
                             .ownerId = player.id,
                             .type = row->activityType,
                             .cfgId = row->cfgId,
                             .startTime = after(row->startTime),
                             .endTime = after(row->endTime)});
        }
    }
}

// --- how far he is

/// So many heroes that are at least so far: "1:2".
struct HeroCondition
{
    int64_t count;
    int64_t least;
};

// "1:2" gives count 1 and least 2. A cell without a colon, such as "5", gives count 5 and least 0.
HeroCondition HeroConditionOf(const FrshActCfg& row)
{
    const auto parts = SplitCell(row.condition, ':');
    return {ParseInt(parts.at(0)), ParseInt(parts.size() > 1 ? parts[1] : "0")};
}

template <class Measure>
int64_t CountHeroes(const Player& player, int64_t least, Measure measure)
{
    int64_t count = 0;
    for (const std::string& id : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        const auto hero = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, id);
        // The player's own role lies among the heroes under his own id and must not count as one
        // of them.
        count += id != player.id && measure(hero) >= least ? 1 : 0;
    }
    return count;
}

/// The steps of a quality such as "1_3".
int64_t QualityOf(const RoleBaseInfo& hero)
{
    // For "1_3" the part after the underscore is "3". Without an underscore npos + 1 wraps to 0,
    // so the whole text is parsed.
    return ParseInt(std::string_view(hero.qualityId).substr(hero.qualityId.find('_') + 1));
}

/// In the bag, and on his heroes.
std::vector<std::shared_ptr<const GemCfg>> GemsWithin(const Player& player)
{
    // A stack adds one entry however many gems it holds, which is enough for the highest level and
    // the number of kinds. Items that have no row in GemCfg are passed over.
    const auto rows = player.world.tables.Get<GemCfg>(ConfigMgr::Instance().m_GemCfg);
    std::vector<std::shared_ptr<const GemCfg>> gems;
    const auto add = [&](int64_t item)
    {
        if (const auto row = rows.Find(item))
        {
            gems.push_back(row);
        }
    };
    for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        add(player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId"));
    }
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        for (const InlayItem& gem : GemsOf(player, role))
        {
            add(gem.modelId);
        }
    }
    return gems;
}

int64_t HighestGem(const Player& player)
{
    int64_t highest = 0;
    for (const auto& gem : GemsWithin(player))
    {
        highest = std::max<int64_t>(highest, gem->gemLevel);
    }
    return highest;
}

int64_t KindsOfGems(const Player& player)
{
    std::set<int32_t> kinds;
    for (const auto& gem : GemsWithin(player))
    {
        kinds.insert(gem->gemType);
    }
    return static_cast<int64_t>(kinds.size());
}

/// The levels of his magic weapons.
std::vector<int64_t> WeaponLevels(const Player& player)
{
    constexpr int32_t Whole = 2;
    const auto rows = player.world.tables.Get<MagicCfg>(ConfigMgr::Instance().m_MagicCfg);
    std::vector<int64_t> levels;
    for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const auto item = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
        if (const auto row = rows.Find(item.modelId); row && row->magicType == Whole)
        {
            // A weapon whose item carries no level attribute counts as level 1.
            levels.push_back(ParseInt(item.getExtendAttr(ItemBag::Magic_Level).value_or("1")));
        }
    }
    return levels;
}

// The default of 1 for needed serves the yes-or-no goals, which set only reached to 0 or 1 and so
// read "0/1" or "1/1".
struct Progress
{
    int64_t reached = 0;
    int64_t needed = 1;
    bool IsDone() const { return reached >= needed; }
};

// Works out the present standing without storing it. The player can't be const here, since the
// lookup in the reached map adds a zero entry for a kind that has none yet.
Progress ProgressOf(Player& player, const FrshActCfg& row)
{
    const int32_t number = ParseInt(row.condition);
    const HeroCondition heroes = HeroConditionOf(row);
    const int64_t reached = player.states.Get<FresherState>().reached[static_cast<int32_t>(row.activityType)];
    switch (row.activityType)
    {
    case eActivityType::A_PlayerLv:
        return {player.records.Number(DataSyn::USER_DATA, player.id, "level"), number};
    case eActivityType::A_NormalCopyLv:
    case eActivityType::A_EliteCopyLv:
        return {LevelRecordOf(player, number).passStar > 0 ? 1 : 0};
    case eActivityType::A_HeroGrade:
        return {CountHeroes(player, heroes.least, QualityOf), heroes.count};
    case eActivityType::A_HeroStar:
        return {CountHeroes(player, heroes.least, [](const RoleBaseInfo& hero) { return hero.starLevel; }),
                heroes.count};
    case eActivityType::A_HeroNum:
        return {CountHeroes(player, 0, [](const RoleBaseInfo&) { return 0; }), number};
    case eActivityType::A_MagicLv:
    {
        const auto levels = WeaponLevels(player);
        // The maximum of an empty range is undefined, so a player without weapons is answered with
        // 0 first.
        return {levels.empty() ? 0 : std::ranges::max(levels), number};
    }
    case eActivityType::A_CollectionMagic:
        return {static_cast<int64_t>(WeaponLevels(player).size()), number};
    case eActivityType::A_CollectionLevel:
        return {HighestGem(player), number};
    case eActivityType::A_CollectionType:
        return {KindsOfGems(player), number};
    case eActivityType::A_ArenaRank:
    {
        const int32_t best = BestArenaPlace(player);
        // A smaller place is the better one: with a condition of 100, a best place of 57 is enough
        // and 130 is not. A best of 0 never passes.
        return {best > 0 && best <= number ? 1 : 0};
    }
    case eActivityType::A_Tower:
        return {HighestFloorOf(player), number};
    default:
        // The remaining kinds rest on what Remember has counted; a kind that it doesn't count
        // stays at 0.
        return {reached, number};
    }
}

/// What his records won't tell later.
void Remember(Player& player, const Deed& deed)
{
    auto& reached = player.states.Get<FresherState>().reached;
    const bool isBox = deed.what == 802001 || deed.what == 802002;
    if (deed.kind == Deed::Spend && isBox)
    {
        // One deed can open several boxes at once, so its count is added; an arena fight below
        // adds just one.
        reached[static_cast<int32_t>(eActivityType::A_OpenBox)] += deed.count;
    }
    if (deed.kind == Deed::Fight && deed.what == CopyType::COPY_TYPE_ARENA)
    {
        ++reached[static_cast<int32_t>(eActivityType::A_ArenaChallengeTime)];
    }
}

// Measures an open goal and stores it if something changed. The final goal is left out because its
// currentValue holds the last stage taken and not a fraction. A goal that hasn't started yet is
// measured too; only its reward has to wait for the start.
void MoveOn(Player& player, FrshActItem& goal)
{
    const auto row = Rows(player).Find(goal.cfgId);
    if (!row || goal.type == eActivityType::A_Final || goal.IsFinish() || player.world.clock.Now() >= goal.endTime)
    {
        return;
    }
    const Progress progress = ProgressOf(player, *row);
    // Progress beyond the need is cut off: 7 of 5 reads "5/5".
    const std::string text = fmt::format("{}/{}", std::min(progress.reached, progress.needed), progress.needed);
    // The text shows both numbers equal exactly when the goal is done, so an unchanged text means
    // an unchanged status and the write can be spared.
    if (text != goal.currentValue)
    {
        goal.currentValue = text;
        goal.status = progress.IsDone() ? Done : 0;
        SetGoal(player, goal);
    }
}

// --- rewards

/// The next stage of the final reward, if so many goals are done.
std::shared_ptr<const FrshActFinalRewardCfg> StageToTake(const Player& player, const FrshActItem& final)
{
    std::vector<FrshActItem> goals = GoalsOf(player);
    // The final goal would otherwise count among those it depends on.
    std::erase_if(goals, [](const FrshActItem& goal) { return goal.type == eActivityType::A_Final; });
    const auto done = std::ranges::count_if(goals, [&](const FrshActItem& goal)
                                            { return goal.IsFinish() && goal.startTime <= player.world.clock.Now(); });
    // The share is taken of all goals, even those that haven't started: 7 of 30 give 23. The lower
    // bound of 1 avoids a division by zero when there are no goals.
    const auto percent = static_cast<int32_t>(
        std::nearbyint(100 * static_cast<float>(done) / static_cast<float>(std::max<size_t>(goals.size(), 1))));
    for (const auto& stage :
         player.world.tables.Get<FrshActFinalRewardCfg>(ConfigMgr::Instance().m_FrshActFinalRewardCfg))
    {
        // Only the first row beyond the last taken stage is looked at, so stages are taken one by
        // one and none is skipped. This needs the rows to come in rising order of id.
        if (stage->id > ParseInt(final.currentValue))
        {
            return percent >= stage->progress ? stage : nullptr;
        }
    }
    return nullptr;
}

bool IsToBeTaken(const Player& player, const FrshActItem& goal)
{
    return goal.type == eActivityType::A_Final
               ? StageToTake(player, goal) != nullptr
               : goal.state() == FrshActItem::State::unreceive && goal.startTime <= player.world.clock.Now();
}

void Answer(Player& player, const FrshActRequest& request, FrshActResponse& reply)
{
    constexpr int32_t Success = 1;
    constexpr int32_t Failure = 2;
    const auto row = Rows(player).Find(request.cfgid());
    FrshActItem goal = GoalOf(player, request.cfgid());
    reply.set_cfgid(request.cfgid());
    // A missing row is caught first, since the reward is read from it below.
    if (!row || !IsToBeTaken(player, goal))
    {
        reply.set_result(Failure);
        return reply.set_resultvalue("现在不能领取");
    }
    if (goal.type == eActivityType::A_Final)
    {
        // Nothing has changed since IsToBeTaken found this stage, so it can't be null here.
        const auto stage = StageToTake(player, goal);
        GiveAll(player, ParseRewards(stage->reward, ';', ':'));
        // Moves the final goal on to its next stage; it never gets the Taken bit and can be
        // claimed again once the percentage allows.
        goal.currentValue = std::to_string(stage->id);
    }
    else
    {
        GiveAll(player, ParseRewards(row->reward, ';', ':'));
        goal.status |= Taken;
    }
    SetGoal(player, goal);
    reply.set_result(Success);
}

void Settle(Player& player)
{
    std::vector<std::string> rewards;
    for (FrshActItem& goal : GoalsOf(player))
    {
        // Changes the goal in place, so the test below already sees a goal that was finished just
        // now.
        MoveOn(player, goal);
        if (IsToBeTaken(player, goal))
        {
            rewards.push_back(std::to_string(goal.cfgId));
        }
    }
    player.SetRedPointFor(118, rewards);
}

} // namespace

void AddFresherGoals(Services& services)
{
    services.Add(MsgDef::MSG_FRSH_ACT, Answer);
    services.forEveryPlayer.push_back(GiveGoals);
    services.onDeed.push_back(Remember);
    services.onSettle.push_back(Settle);
}

} // namespace localserver
