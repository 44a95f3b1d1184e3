#pragma once

#include "tables/TableRows.h"
#include "tables/items/ItemCfg.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace ItemBag
{
enum EItemTypeDef : int;
}

/// What an item's id tells of it, and its row in the item tables.
class ItemCfgHelper
{
public:
    /// Its kind; None for an id that is no item's.
    static ItemBag::EItemTypeDef GetItemTypeById(int32_t id);
    /// Fashion for a term. Ask this first: the kinds know nothing of it.
    static bool isFashionSpecialItem(int32_t id);
    struct FashionTerm
    {
        int32_t fashionId = 0;
        std::optional<int32_t> expireTimeCount; // none for ever
    };
    /// Nothing for any other item.
    static std::optional<FashionTerm> parseFashionSpecialItem(int32_t id);

    /// None, with a line in the log, for an item that the tables lack. Heroes and the player's equipment have no rows.
    static std::shared_ptr<const BaseItemCfg> GetConfig(int32_t id);

    // By kind; none, and nothing in the log, for any other kind of item.
    static std::shared_ptr<const ConsumeCfg> getConsumeCfg(int32_t id);
    static std::shared_ptr<const HeroEquipCfg> getHeroEquipCfg(int32_t id);
    static std::shared_ptr<const PieceCfg> getPieceCfg(int32_t id);
    static std::shared_ptr<const GemCfg> getGemCfg(int32_t id);
    static std::shared_ptr<const SoulStoneCfg> getSoulStoneCfg(int32_t id);
    static std::shared_ptr<const MagicCfg> getMagicCfg(int32_t id);
    static std::shared_ptr<const FashionSpecialItem> getFashionCfg(int32_t id);
    static TableRows<MagicCfg> getMagicCfg();

    /// None for a level that magic weapons can't have.
    static std::shared_ptr<const MagicExpCfg> getMagicExpCfg(int32_t level);
    static TableRows<MagicExpCfg> getMagicExpCfgMap();
    /// The experience that a weapon has gathered when it has done with such a level.
    static std::optional<int32_t> GetMagicFullExp(int32_t level);
    static std::shared_ptr<const MagicSmeltCfg> getMagicSmeltCfg(int32_t quality);
    static std::shared_ptr<const MagicPropertyCfg> GetMagicPropertyCfg(int32_t property);

    /// The recipe of an item; none when it can't be made.
    static std::shared_ptr<const ComposeCfg> GetComposeCfg(int32_t id);
    /// What its pieces make.
    static std::shared_ptr<const ComposeCfg> GetItemComposeCfg(int32_t pieceId);
    static std::vector<ComposeMate> GetComposeMate(int32_t id);

    /// Empty for kinds that have none of their own.
    static std::string GetDescByItemId(int32_t id);
    static std::string GetItemSpitById(int32_t id);
    /// As the table writes them, a line for each.
    static std::vector<std::string> GetAttrListById(int32_t id);
    /// Those that are amounts, not percentages.
    static AttributeSums GetDiscriptionAttriById(int32_t id);
    /// A line for each of them; a bonus of 1/10,000ths of it follows where there is one.
    static std::string GetEquipAttriById(int32_t id, int32_t percen, const std::string& color1,
                                         const std::string& color2);
    static std::string GetEquipAttriByIdBank(int32_t id, int32_t percen);
    /// What a magic weapon's skill adds at a level.
    static std::string GetMagicSkillAttribStr(int32_t skillId, int32_t level);

    static void ReLoad();
};
