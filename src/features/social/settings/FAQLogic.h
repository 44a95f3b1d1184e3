/*
 * Declares the reader of the FAQ table and the one shared object that opens the view and filters
 * questions by a type number such as TYPE_HERO, 2.
 */
#pragma once

#include "tables/FAQ/faq.h"

#include <cstdint>
#include <vector>

class UIFAQView;

struct FAQHelper
{
    static std::vector<CONFIG_FAQ::faq::Pointer> GetFAQList();
};

/// Frequent questions and their answers, by what they are about.
class FAQLogic
{
public:
    static constexpr int32_t TYPE_HOT = 1;
    static constexpr int32_t TYPE_HERO = 2;
    static constexpr int32_t TYPE_PLAY = 3;
    static constexpr int32_t TYPE_EQUIPMENT = 4;

    static FAQLogic& GetInstance();

    UIFAQView* Show();
    std::vector<CONFIG_FAQ::faq::Pointer> FilterFAQByType(int32_t type) const;
};
