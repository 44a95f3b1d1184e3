#pragma once

#include "social/friends/FriendDataMgr.h"
#include "ui/ListView.h"

/// The rows of one page of players.
class UIFriendList : public ListViewInterface
{
public:
    void InitFriendList(engine::SceneObject& list);
    /// Goes back to the first row, unless only something about single players has changed.
    void UpdateList(FriendDataMgr::List players);

private:
    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    engine::Ref<ListView> listView;
    FriendDataMgr::List m_players;
};
