#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

struct TagItemInfo;

namespace localserver
{
class Player;

void GiveAll(Player& player, const std::vector<TagItemInfo>& rewards);

/// What a gift of the common gift table holds; nothing for an unknown one.
void GiveGift(Player& player, const std::string& gift);
/// What several of them hold in all, as a mail writes its goods.
std::string GoodsOfGifts(const Player& player, const std::vector<std::string>& gifts);
/// The same for items with their counts.
std::string GoodsOf(const std::map<int32_t, int32_t>& sums);
} // namespace localserver
