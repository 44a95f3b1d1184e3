#pragma once

#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>

enum class FontDirection : int32_t
{
    Horizotal,
    Vertical,
};
ENUM_NAMES(FontDirection, Horizotal, Vertical)

/// A line of a story's text: what it says and where.
struct TextInfo
{
    FontDirection fontDirection = FontDirection::Horizotal;
    int32_t px = 0;
    int32_t py = 0;
    int32_t pz = 0;
    std::string text;
};
RECORD_FIELDS(TextInfo, fontDirection, px, py, pz, text)
