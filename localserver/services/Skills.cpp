/*
 * Raises, opens and replaces the skills of roles, and keeps the skill points that raising costs.
 * Points return with time, yet no timer adds them: Regain works out what has grown since a stored
 * moment, so it runs before a request is judged. Skills are handed out as copies, and a change
 * lasts only once SetSkill has stored it together with the battle values of the skill's row. A
 * request goes from Answer through Regain to raising or buying, and ends with Tell, which reports
 * the points that are left.
 */
#include "localserver/services/Skills.h"

#include "localserver/Days.h"
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Privileges.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/UserRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>

using SkillService::SkillRequest;
using SkillService::SkillResponse;

namespace localserver
{

namespace
{

// --- points: so many at most, one more after each period

int32_t MostPoints(const Player& player)
{
    return PrivilegeOf(player, Privilege::skillThreshold);
}

int64_t Period(const Player& player)
{
    constexpr int32_t Seconds = 10;
    // Here 10 is the key of the row, not a length of time. A row value of 600 and a privilege of
    // 120 would give 480 seconds, so 480000 milliseconds. The result has to stay above 0, because
    // Regain divides by it.
    const auto row = player.world.tables.Get<PublicDataCfg>(ConfigMgr::Instance().m_PublicDataCfg).Find(Seconds);
    return (row->value - PrivilegeOf(player, Privilege::skillTimeDec)) * TimeUtil::ONE_SECOND_MILLIS;
}

// Returns a copy that doesn't follow later changes; after SetPoints it still shows the old count.
UserGameData Counts(const Player& player)
{
    return player.records.Get<UserGameData>(DataSyn::USER_GAME_DATA, player.id);
}

// Count and moment are set together, because the count is only right as of that moment.
void SetPoints(Player& player, int32_t points, int64_t since)
{
    Json::Object& counts = player.records.Change(DataSyn::USER_GAME_DATA, player.id);
    counts["skillPointCount"] = points;
    counts["lastRecoverSkillPointTime"] = since;
}

/// Gives him the points of the time that has passed.
void Regain(Player& player)
{
    const UserGameData counts = Counts(player);
    const int64_t now = player.world.clock.Now();
    // A stored moment later than now counts as no time passed, so it can't take points away.
    const int64_t periods = std::max<int64_t>((now - counts.lastRecoverSkillPointTime) / Period(player), 0);
    if (counts.skillPointCount + periods >= MostPoints(player))
    {
        // A purchase may have brought more than the limit, so the greater number stays. The moment
        // moves to now because nothing grows while all points are there; the first one spent then
        // takes a full period to return.
        SetPoints(player, std::max(counts.skillPointCount, MostPoints(player)), now);
    }
    else if (periods > 0)
    {
        // The moment moves by whole periods, not to now. With a period of 10 minutes, 25 minutes
        // give 2 points and the other 5 minutes still count towards the next.
        SetPoints(player, counts.skillPointCount + static_cast<int32_t>(periods),
                  counts.lastRecoverSkillPointTime + periods * Period(player));
    }
}

void Tell(const Player& player, SkillResponse& reply)
{
    const UserGameData counts = Counts(player);
    const bool areSomeMissing = counts.skillPointCount < MostPoints(player);
    // Lies ahead of now, since Answer has let Regain use up the periods that were complete.
    const int64_t next = counts.lastRecoverSkillPointTime + Period(player);
    reply.set_remainskillpoints(counts.skillPointCount);
    reply.set_remainseconds(areSomeMissing ? SecondsUntil(next, player.world.clock.Now()) : 0);
    reply.set_recoverskillpoints(areSomeMissing ? 1 : 0);
}

std::string Buy(Player& player)
{
    const UserGameData counts = Counts(player);
    // The number of the purchase picks its row: after 2 purchases it is row 3. Without such a row
    // nothing more can be bought until BeginDay sets the counter back.
    const int32_t number = counts.buySkillTimes + 1;
    const auto offer =
        player.world.tables.Get<HeroCfgBuySkill>(ConfigMgr::Instance().m_HeroBuySkillInfocfg).Find(number);
    if (!offer || PrivilegeOf(player, Privilege::isAllowBuySkillPoint) == 0)
    {
        return "购买次数不足";
    }
    // SetPoints below replaces the count instead of adding to it, so points he still had would be
    // lost.
    if (counts.skillPointCount > 0)
    {
        return "技能点尚未用完";
    }
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), offer->needPurse))
    {
        return "元宝不足";
    }
    // The old moment stays, so the part of a period that has already passed isn't lost.
    SetPoints(player, offer->skillpoint, counts.lastRecoverSkillPointTime);
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["buySkillTimes"] = number;
    return {};
}

