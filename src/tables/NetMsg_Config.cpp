#include "tables/NetMsg_Config.h"

#include "protocol/ProtobufHelper.h"
#include "protocol/SynCfg/SynCfg.pb.h"

namespace
{
std::unordered_map<std::string, std::string> g_texts;
std::unordered_map<std::string, std::function<void()>> g_actions;
} // namespace

const std::unordered_map<std::string, std::string>& NetMsg_Config::ServerConfigDic()
{
    return g_texts;
}

const std::string* NetMsg_Config::ServerText(const std::string& fileName)
{
    const auto found = g_texts.find(fileName);
    return found != g_texts.end() ? &found->second : nullptr;
}

void NetMsg_Config::AddAction(const std::string& fileName, std::function<void()> action)
{
    g_actions.try_emplace(fileName, std::move(action));
}

void NetMsg_Config::OnConfigData(int32_t, std::string_view MsgData)
{
    const auto message = ProtobufHelper::DeSerialize<SynCfg::SynCfgResponse>(MsgData);
    if (!message)
    {
        return;
    }
    for (const SynCfg::cfgInfo& file : message->cfg())
    {
        g_texts.insert_or_assign(file.cfgname(), file.cfgcontent());
        const auto action = g_actions.find(file.cfgname());
        if (action != g_actions.end())
        {
            action->second();
        }
    }
}
