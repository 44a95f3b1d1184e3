#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <memory>

/// What all of the player's heroes come to.
struct QVUserHeroGlobalData
{
    int32_t fightingTeam = 0; // fighting power of those in the lineup
    int32_t startAll = 0;     // stars
    int32_t fightingAll = 0;
    bool openCardEvaluation = false; // players may rate heroes
};
RECORD_FIELDS(QVUserHeroGlobalData, fightingTeam, startAll, fightingAll, openCardEvaluation)

class QVUserHeroGlobalDataHolder : public PSingleton<QVUserHeroGlobalDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record) { return m_holder.Syn(record); }
    /// None until the server has sent it.
    std::shared_ptr<QVUserHeroGlobalData> Get() const { return m_holder.get(); }

private:
    SynDataSingleHolder<QVUserHeroGlobalData> m_holder;
};
