/*
 * Decides what a place for equipment shows. UpdateState first deals with unknown pieces, heroes
 * the player lacks and pieces already worn; StateFor then judges by level, bag and recipes. Only
 * when that leaves something missing does UpdateState ask whether it can be got.
 */
#include "equipment/EquipIconData.h"

#include "equipment/ComposeMgr.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"

EquipIconData::EquipIconData(int32_t equipId, int32_t slot, const std::string& templateId)
    : roleId(templateId), id(equipId), equipIndex(slot)
{
    UpdateState();
}

// Takes the state as given and asks neither tables nor role.
EquipIconData::EquipIconData(int32_t equipId, int32_t slot, EquipItemState state)
    : state(state), id(equipId), equipIndex(slot)
{
}

void EquipIconData::UpdateState()
{
    if (!ItemCfgHelper::getHeroEquipCfg(id))
    {
        state = EquipItemState::None;
        GameUtil::ConfigErrorLog("HeroEquipCfg不存在id为" + std::to_string(id) + "的数据", true);
        return;
    }
    const auto role = GameData::Instance().GetHeroByTempId(roleId);
    // Without the hero there is nothing to judge by, so the state stays as it was: None for a new
    // icon.
    if (!role)
    {
        return;
    }
    if (const auto worn = role->GetEquipCopyByModelID(id))
    {
        state = EquipItemState::On;
        attachLevel = worn->level;
        return;
    }
    if (state == EquipItemState::On)
    {
        return;
    }
    state = StateFor(*role, id);
    const bool isMissing = state == EquipItemState::NotEnoughCompose || state == EquipItemState::NotEnough;
    if (isMissing && ComposeMgr::CheckEquipAvailable(id, 1))
    {
        state = EquipItemState::MateAvailable;
    }
}

EquipItemState EquipIconData::StateFor(const tagRoleData& role, int32_t equipId)
{
    const auto row = ItemCfgHelper::getHeroEquipCfg(equipId);
    if (!row)
    {
        return EquipItemState::None;
    }
    if (role.IsHaveEquip(equipId))
    {
        return EquipItemState::On;
    }
    const bool isHighEnough = role.Level() >= row->level;
    // A finished piece in the bag goes before making one. For a role of level 20 and a piece for
    // level 30, it gives Gray_CanWear, whatever the recipe says.
    if (GameData::Instance().GetItemCountByModelId(equipId) > 0)
    {
        return isHighEnough ? EquipItemState::Green_CanWear : EquipItemState::Gray_CanWear;
    }
    switch (ComposeMgr::CheckComposeRecursion(equipId))
    {
    case ComposeState::Enough:
        return isHighEnough ? EquipItemState::Green_CanCompose : EquipItemState::Gray_CanCompose;
    case ComposeState::NotEnough:
        return EquipItemState::NotEnoughCompose;
    default:
        return EquipItemState::NotEnough;
    }
}
