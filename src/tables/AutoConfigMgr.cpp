/*
 * Keeps a list of table loaders and runs loading and unloading over all of it, either on the
 * calling thread or on a worker. The list is static and apart from the instance: constructing the
 * instance fills it from AllTables(), and until then it is empty. A shared atomic counter links
 * the two sides of a load, as Load raises it for each table and MonitorLoadProgress polls it.
 * After Release the list is gone for good, and the methods that use it do nothing or fall back to
 * an empty list.
 */
#include "tables/AutoConfigMgr.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "core/UIThreadEventMgr.h"
#include "engine/base/Log.h"
#include "functional/AsynUITask.h"
#include "tables/AllTables.h"
#include "util/Values.h"

#include <algorithm>
#include <optional>

namespace ConfigHelper
{

/// In the order of registration; none after Release.
static std::optional<std::vector<TableLoader*>> s_loaders{std::in_place};

std::unique_ptr<AutoConfigMgr>& AutoConfigMgr::Single()
{
    static std::unique_ptr<AutoConfigMgr> instance;
    return instance;
}

AutoConfigMgr& AutoConfigMgr::Instance()
{
    if (!Single())
    {
        Single().reset(new AutoConfigMgr);
    }
    return *Single();
}

AutoConfigMgr::AutoConfigMgr()
{
    m_cancel += UIEventMgr::Register(GameMainEvent::OnDestroy, [this] { UnLoadAll(); });
    for (TableLoader* table : AllTables())
    {
        AddToPreLoadSet(*table);
    }
}

void AutoConfigMgr::Release()
{
    // Resetting the optional, rather than clearing the vector, is what makes AddToPreLoadSet
    // ignore the tables when a later Instance() constructs a new manager.
    s_loaders.reset();
    Single().reset();
}

void AutoConfigMgr::AddToPreLoadSet(TableLoader& table)
{
    if (s_loaders)
    {
        s_loaders->push_back(&table);
    }
}

void AutoConfigMgr::RemoveFromPreLoadSet(const std::string& path)
{
    if (s_loaders)
    {
        std::erase_if(*s_loaders, [&](const TableLoader* table) { return table->Path() == path; });
    }
}

bool AutoConfigMgr::LoadByMeta(const std::string& path, const RecordAction& action)
{
    // Before the first Instance() no table is registered, so the answer is false for every path.
    const Tables tables = s_loaders.value_or(Tables());
    const bool isKnown = std::any_of(tables.begin(), tables.end(), [&](auto* table) { return table->Path() == path; });
    if (!action || !isKnown)
    {
        return false;
    }
    TableLoader::ReadFile(path, action);
    return true;
}

void AutoConfigMgr::Load(const Tables& tables, std::atomic<int32_t>& loaded)
{
    loaded = 0;
    for (TableLoader* table : tables)
    {
        try
        {
            table->Get();
        }
        catch (...)
        {
            // One table that fails is logged and the loop goes on, so the tables after it are
            // still loaded.
            engine::Log::CurrentException("load " + table->Path() + " error:");
        }
        // Failed tables count as well. Otherwise the counter would stay below the total and
        // MonitorLoadProgress would never see the end.
        ++loaded;
    }
}

void AutoConfigMgr::LoadAll()
{
    if (s_loaders)
    {
        Load(*s_loaders, *m_loaded);
    }
}

void AutoConfigMgr::UnLoadAll()
{
    if (!s_loaders)
    {
        return;
    }
    engine::Log::Warning("AutoConfigMgr UnLoadAll fired");
    for (TableLoader* table : *s_loaders)
    {
        table->UnLoad();
    }
    *m_loaded = 0;
}

void AutoConfigMgr::ReLoadAll()
{
    UnLoadAll();
    LoadAll();
}

void AutoConfigMgr::AsynLoad(std::function<void()> onFinished)
{
    engine::Log::Warning("AsynLoad start");
    // The worker gets its own copy of the list and a share of the counter. It touches neither
    // s_loaders nor this object, so Release or a change to the registry during the load does not
    // disturb it.
    MultiTasks::UIThreadEventMgr::RunNonUITask(
        [tables = s_loaders.value_or(Tables()), loaded = m_loaded] { Load(tables, *loaded); },
        [onFinished = std::move(onFinished)](const std::exception_ptr& error)
        {
            engine::Log::Info("AsynLoad finished");
            // Load already catches what a table throws, so an error here comes from outside that
            // loop. The caller's action runs in either case.
            if (error)
            {
                engine::Log::Error("AsynLoad All Config throw some exception:{}", FP::ErrorText(error));
            }
            if (onFinished)
            {
                onFinished();
            }
        });
}

void AutoConfigMgr::MonitorLoadProgress(std::function<void(int32_t loaded, int32_t total)> onProgress)
{
    if (!s_loaders)
    {
        // With no registry there is no total, so the count stands for both numbers and the caller
        // sees a finished load.
        onProgress(*m_loaded, *m_loaded);
        return;
    }
    const auto total = static_cast<int32_t>(s_loaders->size());
    // The step remembers the last count it told and speaks only when it has grown. With 100 tables
    // and 40 loaded at the call, a poll that reads 40 says nothing and one that reads 55 reports
    // 55 of 100; the tables in between get no call of their own. Reaching the total makes the step
    // return true.
    const auto step = [loaded = m_loaded, last = m_loaded->load(), total, onProgress = std::move(onProgress)]() mutable
    {
        const int32_t now = *loaded;
        if (now > last)
        {
            last = now;
            onProgress(now, total);
        }
        return now >= total;
    };
    MultiTasks::AsynUITask::RunLoop(step, engine::Seconds(0.05f));
}

} // namespace ConfigHelper
