#pragma once

#include "tables/pve/PveTables.h"

#include <cstdint>
#include <string>
#include <vector>

/// The entries to battle modes, and the trials with their difficulties.
class CopyInfoCfgHelper
{
public:
    static const CopyInfoCfgHelper& Instance();

    using Entries = std::vector<CONFIG_pve::copyEntry::Pointer>;
    using Trials = std::vector<CONFIG_pve::copyInfo::Pointer>;

    // By level type, whatever their place on the screen is.

    Entries GetPVECopyEntryList() const;
    Entries GetPVPCopyEntryList() const;

    /// None when there is no such trial or difficulty.
    CONFIG_pve::copyInfo::Pointer GetCopyInfoCfg(int32_t id) const;
    CONFIG_pve::copyLevel::Pointer GetcopyLevel(const std::string& degreeId) const;
    /// Those of a level type, in the order of the table.
    Trials GetCopyInfoByType(int32_t type) const;
};
