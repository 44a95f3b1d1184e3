#pragma once

#include "tables/ICfgHelper.h"

#include <optional>
#include <string>

struct VersionConfig
{
    std::string value;
};
RECORD_FIELDS(VersionConfig, value)

/// Values that belong to this set of design tables; "version" is the one that the server compares with its own.
class VersionConfigHelper : public ICfgHelper<VersionConfigHelper, VersionConfig>
{
public:
    static std::optional<std::string> GetVersionValueById(std::string_view id);
    void ReLoad() override;
};
