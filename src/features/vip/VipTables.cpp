/*
 * Loads the VIP level table and answers questions about it, by level or in reverse from a
 * privilege to the level that opens it. Columns ties each ePrivilegeDef to a field of the row by
 * position, so its order must follow the enum's values. The colour helpers turn a row's
 * description into coloured lines for the views.
 */
#include "vip/VipTables.h"

#include "core/ErrorBox.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <array>
#include <boost/algorithm/string/replace.hpp>

namespace
{

/// By ePrivilegeDef.
constexpr std::array Columns = {
    &PrivilegeCfg::powerCount,
    &PrivilegeCfg::moneyCount,
    &PrivilegeCfg::copyCount,
    &PrivilegeCfg::mopupCount,
    &PrivilegeCfg::sportBuyCount,
    &PrivilegeCfg::skillPointCount,
    &PrivilegeCfg::expeditionCount,
    &PrivilegeCfg::goldMopupOpen,
    &PrivilegeCfg::buySkillPointOpen,
    &PrivilegeCfg::peakSportResetCDOpen,
    &PrivilegeCfg::onekeyMopupTenOpen,
    &PrivilegeCfg::onekeyAddSpiritOpen,
    &PrivilegeCfg::everSpecialStore1Open,
    &PrivilegeCfg::everSpecialStore2Open,
    &PrivilegeCfg::thirdChestsOpen,
    &PrivilegeCfg::arenaResetCDOpen,
    &PrivilegeCfg::arenaResetTimes,
    &PrivilegeCfg::peakArenaResetTimes,
    &PrivilegeCfg::trial1CopyResetTimes,
    &PrivilegeCfg::trial2CopyResetTimes,
    &PrivilegeCfg::warfareCopyResetTimes,
    &PrivilegeCfg::copyCelestal,
    &PrivilegeCfg::towerResetTime,
    &PrivilegeCfg::battleTowerResetTimes,
    &PrivilegeCfg::secretCopyCount,
    &PrivilegeCfg::fashionBuyOpen,
    &PrivilegeCfg::resignOpen,
};

} // namespace

PrivilegeColorPattern::PrivilegeColorPattern(std::string_view pattern)
{
    // "aa_bb" gives aa as the normal colour and bb as the highlight; "aa" alone serves as both.
    const std::vector<std::string> colors = StringUtils::Split(std::string(pattern), '_');
    colorNormal = colors.empty() ? std::string() : colors[0];
    colorHightLight = colors.size() > 1 ? colors[1] : colorNormal;
}

std::string PrivilegeCfg::DescWithColor(const PrivilegeColorPattern& pat) const
{
    // With the colours ffffff and ffcc00, a text such as "[c1]Up to [c2]5" becomes "[ffffff]Up to
    // [ffcc00]5".
    const std::string text = boost::replace_all_copy(desc, "c1", pat.colorNormal);
    return boost::replace_all_copy(text, "c2", pat.colorHightLight);
}

std::vector<std::string> PrivilegeCfg::SpritDescWithColor(const PrivilegeColorPattern& pat) const
{
    // The same '_' separates lines here and colours in a pattern, so colours taken from a pattern
    // string contain none and can't break a line in two.
    return StringUtils::Split(DescWithColor(pat), '_');
}

VipCfgHelper& VipCfgHelper::Instance()
{
    return TableText::Made<VipCfgHelper>();
}

void VipCfgHelper::ReLoad()
{
    m_PrivilegeCfgMap = CfgCsvHelper::load<PrivilegeCfg, int32_t>(ConfigMgr::Instance().m_PrivilegeCfg, "vip");
}

VipCfgHelper::Pointer VipCfgHelper::GetCfg(int32_t vip) const
{
    Pointer row = m_PrivilegeCfgMap.Find(vip);
    if (!row)
    {
        // The error is reported, but the caller still gets the empty pointer and has to test it.
        GameUtil::ShowError("vip为" + std::to_string(vip) + "等级的配置表错误");
    }
    return row;
}

VipCfgHelper::Pointer VipCfgHelper::GetCfgByString(const std::string& vip) const
{
    return GetCfg(ParseInt(vip));
}

int32_t VipCfgHelper::GetPrivilege(int32_t vip, ePrivilegeDef def) const
{
    const Pointer row = GetCfg(vip);
    const auto column = static_cast<size_t>(def);
    // A missing row or a type beyond the columns gives 0. A negative type becomes a huge index in
    // the cast and fails the same test.
    return row && column < Columns.size() ? (*row).*Columns[column] : 0;
}

int32_t VipCfgHelper::GetVipOpenFun(ePrivilegeDef type) const
{
    const auto levels = GetPrivilegeCfgList();
    // The list is in ascending order, so the first hit is the lowest level. Only a value of
    // exactly 1 counts as open; a count of 3 doesn't match. With no such level the result is -1.
    const auto first =
        std::ranges::find_if(levels, [&](const Pointer& row) { return GetPrivilege(row->vip, type) == 1; });
    return first != levels.end() ? (*first)->vip : -1;
}

int32_t VipCfgHelper::GetVipOfBattleRate(int32_t rate) const
{
    const auto levels = GetPrivilegeCfgList();
    // The rate must match exactly, and with no match the result is 0, not -1 as in GetVipOpenFun.
    const auto first = std::ranges::find(levels, rate, &PrivilegeCfg::battleRate);
    return first != levels.end() ? (*first)->vip : 0;
}

std::vector<VipCfgHelper::Pointer> VipCfgHelper::GetPrivilegeCfgList() const
{
    std::vector<Pointer> levels = m_PrivilegeCfgMap.ToList();
    // Both searches for a lowest level rely on this order.
    std::ranges::sort(levels, {}, &PrivilegeCfg::vip);
    return levels;
}

VipCfgHelper::Pointer VipCfgHelper::GetMaxVipCfg() const
{
    // This takes the levels to run from 0 without gaps: 16 rows mean that the highest is level 15.
    // It asks the map directly, so a miss shows no error as GetCfg would.
    return m_PrivilegeCfgMap.Find(static_cast<int32_t>(m_PrivilegeCfgMap.size()) - 1);
}
