/*
 * Holds the one source of table texts and a counter of editions. Setting a source replaces the
 * function under the mutex and then raises the counter, by which holders of older data see that
 * theirs is out of date.
 */
#include "tables/TableText.h"

#include "tables/CodeChinese/CodeChineseHelper.h"
#include "util/CodeText.h"

#include <atomic>
#include <memory>
#include <mutex>

namespace
{
std::mutex g_mutex;
std::shared_ptr<const TableText::Source> g_source;
std::atomic<int32_t> g_edition{1};
} // namespace

void TableText::SetSource(Source source)
{
    // From now on the layers below have texts too.
    CodeText::SetSource(source ? &CodeChineseHelper::Text : nullptr);
    {
        std::lock_guard lock(g_mutex);
        g_source = source ? std::make_shared<const Source>(std::move(source)) : nullptr;
    }
    BeginEdition();
}

void TableText::BeginEdition()
{
    ++g_edition;
}

int32_t TableText::Edition()
{
    return g_edition;
}

std::optional<std::string> TableText::Read(const std::string& path)
{
    std::unique_lock lock(g_mutex);
    // The copy keeps the function alive if SetSource replaces it meanwhile, and lets reads run
    // without the lock.
    const std::shared_ptr<const Source> source = g_source;
    lock.unlock();
    return source ? (*source)(path) : std::nullopt;
}
