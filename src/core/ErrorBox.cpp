/*
 * Reports faults to the log and through the showBox hook, remembering which table faults have
 * already had a box.
 */
#include "core/ErrorBox.h"

#include "core/CoreHooks.h"
#include "core/GameDebug.h"
#include "core/PSingleton.h"
#include "engine/base/Log.h"

namespace
{

/// Closing a box can draw the window anew that has opened it.
struct ShownFaults : PSingleton<ShownFaults>
{
    // Holds the bare texts, without the prefix that the message gets.
    std::set<std::string> texts;
};

} // namespace

void GameUtil::ShowError(const std::string& text)
{
    engine::Log::Error("{}", text);
    // The empty function means that nothing follows the click.
    CoreHooks::Instance().showBox(text, {});
}

void GameUtil::ConfigErrorLog(const std::string& text, bool isShowBox)
{
    const std::string message = "配置错误：" + text;
    GameDebug::LogError(message);
    // The flag is tested first, so a text that was only logged can still open its box later. The
    // text is recorded before the box opens, so a window redrawn on closing doesn't open it again.
    if (isShowBox && ShownFaults::Instance().texts.insert(text).second)
    {
        CoreHooks::Instance().showBox(message, {});
    }
}
