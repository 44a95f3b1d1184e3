/*
 * Makes chat links that stand for a team's id, and on a tap sends a message about that team unless
 * ChatUtils holds links back.
 */
#include "teambattle/TeamBattleHyPerLink.h"

#include "chat/rows/ChatUtils.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "util/CodeText.h"

std::optional<IHyperLink::Link> TeamBattleHyPerLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    return HyperLinkConst::MakeLink(ChatService::Team, id, extraInfo, Text(TextKey::TeamBattleInvitation));
}

std::optional<ExtraInfo> TeamBattleHyPerLink::Encode(const std::string& id) const
{
    return ExtraInfo{id, {}};
}

void TeamBattleHyPerLink::OnClickHandler(const std::string& id, const std::string&) const
{
    if (!ChatUtils::IsInGcompPrepare4HyperLink())
    {
        // The second argument is the part before the first underscore: "12_7" gives "12", and an
        // id without one goes whole.
        NetMsg_TeamBatlle::SendInviteMsg(id, id.substr(0, id.find('_')));
    }
}
