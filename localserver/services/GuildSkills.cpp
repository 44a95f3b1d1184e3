/*
 * Lets a guild research skills with its supplies, and its members then study them with their own
 * contribution. AnswerSkill looks up the row for the wanted skill and level and passes it to Study
 * or Research, which return null when done or else the reason to show. Researched levels are in
 * guild.skills and studied ones in the player's own record, both under the skill's id as text.
 * Both rise one level at a time, and nobody studies beyond what his guild has researched.
 * ResearchSkills runs the same Research for a leader who is a resident.
 */
#include "localserver/services/GuildSkills.h"

#include "localserver/Guilds.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupSkillCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>

using namespace groupproto;

namespace localserver
{

namespace
{

constexpr auto Contribution = static_cast<int32_t>(eSpecialItemId::GuildCoin);

auto SkillLevels(World& world)
{
    return world.tables.Get<GroupSkillLevelCfg>(ConfigMgr::Instance().m_GroupSkillLevelCfg);
}

/// None for a level that the skill doesn't have.
std::shared_ptr<const GroupSkillLevelCfg> FindLevel(World& world, int32_t skill, int32_t level)
{
    for (const auto& row : SkillLevels(world))
    {
        if (row->skillId == skill && row->skillLevel == level)
        {
            return row;
        }
    }
    return nullptr;
}

/// Nothing when it was done.
const char* Research(Player& player, Guild& guild, const GroupSkillLevelCfg& next)
{
    // A skill that was never researched gets an entry with level 0 here, even when the request is
    // then refused. That is harmless to readers, who take a missing entry as 0 too.
    int32_t& level = guild.skills[std::to_string(next.skillId)];
    if (!MayUse(player, RESEARCH_GROUP_SKILL))
    {
        return "只有帮主和副帮主可以研究技能";
    }
    // Research can't skip a level or get ahead of the guild. With the skill at 2, only level 3 is
    // accepted, and only once the guild itself has level 3.
    if (next.skillLevel != level + 1 || next.skillLevel > guild.data.groupLevel)
    {
        return "帮派等级不足";
    }
    if (guild.data.supplies < next.researchNeedSupply)
    {
        return "帮派物资不足";
    }
    // Nothing is taken before all checks have passed, so a refusal leaves supplies and level as
    // they were.
    guild.data.supplies -= next.researchNeedSupply;
    level = next.skillLevel;
    const auto skills = player.world.tables.Get<GroupSkillCfg>(ConfigMgr::Instance().m_GroupSkillCfg);
    const auto skill = skills.Find(next.skillId);
    Note(player.world, guild,
         {.skillName = skill ? skill->skillName : "",
          .skillLevel = level,
          .logType = GROUP_SKILL_REASERCH,
          .opName = player.name});
    TellMembers(player.world, guild);
    return nullptr;
}

// This is a copy: changes to it count only once they are written back with Set.
UserGroupData OwnRecord(const Player& player)
{
    return player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
}

int32_t StudiedLevel(const UserGroupData& own, const std::string& skill)
{
    const auto studied = own.studySkill.find(skill);
    // A skill not yet studied counts as level 0, so that level 1 is the next.
    return studied == own.studySkill.end() ? 0 : studied->second->level;
}

/// Nothing when he can.
const char* WhyNotStudy(const UserGroupData& own, const Guild& guild, const GroupSkillLevelCfg& next)
{
    const std::string id = std::to_string(next.skillId);
    const auto researched = guild.skills.find(id);
    // If he has studied level 2 and the guild has researched 4, only level 3 passes here; level 4
    // has to wait until he has 3.
    if (next.skillLevel != StudiedLevel(own, id) + 1 || researched == guild.skills.end() ||
        next.skillLevel > researched->second)
    {
        return "帮派还没有研究到这一级";
    }
    return own.contribution < next.studyNeedContribution ? "帮贡不足" : nullptr;
}

const char* Study(Player& player, const Guild& guild, const GroupSkillLevelCfg& next)
{
    if (const char* const reason = WhyNotStudy(OwnRecord(player), guild, next))
    {
        return reason;
    }
    player.Pay(Contribution, next.studyNeedContribution);
    // Read again after Pay, because Set writes the whole record: a copy from before would bring
    // back what paying has changed in it.
    UserGroupData after = OwnRecord(player);
    const std::string id = std::to_string(next.skillId);
    after.studySkill[id] = std::make_shared<GroupSkillItem>(GroupSkillItem{id, next.skillLevel});
    player.records.Set(DataSyn::UserGroupAttributeData, player.id, after);
    player.UpdateAttributes();
    return nullptr;
}

void AnswerSkill(Player& player, const GroupSkillCommonReqMsg& request, GroupSkillCommonRspMsg& reply)
{
    Guild* const guild = GuildOf(player);
    const auto next = FindLevel(player.world, request.skillid(), request.skilllevel());
    // The order matters: guild and row are tested for null before either is used. Whatever isn't a
    // request to study counts as research, which checks the right for it itself.
    const char* const reason = !guild                                        ? "你还没有加入帮派"
                               : !next                                       ? "没有这个技能"
                               : request.reqtype() == STUDY_GROUP_SKILL_TYPE ? Study(player, *guild, *next)
                                                                             : Research(player, *guild, *next);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(!reason);
    reply.set_tipmsg(reason ? reason : "");
}

void LightSkillPoint(Player& player)
{
    const Guild* const guild = GuildOf(player);
    const UserGroupData own = OwnRecord(player);
    // Uses the guild without a test, which holds because the call below runs it only when there is
    // one. At the highest level there is no next row, and that skill lights nothing.
    const auto canStudy = [&](const auto& skill)
    {
        const auto next = FindLevel(player.world, ParseInt(skill.first), StudiedLevel(own, skill.first) + 1);
        return next && !WhyNotStudy(own, *guild, *next);
    };
    player.SetRedPoint(131, guild && std::ranges::any_of(guild->skills, canStudy));
}

} // namespace

void ResearchSkills(Player& leader, Guild& guild)
{
    std::shared_ptr<const GroupSkillLevelCfg> lowest;
    // Each round picks the skill with the lowest next level, the first in the table among equals.
    // Skills at 1, 0 and 0 thus become 1, 1 and 1 before one gets 2. The loop ends at the first
    // refusal or when no next level is left, and since each success raises a level, it can't go on
    // forever.
    do
    {
        lowest = nullptr;
        for (const auto& row : SkillLevels(leader.world))
        {
            const bool isNext = row->skillLevel == guild.skills[std::to_string(row->skillId)] + 1;
            lowest = isNext && (!lowest || row->skillLevel < lowest->skillLevel) ? row : lowest;
        }
    } while (lowest && !Research(leader, guild, *lowest));
}

void AddGuildSkills(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_SKILL, AnswerSkill);
    services.onSettle.push_back(LightSkillPoint);
}

} // namespace localserver
