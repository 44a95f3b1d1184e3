#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"

// The helper of the main screen, who says what the player should do next.

namespace localserver
{

namespace
{

void GiveAdvice(Player& player)
{
    Json::Array events;
    for (const auto& [event, isUseful] : player.world.services.advice)
    {
        if (isUseful(player))
        {
            events.push_back(static_cast<int32_t>(event));
        }
    }
    const Json::Object* known = player.records.Find(DataSyn::ASSISTANT, player.id);
    if (!known || known->at("assistantEvent") != Json::Value(events))
    {
        player.records.Change(DataSyn::ASSISTANT, player.id) = {{"assistantEvent", events}};
    }
}

} // namespace

void AddAdvice(Services& services)
{
    services.onSettle.push_back(GiveAdvice);
}

} // namespace localserver
