/*
 * Walks the heroes of each ranked player's lineup and blanks, in place, the ids that
 * engine::IsSafePath refuses; entries and their order stay as they were.
 */
#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include "engine/assets/SafePath.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"

namespace BattleTowerServer
{

void ClearUnsafePictures(google::protobuf::RepeatedPtrField<RankingRoleInfoMsg>& roles)
{
    for (auto& role : roles)
    {
        for (auto& hero : *role.mutable_rankingheroinfomsg())
        {
            if (!engine::IsSafePath(hero.heroid()))
            {
                hero.set_heroid("");
            }
        }
    }
}

} // namespace BattleTowerServer
