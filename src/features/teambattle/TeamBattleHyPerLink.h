#pragma once

#include "items/links/IHyperLink.h"

/// An invitation into a team, by the team's id.
class TeamBattleHyPerLink : public IHyperLink
{
public:
    std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const override;
    std::optional<ExtraInfo> Encode(const std::string& id) const override;
    void OnClickHandler(const std::string& id, const std::string& extraInfo) const override;
};
