#include "editors/plot/PlotFile.h"

#include "util/JsonRecord.h"

namespace
{

void AppendSpaced(std::string& text, const Json::Value& value);

template <class Container, class Append>
void AppendAll(std::string& text, const char* brackets, const Container& container, Append append)
{
    text += brackets[0];
    bool isFirst = true;
    for (const auto& element : container)
    {
        text += isFirst ? "" : ", ";
        isFirst = false;
        append(element);
    }
    text += brackets[1];
}

/// As people write it.
void AppendSpaced(std::string& text, const Json::Value& value)
{
    if (const Json::Object* const object = value.if_object())
    {
        AppendAll(text, "{}", *object,
                  [&](const auto& member)
                  {
                      text += Json::Write(Json::Value(member.key())) + ": ";
                      AppendSpaced(text, member.value());
                  });
    }
    else if (const Json::Array* const array = value.if_array())
    {
        AppendAll(text, "[]", *array, [&](const Json::Value& element) { AppendSpaced(text, element); });
    }
    else
    {
        text += Json::Write(value);
    }
}

Json::Object WhatDiffers(const PlotCfg& step)
{
    static const Json::Object New = JsonRecord::WriteValues(RecordTypeOf<PlotCfg>(), std::make_unique<PlotCfg>().get());
    const Json::Object all = JsonRecord::WriteValues(RecordTypeOf<PlotCfg>(), &step);
    Json::Object written = {{"stepId", all.at("stepId")}, {"actionType", all.at("actionType")}};
    for (const auto& [name, value] : all)
    {
        const Json::Value* const usual = New.if_contains(name);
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
        steps.back()->stepId = static_cast<int32_t>(steps.size());
    }
    return steps;
}

std::string PlotFile::Write(const Steps& steps)
{
    std::string text = "[";
    for (const std::shared_ptr<PlotCfg>& step : steps)
    {
        text += text.size() > 1 ? ",\n    " : "\n    ";
        AppendSpaced(text, WhatDiffers(*step));
    }
    return text + "\n]\n";
}
