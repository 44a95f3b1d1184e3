#include "engine/assets/Archive.h"
#include "localserver/World.h"
#include "localserver/web/Web.h"

namespace localserver
{

WebAnswer AnswerReport(const World& world, const std::string& body)
{
    // Clients pack their reports without saying so. An empty answer means that the report was taken.
    world.onReport(engine::Archive::Gunzip(body).value_or(body));
    return {};
}

} // namespace localserver
