#pragma once

#include "tables/ICfgHelper.h"

struct CodeChineseCfg
{
    std::string text;
};
RECORD_FIELDS(CodeChineseCfg, text)

/// The texts that the code asks for: Text(TextKey::ChestIsTaken).
class CodeChineseHelper : public ICfgHelper<CodeChineseHelper, CodeChineseCfg>
{
public:
    /// The text of a key; an empty one, and a line in the log, when the key is missing.
    static std::string Text(std::string_view key);
    void ReLoad() override;
};
