/*
 * Feeds server answers straight into the player's friend data and reads back the lists that
 * result, without opening a window. The fixture first applies a full answer, and the tests apply
 * further answers on top of it. Players are one-letter ids, so a whole list reads as a short word.
 * The data object is a shared singleton, so what one answer leaves behind is where the next one
 * starts.
 */
#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "support/PlayerTest.h"

using namespace FriendService;

namespace
{

FriendResponse Reply(EFriendRequestType type, const std::string& other = {})
{
    FriendResponse reply;
    reply.set_requesttype(type);
    reply.set_resulttype(SUCCESS);
    reply.set_otheruserid(other);
    return reply;
}

void AddPlayers(google::protobuf::RepeatedPtrField<FriendInfo>& list, const std::string& ids)
{
    for (const char id : ids)
    {
        list.Add()->set_userid(std::string(1, id));
    }
}

std::string Ids(const FriendDataMgr::List& list)
{
    std::string ids;
    for (const FriendDataMgr::Player& player : list)
    {
        ids += player->userid();
    }
    return ids;
}

class FriendDataTest : public PlayerTest
{
protected:
    FriendDataTest()
    {
        FriendResponse all = Reply(ALL_LIST);
        AddPlayers(*all.mutable_alllist()->mutable_friendlist(), "abc");
        AddPlayers(*all.mutable_alllist()->mutable_requestlist(), "de");
        AddPlayers(*all.mutable_alllist()->mutable_blacklist(), "x");
        AddPlayers(*all.mutable_alllist()->mutable_recommandlist(), "rs");
        data.Apply(all);
    }
    // An empty list leaves two spaces in a row, as in "abcdeg  x rs" once no requests remain.
    std::string Lists() const
    {
        return Ids(data.friendList()) + " " + Ids(data.requestList()) + " " + Ids(data.blackList()) + " " +
               Ids(data.searchList());
    }

    FriendDataMgr& data = FriendDataMgr::Instance();
};

} // namespace

TEST_F(FriendDataTest, EachAnswerChangesItsLists)
{
    struct Case
    {
        EFriendRequestType type;
        const char* other;
        const char* updates;
        const char* lists; // friends, requests, blocked, found
    };
    // The steps build on one another, so their order matters: f has to ask before he can be
    // refused, and d moves from "def" to the friends, giving "abcd ef".
    for (const Case& step : std::initializer_list<Case>{
             {GIVE_POWER, "b", "b", "abc de x rs"},
             {REQUEST_ADD_FRIEND, "", "f", "abc def x rs"},
             {CONSENT_ADD_FRIEND, "d", "d", "abcd ef x rs"},
             {REFUSED_ADD_FRIEND, "f", "", "abcd e x rs"},
             {CONSENT_ADD_FRIEND_ALL, "", "eg", "abcdeg  x rs"},
             {REMOVE_FRIEND, "a", "", "bcdeg  x rs"},
             {ADD_BLACK, "b", "b", "cdeg  xb rs"}, // the friends are shown
             {REMOVE_BLACK, "x", "", "cdeg  b rs"},
         })
    {
        FriendResponse reply = Reply(step.type, step.other);
        AddPlayers(*reply.mutable_updatelist(), step.updates);
        data.Apply(reply);
        EXPECT_EQ(Lists(), step.lists) << "after request " << step.type;
    }
}

TEST_F(FriendDataTest, PagesHoldTenPlayers)
{
    FriendResponse reply = Reply(FRIEND_LIST);
    AddPlayers(*reply.mutable_list(), "abcdefghijklmnopqrst");
    data.Apply(reply);
    EXPECT_EQ(Ids(FriendDataMgr::GetPageList(data.friendList(), 2)), "klmnopqrst");
    // A page past the end falls back to the last one: 20 players fill two pages.
    EXPECT_EQ(Ids(FriendDataMgr::GetPageList(data.friendList(), 3)), "klmnopqrst") << "there are only two";
    // The reply still holds the first 20, so u is the 21st and stands alone on page 3.
    AddPlayers(*reply.mutable_list(), "u");
    data.Apply(reply);
    EXPECT_EQ(Ids(FriendDataMgr::GetPageList(data.friendList(), 3)), "u");
}
