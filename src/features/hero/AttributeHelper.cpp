/*
 * Fills a record from a cell of named attributes, turning each name into a table id and that id
 * into a field.
 */
#include "hero/AttributeHelper.h"

#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "util/FieldTypeHelper.h"

using CONFIG_AttributeLanguage::AttributeLanguageCfg;

void AttributeHelper::FillFields(const RecordType& type, void* record, std::string_view text)
{
    for (const std::string_view entry : SplitCell(text, ';'))
    {
        const std::vector<std::string_view> parts = SplitCell(entry, '_');
        // An entry without '_' has one part and skips the lookup, so parts[1] exists whenever a
        // field is found.
        const auto row =
            parts.size() < 2 ? nullptr : AttributeLanguageCfg::GetCfgByChineseName(std::string(parts.front()));
        if (const RecordField* field = row ? type.Find(row->id) : nullptr)
        {
            FieldTypeHelper::SetFromCell(*field, record, parts[1]);
        }
    }
}