void BeginDay(Player& player)
{
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["buySkillTimes"] = 0;
}

// --- levels

int32_t CoinsFor(const Player& player, const SkillItem& skill)
{
    // A skill of order 2 at level 7 looks up "0_2_7", so the fee depends on the level it has
    // before rising.
    const auto fee =
        player.world.tables.Get<CONFIG_skillCfg::SkillFeeCfg>().Find(fmt::format("0_{}_{}", skill.order, skill.level));
    return fee ? fee->coin : -1; // for those that never rise
}

/// Why it can't rise by one level; empty when it can.
std::string WhyNot(const Player& player, const SkillItem& skill)
{
    const auto row = SkillRows(player).Find(skill.skillId);
    const int32_t coins = CoinsFor(player, skill);
    // Level 0 is a skill that OpenSkill hasn't opened yet. A skill can reach its role's level but
    // not pass it: under a role of level 20, one at 19 may rise and one at 20 may not.
    if (skill.level < 1 || skill.level >= player.records.Number(DataSyn::ROLE_BASE_ITEM, skill.ownerId, "level"))
    {
        return "英雄等级不足";
    }
    if (!row || row->nextSillId.empty() || coins < 0)
    {
        return "技能已达到最高等级";
    }
    if (Counts(player).skillPointCount < 1)
    {
        return "技能点不足";
    }
    return player.Amount(static_cast<int32_t>(eSpecialItemId::Coin)) < coins ? "铜钱不足" : std::string();
}

/// By one level. Returns why not, if so.
std::string Raise(Player& player, SkillItem& skill)
{
    // WhyNot has settled that the coins suffice and that a next row is named, which is why the
    // result of the payment isn't looked at below.
    if (std::string failure = WhyNot(player, skill); !failure.empty())
    {
        return failure;
    }
    const UserGameData counts = Counts(player);
    // Has to come before the level changes, or the fee of the next level would be taken.
    player.Pay(static_cast<int32_t>(eSpecialItemId::Coin), CoinsFor(player, skill));
    SetPoints(player, counts.skillPointCount - 1, counts.lastRecoverSkillPointTime);
    skill.skillId = SkillRows(player).Find(skill.skillId)->nextSillId;
    ++skill.level;
    // Comes after the new skillId, from whose row SetSkill takes the values.
    SetSkill(player, skill);
    player.Did({Deed::RaiseSkill});
    return {};
}

bool CanRaiseSkills(Player& player)
{
    // Time may have brought points that no request has counted yet. With at least one in hand the
    // answer can't change by that, so nothing is written.
    if (Counts(player).skillPointCount < 1)
    {
        Regain(player);
    }
    const std::vector<std::string> roles = player.records.Ids(DataSyn::ROLE_BASE_ITEM);
    const auto canRise = [&](const SkillItem& skill) { return WhyNot(player, skill).empty(); };
    return IsOpen(player, eOpenLevelType::SKILL_OPEN) &&
           std::ranges::any_of(roles, [&](const std::string& role)
                               { return std::ranges::any_of(SkillsOf(player, role), canRise); });
}

/// As many levels as he can have. Skills are named by what they do in battle, the same on all levels.
std::string RaiseAll(Player& player, const SkillRequest& request)
{
    std::string failure;
    // These are copies, but Raise changes the entry as well as the record, so the next pass goes
    // on from the new level.
    for (SkillItem& skill : SkillsOf(player, request.heroid()))
    {
        const auto row = SkillRows(player).Find(skill.skillId);
        for (const SkillService::SkillData& wanted : request.updateskilllist())
        {
            const bool isMeant = row && ParseInt(row->skillEffectId) == wanted.skillid();
            // The first failure also ends it for the skills that follow, while levels already
            // gained stay. With 5 wanted and 3 points left, he gets 3 levels and the reason why
            // there aren't more.
            for (int32_t i = 0; isMeant && failure.empty() && i < wanted.additivelevel(); ++i)
            {
                failure = Raise(player, skill);
            }
        }
    }
    // Once for all levels together, and after a failure too, since some may have risen before it.
    if (player.records.Find(DataSyn::ROLE_BASE_ITEM, request.heroid()))
    {
        player.UpdateAttributes(request.heroid());
    }
    return failure;
}

void Answer(Player& player, const SkillRequest& request, SkillResponse& reply)
{
    // Comes first, so that grown points can be spent at once and Buy sees whether he really has
    // none.
    Regain(player);
    reply.set_eventtype(request.eventtype());
    if (request.eventtype() == SkillService::Skill_Upgrade)
    {
        reply.set_failreason(RaiseAll(player, request));
    }
    else if (request.eventtype() == SkillService::Buy_Skill_Point)
    {
        reply.set_failreason(Buy(player));
    }
    Tell(player, reply);
}

