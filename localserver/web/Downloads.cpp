/*
 * Answers a download with a whole file, a part of it or an error status. The path is unescaped,
 * checked and read from the prepared folder, then ParseRange decides between status 200 and 206.
 */
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/net/WebRequest.h"
#include "localserver/World.h"
#include "localserver/web/Web.h"

#include <charconv>
#include <fmt/format.h>

namespace localserver
{

namespace
{

/// "bytes=100-" or "bytes=100-199": first and last byte. Other forms get the whole file, as the protocol allows.
std::optional<std::pair<size_t, size_t>> ParseRange(std::string_view range)
{
    constexpr std::string_view Unit = "bytes=";
    if (!range.starts_with(Unit))
    {
        return std::nullopt;
    }
    const char* const end = range.data() + range.size();
    size_t first = 0;
    const auto [dash, fault] = std::from_chars(range.data() + Unit.size(), end, first);
    // "bytes=-500" ends here, as an unsigned number can't begin with a minus, and so does
    // "bytes=100" without a dash.
    if (fault != std::errc() || dash == end || *dash != '-')
    {
        return std::nullopt;
    }
    size_t last = std::string_view::npos;
    const char* const rest = dash + 1;
    // The number must reach the end of the text, so a list such as "bytes=0-1,5-6" is turned down
    // at its comma. With nothing after the dash, last stays npos, meaning up to the end.
    if (rest != end && std::from_chars(rest, end, last).ptr != end)
    {
        return std::nullopt;
    }
    return std::pair(first, last);
}

} // namespace

WebAnswer AnswerDownload(const World& world, const std::string& escapedPath, std::string_view range)
{
    // Unescaped before the check, so that IsSafePath judges the same text that is joined to the
    // folder.
    const std::string path = engine::UnescapeFromUrl(escapedPath);
    std::optional<std::string> content =
        engine::IsSafePath(path) ? engine::Files::Read(world.files / path) : std::nullopt;
    if (!content)
    {
        return {.status = 404};
    }
    const auto part = ParseRange(range);
    if (!part)
    {
        return {.body = std::move(*content)};
    }
    const auto [first, last] = *part;
    // An empty file has no valid first byte and always ends here, which also keeps size() - 1
    // below from wrapping around.
    if (first >= content->size() || last < first)
    {
        return {.status = 416, .contentRange = fmt::format("bytes */{}", content->size())};
    }
    // Both ends are inclusive. For 1000 bytes, "bytes=900-1999" gives end 999, a body of 100 bytes
    // and "bytes 900-999/1000".
    const size_t end = std::min(last, content->size() - 1);
    return {.status = 206,
            .body = content->substr(first, end - first + 1),
            .contentRange = fmt::format("bytes {}-{}/{}", first, end, content->size())};
}

} // namespace localserver
