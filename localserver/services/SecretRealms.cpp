/*
 * Runs the realms that guild members open, defend together and collect from. They are kept once
 * for the whole world, by id, and each player is only told of those that he defends, through
 * copies in his sync records. A request goes through Do to one method, which checks first, then
 * changes the realm and calls TellDefenders. Residents take part through timers, which attack,
 * join and call for help; a timer holds ids and looks everything up again when it fires. A realm
 * stays until its time is up and no player still has to collect, then EndRealms erases it.
 */
#include "localserver/services/SecretRealms.h"

#include "localserver/Guilds.h"
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Chat.h"
#include "localserver/services/Privileges.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <chrono>
#include <set>
#include <utility>

using namespace groupSecret;

namespace localserver
{

namespace
{

constexpr int32_t Tiles = 4;
// Shares are counted in 10,000ths, so an addition of 500 is 5 percent.
constexpr int32_t Whole = 10'000;
constexpr int32_t LostToEachAttack = 500; // of what a realm yields in all, in 10,000ths
constexpr int32_t MostAttacks = 50;       // that a player can read of

constexpr int32_t RedPointOfRealms = 145;
constexpr int32_t RedPointOfAttacks = 146;
constexpr int32_t RedPointOfTiles = 164;
constexpr int32_t RedPointOfPlunder = 166;

// --- the realms

struct RealmDefender
{
    // An id rather than a pointer, so the person is looked up at each use, and may be gone.
    std::string userId;
    int32_t tile = 0; // of his first screen, from 1
    Places lineup;
    int64_t late = 0; // milliseconds after it was opened; only the time that he is there yields something for him
    // He stays in the map after collecting, so the others keep the bonus for his presence, but
    // IndexIn no longer finds him.
    bool hasCollected = false;
};
RECORD_FIELDS(RealmDefender, userId, tile, lineup, late, hasCollected)

struct SecretRealm
{
    std::string id;
    int32_t resource = 0;
    // In milliseconds of the world's clock. The state of being finished isn't stored but follows
    // from this.
    int64_t begin = 0;
    std::string guild;
    std::map<int32_t, RealmDefender> defenders; // by GroupSecretIndex
    int32_t attacks = 0;                        // that it has suffered
    int32_t version = 0;                        // of its team
};
RECORD_FIELDS(SecretRealm, id, resource, begin, guild, defenders, attacks, version)

struct SecretRealms
{
    std::map<std::string, SecretRealm> realms;
    // Kept beside the realms, so that a number isn't given again after its realm has been erased.
    int32_t lastNumber = 0;
};
RECORD_FIELDS(SecretRealms, realms, lastNumber)

struct RealmMember
{
    int32_t lastCall = 0; // the day on which a guild mate has asked him for help
    int32_t attacks = 0;  // on his realms, ever
};
RECORD_FIELDS(RealmMember, lastCall, attacks)

std::map<std::string, SecretRealm>& RealmsOf(World& world)
{
    // This is the stored map itself, so changes last. Adding or erasing other entries leaves a
    // reference to a realm valid; erasing that realm doesn't.
    return world.states.Get<SecretRealms>().realms;
}

// The realm has no defenders yet. The caller has to set the one at MAIN at once, because RecordOf
// reads him without a check.
SecretRealm& NewRealm(World& world, int32_t resource, const std::string& guild)
{
    SecretRealms& all = world.states.Get<SecretRealms>();
    const std::string id = "realm" + std::to_string(++all.lastNumber);
    return all.realms[id] = {.id = id, .resource = resource, .begin = world.clock.Now(), .guild = guild};
}

/// His place among the defenders, until he has collected what it yields; 0 for others.
int32_t IndexIn(const SecretRealm& realm, const Player& player)
{
    const auto found =
        std::ranges::find_if(realm.defenders, [&](const auto& defender)
                             { return defender.second.userId == player.id && !defender.second.hasCollected; });
    return found == realm.defenders.end() ? 0 : found->first;
}

// The pointers lead into the world's map and may be used to change the realms. Those from which he
// has collected are left out, which also frees their tiles and heroes.
std::vector<SecretRealm*> RealmsOf(const Player& player)
{
    std::vector<SecretRealm*> own;
    for (auto& [id, realm] : RealmsOf(player.world))
    {
        if (IndexIn(realm, player) != 0)
        {
            own.push_back(&realm);
        }
    }
    return own;
}

// Never less than 1, since RecordOf divides by it. A realm with an unknown resource is therefore
// finished almost at once.
int64_t TimeOf(World& world, const SecretRealm& realm)
{
    const auto resource = RealmResource(world, realm.resource);
    return std::max<int64_t>(1, resource ? resource->needTime * TimeUtil::ONE_MINUTE_MILLIS : 0);
}

bool IsFinished(World& world, const SecretRealm& realm)
{
    return world.clock.Now() - realm.begin >= TimeOf(world, realm);
}

// Goes by the number of defenders, including those who have already collected, so the last one to
// come gets no less for it.
int32_t AdditionOf(World& world, const SecretRealm& realm)
{
    const auto row = world.tables.Get<GroupSecretMemberAdditionCfg>(ConfigMgr::Instance().m_GroupSecretMemberAddtionCfg)
                         .Find(std::to_string(realm.defenders.size()));
    return row ? row->addition : 0;
}

/// As one of its defenders sees it, or somebody who is invited. It yields by its owner's level.
SecretBaseInfoSynData RecordOf(World& world, const SecretRealm& realm, int32_t index)
{
    SecretBaseInfoSynData record;
    record.id = realm.id;
    record.cfgId = realm.resource;
    record.isFinish = IsFinished(world, realm);
    record.creatTime = realm.begin;
    record.myIndex = index;
    record.groupId = realm.guild;
    // The tile belongs to the viewer: the same realm can lie on a different one for each defender.
    // Index 0 is an onlooker and has none.
    record.mainPos = index == 0 ? 0 : realm.defenders.at(index).tile;
    record.robTimes = realm.attacks;
    record.additionPct = AdditionOf(world, realm);

    const auto resource = RealmResource(world, realm.resource);
    const Player* const owner = FindPerson(world, realm.defenders.at(MAIN).userId);
    // The viewer then sees the realm without any yield.
    if (!resource || !owner)
    {
        return record;
    }
    const GroupSecretLevelGetResCfg yield = RealmYield(world, *resource, LevelOfRole(*owner, owner->id));
    const int64_t time = TimeOf(world, realm);
    const int64_t late = index == 0 ? 0 : realm.defenders.at(index).late;
    // Counts only the time that he was there. In a realm of 60 minutes that he joined after 20, he
    // has 30 minutes to his credit at minute 50, and 40 at the end and ever after.
    const int64_t passed = std::min(world.clock.Now() - realm.begin, time) - late;
    // The loss depends on the attacks and his whole stay, not on the time passed. A total of 1,000
    // with an addition of 1,000 becomes 1,100; two attacks take 110 from one who was there from
    // the start. Halfway he has 550 less 110, which is 440. Early on the loss can exceed what is
    // gathered, hence the floor at 0.
    const auto gather = [&](int64_t total, int32_t& gathered, int32_t& robbed)
    {
        total = total * (Whole + record.additionPct) / Whole;
        robbed = ToInt(static_cast<double>(total * (time - late) / time * realm.attacks * LostToEachAttack / Whole));
        gathered = std::max(0, ToInt(static_cast<double>(total * passed / time)) - robbed);
    };
    gather(yield.totalProduct, record.getRes, record.robRes);
    gather(yield.totalGroupExp, record.getGE, record.robGE);
    gather(yield.totalGroupSupply, record.getGS, record.robGS);
    // There are no drops: the column has the gold.
    record.dropDiamond = record.isFinish ? ToInt(static_cast<double>(yield.dropDiamondId * passed / time)) : 0;
    return record;
}

// Defenders who can't be found are left out of the picture. One who has collected still stands in
// it.
SecretTeamInfoSynData TeamOf(World& world, const SecretRealm& realm)
{
    SecretTeamInfoSynData team{.id = realm.id, .version = realm.version};
    for (const auto& [index, defender] : realm.defenders)
    {
        if (Player* const person = FindPerson(world, defender.userId))
        {
            team.map[index] = std::make_shared<DefendUserInfoSynData>(DefenderInfo(*person, index, defender.lineup));
        }
    }
    return team;
}

// Both records are written for this viewer, with his own index. Add goes before Set, as an update
// alone would mean an invitation.
void TellRealm(Player& player, const SecretRealm& realm)
{
    player.records.Add(DataSyn::SECRETAREA_BASE_INFO, realm.id);
    player.records.Set(DataSyn::SECRETAREA_BASE_INFO, realm.id, RecordOf(player.world, realm, IndexIn(realm, player)));
    player.records.Add(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, realm.id);
    player.records.Set(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, realm.id, TeamOf(player.world, realm));
}

/// Which of his heroes defend something.
void TellBusyHeroes(Player& player)
{
    UserGroupSecretTeamData team{.userId = player.id};
    std::set<std::string> known;
    for (const SecretRealm* const realm : RealmsOf(player))
    {
        for (const EmbattleHeroPosition& place : realm->defenders.at(IndexIn(*realm, player)).lineup)
        {
            if (known.insert(place.id).second) // the main role can be everywhere
            {
                team.defendHeroList.push_back(place.id);
            }
        }
    }
    // The wounds come from plundering, not from these realms, whose heroes aren't hurt by attacks.
    for (const auto& [role, left] : player.states.Get<RealmPlunder>().own.left)
    {
        team.useHeroMap[role] = std::make_shared<HeroLeftInfoSynData>(
            HeroLeftInfoSynData{.life = ToInt(static_cast<double>(left.curLife)),
                                .energy = left.curEnergy,
                                .maxLife = ToInt(static_cast<double>(left.maxLife)),
                                .maxEnergy = left.maxEnergy});
    }
    player.records.SetIfNew(DataSyn::SECRETAREA_TEAM_INFO, player.id, team);
}

/// After a change to its defenders.
void TellDefenders(World& world, SecretRealm& realm)
{
    // Raised before anybody is told, so that the team record carries the new version.
    ++realm.version;
    for (const auto& [index, defender] : realm.defenders)
    {
        // One who has collected has forgotten the realm; telling him would bring it back.
        Player* const player = defender.hasCollected ? nullptr : FindPerson(world, defender.userId);
        if (player && !IsResident(*player))
        {
            TellRealm(*player, realm);
            TellBusyHeroes(*player);
        }
    }
}

// --- defending

/// The first one where no realm of his lies; 0 without one.
int32_t FreeTile(const Player& player, int32_t wished = 0)
{
    // A privilege decides how many tiles a player may use, four at most; residents have all four.
    const int32_t allowed = IsResident(player) ? Tiles : std::min(Tiles, PrivilegeOf(player, "mysteryChallengeCount"));
    std::set<int32_t> taken;
    for (const SecretRealm* const realm : RealmsOf(player))
    {
        taken.insert(realm->defenders.at(IndexIn(*realm, player)).tile);
    }
    for (int32_t tile = 1; tile <= allowed; ++tile)
    {
        // With tiles 1 and 3 taken and four allowed, no wish gives 2, a wish for 4 gives 4 and a
        // wish for 3 gives 0.
        if (!taken.contains(tile) && (wished == 0 || wished == tile))
        {
            return tile;
        }
    }
    return 0;
}

/// Heroes defend one realm at a time, and none while they are too weak.
void CheckDefenders(const Player& player, const Places& lineup, const SecretRealm* changed = nullptr)
{
    Require(IsLineup(player, lineup), "阵容无效");
    const int32_t lowest = RealmRules(player.world)->heroLvLimit;
    for (const EmbattleHeroPosition& place : lineup)
    {
        // The main role is free of both conditions: it needs no level and can defend several
        // realms at once.
        if (place.id == player.id)
        {
            continue;
        }
        Require(LevelOfRole(player, place.id) >= lowest, "英雄等级不足");
        for (const SecretRealm* const realm : RealmsOf(player))
        {
            const Places& busy = realm->defenders.at(IndexIn(*realm, player)).lineup;
            // The realm being changed is left out, so that heroes who already stand there may
            // stay.
            Require(realm == changed || std::ranges::count(busy, place.id, &EmbattleHeroPosition::id) == 0,
                    "该英雄正在驻守其他秘境");
        }
    }
}

/// One whose time isn't up, of the player's guild.
SecretRealm& RealmToHelp(const Player& player, const std::string& id)
{
    // Asks for the guild and for time left, not whether he defends it already; callers check that
    // themselves.
    const auto found = RealmsOf(player.world).find(id);
    const Guild* const guild = GuildOf(player);
    Require(found != RealmsOf(player.world).end() && !IsFinished(player.world, found->second), "秘境已经消失");
    Require(guild && guild->data.id == found->second.guild, "你不在该帮派");
    return found->second;
}

// The counterpart of RealmToHelp: he must be a defender who hasn't collected, but the realm may be
// finished, as Collect needs it.
SecretRealm& RealmOf(const Player& player, const std::string& id)
{
    const auto found = RealmsOf(player.world).find(id);
    Require(found != RealmsOf(player.world).end() && IndexIn(found->second, player) != 0, "秘境已经消失");
    return found->second;
}

/// The latest attack stands first in his log.
void WriteOf(DefendRecord attack, Player& player)
{
    bool isPushed = true;
    // Each round stores the attack in hand and picks up the one that lay there. With A and B in
    // the log, C goes to 0, A to 1 and B to 2, where nothing lay before, and the loop ends. In a
    // full log the fiftieth falls out.
    for (int32_t place = 0; isPushed && place < MostAttacks; ++place)
    {
        const std::string id = std::to_string(place);
        // Has to be asked before Set fills the place, or the loop would always run to the end.
        isPushed = player.records.Find(DataSyn::SECRETAREA_DEF_RECORD, id) != nullptr;
        const auto before = player.records.Get<DefendRecord>(DataSyn::SECRETAREA_DEF_RECORD, id);
        player.records.Set(DataSyn::SECRETAREA_DEF_RECORD, id, std::exchange(attack, before));
    }
}

/// Somebody from another guild has come for the realm, and each player among its defenders can read of it.
void LetResidentAttack(World& world, const std::string& id)
{
    const auto found = RealmsOf(world).find(id);
    // The timer was set some seconds ago: meanwhile the realm may have been finished or erased.
    if (found == RealmsOf(world).end() || IsFinished(world, found->second))
    {
        return;
    }
    SecretRealm& realm = found->second;
    // Raised before the record is made, which then includes this attack, and which is divided by
    // this number further down. It counts even when no attacker can be named.
    ++realm.attacks;
    const SecretBaseInfoSynData now = RecordOf(world, realm, MAIN);
    for (const auto& [index, defender] : realm.defenders)
    {
        Player* const player = FindPerson(world, defender.userId);
        // Only players who still have something to collect get an entry in their log.
        if (!player || IsResident(*player) || defender.hasCollected)
        {
            continue;
        }
        // Drawn anew for each defender from the people around him, so two of them can read
        // different names for one attack.
        std::vector<Player*> attackers = PeopleAround(*player);
        std::erase_if(attackers,
                      [&](const Player* person)
                      {
                          const Guild* const guild = GuildOf(*person);
                          return !IsResident(*person) || !guild || guild->data.id == realm.guild;
                      });
        if (attackers.empty())
        {
            continue;
        }
        const Player& attacker = *attackers[world.random.Range(0, static_cast<int32_t>(attackers.size()))];
        // The number is his own running count over all realms, by which CollectForAttacks finds
        // the entry again. The loss shown is the average: 110 after two attacks gives 55. It is
        // that of the main defender, also for those who came late.
        WriteOf(DefendRecord{.id = player->states.Get<RealmMember>().attacks++,
                             .name = attacker.name,
                             .zoneId = attacker.start.zone,
                             .zoneName = world.FindZone(attacker.start.zone)->name,
                             .groupName = GuildOf(attacker)->data.groupName,
                             .defenceTimes = 1,
                             .secretId = realm.resource,
                             .robTime = world.clock.Now(),
                             .robRes = now.robRes / realm.attacks,
                             .robGS = now.robGS / realm.attacks,
                             .robGE = now.robGE / realm.attacks,
                             .hasKey = true},
                *player);
        TellRealm(*player, realm);
    }
    // This runs from a timer and not within a request, so it settles the changes itself.
    world.Settle();
}

void CreateRealm(Player& player, const CreateGroupSecretReqMsg& wish, GroupSecretCommonRspMsg& reply)
{
    constexpr std::chrono::seconds UntilAttack{10};

    World& world = player.world;
    const Guild* const guild = GuildOf(player);
    // A wish of 0 takes the first free tile.
    const int32_t tile = FreeTile(player, wish.mainpos());
    const Places lineup = PlacesOf(wish.teamheroid());
    // The conditions stand before NewRealm, so a refused wish leaves no realm without defenders
    // behind.
    Require(guild, "请先加入帮派");
    Require(RealmResource(world, wish.secretcfgid()) != nullptr, "没有这样的秘境");
    Require(tile != 0, "这个位置不能开启秘境");
    CheckDefenders(player, lineup);
    SecretRealm& realm = NewRealm(world, wish.secretcfgid(), guild->data.id);
    realm.defenders[MAIN] = {.userId = player.id, .tile = tile, .lineup = lineup};
    TellDefenders(world, realm);
    reply.mutable_createrspmsg()->set_id(realm.id);
    // The timer takes a copy of the id, as the realm may be erased before it fires.
    world.after(UntilAttack, [&world, id = realm.id] { LetResidentAttack(world, id); });
}

void ChangeDefenders(Player& player, const ChangeDefendTeamReqMsg& wish)
{
    SecretRealm& realm = RealmOf(player, wish.id());
    const Places lineup = PlacesOf(wish.teamheroid());
    Require(!IsFinished(player.world, realm), "秘境已经完成");
    // Passing the realm lets heroes of the old lineup be used in the new one.
    CheckDefenders(player, lineup, &realm);
    realm.defenders.at(IndexIn(realm, player)).lineup = lineup;
    TellDefenders(player.world, realm);
}

/// Those whose time is up, and for whose yield no player has to come any more.
void EndRealms(World& world)
{
    // Only a player who can still be found and hasn't collected holds a realm back; residents
    // never collect, so they don't count.
    const auto isWaiting = [&world](const auto& defender)
    {
        const Player* const person = FindPerson(world, defender.second.userId);
        return person && !IsResident(*person) && !defender.second.hasCollected;
    };
    std::erase_if(RealmsOf(world),
                  [&](const auto& entry) {
                      // References and pointers to an erased realm are dead afterwards. Collect
                      // therefore calls this last, and LetResidentCall before it makes a new
                      // realm.
                      return IsFinished(world, entry.second) && std::ranges::none_of(entry.second.defenders, isWaiting);
                  });
}

/// Each of its defenders gets all of it for the time that he was there.
void Collect(Player& player, const std::string& id)
{
    World& world = player.world;
    SecretRealm& realm = RealmOf(player, id);
    // Must be read before hasCollected is set, as IndexIn gives 0 from then on.
    const int32_t index = IndexIn(realm, player);
    Require(IsFinished(world, realm), "秘境还没有完成");
    GiveRealmYield(player, RecordOf(world, realm, index));
    // Makes a second request fail in RealmOf, so the yield is given once.
    realm.defenders.at(index).hasCollected = true;
    ForgetRealm(player, id);
    TellBusyHeroes(player);
    EndRealms(world);
}

// --- help

std::string LinkInfo(const SecretRealm& realm)
{
    // Resource 2 begun at 5000 gives 0:2;1:5000.
    return "0:" + std::to_string(realm.resource) + ";1:" + std::to_string(realm.begin);
}

/// The link stands first, as the player may have typed its sign.
void CallForHelp(Player& caller, const SecretRealm& realm, const std::string& text)
{
    Say(caller, ChatService::CHANNEL_GROUP, "# " + text, {{ChatService::Treasure, realm.id, LinkInfo(realm)}});
}

void LetResidentJoin(World& world, const std::string& realmId, const std::string& residentId)
{
    const auto found = RealmsOf(world).find(realmId);
    Player* const resident = FindPerson(world, residentId);
    // Checked again because seconds have passed since the invitation: the realm may be over, or he
    // may have joined it through another one.
    if (found == RealmsOf(world).end() || !resident || IsFinished(world, found->second) ||
        IndexIn(found->second, *resident) != 0)
    {
        return;
    }
    SecretRealm& realm = found->second;
    // He takes the first place that is free, the left before the right. If both have been filled
    // meanwhile, nothing happens.
    for (const int32_t index : {LEFT, RIGHT})
    {
        if (!realm.defenders.contains(index))
        {
            // For a resident the tile isn't checked, and no lateness is noted, as he collects
            // nothing.
            realm.defenders[index] = {.userId = residentId, .tile = 1, .lineup = StoredLineup(*resident, "default")};
            TellDefenders(world, realm);
            return world.Settle();
        }
    }
}

void InviteDefenders(Player& player, const InviteGroupMemberDefendReqMsg& invitation)
{
    constexpr std::chrono::seconds UntilAnswer{5};
    constexpr int32_t LongestMessage = 60;

    World& world = player.world;
    // Both lookups are needed: RealmOf makes sure that he defends it himself, RealmToHelp that it
    // still runs and belongs to his present guild.
    const SecretRealm& realm = RealmToHelp(player, RealmOf(player, invitation.id()).id);
    const Guild& guild = *GuildOf(player);
    // Protobuf's array size is the highest value plus one, and 0 isn't a place. With places from 1
    // to 3 the size is 4, so a realm with three defenders is full.
    Require(realm.defenders.size() < GroupSecretIndex_ARRAYSIZE - 1, "驻守的人已经满了");
    std::vector<std::string> residents;
    for (const std::string& member : invitation.memberid())
    {
        const Player* const person = FindPerson(world, member);
        // One wrong name refuses the whole invitation; nothing has been sent by then.
        Require(person && guild.Find(member) && person != &player, "对方不在帮派中");
        if (IsResident(*person))
        {
            residents.push_back(member);
        }
    }
    Require(!invitation.memberid().empty(), "请先选择要邀请的成员");
    CallForHelp(player, realm, StringUtils::Characters(invitation.message(), 0, LongestMessage));
    for (const std::string& resident : residents)
    {
        // Players answer through the link in the chat, residents by a timer each. If more are
        // invited than there are places, the first ones get them.
        world.after(UntilAnswer, [&world, id = realm.id, resident] { LetResidentJoin(world, id, resident); });
    }
}

/// A guild mate opens a realm of his own and asks for help.
void LetResidentCall(World& world, const std::string& playerId)
{
    constexpr int32_t Resource = 2;

    const Player* const player = FindPerson(world, playerId);
    // Five things may have changed since the timer was set; without the player or his guild the
    // list of mates is empty and nobody calls.
    const Guild* const guild = player ? GuildOf(*player) : nullptr;
    std::vector<Player*> mates = guild ? MembersOf(world, *guild) : std::vector<Player*>();
    std::erase_if(mates, [](const Player* mate) { return !IsResident(*mate); });
    if (mates.empty())
    {
        return;
    }
    // Realms held by residents alone have nobody to collect from them, so the finished ones are
    // cleared away here.
    EndRealms(world);
    Player& mate = *mates[world.random.Range(0, static_cast<int32_t>(mates.size()))];
    SecretRealm& realm = NewRealm(world, Resource, guild->data.id);
    // Unlike a realm from CreateRealm, this one gets no timer for an attack.
    realm.defenders[MAIN] = {.userId = mate.id, .tile = 1, .lineup = StoredLineup(mate, "default")};
    CallForHelp(mate, realm, "快来和我一起驻守秘境");
}

/// Whoever may come to help sees it as it is now. His client holds it apart from his own.
void TellHelper(Player& player, const SecretRealm& realm)
{
    DataSyn::MsgDataSynList list;
    const auto add = [&list, &realm](int32_t type, const std::string& json)
    {
        DataSyn::MsgDataSyn& message = *list.add_msgdatasyn();
        message.set_syntype(type);
        // An update without an add is what marks it as an invitation. It is pushed directly, so
        // nothing is left in his records.
        message.set_synoptype(DataSyn::UPDATE_SINGLE);
        // This makes the entry that the next line fills as number 0.
        message.add_syndata()->set_id(realm.id);
        message.mutable_syndata(0)->set_jsondata(json);
    };
    // Index 0 shows it as to an onlooker: without a tile, and with the yield of somebody there
    // from the start.
    const SecretBaseInfoSynData record = RecordOf(player.world, realm, 0);
    const SecretTeamInfoSynData team = TeamOf(player.world, realm);
    add(DataSyn::SECRETAREA_BASE_INFO,
        Json::Write(JsonRecord::WriteValues(RecordTypeOf<SecretBaseInfoSynData>(), &record)));
    add(DataSyn::SECRETAREA_DEFEND_TEAM_INFO,
        Json::Write(JsonRecord::WriteValues(RecordTypeOf<SecretTeamInfoSynData>(), &team)));
    player.Push(MsgDef::MSG_DATA_SYN, list);
}

void ShowInvitation(Player& player, const GetInviteSecretInfoReqMsg& invitation, GroupSecretCommonRspMsg& reply)
{
    const SecretRealm& realm = RealmToHelp(player, invitation.id());
    reply.mutable_invitesecretinforspmsg()->set_id(realm.id);
    // One who defends it already gets it as his own realm again, not as an invitation.
    IndexIn(realm, player) != 0 ? TellRealm(player, realm) : TellHelper(player, realm);
}

void JoinRealm(Player& player, const JoinSecretDefendReqMsg& wish)
{
    SecretRealm& realm = RealmToHelp(player, wish.id());
    const Places lineup = PlacesOf(wish.heroid());
    const int32_t tile = FreeTile(player);
    Require(IndexIn(realm, player) == 0, "你已经在驻守这个秘境");
    Require(GroupSecretIndex_IsValid(wish.index()), "请选择驻守的位置");
    // Somebody else may have taken the place since he opened the view, so he gets the present
    // state along with the refusal.
    if (realm.defenders.contains(wish.index()))
    {
        TellHelper(player, realm); // he has looked at it for too long
        throw Refusal{.text = "这个位置已经有人驻守"};
    }
    Require(tile != 0, "没有空闲的秘境位置");
    CheckDefenders(player, lineup);
    // Joining 20 minutes into a realm of 60 leaves him two thirds of the yield.
    realm.defenders[wish.index()] = {
        .userId = player.id, .tile = tile, .lineup = lineup, .late = player.world.clock.Now() - realm.begin};
    TellDefenders(player.world, realm);
}

// --- keys

void BuyKeys(Player& player)
{
    const auto rules = RealmRules(player.world);
    UserGroupSecretBaseData keys = RealmKeysOf(player);
    Require(rules->CanBuyKey(keys.buyKeyTimes), "今日购买钥匙的次数已用完");
    // The price and the number of keys both go by the purchases made today, so the counter is
    // raised only after both have been read.
    Require(player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), rules->CalBuyKeyCost(keys.buyKeyTimes)), "元宝不足");
    // This may lift him above the recovery limit; RealmKeysOf doesn't cut it back.
    keys.keyCount += rules->CalBuyKeyAdd(keys.buyKeyTimes);
    ++keys.buyKeyTimes;
    SetRealmKeys(player, keys);
}

