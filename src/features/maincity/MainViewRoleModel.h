#pragma once

#include "ui/UIBaseModel.h"

#include <cstdint>
#include <vector>

/// The name plate over a model of the main lineup in the city. The main screen places and fills it.
class MainViewRoleModel : public UIBaseModel
{
    COMPONENT(MainViewRoleModel, UIBaseModel)

public:
    /// Shows so many stars.
    void SetStar(int32_t num);

    engine::Ref<engine::Picture> Title; // of the main role's fighting growth
    engine::Ref<engine::Picture> Grade;
    engine::Ref<engine::Label> Level;
    engine::Ref<engine::Label> Name;
    engine::Ref<engine::Table> StarTable;
    engine::Ref<engine::SceneObject> Top;    // over the model's head
    engine::Ref<engine::SceneObject> Bottom; // at its feet

private:
    void AwakeBase() override;

    std::vector<engine::Ref<engine::SceneObject>> m_listStars;
};
