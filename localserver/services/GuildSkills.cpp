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

using namespace groupproto;

namespace localserver
{

namespace
{

/// Nothing when it was done.
const char* Research(Player& player, Guild& guild, const GroupSkillLevelCfg& next)
{
    int32_t& level = guild.skills[std::to_string(next.skillId)];
    if (!MayUse(player, RESEARCH_GROUP_SKILL))
    {
        return "只有帮主和副帮主可以研究技能";
    }
    if (next.skillLevel != level + 1 || next.skillLevel > guild.data.groupLevel)
    {
        return "帮派等级不足";
    }
    if (guild.data.supplies < next.researchNeedSupply)
    {
        return "帮派物资不足";
    }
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

const char* Study(Player& player, const Guild& guild, const GroupSkillLevelCfg& next)
{
    const std::string id = std::to_string(next.skillId);
    const auto researched = guild.skills.find(id);
    const auto own = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
    const auto studied = own.studySkill.find(id);
    const int32_t level = studied == own.studySkill.end() ? 0 : studied->second->level;
    if (next.skillLevel != level + 1 || researched == guild.skills.end() || next.skillLevel > researched->second)
    {
        return "帮派还没有研究到这一级";
    }
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::GuildCoin), next.studyNeedContribution))
    {
        return "贡献不足";
    }
    UserGroupData after = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
    after.studySkill[id] = std::make_shared<GroupSkillItem>(GroupSkillItem{id, next.skillLevel});
    player.records.Set(DataSyn::UserGroupAttributeData, player.id, after);
    player.UpdateAttributes();
    return nullptr;
}

void AnswerSkill(Player& player, const GroupSkillCommonReqMsg& request, GroupSkillCommonRspMsg& reply)
{
    Guild* const guild = GuildOf(player);
    const GroupSkillLevelCfg* next = nullptr;
    const auto levels = player.world.tables.Get<GroupSkillLevelCfg>(ConfigMgr::Instance().m_GroupSkillLevelCfg);
    for (const auto& row : levels)
    {
        next = row->skillId == request.skillid() && row->skillLevel == request.skilllevel() ? row.get() : next;
    }
    const char* const reason = !guild                                        ? "您还没有加入帮派"
                               : !next                                       ? "没有这个技能"
                               : request.reqtype() == STUDY_GROUP_SKILL_TYPE ? Study(player, *guild, *next)
                                                                             : Research(player, *guild, *next);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(!reason);
    reply.set_tipmsg(reason ? reason : "");
}

} // namespace

void AddGuildSkills(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_SKILL, AnswerSkill);
}

} // namespace localserver
