#pragma once

#include "items/links/IHyperLink.h"

/// A call for help with a realm, by the realm's id. Only the server puts it into the chat.
class GroupSecretHyperLink : public IHyperLink
{
public:
    // Of its extra information.
    static constexpr const char* cfgIdKey = "0";
    static constexpr const char* timeKey = "1"; // when the realm began

    std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const override;
    std::optional<ExtraInfo> Encode(const std::string& id) const override;
    void OnClickHandler(const std::string& id, const std::string& extraInfo) const override;
};
