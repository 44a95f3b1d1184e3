/*
 * Resolves the piece of equipment named in the step's row, both as a table row and as the player's
 * own record. Both look-ups start from the same id, written as text because the tables and records
 * are keyed that way. `Members` names the pair only if both succeed.
 */
#include "hero/bonds/FetterHeroAndFixEquip.h"

#include "engine/base/Log.h"
#include "equipment/FixEquipCfg.h"
#include "equipment/FixNormEquipDataItemHolder.h"
#include "hero/bonds/FettersHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"

#include <algorithm>

// Takes the first number above 0, so "602001,602002" gives 602001, and 0 stands for no piece.
int32_t FetterHeroAndFixEquip::FixEquipId() const
{
    const std::vector<int32_t> ids = FettersHelper::ParseStr2List(Cfg()->itemModelId);
    return ids.empty() ? 0 : ids.front();
}

std::shared_ptr<const FixEquipCfg> FetterHeroAndFixEquip::FixEquipCfg() const
{
    return FixEquipCfgHelper::Instance().GetCfg(std::to_string(FixEquipId()));
}

std::shared_ptr<const FixNormEquipDataItem> FetterHeroAndFixEquip::Norm() const
{
    const auto owner = GameData::Instance().GetRoleDataByModelId(Cfg()->heroModelID);
    if (!owner)
    {
        return nullptr;
    }
    const auto pieces = FixNormEquipDataItemHolder::Instance().getItemList(owner->UUID());
    const auto piece = std::ranges::find(pieces, std::to_string(FixEquipId()), &FixNormEquipDataItem::cfgId);
    return piece == pieces.end() ? nullptr : *piece;
}

std::vector<FetterMember> FetterHeroAndFixEquip::Members() const
{
    // Both are looked up before the test so that the log can tell which one is missing. A hero
    // whom the player lacks counts as a missing record too.
    const bool lacksRow = !FixEquipCfg();
    const bool lacksRecord = !Norm();
    if (lacksRow || lacksRecord)
    {
        engine::Log::Error("神器数据异常,配置为空:{0}；数据为空:{1}", lacksRow, lacksRecord);
        return {};
    }
    return {{FetterMember::Kind::Hero, Cfg()->heroModelID}, {FetterMember::Kind::FixEquip, FixEquipId()}};
}
