#pragma once

#include "engine/base/EnumNames.h"
#include "engine/ui/ScrollView.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class ListView;

/// A row's object as the list knows it. Once its row is out of sight, it shows another one of its kind.
class Cell
{
public:
    explicit Cell(ListView& list) : m_list(&list) {}

    std::string identify; // the kind
    int32_t row = 0;      // the latest that it showed

    engine::SceneObject* Content() const { return m_content.Get(); }
    /// Takes the object into the list.
    void SetContent(engine::SceneObject* content);
    /// Ends the object too.
    void Destory();

private:
    engine::Ref<ListView> m_list;
    engine::Ref<engine::SceneObject> m_content;
};

/// What a list shows. The view that owns it usually answers by itself.
class ListViewInterface
{
public:
    virtual uint32_t CountOfRows(ListView& list) = 0;
    /// Its length on the way through the list, in units.
    virtual float SpacingForRow(ListView& list, int32_t row) = 0;
    /// A cell of the list, filled with what belongs to the row.
    virtual std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) = 0;

protected:
    ~ListViewInterface() = default;
};

/// The edge where the first row is.
enum class ListViewScrollStyle : int32_t
{
    Top,
    Bottom,
    Left,
    Right,
};
ENUM_NAMES(ListViewScrollStyle, Top, Bottom, Left, Right)

/// A list of any length that has objects only for the rows in sight. Its template is a <ui:LongList/>; the view calls
/// Init when it binds its elements, Refresh when there is something to show, and answers like this:
///
///     std::shared_ptr<Cell> MailView::CellForRow(ListView& list, int32_t row)
///     {
///         auto cell = list.GetCell("mail", [] { return UIPoolManager::Instance().GetUITemplate(Row, Id); });
///         UIUtility::Find<Label>(*cell->Content(), "Title")->SetText(m_mails[row]->title);
///         return cell;
///     }
///
/// Rows are dragged where they have a collider with a DragScroll, and between them.
class ListView : public engine::ScrollView
{
    COMPONENT(ListView, engine::ScrollView)

public:
    using Style = ListViewScrollStyle;
    using CellPtr = std::shared_ptr<Cell>;

    void Init(ListViewInterface& manager, Style style = Style::Top);
    void SetScrollStyle(Style style);
    /// Asks for everything anew, and goes back to the first row if told to.
    void Refresh(bool resetOffset = false);
    /// Brings a row to the edge where the first one was, as far as the list goes.
    void ScrollToRow(int32_t row);

    /// An idle cell of the kind, or a new one with the object that is made for it. None when that is missing.
    CellPtr GetCell(const std::string& identify, const std::function<engine::SceneObject*()>& make);
    /// Only an idle one.
    CellPtr CellForReuseIndentify(const std::string& identify);
    /// Those of the rows in sight, in their order.
    const std::vector<CellPtr>& ShownCells() const { return m_shown; }

    /// Those of all rows, whether they have cells or not.
    void RecomputeBounds() override;

private:
    friend class Cell;

    bool IsVertical() const { return m_style == Style::Top || m_style == Style::Bottom; }
    /// From the first row towards the last.
    engine::Vec3 Way() const;
    float ViewLength() const;
    float TotalLength() const { return m_starts.back(); }
    /// How far the list has been scrolled.
    float Distance() const;
    float LengthOf(int32_t row);
    int32_t RowAt(float position) const;

    float NearestInside(float distance) const;
    void MoveTo(float distance);

    void MeasureRows();
    void FitContent();
    void ShowRowsInSight();
    CellPtr ShowRow(int32_t row);

    ListViewInterface* m_manager = nullptr;
    Style m_style = Style::Top;
    engine::Ref<engine::Widget> m_content; // parent of all cells, as long as all rows
    std::vector<float> m_starts{0};        // of each row, and the end of the last
    float m_shortest = 0;
    std::vector<CellPtr> m_shown;
    std::vector<CellPtr> m_idle;
    bool m_isShowing = false;
};

/// Remembers on a row's object which one it is.
class BaseCell : public engine::Component
{
    COMPONENT(BaseCell, engine::Component)

public:
    int32_t Index = 0;
};
