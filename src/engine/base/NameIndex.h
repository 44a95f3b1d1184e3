#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Finds the place of a name in a list, with or without regard to the case of Latin letters.
class NameIndex
{
public:
    NameIndex() = default;
    explicit NameIndex(const std::vector<std::string>& names);
    std::optional<uint32_t> Find(std::string_view name) const;
    /// Of several that match, the first of the list.
    std::optional<uint32_t> FindAnyCase(std::string_view name) const;

private:
    struct Entry
    {
        std::string name;
        uint32_t place;
    };
    std::vector<Entry>::const_iterator FirstAnyCase(std::string_view name) const;
    std::vector<Entry> m_sorted;
};

/// Whether two names are equal but for the case of Latin letters.
bool EqualAnyCase(std::string_view a, std::string_view b);

/// Names in the source, as ENUM_NAMES and RECORD_FIELDS spell them.
namespace SourceNames
{
/// Splits "a, b, c_" into its names; a trailing underscore, there to avoid a keyword or macro, is dropped.
std::vector<std::string> Split(std::string_view list);
/// The last part of a name like "Outer::Inner".
std::string_view Short(std::string_view qualified);
} // namespace SourceNames
