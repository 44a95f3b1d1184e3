/*
 * Keeps a chain of rows around the visible part of a scroll view. Run starts a loop that calls
 * Validate, which looks at both ends of m_rows: TakeRow extends an end that is still near the
 * view, and GiveBack receives one that has left it. Rows given back wait hidden in m_idle for
 * reuse. Clear ends the loop before it destroys the rows of both lists.
 */
#include "ui/QVScrollView.h"

#include "engine/ui/Panel.h"
#include "functional/AsynUITask.h"
#include "ui/UIUtility.h"

#include <glm/geometric.hpp>

using engine::Vec2;
using engine::Vec3;

std::unique_ptr<QVScrollView> QVScrollView::CreateScrollView(IScrollView& ui, engine::ScrollView* scrollView)
{
    return scrollView ? std::unique_ptr<QVScrollView>(new QVScrollView(ui, *scrollView)) : nullptr;
}

void QVScrollView::Run()
{
    Clear();
    if (m_scrollView)
    {
        const bool isVertical = Step().x == 0;
        m_scrollView->movement = isVertical ? engine::ScrollMovement::Vertical : engine::ScrollMovement::Horizontal;
        m_loop = MultiTasks::AsynUITask::RunLoop(m_scrollView, 0, [this] { Validate(); });
    }
}

void QVScrollView::Clear()
{
    m_loop();
    for (const Row& row : m_rows)
    {
        m_idle.push_back(row.object);
    }
    m_rows.clear();
    // The list is moved out first, so m_idle is already empty while its rows are destroyed.
    for (const engine::Ref<SceneObject>& row : std::exchange(m_idle, {}))
    {
        if (row)
        {
            row->Destroy();
        }
    }
}

Vec3 QVScrollView::Step() const
{
    const Vec2 size = m_ui.CellSize() + Vec2(gapDis);
    switch (arrangeDirection)
    {
    case ArrangeDirection::Left_to_Right:
        return {size.x, 0, 0};
    case ArrangeDirection::Right_to_Left:
        return {-size.x, 0, 0};
    case ArrangeDirection::Up_to_Down:
        return {0, -size.y, 0};
    default:
        return {0, size.y, 0};
    }
}

bool QVScrollView::IsBeyond(const Row& row, bool isFront) const
{
    const engine::Panel* panel = engine::Panel::Nearest(*m_scrollView->Owner());
    if (!panel)
    {
        // Without a panel nothing can be measured. Counting each row as beyond keeps the chain
        // from growing.
        return true;
    }
    const engine::Vec4 region = panel->FinalClipRegion();
    const Vec3 way = panel->Owner()->ToLocal(row.object->Position()) - Vec3(region.x, region.y, 0);
    const Vec3 step = Step();
    const float length = glm::length(step);
    const float edge = (step.x == 0 ? region.w : region.z) / 2 + length; // one row is kept ready
    // The distance from the clip centre is measured along the step, so one test serves all four
    // directions. With a clip height of 600 and a step of 100, rows up to 400 from the centre
    // belong to the view.
    const float place = glm::dot(way, step) / length;
    return isFront ? place < -edge : place > edge;
}

void QVScrollView::Validate()
{
    std::erase_if(m_rows, [](const Row& row) { return !row.object; }); // destroyed by somebody else
    if (m_ui.GetDataCount() <= 0)
    {
        return;
    }
    if (m_rows.empty())
    {
        m_rows.push_back(TakeRow(0, Vec3(0)));
    }
    ValidateEnd(true);
    ValidateEnd(false);
}

void QVScrollView::ValidateEnd(bool isFront)
{
    // A copy, because the pop below ends the element in the deque before GiveBack needs it.
    const Row end = isFront ? m_rows.front() : m_rows.back();
    if (!IsBeyond(end, isFront))
    {
        const int32_t next = end.index + (isFront ? -1 : 1);
        if (next >= 0 && next < m_ui.GetDataCount())
        {
            const Row row = TakeRow(next, end.object->LocalPosition() + (isFront ? -Step() : Step()));
            isFront ? m_rows.push_front(row) : m_rows.push_back(row);
        }
        return;
    }
    // The neighbour must be beyond as well, otherwise the next call would add the same row again.
    // One row stays in any case, since its index and position are what the chain grows from.
    if (m_rows.size() > 1 && IsBeyond(isFront ? m_rows[1] : m_rows[m_rows.size() - 2], isFront))
    {
        isFront ? m_rows.pop_front() : m_rows.pop_back();
        GiveBack(end);
    }
}

QVScrollView::Row QVScrollView::TakeRow(int32_t index, Vec3 position)
{
    std::erase_if(m_idle, [](const engine::Ref<SceneObject>& idle) { return !idle; }); // destroyed by somebody else
    SceneObject* object = nullptr;
    if (m_idle.empty())
    {
        SceneObject* list = m_scrollView->Owner();
        object = SceneObject::Create("Row");
        UIUtility::AddChildToTarget(list->ChildCount() > 0 ? list->Child(0) : list, object);
        m_ui.CreateItem(*object);
    }
    else
    {
        object = m_idle.front().Get();
        m_idle.pop_front();
        object->SetActive(true);
    }
    object->SetLocalPosition(position);
    // Reused rows need this as much as new ones, as they still show their former index.
    m_ui.UpdateCellObj(*object, index);
    return {object, index};
}

void QVScrollView::GiveBack(const Row& row)
{
    constexpr size_t MostIdle = 3;
    if (!row.object)
    {
        return;
    }
    if (m_idle.size() < MostIdle)
    {
        row.object->SetActive(false);
        m_idle.push_back(row.object);
    }
    else
    {
        row.object->Destroy();
    }
}
