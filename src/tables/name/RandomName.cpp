/*
 * Joins a random family name with a random given name from the list for the sex. Each list is
 * split at its first use and then kept under its file name.
 */
#include "tables/name/RandomName.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "tables/TableText.h"
#include "util/StringUtils.h"

#include <map>
#include <vector>

namespace
{

constexpr int32_t Men = 1;

/// Names separated by "|", whatever the file's ending says. The first entry is a heading and never drawn.
std::string Draw(const std::string& file)
{
    std::vector<std::string>& names = TableText::Made<std::map<std::string, std::vector<std::string>>>()[file];
    if (names.empty())
    {
        names = StringUtils::Split(TableText::Read("Assets/Config/name/" + file).value_or(std::string()), '|');
    }
    if (names.size() < 2)
    {
        engine::Log::Error("no names in {}", file);
        // Emptied so that the next call reads the file again instead of keeping a useless list.
        names.clear();
        return {};
    }
    // Starting at 1 passes over the heading: "x|A|B" has three entries, of which A and B can be
    // drawn.
    return names[engine::Random::Instance().Range(1, static_cast<int32_t>(names.size()))];
}

} // namespace

std::string RandomName(int32_t sex)
{
    const std::string familyName = Draw("firstName.json");
    const std::string givenName = Draw(sex == Men ? "secondName_1.json" : "secondName_0.json");
    return familyName.empty() || givenName.empty() ? std::string() : familyName + givenName;
}
