/*
 * Gives each role a fixed set of equipment pieces and lets the player raise their level, quality
 * and stars. A request goes from Answer through Handle to Grow, which picks one growth function;
 * that one pays, changes a Piece in memory and returns an empty string or the reason for refusal.
 * Handle saves the piece only on the empty string, and saving also renews its owner's attributes.
 * Piece joins a stored item with its table rows, and nearly all its methods need IsKnown to have
 * been true.
 */
#include "localserver/services/FixEquips.h"

#include "engine/base/Log.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipTables.h"
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fixEquip/fixEquip.pb.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"

#include <algorithm>

using CONFIG_AttributeLanguage::AttributeLanguageCfg;
using fixEquip::CommonReqMsg;
using fixEquip::CommonRspMsg;

namespace localserver
{

namespace
{

constexpr int32_t Coin = 1;
constexpr FixEquipType Kinds[] = {FixEquipType::Normal, FixEquipType::Exp};

int32_t RecordTypeOfKind(FixEquipType kind)
{
    return kind == FixEquipType::Normal ? DataSyn::FIX_NORM_EQUIP : DataSyn::FIX_EXP_EQUIP;
}

// --- a piece and its rows

class Piece
{
public:
    // Holds a copy of the stored item, so changes stay in memory until Save. The members are
    // initialised in the order of their declaration, and the row is looked up by item.cfgId, so
    // item must stay declared before m_row. Without a row the lookups by plan would dereference
    // null; IsKnown checks the row first for that reason.
    Piece(const Player& owner, FixEquipType ownKind, const std::string& id)
        : item(owner.records.Get<FixExpEquipDataItem>(RecordTypeOfKind(ownKind), id)), kind(ownKind), m_player(owner),
          m_row(owner.world.tables.Get<FixEquipCfg>(ConfigMgr::Instance().m_FixEquipCfg).Find(item.cfgId))
    {
    }

    /// False when the tables that it comes from have changed since.
    bool IsKnown() const { return m_row && Level() && Quality(item.quality) && Star(item.star); }

    std::shared_ptr<const FixEquipLevelCfg> Level() const
    {
        return Row<FixEquipLevelCfg>(&ConfigMgr::m_FixNormEquipLevelCfg, &ConfigMgr::m_FixExpEquipLevelCfg,
                                     m_row->levelPlanId, item.level);
    }
    std::shared_ptr<const FixEquipQualityCfg> Quality(int32_t quality) const
    {
        return Row<FixEquipQualityCfg>(&ConfigMgr::m_FixNormEquipQualityCfg, &ConfigMgr::m_FixExpEquipQualityCfg,
                                       m_row->qualityPlanId, quality);
    }
    std::shared_ptr<const FixEquipStarCfg> Star(int32_t star) const
    {
        return Row<FixEquipStarCfg>(&ConfigMgr::m_FixNormEquipStarCfg, &ConfigMgr::m_FixExpEquipStarCfg,
                                    m_row->starPlanId, star);
    }
    // Row wants one path for each kind, but this cost is kept in a single table, so the same path
    // is given twice. ExperienceNeeded does likewise. Null means that there is no price for going
    // on from this level.
    std::shared_ptr<const FixNormEquipLevelCost> Cost() const
    {
        return Row<FixNormEquipLevelCost>(&ConfigMgr::m_FixNormEquipLevelCost, &ConfigMgr::m_FixNormEquipLevelCost,
                                          m_row->levelCostPlanId, item.level);
    }
    int32_t ExperienceNeeded() const
    {
        const auto row = Row<FixExpEquipLevelCost>(
            &ConfigMgr::m_FixExpEquipLevelCost, &ConfigMgr::m_FixExpEquipLevelCost, m_row->levelCostPlanId, item.level);
        return row ? row->expNeed : 0;
    }
    int32_t CostPerExperience() const { return m_row->costPerExp; }

