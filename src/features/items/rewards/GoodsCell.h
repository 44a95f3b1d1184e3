#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <string_view>

struct tagItemData;

/// Fills an item's cell in a feature's own layout. It has the children "icon", "Quality", "Num", "SuiPian", "Lv",
/// "Select", "NewState", "UnuseBg" and "HotPoint"; what is missing is passed over.
class GoodsCell
{
public:
    explicit GoodsCell(engine::SceneObject* cell) : m_GoodsItem(cell) {}

    /// An unknown item changes nothing.
    void SetData(int32_t itemId, int32_t count);
    void SetData(const tagItemData& item);
    void SetScale(float scale);
    /// Whether a press tells about the item.
    void SetPressShowTips(bool isShown, int32_t id);

    void SetSelectStatus(bool isSelected) { Show("Select", isSelected); }
    void SetShowNewState(bool isShown) { Show("NewState", isShown); }
    void SetShowUnuseBg(bool isShown) { Show("UnuseBg", isShown); }
    void SetHotPointShow(bool isShown) { Show("HotPoint", isShown); }

private:
    engine::SceneObject* Show(std::string_view path, bool isShown);

    engine::Ref<engine::SceneObject> m_GoodsItem;
};
