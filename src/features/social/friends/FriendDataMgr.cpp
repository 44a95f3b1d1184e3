/*
 * Keeps the player's friends, requests, blocked players and search results in step with the
 * server. A reply with all lists replaces the four of them and starts the display anew; other
 * replies replace, merge or remove entries and then have the shown list redrawn. The current list
 * type, set by the interface, decides which list is shown and also which one a newly blocked
 * player is taken from. Lists hold shared records, and an update puts in a new record instead of
 * changing the old one.
 */
#include "social/friends/FriendDataMgr.h"

#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/UIFriendLogic.h"

#include <algorithm>

using namespace FriendService;

namespace
{

using List = FriendDataMgr::List;
using Entries = google::protobuf::RepeatedPtrField<FriendInfo>;

List ListOf(const Entries& entries)
{
    List list;
    for (const FriendInfo& entry : entries)
    {
        // Each entry is copied, so the records outlive the response they came in.
        list.push_back(std::make_shared<FriendInfo>(entry));
    }
    return list;
}

auto Find(const List& list, const std::string& userId)
{
    return std::ranges::find(list, userId, [](const FriendDataMgr::Player& player) { return player->userid(); });
}

void Remove(List& list, const std::string& userId)
{
    const auto found = Find(list, userId);
    // An unknown user is no error: the list stays as it is. Only the first match is erased, which
    // is enough as long as each user is listed once.
    if (found != list.end())
    {
        list.erase(found);
    }
}

/// Whoever is in the list already gets his new record at his old place.
void Merge(List& list, const Entries& updates)
{
    for (const FriendDataMgr::Player& update : ListOf(updates))
    {
        const auto found = Find(list, update->userid());
        if (found != list.end())
        {
            // Find gives a read-only iterator, so its distance from the start is used as the index
            // to write to.
            list[static_cast<size_t>(found - list.begin())] = update;
        }
        else
        {
            list.push_back(update);
        }
    }
}

} // namespace

void FriendDataMgr::Apply(const FriendResponse& response)
{
    // Stored before the lists change, so it is already up to date when the interface is told to
    // redraw below.
    _curRequestType = static_cast<EFriendRequestType>(response.requesttype());
    if (_curRequestType == ALL_LIST)
    {
        if (response.has_alllist())
        {
            UpdateAllList(response.alllist());
        }
        // The full list has refreshed the interface through InitShow already. If the reply came
        // without its lists, nothing changes and nothing is redrawn.
        return;
    }
    ApplyToLists(response);
    UIFriendLogic::UpdateCurrentList();
}

void FriendDataMgr::UpdateAllList(const AllList& allList)
{
    _friendList = ListOf(allList.friendlist());
    _requestList = ListOf(allList.requestlist());
    _blackList = ListOf(allList.blacklist());
    // Recommended players share the list of the search results, so the next search replaces them.
    _searchList = ListOf(allList.recommandlist());
    UIFriendLogic::InitShow();
}

void FriendDataMgr::ApplyToLists(const FriendResponse& response)
{
    const std::string& other = response.otheruserid();
    switch (response.requesttype())
    {
    case FRIEND_LIST:
        _friendList = ListOf(response.list());
        break;
    case BLACK_LIST:
        _blackList = ListOf(response.list());
        break;
    case REQUEST_LIST:
        _requestList = ListOf(response.list());
        break;
    case SEARCH_FRIEND:
        _searchList = ListOf(response.list());
        _isSearchValue = response.issearchvalue();
        break;
    case GIVE_POWER:
    case RECEIVE_POWER:
    case GIVE_POWER_ALL:
    case RECEIVE_POWER_ALL:
    case REQUEST_ADD_MUTI_FRIEND:
        Merge(_friendList, response.updatelist());
        break;
    case REQUEST_ADD_FRIEND:
        Merge(_requestList, response.updatelist());
        break;
    case REMOVE_FRIEND:
        Remove(_friendList, other);
        break;
    case ADD_BLACK:
        // The player may be blocked from any of the tabs, and he leaves the one that is showing.
        // On the black list itself there is nothing to take him from, hence the null check.
        if (List* shown = ShownListOfPlayers())
        {
            Remove(*shown, other);
        }
        Merge(_blackList, response.updatelist());
        break;
    case REMOVE_BLACK:
        Remove(_blackList, other);
        break;
    case CONSENT_ADD_FRIEND:
        Remove(_requestList, other);
        // An accepted player can't stay blocked, so he leaves both lists before he joins the
        // friends.
        Remove(_blackList, other);
        Merge(_friendList, response.updatelist());
        break;
    case REFUSED_ADD_FRIEND:
        Remove(_requestList, other);
        break;
    case CONSENT_ADD_FRIEND_ALL:
        // No single user is named here; the new friends themselves tell which requests are done.
        // Requests that aren't among them stay.
        for (const FriendInfo& accepted : response.updatelist())
        {
            Remove(_requestList, accepted.userid());
        }
        Merge(_friendList, response.updatelist());
        break;
    case REFUSED_ADD_FRIEND_ALL:
        _requestList.clear();
        break;
    default:
        break;
    }
}

List* FriendDataMgr::ShownListOfPlayers()
{
    switch (_currentListType)
    {
    case eFriendListType::Friend:
        return &_friendList;
    case eFriendListType::Request:
        return &_requestList;
    case eFriendListType::Search:
        return &_searchList;
    default:
        // The black list and unknown types have no list to take a player from.
        return nullptr;
    }
}

void FriendDataMgr::ClearSearchList()
{
    _searchList.clear();
    ClearSearchListAfterRequestAdd();
}

// Gives the list itself, not a copy, so later replies show through the reference. Types other than
// the first three fall back to the search list.
const List& FriendDataMgr::GetCurrentList() const
{
    switch (_currentListType)
    {
    case eFriendListType::Friend:
        return _friendList;
    case eFriendListType::Request:
        return _requestList;
    case eFriendListType::Black:
        return _blackList;
    default:
        return _searchList;
    }
}

List FriendDataMgr::GetPageList(const List& list, int32_t page)
{
    const auto count = static_cast<int32_t>(list.size());
    // A list that fits on one page is returned whole, whatever page was asked for. This also
    // covers the empty list.
    if (count <= PAGE_COUNT)
    {
        return list;
    }
    const int32_t pages = (count + PAGE_COUNT - 1) / PAGE_COUNT;
    // Pages count from 1, and a page out of range becomes the nearest one. If PAGE_COUNT were 10,
    // 23 players would make (23 + 9) / 10 = 3 pages; page 3, or 7, starts at 20 and ends at
    // min(30, 23) = 23, giving three players.
    const int32_t first = (std::clamp(page, 1, pages) - 1) * PAGE_COUNT;
    return {list.begin() + first, list.begin() + std::min(first + PAGE_COUNT, count)};
}

void FriendDataMgr::SetCurrentListType(eFriendListType type)
{
    _currentListType = type;
    // Redraws even if the type is the same as before.
    UIFriendLogic::UpdateCurrentList();
}

void FriendDataMgr::ClearCurRequestType()
{
    _curRequestType = NONE;
}

bool FriendDataMgr::IsAsked(const Player& player) const
{
    // Looks for this very record and doesn't compare user ids, so a new record for the same user
    // isn't found.
    return std::ranges::find(_searchListAfterRequestAdd, player) != _searchListAfterRequestAdd.end();
}
