#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Device.h"
#include "engine/scene/Component.h"
#include "functional/EventStream.h"

#include <string>

/// The notices of the phone's system, sent by message to the object of this name, and whether the device is weak.
class SpecialEvent : public engine::Component
{
    COMPONENT(SpecialEvent, engine::Component)

public:
    /// Once, before the first login.
    static void Init(int32_t memoryMegabytes = engine::Device::MemoryMegabytes());
    /// None before Init and after the end.
    static SpecialEvent* Instance();

    /// Below 512 MB of memory: effects are reduced, unless the player wants them.
    static bool LowMem();

    /// The application is back from the background.
    FRP::IEventStream<FP::Dummy> OnEnterForeGround() const { return m_foreground; }

    // Called by the system, with a text that says nothing.
    void ReceiveMemoryWarning(const std::string& text);
    void EnterBackground(const std::string& text);
    void EnterForeground(const std::string& text);

    void OnDestroyed() override { m_foreground.Dispose(); }

private:
    FRP::EventStream<FP::Dummy> m_foreground;
    RemovalActions m_registrations;
};
