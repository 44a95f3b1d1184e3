#pragma once

#include "localserver/Session.h"
#include "protocol/ProtobufHelper.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>

namespace localserver
{

/// Thrown by a service that sends no reply but a status and a text for the player.
struct Refusal
{
    int32_t status = 500;
    std::string text = {};
};

/// Who answers which command.
class Services
{
public:
    /// Content of the request to content of the reply.
    using Answerer = std::function<std::string(Session&, std::string_view)>;

    /// All that Services.cpp lists.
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

private:
    template <class Who, class Request, class Reply>
    void AddFunction(int32_t command, std::function<void(Who&, const Request&, Reply&)> answer)
    {
        m_answerers[command] = [answer = std::move(answer)](Session& session, std::string_view content)
        {
            const std::shared_ptr<Request> request = ProtobufHelper::DeSerialize<Request>(content);
            if (!request)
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
