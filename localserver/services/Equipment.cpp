/*
 * Lets roles wear, advance and strengthen equipment, and composes items from the bag. A worn piece
 * is a record owned by its role, and the item it was made from leaves the bag when it is put on.
 * Answer loads the role and hands the request to one method, which checks first, then takes
 * payment, then writes the records. Experience attached to pieces that are given up flows through
 * GiveUp and GiveBack into material, with the remainder kept in AttachState.
 */
#include "localserver/services/Equipment.h"

#include "equipment/AttachExperience.h"
#include "equipment/ComposeTree.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Privileges.h"
#include "localserver/services/Skills.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/ErrorService/ErrorService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/RoleTables.h"
#include "util/GameTypes.h"

#include <algorithm>
#include <map>
#include <optional>
#include <utility>

using CONFIG_role::EquipAttachCfg;
using EquipService::EquipRequest;
using EquipService::EquipResponse;
using ErrorService::ErrorType;

namespace localserver
{

/// What was attached to equipment that is given up.
struct AttachState
{
    int32_t rest = 0; // less than a material is worth
};
RECORD_FIELDS(AttachState, rest)

namespace
{

/// Clients show the code's own text, but for putting on all pieces and for advancing, where they show the words.
void Fail(EquipResponse& reply, ErrorType why, const std::string& words = {})
{
    reply.set_error(why);
    reply.set_tipmsg(words);
}

constexpr int32_t Told = 503; // the status whose text the client shows
constexpr auto Coin = static_cast<int32_t>(eSpecialItemId::Coin);
constexpr auto Gold = static_cast<int32_t>(eSpecialItemId::Gold);

// Null when the tables have no row for the role's quality, so callers test it before they ask for
// its pieces.
std::shared_ptr<const RoleQualityCfg> StepOf(const Player& player, const RoleBaseInfo& role)
{
    return player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg).Find(role.qualityId);
}

// Hands out a copy. Changing it does nothing to what is worn until it is set in the records again,
// as Rise does.
std::optional<EquipItem> PieceAt(const Player& player, const RoleBaseInfo& role, int32_t place)
{
    const std::vector<EquipItem> worn = EquipmentOf(player, role.id);
    const auto piece = std::ranges::find(worn, place, &EquipItem::equipIndex);
    return piece == worn.end() ? std::nullopt : std::optional(*piece);
}

// The levels form a chain through preId, and the one that has no predecessor, with preId 0, is
// where it starts. Gives 0 when the table has no such row.
int32_t FirstAttachLevel(Tables& tables)
{
    const auto levels = tables.Get<EquipAttachCfg>();
    const auto first = std::ranges::find(levels, 0, [](const auto& level) { return level->preId; });
    return first == levels.end() ? 0 : (*first)->id;
}

// The id is made of role and place, so a place holds one piece at most: for role "7" and place 2
// it is "7_equip2", and a second call replaces the first piece. Takes nothing from the bag and
// leaves the attributes to the caller.
void PutOn(Player& player, const std::string& role, int32_t place, int32_t item)
{
    const std::string id = role + "_equip" + std::to_string(place);
    player.records.Set(DataSyn::EQUIP_ITEM, id,
                       EquipItem{.id = id,
                                 .ownerId = role,
                                 .equipIndex = place,
                                 .modelId = item,
                                 .level = FirstAttachLevel(player.world.tables)});
}

/// Into the place that is his, from the bag, unless he can't have it.
ErrorType Wear(Player& player, const RoleBaseInfo& role, int32_t place, int32_t item)
{
    const auto row = player.world.tables.Get<HeroEquipCfg>(ConfigMgr::Instance().m_HeroEquipCfg).Find(item);
    // Comes before the payment, or a role of too low a level would lose the item without wearing
    // it.
    if (row && role.level < row->level)
    {
        return ErrorService::NOT_ENOUGH_LEVEL;
    }
    // Pay is both the test for the item in the bag and the taking of it. It stands last, so that
    // nothing after it can refuse.
    if (!row || !player.Pay(item, 1))
    {
        return ErrorService::NOT_EQUIP;
    }
    PutOn(player, role.id, place, item);
    return ErrorService::SUCCESS;
}

void WearOne(Player& player, const RoleBaseInfo& role, int32_t place, EquipResponse& reply)
{
    const auto step = StepOf(player, role);
    // The order matters: the step must exist before its pieces are counted, and the place must be
    // within 0 to 5 before it is used as an index below. A place that is already filled is
    // refused, as wearing over it would lose the old piece and what is attached to it.
    if (!step || place < 0 || place >= static_cast<int32_t>(PiecesOf(*step).size()) || PieceAt(player, role, place))
    {
        return Fail(reply, ErrorService::NOT_CONFORM_CONDITIONS);
    }
    if (const ErrorType why = Wear(player, role, place, PiecesOf(*step)[place]); why != ErrorService::SUCCESS)
    {
        return Fail(reply, why);
    }
    reply.set_equipindex(place);
    player.UpdateAttributes(role.id);
}

/// Whatever the bag has for his empty places.
void WearAll(Player& player, const RoleBaseInfo& role, EquipResponse& reply)
{
    const auto step = StepOf(player, role);
    if (!step)
    {
        return Fail(reply, ErrorService::NOT_EQUIP, "没有可穿戴的装备");
    }
    int32_t place = 0;
    for (const int32_t item : PiecesOf(*step))
    {
        // A piece that is missing from the bag or asks for a higher level is passed over, and the
        // other places still get theirs.
        if (!PieceAt(player, role, place) && Wear(player, role, place, item) == ErrorService::SUCCESS)
        {
            reply.add_onekeysuccessindex(place);
        }
        // Counts on for filled and refused places too, since the position in the step is the
        // place.
        ++place;
    }
    // Only words are set here. The error stays at the 0 that Answer has put there, so having
    // nothing to wear doesn't count as a failure.
    if (reply.onekeysuccessindex().empty())
    {
        reply.set_tipmsg("背包中没有可穿戴的装备");
    }
    player.UpdateAttributes(role.id);
}

/// Something in the bag is for an empty place of one of his roles.
bool CanWearMore(Player& player)
{
    const auto rows = player.world.tables.Get<HeroEquipCfg>(ConfigMgr::Instance().m_HeroEquipCfg);
    for (const std::string& id : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, id);
        const auto step = StepOf(player, role);
        int32_t place = 0;
        for (const int32_t item : step ? PiecesOf(*step) : std::array<int32_t, 6>())
        {
            const auto row = rows.Find(item);
            // The same conditions that Wear sets, but without paying. They have to change
            // together, or the advice would point to a piece that can't be put on.
            if (row && role.level >= row->level && player.Amount(item) > 0 && !PieceAt(player, role, place))
            {
                return true;
            }
            ++place;
        }
    }
    return false;
}

