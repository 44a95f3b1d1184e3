/*
 * Loads lineups from the player data and sends changed ones to the server under a type and a key.
 * Revert writes the stored positions into the role objects, and Save and PassSaveCheck read them
 * back from there, so a role has to carry its final position before it is saved.
 * GetNextPositionIndex supplies such positions for heroes being added.
 */
#include "lineup/EmbattleFormationLogic.h"

#include "core/CommonConst.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "net/RequestSender.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

using BattleCommon::BattleCommonReqMsg;
using BattleCommon::BattleCommonRspMsg;

namespace
{

BattleCommonReqMsg RequestFor(const EmbattleFormationLogic::RoleList& roles, EmbattleFormationLogic::Type type,
                              const std::string& key)
{
    BattleCommonReqMsg request;
    request.set_reqtype(BattleCommon::Updata);
    request.set_positiontype(type);
    request.set_recordkey(key);
    // Order in the list doesn't matter to the request, as each role is sent with its own position.
    for (const auto& role : roles)
    {
        *request.add_battleheroposition() = BattleCommon::CreateBattleHeroPosition(role->UUID(), role->Position());
    }
    return request;
}

} // namespace

// Changes the roles it returns: loading one mode's lineup overwrites positions set for another.
// The main role's id is used just for the script override.
EmbattleFormationLogic::RoleList EmbattleFormationLogic::Revert(Type type, const std::string& key,
                                                                const std::string& mainRole)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleFormationLogic", "Revert", static_cast<int32_t>(type), key, mainRole);
    GameData& data = GameData::Instance();
    RoleList roles;
    if (const auto stored = data.GetEmbattlePositionInfo(type, key))
    {
        for (const EmbattleHeroPosition& place : stored->pos)
        {
            const auto role = data.GetRoleDataByUUID(place.id);
            if (!role)
            {
                GameDebug::Log("heroId not found: " + place.id);
                // A stored hero who can't be found any more is left out; the others keep their
                // places, so a gap may remain.
                continue;
            }
            role->SetPosition(place.pos);
            roles.push_back(role);
        }
    }
    return roles.empty() ? RoleList{GameData::MainRole()} : roles;
}

void EmbattleFormationLogic::Save(const RoleList& roles, Type type, const std::string& key,
                                  std::function<void()> success, FailCallback failure)
{
    SCRIPT_OVERRIDE("EmbattleFormationLogic", "Save", roles, static_cast<int32_t>(type), key, success, failure);
    // An unchanged lineup costs no request. The success callback isn't called for it; failure gets
    // Unchanged, without a toast.
    if (!PassSaveCheck(roles, type, key))
    {
        if (failure)
        {
            failure(Unchanged, {});
        }
        return;
    }
    // After a time-out the request may still succeed. Only the first outcome counts.
    const auto isOver = std::make_shared<bool>(false);
    const FailCallback fail = [isOver, failure = std::move(failure)](int32_t code, const std::string& text)
    {
        // The first failure sets the flag and reports. A second one, or one after a success, ends
        // here, so the player sees one toast at most.
        if (std::exchange(*isOver, true))
        {
            return;
        }
        if (failure)
        {
            failure(code, text);
        }
        UIMsgTips::Show(std::string(CommonConst::TIPS_NET_REQUEST_ERROR)); // now, or a closing window takes it along
    };
    RequestSender::SendMessage<BattleCommonRspMsg>(
        MsgDef::MSG_BATTLE_COMMON, RequestFor(roles, type, key),
        [isOver, success = std::move(success), fail](const std::shared_ptr<BattleCommonRspMsg>& reply)
        {
            // A missing reply counts as refused. The flag is left to fail, which would take the
            // failure for a late one if it were set here.
            if (!reply || !reply->issuccess())
            {
                fail(Refused, {});
            }
            else if (!std::exchange(*isOver, true) && success)
            {
                // Reached only if no outcome came before. A success that arrives after a time-out
                // was reported is dropped.
                success();
            }
        },
        fail);
}

bool EmbattleFormationLogic::PassSaveCheck(const RoleList& roles, Type type, const std::string& key)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleFormationLogic", "PassSaveCheck", roles, static_cast<int32_t>(type), key);
    const auto stored = GameData::Instance().GetEmbattlePositionInfo(type, key);
    // The size is compared because the loop over the present roles wouldn't notice one who has
    // left. The same heroes on other places differ too: A on 1 and B on 2 against A on 2 and B on
    // 1. With nothing stored, the lineup counts as changed.
    return !stored || stored->pos.size() != roles.size() ||
           std::ranges::any_of(roles, [&](const auto& role)
                               { return stored->GetHeroPosition(role->UUID()) != role->Position(); });
}

int32_t EmbattleFormationLogic::GetNextPositionIndex(const RoleList& roles)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleFormationLogic", "GetNextPositionIndex", roles);
    std::vector<int32_t> positions;
    std::ranges::transform(roles, std::back_inserter(positions), [](const auto& role) { return role->Position(); });
    return GetNextPositionIndex(positions);
}

int32_t EmbattleFormationLogic::GetNextPositionIndex(const std::vector<int32_t>& positions)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleFormationLogic", "GetNextPositionIndex", positions);
    // Starts at 1, so the main role's 0 is never given out. With 0, 1 and 3 taken, the result is
    // 2.
    for (const int32_t position : {1, 2, 3, 4})
    {
        if (std::ranges::find(positions, position) == positions.end())
        {
            return position;
        }
    }
    return 1;
}

std::string EmbattleFormationLogic::GetBattleFormationKey(const std::string& user, const std::string& name,
                                                          int32_t levelType)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleFormationLogic", "GetBattleFormationKey", user, name, levelType);
    const std::string key = user + "_" + name;
    // A level type of 0 or below adds nothing, so all such types share one key.
    return levelType < 1 ? key : key + "_" + std::to_string(levelType);
}
