#pragma once

#include "activity/ActivityUtil.h"
#include "engine/base/Object.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "ui/UIUtility.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

/// The goals or offers of an activity that the kind's table knows.
template <class T>
std::vector<std::shared_ptr<T>> WithRow(std::vector<std::shared_ptr<T>> subItems)
{
    std::erase_if(subItems, [](const auto& subItem) { return !subItem->Cfg(); });
    return subItems;
}

/// The rows of a kind that draws them in its own way. TRow is the component of a row; its HideItem gives back what it
/// has from a pool.
template <class TRow>
class ActivityRows
{
public:
    explicit ActivityRows(std::string templatePath) : m_template(std::move(templatePath)) {}

    /// A row for each of the list, in place of those before: fill(row, entry).
    template <class T, class Fill>
    void Show(engine::SceneObject& grid, const std::vector<T>& list, Fill fill)
    {
        Hide();
        for (size_t i = 0; i < list.size(); ++i)
        {
            if (engine::SceneObject* const row = ActivityUtil::GetSubItemGOFromCache(i, m_rows, grid, m_template))
            {
                fill(*row->GetOrAdd<TRow>(), list[i]);
            }
        }
        UIUtility::Find<engine::Grid>(grid, "")->LayOutNow();
    }
    void Hide()
    {
        for (const auto& row : m_rows)
        {
            if (row && row->IsActive())
            {
                row->template GetOrAdd<TRow>()->HideItem();
                row->SetActive(false);
            }
        }
    }

private:
    const std::string m_template;
    ActivityUtil::Cache m_rows;
};