/// A key for each attack. Without an id, for all of them.
void CollectForAttacks(Player& player, const GetDefendRecordRewardReqMsg& wish, GetDefendRecordRewardRspMsg& reward)
{
    for (const std::string& id : player.records.Ids(DataSyn::SECRETAREA_DEF_RECORD))
    {
        auto attack = player.records.Get<DefendRecord>(DataSyn::SECRETAREA_DEF_RECORD, id);
        if (attack.hasKey && (!wish.has_id() || wish.id() == attack.id))
        {
            // The entry stays in the log without its key, so it can be read but not collected
            // again.
            attack.hasKey = false;
            player.records.Set(DataSyn::SECRETAREA_DEF_RECORD, id, attack);
            reward.set_defendtimes(reward.defendtimes() + attack.defenceTimes);
            // The reply itself serves as the counter, and its sum is given to him below.
            reward.set_getdefendrewardkeynum(reward.getdefendrewardkeynum() + 1);
        }
    }
    // When this refuses, no entry has been changed, as each change adds a key to the count.
    Require(reward.getdefendrewardkeynum() > 0, "没有可以领取的奖励");
    UserGroupSecretBaseData keys = RealmKeysOf(player);
    keys.keyCount += reward.getdefendrewardkeynum();
    keys.receiveKeyCount += reward.getdefendrewardkeynum();
    SetRealmKeys(player, keys);
}

