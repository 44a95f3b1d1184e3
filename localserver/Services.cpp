#include "localserver/Services.h"

#include "engine/base/Log.h"

namespace localserver
{

Services::Services()
{
    AddAll();
}

std::string Services::Answer(Session& session, int32_t command, std::string_view content) const
{
    const auto found = m_answerers.find(command);
    if (found == m_answerers.end())
    {
        throw Refusal{503};
    }
    return found->second(session, content);
}

Player& Services::PlayerOf(const Session& session)
{
    if (!session.player)
    {
        throw Refusal{401, "not logged in"};
    }
    return *session.player;
}

void Services::Protect(const std::function<void()>& call)
{
    try
    {
        call();
    }
    catch (...)
    {
        engine::Log::CurrentException("Local server, telling its services");
    }
}

} // namespace localserver
