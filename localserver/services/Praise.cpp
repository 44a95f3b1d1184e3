/*
 * Lets players praise each other and tells how popular somebody is. A praise is kept on both
 * sides: the giver's records list whom he has praised, and the receiver's state holds the count.
 * The list stops a second praise for the same person, so both must change together. The rank isn't
 * stored but counted anew from the people around whenever somebody asks.
 */
#include "localserver/services/Praise.h"

#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"

#include <algorithm>

using namespace PraiseService;

namespace localserver
{

namespace
{

struct Popularity
{
    int32_t praises = 0;
};
RECORD_FIELDS(Popularity, praises)

int32_t& PraisesOf(Player& player)
{
    return player.states.Get<Popularity>().praises;
}

/// Residents have been praised before any player came, the stronger ones more often.
void Begin(Player& player)
{
    // A resident of level 37 begins with 37 / 5 = 7 praises. The check for 0 keeps a count that
    // has already grown from being set back.
    if (int32_t& praises = PraisesOf(player); IsResident(player) && praises == 0)
    {
        praises = player.start.level / 5;
    }
}

void Tell(Player& player, GetPraiseRspMsg& praise)
{
    const int32_t praises = PraisesOf(player);
    const std::vector<Player*> people = PeopleAround(player);
    // Only those with strictly more praises count as better, so equals share a rank: with 5, 3 and
    // 3 praises the ranks are 1, 2 and 2. Somebody without praises gets rank 0.
    const auto better = std::ranges::count_if(people, [praises](Player* other) { return PraisesOf(*other) > praises; });
    praise.set_praisenum(praises);
    praise.set_rank(praises > 0 ? static_cast<int32_t>(better) + 1 : 0);
}

bool Praise(Player& player, Player* other)
{
    Json::Value& praised = player.records.Change(DataSyn::PRAISE_SYN, player.id)["praiseIdList"];
    // The list is created at the first use.
    Json::Array& ids = praised.is_array() ? praised.get_array() : praised.emplace_array();
    // An unknown person and one praised before are both refused, with the count unchanged.
    if (!other || std::ranges::find(ids, Json::Value(other->id)) != ids.end())
    {
        return false;
    }
    ids.emplace_back(other->id);
    ++PraisesOf(*other);
    return true;
}

void Answer(Player& player, const PraiseCommonReqMsg& request, PraiseCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    if (request.reqtype() == PRAISE_SOMEONE_TYPE)
    {
        Player* const other = FindPerson(player.world, request.praisesomeonereqmsg().userid());
        const bool isHimself = other == &player;
        // The check for himself comes first, so that Praise never sees the player as his own
        // target.
        reply.set_issuccess(!isHimself && Praise(player, other));
        reply.set_tipmsg(isHimself ? "不能给自己点赞" : "");
        return;
    }
    Player* other = FindPerson(player.world, request.getpraisereqmsg().userid());
    reply.set_issuccess(other != nullptr);
    if (other)
    {
        Tell(*other, *reply.mutable_getpraiserspmsg());
    }
}

} // namespace

int32_t PopularityOf(Player& player)
{
    return PraisesOf(player);
}

void AddPraise(Services& services)
{
    services.Add(MsgDef::MSG_PRAISE, Answer);
    services.forEveryPlayer.push_back(Begin);
}

} // namespace localserver
