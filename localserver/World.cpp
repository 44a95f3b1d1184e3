/*
 * Holds accounts, zones and players, and carries each request from a session through to its reply.
 * Handle starts a new day if one is due, applies a planned fault, gets the answer through
 * AnswerOnce, and ends with Settle, which pushes changes to everybody connected. Save and Load
 * turn the accounts into JSON and back; Load also updates older saves, and the order of its steps
 * matters. Players belong to their accounts, while sessions are only pointed to weakly.
 */
#include "localserver/World.h"

#include "engine/assets/Digest.h"
#include "engine/base/Log.h"
#include "localserver/NewPlayer.h"
#include "localserver/Player.h"
#include "localserver/Residents.h"
#include "localserver/Updates.h"
#include "localserver/services/Progress.h"
#include "net/NetworkTaskMgr.h"
#include "protocol/Commands.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"
#include "util/Base64.h"
#include "util/GameTypes.h"

#include <algorithm>
#include <stdexcept>

namespace localserver
{

namespace
{

// The salt is the beginning of the stored secret, and LogIn cuts it off again by this size. With
// another size, secrets already saved would no longer match.
constexpr size_t SaltSize = 16;

/// By which a password is known again, and from which nobody learns it: the salt and a key made of both.
std::string SecretOf(const std::string& password, const std::string& salt)
{
    // LogIn compares the whole result with the stored secret, so a change to how it is made shuts
    // out every saved password.
    return salt + engine::Digest::DeriveKey(password, salt, 20'000, 20);
}

// Command and seqid are copied from the request, so that the reply can be matched to it.
response::Response ReplyTo(const request::Request& request, int32_t status, const std::string& text = {})
{
    response::Response response;
    response::ResponseHeader& header = *response.mutable_header();
    header.set_token("");
    header.set_command(request.header().command());
    header.set_seqid(request.header().seqid());
    header.set_statuscode(status);
    header.set_errormsg(text);
    return response;
}

// A Refusal becomes its own status and text, any other standard exception a 500 with a line in the
// log. In both cases the changes made so far aren't taken, and stay in the records until the next
// TakeChanges.
response::Response Answer(Session& session, const request::Request& request)
{
    const int32_t command = request.header().command();
    response::Response response = ReplyTo(request, 200);
    try
    {
        const std::string& content = request.body().serialized_content();
        response.set_serialized_content(session.world.services.Answer(session, command, content));
    }
    catch (const Refusal& refusal)
    {
        return ReplyTo(request, refusal.status, refusal.text);
    }
    catch (const std::exception&)
    {
        engine::Log::CurrentException("Local server, answering " + CommandName(command));
        return ReplyTo(request, 500);
    }
    // The player is looked at after the service has run, as the request itself may have brought
    // him into the session. Without a reply, TakeChanges would mark the changes as sent, and they
    // would be lost.
    if (session.player && request.header().seqid() != 0) // else no reply brings them
    {
        response.mutable_header()->set_syndata(session.player->records.TakeChanges());
    }
    return response;
}

/// No client sends as much. So services need no limits for texts and lists.
bool IsTooLarge(const request::Request& request)
{
    return request.body().serialized_content().size() > NetworkTaskMgr::LargestBody ||
           request.header().ByteSizeLong() > NetworkTaskMgr::LargestBody;
}

/// The same, but a request that comes again after a reconnection isn't carried out twice.
response::Response AnswerOnce(Session& session, const request::Request& request)
{
    const int32_t number = request.num(); // 0 for logins
    const int32_t command = request.header().command();
    const std::string& content = request.body().serialized_content();
    if (session.player)
    {
        // Another device of the same account counts its own requests.
        const auto before = session.player->answered.find(number);
        // The number alone isn't enough: request 12 of a second device may be a different one, and
        // has to be carried out.
        if (before != session.player->answered.end() && before->second.command == command &&
            before->second.content == content)
        {
            response::Response reply;
            reply.ParseFromString(before->second.reply);
            return reply;
        }
    }
    response::Response response = Answer(session, request);
    // Requests with number 0 or without a reply aren't remembered, so those are carried out each
    // time.
    if (session.player && number != 0 && request.header().seqid() != 0)
    {
        constexpr size_t Remembered = 50;
        auto& answered = session.player->answered;
        response::Response again = response;
        again.mutable_header()->clear_syndata(); // the reconnection has brought it
        answered[number] = {command, content, again.SerializeAsString()};
        // With the 51st answer, the first in the container's order goes.
        if (answered.size() > Remembered)
        {
            answered.erase(answered.begin());
        }
    }
    return response;
}

} // namespace

World::World()
{
    // The first zone is the one that new accounts get as their last, so the list may not be empty
    // when an account is added.
    zones = {{.id = 1, .name = "昆仑仙境", .status = "推荐"},
             {.id = 2,
              .name = "蓬莱仙岛",
              .status = "维护",
              .statusColour = 1,
              .isOpen = false,
              .closedTips = "蓬莱仙岛正在维护，请选择其他服务器"}};
}

// An unknown id makes a new account with this password. Null means that the id is known but the
// password doesn't fit, or that the account has no secret at all.
Account* World::LogIn(const std::string& id, const std::string& password)
{
    Account* account = FindAccount(id);
    if (!account)
    {
        return &AddAccount(id, password);
    }
    if (account->secret.empty() || account->secret != SecretOf(password, account->secret.substr(0, SaltSize)))
    {
        return nullptr;
    }
    // Saves hold only the secret, so after a load the password is known again from here on.
    account->password = password;
    return account;
}

// Replaces an account that has this id already, so callers look for it first. Each account gets a
// random salt, and equal passwords give different secrets. An empty password leaves the secret
// empty, which Load fills in afterwards.
Account& World::AddAccount(const std::string& id, const std::string& password)
{
    return accounts[id] = {.id = id,
                           .password = password,
                           .secret = password.empty() ? "" : SecretOf(password, engine::Digest::RandomBytes(SaltSize)),
                           .lastZone = zones.front().id,
                           .players = {}};
}

Account& World::AddAccount()
{
    std::string id;
    // Save doesn't write the counter, so after a load it may meet names that are taken. If it
    // stands at 0 and guest1 and guest2 exist, the result is guest3.
    do
    {
        id = "guest" + std::to_string(++m_lastAccount);
    } while (FindAccount(id));
    return AddAccount(id, std::to_string(random.Range(100'000, 1'000'000)));
}

Player& World::AddPlayer(Account& account, int32_t zone, const std::string& name, int32_t sex, int32_t level)
{
    const Player::Start start{
        .account = account.id, .name = name, .sex = sex, .zone = zone, .level = level, .time = clock.Now()};
    // A player whom the account already has in this zone is replaced. The new one is filled before
    // Complete, just as a loaded one is read before it.
    Player& player = *(account.players[zone] = std::make_shared<Player>(*this, start));
    FillNewPlayer(player, start);
    player.Complete();
    return player;
}

Account* World::FindAccount(const std::string& id)
{
    const auto found = accounts.find(id);
    return found == accounts.end() ? nullptr : &found->second;
}

Player* World::FindPlayer(const std::string& accountId, int32_t zone)
{
    const Account* account = FindAccount(accountId);
    return account && account->players.contains(zone) ? account->players.at(zone).get() : nullptr;
}

// Searches all accounts and zones for exactly this name, whether or not the player is connected.
Player* World::FindPlayerByName(const std::string& name)
{
    for (const auto& [id, account] : accounts)
    {
        for (const auto& [zone, player] : account.players)
        {
            if (player->name == name)
            {
                return player.get();
            }
        }
    }
    return nullptr;
}

// Closed zones are found too. The pointer leads into the list, and holds only as long as that
// isn't changed.
const Zone* World::FindZone(int32_t id) const
{
    const auto found = std::find_if(zones.begin(), zones.end(), [id](const Zone& zone) { return zone.id == id; });
    return found == zones.end() ? nullptr : &*found;
}

void World::Handle(Session& session, const request::Request& request)
{
    // The day turns before anything else, so that the request already meets the new one.
    if (IsNewDay())
    {
        Settle();
    }
    const request::RequestHeader& header = request.header();
    const bool isTooLarge = IsTooLarge(request);
    if (!isTooLarge) // writing it down would keep the others waiting
    {
        onRequest(session, request);
    }
    // The progress that comes along is saved before the request is carried out, so the service
    // works with the newer state.
    if (session.player && header.has_clientgenerated() && !isTooLarge)
    {
        SaveProgress(*session.player, header.clientgenerated());
    }

    const std::optional<Fault> fault = TakeFault(header.command());
    // A refused request isn't carried out. With Drop and Hold it is, and just the reply is missing
    // or late: a client that reconnects and repeats it gets the remembered answer from AnswerOnce.
    const response::Response response = fault && fault->kind == Fault::Kind::Refuse
                                            ? ReplyTo(request, fault->status, fault->text)
                                        : isTooLarge ? ReplyTo(request, 400, "request too large")
                                                     : AnswerOnce(session, request);
    if (fault && fault->kind == Fault::Kind::Drop)
    {
        session.Close();
    }
    else if (fault && fault->kind == Fault::Kind::Hold)
    {
        // The reply is copied, but the session is held weakly: if it has gone by then, nothing is
        // sent and it isn't kept alive.
        const auto send = [line = session.weak_from_this(), response]
        {
            if (const auto there = line.lock())
            {
                there->Send(response);
            }
        };
        // Without a time, the reply waits for ReleaseHeld.
        if (fault->time.count() > 0)
        {
            after(fault->time, send);
        }
        else
        {
            m_held.push_back(send);
        }
    }
    else if (header.seqid() != 0) // others expect no reply
    {
        session.Send(response);
    }
    // The flag is cleared as it is read, so the services are told once for each entry, and only
    // after the reply to it has been dealt with.
    if (std::exchange(session.hasEntered, false))
    {
        Services::Tell(services.onEntry, *session.player);
    }
    // A request may have changed other players too; this brings it to those who are connected.
    Settle();
}

void World::BeginDay()
{
    if (!IsNewDay())
    {
        return;
    }
    // However many days have passed, the services are told of one midnight. A save of day 10 that
    // is loaded on day 13 gets a single call for each zone with players, connected or not.
    m_today = clock.Today();
    std::map<int32_t, std::vector<Player*>> players; // by zone
    for (const auto& [id, account] : accounts)
    {
        for (const auto& [zone, player] : account.players)
        {
            players[zone].push_back(player.get());
        }
    }
    for (const auto& [zone, everybody] : players)
    {
        Services::Tell(services.onMidnight, everybody);
    }
    GrowResidents(*this); // once the old day's contests are paid
}

void World::Settle()
{
    isUnsaved = true;
    BeginDay();
    for (const auto& [id, account] : accounts)
    {
        for (const auto& [zone, player] : account.players)
        {
            // Players without a session are passed over here. For the others the pushing comes
            // last, so that it includes what the new day and the services have changed.
            if (!player->session.expired())
            {
                player->BeginDay();
                Services::Tell(services.onSettle, *player);
                player->PushChanges();
            }
        }
    }
}

Json::Object World::Save() const
{
    Json::Array savedAccounts;
    for (const auto& [id, account] : accounts)
    {
        Json::Array players;
        for (const auto& [zone, player] : account.players)
        {
            players.push_back(player->Save());
        }
        // The secret is raw bytes, which a JSON text can't hold as they are, hence Base64. The
        // password itself isn't written.
        savedAccounts.push_back({{"id", id},
                                 {"secret", Base64::Encode(account.secret)},
                                 {"lastZone", account.lastZone},
                                 {"players", players}});
    }
    // The latest version is written, as the players have been brought up to it; loading this file
    // runs no update again.
    return {{"accounts", savedAccounts}, {"states", states.Save()}, {"today", m_today}, {"version", LatestVersion}};
}

// Throws on missing fields and on contradictions, and may have filled part of the world by then.
void World::Load(const Json::Object& saved)
{
    states.Load(saved.at("states").as_object());
    m_today = static_cast<int32_t>(NumberIn(saved, "today")); // older files have none
    std::vector<Player*> players;
    for (const Json::Value& value : saved.at("accounts").as_array())
    {
        const Json::Object& read = value.as_object();
        const auto text = [&read](const char* field) { return std::string(read.at(field).as_string()); };
        // Without this check, AddAccount would put the second account in the place of the first.
        if (FindAccount(text("id")))
        {
            throw std::runtime_error("account " + text("id") + " is there twice");
        }
        // Older files have the password itself.
        Account& account = AddAccount(text("id"), read.contains("password") ? text("password") : "");
        // For an account with a plain password, AddAccount has just made a secret, and the next
        // save writes that alone.
        if (read.contains("secret"))
        {
            account.secret = Base64::Decode(text("secret"));
        }
        account.lastZone = static_cast<int32_t>(NumberIn(read, "lastZone"));
        for (const Json::Value& player : read.at("players").as_array())
        {
            const auto loaded = std::make_shared<Player>(*this, player.as_object());
            // The emplace fails if the account already has a player in this zone.
            if (loaded->start.account != account.id || !account.players.emplace(loaded->start.zone, loaded).second)
            {
                throw std::runtime_error("player " + loaded->id + " belongs to another account, or is there twice");
            }
            players.push_back(loaded.get());
        }
    }
    const int32_t version = VersionOf(saved);
    // Comes before BeginDay and Complete, so that the steps find the players just as they were
    // saved.
    UpdatePlayers(players, version);
    BeginDay(); // contests that have ended pay by what everybody had when he was saved
    for (Player* player : players)
    {
        player->Complete();
    }
    // In a loop of its own, so that everybody is complete before anybody can rise a level.
    for (Player* player : players)
    {
        player->Give(static_cast<int32_t>(eSpecialItemId::PlayerExp), 0); // a level may take less than it did
    }
    UpdateWorld(*this, players, version);
}

// The work doesn't run inside this call. If "after" calls its function at once, the flag is still
// false and the work is dropped, not put off. The flag is shared because the function may outlive
// this call.
void World::Later(std::chrono::milliseconds time, std::function<void()> work) const
{
    const auto isLater = std::make_shared<bool>(false);
    after(time,
          [isLater, work = std::move(work)]
          {
              if (*isLater)
              {
                  work();
              }
          });
    *isLater = true;
}

void World::ReleaseHeld()
{
    // The list is emptied before the first reply goes out, so one that is held meanwhile doesn't
    // disturb the loop and waits for the next release.
    for (const std::function<void()>& send : std::exchange(m_held, {}))
    {
        send();
    }
}

// The first fault in the list that fits is used up, so each strikes one request. A fault with
// command 0 fits any: if it stands before one for command 7, a request 7 takes it first.
std::optional<Fault> World::TakeFault(int32_t command)
{
    const auto found =
        std::find_if(faults.begin(), faults.end(),
                     [command](const Fault& fault) { return fault.command == 0 || fault.command == command; });
    if (found == faults.end())
    {
        return std::nullopt;
    }
    // Copied, because erasing ends the element that the iterator points to.
    const Fault fault = *found;
    faults.erase(found);
    return fault;
}

} // namespace localserver
