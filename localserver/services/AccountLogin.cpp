/*
 * Answers the login to an account, before any zone is entered. Each request names its account anew
 * and is checked by Answer, whatever it asks for. The login type then decides what is filled in:
 * the account with its last zone, the list of all zones with the account's players, or the present
 * state of one zone.
 */
#include "localserver/Player.h"
#include "localserver/ZoneInfo.h"
#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

using AccountLogin::AccountLoginRequest;
using AccountLogin::AccountLoginResponse;

namespace localserver
{

namespace
{

void FillZoneList(const World& world, const Account& account, AccountLoginResponse& reply)
{
    std::vector<int32_t> ids;
    for (const Zone& zone : world.zones)
    {
        FillZone(world, zone, *reply.add_zonelist());
        ids.push_back(zone.id);
    }
    AccountLogin::ServerPageInfo& page = *reply.add_pagelist();
    page.set_pageid(1);
    page.set_pagename("全部服务器");
    // All zones go on a single page, which names them by id: zones 1, 2 and 3 give "1,2,3".
    page.set_pageserver(fmt::format("{}", fmt::join(ids, ",")));

    for (const auto& [zoneId, player] : account.players)
    {
        AccountLogin::UserInfo& user = *reply.add_userlist();
        // A zone in which somebody has a player must stay in World::zones, since the result of
        // FindZone is used unchecked. The same holds for the player's two records below.
        FillZone(world, *world.FindZone(zoneId), *user.mutable_zoneinfo());
        const Json::Object& data = *player->records.Find(DataSyn::USER_DATA, player->id);
        const Json::Object& role = *player->records.Find(DataSyn::ROLE_BASE_ITEM, player->id);
        user.set_name(player->name);
        user.set_headimage(data.at("headImage").as_string().c_str());
        user.set_viplv(data.at("vip").to_number<int32_t>());
        user.set_career(role.at("careerType").to_number<int32_t>());
        user.set_lv(role.at("level").to_number<int32_t>());
    }
}

void Answer(Session& session, const AccountLoginRequest& request, AccountLoginResponse& reply)
{
    World& world = session.world;
    const AccountLogin::AccountInfo& given = request.account();
    reply.set_logintype(request.logintype());
    // When both are empty, the client has no account yet and gets a new one. With either of them
    // it has to pass LogIn.
    const bool isNamed = !given.accountid().empty() || !given.password().empty();
    // Taken before the login, as LogIn also makes accounts: if 3 have become 4, this one is new.
    const size_t accounts = world.accounts.size();
    Account* account = isNamed ? world.LogIn(given.accountid(), given.password()) : &world.AddAccount();
    // The client will keep the new account, so it must be on disk before the reply says so. If
    // saving fails, the request is refused and no account is given out.
    if (world.accounts.size() > accounts && !world.save())
    {
        throw Refusal{500, "服务器无法保存账号"};
    }
    // A wrong password is a regular reply with its own result, not a Refusal.
    if (!account)
    {
        reply.set_resulttype(AccountLogin::FAIL);
        reply.set_error("账号或密码错误");
        return;
    }
    reply.set_resulttype(AccountLogin::SUCCESS);
    switch (request.logintype())
    {
    case AccountLogin::ACCOUNT_LOGIN:
        FillAccount(world, *account, *reply.mutable_account(), *reply.mutable_lastzone());
        break;
    case AccountLogin::ZONE_LIST:
        FillZoneList(world, *account, reply);
        break;
    case AccountLogin::REFRESH_ZONE_STATUS:
        // For an unknown zone the reply is still a success, only without a zone in it.
        if (const Zone* zone = world.FindZone(request.zone().zoneid()))
        {
            FillZone(world, *zone, *reply.mutable_lastzone());
        }
        break;
    }
}

} // namespace

void AddAccountLogin(Services& services)
{
    services.Add(MsgDef::MSG_LOGIN_PLATFORM, Answer);
}

} // namespace localserver
