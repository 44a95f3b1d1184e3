#pragma once

#include "engine/scene/SceneObject.h"
#include "util/GameTypes.h"

#include <map>
#include <vector>

namespace WorshipService
{
class WorshipInfo;
}

/// The statues of the careers in the city. A player whom others may worship can stand in the place of his career's.
class MainStatueMgr
{
public:
    void AddElementtoStatueList(eCareerType career, engine::SceneObject* statue)
    {
        m_defaultStatueList[career] = statue;
    }
    engine::SceneObject* StatueOf(eCareerType career) const;
    void SetPlayerStatue(const WorshipService::WorshipInfo& player, engine::SceneObject& statue);
    /// Gives the players' models back.
    void ClearPlayerStatue();

private:
    std::map<eCareerType, engine::Ref<engine::SceneObject>> m_defaultStatueList;
    std::vector<engine::Ref<engine::SceneObject>> m_playerStatueList;
};
