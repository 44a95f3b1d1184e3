#pragma once

#include "activity/centre/IActivityItem.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>

/// What the bus tells of the centre's tabs.
enum class ActivitySelectEvent : int32_t
{
    Select, // the player has chosen an IActivityItem
};
ENUM_NAMES(ActivitySelectEvent, Select)

/// A tab of the centre's window.
class ActivityLeftBtn : public engine::Component
{
    COMPONENT(ActivityLeftBtn, engine::Component)

public:
    void UpdateInfo(std::shared_ptr<IActivityItem> item);

    void OnWake() override;

private:
    bool IsChosen() const;
    /// Something waits in one of its activities.
    bool HasRedPoint() const;
    void FlushRedPointStatus();
    void FlushBGStatus();
    /// Tells the server that the player has seen what waits there.
    void ActivityShowed();
    void OnBtnClick();

    std::shared_ptr<IActivityItem> m_itemMe;
    std::string m_reported; // the activity, until its red point is out
};
