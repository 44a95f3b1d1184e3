#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

using namespace GMService;

namespace localserver
{

namespace
{

/// "* item 801001 5" gives five of them; currencies and heroes too.
bool GiveItem(Player& player, const std::vector<std::string>& words)
{
    constexpr int64_t Most = 1'000'000;
    if (words.size() != 4 || words[1] != "item")
    {
        return false;
    }
    const int32_t item = ParseInt(words[2]);
    const int64_t count = ParseLong(words[3]);
    if (item < 1 || count < 1 || count > Most)
    {
        return false;
    }
    player.Give(item, count);
    return true;
}

void Answer(Player& player, const MsgGMRequest& request, MsgGMResponse& reply)
{
    *reply.mutable_msggmrequest() = request;
    reply.set_egmresulttype(GiveItem(player, StringUtils::Split(request.content(), ' ')) ? SUCCESS : FAIL);
}

} // namespace

void AddGameMasters(Services& services)
{
    services.Add(MsgDef::MSG_GM, Answer);
}

} // namespace localserver
