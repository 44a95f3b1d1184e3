#pragma once

namespace FightGrowth
{

class UpgradeFightingTitleResponse;
class UpgradeItemRequired;
class UserFightingGrowthSynData;
class UserFightingGrowthWaySynData;

// The fight-up views only read: they get the messages under these names.
using IUpgradeFightingTitleResponse = const UpgradeFightingTitleResponse;
using IUpgradeItemRequired = const UpgradeItemRequired;
using IUserFightingGrowthWaySynData = const UserFightingGrowthWaySynData;
using IFightUpProgress = IUserFightingGrowthWaySynData;
using IUserFightingGrowthSynData = const UserFightingGrowthSynData;

} // namespace FightGrowth
