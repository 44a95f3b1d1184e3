/*
 * Resolves symbolic texts with a TextKey fallback, and colours fashion names by rank.
 */
#include "fashion/FashionTexts.h"

#include "items/BaseQualityInfo.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/fashion/FashionTables.h"
#include "util/CodeText.h"

std::string FashionTexts::Get(const std::string& name, TextKey byDefault)
{
    return CONFIG_chineseString::ChineseString::GetWithDefault(name, Text(byDefault));
}

std::string FashionTexts::NameOf(const CONFIG_fashion::FashionCommonCfg& fashion)
{
    // The colour code opens the markup and "[-]" ends it, so text appended after the name isn't
    // tinted.
    return BaseQualityInfo::Instance(fashion.rank, QualityInfoType::COMMON).GetColor() + fashion.name + "[-]";
}
