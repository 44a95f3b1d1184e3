#include "core/ErrorBox.h"

#include "core/CoreHooks.h"
#include "core/GameDebug.h"
#include "engine/base/Log.h"

void GameUtil::ShowError(const std::string& text)
{
    engine::Log::Error("{}", text);
    CoreHooks::Instance().showBox(text, {});
}

void GameUtil::ConfigErrorLog(const std::string& text, bool isShowBox)
{
    const std::string message = "配置错误：" + text;
    GameDebug::LogError(message);
    if (isShowBox)
    {
        CoreHooks::Instance().showBox(message, {});
    }
}
