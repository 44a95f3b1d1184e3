/*
 * Makes chat links out of a boss's id and handles clicks on them. A click asks the server to
 * accept the fight, and the windows change only in that request's callback.
 */
#include "randomboss/RandomBossHyperLink.h"

#include "chat/rows/ChatUtils.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBMainLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"

std::optional<IHyperLink::Link> RandomBossHyperLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    return HyperLinkConst::MakeLink(ChatService::RandomBoss, id, extraInfo,
                                    ChineseCfgHelper::Instance().GetString("RandomBossButton"));
}

std::optional<ExtraInfo> RandomBossHyperLink::Encode(const std::string& id) const
{
    // The id is enough to find the boss again, so the extra part stays empty.
    return ExtraInfo{id, {}};
}

void RandomBossHyperLink::OnClickHandler(const std::string& id, const std::string&) const
{
    if (!ChatUtils::IsInGcompPrepare4HyperLink())
    {
        NetMsg_RandomBoss::SendAcceptBattle(id,
                                            []
                                            {
                                                // The chat stays open until this callback runs; then
                                                // it makes way for the bosses' main window.
                                                UIManager::Instance().CloseView(ViewID::UIChat);
                                                RBMainLogic::Show();
                                            });
    }
}
