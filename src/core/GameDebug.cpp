#include "core/GameDebug.h"

#include "util/Values.h"

std::string GameDebug::GetLog(std::initializer_list<std::string> values)
{
    std::string text;
    for (const std::string& value : values)
    {
        if (!value.empty())
        {
            text += value;
            text += &value == values.end() - 1 ? "" : "_";
        }
    }
    return text;
}

void GameDebug::LogException(const std::exception_ptr& error)
{
    if constexpr (!IsSilent)
    {
        engine::Log::Write(engine::LogKind::Exception, FP::ErrorText(error));
    }
}
