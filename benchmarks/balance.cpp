// What the numbers of the tables make of the game. Month: on which day a sensible player first wins what, when he has
// so many minutes a day. Duels: how often careers, and magic weapons, win against each other at a level. All fights are
// real ones, so it takes ten minutes; `--benchmark_filter=Month/minutes:10` plays a part of it.

#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/OneKeyRewards.h"
#include "localserver/services/Skills.h"
#include "localserver/services/UnendingWarFights.h"
#include "playerdata/tagItemData.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/Commands.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "support/BattleDriver.h"
#include "support/PlayerTest.h"
#include "support/ServerLine.h"
#include "tables/ConfigMgr.h"
#include "tables/copy/FortuneResult.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <google/protobuf/text_format.h>
#include <random>
#include <regex>
#include <set>

using namespace localserver;
using namespace MsgDef;

namespace
{
using Army = BattleDataMgr::Texts;

// Items and currencies.
constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t Stamina = 3;
constexpr int32_t Score = 14; // of the team battle
constexpr int32_t WakenKey = 16;
// Shop treats it as a soul although its id lies outside the 704000s.
constexpr int32_t UniversalSoul = 806588;

// What Fight hands back. The units are read after the last step, so a life of 0 means that the
// unit is dead. The tower and the boss hunt pass these values on to the server.
struct Outcome
{
    struct Unit
    {
        std::string id;
        int64_t life;
        int32_t energy;
    };
    std::vector<Unit> ours, enemies; // as they are at the end
    bool isWon = false;
    int32_t stars = 1;
    float seconds = 0;
};

/// Both sides are left to their AI. Without enemies it is against the level's monsters.
Outcome Fight(int32_t levelId, BattleSceneType type, const Army& ours, const Army& enemies)
{
    BattleDriver driver;
    // A copy, because levelType may be changed below and the table's own row has to stay as it is.
    CopyCfg level = *CopyCfgHelper::Instance().GetCopyCfg(levelId);
    BattleDataMgr& battles = BattleDataMgr::Instance();
    // A fight between players takes the enemies as an army. All other types take them as monsters,
    // and only if there are some; otherwise the level's own stay.
    if (type == BattleSceneType::PVP_NORMAL_SERVER)
    {
        battles.SetBattleData(level, static_cast<int32_t>(type));
        battles.SetBattleEnemyData(enemies);
    }
    else
    {
        level.levelType = level.levelType == 1 ? 1 : 0; // others would report it
        battles.SetBattleData(level, static_cast<int32_t>(type));
        if (!enemies.empty())
        {
            battles.SetBattleMonsterData(enemies);
        }
    }
    battles.SetBattleRoleData(ours);
    Battle& battle = Battle::Current();
    battle.info.PlotDesc = "0,0";
    battle.info.SetAutoBattle(true);
    driver.LeaveToAI();
    driver.Start();

    Outcome outcome;
    // True once an event that begins with this text has come at any time in the fight, since the
    // driver's whole list is searched.
    const auto heard = [&](const char* event)
    { return std::ranges::any_of(driver.events, [&](const auto& each) { return each.starts_with(event); }); };
    // Ends with FINISH or after 400 simulated seconds, so a fight in which neither side can win
    // doesn't hang the run. One that is cut off counts as won only if a win was heard.
    for (; outcome.seconds < 400 && !heard("FINISH"); outcome.seconds += BattleDriver::Frame)
    {
        driver.Step();
    }
    outcome.isWon = heard("WIN") || heard("Win");
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        // There is no result with fewer than one star, even after a defeat, so whoever uses the
        // stars has to look at isWon first.
        outcome.stars = std::max(1, result->starLevel);
    }
    const auto unitsOf = [&](ePlayerCamp camp)
    {
        std::vector<Outcome::Unit> units;
        for (Character* unit : battle.units.GetUnitListByCamp(camp, false))
        {
            // A blow can take more life than there was, so the value is cut off at 0.
            units.push_back({unit->UUID, std::max<int64_t>(unit->Force().curLife, 0), unit->Force().curEnergy});
        }
        return units;
    };
    outcome.ours = unitsOf(ePlayerCamp::Me);
    outcome.enemies = unitsOf(ePlayerCamp::Enemy);
    return outcome;
}

/// A message with these fields: "requestType: BUY_POWER times: 5". Names are those of its file's enumerations.
std::shared_ptr<google::protobuf::Message> Make(std::string_view type, std::string fields)
{
    // Finds a bare word after a colon, such as BUY_POWER. Numbers don't match, and neither do
    // texts in quotes, because the quote comes first.
    static const std::regex Names(": ([A-Za-z]\\w*)");
    auto message = CreateMessage(type);
    const auto* file = message->GetDescriptor()->file();
    // Each search starts from the beginning again. That ends because a replaced word is now a
    // number or a question mark, and neither matches the pattern.
    for (std::smatch name; std::regex_search(fields, name, Names);)
    {
        const auto* value = file->FindEnumValueByName(name.str(1));
        // An unknown name becomes a question mark, which the parser below rejects. A misspelt name
        // thus throws instead of sending a wrong request. Numbers are used because some fields
        // that take these values are plain integers.
        fields.replace(name.position(1), name.length(1), value ? std::to_string(value->number()) : "?");
    }
    if (!google::protobuf::TextFormat::ParseFromString(fields, message.get()))
    {
        throw std::invalid_argument(fields);
    }
    return message;
}

/// At once, as the whole takes minutes.
void Tell(const std::string& line)
{
    fmt::print("{}\n", line);
    std::fflush(stdout);
}

/// Plays as well as somebody who knows the game, and never charges.
class SensiblePlayer : public PlayerTest
{
public:
    // The clock stands still unless Play or Pass moves it, and the seed is fixed, so neither the
    // speed of the machine nor chance changes the server's part of the month.
    explicit SensiblePlayer(int32_t minutes) : m_minutes(minutes)
    {
        m_world.clock.Set("2026-12-01T10:00:00");
        m_world.clock.Stop();
        m_world.random.Seed(1);
        // Counts each spending of this player while a request is handled. Other players' deeds and
        // other kinds add 0. Ask sets the count back before each request.
        m_world.services.onDeed.push_back([this](Player& who, const Deed& deed)
                                          { m_spent += &who == &m_player && deed.kind == Deed::Spend; });
    }
    ~SensiblePlayer() override { log.Take(engine::LogKind::Error); }

    /// Whoever has an hour a day or more comes four times.
    void Play(int32_t days)
    {
        // With 100 minutes he comes four times for 25 minutes each, with 10 minutes once at half
        // past twelve.
        const std::vector<int32_t> hours = m_minutes < 60 ? std::vector{12} : std::vector{10, 12, 18, 21};
        for (m_day = 1; m_day <= days; ++m_day)
        {
            // Yesterday's defeats and team wins are forgotten, and so is the time he had left.
            // What he has won and who has beaten him stays.
            m_today = {};
            m_secondsLeft = 0;
            for (const int32_t hour : hours)
            {
                // Adds to what is left from the last visit of the day. An overrun is negative and
                // shortens the next visit in the same way.
                m_secondsLeft += 60.0 * m_minutes / static_cast<double>(hours.size());
                // Sets the hour outright, whatever Pass and Wait have added before. The day goes
                // straight into a December date, so Play can't take more than 31 days.
                m_world.clock.Set(fmt::format("2026-12-{:02}T{}:30:00", m_day, hour));
                // Each visit is a new connection that logs in again, and the world settles before
                // he does anything.
                m_line = std::make_shared<ServerLine>(m_world);
                m_line->Enter(m_player, {});
                m_world.Settle();
                // With a single visit the first hour is also the last, so both the start of the
                // day and the arenas fall into it.
                if (hour == hours.front())
                {
                    BeginDay();
                }
                Visit(hour == hours.back());
            }
        }
    }

private:
    void TestBody() override {}
    using Player = localserver::Player; // not the fixture's method

