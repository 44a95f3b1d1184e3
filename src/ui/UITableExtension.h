#pragma once

#include "core/ReusableComponent.h"
#include "engine/base/Log.h"
#include "engine/ui/Layout.h"
#include "ui/UIUtility.h"

#include <concepts>
#include <functional>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

/// Short lists that don't scroll, or not far: rewards, attributes, costs. Each datum gets a child of a grid or table;
/// children that are there already are used again. For long lists see ListView.h.
///
/// An absent container or template is passed over, and a list of data may be empty.
namespace UITableExtension
{
using engine::LayoutContainer;
using engine::SceneObject;

/// Fills copies of a template, and hides the children left over:
///
///     UITableExtension::UpdateContainer<Label>(m_costs.Get(), costs, m_costTemplate.Get(),
///                                              [](const Cost& cost, Label& cell) { cell.SetText(cost.text); });
///
/// The call may take the datum's place in the list as well. Cells that the template lacks are added. With destroy, the
/// template ends when all is done: for one that was made for this call.
template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Fill>
void UpdateContainer(LayoutContainer* container, const Data& dataset, SceneObject* cellTemplate, Fill fill,
                     bool destroy = false);

/// Has missing cells made, from a pool as a rule, by create(container's object, datum), and sends those left over back
/// there. Cells are RecycleComponents, or sit beside one. A datum without a cell is left out.
template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Create, class Fill>
requires std::invocable<Create&, SceneObject&, std::ranges::range_reference_t<const Data>>
void UpdateContainer(LayoutContainer* container, const Data& dataset, Create create, Fill fill);

/// Like the first, but sends children left over back to their pool, and adds empty copies until there are `count`.
template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Fill>
void UpdateContainerWithTemplate(LayoutContainer* container, const Data& dataset, int32_t count,
                                 SceneObject* cellTemplate, Fill fill, bool destroy = false);

/// Hides the children from this one on, which are left over where a view fills the cells by itself.
void HideFrom(const SceneObject& container, size_t first);

/// Sends all children that carry such a part back to their pool.
template <std::derived_from<RecycleComponent> Part = RecycleComponent>
void ClearRecycleComs(LayoutContainer* container);

namespace detail
{
SceneObject* AddCopy(LayoutContainer& container, SceneObject& cellTemplate);
void SendBack(RecycleComponent& part);
void SendBackFrom(const LayoutContainer& container, size_t first);

template <class Cell, class Datum, class Fill>
void ShowCell(SceneObject& object, Cell& cell, Datum&& datum, size_t index, Fill& fill)
{
    object.SetActive(true);
    object.SetName(Cell::StaticType().name + "_" + std::to_string(index));
    if constexpr (std::invocable<Fill&, Datum, Cell&, int32_t>)
    {
        std::invoke(fill, std::forward<Datum>(datum), cell, static_cast<int32_t>(index));
    }
    else
    {
        std::invoke(fill, std::forward<Datum>(datum), cell);
    }
}

/// How many cells were filled.
template <class Cell, class Data, class Fill>
size_t FillCopies(LayoutContainer& container, const Data& dataset, SceneObject& cellTemplate, Fill& fill)
{
    size_t count = 0;
    for (auto&& datum : dataset)
    {
        SceneObject* object = container.Owner()->Child(static_cast<int32_t>(count));
        if (!object)
        {
            object = AddCopy(container, cellTemplate);
        }
        ShowCell(*object, *object->GetOrAdd<Cell>(), datum, count++, fill);
    }
    return count;
}
} // namespace detail

} // namespace UITableExtension

template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Fill>
void UITableExtension::UpdateContainer(LayoutContainer* container, const Data& dataset, SceneObject* cellTemplate,
                                       Fill fill, bool destroy)
{
    if (!container || !cellTemplate)
    {
        return;
    }
    HideFrom(*container->Owner(), detail::FillCopies<Cell>(*container, dataset, *cellTemplate, fill));
    container->LayOutNow();
    if (destroy)
    {
        cellTemplate->Destroy();
    }
}

template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Create, class Fill>
requires std::invocable<Create&, engine::SceneObject&, std::ranges::range_reference_t<const Data>>
void UITableExtension::UpdateContainer(LayoutContainer* container, const Data& dataset, Create create, Fill fill)
{
    if (!container)
    {
        return;
    }
    std::vector<RecycleComponent*> present;
    for (const SceneObject* child : container->Owner()->Children())
    {
        if (auto* part = child->Get<RecycleComponent>())
        {
            present.push_back(part);
        }
    }
    size_t count = 0;
    auto next = present.begin();
    for (auto&& datum : dataset)
    {
        Cell* cell = nullptr;
        while (next != present.end() && !cell)
        {
            RecycleComponent* part = *next++;
            cell = part->Owner()->template Get<Cell>();
            if (!cell)
            {
                detail::SendBack(*part); // shows another kind of thing
            }
        }
        if (!cell)
        {
            cell = std::invoke(create, *container->Owner(), datum);
        }
        if (!cell)
        {
            engine::Log::Warning("factory failed to create {}", Cell::StaticType().name);
            continue;
        }
        detail::ShowCell(*cell->Owner(), *cell, datum, count++, fill);
    }
    for (; next != present.end(); ++next)
    {
        detail::SendBack(**next);
    }
    container->LayOutNow();
}

template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Fill>
void UITableExtension::UpdateContainerWithTemplate(LayoutContainer* container, const Data& dataset, int32_t count,
                                                   SceneObject* cellTemplate, Fill fill, bool destroy)
{
    if (!container || !cellTemplate)
    {
        return;
    }
    detail::SendBackFrom(*container, detail::FillCopies<Cell>(*container, dataset, *cellTemplate, fill));
    while (container->Owner()->ChildCount() < count)
    {
        detail::AddCopy(*container, *cellTemplate)->SetActive(true);
    }
    container->LayOutNow();
    if (destroy)
    {
        cellTemplate->Destroy();
    }
}

template <std::derived_from<RecycleComponent> Part>
void UITableExtension::ClearRecycleComs(LayoutContainer* container)
{
    for (const SceneObject* child : container ? container->Owner()->Children() : std::vector<SceneObject*>())
    {
        if (auto* part = child->Get<Part>())
        {
            detail::SendBack(*part);
        }
    }
}
