#include "growth/career/CareerTables.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Bonds.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Skills.h"
#include "magic/MagicUtil.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/battle/BattleTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/RoleCfg.h"
#include "util/GameTypes.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

using CONFIG_role::RoleCfg;
using RoleService::RoleRequest;
using RoleService::RoleResponse;

namespace localserver
{

namespace
{

constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr int64_t Rest = TimeUtil::ONE_DAY_MILLIS; // after which the next change is free
constexpr int32_t HasChosen = 2;                   // a player's rookieFlag

struct CareerState
{
    bool hasWeapon = false; // that his career can use
};
RECORD_FIELDS(CareerState, hasWeapon)

void Fail(RoleResponse& reply, const std::string& why)
{
    reply.set_result(RoleService::FAIL);
    reply.set_resultreason(why);
}

RoleBaseInfo MainRole(const Player& player)
{
    return player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id);
}

/// None for careers that can't be chosen.
std::shared_ptr<const RoleCfg> FormOf(const Player& player, int32_t sex, int32_t career)
{
    constexpr int32_t IsPlayer = 1; // roleType
    const auto forms = player.world.tables.Get<RoleCfg>();
    const auto form = std::ranges::find_if(forms,
                                           [&](const auto& row)
                                           {
                                               return row->roleType == IsPlayer && row->careerType == career &&
                                                      row->sex == sex && row->starLevel == MainRole(player).starLevel;
                                           });
    const bool canBeChosen = career >= static_cast<int32_t>(eCareerType::Warrior) &&
                             career <= static_cast<int32_t>(eCareerType::Priest) && form != forms.end();
    return canBeChosen ? *form : nullptr;
}

/// The portrait that came with his career and sex changes with them; another of his choice stays.
void ChangePortrait(Player& player, const RoleCfg& form)
{
    Json::Array& groups = player.records.Change(DataSyn::SETTING_DATA, player.id)["ownHeadPic"].as_array();
    Json::Value& own = groups.at(0).as_object()["dataList"].as_array().at(0);
    Json::Value& shown = player.records.Change(DataSyn::USER_DATA, player.id)["headImage"];
    const std::string portrait = fmt::format("head_{}_{}", form.careerType, form.sex);
    if (shown == own)
    {
        shown = portrait;
    }
    own = portrait;
}

/// A weapon that strikes does so with one kind of attack. Whoever has the other kind carries 混元伞 in its place, if he
/// owns it: it calls a fighter.
void CarryUsefulWeapon(Player& player, const RoleCfg& form)
{
    constexpr int32_t Umbrella = 602002;
    constexpr int32_t Strike = 1; // magicType
    Tables& tables = player.world.tables;
    const auto weapon = tables.Get<MagicCfg>(ConfigMgr::Instance().m_MagicCfg)
                            .Find(player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id).modelId);
    const auto magic = weapon ? tables.Get<CONFIG_battle::magicCfg>().Find(std::to_string(weapon->skillId)) : nullptr;
    if (!magic || magic->magicType != Strike || weapon->attackType == form.attackType)
    {
        return;
    }
    const auto levelOf = [&player](const std::string& id)
    {
        const auto item = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, id);
        return item.modelId == Umbrella ? MagicItemExt::GetLevel(item) : 0;
    };
    const std::vector<std::string> items = player.records.Ids(DataSyn::USER_ITEM_BAG);
    const auto best = std::ranges::max_element(items, {}, levelOf);
    if (best != items.end() && levelOf(*best) > 0)
    {
        player.WearMagicWeapon(*best);
    }
}

/// Saved players may have chosen their career before it brought a weapon.
void CompleteChoice(Player& player)
{
    const auto form = player.world.tables.Get<RoleCfg>().Find(MainRole(player).TemplateId());
    if (!std::exchange(player.states.Get<CareerState>().hasWeapon, true) && form)
    {
        CarryUsefulWeapon(player, *form);
    }
}

void Become(Player& player, const RoleCfg& form)
{
    const RoleBaseInfo role = MainRole(player);
    const std::string quality = std::to_string(form.careerType) + role.qualityId.substr(role.qualityId.find('_'));
    ChangeEquipment(player, role, quality);
    ReplaceSkills(player, player.id, form.modelId);
    Json::Object& base = player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id);
    base["careerType"] = form.careerType;
    base["modeId"] = form.modelId;
    base["qualityId"] = quality;
    player.records.Change(DataSyn::USER_DATA, player.id)["sex"] = form.sex;
    ChangePortrait(player, form);
    Json::Object& counts = player.records.Change(DataSyn::USER_GAME_DATA, player.id);
    counts["attackId"] = form.attackId;
    counts["rookieFlag"] = HasChosen;
    if (role.careerType != static_cast<eCareerType>(form.careerType))
    {
        CarryUsefulWeapon(player, form);
    }
    UpdateBondsWithSteps(player);
    player.UpdateAttributes(player.id);
}

int64_t SexOf(const Player& player)
{
    return player.records.Number(DataSyn::USER_DATA, player.id, "sex");
}

void Choose(Player& player, const RoleRequest& request, RoleResponse& reply)
{
    const auto form = FormOf(player, static_cast<int32_t>(SexOf(player)), request.careertype());
    if (!form || MainRole(player).careerType != eCareerType::None)
    {
        return Fail(reply, "不能选择这个职业");
    }
    Become(player, *form);
}

void Change(Player& player, const RoleRequest& request, RoleResponse& reply)
{
    const auto form = FormOf(player, request.sex(), request.careertype());
    const bool isNewCareer = request.careertype() != static_cast<int32_t>(MainRole(player).careerType);
    const bool isNewSex = request.sex() != SexOf(player);
    if (!form || !(isNewCareer || isNewSex))
    {
        return Fail(reply, "没有需要更换的内容");
    }
    const int64_t now = player.world.clock.Now();
    const int64_t left = player.records.Number(DataSyn::USER_GAME_DATA, player.id, "lastChangeInfoTime") - now;
    const auto prices = player.world.tables.Get<ChangeRoleInfoCfg>(ConfigMgr::Instance().m_ChangeRoleInfoCfg);
    const auto price =
        ChangeRoleInfoCfgHelper::Find(prices.ToList(), static_cast<int32_t>(left / TimeUtil::ONE_MINUTE_MILLIS));
    if (price && !player.Pay(Gold, price->CostOf(isNewCareer, isNewSex)))
    {
        return Fail(reply, "元宝不足");
    }
    Become(player, *form);
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["lastChangeInfoTime"] = now + Rest;
}

void Answer(Player& player, const RoleRequest& request, RoleResponse& reply)
{
    reply.set_type(request.requesttype());
    reply.set_result(RoleService::SUCCESS);
    switch (request.requesttype())
    {
    case RoleService::SELECT_CAREER:
        return Choose(player, request, reply);
    case RoleService::CHANGE_ROLE:
        return Change(player, request, reply);
    default: // no client sends them
        throw Refusal{400, "no such request for a role"};
    }
}

} // namespace

void AddCareers(Services& services)
{
    services.Add(MsgDef::MSG_ROLE, Answer);
    services.forEveryPlayer.push_back(CompleteChoice);
}

} // namespace localserver
