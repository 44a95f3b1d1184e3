#pragma once

#include "localserver/Deed.h"
#include "localserver/Refusal.h"
#include "localserver/Session.h"
#include "localserver/SyncRecords.h"
#include "protocol/ProtobufHelper.h"
#include "tables/Assistant/Assistant.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace BattleServer
{
class BattleServerPara;
}
struct CopyCfg;

namespace localserver
{
struct BattleSides;

using Words = std::vector<std::string>;

/// What a request for a battle gets, see Armies.h.
using BattleMaker = std::function<BattleSides(Player&, const CopyCfg& level, const BattleServer::BattleServerPara&)>;

/// Whether all texts of a message, and of those in it, are UTF-8, and all numbers finite. Parsing doesn't ask.
bool HasValidValues(const google::protobuf::Message& message);

/// Who answers which command, and who hears of what happens to the players.
class Services
{
public:
    /// Content of the request to content of the reply.
    using Answerer = std::function<std::string(Session&, std::string_view)>;

    /// Those of all files in services/.
    Services();

    /// The function takes a request and fills its reply: (Player&, const Request&, Reply&), or with a Session& for
    /// those who aren't in the game yet. The last one of a command counts.
    template <class Function>
    void Add(int32_t command, Function answer)
    {
        AddFunction(command, std::function(std::move(answer)));
    }
    void AddAnswerer(int32_t command, Answerer answerer) { m_answerers[command] = std::move(answerer); }

    /// Throws a Refusal for an unknown command.
    std::string Answer(Session& session, int32_t command, std::string_view content) const;

    template <class... Arguments>
    using Listeners = std::vector<std::function<void(Player&, Arguments...)>>;

    /// For every player when he is made, and again when the server starts with him: adds what he lacks.
    Listeners<> forEveryPlayer;
    /// When a client is in the game, after a login or a reconnection: for messages of one's own. Records go by
    /// themselves.
    Listeners<> onEntry;
    /// On each new day once for each zone, before any of its players hears of it: all of them, for what ends for those
    /// who are away too.
    std::vector<std::function<void(const std::vector<Player*>&)>> onMidnight;
    /// On each new day, at midnight or when he comes back: Player::LastDay tells when he was here before.
    Listeners<> onNewDay;
    /// After each request, before what is new goes to him: for red points and whatever else follows from the rest.
    Listeners<> onSettle;
    /// Whatever a player does.
    Listeners<const Deed&> onDeed;
    /// Who gives both sides of a battle, by the level's type (a CopyType). Without an entry the player's usual lineup
    /// fights the monsters of the table, in levels whose battleType is 1; in others there is no battle. A fight that is
    /// broken off isn't reported: it has ended when the next begins.
    std::map<int32_t, BattleMaker> battles;
    /// What players can type in the chat: "item" hears of "* item 801001 3", and gets the words that follow. It throws
    /// a Refusal for those that it doesn't understand.
    std::map<std::string, std::function<void(Player&, const Words&)>> chatLines;
    /// What the helper of the main screen may advise, and whether there is something to do there.
    std::map<Assistant::EventID, std::function<bool(Player&)>> advice;
    /// How records go out.
    SyncForms syncForms;

    /// What the call throws is logged.
    static void Protect(const std::function<void()>& call);
    /// Calls them all in this way.
    template <class Listeners, class... Arguments>
    static void Tell(const Listeners& listeners, Arguments&... arguments)
    {
        for (const auto& listener : listeners)
        {
            Protect([&] { listener(arguments...); });
        }
    }

private:
    void AddAll(); // generated

    template <class Who, class Request, class Reply>
    void AddFunction(int32_t command, std::function<void(Who&, const Request&, Reply&)> answer)
    {
        m_answerers[command] = [answer = std::move(answer)](Session& session, std::string_view content)
        {
            const std::shared_ptr<Request> request = ProtobufHelper::DeSerialize<Request>(content);
            if (!request || !HasValidValues(*request))
            {
                throw Refusal{400, "unreadable request"};
            }
            Reply reply;
            if constexpr (std::is_same_v<Who, Session>)
            {
                answer(session, *request, reply);
            }
            else
            {
                answer(PlayerOf(session), *request, reply);
            }
            return ProtobufHelper::Serialize(reply);
        };
    }

    static Player& PlayerOf(const Session& session);

    std::map<int32_t, Answerer> m_answerers;
};

} // namespace localserver
