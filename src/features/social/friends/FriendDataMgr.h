#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace FriendService
{
class AllList;
class FriendInfo;
class FriendResponse;
enum EFriendRequestType : int;
} // namespace FriendService

/// Which list the friends window shows.
enum class eFriendListType : int32_t
{
    Friend = 1,
    Request = 2,
    Search = 3,
    Black = 4,
    Recommend = 5,
};

/// The player's friends, who wants to be one, whom he has blocked, and whom the server has found for him. The friends
/// window is told of each change.
class FriendDataMgr : public PSingleton<FriendDataMgr>
{
public:
    using Player = std::shared_ptr<const FriendService::FriendInfo>;
    using List = std::vector<Player>;

    static constexpr int32_t PAGE_COUNT = 10;

    /// Does what a successful reply, or a push, says.
    void Apply(const FriendService::FriendResponse& response);

    const List& friendList() const { return _friendList; }
    const List& requestList() const { return _requestList; }
    const List& blackList() const { return _blackList; }
    /// What was searched for last, and the recommendations.
    const List& searchList() const { return _searchList; }
    void ClearSearchList();
    /// Whether the server has found what was searched for; else these are recommendations.
    bool isSearchValue() const { return _isSearchValue; }
    /// The list that is shown.
    const List& GetCurrentList() const;
    /// Pages count from 1; a page beyond the last gives the last.
    static List GetPageList(const List& list, int32_t page);

    eFriendListType currentListType() const { return _currentListType; }
    void SetCurrentListType(eFriendListType type);

    /// What the last reply answered; whoever has drawn the list sets it back.
    FriendService::EFriendRequestType curRequestType() const { return _curRequestType; }
    void ClearCurRequestType();

    /// Players of the search list whom he has asked since.
    bool IsAsked(const Player& player) const;
    void NoteAsked(const Player& player) { _searchListAfterRequestAdd.push_back(player); }
    void ClearSearchListAfterRequestAdd() { _searchListAfterRequestAdd.clear(); }

private:
    void UpdateAllList(const FriendService::AllList& allList);
    void ApplyToLists(const FriendService::FriendResponse& response);
    List* ShownListOfPlayers();

    List _friendList;
    List _requestList;
    List _searchList;
    List _blackList;
    List _searchListAfterRequestAdd;
    bool _isSearchValue = false;
    eFriendListType _currentListType = eFriendListType::Friend;
    FriendService::EFriendRequestType _curRequestType{};
};
