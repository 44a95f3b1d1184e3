/*
 * Acts as the source of its own list: rows are counted and filled from m_heroes, while the panel
 * beside the list is a separate view that is told when to update.
 */
#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

class SpriteAttachFullView;
class tagRoleData;

/// The screen of SpriteAttachMainLogic: the heroes on the left, the chosen one's spirits beside them.
class SpriteAttachMainView : public UIBaseView, public ListViewInterface
{
    COMPONENT(SpriteAttachMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_SpriteAttach;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_heroes.size()); }
    float SpacingForRow(ListView&, int32_t) override { return 116; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void UpdateHeroList() const;
    void ToSpecifyHero() const;

    // Fetched anew at each opening. CellForRow indexes it by row without a check, so a change of
    // its size needs a refresh of the list.
    std::vector<std::shared_ptr<tagRoleData>> m_heroes;
    Ref<SpriteAttachFullView> m_full;
};
