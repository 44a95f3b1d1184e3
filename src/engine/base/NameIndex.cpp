/*
 * Finds the list position of a name by binary search, and cuts written lists and qualified names
 * into plain names. The index sorts its entries without regard to case, each with the position it
 * had in the list. Both lookups jump to the start of the run of names that are equal but for case;
 * one takes the first of the run, the other walks it for an exact match.
 */
#include "engine/base/NameIndex.h"

#include <algorithm>

namespace
{

// Changes ASCII letters only; other bytes, such as those of UTF-8 letters, stay as they are.
char Lower(char c)
{
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
}

bool LessAnyCase(std::string_view a, std::string_view b)
{
    return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(),
                                        [](char x, char y) { return Lower(x) < Lower(y); });
}

} // namespace

bool EqualAnyCase(std::string_view a, std::string_view b)
{
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) { return Lower(x) == Lower(y); });
}

NameIndex::NameIndex(const std::vector<std::string>& names)
{
    for (const std::string& name : names)
    {
        m_sorted.push_back({name, static_cast<uint32_t>(m_sorted.size())});
    }
    // Stable, so that names differing only in case keep the order of the list: Red, blue, RED
    // becomes blue (1), Red (0), RED (2), and FindAnyCase("red") gives 0.
    std::stable_sort(m_sorted.begin(), m_sorted.end(),
                     [](const Entry& a, const Entry& b) { return LessAnyCase(a.name, b.name); });
}

std::vector<NameIndex::Entry>::const_iterator NameIndex::FirstAnyCase(std::string_view name) const
{
    // Without a match this is the next greater name or the end, so callers compare once more.
    return std::lower_bound(m_sorted.begin(), m_sorted.end(), name,
                            [](const Entry& entry, std::string_view n) { return LessAnyCase(entry.name, n); });
}

std::optional<uint32_t> NameIndex::FindAnyCase(std::string_view name) const
{
    const auto found = FirstAnyCase(name);
    return found != m_sorted.end() && EqualAnyCase(found->name, name) ? std::optional(found->place) : std::nullopt;
}

std::optional<uint32_t> NameIndex::Find(std::string_view name) const
{
    for (auto found = FirstAnyCase(name); found != m_sorted.end() && EqualAnyCase(found->name, name); ++found)
    {
        if (found->name == name)
        {
            return found->place;
        }
    }
    return std::nullopt;
}

std::vector<std::string> SourceNames::Split(std::string_view list)
{
    constexpr std::string_view Blanks = " \t\n";
    std::vector<std::string> names;
    while (!list.empty())
    {
        const size_t comma = std::min(list.find(','), list.size());
        std::string_view name = list.substr(0, comma);
        list.remove_prefix(std::min(comma + 1, list.size()));
        name.remove_prefix(std::min(name.find_first_not_of(Blanks), name.size()));
        name = name.substr(0, name.find_last_not_of(Blanks) + 1);
        if (name.ends_with('_'))
        {
            name.remove_suffix(1);
        }
        // Empty names are kept: "a,,b" gives three, while "a," gives one, since nothing is left
        // after its comma.
        names.emplace_back(name);
    }
    return names;
}

std::string_view SourceNames::Short(std::string_view qualified)
{
    const size_t colon = qualified.rfind(':');
    return colon == std::string_view::npos ? qualified : qualified.substr(colon + 1);
}
