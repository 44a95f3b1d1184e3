#pragma once

#include "items/links/IHyperLink.h"

/// A hero as his owner has him, by his template id.
class HeroHyperLink : public IHyperLink
{
public:
    std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const override;
    std::optional<ExtraInfo> Encode(const std::string& id) const override;
    void OnClickHandler(const std::string& id, const std::string& extraInfo) const override;
};
