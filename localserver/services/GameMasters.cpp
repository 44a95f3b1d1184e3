/*
 * Carries out text orders that arrive with MSG_GM. Answer hands the line to Obey, which splits it
 * at spaces, looks up its second word in services.chatLines and passes the words after that to the
 * handler found there. A handler throws Refusal when it can't do what is asked, and Obey turns
 * that into FAIL. AddGameMasters enters GiveItem under "item".
 */
#include "engine/base/Log.h"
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
void GiveItem(Player& player, const Words& words)
{
    constexpr int64_t Most = 1'000'000;
    // item stays 0 unless there are exactly two words, and an item of 0 keeps count at 0, so the
    // one check below refuses a wrong form, an ID that isn't positive and a bad count alike.
    const int32_t item = words.size() == 2 ? ParseInt(words[0]) : 0;
    const int64_t count = item > 0 ? ParseLong(words[1]) : 0;
    if (count < 1 || count > Most)
    {
        throw Refusal{400, "* item ID COUNT"};
    }
    player.Give(item, count);
}

/// False for what nobody knows or can do.
bool Obey(Player& player, const std::string& line)
{
    const Words words = StringUtils::Split(line, ' ');
    const auto& known = player.world.services.chatLines;
    const auto found = words.size() > 1 ? known.find(words[1]) : known.end();
    if (found == known.end())
    {
        return false;
    }
    try
    {
        found->second(player, {words.begin() + 2, words.end()});
        return true;
    }
    catch (const Refusal& refusal)
    {
        engine::Log::Info("Local server, told \"{}\": {}", line, refusal.text);
        return false;
    }
}

void Answer(Player& player, const MsgGMRequest& request, MsgGMResponse& reply)
{
    *reply.mutable_msggmrequest() = request;
    reply.set_egmresulttype(Obey(player, request.content()) ? SUCCESS : FAIL);
}

} // namespace

void AddGameMasters(Services& services)
{
    services.Add(MsgDef::MSG_GM, Answer);
    services.chatLines["item"] = GiveItem;
}

} // namespace localserver
