/*
 * Lets tests at the secret realms act as the client does: requests go out through the message
 * classes, the game steps until a holder has the answer, and the answer is read from that holder.
 * What was sent can be compared as readable text. The opening and the search return what
 * SecretBaseInfoSynDataHolder has by then, while defenders come from SecretTeamInfoSynDataHolder,
 * so a realm's team has to be there before its defenders are asked for.
 */
#pragma once

#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "support/Hex.h"
#include "support/ServerTest.h"

#include <memory>
#include <string>

/// A player in the guild 1001, at the secret realms.
class RealmTest : public ServerTest
{
protected:
    /// The last request of a command as text, without what the client knows already.
    template <class Request>
    std::string SentAsText(int32_t command) const
    {
        Request request;
        // The partial parse accepts a request whose required fields are missing, so an incomplete
        // one still shows up as text.
        request.ParsePartialFromString(Bytes(Sent(command)));
        request.clear_version();
        return request.ShortDebugString();
    }
    std::string SentForRealms() const
    {
        return SentAsText<groupSecret::GroupSecretCommonReqMsg>(MsgDef::MSG_GROUP_SECRET);
    }
    std::string SentForPlunder() const
    {
        return SentAsText<groupSecret::GroupSecretMatchCommonReqMsg>(MsgDef::MSG_GROUP_SECRET_MATCH);
    }

    /// By a double tap, which collects once.
    void Collect(const std::string& button)
    {
        // The point is taken once, before the first tap, so that the second hits the same place
        // even if the button has gone by then.
        const engine::Vec2 place = UiDriver::PointOf(button);
        UiDriver::ClickAt(place);
        UiDriver::ClickAt(place);
        StepUntil([] { return UiDriver::IsShown("UI_RewardInfo"); });
        AwaitAnswers();
        // A tip here would mean that the second tap was answered too.
        EXPECT_FALSE(UiDriver::IsShown("UI_MsgTips"));
        StepFor(2);
        UiDriver::Click("UI_RewardInfo/BtnReward");
        StepFor(0.5f);
    }

    /// Opens a realm on the player's first tile, defended by himself.
    static std::shared_ptr<const SecretBaseInfoSynData> OpenRealm(int32_t resource = 1)
    {
        auto request = NetMsg_GroupSecret::NewRequest(groupSecret::CREATE_GROUP_SECRET);
        request.mutable_createreqmsg()->set_secretcfgid(resource);
        request.mutable_createreqmsg()->set_mainpos(1);
        auto& place = *request.mutable_createreqmsg()->add_teamheroid();
        place.set_heroid(Player().UUID());
        place.set_pos(0);
        std::string id;
        // The reply writes into a local by reference, so the wait below has to end before this
        // function returns.
        NetMsg_GroupSecret::Send(request, {.done = [&](const auto& reply) { id = reply.createrspmsg().id(); }});
        StepUntil([&] { return !id.empty(); });
        return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(id);
    }
    /// The first one, with a single defender.
    std::shared_ptr<const SecretBaseInfoSynData> FindEnemy() const
    {
        AtServer([](LocalServer::Player& player) { player.Give(1, 1000); });
        NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::SEARCHING_ENEMY));
        // An enemy found earlier would end this wait at once.
        StepUntil([] { return SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo() != nullptr; });
        return SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo();
    }
    static SecretTeamInfoSynData::Defender DefenderOf(const std::string& realm, int32_t index = groupSecret::MAIN)
    {
        return SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(realm)->At(index);
    }
};
