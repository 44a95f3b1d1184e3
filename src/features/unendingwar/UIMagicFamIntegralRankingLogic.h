#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

/// A place in the ranking by integral.
struct MagicSecretExtenInfo
{
    std::string userId;
    int32_t totalScore = 0;
    std::string userName;
    int32_t level = 0;
    std::string headImage;
    int32_t job = 0;
    std::string title;
};
RECORD_FIELDS(MagicSecretExtenInfo, userId, totalScore, userName, level, headImage, job, title)

/// The ranking by integral.
class UIMagicFamIntegralRankingLogic
{
public:
    /// The best first.
    static void Show(const std::vector<MagicSecretExtenInfo>& infos);
};
