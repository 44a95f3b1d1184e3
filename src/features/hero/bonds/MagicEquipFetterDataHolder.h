#pragma once

#include "core/PSingleton.h"
#include "hero/bonds/FetterTables.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

/// The present steps of the player's bonds with magic weapons and with heroes' own equipment.
struct SynMagicEquipFetterData
{
    std::string id;
    std::vector<int32_t> fetterIDs;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(SynMagicEquipFetterData, id, fetterIDs)

/// Notes what opens or rises, for the hero panel.
class MagicEquipFetterDataHolder : public PSingleton<MagicEquipFetterDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    /// The present step of a bond, by FetterMagicEquipConditionCfg::DictKey; nothing for one that isn't open.
    std::optional<int32_t> ActiveStep(FetterMagicEquipCfgType type, const std::string& bond) const;

private:
    using Steps = std::vector<int32_t>;
    Steps Held();
    void ResetFetterDict(const Steps& steps);
    static void NoteChange(const Steps& before, const Steps& now);

    SynDataListHolder<SynMagicEquipFetterData> dataListHolder;
    std::map<std::pair<FetterMagicEquipCfgType, std::string>, int32_t> m_activeSteps;
    bool isFirstInitFinish = false;
};