/// As whole materials. The rest is kept until there is more of it.
void GiveBack(Player& player, int32_t experience)
{
    int32_t& rest = player.states.Get<AttachState>().rest;
    const int32_t each = player.world.tables.Item(AttachMaterial)->enchantExp;
    // If a material is worth 10 and 7 were left over, another 25 make 32: three materials are
    // given and 2 stay as the rest. The rest is a reference into the player's state, so it is kept
    // without further ado.
    rest += experience;
    if (rest >= each)
    {
        player.Give(AttachMaterial, rest / each);
        rest %= each;
    }
}

/// Takes the equipment; what was attached to it comes back as material.
void GiveUp(Player& player, const std::vector<EquipItem>& equipment)
{
    const auto levels = player.world.tables.Get<EquipAttachCfg>();
    int32_t experience = 0;
    for (const EquipItem& piece : equipment)
    {
        experience += AttachExperience(piece, levels);
        player.records.Remove(DataSyn::EQUIP_ITEM, piece.id);
    }
    GiveBack(player, experience);
}

void Advance(Player& player, const RoleBaseInfo& role, EquipResponse& reply)
{
    const auto step = StepOf(player, role);
    const std::vector<EquipItem> worn = EquipmentOf(player, role.id);
    // A step without a next one is the end of the chain. This has to be known before the pieces
    // are counted, as a missing step has none.
    if (!step || step->nextId.empty())
    {
        return Fail(reply, ErrorService::NONE_NEXT_QUALITY, "已达到最高品质");
    }
    if (worn.size() < PiecesOf(*step).size())
    {
        return Fail(reply, ErrorService::NOT_EQUIP_ADVANCE, "装备不足，无法进阶");
    }
    // The old pieces go before the quality changes. They would otherwise fill the places that the
    // next step's pieces are meant for.
    GiveUp(player, worn);
    player.SetHero(role.id, "qualityId", Json::Value(step->nextId));
    reply.set_openskillid(OpenSkill(player, role.id));
}

// --- making pieces

