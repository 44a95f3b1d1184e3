/*
 * Finds the parts of a hero's name plate by name when it wakes, and shows its stars. Stars are
 * taken from the pool only when more are needed than before and are then kept, so later calls
 * merely show or hide them.
 */
#include "maincity/MainViewRoleModel.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"

#include <algorithm>

using engine::SceneObject;

COMPONENT_TYPE(MainViewRoleModel) {}

void MainViewRoleModel::AwakeBase()
{
    const auto find = [this]<class T>(engine::Ref<T>& part, const std::string& name)
    {
        SceneObject* object = FindTransform(name);
        if constexpr (std::is_same_v<T, SceneObject>)
        {
            part = object;
        }
        else
        {
            part = object ? object->Get<T>() : nullptr;
        }
    };
    find(Title, "Title");
    find(Grade, "Grade");
    find(Level, "Level");
    find(Name, "Name");
    find(StarTable, "StarTable");
    find(Top, "Top");
    find(Bottom, "Bottom");
}

void MainViewRoleModel::SetStar(int32_t num)
{
    if (!StarTable)
    {
        return;
    }
    num = std::min(num, RoleMgr::MAX_STAR);
    while (static_cast<int32_t>(m_listStars.size()) < num)
    {
        SceneObject* star = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/Common/Star/PART_Star_L.prefab", ViewID::UI_MainViewNew);
        if (!star)
        {
            break;
        }
        UIUtility::AddChildToTarget(StarTable->Owner(), star);
        m_listStars.emplace_back(star);
    }
    // The surplus is hidden from the front: with 5 stars made and 3 wanted, 2 are hidden and
    // indexes 2 to 4 show. If the pool gave too few, this is negative and those that exist all
    // show.
    const int32_t hidden = static_cast<int32_t>(m_listStars.size()) - num;
    for (int32_t i = 0; i < static_cast<int32_t>(m_listStars.size()); ++i)
    {
        SceneObjectExtension::FastVisible(m_listStars[i].Get(), i >= hidden);
    }
    StarTable->LayOutNow();
}
