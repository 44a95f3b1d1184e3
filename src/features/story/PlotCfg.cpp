/*
 * Turns a plot file into steps sorted by stepId and keeps those of the last plot loaded, from
 * which PlotPlayMgr takes its queue.
 */
#include "story/PlotCfg.h"

#include "tables/ConfigMgr.h"
#include "util/JsonRecord.h"

PlotCfgHelper& PlotCfgHelper::Instance()
{
    static PlotCfgHelper instance;
    return instance;
}

PlotCfgHelper::Steps PlotCfgHelper::Read(const Json::Value& file)
{
    Steps steps;
    if (!file.is_array())
    {
        return steps;
    }
    for (const Json::Value& element : file.get_array())
    {
        // Elements that are no objects are passed over; the rest of the file still counts.
        if (element.is_object())
        {
            const auto step = std::make_shared<PlotCfg>();
            JsonRecord::Update(RecordTypeOf<PlotCfg>(), step.get(), element.get_object());
            steps[step->stepId] = step;
        }
    }
    return steps;
}

bool PlotCfgHelper::LoadPlotConfig(const std::string& fileName)
{
    const auto file = ConfigMgr::LoadConfig("Assets/Config/plot/" + fileName + ".json");
    // Tested before m_steps is touched. An empty array does load and leaves no steps, so callers
    // must check for that themselves.
    if (!file || !file->is_array())
    {
        return false;
    }
    m_steps = Read(*file);
    return true;
}

std::shared_ptr<const PlotCfg> PlotCfgHelper::GetPlotCfg(int32_t stepId) const
{
    const auto found = m_steps.find(stepId);
    return found == m_steps.end() ? nullptr : found->second;
}
