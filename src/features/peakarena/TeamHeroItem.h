#pragma once

#include "engine/scene/SceneObject.h"

class IHeroData;

/// Draws a hero on a head that a template has already, with the parts "Head/HeadImage", "Quality", "Level" and "stars".
class TeamHeroItem
{
public:
    explicit TeamHeroItem(engine::SceneObject* head) : m_HeroItem(head) {}

    void SetData(const IHeroData& hero) const;
    /// Nothing is to be seen of him.
    void SetUnknown() const;

private:
    engine::Ref<engine::SceneObject> m_HeroItem;
};