    /// The highest level that it can have now.
    int32_t Cap() const
    {
        // Looks up the role whose id is the player's own, not the owner of the piece. With a
        // quality that allows level 30 and an own level of 24, the cap is 24.
        const auto own = m_player.records.Number(DataSyn::ROLE_BASE_ITEM, m_player.id, "level");
        return std::min(Quality(item.quality)->levelNeed, static_cast<int32_t>(own));
    }
    bool CanAdvance() const
    {
        // Quality rises only at its full level, and only if the plan has a row for the following
        // quality. The player's own level matters indirectly, through Cap.
        return item.level >= Quality(item.quality)->levelNeed && Quality(item.quality + 1) != nullptr;
    }
    /// The first piece of its kind eats one type of items, the second the other.
    int32_t Food() const
    {
        return static_cast<int32_t>(item.slot == 0 ? ConsumeType::CONSUME_TYPE_FORGE_STONE
                                                   : ConsumeType::CONSUME_TYPE_FORGE_SOUL);
    }

    FixExpEquipDataItem item;
    const FixEquipType kind;

private:
    using Path = const std::string ConfigMgr::*;

    // The kind selects one of two ConfigMgr members, and that member's path selects the table.
    // Within it the row is found by a key made of the plan and the step, so a step beyond the
    // plan's end gives null. Callers use that to recognise the top.
    template <class RowClass>
    std::shared_ptr<const RowClass> Row(Path normal, Path eating, int32_t plan, int32_t step) const
    {
        const std::string& path = ConfigMgr::Instance().*(kind == FixEquipType::Normal ? normal : eating);
        return m_player.world.tables.Get<RowClass>(path).Find(FixEquipPlans::KeyOf(plan, step));
    }

