#pragma once

#include "engine/scene/SceneObject.h"

#include <any>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine
{
class Label;
}

/// An entry of a menu of two levels.
struct UTreeData
{
    int32_t id = 0;
    int32_t parentID = 0; // 0 for those of the first level
    std::string name;
    std::any data; // of whoever made the menu
    bool expand = true;
    bool selected = false;

    bool isOneTree() const { return parentID == 0; }
};

/// An entry as it is seen: its name on the label "Label", and a "Mark" while it is selected.
class UTreeItem : public engine::Component
{
    COMPONENT(UTreeItem, engine::Component)

public:
    using Handler = std::function<void(const std::shared_ptr<UTreeData>&)>;

    void ChangeData(std::shared_ptr<UTreeData> data, Handler onClick);
    const std::shared_ptr<UTreeData>& Data() const { return m_data; }
    void SetSelectedState(bool isSelected);

    void OnWake() override;

private:
    void OnClickHandler();

    std::shared_ptr<UTreeData> m_data;
    Handler m_onClick;
};

/// A menu of two levels: headings that fold, and what they hold. One heading is open at a time.
class UTree : public engine::Component
{
    COMPONENT(UTree, engine::Component)

public:
    using DataPtr = std::shared_ptr<UTreeData>;
    using Handler = UTreeItem::Handler;

    float oneHeight = 64; // of the first level's rows
    float twoHeight = 58;
    float offset = 0; // to the right, of the second level

    /// The callback hears of each entry that is selected or folded.
    void InitData(std::vector<DataPtr> dataList, Handler callback);
    /// Selects an entry. A heading opens, and its first entry is selected too; an open one folds.
    void GotoTree(int32_t id);
    /// None for an unknown id.
    DataPtr GetItemData(int32_t id) const;

    std::vector<UTreeItem*> getOneItemList() const { return Items(true); }
    std::vector<UTreeItem*> getTwoItemList() const { return Items(false); }

private:
    void OnItemClickHandler(const UTreeData& data);
    void ChangeTreeSelect(UTreeData& chosen);
    std::vector<DataPtr> ChildrenOf(int32_t id) const;
    void LayOut();
    void PlaceItem(const DataPtr& data, float& height);
    UTreeItem* ItemOf(const UTreeData& data);
    std::vector<UTreeItem*> Items(bool isOneTree) const;

    std::vector<DataPtr> m_dataList;
    Handler m_callback;
    std::map<int32_t, engine::Ref<UTreeItem>> m_items; // by the entry's id
};
