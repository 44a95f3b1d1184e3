#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <memory>
#include <string>

/// The title that the player's fighting growth has earned.
struct QVUserFightingGrowthData
{
    std::string currentTitleKey; // its row in the table of titles

    const std::string& UserTitleID() const { return currentTitleKey; }
};
RECORD_FIELDS(QVUserFightingGrowthData, currentTitleKey)

class FightUpDataHolder : public PSingleton<FightUpDataHolder>
{
public:
    enum class FightUpEvent : int32_t
    {
        dataChanged, // with the record
    };

    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None until the server has sent it.
    std::shared_ptr<QVUserFightingGrowthData> Get() const { return m_holder.get(); }

private:
    SynDataSingleHolder<QVUserFightingGrowthData> m_holder;
};
ENUM_NAMES(FightUpDataHolder::FightUpEvent, dataChanged)