/// The same on all levels.
std::string SkillNumber(int32_t model, int32_t order)
{
    // Model 201001 gives 20100101 for order 0, 20100105 for order 4 and 20100100 for the normal
    // blow.
    return std::to_string(model * 100 + (order == NormalBlowOrder ? 0 : order + 1));
}

/// Those that are missing, and to all of them what the tables say now: saved players have it as it was.
void RenewSkills(Player& player)
{
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        GiveSkills(player, role);
        for (SkillItem& skill : SkillsOf(player, role))
        {
            // SetSkill uses the row without asking whether there is one, so a skill whose row the
            // tables no longer have stays as it was saved.
            if (SkillRows(player).Find(skill.skillId))
            {
                SetSkill(player, std::move(skill));
            }
        }
    }
}

} // namespace

TableRows<SkillCfg> SkillRows(const Player& player)
{
    return player.world.tables.Get<SkillCfg>("Assets/Config/skillCfg/SkillCfg.csv");
}

std::vector<SkillItem> SkillsOf(const Player& player, const std::string& role)
{
    return player.records.GetOwned<SkillItem>(DataSyn::SKILL_ITEM, role);
}

void SetSkill(Player& player, SkillItem skill)
{
    // The caller has to make sure that this row exists.
    const auto row = SkillRows(player).Find(skill.skillId);
    skill.skillRate = row->skillRate;
    skill.extraDamage = row->extraDamage;
    skill.skillDamage = row->skillDamage;
    // Emptied first, or each renewal would add the same listeners once more.
    skill.skillListeners.clear();
    for (const std::string_view listener : SplitCell(row->listenerIds, '|'))
    {
        skill.skillListeners.emplace_back(listener);
    }
    player.records.Set(DataSyn::SKILL_ITEM, skill.id, skill);
}

void GiveSkills(Player& player, const std::string& role)
{
    const auto model = static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, role, "modeId"));
    const std::vector<SkillItem> owned = SkillsOf(player, role);
    for (int32_t order = 0; order <= NormalBlowOrder; ++order)
    {
        // Compared by order, so a skill counts as owned whatever its level or its row.
        if (std::ranges::find(owned, order, &SkillItem::order) == owned.end())
        {
            const std::string number = SkillNumber(model, order);
            const std::string first = number + "_1";
            // The id leaves out the level, so a skill keeps its record while skillId moves on from
            // "_1". A skill that asks for a roleQuality starts locked at level 0, though it
            // already points to the row of level 1.
            SetSkill(player, {.id = role + "_" + number,
                              .ownerId = role,
                              .skillId = first,
                              .level = SkillRows(player).Find(first)->roleQuality == 0 ? 1 : 0,
                              .order = order});
        }
    }
}

std::string OpenSkill(Player& player, const std::string& role)
{
    const std::string quality = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role).qualityId;
    const auto step = player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg).Find(quality);
    std::string opened;
    for (SkillItem& skill : SkillsOf(player, role))
    {
        // Only locked skills are touched. Their skillId already names the first level, so the
        // level is all that has to change.
        if (skill.level == 0 && SkillRows(player).Find(skill.skillId)->roleQuality <= step->quality)
        {
            skill.level = 1;
            SetSkill(player, skill);
            opened = skill.skillId;
        }
    }
    player.UpdateAttributes(role);
    return opened;
}

void ReplaceSkills(Player& player, const std::string& role, int32_t model)
{
    for (SkillItem& skill : SkillsOf(player, role))
    {
        // Has to happen under the old id, before it is overwritten; otherwise the old model's
        // record would stay beside the new one.
        player.records.Remove(DataSyn::SKILL_ITEM, skill.id);
        const std::string id = SkillNumber(model, skill.order);
        skill.id = role + "_" + id;
        // Level 7 leads to the row "_7" of the new model. A locked skill stays at level 0 and
        // takes "_1", just as GiveSkills sets it up.
        skill.skillId = id + "_" + std::to_string(std::max(skill.level, 1));
        SetSkill(player, skill);
    }
}

void AddSkills(Services& services)
{
    services.Add(MsgDef::MSG_SKILL, Answer);
    services.advice[Assistant::EventID::UpdateSkill] = CanRaiseSkills;
    services.forEveryPlayer.push_back(RenewSkills);
    services.onNewDay.push_back(BeginDay);
}

} // namespace localserver
