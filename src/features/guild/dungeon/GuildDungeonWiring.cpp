#include "guild/dungeon/GuildDungeonWiring.h"

#include "core/CoreHooks.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"

void WireGuildDungeon()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupCopyCmd", NetMsg_GroupCopyCmd::init});
}
