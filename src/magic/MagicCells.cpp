/*
 * Reuses the cells of a list: GetOrMake finds a cell by name or adds it, and HideFrom switches off
 * those left over from a longer list.
 */
#include "magic/MagicCells.h"

#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

SceneObject& MagicCells::GetOrMake(SceneObject& parent, const std::string& name, const std::string& templatePath,
                                   ViewID view)
{
    SceneObject* cell = parent.FindChild(name);
    if (!cell)
    {
        cell = UIUtility::AddChildToTarget(&parent, UIPoolManager::Instance().GetUITemplate(templatePath, view));
        cell = cell ? cell : SceneObject::Create({}, &parent); // the missing template is in the log
        // The name is what the next call finds the cell by.
        cell->SetName(name);
    }
    return *cell;
}

void MagicCells::HideFrom(const SceneObject& parent, size_t first)
{
    const auto children = parent.Children();
    // A first past the end hides nothing.
    for (size_t i = first; i < children.size(); ++i)
    {
        children[i]->SetActive(false);
    }
}
