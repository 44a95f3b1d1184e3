/*
 * Feeds a ListView with one row of fixed height per player. UpdateList stores the players and
 * refreshes the view, which gets its rows through the overridden methods; InitFriendList must have
 * run before.
 */
#include "social/friends/UIFriendList.h"

#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/UIFriendItem.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using namespace FriendService;

namespace
{

constexpr const char* Row = "Assets/Prefab/UI/MainCity/Friend/Part_FriendItem.prefab";
constexpr float RowHeight = 140;

bool IsAboutSinglePlayers(EFriendRequestType request)
{
    // Depends on the order of the enum's values: whatever lies between these two, both included,
    // counts as being about single players.
    return request >= GIVE_POWER && request <= REQUEST_ADD_FRIEND;
}

} // namespace

void UIFriendList::InitFriendList(engine::SceneObject& list)
{
    listView = UIUtility::Find<ListView>(list, "");
    listView->Init(*this);
}

void UIFriendList::UpdateList(FriendDataMgr::List players)
{
    m_players = std::move(players);
    // The type of the last reply must not have been cleared yet, or this choice is made from the
    // wrong value.
    listView->Refresh(!IsAboutSinglePlayers(FriendDataMgr::Instance().curRequestType()));
}

uint32_t UIFriendList::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(m_players.size());
}

float UIFriendList::SpacingForRow(ListView&, int32_t)
{
    return RowHeight;
}

std::shared_ptr<Cell> UIFriendList::CellForRow(ListView& list, int32_t row)
{
    auto cell =
        list.GetCell("Part_FriendItem", [] { return UIPoolManager::Instance().GetUITemplate(Row, ViewID::Friend); });
    if (cell)
    {
        cell->Content()->GetOrAdd<UIFriendItem>()->UpdateFriendInfo(m_players[row]);
    }
    return cell;
}
