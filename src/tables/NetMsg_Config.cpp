/*
 * Keeps the table texts that the server sends, by file name, and runs the actions registered for a
 * file when its text arrives. The text is stored first, so an action that calls ServerText gets
 * the new one.
 */
#include "tables/NetMsg_Config.h"

#include "protocol/ProtobufHelper.h"
#include "protocol/SynCfg/SynCfg.pb.h"
#include "tables/TableText.h"

#include <vector>

namespace
{
std::unordered_map<std::string, std::string> g_texts;

struct Action
{
    int32_t edition = 0; // of the tables that it refreshes
    std::function<void()> run;
};
std::unordered_map<std::string, std::vector<Action>> g_actions;
} // namespace

const std::unordered_map<std::string, std::string>& NetMsg_Config::ServerConfigDic()
{
    return g_texts;
}

// The pointer survives later insertions, but the text behind it changes when the server sends the
// file again.
const std::string* NetMsg_Config::ServerText(const std::string& fileName)
{
    const auto found = g_texts.find(fileName);
    return found != g_texts.end() ? &found->second : nullptr;
}

void NetMsg_Config::AddAction(const std::string& fileName, std::function<void()> action)
{
    std::vector<Action>& actions = g_actions[fileName];
    // Two calls in the same edition leave one action, the first; a call in the next edition adds
    // another behind it.
    if (actions.empty() || actions.back().edition != TableText::Edition())
    {
        actions.push_back({TableText::Edition(), std::move(action)});
    }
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
        // Runs over a copy, since an added action could move the vector's elements; the addition
        // first runs with the file's next text.
        for (const Action& action : std::vector(g_actions[file.cfgname()])) // one may add another
        {
            action.run();
        }
    }
}
