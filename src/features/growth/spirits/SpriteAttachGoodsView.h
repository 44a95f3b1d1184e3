#pragma once

#include "ui/ListView.h"

#include <cstdint>
#include <functional>
#include <memory>

class PartItemIcon;
struct tagItemData;

/// The items that a spirit can eat, six in a row. A tap picks one, a hold one after the other; the minus button puts
/// them back in the same way.
class SpriteAttachGoodsView : public engine::Component, public ListViewInterface
{
    COMPONENT(SpriteAttachGoodsView, engine::Component)

public:
    void UpdateView();
    void ResetScroller();
    /// Only how many are picked.
    void UpdateCounts() const;

    void OnWake() override;

private:
    uint32_t CountOfRows(ListView&) override;
    float SpacingForRow(ListView&, int32_t) override { return 100; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void InitPartItemIcon(PartItemIcon& icon, const tagItemData& stack);
    static void ShowCount(PartItemIcon& icon);
    void Hold(bool isPressed, const std::function<void()>& step);
    void AddOne(int32_t goods);
    void MinusOne(int32_t goods);
};
