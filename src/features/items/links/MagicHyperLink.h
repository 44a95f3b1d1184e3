#pragma once

#include "items/links/IHyperLink.h"

/// A magic weapon at its level: sent by the id of the player's own, received by its item's.
class MagicHyperLink : public IHyperLink
{
public:
    std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const override;
    std::optional<ExtraInfo> Encode(const std::string& id) const override;
    void OnClickHandler(const std::string& id, const std::string& extraInfo) const override;
};