// --- requests

void Overview(Player& player)
{
    constexpr std::chrono::seconds UntilCall{3};

    TellRealms(player);
    int32_t& lastCall = player.states.Get<RealmMember>().lastCall;
    // The exchange marks today as used and compares with the day before that, so only the first
    // look of a day sets the timer. The guild is asked first: without one, the call isn't used up.
    if (GuildOf(player) && std::exchange(lastCall, player.world.clock.Today()) != player.world.clock.Today())
    {
        player.world.after(UntilCall, [&world = player.world, id = player.id] { LetResidentCall(world, id); });
    }
}

void Do(Player& player, const GroupSecretCommonReqMsg& request, GroupSecretCommonRspMsg& reply)
{
    switch (request.reqtype())
    {
    case OPEN_MAIN_VIEW:
        return Overview(player);
    case CREATE_GROUP_SECRET:
        return CreateRealm(player, request.createreqmsg(), reply);
    case GET_GROUP_SECRET_REWARD:
        return Collect(player, request.getrewardreqmsg().id());
    case CHANGE_DEFEND_TEAM:
        return ChangeDefenders(player, request.changeteamreqmsg());
    case INVITE_MEMBER_DEFEND:
        return InviteDefenders(player, request.invitereqmsg());
    case GET_DEFEDN_REWARD:
        return CollectForAttacks(player, request.getdefendrewardreqmsg(), *reply.mutable_getdefendrewardrspmsg());
    case BUY_SECRET_KEY:
        return BuyKeys(player);
    case JOIN_SECRET_DEFEND:
        return JoinRealm(player, request.joinreqmsg());
    case GET_INVITE_SECRET_INFO:
        return ShowInvitation(player, request.invitesecretinforeqmsg(), reply);
    default:
        throw Refusal{.text = "请求无效"};
    }
}

