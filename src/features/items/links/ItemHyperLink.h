#pragma once

#include "items/links/IHyperLink.h"

/// An item, by its id in the tables.
class ItemHyperLink : public IHyperLink
{
public:
    std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const override;
    std::optional<ExtraInfo> Encode(const std::string& id) const override;
    void OnClickHandler(const std::string& id, const std::string& extraInfo) const override;
};
