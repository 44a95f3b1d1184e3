#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <functional>

/// Checks of the resources, for developers. Whoever has one registers it before the scene "TestDemo" runs them all.
namespace AutoCheckResource
{
/// The result takes it out again.
RemovalAction AddResourceChecker(std::function<void()> checker);
/// One a frame, in the order of registration. What fails is logged, and the next one has its turn.
void Check();
} // namespace AutoCheckResource

/// A check with a state of its own. It is registered as long as it lives.
class ResourceChecker
{
public:
    ResourceChecker() : m_removal(AutoCheckResource::AddResourceChecker([this] { check(); })) {}
    virtual ~ResourceChecker() { m_removal(); }
    ResourceChecker(const ResourceChecker&) = delete;
    ResourceChecker& operator=(const ResourceChecker&) = delete;

    virtual void check() = 0;

private:
    RemovalAction m_removal;
};

/// Loads all generated tables, then runs the checks.
class CheckResources : public engine::Component
{
    COMPONENT(CheckResources, engine::Component)

public:
    void OnWake() override;
};
