/*
 * Shows a long list with objects for just the rows in and next to the view. Refresh asks the
 * manager for the count and the lengths, sums these up in m_starts, fits the content to them and
 * has ShowRowsInSight fill the view; a move of the clip leads there too. Cells pass between
 * m_shown and m_idle, from which the manager's CellForRow can take one again through GetCell. Init
 * has to come before Refresh, and m_isShowing keeps both methods from running inside a pass that
 * is still making rows.
 */
#include "ui/ListView.h"

#include "core/SafeRun.h"
#include "engine/base/Log.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Panel.h"

#include <algorithm>
#include <glm/geometric.hpp>

using engine::Attach;
using engine::Pivot;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;
using engine::Widget;

COMPONENT_TYPE(BaseCell)
{
    type.Field("Index", &BaseCell::Index);
}

// --- cell

void Cell::SetContent(SceneObject* content)
{
    // The object is remembered even when it can't be put into the list yet, as before Init has
    // made the content.
    m_content = content;
    if (!content || !m_list || !m_list->m_content)
    {
        return;
    }
    SceneObject* parent = m_list->m_content->Owner();
    content->SetParent(parent, Attach::Reset);
    content->SetLayerOfSubtree(parent->GetLayer());
    if (Widget* widget = content->Get<Widget>())
    {
        // ShowRow places a row by its middle, so the pivot has to be there.
        widget->SetPivot(Pivot::Center);
    }
}

void Cell::Destory()
{
    // The cell itself may still be in the list's vectors. An idle one without an object is swept
    // out by CellForReuseIndentify.
    if (m_content)
    {
        m_content->Destroy();
    }
    m_content = nullptr;
    m_list = nullptr;
}

// --- list

COMPONENT_TYPE(ListView) {}

void ListView::Init(ListViewInterface& manager, Style style)
{
    m_manager = &manager;
    // The content is made once; a second Init just exchanges the manager and the style.
    if (!m_content)
    {
        SceneObject* content = SceneObject::Create("ContentView", Owner());
        content->SetLayer(Owner()->GetLayer());
        content->Add<engine::BoxCollider>();
        content->Add<engine::DragScroll>();
        m_content = Widget::AddWithDepth<Widget>(*content, -1); // behind the rows
        GetPanel()->softBorderPadding = false;                  // the first row begins right at the edge
        // The panel keeps this callback, so it holds a Ref and checks it instead of relying on the
        // list still being there.
        GetPanel()->onClipMoved = [list = engine::Ref<ListView>(this)]
        {
            if (list)
            {
                list->ShowRowsInSight();
            }
        };
    }
    SetScrollStyle(style);
}

void ListView::SetScrollStyle(Style style)
{
    static constexpr Pivot pivots[] = {Pivot::Top, Pivot::Bottom, Pivot::Left, Pivot::Right};
    // As size_t a negative number becomes a huge one, so a single comparison catches both ends.
    // Way() relies on m_style being a valid index.
    m_style = static_cast<size_t>(style) < std::size(pivots) ? style : Style::Top; // scripts give any number
    movement = IsVertical() ? engine::ScrollMovement::Vertical : engine::ScrollMovement::Horizontal;
    contentPivot = pivots[static_cast<size_t>(m_style)];
    FitContent();
}

Vec3 ListView::Way() const
{
    static constexpr Vec3 ways[] = {{0, -1, 0}, {0, 1, 0}, {1, 0, 0}, {-1, 0, 0}};
    return ways[static_cast<size_t>(m_style)];
}

float ListView::ViewLength() const
{
    return IsVertical() ? GetPanel()->Height() : GetPanel()->Width();
}

float ListView::Distance() const
{
    // Projecting on the way makes the result grow towards the last row in all four styles: a clip
    // offset of (0, -250) in a Top list is 250, as is (250, 0) in a Left one.
    return glm::dot(Vec3(GetPanel()->ClipOffset(), 0), Way());
}

