// Gives the package that is built next its channel and version: set_version android 1,2,3,4 [TABLE]
//
// The version service that belongs to it is a setting, see settings/.

#include "engine/assets/Files.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <cstdio>
#include <fmt/format.h>

namespace
{

struct Channel
{
    std::string_view code; // as the version service knows it
    std::string_view name;
};
constexpr Channel Channels[] = {
    {"ios", "iOS渠道"},   {"android", "Android渠道"}, {"banshu", "BanShu渠道"},
    {"test", "Test渠道"}, {"zhougeng", "周更渠道"},   {"GooglePlay", "GooglePlay渠道"},
};

bool IsVersion(const std::string& text)
{
    const std::vector<std::string> numbers = StringUtils::Split(text, ',');
    return numbers.size() == 4 &&
           std::ranges::all_of(numbers, [](const std::string& number) { return TryParseInt(number).has_value(); });
}

int Explain()
{
    std::fputs("set_version CHANNEL MAIN,SUB,THIRD,PATCH [TABLE]\n", stderr);
    for (const Channel& channel : Channels)
    {
        fmt::print(stderr, "  {:<12}{}\n", channel.code, channel.name);
    }
    return 2;
}

} // namespace

int main(int count, char** arguments)
{
    const std::vector<std::string> given(arguments + 1, arguments + count);
    if (given.size() < 2 || !std::ranges::count(Channels, given[0], &Channel::code) || !IsVersion(given[1]))
    {
        return Explain();
    }
    const std::string table = given.size() > 2 ? given[2] : "content/Assets/Config/VersionInfo/VersionInfo.csv";
    const std::string text = fmt::format("key,remarks,channel,main,sub,third,patch\nRes,,{},{}\n", given[0], given[1]);
    const std::string fault = engine::Files::Write(table, text);
    std::fputs(fault.c_str(), stderr);
    return fault.empty() ? 0 : 1;
}
