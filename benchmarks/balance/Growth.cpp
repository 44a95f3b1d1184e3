/*
 * Spends what the simulated player owns, through requests to the local server. Ask and Send return
 * whether a request has cost something, and most loops here run until that is false, so a refused
 * request ends them. Nothing is cached between the steps: each reads roles and amounts from the
 * player's records again, since the request before may have changed them. Goods are collected and
 * drawn first, then the shops, the team and the gems get their share, and UseWhatIsThere puts the
 * rest into everything else.
 */
#include "Growth.h"

#include "Game.h"
#include "Team.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/OneKeyRewards.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "tables/ConfigMgr.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"

#include <algorithm>
#include <map>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

namespace
{

// Goes out as consumeType of the draws in Shop.
constexpr int32_t WakenKey = 16;
// Lies outside the 704000 to 704999 range by which Shop knows souls, so it is compared by itself.
constexpr int32_t UniversalSoul = 806588;

// Makes at most one draw of each type in a call, and only when the server's answer shows a time of
// 0 for it. PRIMARY also stops at a count of 5.
void Draw(Game& game)
{
    // Told, not asked: it merely fetches data, and would otherwise show up among the refused
    // kinds.
    game.Tell(MSG_GAMBLE, "requestType: GAMBLE_DATA");
    const auto draws = game.Answer<GambleService::GambleResponse>().gambledata();
    // Both draws share this text, which is also their kind, so Refused names it only if neither
    // has ever brought or cost anything.
    const char* draw = "requestType: GAMBLE gambleType: {} lotteryType: {}";
    if (draws.primarytime() == 0 && draws.primarycount() < 5)
    {
        game.Ask(MSG_GAMBLE, draw, "PRIMARY", "ONE");
    }
    if (draws.middletime() == 0)
    {
        game.Ask(MSG_GAMBLE, draw, "MIDDLE", "ONE");
    }
}

// Collects rewards before anything is spent. The four Take functions work on the player directly
// instead of by a request, and their sums aren't needed here. Chests come last, so that those from
// the rewards are opened too.
void Claim(Game& game)
{
    RewardSums taken;
    TakeMailGoods(game.player, taken);
    TakeMainTaskRewards(game.player, taken);
    TakeDailyTaskRewards(game.player, taken);
    TakeArenaScoreRewards(game.player, taken);
    for (const std::string& stack : game.player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const auto item = game.player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
        if (item.modelId == 802001 || item.modelId == 802002) // a chest; the second kind takes a key each
        {
            // Of 5 chests of the second kind and 3 keys he opens 3. The keys are counted anew for
            // each stack, so those used on one stack aren't planned for the next.
            game.Ask(MSG_ItemBag, "requestType: UseItem useItemInfo < dbId: '{}' count: {} >", stack,
                     item.modelId == 802001 ? item.count : std::min<int64_t>(item.count, game.player.Amount(803001)));
        }
    }
}

// Evolves a role again and again until a request costs nothing. The form is looked up in every
// pass because an evolution may give the role another template, with another number of souls. Each
// template must have a row in RoleCfg.
void RaiseStars(Game& game, const std::string& role)
{
    do
    {
        const auto form = game.world.tables.Get<CONFIG_role::RoleCfg>().Find(RoleOf(game.player, role).TemplateId());
        const int64_t lacking = form->risingNumber - game.player.Amount(form->soulStoneId);
        // With 30 souls of 50 he exchanges for the other 20. The player's own role is left out of
        // the exchange and has to do with the souls he has. A refused exchange needs no check: the
        // evolution then fails and ends the loop.
        if (lacking > 0 && role != game.player.id)
        {
            game.Ask(MSG_COMMON_SOUL, "requestType: exchange soulItemId: {} exchangeCount: {}", form->soulStoneId,
                     lacking);
        }
    } while (game.Ask(MSG_Hero, "heroType: EVOLUTION_HERO heroId: '{}' isAddBtnUse: 0", role));
}

// Composes, wears and advances until a whole pass leaves the quality as it was. Progress is judged
// by the role's record and not by the answers, since composing or wearing may cost something
// without an advance. Each quality needs a row in RoleQualityCfg.
void Equip(Game& game, const std::string& role)
{
    const auto steps = game.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
    for (std::string quality; quality != RoleOf(game.player, role).qualityId;)
    {
        quality = RoleOf(game.player, role).qualityId;
        // Composing comes before wearing, so that new pieces can be put on in the same pass. A
        // piece he already has isn't made twice.
        for (const int32_t piece : PiecesOf(*steps.Find(quality)))
        {
            if (game.player.Amount(piece) == 0)
            {
                game.Ask(MSG_EQUIP, "eventType: Equip_Compose equipId: {}", piece);
            }
        }
        game.Ask(MSG_EQUIP, "eventType: OneKeyWearEquip roleId: '{}'", role);
        game.Ask(MSG_EQUIP, "eventType: Advance roleId: '{}'", role);
    }
}

// Summons first, so that a new hero can already be chosen by BestTeam. The player comes first in
// that list, so he has the first claim on goods that several roles could use.
void RaiseTeam(Game& game)
{
    for (const int32_t model : {202001, 203001, 205001})
    {
        game.Ask(MSG_Hero, "heroType: SUMMON_HERO heroModelId: '{}' isAddBtnUse: 0", model);
    }
    for (const std::string& role : BestTeam(game.player))
    {
        game.Ask(MSG_Hero, "heroType: USE_EXP_MAX heroId: '{}' isAddBtnUse: 0", role);
        RaiseStars(game, role);
        for (int32_t spirit = 1; spirit <= 6; ++spirit)
        {
            // Unlocking costs nothing by itself, hence Tell; the materials follow in
            // UseWhatIsThere.
            game.Tell(MSG_SPRITE_ATTACH_UPGRADE, "requestType: UnlockSpriteAttach heroModelId: {} spriteAttachId: {}",
                      RoleOf(game.player, role).modeId, spirit);
        }
        Equip(game, role);
    }
}

// Sends XieXia_All for the whole team, composes, and sends Inlay_All at the end. The composing in
// between has to leave enough gems for all places.
void RaiseGems(Game& game)
{
    const auto askForAll = [&game](const char* what)
    {
        for (const std::string& role : BestTeam(game.player))
        {
            game.Ask(MSG_Inlay, "type: {} roleId: '{}' GemId: 0", what, role);
        }
    };
    askForAll("XieXia_All");
    for (int32_t gem = 800001; gem <= 800008; ++gem)
    {
        // At level 35 there are 1 + 3 = 4 places, so 5 * 4 = 20 gems are held back; from level 50
        // on it stays at 6 places and 30 gems. The sum is made anew for each gem, because the
        // composition before has used some up.
        int64_t spare = -5 * std::min(6, 1 + RoleOf(game.player, game.player.id).level / 10); // each place wants one
        for (int32_t each = 800001; each <= 800010; ++each)
        {
            spare += game.player.Amount(each);
        }
        // Three gems become one, so each composition lowers the total by 2: of 26 gems with 20
        // held back, 6 are spare, which allows 3 compositions. A negative spare gives a count of
        // 0.
        game.Ask(MSG_ItemBag, "requestType: ItemBag_Compose compose < mateId: {} composeCount: {} >", gem,
                 std::max<int64_t>(0, std::min(game.player.Amount(gem) / 3, spare / 2)));
    }
    askForAll("Inlay_All");
}

/// Pieces come first, then souls, and in the end whatever else there is, as long as he has plenty.
void Shop(Game& game)
{
    const auto goods = game.world.tables.Get<CommodityCfg>(ConfigMgr::Instance().m_CommodityCfg);
    // Counted once and then kept up to date by hand with each purchase, so that he stops when he
    // has enough of a piece.
    auto pieces = PiecesNeeded(game.player);
    // Decides by what would be left after paying. With 100'000 coins a piece for 30'000 leaves
    // 70'000, enough for rounds 0 and 1 but not for round 2, which wants over 300'000. Gold is
    // never spent in round 2. Goods that aren't pieces of the team get a count of 0 here and so
    // fail round 0.
    const auto wants = [&](const CommodityCfg& row, int32_t round)
    {
        const int64_t rest = game.player.Amount(row.costType) - row.cost;
        const bool isSoul = row.goodsId / 1000 == 704 || row.goodsId == UniversalSoul;
        const bool isCheap = row.costType == Coin ? rest > 60'000 : row.costType == Gold ? rest > 300 : rest >= 0;
        const bool isRich = row.costType == Coin ? rest > 300'000 : row.costType != Gold && rest > 600;
        return round == 0 ? isCheap && pieces[row.goodsId] > 0 : round == 1 ? isCheap && isSoul : isRich;
    };
    for (const std::string& id : game.player.records.Ids(DataSyn::Store_Data))
    {
        const auto store = game.player.records.Get<StoreData>(DataSyn::Store_Data, id);
        const auto type = static_cast<int32_t>(store.type);
        const bool isWaken = store.type == eStoreType::Waken;
        // One store goes through all its rounds before the next one is visited.
        for (const int32_t round : {0, 1, 2})
        {
            for (const auto& offer : store.commodity)
            {
                const auto row = goods.Find(offer->id);
                // Buys one at a time, as both the money and the pieces lacking change with each
                // purchase. An offer that is sold out costs nothing and so ends the loop.
                while (wants(*row, round) &&
                       game.Ask(MSG_STORE, "requestType: {} storeType: {} commodity < id: {} count: 1 >",
                                isWaken ? "WakenExchange" : "BuyCommodity", type, row->id))
                {
                    --pieces[row->goodsId];
                }
            }
        }
        // The condition does all the work: it draws until a draw costs nothing.
        while (isWaken &&
               game.Ask(MSG_STORE, "requestType: WakenRewardDraw storeType: {} consumeType: {}", type, WakenKey))
        {
        }
    }
}

/// Everything in turn, as long as it takes something that he has enough of.
void UseWhatIsThere(Game& game)
{
    // A pattern for last * lastOfSecond requests per role, tried only while he has more than rest
    // of item. By default that means at least one coin, even for requests that take something
    // else.
    struct Way
    {
        int32_t command;
        // {0} is a role of his team, {1} its model, {2} and {3} are numbers from 1 on, {4} is a stack of 804001
        const char* fields;
        int32_t last = 1; // value of {2}
        int32_t lastOfSecond = 1;
        int32_t item = Coin;
        int64_t rest = 0; // that he keeps of it
    };
    // Digits next to a placeholder become part of the number: 1{2} gives 11 to 17, and {1}0{2}
    // makes 20200103 of model 202001 and 3. The array is static, so the pointers to its rows kept
    // below stay valid.
    static constexpr Way Ways[] = {
        {MSG_SIGN, "requestType: SIGN_REWARD"},
        {MSG_Worship, "requestType: WORSHIP worshipCareer: 1"},
        {MSG_DailyGif, "type: GetGif count: {2}", 7},
        {MSG_FRSH_ACT, "cfgId: {2}", 16},
        {MSG_FRSH_ACT, "cfgId: 99"},
        {MSG_ARENA, "arenaType: HIS_RANK_GET_REWARD historyRewardId: 1{2}", 7},
        {MSG_MAGIC_SECRET, "reqType: GET_SCORE_REWARD scoreRewardID: {2}", 8},
        {MSG_SKILL, "eventType: Skill_Upgrade heroId: '{0}' updateSkillList < skillId: {1}0{2} additiveLevel: 1 >", 5},
        {MSG_SPRITE_ATTACH_UPGRADE,
         "requestType: SpriteAttach heroModelId: {1} spriteAttachId: {2} materials < itemModelId: 80400{3} count: "
         "1 >",
         6, 3},
        {MSG_EQUIP, "eventType: Equip_Attach roleId: '{0}' equipIndex: 0 mate < id: '{4}' count: 1 >"},
        {MSG_EQUIP, "eventType: Equip_Attach roleId: '{0}' equipIndex: {2} mate < id: '{4}' count: 1 >", 5},
        {MSG_FIX_EQUIP, "reqType: Norm_level_up equipId: '{0}_fix{2}'", 4, 1, Coin, 50'000},
        {MSG_FIX_EQUIP, "reqType: Norm_quality_up equipId: '{0}_fix{2}'", 4, 1, Coin, 50'000},
        {MSG_FIX_EQUIP, "reqType: Norm_star_up equipId: '{0}_fix{2}'", 4, 1, Coin, 50'000},
        {MSG_FIX_EQUIP,
         "reqType: Exp_level_up equipId: '{0}_fix5' expLevelUpReqParams < selectItem < modelId: 80510{2} count: 1 "
         "> >",
         2, 1, Coin, 50'000},
        {MSG_FIX_EQUIP,
         "reqType: Exp_level_up equipId: '{0}_fix6' expLevelUpReqParams < selectItem < modelId: 80520{2} count: 1 "
         "> >",
         2, 1, Coin, 50'000},
        {MSG_FIX_EQUIP, "reqType: Exp_quality_up equipId: '{0}_fix{2}'", 6, 1, Coin, 50'000},
        {MSG_FIX_EQUIP, "reqType: Exp_star_up equipId: '{0}_fix{2}'", 6, 1, Coin, 50'000},
        {MSG_TAOIST, "reqType: updateTaoist taoistId: {2} upgradeCount: 1", 8, 1, Coin, 100'000},
        {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 1 >", 1, 1, Coin, 80'000},
        {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 2 >", 1, 1, Gold, 1500},
        {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 4 >", 1, 1, 806006},
        {MSG_GROUP_SKILL, "reqType: STUDY_GROUP_SKILL_TYPE skillId: {2} skillLevel: {3}", 9, 3},
    };
    const auto stacks = game.player.records.Ids(DataSyn::USER_ITEM_BAG);
    // Finds the first stack of that model, as these requests name a stack and not a model.
    const auto sand = std::ranges::find(
        stacks, 804001,
        [&game](const auto& stack) { return game.player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId"); });
    // The map is sorted by text, so requests go out in that order and not in the order of Ways.
    std::map<std::string, const Way*> requests; // without those that are the same for each role
    for (const Way& way : Ways)
    {
        for (const std::string& role : BestTeam(game.player))
        {
            for (int32_t i = 0; i < way.last * way.lastOfSecond; ++i)
            {
                // Splits one counter into two numbers: with 6 and 3, i = 7 gives {2} = 2 and {3} =
                // 2. Arguments that a pattern doesn't mention are ignored.
                requests[fmt::format(fmt::runtime(way.fields), role, RoleOf(game.player, role).modeId, i % way.last + 1,
                                     i / way.last + 1, sand == stacks.end() ? "" : *sand)] = &way;
            }
        }
    }
    const std::string weapon = game.player.records.Get<tagItemData>(DataSyn::USER_MAGIC, game.player.id).id;
    // Smelting is tried only when an upgrade has cost nothing, and after a smelting the upgrade
    // gets another chance.
    while (game.Ask(MSG_MAGIC, "MagicType: Magic_Upgrade id: '{}'", weapon) ||
           (game.player.Amount(805001) > 100 && game.Ask(MSG_MAGIC, "MagicType: Magic_Smelt id: '{}'", weapon)))
    {
    }
    // Each pass sends every remaining request once, so that goods are spread over all of them
    // instead of going to the first. One that costs nothing is dropped for good, which is what
    // ends the loop. The amount is checked first: with exactly 50'000 coins, a request that keeps
    // 50'000 isn't sent.
    while (!requests.empty())
    {
        std::erase_if(requests,
                      [&game](const auto& request)
                      {
                          const auto& [fields, way] = request;
                          return game.player.Amount(way->item) <= way->rest ||
                                 !game.Send(way->command, way->fields, fields);
                      });
    }
}

} // namespace

// Month.cpp calls it on the first visit of a day, before Grow, which then has the coins bought
// here to spend.
void BeginDay(Game& game)
{
    game.Tell(MSG_GROUP_PERSONAL, "reqType: APPLY_JOIN_GROUP_TYPE applyJoinGroupReq < groupId: '1002' >");
    game.Ask(MSG_SIGN, "requestType: SIGN signId: '2026_12_{}'", game.Day());
    game.Ask(MSG_MainService, "requestType: BUY_POWER");
    game.Ask(MSG_MainService, "requestType: BUY_POWER");
    // Buys once however many coins he has, then up to four times more while he has under 400'000.
    // Each purchase needs over 100 gold beforehand.
    for (int32_t i = 0; i < 5 && (i == 0 || game.player.Amount(Coin) < 400'000) && game.player.Amount(Gold) > 100; ++i)
    {
        game.Ask(MSG_MainService, "requestType: BUY_COIN");
    }
    // The reset has to come before the sweep.
    game.Tell(MSG_TOWER, "towerType: TOWER_RESET_DATA");
    game.Ask(MSG_TOWER, "towerType: TOWER_SWEEP");
}

// Shopping comes before RaiseTeam so that pieces and souls just bought are used at once. Lineups
// are stored last, when the strongest heroes are settled.
void Grow(Game& game)
{
    Claim(game);
    Draw(game);
    Shop(game);
    RaiseTeam(game);
    RaiseGems(game);
    UseWhatIsThere(game);
    StoreLineup(game.player, "tower_battle", BestLineup(game.player), BattleCommon::TowerBattle);
    // Relies on the order of the enumeration: every kind from ArenaPos up to, but without,
    // TowerBattle, which is stored under its own name above.
    for (int32_t kind = BattleCommon::ArenaPos; kind < BattleCommon::TowerBattle; ++kind)
    {
        StoreLineup(game.player, "copy", BestLineup(game.player), kind);
    }
    game.Pass(30);
}

// Leaves out the shops, the gems and the lineups, and lets no time pass itself, unlike Grow.
void UseSpoils(Game& game)
{
    Claim(game);
    RaiseTeam(game);
}

} // namespace balance