/// The content begins at the view's edge, and covers at least the view.
void ListView::FitContent()
{
    if (!m_content)
    {
        return;
    }
    const engine::Vec4 region = GetPanel()->ClipRegion();
    const float length = std::max(TotalLength(), ViewLength());
    const Vec2 size = IsVertical() ? Vec2(region.z, length) : Vec2(length, region.w);
    m_content->SetPivot(contentPivot);
    m_content->SetSize(size.x, size.y);
    // Half a view back from the region's centre is the edge of the first row. With a centre of 0
    // and a height of 600, a Top list has its content begin at y = 300.
    m_content->Owner()->SetLocalPosition(Vec3(region.x, region.y, 0) - Way() * (ViewLength() / 2));
}

void ListView::RecomputeBounds()
{
    if (m_content)
    {
        const auto corners = m_content->LocalCorners();
        // Corners 0 and 2 are opposite ones: their mean is the centre, their difference the size.
        m_bounds = {m_content->Owner()->LocalPosition() + (corners[0] + corners[2]) * 0.5f, corners[2] - corners[0]};
        m_boundsValid = true;
    }
}

// --- rows

float ListView::LengthOf(int32_t row)
{
    constexpr float Default = 100;
    const float length = m_manager->SpacingForRow(*this, row);
    // Lengths of zero or less are replaced, since RowAt searches m_starts by halves and needs it
    // to ascend.
    if (length > 0)
    {
        return length;
    }
    engine::Log::Error("--------------err:SpaceForRowSafety返回值不能为0，请修改: {}, row {}", Owner()->Path(), row);
    return Default;
}

void ListView::MeasureRows()
{
    const int32_t count = static_cast<int32_t>(m_manager->CountOfRows(*this));
    // One entry more than there are rows: lengths of 100 and 150 give 0, 100, 250. An empty list
    // keeps the single 0, so TotalLength can always read the back.
    m_starts.assign(1, 0);
    m_starts.reserve(count + 1);
    m_shortest = ViewLength();
    for (int32_t row = 0; row < count; ++row)
    {
        const float length = LengthOf(row);
        m_starts.push_back(m_starts.back() + length);
        m_shortest = std::min(m_shortest, length);
    }
}

int32_t ListView::RowAt(float position) const
{
    // The end of the last row is left out of the search, so a position past it still yields the
    // last row. With 0, 100, 250, position 120 gives row 1; a negative position or an empty list
    // gives -1.
    const auto next = std::upper_bound(m_starts.begin(), m_starts.end() - 1, position);
    return static_cast<int32_t>(next - m_starts.begin()) - 1;
}

void ListView::Refresh(bool resetOffset)
{
    if (!m_manager)
    {
        engine::Log::Error("ReloadData()  err : manager == null  && return: {}", Owner()->Path());
        return;
    }
    if (m_isShowing)
    {
        // Cutting m_starts to one entry ends the loop in ShowRowsInSight and keeps ShowRow from
        // placing the row. The real refresh follows once that pass is over.
        m_starts.assign(1, 0); // the row that is being made has changed the data: those after it may be gone
        CallLater(0, [this, resetOffset] { Refresh(resetOffset); });
        return;
    }
    MeasureRows();
    FitContent();
    // In their order, so that each row is likely to get the object that it had.
    m_idle.insert(m_idle.begin(), m_shown.begin(), m_shown.end());
    m_shown.clear();
    // A list that has become shorter may leave the view beyond its end. While the player drags, it
    // isn't pulled back.
    if (resetOffset || (!IsDragged() && Distance() != NearestInside(Distance())))
    {
        MoveTo(resetOffset ? 0 : Distance());
    }
    ShowRowsInSight();
}

float ListView::NearestInside(float distance) const
{
    // A list of 1000 in a view of 600 can be scrolled from 0 to 400; one shorter than the view
    // stays at 0.
    return std::clamp(distance, 0.0f, std::max(TotalLength() - ViewLength(), 0.0f));
}

void ListView::MoveTo(float distance)
{
    StopSpring();
    m_momentum = Vec3(0);
    // The content moves against the way as the distance grows: from 100 to 300 is -200 times the
    // way, which in a Top list is 200 up.
    MoveBy(Way() * (Distance() - NearestInside(distance)));
}

