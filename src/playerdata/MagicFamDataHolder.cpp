#include "playerdata/MagicFamDataHolder.h"

#include "util/Numbers.h"

std::shared_ptr<const UserMagicSecretData> MagicFamDataHolder::getFirstData() const
{
    const auto& records = m_records.getItemList();
    return records.empty() ? nullptr : records.front();
}

int32_t MagicFamDataHolder::getTotalIntegral() const
{
    constexpr double ShareOfHistory = 0.08;
    const auto player = getFirstData();
    return player ? player->todayScore + ToInt(player->historyScore * ShareOfHistory) : 0;
}
