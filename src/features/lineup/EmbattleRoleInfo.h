#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class tagRoleData;
struct CurAttrData;

/// In modes with several teams: the one that a role belongs to.
enum class EmbattleTeamEnum : int32_t
{
    NO_TEAM,
    ONE_TEAM,
    TWO_TEAM,
    THREE_TEAM,
    FOUR_TEAM,
    FIVE_TEAM,
};

/// A role as the lineup window lists him.
struct EmbattleRoleInfo
{
    using TouchHeroDelegate = std::function<void(const std::shared_ptr<tagRoleData>& role)>;
    using TouchHeroModelDelegate = std::function<void(const std::string& templateId)>;

    std::shared_ptr<tagRoleData> roleData;
    std::shared_ptr<CurAttrData> curAttrData; // what he brings from an earlier fight; may be none
    bool isSelect = false;                    // he is in the lineup
    EmbattleTeamEnum teamState = EmbattleTeamEnum::NO_TEAM;
    TouchHeroDelegate callback; // after a tap on him
    bool isShowHP = false;
    bool isDeath = false;
    bool isSearching = false; // he is needed elsewhere
};
