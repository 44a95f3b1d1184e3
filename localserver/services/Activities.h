#pragma once

#include "util/Json.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace localserver
{
class Player;
class Services;
struct World;

/// An activity of the client's tables as this server runs it: for so many days, and after a rest anew, for all players
/// at once.
struct ActivityPlan
{
    int32_t id = 0;
    int32_t days = 0;
    int32_t viceDays = 0; // of its second period, which begins with it; 0: all
    int32_t rest = 0;
    int32_t syncType = 0; // of a player's record, a DataSyn.eSynType; 0: there is none
    int32_t redPoint = 0; // of its button on the main screen; 0: it has a tab in the activity centre
    /// What it says when the activity begins. Its id is the activity's.
    std::function<Json::Object(Player&)> begin = {};
    /// At the end; the record is still there.
    std::function<void(Player&)> end = {};
    /// Of a contest: its players in the zone of one of them, the best one first.
    std::function<std::vector<Player*>(const Player&)> rank = {};
    /// What a place in it brings, before the end.
    std::function<void(Player&, int32_t place)> payPlace = {};
};

/// From now on players have a record of the activity while it runs, and know from when to when it does. Services call
/// it in their Add function.
void RunActivity(Services& services, ActivityPlan plan);

/// Whether the activity centre says at this moment that normal levels drop twice as much.
bool AreDropsDouble(World& world, int64_t moment);

/// Has the activity's tab marked until the player has seen it.
void MarkActivity(Player& player, int32_t activity);
/// The same for one that has no number, and back.
void MarkActivity(Player& player, const std::string& activity, bool isMarked = true);
/// Has the tab marked as long as a gift waits there. Services call it in their Add function.
void MarkWhile(Services& services, const std::string& activity, std::function<bool(const Player&)> hasGift);

/// The reply to a claim or a purchase, which are alike in all kinds. Without a refusal it went well.
template <class Request, class Reply>
void AnswerActivity(const Request& request, Reply& reply, const char* refusal)
{
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(!refusal);
    reply.set_tipmsg(refusal ? refusal : "");
}

// Each kind has a function that takes a goal's gift for the player: it returns the gift's id, and nothing when he can't
// have it. What he claims is given to him at once, the rest comes by mail when the activity ends.

/// Returns why not; nothing when he has the gift now.
const char* GiveTaken(Player& player, const std::string& gift);

/// All that he has earned and not claimed.
template <class Goals, class Take>
std::vector<std::string> TakeRest(Player& player, int32_t activity, const Goals& goals, Take take)
{
    std::vector<std::string> gifts;
    for (const auto& goal : goals)
    {
        gifts.push_back(take(player, std::to_string(activity), std::to_string(goal->id)));
    }
    return gifts;
}

/// In one mail, if there is anything.
void SendRest(Player& player, const std::string& activityTitle, const std::vector<std::string>& gifts);
} // namespace localserver