/// With all that has to be made for it. A refusal is a status, since clients show any reply as a success.
void Compose(Player& player, int32_t item)
{
    const auto recipes = player.world.tables.Get<ComposeCfg>(ConfigMgr::Instance().m_EquipComposeCfg);
    // The tree sees recipes and bag only through these two functions, which refer to local
    // variables, so it must not outlive this call.
    const ComposeTree tree([&](int32_t id) { return recipes.Find(id); }, [&](int32_t id) { return player.Amount(id); });
    const std::vector<int32_t> steps = tree.Steps(item);
    if (steps.empty())
    {
        throw Refusal{Told, "该物品不能合成"};
    }
    const ComposeTree::Needs needs = tree.NeedsOf(item);
    // Everything that can refuse comes before the first material is taken. The leaves are checked
    // here and the coins are paid next, so a refusal leaves the bag as it was.
    if (!std::ranges::all_of(needs.leaves, [&](const auto& leaf) { return player.Amount(leaf.first) >= leaf.second; }))
    {
        throw Refusal{Told, "材料不足，不能合成"};
    }
    int64_t cost = 0;
    // Each step on the way is charged, not just the last: if a part costs 100 and the item made
    // from it 250, the player pays 350.
    for (const int32_t step : steps)
    {
        cost += recipes.Find(step)->cost;
    }
    if (!player.Pay(Coin, cost))
    {
        throw Refusal{Told, "铜钱不足"};
    }
    for (const auto& [leaf, count] : needs.leaves)
    {
        player.Pay(leaf, count);
    }
    for (const auto& [material, count] : needs.readyMade)
    {
        // Takes no more than the bag holds at this point, because the count asked for may be
        // higher and Pay should not be asked for more than there is.
        player.Pay(material, std::min<int64_t>(count, player.Amount(material)));
    }
    // The parts made on the way never enter the bag; only the finished item does.
    player.Give(item, 1);
}

// --- attaching

void Rise(Player& player, EquipItem piece, int32_t level, int32_t exp)
{
    piece.level = level;
    piece.exp = exp;
    player.records.Set(DataSyn::EQUIP_ITEM, piece.id, piece);
    player.UpdateAttributes(piece.ownerId);
}

/// What the stacks are worth together; nothing when one of them can't be used so.
std::optional<int32_t> ExperienceIn(const Player& player, const EquipRequest& request)
{
    // Counts what is asked of each stack over the whole request, as a stack may be named twice.
    // From a stack of 5, two entries of 3 add up to 6 and are refused, though each alone would
    // pass.
    std::map<std::string, int64_t> taken;
    int32_t exp = 0;
    for (const EquipService::TagMate& material : request.mate())
    {
        const auto item = static_cast<int32_t>(player.records.Number(DataSyn::USER_ITEM_BAG, material.id(), "modelId"));
        const auto row = player.world.tables.Item(item);
        taken[material.id()] += material.count();
        if (!row || row->enchantExp < 1 || material.count() < 1 ||
            taken[material.id()] > player.records.Number(DataSyn::USER_ITEM_BAG, material.id(), "count"))
        {
            return std::nullopt;
        }
        exp += row->enchantExp * material.count();
    }
    return exp;
}

void AttachMaterials(Player& player, const RoleBaseInfo& role, const EquipRequest& request, EquipResponse& reply)
{
    const auto piece = PieceAt(player, role, request.equipindex());
    const std::optional<int32_t> exp = ExperienceIn(player, request);
    // Covers an empty place, a stack that can't be used and a request without materials, whose
    // experience is 0.
    if (!piece || exp.value_or(0) < 1)
    {
        return Fail(reply, ErrorService::NOT_ENOUGH_MATE);
    }
    const Attached attached = Attach(player.world.tables.Get<EquipAttachCfg>(), piece->level, piece->exp, *exp);
    // Refuses when the materials would change nothing. Less experience than before is fine on a
    // higher level, where it counts anew: going from 80 on one level to 10 on the next is a gain.
    if (!attached.level || (attached.level->id == piece->level && attached.exp <= piece->exp))
    {
        return Fail(reply, ErrorService::NOT_CONFORM_CONDITIONS);
    }
    if (!player.Pay(Coin, attached.coins))
    {
        return Fail(reply, ErrorService::NOT_ENOUGH_COIN);
    }
    // The stacks were checked in ExperienceIn, so they are taken only once the coins are paid. A
    // lack of coins costs no material.
    for (const EquipService::TagMate& material : request.mate())
    {
        player.TakeFromStack(material.id(), material.count());
    }
    Rise(player, *piece, attached.level->id, attached.exp);
}

void AttachAll(Player& player, const RoleBaseInfo& role, int32_t place, EquipResponse& reply)
{
    const auto piece = PieceAt(player, role, place);
    // An empty place leads to an empty AttachRest, so the one test below covers it together with a
    // piece that has nothing left to gain.
    const AttachRest rest =
        piece ? RestOfAttach(player.world.tables.Get<EquipAttachCfg>(), piece->level, piece->exp) : AttachRest();
    if (!rest.top || rest.gold == 0)
    {
        return Fail(reply, ErrorService::NOT_CONFORM_CONDITIONS);
    }
    if (PrivilegeOf(player, Privilege::isAllowAttach) == 0)
    {
        return Fail(reply, ErrorService::NOT_ENOUGH_VIP);
    }
    if (!player.Pay(Gold, rest.gold))
    {
        return Fail(reply, ErrorService::NOT_ENOUGH_GOLD);
    }
    // The piece ends on the top level, with no experience towards a further one.
    Rise(player, *piece, rest.top->id, 0);
}

