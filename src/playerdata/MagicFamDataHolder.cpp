/*
 * Reads the player's score from the first synced record, with null or 0 while the list is empty.
 */
#include "playerdata/MagicFamDataHolder.h"

#include "util/Numbers.h"

int32_t UserMagicSecretData::TotalIntegral() const
{
    // A history of 100 and 50 today give 50 + 8 = 58.
    constexpr double ShareOfHistory = 0.08;
    return todayScore + ToInt(historyScore * ShareOfHistory);
}

std::shared_ptr<const UserMagicSecretData> MagicFamDataHolder::getFirstData() const
{
    const auto& records = m_records.getItemList();
    return records.empty() ? nullptr : records.front();
}

int32_t MagicFamDataHolder::getTotalIntegral() const
{
    const auto player = getFirstData();
    return player ? player->TotalIntegral() : 0;
}
