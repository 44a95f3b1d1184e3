/*
 * Adds cells to a container, and hides or sends back the children left over. The filling templates
 * pass the number of cells they used as the first index to clear, so of five children with three
 * used, those at 3 and 4 go.
 */
#include "ui/UITableExtension.h"

using engine::SceneObject;

SceneObject* UITableExtension::detail::AddCopy(LayoutContainer& container, SceneObject& cellTemplate)
{
    return UIUtility::AddChildToTarget(container.Owner(), SceneObject::Copy(cellTemplate));
}

void UITableExtension::detail::SendBack(RecycleComponent& part)
{
    const engine::Ref<SceneObject> object(part.Owner());
    const SceneObject* container = object->Parent();
    part.Recycle();
    // Recycle may have ended the object or moved it to a pool; the Ref and the parent tell.
    if (object && object->Parent() == container)
    {
        object->SetParent(nullptr); // it came from no pool, and would count in the container until the frame's end
        object->Destroy();
    }
}

void UITableExtension::detail::SendBackFrom(const LayoutContainer& container, size_t first)
{
    // Taken before the loop, since SendBack can remove children while it runs.
    const std::vector<SceneObject*> children = container.Owner()->Children();
    for (size_t i = first; i < children.size(); ++i)
    {
        if (auto* part = children[i]->Get<RecycleComponent>())
        {
            SendBack(*part);
        }
    }
}

void UITableExtension::HideFrom(const SceneObject& container, size_t first)
{
    const std::vector<SceneObject*> children = container.Children();
    for (size_t i = first; i < children.size(); ++i)
    {
        children[i]->SetActive(false);
    }
}
