/*
 * Makes chat links out of realm ids, and turns a click on one into a request to join that realm.
 * The realm's time travels in the link's extra information and is read back at the click.
 */
#include "guild/secretrealm/GroupSecretHyperLink.h"

#include "chat/rows/ChatUtils.h"
#include "guild/secretrealm/GroupSecretAcceptInviteLogic.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/CellParsers.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

std::optional<IHyperLink::Link> GroupSecretHyperLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    return HyperLinkConst::MakeLink(ChatService::Treasure, id, extraInfo, Text(TextKey::GuildRealm));
}

std::optional<ExtraInfo> GroupSecretHyperLink::Encode(const std::string& id) const
{
    // Only a realm that the holder knows can be linked, an invitation's included. The extra
    // information stays empty.
    return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(id) ? std::optional(ExtraInfo{id, {}})
                                                                             : std::nullopt;
}

/// The last time counts.
static int64_t TimeOf(const std::string& extraInfo)
{
    int64_t time = 0;
    // From "0:7;1:500" this takes 500. Pairs without a colon are skipped, and without a time the
    // result is 0.
    for (const std::string_view pair : SplitCell(extraInfo, ';'))
    {
        const auto parts = SplitCell(pair, ':');
        if (parts.size() >= 2 && parts[0] == GroupSecretHyperLink::timeKey)
        {
            time = ParseLong(parts[1]);
        }
    }
    return time;
}

void GroupSecretHyperLink::OnClickHandler(const std::string& id, const std::string& extraInfo) const
{
    if (!ChatUtils::IsInGcompPrepare4HyperLink())
    {
        GroupSecretAcceptInviteLogic::RequestJoinSecret(id, TimeOf(extraInfo));
    }
}
