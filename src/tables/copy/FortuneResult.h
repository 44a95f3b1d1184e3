#pragma once

#include "tables/GeneratedTable.h"

/// How the gold of a fortune level is graded, by its level id.
struct FortuneResult : GeneratedTable<FortuneResult>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/copy/FortuneResult.csv", .capacity = 9, .runsSharedAction = false};
    std::string id;
    std::string percent; // "0|59|1|60|89|2|90|-1|3": from, to and picture of each grade; no upper bound below 0
    int32_t max = 0;     // the gold that makes 100 percent
    std::string image;   // "grade_c|grade_b|grade_a"
};
RECORD_FIELDS(FortuneResult, id, percent, max, image)
