/*
 * Redeems gift codes from a fixed list, each once per player. Answer looks the code up, notes it
 * in the player's UsedCodes and gives the gold. It then tells the outcome at once or, for a slow
 * gift, replies WAIT and lets TellLater push the news.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/GiftCode/GiftCode.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/GameTypes.h"

#include <algorithm>

using namespace GiftCode;

namespace localserver
{

namespace
{

constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);

struct Gift
{
    const char* code;
    int32_t gold;
    bool isSlow; // the player hears of it a moment later
};
constexpr Gift Gifts[] = {{"WELCOME", 100, false}, {"FRIENDS", 200, true}};

struct UsedCodes
{
    std::vector<std::string> codes;
};
RECORD_FIELDS(UsedCodes, codes)

void Tell(const Gift& gift, UseGiftCodeRspMsg& result)
{
    result.set_resulttype(SUCCESS);
    result.set_tipmsg("兑换成功，获得" + std::to_string(gift.gold) + "元宝");
}

void TellLater(Player& player, const Gift& gift)
{
    // Only the news waits: Answer has given the gold already. gift refers to an element of Gifts,
    // which lasts as long as the program.
    player.world.after(std::chrono::seconds(1),
                       [&player, &gift]
                       {
                           UseGiftCodeRspMsg result;
                           result.set_reqtype(HAS_RESULT);
                           Tell(gift, result);
                           player.Push(MsgDef::MSG_GIFT_CODE, result);
                       });
}

void Answer(Player& player, const UseGiftCodeReqMsg& request, UseGiftCodeRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    // FAIL stands until Tell or the slow branch replaces it, so both early returns need only a
    // text.
    reply.set_resulttype(FAIL);
    const auto* const gift = std::ranges::find(Gifts, request.code(), &Gift::code);
    if (gift == std::end(Gifts))
    {
        return reply.set_tipmsg("没有这个兑换码");
    }
    std::vector<std::string>& used = player.states.Get<UsedCodes>().codes;
    if (std::ranges::count(used, request.code()) > 0)
    {
        return reply.set_tipmsg("这个兑换码已经用过了");
    }
    // Noted before the gold is given, so the same code sent again is found here.
    used.push_back(request.code());
    player.Give(Gold, gift->gold);
    if (gift->isSlow)
    {
        reply.set_resulttype(WAIT);
        return TellLater(player, *gift);
    }
    Tell(*gift, reply);
}

} // namespace

void AddGiftCodes(Services& services)
{
    services.Add(MsgDef::MSG_GIFT_CODE, Answer);
}

} // namespace localserver
