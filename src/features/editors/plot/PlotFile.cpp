/*
 * Turns a plot's JSON into steps and back. Writing leaves out values equal to those of a new step,
 * which keeps the file short; number and kind are written regardless.
 */
#include "editors/plot/PlotFile.h"

#include "util/JsonRecord.h"

namespace
{

Json::Object WhatDiffers(const PlotCfg& step)
{
    static const Json::Object New = JsonRecord::WriteValues(RecordTypeOf<PlotCfg>(), std::make_unique<PlotCfg>().get());
    const Json::Object all = JsonRecord::WriteValues(RecordTypeOf<PlotCfg>(), &step);
    Json::Object written = {{"stepId", all.at("stepId")}, {"actionType", all.at("actionType")}};
    for (const auto& [name, value] : all)
    {
        const Json::Value* const usual = New.if_contains(name);
        // A field that the new step's record lacks counts as different and is written.
        if (!written.contains(name) && !(usual && *usual == value))
        {
            written[name] = value;
        }
    }
    return written;
}

} // namespace

PlotFile::Steps PlotFile::Read(std::string_view json)
{
    Steps steps;
    for (const auto& [id, step] : PlotCfgHelper::Read(Json::Parse(json).value_or(nullptr)))
    {
        steps.push_back(std::make_shared<PlotCfg>(*step));
        // The size after adding is the step's place: steps read with the ids 5 and 9 become 1 and
        // 2.
        steps.back()->stepId = static_cast<int32_t>(steps.size());
    }
    return steps;
}

std::string PlotFile::Write(const Steps& steps)
{
    Json::Array written;
    for (const std::shared_ptr<PlotCfg>& step : steps)
    {
        written.push_back(WhatDiffers(*step));
    }
    return Json::WriteLines(written, 1);
}
