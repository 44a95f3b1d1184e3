#pragma once

#include "platform/log/LogInterface.h"
#include "util/RecordFields.h"

#include <optional>
#include <string>

/// The first picture of the game was shown.
struct ModelFirstLogoLog : LogInterface
{
    std::string printTime;
    std::string logName = "dynamic_4";
    std::string topicId = "368";
    std::string platform = "5";
    std::string versionNo;
    std::optional<std::string> netType;

    void init() override;
    /// A line of 28 fields.
    std::string getLogValue() override;
};
RECORD_FIELDS(ModelFirstLogoLog, printTime, logName, topicId, platform, versionNo, netType)
