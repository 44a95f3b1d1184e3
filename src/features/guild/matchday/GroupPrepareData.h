#pragma once

#include "core/PSingleton.h"
#include "lobby/SaloonDataHolder.h"
#include "net/SynDataSingleHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace groupCompetition
{
class PlayerBaseInfo;
}

/// What happens in the area where both guilds wait for their fights.
enum class SceneGroupPreparEnum : int32_t
{
    Move,                // a user's id: he sets out for his new place
    AddMember,           // a list of users who have come, and are not known yet
    RefreshNewMember,    // now they are
    DeleteMember,        // a list of users who have gone
    ShowOrHideSceneRoot, // a flag
    AddModelItem,        // a list of users who get their name plates
    DeleteModelItem,     // a list of users who lose them
    AddPopSayContent,    // a user's id and what he says to his guild
    CanSenceClickMove,   // a flag: whether the player walks where he touches the ground
    GrayCamera,          // a flag, or nothing: the scene turns grey
};
ENUM_NAMES(SceneGroupPreparEnum, Move, AddMember, RefreshNewMember, DeleteMember, ShowOrHideSceneRoot, AddModelItem,
           DeleteModelItem, AddPopSayContent, CanSenceClickMove, GrayCamera)

/// A place on the ground.
struct PositionInfo
{
    float px = 0;
    float py = 0; // along z

    /// Where somebody may come in.
    static PositionInfo Anywhere();
};
RECORD_FIELDS(PositionInfo, px, py)

/// What has changed there.
struct GroupPrepaerInfo
{
    std::map<std::string, PositionInfo> synData; // places by user: new ones, or where he goes
    std::vector<std::string> addMembers;
    std::vector<std::string> removeMembers;
    std::string id;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(GroupPrepaerInfo, synData, addMembers, removeMembers, id)

/// Who is there, and where. It ends at the logout.
class GroupPrepaerDataMgr : public PSingleton<GroupPrepaerDataMgr>
{
public:
    void ClearData();
    /// Whoever is known already stays as he is.
    void Add(const groupCompetition::PlayerBaseInfo& player);

    bool isInGroupPrepareScene = false;                 // since he asked to be let in
    std::map<std::string, PositionInfo> playerPosition; // by user; whoever has come since the player did has one
    std::map<std::string, SaloonPlayer> playerData;     // by user
};

/// Takes the changes and tells the scene of them.
class GroupPrepareHolder : public PSingleton<GroupPrepareHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<const GroupPrepaerInfo> get() const { return m_info.get(); }

private:
    SynDataSingleHolder<GroupPrepaerInfo> m_info;
};