    const Player& m_player;
    std::shared_ptr<const FixEquipCfg> m_row;
};

/// Those that the tables know, of one role or of all.
std::vector<Piece> PiecesOf(const Player& player, FixEquipType kind, const std::string& role = {})
{
    const int32_t type = RecordTypeOfKind(kind);
    std::vector<Piece> pieces;
    for (const std::string& id : player.records.Ids(type))
    {
        // The owner is compared on the raw record, before a Piece with its table lookups is built.
        // An empty role lets every owner through.
        if (!role.empty() && player.records.Find(type, id)->at("ownerId") != Json::Value(role))
        {
            continue;
        }
        if (const Piece piece(player, kind, id); piece.IsKnown())
        {
            pieces.push_back(piece);
        }
    }
    return pieces;
}

// Every lasting change to a grown piece must come through here: writing the record alone would
// leave the owner's attributes at their old values.
void Save(Player& player, const Piece& piece)
{
    player.records.Set(RecordTypeOfKind(piece.kind), piece.item.id, piece.item);
    player.UpdateAttributes(piece.item.ownerId);
}

// --- prices

using Price = Player::Price;

Price PriceOf(const std::string& items, FixEquipCostType currency, int64_t amount)
{
    // The currency is just another entry of the price, keyed by its item id. Counts are added
    // rather than assigned, so repeated items, or materials equal to the currency, sum up:
    // currency 1 with amount 100 and "5:2;5:3" give 100 of item 1 and 5 of item 5.
    Price price{{static_cast<int32_t>(FixEquipPlans::CurrencyOf(currency)), amount}};
    for (const auto& [item, count] : ParserExtesion::ParsePairIntList(items, ';', ':'))
    {
        price[item] += count;
    }
    return price;
}

// --- growth; each tells why not, if so

constexpr const char* AtTheTop = "已经达到当前等级上限";
constexpr const char* NoFood = "请选择材料";

std::string RaiseLevel(Player& player, Piece& piece, bool isToMax)
{
    // The cap limits the single step too, so a piece at or above its cap is refused before
    // anything is paid.
    const int32_t target = isToMax ? piece.Cap() : std::min(piece.item.level + 1, piece.Cap());
    if (piece.item.level >= target)
    {
        return AtTheTop;
    }
    const int32_t before = piece.item.level;
    std::string refusal;
    // Each level is paid for separately, and its cost is looked up anew because it depends on the
    // level just reached. The first level without a cost row, or that he can't pay for, ends the
    // loop.
    while (piece.item.level < target && refusal.empty())
    {
        const auto cost = piece.Cost();
        const Price price = cost ? PriceOf({}, cost->costType, cost->costCount) : Price();
        if (cost && player.Pay(price))
        {
            ++piece.item.level;
        }
        else
        {
            refusal = cost ? player.WhyNotPay(price) : AtTheTop;
        }
    }
    // Some progress counts as success. From level 3 with a target of 10 and money for two levels,
    // the piece ends at 5 and the refusal is dropped; otherwise Handle wouldn't save levels
    // already paid for.
    return piece.item.level > before ? std::string() : refusal;
}

std::string Feed(Player& player, Piece& piece, const fixEquip::ExpLevelUpReqParams& food)
{
    if (piece.item.level >= piece.Cap())
    {
        return AtTheTop;
    }
    Price price;
    int64_t experience = 0;
    // The whole selection is checked and priced before payment, so one unknown item, wrong type or
    // count below one refuses everything and costs nothing.
    for (const fixEquip::SelectItem& selected : food.selectitem())
    {
        const auto row =
            player.world.tables.Get<ConsumeCfg>(ConfigMgr::Instance().m_ConsumeCfg).Find(selected.modelid());
        if (!row || row->consumeType != piece.Food() || selected.count() < 1)
        {
            return NoFood;
        }
        // Adding up matters when the same item is selected twice: both counts must be paid, as
        // both give experience.
        price[selected.modelid()] += selected.count();
        experience += int64_t{selected.count()} * row->value;
    }
    // Coins are charged for the new experience only: two items worth 50 each at 3 coins per point
    // cost 300. What the piece had before is added after payment.
    price[Coin] += experience * piece.CostPerExperience();
    // Catches an empty selection, which passes the loop without a refusal, and items worth
    // nothing.
    if (experience == 0)
    {
        return NoFood;
    }
    if (!player.Pay(price))
    {
        return player.WhyNotPay(price);
    }
    experience += piece.item.exp;
    // The need is read again for each level. With 280 points, and needs of 100 at level 1 and 150
    // at level 2, the piece reaches level 3 with 30 left, if the cap allows it.
    for (; piece.item.level < piece.Cap() && experience >= piece.ExperienceNeeded(); ++piece.item.level)
    {
        experience -= piece.ExperienceNeeded();
    }
    // At the cap more may be left than the next level needs. The rest is cut to that need, so 500
    // left over with a need of 300 is stored as 300.
    piece.item.exp = static_cast<int32_t>(std::min<int64_t>(experience, piece.ExperienceNeeded()));
    return {};
}

std::string Advance(Player& player, Piece& piece)
{
    const auto row = piece.Quality(piece.item.quality);
    if (!piece.CanAdvance())
    {
        return "尚不能进阶";
    }
    // The row of the present quality holds the price for leaving it, so it is read before the
    // quality goes up.
    const Price price = PriceOf(row->itemsNeedStr, row->costType, row->costCount);
    if (!player.Pay(price))
    {
        return player.WhyNotPay(price);
    }
    ++piece.item.quality;
    return {};
}

std::string Awaken(Player& player, Piece& piece)
{
    const auto row = piece.Star(piece.item.star);
    // The following star must exist before anything is paid. Its row serves only as proof; the
    // price stands in the row of the present star.
    if (!piece.Star(piece.item.star + 1))
    {
        return "已经达到最高星级";
    }
    const Price price = PriceOf(row->itemsNeedStr, row->upCostType, row->upCount);
    if (!player.Pay(price))
    {
        return player.WhyNotPay(price);
    }
    ++piece.item.star;
    return {};
}

/// The materials of the star come back.
std::string GiveUpStar(Player& player, Piece& piece)
{
    const auto row = piece.Star(piece.item.star);
    if (piece.item.star < 1)
    {
        return "已经是最低星级";
    }
    // Going down has its own price, taken from the star that is given up.
    const Price price = PriceOf({}, row->downCostType, row->downCount);
    if (!player.Pay(price))
    {
        return player.WhyNotPay(price);
    }
    // The star is lowered before the materials are looked up, because Awaken charged them from the
    // lower row. Going from 3 to 2 returns the items in the row of star 2. The currency paid for
    // awakening doesn't come back.
    --piece.item.star;
    for (const auto& [item, count] :
         ParserExtesion::ParsePairIntList(piece.Star(piece.item.star)->itemsNeedStr, ';', ':'))
    {
        player.Give(item, count);
    }
    return {};
}

// --- requests

std::string Grow(Player& player, Piece& piece, const CommonReqMsg& request)
{
    switch (request.reqtype())
    {
    case fixEquip::Norm_level_up:
        return RaiseLevel(player, piece, false);
    case fixEquip::Norm_level_up_one_key:
        return RaiseLevel(player, piece, true);
    case fixEquip::Exp_level_up:
        return Feed(player, piece, request.explevelupreqparams());
    case fixEquip::Norm_quality_up:
    case fixEquip::Exp_quality_up:
        return Advance(player, piece);
    case fixEquip::Norm_star_up:
    case fixEquip::Exp_star_up:
        return Awaken(player, piece);
    default:
        // Every request type without a case of its own ends here, so a new type needs a case above
        // or it would take a star away.
        return GiveUpStar(player, piece);
    }
}

FixEquipType KindOf(int32_t request)
{
    // Goes by the order of the protocol's numbers: up to Norm_level_up_one_key the id is looked up
    // among the normal pieces, above it among the others. Renumbering the requests would change
    // which records are searched.
    return request <= fixEquip::Norm_level_up_one_key ? FixEquipType::Normal : FixEquipType::Exp;
}

std::string Handle(Player& player, const CommonReqMsg& request)
{
    // Opening the view names no piece, so it is answered before one is looked up. WhyClosed fits
    // in directly, as its empty result also means that nothing stands in the way.
    if (request.reqtype() == fixEquip::Open_main_view)
    {
        return WhyClosed(player, eOpenLevelType::FIX_EQUIP);
    }
    const FixEquipType kind = KindOf(request.reqtype());
    Piece piece(player, kind, request.equipid());
    if (!piece.IsKnown())
    {
        return "没有这件装备";
    }
    std::string failure = Grow(player, piece, request);
    if (failure.empty())
    {
        // On refusal the changed copy is simply dropped and the record stays as it was.
        Save(player, piece);
    }
    return failure;
}

void Answer(Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
{
    const std::string failure = Handle(player, request);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(failure.empty());
    reply.set_tipmsg(failure);
}

// --- what everybody has

void GiveMissing(Player& player)
{
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        std::map<FixEquipType, int32_t> places;
        bool isNew = false;
        for (const auto& row : player.world.tables.Get<FixEquipCfg>(ConfigMgr::Instance().m_FixEquipCfg))
        {
            // The id is made of the role and the table row, such as "7_fix12" for role 7 and row
            // 12. Later runs therefore find the piece again instead of adding a second one.
            const std::string id = role + "_fix" + std::to_string(row->id);
            // Counted for each row, even if the piece exists, so that a piece added later gets its
            // proper place. Rows of the kinds Normal, Exp, Exp get the slots 0, 0 and 1, and Food
            // depends on that slot.
            const int32_t place = places[row->fixEquipType]++;
            const int32_t type = RecordTypeOfKind(row->fixEquipType);
            if (!player.records.Find(type, id))
            {
                player.records.Change(type, id) = {{"id", id},   {"ownerId", role}, {"cfgId", std::to_string(row->id)},
                                                   {"level", 1}, {"quality", 0},    {"star", 0},
                                                   {"exp", 0},   {"slot", place}};
                isNew = true;
            }
        }
        // One update for each role is enough, after all its pieces are there.
        if (isNew)
        {
            player.UpdateAttributes(role);
        }
    }
}

/// He keeps them, as the tables may know them again one day.
void NameUnknown(const Player& player)
{
    for (const FixEquipType kind : Kinds)
    {
        for (const std::string& id : player.records.Ids(RecordTypeOfKind(kind)))
        {
            if (const Piece piece(player, kind, id); !piece.IsKnown())
            {
                engine::Log::Error(
                    "Local server: the tables don't know {}'s equipment {}, level {}, quality {}, star {}", player.name,
                    piece.item.cfgId, piece.item.level, piece.item.quality, piece.item.star);
            }
        }
    }
}

FixEquipItemData::PropertyList PropertiesOf(const Piece& piece)
{
    FixEquipItemData::PropertyList list;
    // A generic lambda, because level, quality and star rows are different types. All three add to
    // the same list, so the result is the piece's total.
    const auto add = [&](const auto& row)
    { FixEquipItemData::UpdatePropertyList(FixEquipPlans::AttributesOf(piece.kind, *row), list); };
    add(piece.Level());
    add(piece.Quality(piece.item.quality));
    add(piece.Star(piece.item.star));
    return list;
}

void UpdateRedPoints(Player& player)
{
    std::vector<std::string> heroes;
    std::vector<std::string> advancing;
    std::vector<std::string> awaking;
    const bool isOpen = WhyClosed(player, eOpenLevelType::FIX_EQUIP).empty();
    // Stars need both the feature itself and awakening to be open, while advancing needs only the
    // first.
    const bool hasStars = isOpen && WhyClosed(player, eOpenLevelType::FIX_EQUIP_AWAKEN).empty();
    for (const FixEquipType kind : Kinds)
    {
        for (const Piece& piece : PiecesOf(player, kind))
        {
            const std::string& id = piece.item.id;
            // These rows can be used without a null check, because PiecesOf leaves out pieces that
            // aren't known.
            const auto quality = piece.Quality(piece.item.quality);
            const auto star = piece.Star(piece.item.star);
            // CanPay only asks, where Advance and Awaken pay. The price is built from the same row
            // and columns as there, and the two must stay alike, or the red point would promise a
            // growth that is then refused.
            const bool canAdvance =
                isOpen && piece.CanAdvance() &&
                player.CanPay(PriceOf(quality->itemsNeedStr, quality->costType, quality->costCount));
            const bool canAwake = hasStars && piece.Star(piece.item.star + 1) &&
                                  player.CanPay(PriceOf(star->itemsNeedStr, star->upCostType, star->upCount));
            if (canAdvance)
            {
                advancing.push_back(id);
            }
            if (canAwake)
            {
                awaking.push_back(id);
            }
            if (canAdvance || canAwake)
            {
                heroes.push_back(
                    player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, piece.item.ownerId).TemplateId());
            }
        }
    }
    const auto repeated = std::ranges::unique(heroes);
    heroes.erase(repeated.begin(), repeated.end());
    player.SetRedPointFor(140, heroes);
    player.SetRedPointFor(142, advancing);
    player.SetRedPointFor(143, awaking);
}

} // namespace

