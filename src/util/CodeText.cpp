/*
 * Looks up texts by key through one exchangeable function.
 */
#include "util/CodeText.h"

#include <utility>

namespace CodeText
{

static std::function<std::string(std::string_view)>& TheSource()
{
    static std::function<std::string(std::string_view)> source;
    return source;
}

void SetSource(std::function<std::string(std::string_view)> source)
{
    TheSource() = std::move(source);
}

} // namespace CodeText

std::string Text(TextKey key)
{
    const auto& source = CodeText::TheSource();
    // The source gets the key's number as decimal text. Until SetSource has run, every text is
    // empty.
    return source ? source(std::to_string(static_cast<int32_t>(key))) : std::string();
}