    // The order decides what a short visit is spent on, because everything that fights stops when
    // HasTime fails. He grows first so that he fights with all he has, and again at the end to use
    // what he has won. The arenas wait for the last visit, when he is strongest that day.
    void Visit(bool isLastToday)
    {
        Grow();
        Campaign();
        Trials();
        ClimbBattleTower();
        ClimbTower();
        FightInWar();
        if (isLastToday)
        {
            Arena();
            PeakArena();
        }
        HuntBosses();
        FightInTeams();
        Grow();
    }

    // --- what he sends

    /// Sends a request with these fields, see Make. Returns whether it has cost something.
    template <class... Values>
    bool Ask(int32_t command, std::string_view fields, const Values&... values)
    {
        // Has to be set back before the request, as the world's onDeed callback counts while it is
        // handled. A refused request and one that is free both return false, so loops on Ask end
        // as soon as nothing is paid any more.
        m_spent = 0;
        // The fields are a format string, so braces in them would be taken for placeholders. That
        // is why nested messages are written with < and >.
        m_line->Ask(command,
                    *Make(FindCommandMessages(command)->request, fmt::format(fmt::runtime(fields), values...)));
        return m_spent > 0;
    }
    /// What the server said to the last one; empty when it has refused.
    template <class Reply>
    Reply Answer() const
    {
        Reply reply;
        if (m_line->reply.header().statuscode() == 200)
        {
            // Accepts a message that lacks required fields, so callers see defaults in their
            // place.
            reply.ParsePartialFromString(m_line->reply.serialized_content());
        }
        return reply;
    }
    /// Time goes by.
    void Pass(double seconds)
    {
        // May fall below zero, since a fight is paid for only after it is over. The clock counts
        // in milliseconds, hence the factor of 1000.
        m_secondsLeft -= seconds;
        m_world.clock.Set(m_world.clock.Now() + static_cast<int64_t>(seconds * 1000));
        m_world.Settle();
    }
    /// He does something else meanwhile.
    void Wait(double seconds)
    {
        // Adds first what Pass takes away, so the world's clock moves on while his own time stays
        // the same.
        m_secondsLeft += seconds;
        Pass(seconds);
    }
    // Half a minute is held back, as much as one Grow takes. It is asked before a fight and not
    // during it.
    bool HasTime() const { return m_secondsLeft > 30; }

    // --- who he is