void Answer(Player& player, const GroupSecretCommonReqMsg& request, GroupSecretCommonRspMsg& reply)
{
    AnswerForRealm(request, reply, [&] { Do(player, request, reply); });
}

/// As if their time were up.
void FinishRealms(Player& player, const Words&)
{
    // The start is moved back by the full time, so IsFinished holds from now on. The lateness of a
    // helper stays, and he still gets only his part.
    for (SecretRealm* const realm : RealmsOf(player))
    {
        realm->begin = player.world.clock.Now() - TimeOf(player.world, *realm);
        TellRealm(player, *realm);
    }
}

/// Without a guild there is no way to the realms: what waits there is marked again once he has joined one.
void ShowRedPoints(Player& player)
{
    // When the realms are closed to him, both lists stay empty and both flags are false, which
    // takes back marks set earlier.
    const bool isOpen = GuildOf(player) && IsOpen(player, eOpenLevelType::SECRET_AREA);
    std::vector<std::string> finished;
    for (const SecretRealm* const realm : RealmsOf(player))
    {
        if (isOpen && IsFinished(player.world, *realm))
        {
            finished.push_back(realm->id);
        }
    }
    std::vector<std::string> free;
    for (int32_t tile = 1; isOpen && tile <= Tiles; ++tile)
    {
        // With a tile as the wish, FreeTile answers only for that one: the tile if it is free and
        // allowed, otherwise 0.
        if (FreeTile(player, tile) != 0)
        {
            free.push_back(std::to_string(tile));
        }
    }
    const auto attacks = player.records.Ids(DataSyn::SECRETAREA_DEF_RECORD);
    const auto hasKey = [&](const std::string& id)
    { return player.records.Get<DefendRecord>(DataSyn::SECRETAREA_DEF_RECORD, id).hasKey; };
    player.SetRedPointFor(RedPointOfRealms, finished);
    player.SetRedPointFor(RedPointOfTiles, free);
    player.SetRedPoint(RedPointOfAttacks, isOpen && std::ranges::any_of(attacks, hasKey));
    player.SetRedPoint(RedPointOfPlunder, isOpen && IsPlundered(player.states.Get<RealmPlunder>()));
}

} // namespace

