#include "lineup/ArmyInfo.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Fashions.h"
#include "localserver/services/Lineups.h"
#include "net/DataEncoder.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/Numbers.h"

#include <algorithm>

using namespace BattleServer;

namespace localserver
{

namespace
{

constexpr int32_t MonstersOfTheTable = 1;

std::shared_ptr<ArmyHero> Fighter(const Player& player, const std::string& role, int32_t position)
{
    const auto attributes = player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, role);
    auto fighter = std::make_shared<ArmyHero>();
    fighter->roleBaseInfo =
        std::make_shared<RoleBaseInfo>(player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role));
    fighter->attrData = std::make_shared<AttrData>(attributes.totalData);
    fighter->fighting = attributes.fighting;
    fighter->isPlayer = role == player.id;
    fighter->position = position;
    for (const std::string& id : player.records.Ids(DataSyn::SKILL_ITEM))
    {
        if (auto skill = player.records.Get<SkillItem>(DataSyn::SKILL_ITEM, id); skill.ownerId == role)
        {
            fighter->skillList.push_back(std::make_shared<SkillItem>(std::move(skill)));
        }
    }
    std::ranges::sort(fighter->skillList, {}, &SkillItem::order);
    return fighter;
}

std::shared_ptr<ArmyMagic> MagicWeaponOf(const Player& player)
{
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    if (weapon.modelId == 0)
    {
        return nullptr;
    }
    const auto level = weapon.getExtendAttr(ItemBag::Magic_Level);
    return std::make_shared<ArmyMagic>(weapon.modelId, ParseInt(level.value_or("1")));
}

ArmyInfo ArmyOf(Player& player, const std::string& key)
{
    ArmyInfo army;
    for (const EmbattleHeroPosition& place : StoredLineup(player, key))
    {
        if (place.id == player.id)
        {
            army.player = Fighter(player, place.id, place.pos);
        }
        else if (player.records.Find(DataSyn::ROLE_BASE_ITEM, place.id))
        {
            army.addHero(Fighter(player, place.id, place.pos));
        }
    }
    army.armyMagic = MagicWeaponOf(player);
    army.armyFashion = WornFashion(player);
    army.playerName = player.name;
    army.vCode = DataEncoder::EncodeArmyInfo(army);
    return army;
}

void Answer(Player& player, const BattleServerRequest& request, BattleServerResponse& reply)
{
    const BattleServerPara& battle = request.paraforcopy();
    const auto level = LevelOf(player, battle.copyid());
    reply.set_requesttype(request.requesttype());
    reply.set_copytype(request.copytype());
    reply.set_battletype(MonstersOfTheTable);
    if (level->battleType != MonstersOfTheTable || !IsLevelOpen(player, *level))
    {
        return reply.set_resulttype(Fail);
    }
    const ArmyInfo army = ArmyOf(player, battle.postypekey());
    reply.add_myarmyinfo(Json::Write(JsonRecord::WriteValues(RecordTypeOf<ArmyInfo>(), &army)));
    reply.set_resulttype(BattleServer::Success);
}

} // namespace

void AddBattleEntry(Services& services)
{
    services.Add(MsgDef::MSG_BATTLE_SERVER, Answer);
}

} // namespace localserver
