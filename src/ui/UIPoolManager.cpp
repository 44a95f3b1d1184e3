/*
 * Hands out copies of templates that are loaded once and kept by path. m_paths notes which view
 * caused each load, so that Clean can drop that view's templates together.
 */
#include "ui/UIPoolManager.h"

#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "util/Numbers.h"

using engine::SceneObject;

COMPONENT_TYPE(UIPoolManager) {}

UIPoolManager& UIPoolManager::Instance()
{
    // Serves as long as AppFacade has no such manager, and is never deleted. Its templates are its
    // own.
    static UIPoolManager* const beforeLaunch = new UIPoolManager;
    using namespace GameFramework;
    auto* manager = AppFacade::Instance().GetManager<UIPoolManager>(ManagerName::UIPool);
    return manager ? *manager : *beforeLaunch;
}

SceneObject* UIPoolManager::GetUITemplate(const std::string& path, ViewID view)
{
    engine::Ref<SceneObject>& original = m_templates[path];
    if (!original)
    {
        original = AssetManager::LoadRes<SceneObject>(path, true);
        if (!original)
        {
            // The lookup above has already made an empty entry for this path.
            m_templates.erase(path);
            return nullptr;
        }
        m_paths[view].push_back(path);
    }
    SceneObject* copy = SceneObject::Copy(*original);
    copy->SetActive(true);
    return copy;
}

SceneObject* UIPoolManager::GetUITemplateByInt(const std::string& path, const std::string& view)
{
    return GetUITemplate(path, static_cast<ViewID>(ParseInt(view)));
}

engine::Texture* UIPoolManager::GetTexture2D(const std::string& path, ViewID)
{
    return AssetManager::LoadRes<engine::Texture>(path);
}

void UIPoolManager::Clean(ViewID view)
{
    const auto found = m_paths.find(view);
    if (found == m_paths.end())
    {
        return;
    }
    for (const std::string& path : found->second)
    {
        // Another view may use this path too; the next request loads the template again and books
        // it to the view that asks.
        m_templates.erase(path);
    }
    m_paths.erase(found);
}
