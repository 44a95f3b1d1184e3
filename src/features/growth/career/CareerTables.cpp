/*
 * Splits packed text columns of the career table into usable values, and finds rows by sex and
 * career or by waiting time.
 */
#include "growth/career/CareerTables.h"

#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

std::vector<float> CareerCfg::Percents() const
{
    std::vector<float> shares;
    for (const std::string& share : StringUtils::Split(percent, '_'))
    {
        shares.push_back(ParseFloat(share));
    }
    return shares;
}

std::vector<std::pair<std::string, std::string>> CareerCfg::GetGoodDesc() const
{
    std::vector<std::pair<std::string, std::string>> strengths;
    for (const std::string& strength : StringUtils::Split(goodDesc, '_'))
    {
        const size_t colon = strength.find(':');
        // Only the first colon splits, so a:b:c gives a and b:c; without one the whole text is the
        // first half.
        strengths.emplace_back(strength.substr(0, colon),
                               colon == std::string::npos ? std::string() : strength.substr(colon + 1));
    }
    return strengths;
}

void CareerCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_CareerCfg);
}

CareerCfgHelper::Pointer CareerCfgHelper::Get(eSex sex, eCareerType career)
{
    // Sex 1 with career 3 is looked up as 1_3.
    return Instance().GetCfg(std::to_string(static_cast<int32_t>(sex)) + "_" +
                             std::to_string(static_cast<int32_t>(career)));
}

void ChangeRoleInfoCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ChangeRoleInfoCfg);
}

ChangeRoleInfoCfgHelper::Pointer ChangeRoleInfoCfgHelper::Find(const std::vector<Pointer>& rows, int32_t minutes)
{
    Pointer best;
    for (const Pointer& row : rows)
    {
        // The largest time not above minutes wins, whatever the order of the rows: with 1, 60 and
        // 600, 90 minutes give 60. Times below 1 are ignored, so 0 minutes give null.
        if (row->time >= 1 && row->time <= minutes && (!best || row->time > best->time))
        {
            best = row;
        }
    }
    return best;
}
