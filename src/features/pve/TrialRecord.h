#pragma once

#include "items/ItemGainCfg.h"

#include <memory>
#include <optional>
#include <vector>

namespace CopyTrialService
{
class TrialData;
}

/// What the server tells of a daily trial: the tries left, how often they were bought back, and whether it was passed.
/// All windows share the record and change it in place.
using TrialRecord = std::shared_ptr<CopyTrialService::TrialData>;
using TrialRecords = std::vector<TrialRecord>;

/// The trial that the player comes for, when a list of item sources has led him here.
using TrialTarget = std::optional<ItemGainCfg::Trial>;
