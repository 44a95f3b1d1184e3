#include "localserver/services/Equipment.h"

#include "equipment/AttachExperience.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/AllServices.h"
#include "localserver/services/Skills.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/RoleTables.h"

#include <algorithm>

using EquipService::EquipRequest;
using EquipService::EquipResponse;

namespace localserver
{

namespace
{

void Fail(EquipResponse& reply, const std::string& why)
{
    constexpr int32_t Refused = 1;
    reply.set_error(Refused);
    reply.set_tipmsg(why);
}

std::shared_ptr<const RoleQualityCfg> StepOf(const Player& player, const RoleBaseInfo& role)
{
    return player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg).Find(role.qualityId);
}

/// Into the place that is his, from the bag; false when he can't have it.
bool Wear(Player& player, const RoleBaseInfo& role, int32_t place, int32_t item)
{
    const auto row = player.world.tables.Get<HeroEquipCfg>(ConfigMgr::Instance().m_HeroEquipCfg).Find(item);
    if (!row || role.level < row->level || !player.Pay(item, 1))
    {
        return false;
    }
    const std::string id = role.id + "_equip" + std::to_string(place);
    player.records.Set(DataSyn::EQUIP_ITEM, id,
                       EquipItem{.id = id, .ownerId = role.id, .equipIndex = place, .modelId = item, .level = 1});
    return true;
}

/// Whatever the bag has for his empty places.
void WearAll(Player& player, const RoleBaseInfo& role, EquipResponse& reply)
{
    const auto step = StepOf(player, role);
    if (!step)
    {
        return Fail(reply, "没有可穿戴的装备");
    }
    const std::vector<EquipItem> worn = EquipmentOf(player, role.id);
    int32_t place = 0;
    for (const int32_t item : PiecesOf(*step))
    {
        const bool isEmpty = std::ranges::find(worn, place, &EquipItem::equipIndex) == worn.end();
        if (isEmpty && Wear(player, role, place, item))
        {
            reply.add_onekeysuccessindex(place);
        }
        ++place;
    }
    if (reply.onekeysuccessindex().empty())
    {
        reply.set_tipmsg("背包中没有可穿戴的装备");
    }
    player.UpdateAttributes(role.id);
}

/// Takes the equipment; what was attached to it comes back as material.
void GiveUp(Player& player, const std::vector<EquipItem>& equipment)
{
    const auto levels = player.world.tables.Get<CONFIG_role::EquipAttachCfg>();
    int32_t experience = 0;
    for (const EquipItem& piece : equipment)
    {
        experience += AttachExperience(piece, levels);
        player.records.Remove(DataSyn::EQUIP_ITEM, piece.id);
    }
    const auto material = player.world.tables.Item(AttachMaterial);
    if (const int32_t count = experience / material->enchantExp; count > 0)
    {
        player.Give(AttachMaterial, count);
    }
}

void Advance(Player& player, const RoleBaseInfo& role, EquipResponse& reply)
{
    const auto step = StepOf(player, role);
    const std::vector<EquipItem> worn = EquipmentOf(player, role.id);
    if (!step || step->nextId.empty())
    {
        return Fail(reply, "已达到最高品质");
    }
    if (worn.size() < PiecesOf(*step).size())
    {
        return Fail(reply, "装备不足，无法进阶");
    }
    GiveUp(player, worn);
    player.SetHero(role.id, "qualityId", Json::Value(step->nextId));
    reply.set_openskillid(OpenSkill(player, role.id));
}

void Answer(Player& player, const EquipRequest& request, EquipResponse& reply)
{
    reply.set_eventtype(request.eventtype());
    reply.set_roleid(request.roleid());
    reply.set_error(0);
    if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, request.roleid()))
    {
        return Fail(reply, "没有这个英雄");
    }
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, request.roleid());
    switch (request.eventtype())
    {
    case EquipService::Advance:
        return Advance(player, role, reply);
    case EquipService::OneKeyWearEquip:
        return WearAll(player, role, reply);
    default:
        return Fail(reply, "暂未开放");
    }
}

} // namespace

std::array<int32_t, 6> PiecesOf(const RoleQualityCfg& step)
{
    return {step.equip1, step.equip2, step.equip3, step.equip4, step.equip5, step.equip6};
}

std::vector<EquipItem> EquipmentOf(const Player& player, const std::string& role)
{
    std::vector<EquipItem> equipment;
    for (const std::string& id : player.records.Ids(DataSyn::EQUIP_ITEM))
    {
        auto piece = player.records.Get<EquipItem>(DataSyn::EQUIP_ITEM, id);
        if (piece.ownerId == role)
        {
            equipment.push_back(std::move(piece));
        }
    }
    return equipment;
}

void AddEquipment(Services& services)
{
    services.Add(MsgDef::MSG_EQUIP, Answer);
}

} // namespace localserver
