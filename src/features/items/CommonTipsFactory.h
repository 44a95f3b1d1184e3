#pragma once

#include "ui/TipsContent.h"

#include <cstdint>
#include <optional>
#include <string>

enum class TipsType : int32_t
{
    NONE,
    Monster,
    Currency,
    ItemBase,
    Equip,
    Magic,
    Hero,
    Piece,
    SoulStone,
    Fashion,
};

/// What the tips of items and heroes say.
class CommonTipsFactory
{
public:
    /// Heroes go by their model ids.
    static TipsType ParseId2TipsType(int32_t id);

    /// Nothing for an id of no kind. The level matters to magic weapons.
    static std::optional<TipsContent> GetTipsContent(const std::string& id, int32_t level);
    /// Its head, with what the player has of it; none for currencies and for what the tables lack.
    static std::optional<ItemBaseInfo> GetItemBaseInfo(int32_t id);
    /// With what its owner has of it.
    static std::optional<TipsContent> GetHyperTipsContent(const LinkedThing& thing);
};
