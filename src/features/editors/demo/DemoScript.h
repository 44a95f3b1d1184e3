#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"
#include "util/EnumNames.h"

#include <cstdint>

enum class TestEnum : int32_t
{
    eT1,
};
ENUM_NAMES(TestEnum, eT1)

/// The three buttons of the demo scene: one loads a scene, one raises an event that two handlers hear once, one takes a
/// model from the battle's pool.
class DemoScript : public engine::Component
{
    COMPONENT(DemoScript, engine::Component)

public:
    void OnWake() override;

private:
    void Begin();
    void OnMiddleButton();

    RemovalActions unsubscribe;
};
