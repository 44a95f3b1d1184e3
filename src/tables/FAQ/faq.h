#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_FAQ
{

/// A question and its answer.
struct faq : GeneratedTable<faq>
{
    static constexpr TableInfo Info{.path = "Assets/Config/FAQ/faq.csv", .capacity = 9, .remarks = "remarks"};
    std::string key;
    std::string id;
    int32_t FAQType = 0; // the tab: 1 hot questions, 2 heroes, 3 game systems, 4 equipment
    std::string Ask;
    std::string Answer;
};
RECORD_FIELDS(faq, key, id, FAQType, Ask, Answer)

} // namespace CONFIG_FAQ
