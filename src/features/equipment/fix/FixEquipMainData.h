#pragma once

#include "core/PSingleton.h"
#include "ui/ViewDataMonitor.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
struct ConsumeItemData;

/// What the server has done last.
enum class FixEquipActionType : int32_t
{
    UPGRADE_SUCCESS,
    UPGRADE_TO_MAX_SUCCESS,
    ADVANCE_SUCCESS,
    AWAKEN_SUCCESS,
    STAR_LV_DOWN_SUCCESS,
};
ENUM_NAMES(FixEquipActionType, UPGRADE_SUCCESS, UPGRADE_TO_MAX_SUCCESS, ADVANCE_SUCCESS, AWAKEN_SUCCESS,
           STAR_LV_DOWN_SUCCESS)

/// What the parts of the fix-equip screen share.
class FixEquipMainData : public PSingleton<FixEquipMainData>
{
public:
    using Roles = std::vector<std::shared_ptr<tagRoleData>>;

    /// Looks anew whom the player has.
    void Reload();
    /// The main role first, then the stronger one.
    const Roles& AllRoleList() const { return m_AllRoleDataList; }

    /// From now on only this one hears of successes.
    void Register(std::function<void(FixEquipMainData&)> update);
    void NotifyChange(FixEquipActionType action);
    FixEquipActionType Action() const { return m_CurrentAction; }

    // --- what the player has chosen: after a battle the screen is a new one

    std::string SelectedHero;
    size_t SelectedSlot = 0;
    bool IsAwakenPage = false;

    // --- what has been chosen to be eaten: the contents of the screen's slots

    using ConsumeItems = std::vector<std::shared_ptr<ConsumeItemData>>;
    void AddConsumeItemData(std::shared_ptr<ConsumeItemData> item) { m_CurExpConsumeList.push_back(std::move(item)); }
    void CleanCurConsumeItemList() { m_CurExpConsumeList.clear(); }
    const ConsumeItems& CurExpConsumeList() const { return m_CurExpConsumeList; }

private:
    ViewDataMonitor m_Monitor;
    Roles m_AllRoleDataList;
    FixEquipActionType m_CurrentAction = FixEquipActionType::UPGRADE_SUCCESS;
    ConsumeItems m_CurExpConsumeList;
};
