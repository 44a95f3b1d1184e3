#include "core/CoreHooks.h"
#include "guild/GroupSkillItemHolder.h"
#include "guild/NetMsg_GroupBase.h"
#include "guild/dungeon/GuildDungeonWiring.h"

void WireGuild()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupBase", NetMsg_GroupBase::Init});
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupSkill", NetMsg_GroupSkill::Init});
    WireGuildDungeon();
}
