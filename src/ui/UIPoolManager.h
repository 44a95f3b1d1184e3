#pragma once

#include "core/Manager.h"
#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <map>
#include <string>
#include <vector>

namespace engine
{
class Texture;
}

/// Keeps the templates of the cells, icons and rows that a view makes many of, for as long as the view lives.
class UIPoolManager : public GameFramework::Manager
{
    COMPONENT(UIPoolManager, GameFramework::Manager)

public:
    static UIPoolManager& Instance();

    /// A new active copy; put it where it belongs with UIUtility::AddChildToTarget. None when the template is missing.
    engine::SceneObject* GetUITemplate(const std::string& path, ViewID view = ViewID::Invaild);
    /// The same for scripts, which know the view by its number.
    engine::SceneObject* GetUITemplateByInt(const std::string& path, const std::string& view);
    engine::Texture* GetTexture2D(const std::string& path, ViewID view = ViewID::Invaild);

    /// Forgets the templates that the view was the first to ask for.
    void Clean(ViewID view);

private:
    std::map<std::string, engine::Ref<engine::SceneObject>> m_templates; // by path
    std::map<ViewID, std::vector<std::string>> m_paths;
};
