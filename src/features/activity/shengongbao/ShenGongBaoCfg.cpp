/*
 * Finds the items that a step of the ladder gives. The lookup by id ends in the overload for a
 * row, so both read the gift the same way.
 */
#include "activity/shengongbao/ShenGongBaoCfg.h"

#include "activity/centre/ActivityReward.h"
#include "core/GameDebug.h"

std::vector<TagItemInfo> ShenGongBaoSubCfgHelper::GetCfgReward(const std::string& cfgId) const
{
    const Pointer row = GetCfg(cfgId);
    if (!row)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "ShenGongBaoSubCfg 中不存在id为{0}的配置", cfgId);
        return {};
    }
    return GetCfgReward(*row);
}

std::vector<TagItemInfo> ShenGongBaoSubCfgHelper::GetCfgReward(const ShenGongBaoSubCfg& curCfg)
{
    return ActivityReward::ItemsOfGift(curCfg.awardGift);
}
