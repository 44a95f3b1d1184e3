#pragma once

#include "localserver/Player.h"

#include <cstdint>
#include <string>
#include <vector>

namespace google::protobuf
{
class Message;
}

namespace localserver
{

/// What players see of each other.
struct Profile
{
    std::string userId;
    std::string userName;
    std::string headImage;
    std::string headbox;
    int32_t level = 0;
    int32_t career = 0;
    int32_t sex = 0;
    int32_t vip = 0;
    std::string groupId;
    std::string groupName;
    int64_t fighting = 0;
    // Fashion; 0 for none.
    int32_t suitId = 0;
    int32_t wingId = 0;
    int32_t petId = 0;
};
Profile ProfileOf(Player& player);
/// Into what any service tells of a player. Its message takes the fields that it has.
void WriteProfile(const Profile& profile, google::protobuf::Message& info);

/// Everybody of a player's zone, himself included. Two dozen of them have no client: they live here from the first time
/// on that somebody asks, and are always there.
std::vector<Player*> PeopleAround(const Player& player);
bool IsResident(const Player& player);
bool IsOnline(const Player& player);
/// By the user's id; none when there is no such player.
Player* FindPerson(World& world, const std::string& userId);

} // namespace localserver
