/*
 * Makes chat links for heroes. Encode packs the player's own hero into numbered values, Decode
 * turns what arrived into mark-up, and OnClickHandler unpacks the values for the tips. The keys, 0
 * for level, 1 for quality, 2 for stars and 3 for fighting, must stay the same in Encode and
 * OnClickHandler.
 */
#include "items/links/HeroHyperLink.h"

#include "playerdata/GameData.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagRoleData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/CommonTipsLogic.h"

#include <fmt/format.h>

using CONFIG_role::RoleCfg;

std::optional<IHyperLink::Link> HeroHyperLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    const auto row = RoleCfg::GetByKey(id);
    return row ? HyperLinkConst::MakeLink(ChatService::Hero, id, extraInfo, row->name) : std::nullopt;
}

std::optional<ExtraInfo> HeroHyperLink::Encode(const std::string& id) const
{
    const auto row = RoleCfg::GetByKey(id);
    // Stays null for an unknown id as well as for a hero that the player doesn't have.
    const auto hero = row ? GameData::Instance().GetRoleDataByModelId(row->modelId) : nullptr;
    if (!hero)
    {
        return std::nullopt;
    }
    // Level 30, quality 5, 4 stars and fighting 1200 give "0:30;1:5;2:4;3:1200".
    return ExtraInfo{id, fmt::format("0:{};1:{};2:{};3:{}", hero->Level(), hero->QualityId(), hero->StarLevel(),
                                     hero->Attributes()->fighting)};
}

void HeroHyperLink::OnClickHandler(const std::string& id, const std::string& extraInfo) const
{
    const auto row = RoleCfg::GetByKey(id);
    const auto values = HyperLinkConst::ReadExtraInfo(extraInfo);
    // A missing key reads as 0 and passes, but "0:-1" or "2:x" stops the whole click.
    const auto level = HyperLinkConst::ReadNumber(values, "0");
    const auto star = HyperLinkConst::ReadNumber(values, "2");
    const auto fight = HyperLinkConst::ReadNumber(values, "3");
    if (!row || extraInfo.empty() || !level || !star || !fight)
    {
        return;
    }
    const auto quality = values.find("1");
    CommonTipsLogic::ShowHyperCommonTipsView({.id = std::to_string(row->modelId),
                                              .level = *level,
                                              .qualityId = quality == values.end() ? "" : quality->second,
                                              .star = *star,
                                              .fight = *fight});
}