// Sends the whole state again: his realms, the one he plunders, the busy heroes and, stored along
// the way, the keys that have come back.
void TellRealms(Player& player)
{
    for (const SecretRealm* const realm : RealmsOf(player))
    {
        TellRealm(player, *realm);
    }
    TellPlunder(player);
    TellBusyHeroes(player);
    SetRealmKeys(player, RealmKeysOf(player));
}

/// Residents have other heroes than before: those that are still there defend on.
void RenewDefenders(Player& player)
{
    // Generic because it serves two maps whose defenders are of different types, both with a
    // userId and a lineup.
    const auto renew = [&player](auto& defenders)
    {
        for (auto& [index, defender] : defenders)
        {
            const Player* const person = FindPerson(player.world, defender.userId);
            // If the person can't be found, the lineup is left as it is.
            std::erase_if(defender.lineup, [person](const EmbattleHeroPosition& place)
                          { return person && !person->records.Find(DataSyn::ROLE_BASE_ITEM, place.id); });
        }
    };
    for (SecretRealm* const realm : RealmsOf(player))
    {
        renew(realm->defenders);
    }
    // A resident has neither plunder to renew nor a view to refresh.
    if (!IsResident(player))
    {
        renew(player.states.Get<RealmPlunder>().defenders);
        TellRealms(player);
    }
}

void AddSecretRealms(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_SECRET, Answer);
    // An update alone would mean an invitation.
    services.syncForms[DataSyn::SECRETAREA_BASE_INFO] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::SECRETAREA_DEFEND_TEAM_INFO] = SyncForm::ListAtLogin;
    // The log moves every entry on with each attack, as WriteOf shows, so it goes out as a list.
    services.syncForms[DataSyn::SECRETAREA_DEF_RECORD] = SyncForm::AlwaysAsList;
    services.forEveryPlayer.push_back(TellBusyHeroes);
    // Marks follow from the state each time things settle, so the methods above don't set them
    // themselves.
    services.onSettle.push_back(ShowRedPoints);
    services.chatLines["realm"] = FinishRealms;
}

} // namespace localserver
