#pragma once

#include "core/RemovalAction.h"
#include "tables/TableLoader.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace ConfigHelper
{

/// Loads, unloads and reloads all generated tables together. Only the scenes for tests and demos make one; in the game
/// every table loads itself. Main thread only.
class AutoConfigMgr
{
public:
    /// Made when first asked for, with all tables registered. It unloads them at the event "OnDestroy".
    static AutoConfigMgr& Instance();
    /// Forgets the registry and its list; loaded tables stay loaded, and a registry made later has no tables.
    static void Release();

    static void AddToPreLoadSet(TableLoader& table);
    /// Keeps a table out of what is done to all; the table itself stays as it is.
    static void RemoveFromPreLoadSet(const std::string& path);

    /// Calls the action with each record of a registered table's file; false when the table is not registered.
    static bool LoadByMeta(const std::string& path, const RecordAction& action);

    void LoadAll();
    void UnLoadAll();
    void ReLoadAll();
    /// Loads on a worker thread, then calls the action on this one.
    void AsynLoad(std::function<void()> onFinished = {});
    /// Tells how many of the tables have been loaded, whenever it has grown, until all have.
    void MonitorLoadProgress(std::function<void(int32_t loaded, int32_t total)> onProgress);

private:
    using Tables = std::vector<TableLoader*>;
    AutoConfigMgr();
    static std::unique_ptr<AutoConfigMgr>& Single();
    static void Load(const Tables& tables, std::atomic<int32_t>& loaded);

    std::shared_ptr<std::atomic<int32_t>> m_loaded = std::make_shared<std::atomic<int32_t>>(0);
    RemovalActions m_cancel;
};

} // namespace ConfigHelper
