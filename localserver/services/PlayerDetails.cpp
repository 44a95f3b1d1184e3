/*
 * Answers a player who asks for the details of another one, found by his user id. The reply is
 * built from the other player's records: his profile first, then an entry for the main role, then
 * one for each of his best heroes. Main role and heroes go through the same writer, which joins
 * the base record with the role table and adds skills and equipment. The magic weapon is shown
 * with the main role, so that entry has to stay the first of the list.
 */
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Skills.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/OtherRoleAttr/OtherRoleAttr.pb.h"
#include "tables/role/RoleCfg.h"
#include "util/Numbers.h"

using namespace OtherRoleAttr;

// What a player sees who looks at another one: the main role, the best heroes, and what they wear.

namespace localserver
{

namespace
{

constexpr int32_t MagicSlot = 6;

int64_t FightingOf(const Player& player, const std::string& role)
{
    return player.records.Number(DataSyn::ROLE_ATTR_ITEM, role, "fighting");
}

void WriteHero(const Player& player, const std::string& role, OtherHero& info)
{
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    // The role table gives nothing but the name here. Without a row the name stays empty, and the
    // rest still comes from the record.
    const auto row = player.world.tables.Get<CONFIG_role::RoleCfg>().Find(base.TemplateId());
    info.set_id(role);
    info.set_name(row ? row->name : std::string());
    info.set_level(base.level);
    info.set_starlevel(base.starLevel);
    info.set_qualityid(base.qualityId);
    info.set_fighting(static_cast<int32_t>(FightingOf(player, role)));
    info.set_heroid(base.TemplateId());
    info.set_modeid(std::to_string(base.modeId));
    info.set_career(static_cast<int32_t>(base.careerType));
    for (const SkillItem& skill : SkillsOf(player, role))
    {
        // The normal blow is left out, so the list can be shorter than what SkillsOf returns.
        if (skill.order == NormalBlowOrder)
        {
            continue;
        }
        SkillInfo& written = *info.add_skillinfo();
        written.set_id(skill.skillId);
        written.set_level(skill.level);
        written.set_order(skill.order);
    }
    for (const EquipItem& piece : EquipmentOf(player, role))
    {
        EquipService::EquipData& written = *info.add_equipinfo();
        written.set_id(piece.modelId);
        written.set_count(1);
        written.set_solt(piece.equipIndex);
    }
}

void WriteMagicWeapon(const tagItemData& weapon, OtherHero& wearer)
{
    EquipService::EquipData& written = *wearer.add_equipinfo();
    written.set_id(weapon.modelId);
    written.set_count(1);
    written.set_solt(MagicSlot);
    // The weapon keeps its attribute numbers as text keys, while the message wants them as
    // numbers.
    for (const auto& [number, value] : weapon.allExtendAttr)
    {
        EquipService::EquipAttrData& attribute = *written.add_extendattr();
        attribute.set_attrid(ParseInt(number));
        attribute.set_attvalue(value);
    }
}

void Write(Player& player, OtherRoleAttr::OtherRoleAttr& info)
{
    WriteProfile(ProfileOf(player), info);
    WriteHero(player, player.id, *info.add_herolist());
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    // A model id of 0 means that he wears none: then neither the magic id nor an extra piece is
    // sent.
    if (weapon.modelId != 0)
    {
        info.set_magicid(weapon.modelId);
        // Entry 0 is the main role written above. If a hero were added before him, the hero would
        // get the weapon.
        WriteMagicWeapon(weapon, *info.mutable_herolist(0));
    }
    for (const std::string& hero : BestHeroes(player))
    {
        WriteHero(player, hero, *info.add_herolist());
    }
}

void Answer(Player& player, const OtherRoleAttrRequest& request, OtherRoleAttrResponse& reply)
{
    Player* const other = FindPerson(player.world, request.userid());
    // Refused before the reply is touched, so no half-filled details go out.
    if (!other)
    {
        throw Refusal{503, "没有这个玩家"};
    }
    reply.set_type(request.type());
    Write(*other, *reply.mutable_info());
}

} // namespace

void AddPlayerDetails(Services& services)
{
    services.Add(MsgDef::MSG_OtherRoleAttr, Answer);
}

} // namespace localserver
