/*
 * Answers the loading calls without reading a table; the real work here is parsing one JSON text
 * and keeping the flag that InitConfig sets.
 */
#include "tables/ConfigMgr.h"

#include "engine/base/Log.h"
#include "engine/scene/Routine.h"
#include "tables/TableText.h"

#include <utility>

ConfigMgr& ConfigMgr::Instance()
{
    static ConfigMgr instance;
    return instance;
}

std::optional<Json::Value> ConfigMgr::LoadConfig(const std::string& strPath)
{
    const std::optional<std::string> text = TableText::Read(strPath);
    // A missing text and one that doesn't parse both end as an empty optional, so one check covers
    // them.
    std::optional<Json::Value> value = text ? Json::Parse(*text) : std::nullopt;
    if (!value)
    {
        engine::Log::Error("[ConfigMgr] LoadConfig failed, path : {}", strPath);
    }
    return value;
}

void ConfigMgr::ReLoadAll(const std::function<void()>& action)
{
    if (action)
    {
        action();
    }
}

// The callback is taken by value so that the coroutine's frame owns it, however late the body
// runs.
engine::Routine ConfigMgr::ReLoad(std::function<void()> notifyFinish)
{
    ReLoadAll(notifyFinish);
    co_await engine::NextFrame();
}

void ConfigMgr::InitConfig(const Progress& updateProgressAct)
{
    // The flag is set before the report, so a callback that calls InitConfig again already gets 1
    // of 1.
    const int32_t count = std::exchange(m_isInitConfig, true) ? 1 : 0;
    updateProgressAct(count, count);
}