void ListView::ScrollToRow(int32_t row)
{
    // The entry after the last row counts as valid too; it is the list's end, and MoveTo stops at
    // the last full view.
    if (row >= 0 && row < static_cast<int32_t>(m_starts.size()))
    {
        MoveTo(m_starts[row]);
    }
}

void ListView::ShowRowsInSight()
{
    if (m_isShowing || !m_manager)
    {
        return;
    }
    m_isShowing = true;
    const int32_t count = static_cast<int32_t>(m_starts.size()) - 1;
    // Pulled beyond an edge, the list goes on showing the rows at that edge.
    const float begin = NearestInside(Distance());
    const int32_t first = std::max(RowAt(begin), 0);
    // Looks ahead by the shortest row. With rows of 100, a view of 300 and a distance of 50, rows
    // 0 to 3 are in sight and row 4 is made ready.
    const int32_t last = std::min(RowAt(begin + ViewLength() + m_shortest), count - 1);

    const auto isOutOfSight = [&](const CellPtr& cell) { return cell->row < first || cell->row > last; };
    const auto firstGone = std::stable_partition(m_shown.begin(), m_shown.end(), std::not_fn(isOutOfSight));
    // Cells that went out of sight become idle before new rows are made, so the row coming in at
    // one end can take the object that left at the other.
    m_idle.insert(m_idle.end(), firstGone, m_shown.end());
    std::vector<CellPtr> before(m_shown.begin(), firstGone);
    m_shown.clear();

    auto present = before.begin();
    for (int32_t row = first; row <= last && row + 1 < std::ssize(m_starts); ++row)
    {
        const bool isPresent = present != before.end() && (*present)->row == row;
        // The cells in before ascend by row, so one step through them finds each that is still in
        // place. A row for which no cell came is asked for again in the next pass.
        if (const CellPtr cell = isPresent ? *present++ : ShowRow(row))
        {
            m_shown.push_back(cell);
        }
    }
    // Cells are left here when a Refresh cut the loop short.
    m_idle.insert(m_idle.end(), present, before.end());
    // Hiding waits until now, so an object that was reused in this pass isn't switched off and on.
    for (const CellPtr& cell : m_idle)
    {
        if (SceneObject* content = cell->Content())
        {
            content->SetActive(false);
        }
    }
    m_isShowing = false;
}

ListView::CellPtr ListView::ShowRow(int32_t row)
{
    CellPtr cell;
    SafeRun("making a row", [&] { cell = m_manager->CellForRow(*this, row); });
    if (!cell)
    {
        return nullptr;
    }
    cell->row = row;
    // Checked again because CellForRow may have called Refresh, which empties m_starts.
    if (SceneObject* content = cell->Content(); content && row + 1 < std::ssize(m_starts))
    {
        // The middle between two starts: a row from 100 to 250 lies 175 along the way.
        content->SetLocalPosition(Way() * ((m_starts[row] + m_starts[row + 1]) / 2));
        content->SetLocalScale(Vec3(1));
    }
    return cell;
}

// --- cells

ListView::CellPtr ListView::CellForReuseIndentify(const std::string& identify)
{
    std::erase_if(m_idle, [](const CellPtr& cell) { return !cell->Content(); }); // destroyed by somebody else
    const auto found = std::ranges::find(m_idle, identify, &Cell::identify);
    if (found == m_idle.end())
    {
        return nullptr;
    }
    const CellPtr cell = *found;
    // From here on the list knows the cell again only when CellForRow returns it.
    m_idle.erase(found);
    cell->Content()->SetActive(true);
    return cell;
}

ListView::CellPtr ListView::GetCell(const std::string& identify, const std::function<SceneObject*()>& make)
{
    CellPtr cell = CellForReuseIndentify(identify);
    if (!cell)
    {
        SceneObject* content = make();
        if (!content)
        {
            return nullptr;
        }
        cell = std::make_shared<Cell>(*this);
        cell->identify = identify;
        cell->SetContent(content);
    }
    return cell;
}
