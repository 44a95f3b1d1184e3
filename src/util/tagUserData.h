#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <any>
#include <string>

/// What a list item carries for its handlers: a record, an id, a text.
class tagUserData : public engine::Component
{
    COMPONENT(tagUserData, engine::Component)

public:
    std::any m_nValue;
    std::string m_strValue;
    engine::Vec3 m_vecValue{0};
    std::any m_objValue;
    std::any m_objValue2;
};
