#pragma once

#include "core/PSingleton.h"
#include "util/EnumNames.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace WorshipService
{
class WorshipInfo;
}

enum class WorshipEvents : int32_t
{
    StatueUpdate, // other players can be worshipped
};
ENUM_NAMES(WorshipEvents, StatueUpdate)

/// What the server has told of worship.
class UIWorshipDataMgr : public PSingleton<UIWorshipDataMgr>
{
public:
    static constexpr const char* RulesText = "WORSHIP_RULE";
    static constexpr const char* IntroText = "WORSHIP_INTRO";

    using Player = std::shared_ptr<const WorshipService::WorshipInfo>;
    using Players = std::vector<Player>;

    /// Those who can be worshipped.
    const Players& GetWorshipList() const { return m_worshipList; }
    /// The first of them, whom the window shows; may be none.
    Player GetWorshipInfo() const { return m_worshipList.empty() ? nullptr : m_worshipList.front(); }
    /// Those who worshipped, as the statue of a career lists them.
    Players GetWroshipperdList(eCareerType career) const;

    /// Whether the player may worship now. Where worship is closed to him, he is told so.
    bool CanWorship() const;
    /// The same as far as the server is concerned: he hasn't worshipped today.
    bool canWorship() const { return m_canWorship; }

    void UpdateWorshipList(Players players);
    void UpdateWroshipperdList(eCareerType career, Players players);
    void UpdateWorshipState(bool canWorship);

private:
    bool m_canWorship = true;
    Players m_worshipList;
    std::map<eCareerType, Players> m_wroshipperdList;
};
