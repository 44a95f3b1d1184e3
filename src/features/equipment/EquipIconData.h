#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <string>

class tagRoleData;

/// What becomes of a place for equipment. Green ones could be done now, grey ones at a higher level.
enum class EquipItemState : int32_t
{
    On,
    Green_CanWear, // one lies in the bag
    Gray_CanWear,
    Green_CanCompose, // the bag has all that it is made of
    Gray_CanCompose,
    NotEnoughCompose, // could be made of what the bag lacks
    MateAvailable,    // the same, or the piece itself, and a level that is open gives what is missing
    NotEnough,
    None,
};
ENUM_NAMES(EquipItemState, On, Green_CanWear, Gray_CanWear, Green_CanCompose, Gray_CanCompose, NotEnoughCompose,
           MateAvailable, NotEnough, None)

/// One of a role's six places, as screens show it.
struct EquipIconData
{
    /// With its state; an unknown piece gets a box that says so.
    EquipIconData(int32_t equipId, int32_t slot, const std::string& templateId);
    EquipIconData(int32_t equipId, int32_t slot, EquipItemState state);

    /// After a change of role or bag. One that was worn stays so.
    void UpdateState();

    /// As far as role and bag decide it: never MateAvailable.
    static EquipItemState StateFor(const tagRoleData& role, int32_t equipId);

    EquipItemState state = EquipItemState::None;
    std::string roleId;      // template id; the player may lack the hero
    int32_t id = 0;          // the piece that belongs here
    int32_t equipIndex = 0;  // from 0
    int32_t attachLevel = 0; // of the piece that is worn
};
