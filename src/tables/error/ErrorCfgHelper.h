#pragma once

#include "tables/ICfgHelper.h"

struct ErrorCfg
{
    std::string chinese;
};
RECORD_FIELDS(ErrorCfg, chinese)

/// What the player reads when the server answers with a result code (ErrorService::ErrorType), by that code.
class ErrorCfgHelper : public ICfgHelper<ErrorCfgHelper, ErrorCfg>
{
public:
    void ReLoad() override;
};