std::map<std::string, int32_t> FixEquipAttributes(const Player& player, const std::string& role, FixEquipType kind)
{
    const auto names = player.world.tables.Get<AttributeLanguageCfg>();
    std::map<std::string, int32_t> sums;
    for (const Piece& piece : PiecesOf(player, kind, role))
    {
        for (const auto& [name, value] : PropertiesOf(piece))
        {
            // The lists name attributes in Chinese, while callers get the id from the language
            // table. A name that the table lacks stays as its own key, so its value isn't lost.
            // Equal attributes of several pieces are summed.
            const auto row = std::ranges::find(names, name, [](const auto& each) { return each->chinese; });
            sums[row == names.end() ? name : (*row)->id] += value;
        }
    }
    return sums;
}

void AddFixEquips(Services& services)
{
    services.Add(MsgDef::MSG_FIX_EQUIP, Answer);
    services.forEveryPlayer.push_back(GiveMissing);
    services.forEveryPlayer.push_back(NameUnknown);
    // A hero gained during play has no pieces yet. GiveMissing goes through all roles again, but
    // passes over the pieces that exist.
    services.onDeed.push_back(
        [](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::GainHero)
            {
                GiveMissing(player);
            }
        });
    services.onSettle.push_back(UpdateRedPoints);
}

} // namespace localserver
