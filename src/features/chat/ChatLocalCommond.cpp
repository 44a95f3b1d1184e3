/*
 * Runs the developers' commands that the client knows and carries the others to the server.
 * ExecuteCommond looks the second word of the line up in a table of handlers, and its result tells
 * the caller whether the line still has to go out through SendMsgGMCommand. The server's answer
 * arrives in the callback of the request or through the handlers that Init registers, and
 * ShowResult serves both ways.
 */
#include "chat/ChatLocalCommond.h"

#include "core/GameDebug.h"
#include "editors/plot/UIPlotEditFile.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "guild/matchday/GCompCountDown.h"
#include "guild/matchday/GCompTeamInviteMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/MsgErrInfo/MsgErrInfo.pb.h"
#include "protocol/ProtobufHelper.h"
#include "tables/RewardInfoCfg/RewardInfoCfg.h"
#include "ui/UIFloatTips.h"
#include "ui/UIMsgBox.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <functional>
#include <map>

using GMService::MsgGMResponse;

namespace
{

using Words = std::vector<std::string>;

std::string ThirdOf(const Words& words)
{
    // In "* destroyGO Tree" the words are "*", "destroyGO" and "Tree", so the argument has index
    // 2. Without one the result is empty.
    return words.size() > 2 ? words[2] : std::string();
}

void RewardInfo(const Words& words)
{
    const ShowRewardLogic::List rewards = {{602008, 1}, {604003, 1}, {803002, 100}, {800001, 1},
                                           {704001, 1}, {1, 10000},  {707143, 5},   {4, 100}};
    // "* rewardInfo 6" shows the rewards in the manner of RewardID 6; without a number it is Copy.
    const auto row =
        words.size() > 2 ? static_cast<ShowRewardLogic::RewardID>(ParseInt(words[2])) : ShowRewardLogic::RewardID::Copy;
    ShowRewardLogic::ShowRewardView(
        row, rewards,
        {.isButtonShow = true, .clickShowTip = true, .titleArr = {"测试显示框"}, .showTip = true, .arr = {"12"}});
}

void DestroySceneObject(const Words& words)
{
    const std::string name = ThirdOf(words);
    // An empty name isn't looked up at all, and a name that no object has does nothing.
    if (engine::SceneObject* object = name.empty() ? nullptr : engine::SceneObject::Find(name))
    {
        object->DestroyAtOnce();
    }
}

void CountDown(const Words&)
{
    const auto fights = {GCompCountDownViewEffect::CDAndPersonalFight, GCompCountDownViewEffect::CDAndGroupFight};
    // There are two effects, so the index has to be 0 or 1.
    GCompCountDownLogic::Instance().ShowView(fights.begin()[engine::Random::Instance().Range(0, 2)]);
}

// Each handler gets the whole line in words, the star and its own name included. A new command
// needs only an entry here, and a case in IsForPlayers if players mustn't have it.
const std::map<std::string, std::function<void(const Words&)>, std::less<>> Commands = {
    {"cd", CountDown},
    {"inv", [](const Words&) { GCompTeamInviteMgr::Instance().GMInviteAction(); }},
    {"rewardInfo", RewardInfo},
    {"destroyGO", DestroySceneObject},
    {"showPE", [](const Words&) { UIPlotEditFile::Open(); }},
};

/// With the plot editor anybody could settle his fight as won.
bool IsForPlayers(std::string_view command)
{
    return command != "showPE";
}

void ShowResult(const MsgGMResponse& response)
{
    // Success is shown on the screen, while a failure only leaves a line in the log.
    if (response.egmresulttype() == GMService::SUCCESS)
    {
        UIFloatTips::Show({.value = "SUCCESS"});
    }
    else
    {
        GameDebug::Log("FAIL ...");
    }
}

void OnErrorInfo(std::string_view bytes)
{
    const auto info = ProtobufHelper::DeSerialize<MsgErrInfo::MsgErrorInfoResponse>(bytes);
    // Only a text of the type ServerMsg reaches the player. Other types are just logged, and bytes
    // that can't be read are ignored.
    if (info && info->type() == MsgErrInfo::ServerMsg)
    {
        UIMsgBox::Show(info->msginfo());
    }
    else if (info)
    {
        GameDebug::Log("FAIL ...");
    }
}

} // namespace

bool ChatLocalCommond::ExecuteCommond(const std::string& content)
{
    const Words words = StringUtils::Split(content, ' ');
    const auto command = words.size() > 1 ? Commands.find(words[1]) : Commands.end();
    // The test for the end must come first, since the second one reads the entry. In silent mode a
    // barred command counts as unknown, so the caller gets false as for any foreign word.
    if (command == Commands.end() || (GameDebug::IsSilent && !IsForPlayers(command->first)))
    {
        return false;
    }
    command->second(words);
    // True means that a handler has run, not that it achieved something: "* destroyGO" without a
    // name gives true as well.
    return true;
}

void NetMsg_GM::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GM,
                                    [](int32_t, std::string_view bytes)
                                    {
                                        if (const auto response = ProtobufHelper::DeSerialize<MsgGMResponse>(bytes))
                                        {
                                            ShowResult(*response);
                                        }
                                    });
    MessageMonitor::AddMessageEvent(MsgDef::MSG_ERRORINFO, [](int32_t, std::string_view bytes) { OnErrorInfo(bytes); });
}

void NetMsg_GM::SendMsgGMCommand(const std::string& content)
{
    GMService::MsgGMRequest request;
    request.set_gmtype(GMService::GM_COMMAND);
    request.set_content(content);
    RequestSender::SendMessage<MsgGMResponse>(MsgDef::MSG_GM, request,
                                              [](const std::shared_ptr<MsgGMResponse>& response)
                                              {
                                                  // Without a response nothing is shown, neither
                                                  // success nor failure.
                                                  if (response)
                                                  {
                                                      ShowResult(*response);
                                                  }
                                              });
}
