#pragma once

#include "unendingwar/MagicFamChapterDataHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct DungeonsDataCfg;

namespace localserver
{
class Player;

/// Of the record of a player's chapter.
std::string WarChapterId(const Player& player, int32_t chapter);
/// His chapter as his client shows it; without an id when he hasn't reached it.
MagicChapterInfo WarChapterOf(const Player& player, int32_t chapter);
/// The row of a dungeon, "203_2"; nothing for an unknown one.
std::shared_ptr<const DungeonsDataCfg> WarDungeonOf(const Player& player, const std::string& key);

/// What a stage offers, with those who hold it; nothing behind the last one.
std::vector<MSDungeonInfo> WarDungeonsAt(Player& player, int32_t chapter, int32_t stage);

/// The dungeon that the player has gone to fight in, once for each fight; empty when there is none.
std::string TakeWarFight(Player& player);
} // namespace localserver
