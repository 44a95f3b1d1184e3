#include "guild/dungeon/GuildDungeonWiring.h"

void WireGuildDungeon() {}
