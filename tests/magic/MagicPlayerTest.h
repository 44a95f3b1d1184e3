/*
 * Puts goods and weapons into the records of a running server for the magic tests and steps the
 * game until the client knows of them.
 */
#pragma once

#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/ServerTest.h"

/// A player of level 20 with weapons whose records are called m1, m2 and so on. He carries 番天印 and has 混元伞.
class MagicPlayerTest : public ServerTest
{
protected:
    // Level, experience and aptitude are stored as texts. The id has to be new: with a known one
    // the wait ends at once, before the record has come.
    void GiveWeapon(const std::string& id, int32_t item, int32_t level, int32_t exp = 0, int32_t aptitude = 5) const
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                tagItemData weapon;
                weapon.id = id;
                weapon.modelId = item;
                weapon.count = 1;
                weapon.SetExtendAttr(ItemBag::Magic_Level, std::to_string(level));
                weapon.SetExtendAttr(ItemBag::Magic_Exp, std::to_string(exp));
                weapon.SetExtendAttr(ItemBag::Magic_Aptitude, std::to_string(aptitude));
                player.records.Set(DataSyn::USER_ITEM_BAG, id, weapon);
            });
        StepUntil([&] { return MagicUtil::GetMagicByID(id) != nullptr; });
    }
    // Waits for the exact sum, so nothing else may change the count of this item meanwhile.
    void Give(int32_t item, int32_t count) const
    {
        const int64_t before = MagicUtil::GetCostCountOwner(item);
        AtServer([&](LocalServer::Player& player) { player.Give(item, count); });
        StepUntil([&] { return MagicUtil::GetCostCountOwner(item) == before + count; });
    }
};
