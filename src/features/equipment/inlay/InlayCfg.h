#pragma once

#include "tables/ICfgHelper.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// What a role's gems can do for him besides their own attributes.
struct InlayExtra
{
    int32_t num = 0;                // so many gems ...
    std::vector<int32_t> levels;    // ... of at least one of these levels
    std::vector<std::string> value; // bring this, level by level

    struct Tier
    {
        bool enoughtGetExtraAttr = false;
        int32_t quality = 0; // the gems' level
        std::string value;
    };
    /// The highest that is reached; the first one when none is.
    Tier GetExtraAttr(const std::vector<int32_t>& gemLevels) const;
};

/// The places for gems that a role has, by his model id.
struct InlayCfg
{
    std::string roleId;
    std::string openLv; // the role's level at which each place opens
    std::string prior;  // kinds of gems, the one that suits him best first
    int32_t extraNum1 = 0;
    std::string extraLv1;
    std::string extraValue1;
    std::string attrDesc1;
    int32_t extraNum2 = 0;
    std::string extraLv2;
    std::string extraValue2;
    std::string attrDesc2;
    int32_t extraNum3 = 0;
    std::string extraLv3;
    std::string extraValue3;
    std::string attrDesc3;

    /// 0 for a place that the row lacks.
    int32_t OpenLevelOf(int32_t place) const;
    std::array<InlayExtra, 3> Extras() const;
};
RECORD_FIELDS(InlayCfg, roleId, openLv, prior, extraNum1, extraLv1, extraValue1, attrDesc1, extraNum2, extraLv2,
              extraValue2, attrDesc2, extraNum3, extraLv3, extraValue3, attrDesc3)

class InlayCfgHelper : public ICfgHelper<InlayCfgHelper, InlayCfg>
{
public:
    void ReLoad() override;
    std::shared_ptr<const InlayCfg> GetConfig(int32_t modelId) const { return GetCfg(std::to_string(modelId)); }
};

/// The rules for gems.
namespace InlayMgr
{
inline constexpr int32_t Places = 6;

/// Open from the start where the table knows nothing of the role.
int32_t getOpenLv(int32_t modelId, int32_t place);
bool IsOpen(int32_t modelId, int32_t place, int32_t level);
/// The first of a gem's attributes.
std::string getAttrValueDes(int32_t gem);
/// The numbers of "3_10".
std::vector<int32_t> getValueToList(const std::string& values);
} // namespace InlayMgr
