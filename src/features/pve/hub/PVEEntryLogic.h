#pragma once

#include "playerdata/OpenLevelLimitHelper.h"
#include "pve/TrialRecord.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine
{
class SceneObject;
}
namespace PveService
{
class PveActivity;
}

/// The hub of all battles against the server's creatures, and the ways past it into each kind of them. Kinds are
/// numbered as CopyType has them.
class PVEEntryLogic
{
public:
    /// What the server says of each kind: tries left, and the seconds until the next one, which the cards count down.
    using Activities = std::vector<std::shared_ptr<PveService::PveActivity>>;

    static void show();
    static void OnButtonBackClose(engine::SceneObject& button);

    static const Activities& Known();
    static void updateView(const Activities& activities);
    /// Asks for them anew, but not every moment. Whoever closes a kind's window calls this: the hub lies behind it.
    static void PVEBackSend();
    /// Takes them, and shows the hub, or the kind that the player has last entered past it if he can fight there.
    static void ShowView(const Activities& activities);

    /// Into a kind, from anywhere. A player below its level is told so.
    static void GoIntoPveWithLvCheck(int32_t copyType, const TrialTarget& target = {});
    /// The same whatever his level.
    static void GoIntoPve(int32_t copyType, const TrialTarget& target = {});
    /// Asks the server for the kind's window.
    static void sendMsgByCopyType(int32_t copyType, const TrialTarget& target = {});

    /// The level from which on the first kind is open; -1 when there are none.
    static int32_t getMineOpenLevel();
    static eOpenLevelType GetOpenLevelType(int32_t copyType);
};
