#pragma once

#include "ui/ListView.h"

#include <cstdint>
#include <memory>

struct GCompMixRankSyn;

/// How everybody on the meeting ground fares, the player himself first.
class GroupPrepareLeftPanel : public engine::Component, public ListViewInterface
{
    COMPONENT(GroupPrepareLeftPanel, engine::Component)

public:
    void Init();
    void UpdateView() const;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

private:
    engine::Ref<ListView> m_listView;
};

/// One row of it.
class GroupPrepareLiveMsgItem : public engine::Component
{
    COMPONENT(GroupPrepareLiveMsgItem, engine::Component)

public:
    void UpdateView(const GCompMixRankSyn& rank, int32_t row) const;
};
