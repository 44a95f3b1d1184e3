#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <string>

namespace engine
{
class Label;
class Picture;
class Sprite;
} // namespace engine

/// Shows who leads a team: career, portrait, VIP level and name.
class MainRoleInfo : public engine::Component
{
    COMPONENT(MainRoleInfo, engine::Component)

public:
    struct Leader
    {
        int32_t career = 0;
        std::string headId;
        int32_t vip = 0;
        std::string name;
    };

    void bineElement();
    void updateInfo(const Leader& leader);

private:
    engine::Ref<engine::Picture> m_icon;
    engine::Ref<engine::Label> m_vipLevel;
    engine::Ref<engine::Sprite> m_profession;
    engine::Ref<engine::Label> m_nameLabel;
};
