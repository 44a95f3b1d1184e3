#pragma once

#include "engine/scene/Component.h"
#include "tables/items/ItemCfg.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace ItemBag
{
enum EItemTypeDef : int;
}

namespace ItemNameSpace
{

/// What a slot shows.
struct ItemInfo
{
    ItemInfo() = default;
    ItemInfo(int32_t itemID, int32_t num = 0, int32_t slotIndex = 0, std::string playerID = {});

    std::string getName() const { return cfg ? cfg->name : std::string(); }
    std::string IconPath() const { return cfg ? cfg->icon : std::string(); }
    /// Pieces say that they are pieces.
    std::string GetNameWithPostfix() const;
    ItemBag::EItemTypeDef GetItemType() const;
    int32_t GetQuality() const { return cfg ? cfg->quality : 0; }

    int32_t itemID = 0;
    int32_t num = 0;
    int32_t slotIndex = 0; // in its owner's list
    std::string playerID;
    int32_t starNum = 0;
    std::shared_ptr<const BaseItemCfg> cfg; // none for an unknown item
};

enum class SlotSelectType : int32_t
{
    None,
    Yellow_Frame,
    Green_TickOff,
};

enum class SlotShowType : int32_t
{
    BASIC,
    SHOP_STYLE, // whoever uses the slot fills it himself
};

struct ItemShowInfo
{
    bool isShowTip = false; // a press tells about the item
    SlotSelectType selectType = SlotSelectType::None;
    SlotShowType showType = SlotShowType::BASIC;
};

/// An item in a small cell, as mails, recipes and results list it.
class ItemSlot : public engine::Component
{
    COMPONENT(ItemSlot, engine::Component)

public:
    using BtnEventHandler = std::function<void(ItemSlot&)>;

    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Common/Part_Item.prefab";
    /// One of the object's own; none when the template is missing.
    static ItemSlot* Create(engine::SceneObject* parent);

    void UpdateWithData(ItemInfo item, const ItemShowInfo& show = {}, BtnEventHandler onSelect = {},
                        BtnEventHandler onCut = {});
    const ItemInfo& itemInfo() const { return m_item; }

    // Missing handlers leave those of before.
    void SetItemClickedDelegate(BtnEventHandler handler);
    void SetCutClickedHandler(BtnEventHandler handler);

    bool isSelected() const;
    void setSelectState(bool isSelected);
    void SetName(const std::string& name);
    /// Texts don't shrink below what can be read. A factor of 0.1 or less changes nothing.
    void SetScale(float factor);
    void SetSize(float width, float height);

    void OnWake() override;

private:
    void ShowBasicElements(SlotSelectType selectType);
    void ShowFlag();

    ItemInfo m_item;
};

} // namespace ItemNameSpace
