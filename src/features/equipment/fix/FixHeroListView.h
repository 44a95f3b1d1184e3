/*
 * Keeps the heroes, the chosen id and the list that draws them, and serves as that list's data
 * source. InitListView has to come first, because selecting, scrolling and updating red points go
 * through the stored list.
 */
#pragma once

#include "equipment/fix/FixEquipMainData.h"
#include "ui/ListView.h"

#include <functional>
#include <string>

/// The heads of the heroes beside the fix-equip screen, of whom one is chosen.
class FixHeroListView : public ListViewInterface
{
public:
    std::function<void(const std::string& roleId)> OnClickEvent;

    void InitListView(ListView& list);
    // Replaces the earlier heroes rather than appending, and doesn't redraw by itself.
    void AddHeroDataRange(const FixEquipMainData::Roles& heroes) { m_HeroDataList = heroes; }
    void SetSelect(const std::string& roleId);
    void ScrollToIndex(int32_t row) const { m_ListView->ScrollToRow(row); }
    void UpdateRedPointState() const { m_ListView->Refresh(); }

private:
    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_HeroDataList.size()); }
    float SpacingForRow(ListView&, int32_t) override { return 114; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    engine::Ref<ListView> m_ListView;
    std::string m_SelectUUID;
    FixEquipMainData::Roles m_HeroDataList;
};
