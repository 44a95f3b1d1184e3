#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

struct MagicCfg;
struct tagItemData;

/// What the player gets back for a weapon or pieces of his bag, and how many he takes apart.
class UIMagicDecomposeView : public engine::Component
{
    COMPONENT(UIMagicDecomposeView, engine::Component)

public:
    void RefreshView(const std::shared_ptr<tagItemData>& item);

private:
    void OnWake() override;

    void showItem(const MagicCfg& row);
    void AddRow(int32_t item, int32_t countOfOne);
    /// Lit are the buttons for more and for less; the others are grey.
    void setItemCount(int32_t count, bool isMoreLit, bool isLessLit);

    std::shared_ptr<tagItemData> m_tagData;
    int32_t m_currentNum = 1;
    size_t m_rows = 0;
};

/// One of the things that he gets.
class MagicDecomposeItem : public engine::Component
{
    COMPONENT(MagicDecomposeItem, engine::Component)

public:
    void UpdateItem(int32_t item, int32_t countOfOne);
    /// For so many taken apart.
    void SetCount(int32_t count) const;

private:
    int32_t m_count = 0;
};
