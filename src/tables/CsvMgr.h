#pragma once

#include <string>

/// Lines of table cells that declare the columns' types.
class CsvMgr
{
public:
    /// Replaces each reference to an enumeration, such as "RefEnum(cs:eSex,...)", by the enumeration's name, or by
    /// "string" when it names none.
    static std::string DealWithEnumType(const std::string& line);
};