    int64_t Has(int32_t item) const { return m_player.Amount(item); }
    RoleBaseInfo RoleOf(const std::string& role) const
    {
        return m_player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    }
    int32_t Level() const { return RoleOf(m_player.id).level; }
    int64_t Power() const
    {
        return m_player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, m_player.id, "fightingTeam");
    }
    /// Himself, then the strongest heroes.
    std::vector<std::string> Team() const
    {
        // Made anew at each call, so a hero who has just been summoned or has become stronger is
        // considered at once.
        std::vector<std::string> roles = BestHeroes(m_player);
        roles.insert(roles.begin(), m_player.id);
        return roles;
    }
    Places Lineup() const
    {
        Places places;
        for (const std::string& role : Team())
        {
            // The places count from 0 in the order of Team, so he himself stands at 0 and his best
            // hero at 1.
            places.push_back({role, static_cast<int32_t>(places.size())});
        }
        return places;
    }

    // --- what makes him stronger

    void BeginDay()
    {
        // The day is written without a leading zero: 2026_12_3.
        Ask(MSG_SIGN, "requestType: SIGN signId: '2026_12_{}'", m_day);
        Ask(MSG_MainService, "requestType: BUY_POWER");
        Ask(MSG_MainService, "requestType: BUY_POWER");
        // Buys once in any case, then only while he has less than 400,000 coins, five times at
        // most. Each time he must have more than 100 gold, so he keeps some for other things.
        for (int32_t i = 0; i < 5 && (i == 0 || Has(Coin) < 400'000) && Has(Gold) > 100; ++i)
        {
            Ask(MSG_MainService, "requestType: BUY_COIN");
        }
        // The reset has to come before the sweep, which then runs through the floors again.
        Ask(MSG_TOWER, "towerType: TOWER_RESET_DATA");
        Ask(MSG_TOWER, "towerType: TOWER_SWEEP");
    }

    void Draw()
    {
        Ask(MSG_GAMBLE, "requestType: GAMBLE_DATA");
        // Read before the draws, so both decisions rest on the state at the beginning. A draw is
        // taken only when its time has come down to 0, and the primary one fewer than five times.
        const auto draws = Answer<GambleService::GambleResponse>().gambledata();
        const char* draw = "requestType: GAMBLE gambleType: {} lotteryType: {}";
        if (draws.primarytime() == 0 && draws.primarycount() < 5)
        {
            Ask(MSG_GAMBLE, draw, "PRIMARY", "ONE");
        }
        if (draws.middletime() == 0)
        {
            Ask(MSG_GAMBLE, draw, "MIDDLE", "ONE");
        }
    }

    // Goods come in first, through Claim and Draw, then they are spent. Shop runs before RaiseTeam
    // because it buys the pieces that are worn there. The lineups are stored last, since all this
    // can change who belongs to the team.
    void Grow()
    {
        Claim();
        Draw();
        Shop();
        RaiseTeam();
        RaiseGems();
        UseWhatIsThere();
        StoreLineup(m_player, "tower_battle", Lineup(), BattleCommon::TowerBattle);
        // Every kind from ArenaPos up to the one before TowerBattle gets the same lineup under the
        // key copy, which FightAt uses unless told otherwise.
        for (int32_t kind = BattleCommon::ArenaPos; kind < BattleCommon::TowerBattle; ++kind)
        {
            StoreLineup(m_player, "copy", Lineup(), kind);
        }
        // Two of these in each visit cost a minute, which is a tenth of a day with ten minutes.
        Pass(30);
    }

    // Rewards are taken before the bag is searched, so that chests among them are opened in the
    // same go.
    void Claim()
    {
        RewardSums taken;
        TakeMailGoods(m_player, taken);
        TakeMainTaskRewards(m_player, taken);
        TakeDailyTaskRewards(m_player, taken);
        TakeArenaScoreRewards(m_player, taken);
        for (const std::string& stack : m_player.records.Ids(DataSyn::USER_ITEM_BAG))
        {
            const auto item = m_player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
            if (item.modelId == 802001 || item.modelId == 802002) // a chest; the second kind takes a key each
            {
                // The first kind is opened as a whole stack. Of the second kind he opens no more
                // than he has keys: with 5 chests and 2 keys it is 2.
                Ask(MSG_ItemBag, "requestType: UseItem useItemInfo < dbId: '{}' count: {} >", stack,
                    item.modelId == 802001 ? item.count : std::min<int64_t>(item.count, Has(803001)));
            }
        }
    }

    /// Everything in turn, as long as it takes something that he has enough of.
    void UseWhatIsThere()
    {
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
        // A placeholder may stand right behind fixed digits: 1{2} with last 7 gives the ids 11 to
        // 17, and 110{2}0{3} with 2 and 5 gives 110101 to 110205. The command isn't part of the
        // key below, so two ways must not produce the same text.
        static constexpr Way Ways[] = {
            {MSG_SIGN, "requestType: SIGN_REWARD"},
            {MSG_Worship, "requestType: WORSHIP worshipCareer: 1"},
            {MSG_DailyGif, "type: GetGif count: {2}", 7},
            {MSG_FRSH_ACT, "cfgId: {2}", 16},
            {MSG_FRSH_ACT, "cfgId: 99"},
            {MSG_ARENA, "arenaType: HIS_RANK_GET_REWARD historyRewardId: 1{2}", 7},
            {MSG_MAGIC_SECRET, "reqType: GET_SCORE_REWARD scoreRewardID: {2}", 8},
            {MSG_CopyService, "requestType: GET_GIFT mapGiftRequest < mapId: {2}001 index: {3} >", 2, 3},
            {MSG_CopyService, "requestType: GET_GIFT mapGiftRequest < mapId: {2}002 index: {3} >", 2, 3},
            {MSG_CopyService, "requestType: GET_COPY_BOX mapGiftRequest < mapId: 100{2} index: 110{2}0{3} >", 2, 5},
            {MSG_CopyService, "requestType: GET_GOD_BOX godGift < mapID: {2}00{3} >", 2, 2},
            {MSG_SKILL, "eventType: Skill_Upgrade heroId: '{0}' updateSkillList < skillId: {1}0{2} additiveLevel: 1 >",
             5},
            {MSG_SPRITE_ATTACH_UPGRADE, "requestType: UnlockSpriteAttach heroModelId: {1} spriteAttachId: {2}", 6},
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
            {MSG_GROUP_PERSONAL, "reqType: APPLY_JOIN_GROUP_TYPE applyJoinGroupReq < groupId: '1002' >"},
            {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 1 >", 1, 1, Coin, 80'000},
            {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 2 >", 1, 1, Gold, 1500},
            {MSG_GROUP_PERSONAL, "reqType: GROUP_DONATE_TYPE groupDonateReq < donateId: 4 >", 1, 1, 806006},
            {MSG_GROUP_SKILL, "reqType: STUDY_GROUP_SKILL_TYPE skillId: {2} skillLevel: {3}", 9, 3},
        };
        const auto stacks = m_player.records.Ids(DataSyn::USER_ITEM_BAG);
        // The first stack whose modelId is 804001. If there is none, {4} stays empty and the
        // server has to turn the request down.
        const auto sand = std::ranges::find(
            stacks, 804001,
            [this](const auto& stack) { return m_player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId"); });
        // The text is the key, so a request that names no role is kept once, although it is formed
        // for each role. The map also sets the order: requests go out sorted by their text and not
        // as they stand in the table.
        std::map<std::string, const Way*> requests; // without those that are the same for each role
        for (const Way& way : Ways)
        {
            for (const std::string& role : Team())
            {
                // Runs through all pairs of both numbers, the first one fastest. With 2 and 3, i =
                // 3 gives 3 % 2 + 1 = 2 and 3 / 2 + 1 = 2, which makes mapId 2001 with index 2.
                for (int32_t i = 0; i < way.last * way.lastOfSecond; ++i)
                {
                    requests[fmt::format(fmt::runtime(way.fields), role, RoleOf(role).modeId, i % way.last + 1,
                                         i / way.last + 1, sand == stacks.end() ? "" : *sand)] = &way;
                }
            }
        }
        const std::string weapon = m_player.records.Get<tagItemData>(DataSyn::USER_MAGIC, m_player.id).id;
        // An upgrade is tried first in each round; only when it costs nothing does he smelt, and
        // only with more than 100 of 805001 in hand. It ends when neither has cost anything.
        while (Ask(MSG_MAGIC, "MagicType: Magic_Upgrade id: '{}'", weapon) ||
               (Has(805001) > 100 && Ask(MSG_MAGIC, "MagicType: Magic_Smelt id: '{}'", weapon)))
        {
        }
        while (!requests.empty())
        {
            // Each round sends every request that is left once, so the roles take turns and the
            // first doesn't use up all the material. A request goes for good when it has cost
            // nothing, as rewards do, or when its item is down to what he keeps. As each that
            // stays has spent something, the rounds come to an end.
            std::erase_if(requests,
                          [this](const auto& request)
                          {
                              const auto& [fields, way] = request;
                              return Has(way->item) <= way->rest || !Ask(way->command, "{}", fields);
                          });
        }
    }

    // The summons come first, so that a new hero can be in the team that is raised. One whom he
    // has already or can't afford yet is simply refused. The team is then fixed for the loop, even
    // if raising changes who is best.
    void RaiseTeam()
    {
        for (const int32_t model : {202001, 203001, 205001})
        {
            Ask(MSG_Hero, "heroType: SUMMON_HERO heroModelId: '{}' isAddBtnUse: 0", model);
        }
        for (const std::string& role : Team())
        {
            Ask(MSG_Hero, "heroType: USE_EXP_MAX heroId: '{}' isAddBtnUse: 0", role);
            RaiseStars(role);
            Equip(role);
        }
    }

    void RaiseStars(const std::string& role)
    {
        do
        {
            // Looked up in each round, because a new star changes the role's template and with it
            // the number of stones.
            const auto form = m_world.tables.Get<CONFIG_role::RoleCfg>().Find(RoleOf(role).TemplateId());
            const int64_t lacking = form->risingNumber - Has(form->soulStoneId);
            // With 30 stones needed and 22 in hand he trades for 8. When he can't, the request is
            // refused, the evolution costs nothing and the loop ends. For himself there is no such
            // trade.
            if (lacking > 0 && role != m_player.id)
            {
                Ask(MSG_COMMON_SOUL, "requestType: exchange soulItemId: {} exchangeCount: {}", form->soulStoneId,
                    lacking);
            }
        } while (Ask(MSG_Hero, "heroType: EVOLUTION_HERO heroId: '{}' isAddBtnUse: 0", role));
    }

    void Equip(const std::string& role)
    {
        const auto steps = m_world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
        // Begins with an empty quality so that the body runs at least once, and goes on as long as
        // the last round has changed the quality. A refused advance leaves it as it was and ends
        // the loop.
        for (std::string quality; quality != RoleOf(role).qualityId;)
        {
            quality = RoleOf(role).qualityId;
            for (const int32_t piece : PiecesOf(*steps.Find(quality)))
            {
                // Pieces that he holds aren't made again, which keeps the material for the others.
                // Composing has to come before wearing, and wearing before the advance, which
                // needs the pieces in place.
                if (Has(piece) == 0)
                {
                    Ask(MSG_EQUIP, "eventType: Equip_Compose equipId: {}", piece);
                }
            }
            Ask(MSG_EQUIP, "eventType: OneKeyWearEquip roleId: '{}'", role);
            Ask(MSG_EQUIP, "eventType: Advance roleId: '{}'", role);
        }
    }

    void RaiseGems()
    {
        const auto askForAll = [this](const char* what)
        {
            for (const std::string& role : Team())
            {
                Ask(MSG_Inlay, "type: {} roleId: '{}' GemId: 0", what, role);
            }
        };
        // Goes out before anything is counted, because only what Has reports can be composed.
        // After the composing Inlay_All puts the best ones back.
        askForAll("XieXia_All");
        for (int32_t gem = 800001; gem <= 800008; ++gem)
        {
            // Places that five roles have to fill: at level 25 each has 1 + 25 / 10 = 3, together
            // 15. It is counted anew for each gem, since composing the one before has changed the
            // numbers.
            int64_t spare = -5 * std::min(6, 1 + Level() / 10); // each place wants one
            for (int32_t each = 800001; each <= 800010; ++each)
            {
                spare += Has(each);
            }
            // Three gems become one, so each composition leaves two fewer. With 21 gems for 15
            // places 6 are spare, which allows 3 compositions. A negative number means that places
            // would stay empty, so it becomes 0.
            Ask(MSG_ItemBag, "requestType: ItemBag_Compose compose < mateId: {} composeCount: {} >", gem,
                std::max<int64_t>(0, std::min(Has(gem) / 3, spare / 2)));
        }
        askForAll("Inlay_All");
    }

    // --- what he needs

    /// Pieces for his team's present and next quality. A staff is made of a sword.
    std::map<int32_t, int64_t> PiecesNeeded() const
    {
        std::map<int32_t, int64_t> needed;
        const auto steps = m_player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
        for (const std::string& role : Team())
        {
            const auto step = steps.Find(RoleOf(role).qualityId);
            const auto next = steps.Find(step->nextId);
            const auto worn = EquipmentOf(m_player, role);
            for (int32_t place = 0; place < 6; ++place)
            {
                // Asks for one of the present quality's piece only if nothing is worn at that
                // place.
                needed[PiecesOf(*step)[place]] += std::ranges::count(worn, place, &EquipItem::equipIndex) == 0;
                // The next quality's piece is wanted in any case, as nobody wears it yet. At the
                // highest quality there is no next one; then 0 is added to the present piece.
                needed[PiecesOf(next ? *next : *step)[place]] += next != nullptr;
            }
        }
        // Whoever needs staff 700057 also needs sword 700051, which is 6 lower, and so on in steps
        // of ten down to 700007 and 700001.
        for (int32_t staff = 700057; staff > 700000; staff -= 10)
        {
            needed[staff - 6] += needed[staff];
        }
        for (auto& [piece, count] : needed)
        {
            // A count above 0 is what he still lacks; 0 or less means that he has enough. Campaign
            // and Shop test for more than 0.
            count -= Has(piece);
        }
        return needed;
    }

    /// Pieces come first, then souls, and in the end whatever else there is, as long as he has plenty.
    void Shop()
    {
        const auto goods = m_world.tables.Get<CommodityCfg>(ConfigMgr::Instance().m_CommodityCfg);
        auto pieces = PiecesNeeded();
        const auto wants = [&](const CommodityCfg& row, int32_t round)
        {
            // Everything is judged by what would be left after the purchase and not by what he has
            // now.
            const int64_t rest = Has(row.costType) - row.cost;
            const bool isSoul = row.goodsId / 1000 == 704 || row.goodsId == UniversalSoul;
            // More than 60,000 coins or 300 gold have to remain; other currencies may be used up,
            // since they buy nothing but such goods.
            const bool isCheap = row.costType == Coin ? rest > 60'000 : row.costType == Gold ? rest > 300 : rest >= 0;
            // Only for the last round: more than 300,000 coins or 600 of another currency have to
            // remain. Gold is never spent on mere extras.
            const bool isRich = row.costType == Coin ? rest > 300'000 : row.costType != Gold && rest > 600;
            return round == 0 ? isCheap && pieces[row.goodsId] > 0 : round == 1 ? isCheap && isSoul : isRich;
        };
        for (const std::string& id : m_player.records.Ids(DataSyn::Store_Data))
        {
            const auto store = m_player.records.Get<StoreData>(DataSyn::Store_Data, id);
            const auto type = static_cast<int32_t>(store.type);
            const bool isWaken = store.type == eStoreType::Waken;
            // All offers of a store are seen in each round, so that a soul early in the list can't
            // take the money for a piece further down.
            for (const int32_t round : {0, 1, 2})
            {
                for (const auto& offer : store.commodity)
                {
                    const auto row = goods.Find(offer->id);
                    // Buys the same offer until he no longer wants it or the store refuses, which
                    // is when Ask reports that nothing was spent.
                    while (wants(*row, round) &&
                           Ask(MSG_STORE, "requestType: {} storeType: {} commodity < id: {} count: 1 >",
                               isWaken ? "WakenExchange" : "BuyCommodity", type, row->id))
                    {
                        // Counts the need down, so he stops at the number of pieces that
                        // PiecesNeeded has found. The count is shared by all stores.
                        --pieces[row->goodsId];
                    }
                }
            }
            // Comes after the goods of the store and draws until a draw costs nothing, which is
            // when the keys have run out.
            while (isWaken &&
                   Ask(MSG_STORE, "requestType: WakenRewardDraw storeType: {} consumeType: {}", type, WakenKey))
            {
            }
        }
    }

    // --- fights

    /// Notes what he wins for the first time, and where he needn't try again today.
    void Note(const std::string& what, bool isWon)
    {
        // A defeat is remembered until the next day under exactly this text, so MayTry has to be
        // asked with the same one. A win is told only if the set of the whole month didn't have it
        // yet.
        if (!isWon)
        {
            m_today.lost.insert(what);
        }
        else if (m_won.insert(what).second)
        {
            Tell(fmt::format("day {}, level {}, power {}: {}", m_day, Level(), Power(), what));
        }
    }
    bool MayTry(const std::string& what) const { return HasTime() && !m_today.lost.contains(what); }

    Outcome FightFor(int32_t level, BattleSceneType type, const Army& ours, const Army& enemies)
    {
        // Monsters below or above his level resist less or more.
        Sync({{DataSyn::USER_HEROS, fmt::format(R"({{"userId":"{}","heroIds":[]}})", m_player.id)},
              Base(m_player.id, RoleOf(m_player.id).modeId, Level())});
        // Runs in the client with its own tables and units, while the server learns only what the
        // caller reports afterwards.
        const Outcome outcome = Fight(level, type, ours, enemies);
        // What a fight has logged is removed, so that it doesn't pile up over a month of fights.
        log.Take(engine::LogKind::Error);
        log.Take(engine::LogKind::Warning);
        // A fight of 90 seconds takes him 90 / 2 + 8 = 53.
        Pass(outcome.seconds / 2 + 8); // at double speed
        return outcome;
    }
    /// As the server gives it; nothing when it refuses. `more` are further fields of BattleServerPara.
    std::optional<Outcome> FightAt(int32_t level, const std::string& more = {}, const std::string& lineup = "copy")
    {
        // The level's own type goes along with its number. The server answers with both armies as
        // texts, which go into the fight unchanged.
        Ask(MSG_BATTLE_SERVER, "requestType: GetBattleInfo copyType: {} paraForCopy < copyId: {} posTypeKey: '{}' {} >",
            LevelOf(m_player, level)->levelType, level, lineup, more);
        const auto sides = Answer<BattleServer::BattleServerResponse>();
        if (sides.resulttype() != BattleServer::Success)
        {
            return std::nullopt;
        }
        const Army ours(sides.myarmyinfo().begin(), sides.myarmyinfo().end());
        const Army enemies(sides.enemyarmyinfo().begin(), sides.enemyarmyinfo().end());
        // Without an enemy army the level's own monsters are the enemies, and that needs the local
        // type. Otherwise the army from the server is fought as another player's would be.
        return FightFor(level, enemies.empty() ? BattleSceneType::PVE_NORMAL_LOCAL : BattleSceneType::PVP_NORMAL_SERVER,
                        ours, enemies);
    }

    // The number belongs to it because Note and MayTry use this text as a key, and two levels may
    // have the same name.
    std::string NameOf(int32_t level) const { return fmt::format("{} {}", LevelOf(m_player, level)->name, level); }

    /// One of the campaign or a trial. False when there is no fight.
    bool FightLevel(int32_t level)
    {
        // The server expects three steps: this request, then the fight, then the clearing with its
        // result. Without ITEM_BACK as the answer there is no fight, and the level counts neither
        // as won nor as lost.
        Ask(MSG_CopyService, "requestType: BATTLE_ITEMS_BACK levelId: {}", level);
        const bool isOpen = Answer<CopyService::MsgCopyResponse>().eresulttype() == CopyService::ITEM_BACK;
        const auto fight = isOpen ? FightAt(level) : std::nullopt;
        if (!fight)
        {
            return false;
        }
        // Only some levels have a row here. For them he reports the most coins that can be caught,
        // but only when he has won.
        const auto coins = m_world.tables.Get<::FortuneResult>().Find(level); // where they rain
        std::string heroes;
        for (const std::string& role : Team())
        {
            heroes += role == m_player.id ? "" : fmt::format("heroId: '{}' ", role);
        }
        Ask(MSG_CopyService,
            "requestType: BATTLE_CLEARING levelId: {0} tagBattleData < levelId: {0} battleClearingTime: 1 "
            "battleStatus: {1} starLevel: {2} {3} fortuneResult < gainGoldCount: {4} > >",
            level, fight->isWon ? "WIN" : "FAIL", fight->stars, heroes, coins && fight->isWon ? coins->max : 0);
        Note(NameOf(level), fight->isWon);
        // True after a defeat too. Callers that want to know who has won look at the level's stars
        // or ask MayTry.
        return true;
    }

    void Campaign()
    {
        const auto starsIn = [this](int32_t level) { return LevelRecordOf(m_player, level).passStar; };
        const auto sweep = [&](int32_t level, int64_t times)
        {
            // The two seconds pass even if the level doesn't have its three stars and no request
            // is sent. Sweeping costs stamina, so a refused one returns false.
            Pass(2);
            return starsIn(level) == 3 && Ask(MSG_CopyService,
                                              "requestType: SWEEP_LEVEL_DIAMOND levelId: {0} "
                                              "tagBattleData < levelId: {0} battleClearingTime: {1} >",
                                              level, times);
        };
        constexpr int32_t Levels[] = {110101, 110102, 110103, 110104, 110105, 110201, 110202,
                                      110203, 110204, 110205, 120101, 120102, 120201, 120202};
        for (const int32_t level : Levels)
        {
            // Each visit he tries twice, and once for better stars.
            for (int32_t tries = 0; tries < 2 && starsIn(level) == 0 && HasTime() && FightLevel(level); ++tries)
            {
                // Whatever the fight has brought is used at once, so the second try is made with a
                // stronger team.
                Claim();
                RaiseTeam();
            }
            // Holds for 1 or 2 stars. Unbeaten levels with 0 and finished ones with 3 both give 0
            // and are left alone.
            if (starsIn(level) % 3 != 0 && HasTime())
            {
                FightLevel(level);
            }
        }
        // The last elite levels come first, as they get the stamina while there is some. Each is
        // swept as often as the server allows, 3 times if possible, and the first number that it
        // accepts ends the line.
        for (const int32_t elite : {120202, 120201, 120102, 120101})
        {
            sweep(elite, 3) || sweep(elite, 2) || sweep(elite, 1);
        }
        // The rest of his stamina goes where his team's next pieces are, or else soul stones.
        for (bool isFurther = true; isFurther && Has(Stamina) >= 6;)
        {
            // Asked anew after each sweep, since the last one may have brought the piece.
            auto pieces = PiecesNeeded();
            constexpr int32_t Farthest[] = {110205, 110203, 110105, 110103};
            // The first pair that still lacks a piece decides. If none does, the rest of the
            // stamina by 4 picks one of four levels: 47 % 4 = 3 gives 110103.
            const int32_t level = pieces[700001] > 0 || pieces[700002] > 0   ? 110101
                                  : pieces[700003] > 0 || pieces[700004] > 0 ? 110102
                                  : pieces[700005] > 0 || pieces[700006] > 0 ? 110104
                                                                             : Farthest[Has(Stamina) % 4];
            // Reckons with 6 stamina a time and at most five times: 20 / 6 gives 3. If that level
            // can't be swept, he takes 110101 once, and if that fails as well, the loop ends
            // although stamina is left.
            isFurther = sweep(level, std::min<int64_t>(Has(Stamina) / 6, 5)) || sweep(110101, 1);
        }
    }

    /// Each as often as the day allows, at the highest difficulty that he hasn't lost today.
    void Trials()
    {
        for (const int32_t first : {130101, 140101, 150101, 150201})
        {
            // From 130105 down to 130101, for example. A defeat is noted under the level's name
            // and leads to the next easier one. A refusal ends the loop of that level too, so when
            // the day's fights are used up, the easier ones are just refused in turn.
            for (int32_t level = first + 4; level >= first; --level)
            {
                while (MayTry(NameOf(level)) && FightLevel(level))
                {
                }
            }
        }
    }

    void ClimbBattleTower()
    {
        using namespace BattleTowerServer;
        // The service has a single outer message, whose body is another message in serialised
        // form. The body stays empty if there are no fields. It goes to the line directly and not
        // through Ask, since no caller here wants to know the cost.
        const auto ask = [this](int32_t what, const char* body = "", const std::string& fields = {})
        {
            BattleTowerCommonReqMsg request;
            request.set_reqtype(what);
            request.set_reqbody(fields.empty() ? "" : Make(body, fields)->SerializeAsString());
            m_line->Ask(MSG_BATTLE_TOWER, request);
            return Answer<BattleTowerCommonRspMsg>().rspbody();
        };
        const auto next = [&]
        {
            OpenChallengeViewRspMsg group;
            group.ParsePartialFromString(ask(OPEN_CHALLENGE_VIEW));
            return group;
        };
        // A negative group means that there is nothing to climb at present. Then the tower is
        // reset and swept: start, wait, end, in this order. Wait lets the 100 seconds go by
        // without using up his visit.
        if (next().groupid() < 0)
        {
            ask(RESET_BATTLE_TOWER_DATA);
            ask(SWEEP_START, "BattleTowerServer.SweepStartReqMsg", "floor: 1");
            Wait(100);
            ask(SWEEP_END);
        }
        // The server is asked for the group after each fight, so a win leads on by itself. A
        // defeat is noted under the bare name, which closes the tower for today, while wins carry
        // the group's number and are told one by one.
        for (auto group = next(); group.groupid() > 0 && MayTry("通天塔"); group = next())
        {
            // A group has three floors. Group 4 begins at floor 4 * 3 - 2 = 10 and ends at 12,
            // which is the one reported below.
            ask(CHALLENGE_START, "BattleTowerServer.ChallengeStartReqMsg",
                fmt::format("floor: {} copyId: {}", group.groupid() * 3 - 2, group.copyid()));
            const auto fight = FightAt(group.copyid());
            if (!fight)
            {
                break;
            }
            ask(CHALLENGE_END, "BattleTowerServer.ChallengeEndReqMsg",
                fmt::format("floor: {} result: {:d}", group.groupid() * 3, fight->isWon));
            Note(fight->isWon ? fmt::format("通天塔 {}", group.groupid()) : "通天塔", fight->isWon);
        }
    }

    void ClimbTower()
    {
        // The number of floors beaten is also the index of the next one, which is what goes to the
        // server as currTowerID and towerID.
        const auto floor = [this]
        {
            Ask(MSG_TOWER, "towerType: TOWER_PANEL_INFO");
            const auto floors = Answer<TowerService::MsgTowerResponse>().towerdata().towerbeatlist();
            return std::ranges::count(floors, true);
        };
        while (floor() < 15 && MayTry("封神台"))
        {
            const auto at = floor();
            const auto fight = FightAt(190002);
            if (!fight)
            {
                break;
            }
            // Both sides keep their wounds between fights here, so the state of each unit is
            // reported. reduceLife and reduceEnegy carry what is left at the end, and not what was
            // lost.
            const auto write = [](const char* side, const std::vector<Outcome::Unit>& units)
            {
                std::string left;
                for (const Outcome::Unit& unit : units)
                {
                    left += fmt::format("{} < userId: '{}' isDead: {} reduceLife: {} reduceEnegy: {} > ", side, unit.id,
                                        unit.life > 0 ? "TOWER_LIVING" : "TOWER_DEAD", unit.life, unit.energy);
                }
                return left;
            };
            // win is 1 for a victory and 2 for a defeat, so a 0 from a bool wouldn't do.
            Ask(MSG_TOWER,
                "towerType: TOWER_END_FIGHT win: {} {} towerData < userId: '{}' currTowerID: {} canSweepFloor: 0 {} >",
                fight->isWon ? 1 : 2, write("enemyHeroChangeList", fight->enemies), m_player.id, at,
                write("heroChageMap", fight->ours));
            Ask(MSG_TOWER, "towerType: TOWER_GET_REWARD towerID: {}", at);
            // As long as somebody on his side is alive, a defeat doesn't close the tower for
            // today, and he goes on with those who are left.
            const bool mayGoOn = std::ranges::any_of(fight->ours, [](const auto& unit) { return unit.life > 0; });
            Note(fight->isWon ? fmt::format("封神台 {}", at + 1) : "封神台", fight->isWon || mayGoOn);
        }
    }

    void FightInWar()
    {
        // The chapters are numbered from 1 without gaps; the first one with an empty id ends the
        // loop.
        for (int32_t chapter = 1; !WarChapterOf(m_player, chapter).id.empty(); ++chapter)
        {
            const auto ask = [&](const std::string& fields)
            { Ask(MSG_MAGIC_SECRET, "chapterId: '{}' reqType: {}", chapter, fields); };
            ask("GET_MS_SWEEP_REWARD");
            // The stars of a sweep pay for help in what is left, the dearest first.
            for (const int32_t buff : {3, 9, 6, 2, 8, 5, 1, 7, 4})
            {
                // Each help is tried in all eight dungeons before the next cheaper one. The ids
                // come from the chapter: step 3 of chapter 2 is 203. What can't be paid or isn't
                // offered is refused and changes nothing.
                for (int32_t step = 1; step <= 8; ++step)
                {
                    ask(fmt::format("EXCHANGE_SWEEP_BUFF exchangeReq < dungeonId: {} buffId: {} >",
                                    chapter * 100 + step, buff));
                }
            }
            while (MayTry("无尽战火") && !WarChapterOf(m_player, chapter).selectableDungeons.empty())
            {
                // The first one that can be chosen. It is read again in each round, because a win
                // opens others.
                const std::string easiest = WarChapterOf(m_player, chapter).selectableDungeons.front().dungeonKey;
                ask(fmt::format("ENTER_MS_FIGHT dungeonId: '{}'", easiest));
                const auto fight = FightAt(170001, fmt::format("chapterID: '{}' optPara: '{}'", chapter, easiest));
                if (!fight)
                {
                    break;
                }
                // Stars from 1 to 3 for a win, 0 for a defeat. The reward is fetched before the
                // box and the helps, which are all tried in turn.
                ask(fmt::format("GET_MS_SINGLE_REWARD dungeonId: '{}' finishState: '{}'", easiest,
                                fight->isWon ? fight->stars : 0));
                ask("OPEN_REWARD_BOX rwdBox < itemID: '1' itemCount: 1 >");
                for (const int32_t buff : WarChapterOf(m_player, chapter).unselectedBuff)
                {
                    ask(fmt::format("EXCHANGE_BUFF buffId: '{}'", buff));
                }
                // A defeat goes under the bare name and so ends the day in all chapters, not just
                // in this one.
                Note(fight->isWon ? "无尽战火 " + easiest : "无尽战火", fight->isWon);
            }
        }
    }

    void HuntBosses()
    {
        for (const std::string& boss : m_player.records.Ids(DataSyn::RANDOM_BOSS_DATA))
        {
            for (bool isAlive = true; isAlive && HasTime();)
            {
                // The boss's army comes with this answer, so the fight doesn't go through FightAt.
                // An empty army means that he may not attack now.
                Ask(MSG_RANDOM_BOSS, "msgType: APPLY_BATTLE bossID: '{}'", boss);
                const std::string army = Answer<RandomBoss::RandomBossMsgResponse>().army();
                if (army.empty())
                {
                    break;
                }
                // His own army is made here from the server's records, with the lineup as it is at
                // the moment.
                const Outcome fight =
                    FightFor(170003, BattleSceneType::PVE_NORMAL_SERVER, {TextOf(ArmyOf(m_player, Lineup()))}, {army});
                isAlive = !fight.isWon;
                // Reports how much life the boss has left, which is 0 when it is dead. He comes
                // back to the same boss until it is dead, the server refuses or his time is up.
                Ask(MSG_RANDOM_BOSS, "msgType: END_BATTLE bossID: '{}' curHp: {}", boss,
                    isAlive ? fight.enemies.front().life : 0);
            }
        }
    }

    /// Two others belong to it, who aren't here. So he gets what the service gives for a win, three times at each
    /// difficulty that his level wins.
    void FightInTeams()
    {
        // The level needed for difficulties 1 to 7. They don't rise evenly: at level 32 he wins
        // the seventh, is too weak for the sixth, which needs 38, and goes on with the fifth.
        constexpr int32_t Levels[] = {18, 18, 25, 25, 30, 38, 32};
        for (int32_t difficulty = 7; difficulty >= 1; --difficulty)
        {
            // A reference into today's numbers, so three wins are the limit for the whole day and
            // not for each visit.
            for (int32_t& wins = m_today.teamWins[difficulty];
                 wins < 3 && Level() >= Levels[difficulty - 1] && HasTime(); ++wins)
            {
                // At difficulty 7 that is 85 score, 16,000 coins and 7 / 2 + 1 = 4 of each
                // potion-like item, 801001 and 801002.
                m_player.Give(Score, 10 * difficulty + 15);
                m_player.Give(Coin, 2000 * (difficulty + 1));
                m_player.Give(801001, difficulty / 2 + 1);
                m_player.Give(801002, difficulty / 2 + 1);
                Pass(90);
            }
        }
        // Pay returns false and takes nothing once there are fewer than 40, which ends it. He
        // holds about two of 805301 for each 805302: from none he gets 805301, 805302, then 805301
        // twice more.
        while (m_player.Pay(Score, 40))
        {
            m_player.Give(Has(805301) <= Has(805302) * 2 ? 805301 : 805302, 1);
        }
    }

    // --- the arenas

    /// The best of those on offer whom he can hope to beat, or else the weakest. He looks at three groups of them.
    template <class Offer>
    std::string ChooseRival(int32_t place, int64_t power, const Offer& offer) const
    {
        std::string weakest;
        int64_t least = INT64_MAX;
        // Each call of offer asks the server for a new group. He stops at the first rival who
        // suits him, so the later groups are often not looked at.
        for (int32_t group = 0; group < 3; ++group)
        {
            const auto rivals = offer();
            for (const auto& rival : rivals.listinfo())
            {
                const auto lost = m_lostTo.find(rival.userid());
                // Whoever has beaten him is tried again only when his own power has grown by more
                // than 5 %: after a defeat at 10,000 he needs more than 10,500.
                const bool isStronger = lost == m_lostTo.end() || power * 20 > lost->second * 21;
                // The rival has to stand higher than he does and have less than 5/4 of his power.
                // With 8,000 he takes on rivals below 10,000. Whole numbers are multiplied on both
                // sides, so nothing is lost to rounding.
                if (rival.place() < place && rival.fighting() * 4 < power * 5 && isStronger)
                {
                    return rival.userid();
                }
                weakest = rival.fighting() < least ? rival.userid() : weakest;
                least = std::min<int64_t>(rival.fighting(), least);
            }
        }
        // Taken from all groups, even if that rival has beaten him before. Empty only if nobody
        // was offered.
        return weakest;
    }
    void NoteRival(const std::string& rival, bool isWon, int64_t power, int32_t place, const char* arena)
    {
        if (!isWon)
        {
            // A later defeat replaces the older power, so the growth is measured from the last
            // one. This isn't noted as lost for today, and he goes on with another rival.
            m_lostTo[rival] = power;
        }
        if (place == 1)
        {
            Note(arena, true);
        }
    }

    void Arena()
    {
        const auto ask = [this](const std::string& fields)
        {
            Ask(MSG_ARENA, "arenaType: {}", fields);
            return Answer<ArenaService::MsgArenaResponse>();
        };
        for (auto own = ask("GET_INFO").arenadata(); own.remaincount() > 0 && HasTime();)
        {
            // The pause between two fights goes by on the clock only; he spends it on something
            // else.
            Wait(static_cast<double>(own.cdtime()));
            const std::string rival = ChooseRival(own.place(), Power(), [&] { return ask("CHANGE_ENEMY"); });
            std::string team;
            for (const auto& [role, place] : Lineup())
            {
                team += fmt::format("atkIdList < heroId: '{}' pos: {} > ", role, place);
            }
            // Prepare, start, fight, finish: the server wants them in this order and with the same
            // rival each time.
            ask(fmt::format("ARENA_FIGHT_PREPARE userId: '{}'", rival));
            ask(fmt::format("ARENA_FIGHT_START userId: '{}' {}", rival, team));
            const auto fight = FightAt(190001, fmt::format("enemyUserId: '{}'", rival));
            if (!fight)
            {
                break;
            }
            ask(fmt::format("ARENA_FIGHT_FINISH userId: '{}' win: {:d}", rival, fight->isWon));
            // Read after the finish, because the fight has changed his place and the number of
            // tries left, on which the loop depends.
            own = ask("GET_INFO").arenadata();
            NoteRival(rival, fight->isWon, Power(), own.place(), "竞技场第一名");
        }
    }

    /// Three teams fight there, and he himself in each of them.
    void PeakArena()
    {
        const auto ask = [this](const std::string& fields)
        {
            Ask(MSG_PEAK_ARENA, "arenaType: {}", fields);
            return Answer<PeakArenaService::MsgArenaResponse>();
        };
        std::vector<std::string> heroes = m_player.records.Ids(DataSyn::ROLE_BASE_ITEM);
        std::erase(heroes, m_player.id);
        std::string teams;
        for (size_t team = 1; team <= 3; ++team)
        {
            teams += fmt::format(" teams < teamId: {}", team);
            // Deals the heroes out in turn. The first team gets numbers 0, 3 and 6 at places 1, 2
            // and 3, the second 1, 4 and 7. He isn't in the list himself, and place 0 stays free.
            for (size_t i = team - 1; i < heroes.size(); i += 3)
            {
                teams += fmt::format(" heroPositions < heroId: '{}' pos: {} >", heroes[i], i / 3 + 1);
            }
            teams += " >";
        }
        ask("CHANGE_HERO" + teams);
        for (int32_t i = 0; i < 5 && HasTime(); ++i)
        {
            const int64_t power = m_player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, m_player.id, "fightingAll");
            const std::string rival =
                ChooseRival(ask("GET_DATA").arenadata().place(), power, [&] { return ask("CHANGE_ENEMY"); });
            if (ask(fmt::format("ARENA_FIGHT_START userId: '{}'", rival)).arenaresulttype() !=
                PeakArenaService::ARENA_SUCCESS)
            {
                break;
            }
            int32_t won = 0;
            int32_t lost = 0;
            // The best of three: whoever has two wins first ends it, so the third team often
            // doesn't fight.
            while (won < 2 && lost < 2)
            {
                // The number of fights so far, 0 to 2, names the lineup on both sides, so the
                // teams meet in order.
                const std::string team = std::to_string(won + lost);
                const auto fight =
                    FightAt(190003, fmt::format("posTypeKeyOfEnemy: '{}' enemyUserId: '{}'", team, rival), team);
                // A fight that the server refuses counts as lost. Without that the loop wouldn't
                // end.
                ++(fight && fight->isWon ? won : lost);
            }
            // 2 / 2 is 1 for a victory; 0 and 1 wins both give 0.
            ask(fmt::format("ARENA_FIGHT_FINISH userId: '{}' win: {}", rival, won / 2));
            NoteRival(rival, won == 2, power, ask("GET_DATA").arenadata().place(), "巅峰竞技场第一名");
            Wait(600);
        }
        ask("GET_ALL_SCORE_REWARD");
    }

    // --- what he remembers

    struct Today
    {
        std::set<std::string> lost;
        std::map<int32_t, int32_t> teamWins; // by difficulty
    };

    // Has to stand before m_player and m_line: the player is a reference into this world, and the
    // line has to be gone before the world is. Members are made in this order and destroyed in the
    // reverse one.
    World m_world;
    Player& m_player = m_world.AddPlayer(m_world.AddAccount("a", "1"), 1, "阿福", 1);
    std::shared_ptr<ServerLine> m_line;
    const int32_t m_minutes; // a day
    double m_secondsLeft = 0;
    int32_t m_day = 0;
    int32_t m_spent = 0; // kinds of things, for the last request
    Today m_today;
    std::set<std::string> m_won;
    std::map<std::string, int64_t> m_lostTo; // who has beaten him, and his own power then
};

// --- duels

/// A career with a magic weapon.
struct Side
{
    const char* name;
    eCareerType career;
    int32_t weapon;
};
/// Who meets whom: careers with the weapons that suit them, and one career with each weapon.
constexpr Side Groups[][4] = {{{"战士", eCareerType::Warrior, 602001},
                               {"剑客", eCareerType::SwordsMan, 602001},
                               {"法师", eCareerType::Magican, 602002},
                               {"祭司", eCareerType::Priest, 602002}},
                              {{"战士的番天印", eCareerType::Warrior, 602001},
                               {"战士的混元伞", eCareerType::Warrior, 602002},
                               {"战士的打神鞭", eCareerType::Warrior, 602003},
                               {"战士的照妖镜", eCareerType::Warrior, 602201}},
                              {{"法师的番天印", eCareerType::Magican, 602001},
                               {"法师的混元伞", eCareerType::Magican, 602002},
                               {"法师的打神鞭", eCareerType::Magican, 602003},
                               {"法师的照妖镜", eCareerType::Magican, 602201}}};

/// Of a player who has come as far, and with the same heroes, as all others with this seed.
std::string MakeArmy(const Side& side, int32_t level, uint32_t seed)
{
    // A world of its own for each army, so nothing is carried over from one to the next. Only the
    // finished army leaves it, as text.
    World world;
    Player& player = world.AddPlayer(world.AddAccount("a", "1"), 1, "a", 1, level);
    const auto line = std::make_shared<ServerLine>(world);
    line->Enter(player, {});
    RoleService::RoleRequest choice;
    choice.set_requesttype(RoleService::CHANGE_ROLE);
    choice.set_sex(1);
    choice.set_careertype(static_cast<int32_t>(side.career));
    line->Ask(MSG_ROLE, choice);

    // All chance here comes from the seed, and the rolls are drawn in the same order whatever the
    // side is. So two sides with one seed have the same growth, weapon level and heroes. A roll
    // that depended on the side would make the duels unequal.
    std::mt19937 dice(seed);
    const auto roll = [&](double from, double to) { return std::uniform_real_distribution(from, to)(dice); };
    const double growth = roll(0, 1); // of what the level allows
    // Rounds to the nearest number: a growth of 0.5 gives 3 out of 5, since 2.5 is rounded up.
    const auto grown = [growth](int32_t most) { return static_cast<int32_t>(std::lround(growth * most)); };

    player.Give(side.weapon, 1);
    // Takes the last stack of the bag for the new weapon, so nothing else may be given between
    // these two lines.
    const std::string weapon = player.records.Ids(DataSyn::USER_ITEM_BAG).back();
    auto item = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, weapon);
    // Between 30 % and all of the player's level, cut down to a whole number and at least 1: at
    // level 12 that is 3 to 12.
    item.SetExtendAttr(ItemBag::Magic_Level, std::to_string(std::max(1, static_cast<int32_t>(level * roll(0.3, 1)))));
    item.SetExtendAttr(ItemBag::Magic_Aptitude, "12");
    // The item is a copy, so it has to be stored before the weapon is worn.
    player.records.Set(DataSyn::USER_ITEM_BAG, weapon, item);
    player.WearMagicWeapon(weapon);

    std::vector<int32_t> heroes{201001, 202001, 203001, 204001, 205001};
    std::ranges::shuffle(heroes, dice);
    // After the shuffle this leaves a random choice, three heroes below level 20 and four from
    // there on.
    heroes.resize(level < 20 ? 3 : 4);
    Places places{{player.id, 0}};
    for (const int32_t hero : heroes)
    {
        const std::string role = fmt::format("{}_{}", player.id, hero);
        // A hero whom the new player has already is used as he is, and only the others are added.
        places.push_back({player.records.Find(DataSyn::ROLE_BASE_ITEM, role) ? role : player.AddHero(hero),
                          static_cast<int32_t>(places.size())});
    }
    for (const auto& [role, place] : places)
    {
        auto& base = player.records.Change(DataSyn::ROLE_BASE_ITEM, role);
        base["level"] = level;
        // The last character of the quality is its step. At level 30 with a growth of 0.5 it is 1
        // + 2 = 3. The limit of 5 keeps it at 6 or below, so it remains a single digit.
        base["qualityId"].as_string().back() = static_cast<char>('1' + grown(std::min(level / 10, 5)));
        base["starLevel"] = place == 0 ? 1 : 1 + grown(std::min(level / 10, 6));
        OpenSkill(player, role);
        for (SkillItem skill : SkillsOf(player, role))
        {
            // Skills that aren't open yet stay closed, and the normal blow keeps its level.
            if (skill.level > 0 && skill.order != NormalBlowOrder)
            {
                skill.level = std::max(1, grown(std::min(level, 20)));
                // The level is also part of the id, behind the underscore, so both have to change
                // together: 7_1 becomes 7_6 at level 6.
                skill.skillId = fmt::format("{}_{}", skill.skillId.substr(0, skill.skillId.find('_')), skill.level);
                SetSkill(player, skill);
            }
        }
        // The weakest fifth goes without equipment, as somebody would who has hardly played.
        if (growth > 0.2)
        {
            Equip(player, role);
        }
    }
    // The records were changed directly, so the attributes have to be worked out again before the
    // army is written from them.
    player.UpdateAttributes();
    return TextOf(ArmyOf(player, places));
}

class Client : public ViewTest
{
    void TestBody() override {}
};
} // namespace

static void Month(benchmark::State& state)
{
    for (auto _ : state)
    {
        // A new player for each run, who plays thirty days with the minutes given as the
        // benchmark's argument. The results are the lines that Note prints, not the time.
        SensiblePlayer(static_cast<int32_t>(state.range(0))).Play(30);
    }
}
BENCHMARK(Month)->ArgName("minutes")->Arg(100)->Arg(10)->Iterations(1)->Unit(benchmark::kSecond);

/// Between players who are equal but for their side; each attacks once.
static int32_t CountWins(const std::vector<std::string>& ours, const std::vector<std::string>& theirs)
{
    int32_t wins = 0;
    const auto attack = [](const std::string& attacker, const std::string& defender)
    { return Fight(190001, BattleSceneType::PVP_NORMAL_SERVER, {attacker}, {defender}).isWon; };
    for (size_t pair = 0; pair < ours.size(); ++pair)
    {
        // Each pair fights twice, and the second time the other side attacks. There a fight
        // without a winner counts for the defender. With 50 pairs there are 100 fights, so the
        // number of wins is already the percentage that Duels prints.
        wins += attack(ours[pair], theirs[pair]) + !attack(theirs[pair], ours[pair]);
    }
    return wins;
}

static void Duels(benchmark::State& state)
{
    const auto level = static_cast<int32_t>(state.range(0));
    // Has to live as long as the fights, which run in the client that it sets up.
    const Client client;
    for (auto _ : state)
    {
        for (const auto& sides : Groups)
        {
            // Keyed by the address of the side, which stays the same because Groups is a constant.
            // Armies made for one side are kept for its duels with all later ones.
            std::map<const Side*, std::vector<std::string>> armies;
            for (const Side& side : sides)
            {
                for (uint32_t seed = 0; seed < 50; ++seed)
                {
                    armies[&side].push_back(MakeArmy(side, level, seed));
                }
                // Only sides that come earlier in the group, whose armies exist by now. Each pair
                // thus meets once and nobody meets himself: four sides make six lines.
                for (const Side* other = std::begin(sides); other != &side; ++other)
                {
                    Tell(fmt::format("level {}: {} wins {} % against {}", level, side.name,
                                     CountWins(armies[&side], armies[other]), other->name));
                }
            }
        }
    }
}
// One run is enough, as the seeds are fixed and 18 pairs with 100 fights each are fought at every
// level.
BENCHMARK(Duels)->ArgName("level")->Arg(12)->Arg(30)->Arg(60)->Iterations(1)->Unit(benchmark::kSecond);

BENCHMARK_MAIN();
