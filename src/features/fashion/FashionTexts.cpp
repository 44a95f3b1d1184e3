#include "fashion/FashionTexts.h"

#include "items/BaseQualityInfo.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/fashion/FashionTables.h"

std::string FashionTexts::Get(const std::string& name, std::string_view defaultKey)
{
    return CONFIG_chineseString::ChineseString::GetWithDefault(name, CodeChineseHelper::Text(defaultKey));
}

std::string FashionTexts::NameOf(const CONFIG_fashion::FashionCommonCfg& fashion)
{
    return BaseQualityInfo::Instance(fashion.rank, QualityInfoType::COMMON).GetColor() + fashion.name + "[-]";
}
