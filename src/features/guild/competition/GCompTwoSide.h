#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>

struct GCompGroupInfo;
struct GCompMatchData;

/// Whoever holds the object down sees the card of the guild that it stands for then, if there is one.
void ShowCardWhileHeld(engine::SceneObject& object, std::function<std::shared_ptr<const GCompGroupInfo>()> guild);

/// A place in the bracket's drawing, and the match that is fought there.
class IGCompTwoSide : public engine::Component
{
    COMPONENT(IGCompTwoSide, engine::Component)

public:
    int32_t Position = 0; // counts from 1

    virtual void Init() {}
    /// None while nobody knows who meets here.
    virtual void UpdateView(const std::shared_ptr<const GCompMatchData>& match) = 0;
};

/// With both guilds.
class GCompTwoSide : public IGCompTwoSide
{
    COMPONENT(GCompTwoSide, IGCompTwoSide)

public:
    void Init() override;
    void UpdateView(const std::shared_ptr<const GCompMatchData>& match) override;

private:
    std::shared_ptr<const GCompMatchData> m_match;
};

/// Only the way to the match, where two ways meet.
class GCompTwoSide2 : public IGCompTwoSide
{
    COMPONENT(GCompTwoSide2, IGCompTwoSide)

public:
    void UpdateView(const std::shared_ptr<const GCompMatchData>& match) override;
};