void Answer(Player& player, const EquipRequest& request, EquipResponse& reply)
{
    reply.set_eventtype(request.eventtype());
    reply.set_roleid(request.roleid());
    // Success is the starting point; the methods below touch the error only to report a failure.
    reply.set_error(0);
    // Composing concerns the bag alone, so it is dealt with before the role is looked up and works
    // without a valid role id.
    if (request.eventtype() == EquipService::Equip_Compose)
    {
        return Compose(player, request.equipid());
    }
    if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, request.roleid()))
    {
        return Fail(reply, ErrorService::NOT_ROLE);
    }
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, request.roleid());
    switch (request.eventtype())
    {
    case EquipService::Wear_Equip:
        return WearOne(player, role, request.equipindex(), reply);
    case EquipService::Advance:
        return Advance(player, role, reply);
    case EquipService::Equip_Attach:
        return AttachMaterials(player, role, request, reply);
    case EquipService::Equip_OnekeyAttach:
        return AttachAll(player, role, request.equipindex(), reply);
    case EquipService::OneKeyWearEquip:
        return WearAll(player, role, reply);
    default:
        throw Refusal{400, "no such request for equipment"};
    }
}

} // namespace

// The position in the array is the place that a piece records as equipIndex: equip1 is place 0 and
// equip6 is place 5.
std::array<int32_t, 6> PiecesOf(const RoleQualityCfg& step)
{
    return {step.equip1, step.equip2, step.equip3, step.equip4, step.equip5, step.equip6};
}

std::vector<EquipItem> EquipmentOf(const Player& player, const std::string& role)
{
    return player.records.GetOwned<EquipItem>(DataSyn::EQUIP_ITEM, role);
}

// Goes past the bag and writes the pieces directly, replacing what is in those places. Pieces
// above the role's level are left out, and a role whose quality has no row gets none.
void Equip(Player& player, const std::string& role)
{
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    const auto step = StepOf(player, base);
    const auto rows = player.world.tables.Get<HeroEquipCfg>(ConfigMgr::Instance().m_HeroEquipCfg);
    for (int32_t place = 0; step && place < static_cast<int32_t>(PiecesOf(*step).size()); ++place)
    {
        const auto row = rows.Find(PiecesOf(*step)[place]);
        if (row && base.level >= row->level)
        {
            PutOn(player, role, place, row->id);
        }
    }
    player.UpdateAttributes(role);
}

// To be called while the role still has his old quality, since that is compared with the next one.
// Both must have a row in the table. The attributes are not updated here.
void ChangeEquipment(Player& player, const RoleBaseInfo& role, const std::string& nextQuality)
{
    const auto steps = player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
    const bool wearsTheSame = PiecesOf(*steps.Find(role.qualityId)) == PiecesOf(*steps.Find(nextQuality));
    // Copied before GiveUp removes the records, because the loop below still needs the items and
    // their places.
    const std::vector<EquipItem> worn = EquipmentOf(player, role.id);
    GiveUp(player, worn);
    for (const EquipItem& piece : worn)
    {
        player.Give(piece.modelId, 1);
        if (wearsTheSame)
        {
            // Takes the item just given out of the bag again and makes a new piece of it, on the
            // first attach level. If Wear refuses, the item simply stays in the bag.
            Wear(player, role, piece.equipIndex, piece.modelId);
        }
    }
}

/// Levels once took ten times the experience. Saved equipment keeps them; what they took more comes back, with what was
/// on its way to the next one.
void GiveBackWhatWasDearer(Player& player)
{
    constexpr int32_t More[] = {0, 90, 270, 540, 900, 1350}; // by the level that is reached
    int32_t experience = 0;
    for (const std::string& id : player.records.Ids(DataSyn::EQUIP_ITEM))
    {
        auto piece = player.records.Get<EquipItem>(DataSyn::EQUIP_ITEM, id);
        experience += std::exchange(piece.exp, 0);
        // A piece on level 3 with 40 experience gives More[2], 270, and the 40 on top, 310 in all.
        // The clamp keeps levels below 1 at 0 and those above 6 at 1350.
        experience += More[std::clamp<int32_t>(piece.level - 1, 0, std::size(More) - 1)];
        player.records.Set(DataSyn::EQUIP_ITEM, id, piece);
    }
    GiveBack(player, experience);
}

void AddEquipment(Services& services)
{
    services.Add(MsgDef::MSG_EQUIP, Answer);
    services.advice[Assistant::EventID::TakeUpEquip] = CanWearMore;
}

} // namespace localserver
