#pragma once

#include "core/RemovalAction.h"
#include "engine/base/EnumNames.h"
#include "engine/ui/ScrollView.h"

#include <cstdint>
#include <deque>
#include <memory>

/// What a QVScrollView shows.
class IScrollView
{
public:
    virtual int32_t GetDataCount() = 0;
    /// Of every row.
    virtual engine::Vec2 CellSize() = 0;
    /// Puts a row's widgets under its object.
    virtual void CreateItem(engine::SceneObject& row) = 0;
    virtual void UpdateCellObj(engine::SceneObject& row, int32_t index) = 0;

protected:
    ~IScrollView() = default;
};

enum class ArrangeDirection : int32_t
{
    Left_to_Right,
    Right_to_Left,
    Up_to_Down,
    Down_to_Up,
};
ENUM_NAMES(ArrangeDirection, Left_to_Right, Right_to_Left, Up_to_Down, Down_to_Up)

/// A chain of rows of one size on a plain scroll view. It grows and shrinks at both ends as the player scrolls, by one
/// row a frame, so that even rows that are slow to make never hold up the game. The rows lie under the view's first
/// child.
class QVScrollView
{
public:
    /// None without a scroll view. Rows appear after Run, until Clear or the recycler's end.
    static std::unique_ptr<QVScrollView> CreateScrollView(IScrollView& ui, engine::ScrollView* scrollView);
    ~QVScrollView() { Clear(); }

    ArrangeDirection arrangeDirection = ArrangeDirection::Up_to_Down;
    float gapDis = 0; // between rows

    void Run();
    /// Ends all rows.
    void Clear();

private:
    using SceneObject = engine::SceneObject;
    struct Row
    {
        engine::Ref<SceneObject> object;
        int32_t index = 0;
    };

    QVScrollView(IScrollView& ui, engine::ScrollView& scrollView) : m_ui(ui), m_scrollView(&scrollView) {}

    void Validate();
    /// At most one row comes or goes.
    void ValidateEnd(bool isFront);
    /// Whether the end that it is has left the view on its side.
    bool IsBeyond(const Row& row, bool isFront) const;
    /// From one row to the next.
    engine::Vec3 Step() const;
    Row TakeRow(int32_t index, engine::Vec3 position);
    void GiveBack(const Row& row);

    IScrollView& m_ui;
    engine::Ref<engine::ScrollView> m_scrollView;
    std::deque<Row> m_rows;
    std::deque<engine::Ref<SceneObject>> m_idle;
    RemovalAction m_loop;
};
