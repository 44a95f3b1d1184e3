/*
 * Answers a player's requests to change his name, portrait or portrait frame, and hands out the
 * portraits and frames he can choose from. Answer passes each request to a handler, which checks
 * it before it writes the player's records and puts the accepted value into the reply. GiveChoices
 * and GiveEarnedFrames fill the owned lists in the SETTING_DATA record, and ChooseHead and
 * ChooseHeadBox accept only what those lists hold. The same record keeps the time of the last
 * renaming, from which the wait for the next one is reckoned.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Arena.h"
#include "localserver/services/Fashions.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "social/settings/SettingDataHolder.h"
#include "tables/ConfigMgr.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/GameTypes.h"

#include <algorithm>

using namespace PlayerSetting;

namespace localserver
{

namespace
{

constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr int32_t LongestName = 12;

// Overwrites the success that Answer has put in beforehand. The request type stays, so a refusal
// still tells what it answers.
void FailSetting(MsgSettingResponse& reply, const char* why)
{
    reply.set_resulttype(FAIL);
    reply.set_info(why);
}

// A missing row counts as 0: RestOfName then adds no wait, and Rename asks a price of 0.
int32_t PublicValue(Player& player, int32_t id)
{
    const auto row = player.world.tables.Get<PublicDataCfg>(ConfigMgr::Instance().m_PublicDataCfg).Find(id);
    return row ? row->value : 0;
}

/// In milliseconds, until he may take another name.
int64_t RestOfName(Player& player)
{
    const int64_t last = player.records.Number(DataSyn::SETTING_DATA, player.id, "lastRenameTimeInMill");
    // The table has the wait in seconds, the clock runs in milliseconds. A wait of 60 becomes
    // 60000, so 15 seconds after a renaming 45000 are left. The product is made in int64_t, as
    // int32_t would overflow with a wait of 25 days.
    const int64_t rest = last + 1000 * int64_t{PublicValue(player, PublicData::RENAME_CDTIME)};
    return std::max<int64_t>(rest - player.world.clock.Now(), 0);
}

void Rename(Player& player, const std::string& name, MsgSettingResponse& reply)
{
    const int32_t length = GameUtil::GetLength(name);
    // Both ends count: 1 and 12 pass, 0 and 13 are refused.
    if (length == 0 || length > LongestName)
    {
        return FailSetting(reply, "名字太长或太短");
    }
    if (player.world.FindPlayerByName(name))
    {
        return FailSetting(reply, "这个名字已经有人用了");
    }
    if (RestOfName(player) > 0)
    {
        return FailSetting(reply, "改名太频繁，请明天再试");
    }
    // Paying is the last of the checks, so that a name refused above costs nothing.
    if (!player.Pay(Gold, PublicValue(player, PublicData::CHANGENAME_CONST_ID)))
    {
        return FailSetting(reply, "元宝不足");
    }
    // The name is held both in player.start and in the USER_DATA record; changing only one would
    // leave them at odds.
    player.start.name = name;
    player.records.Change(DataSyn::USER_DATA, player.id)["userName"] = name;
    // RestOfName counts from this moment, so a refused attempt doesn't lengthen the wait.
    player.records.Change(DataSyn::SETTING_DATA, player.id)["lastRenameTimeInMill"] = player.world.clock.Now();
    reply.set_info(name);
}

using Groups = std::vector<std::shared_ptr<HeadTypeList>>;

bool Owns(const Groups& groups, const std::string& id)
{
    return std::ranges::any_of(groups,
                               [&id](const auto& group) { return std::ranges::count(group->dataList, id) > 0; });
}

void ChooseHead(Player& player, const std::string& id, MsgSettingResponse& reply)
{
    if (!Owns(player.records.Get<TableSettingData>(DataSyn::SETTING_DATA, player.id).ownHeadPic, id))
    {
        return FailSetting(reply, "你还没有这个头像");
    }
    player.records.Change(DataSyn::USER_DATA, player.id)["headImage"] = id;
    reply.set_info(id);
}

void ChooseHeadBox(Player& player, const std::string& id, MsgSettingResponse& reply)
{
    if (!Owns(player.records.Get<TableSettingData>(DataSyn::SETTING_DATA, player.id).ownHeadBox, id))
    {
        return FailSetting(reply, "你还没有这个头像框");
    }
    // The chosen frame lies in USER_GAME_DATA, unlike the portrait, which is in USER_DATA.
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["headFrame"] = id;
    reply.set_info(id);
}

void Answer(Player& player, const MsgSettingRequest& request, MsgSettingResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    reply.set_resulttype(SUCCESS);
    switch (request.requesttype())
    {
    case RENAME:
        return Rename(player, request.content(), reply);
    case CHANGE_HEAD:
        return ChooseHead(player, request.content(), reply);
    case CHANGE_HEADBOX:
        return ChooseHeadBox(player, request.content(), reply);
    case GET_DATA:
        // Whole seconds, rounded down: 45900 milliseconds give 45.
        reply.set_timeleft(static_cast<int32_t>(RestOfName(player) / 1000));
        return;
    default:
        return FailSetting(reply, "");
    }
}

// The kind is the position of a group in the list, and at() throws when there is none. An id found
// in any group is not added again, so giving may be repeated.
void Give(Groups& groups, int32_t kind, const std::string& id)
{
    if (!Owns(groups, id))
    {
        groups.at(kind)->dataList.push_back(id);
    }
}

/// Beside those that he began with.
void GiveChoices(Player& player)
{
    auto settings = player.records.Get<TableSettingData>(DataSyn::SETTING_DATA, player.id);
    for (const char* const portrait : {"head_201001", "head_202001", "head_203001", "head_204001", "head_205001"})
    {
        Give(settings.ownHeadPic, static_cast<int32_t>(HeadType::HEAD_MISSION), portrait);
    }
    Give(settings.ownHeadBox, HeadBoxType::HEADBOX_BASE, "headbox_4");
    Give(settings.ownHeadBox, HeadBoxType::HEADBOX_MISSION, "headbox_5");
    player.records.Set(DataSyn::SETTING_DATA, player.id, settings);
}

/// The frames that have to be earned. They stay his.
void GiveEarnedFrames(Player& player)
{
    constexpr int32_t LastPlace = 10;
    constexpr int32_t Suits = 3;
    auto settings = player.records.Get<TableSettingData>(DataSyn::SETTING_DATA, player.id);
    // Places 1 to 10 earn the frame; 0 or less is no place.
    if (const int32_t place = BestArenaPlace(player); place > 0 && place <= LastPlace)
    {
        Give(settings.ownHeadBox, HeadBoxType::HEADBOX_BASE, "headbox_2");
    }
    if (player.records.Number(DataSyn::USER_DATA, player.id, "vip") > 0)
    {
        Give(settings.ownHeadBox, HeadBoxType::HEADBOX_BASE, "headbox_3");
    }
    if (SuitsOf(player) >= Suits)
    {
        Give(settings.ownHeadBox, HeadBoxType::HEADBOX_FASHION, "headbox_6");
    }
    player.records.SetIfNew(DataSyn::SETTING_DATA, player.id, settings);
}

} // namespace

void AddSettings(Services& services)
{
    services.Add(MsgDef::MSG_SETTING, Answer);
    services.forEveryPlayer.push_back(GiveChoices);
    services.onSettle.push_back(GiveEarnedFrames);
}

} // namespace localserver
