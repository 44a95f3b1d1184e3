#pragma once

#include "core/ReusableComponent.h"

#include <cstdint>

/// An item as nearly every screen shows it: its picture in a frame of its quality, its marks, how many, and its name.
class PartItemIcon : public RecycleComponent
{
    COMPONENT(PartItemIcon, RecycleComponent)

public:
    /// One from the common pool, where Recycle sends it back; or one of the object's own. Shows nothing yet.
    static PartItemIcon* GetItemIcon(engine::SceneObject* parent, bool active = true, bool recycle = true);

    /// An unknown item changes nothing; a count below 1 isn't shown.
    void SetData(int32_t id, int32_t count, bool isFirstMarkShow = false);
    /// Hidden at first.
    void NameActive(bool isShown);

    void OnWake() override { NameActive(false); }
    void OnGC() override { NameActive(false); }
};
