#include "util/CodeText.h"

#include <utility>

namespace CodeText
{

static std::function<std::string(std::string_view)>& TheSource()
{
    static std::function<std::string(std::string_view)> source;
    return source;
}

std::string Get(std::string_view key)
{
    return TheSource() ? TheSource()(key) : std::string();
}

void SetSource(std::function<std::string(std::string_view)> source)
{
    TheSource() = std::move(source);
}

} // namespace CodeText
