/*
 * Lets a player choose his career once and change career or sex later. Answer sets success in
 * advance, and Choose or Change either overwrites it with a reason or passes the RoleCfg row of
 * the new form on to Become. Become rewrites all that hangs on the form: equipment, skills, the
 * role's record, portrait and, for another kind of attack, the carried weapon. Bonds and
 * attributes come last, as they build on the rest. CarryUsefulWeapon does only the weapon's part,
 * for players who are in their career already.
 */
#include "growth/career/CareerTables.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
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

void Fail(RoleResponse& reply, const std::string& why)
{
    reply.set_result(RoleService::FAIL);
    reply.set_resultreason(why);
}

// The player's own role is filed under the player's id. This returns a copy, so whoever holds one
// still sees the old values after the record has changed.
RoleBaseInfo MainRole(const Player& player)
{
    return player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id);
}

/// None for careers that can't be chosen.
std::shared_ptr<const RoleCfg> FormOf(const Player& player, int32_t sex, int32_t career)
{
    constexpr int32_t IsPlayer = 1; // roleType
    const auto forms = player.world.tables.Get<RoleCfg>();
    // The row has to fit his present star level too, so changing the career neither raises nor
    // lowers his stars.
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
    // Compared before "own" is overwritten, or the two could no longer be matched. If both are
    // "head_1_0", both become "head_2_1"; if he shows another picture, only "own" changes. The
    // first group and its first entry must exist.
    if (shown == own)
    {
        shown = portrait;
    }
    own = portrait;
}

/// One that strikes does so with one kind of attack. Others help everybody.
bool CanUse(const Player& player, const tagItemData& weapon, const RoleCfg& form)
{
    constexpr int32_t Strike = 1; // magicType
    Tables& tables = player.world.tables;
    // An item without a row here, or whose row leads to no skill, can't be used. That alone keeps
    // the bag's other items out of CarryBestWeapon's choice.
    const auto row = tables.Get<MagicCfg>(ConfigMgr::Instance().m_MagicCfg).Find(weapon.modelId);
    const auto skill = row ? tables.Get<CONFIG_battle::magicCfg>().Find(std::to_string(row->skillId)) : nullptr;
    return skill && (skill->magicType != Strike || row->attackType == form.attackType);
}

tagItemData CarriedWeapon(const Player& player)
{
    return player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
}

/// The best-grown one that he can use, if he has any; of several the one that he carries already.
void CarryBestWeapon(Player& player, const RoleCfg& form)
{
    const std::string carried = CarriedWeapon(player).id;
    std::pair<int32_t, bool> most;
    std::string best;
    for (const std::string& id : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, id);
        // Pairs compare by level first, then by being carried: at level 5 the carried (5, true)
        // beats (5, false), but an uncarried (6, false) beats both. The start is (0, false), so an
        // uncarried weapon of level 0 is never taken.
        const std::pair growth(MagicItemExt::GetLevel(weapon), id == carried);
        if (growth > most && CanUse(player, weapon, form))
        {
            most = growth;
            best = id;
        }
    }
    // With nothing usable in the bag he keeps what he carries, even if it doesn't suit the form.
    if (!best.empty() && best != carried)
    {
        player.WearMagicWeapon(best);
    }
}

/// For another kind of attack. He is told of it, as his fighting power changes, too.
void ChangeWeapon(Player& player, const RoleCfg& form)
{
    const std::string before = CarriedWeapon(player).id;
    CarryBestWeapon(player, form);
    // Read again, since CarryBestWeapon may have changed nothing; then there is nothing to tell
    // him.
    if (const tagItemData weapon = CarriedWeapon(player); weapon.id != before)
    {
        const std::string tip = fmt::format("已为你换上{}级法宝{}，可以在法宝界面更换", MagicItemExt::GetLevel(weapon),
                                            player.world.tables.Item(weapon.modelId)->name);
        // The text is copied into the call, but the player is held by reference and must still
        // exist when it runs.
        player.world.after({}, [&player, tip] { player.PushTip(tip); }); // the window that opens now would hide it
    }
}

void Become(Player& player, const RoleCfg& form)
{
    // A copy from before the change: the equipment needs it, and further down it still leads to
    // the old form, although the record has the new one by then.
    const RoleBaseInfo role = MainRole(player);
    // Only the part before the underscore is the career: "1_4" becomes "3_4" for career 3, so the
    // quality he has reached stays. An id without an underscore would make substr throw.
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
    // The weapon is looked at only when the kind of attack differs, so a change of sex alone
    // normally leaves it in his hands.
    if (const auto before = player.world.tables.Get<RoleCfg>().Find(role.TemplateId());
        before && before->attackType != form.attackType)
    {
        ChangeWeapon(player, form);
    }
    // After equipment and weapon, whose bonds it reckons, and before the attributes, which include
    // them. The reply can then tell of all this at once.
    UpdateBondsWithSteps(player);
    player.UpdateAttributes(player.id);
}

int64_t SexOf(const Player& player)
{
    return player.records.Number(DataSyn::USER_DATA, player.id, "sex");
}

void Choose(Player& player, const RoleRequest& request, RoleResponse& reply)
{
    // The first choice takes only the career from the request; the sex stays the one on his
    // record.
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
    // Despite its name, the field holds the moment from which a change is free, a day after the
    // last one. Six hours after a change, 18 hours are left, and the price is looked up for 1080
    // minutes. No price found means that it's free.
    const int64_t left = player.records.Number(DataSyn::USER_GAME_DATA, player.id, "lastChangeInfoTime") - now;
    const auto prices = player.world.tables.Get<ChangeRoleInfoCfg>(ConfigMgr::Instance().m_ChangeRoleInfoCfg);
    const auto price =
        ChangeRoleInfoCfgHelper::Find(prices.ToList(), static_cast<int32_t>(left / TimeUtil::ONE_MINUTE_MILLIS));
    // Paid before anything changes, so a refusal leaves him as he was.
    if (price && !player.Pay(Gold, price->CostOf(isNewCareer, isNewSex)))
    {
        return Fail(reply, "元宝不足");
    }
    Become(player, *form);
    // A free change starts the day's wait anew as well.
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

/// Saved players may have chosen their career before it brought a weapon.
void CarryUsefulWeapon(Player& player)
{
    const auto form = player.world.tables.Get<RoleCfg>().Find(MainRole(player).TemplateId());
    // A weapon that he can use stays, even if a better-grown one lies in the bag, and he gets no
    // tip about a new one.
    if (form && !CanUse(player, CarriedWeapon(player), *form))
    {
        CarryBestWeapon(player, *form);
    }
}

void AddCareers(Services& services)
{
    services.Add(MsgDef::MSG_ROLE, Answer);
}

} // namespace localserver
