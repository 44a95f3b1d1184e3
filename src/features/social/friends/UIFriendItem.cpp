/*
 * Draws one player's row in the friends window and sends what its buttons ask for. OnWake connects
 * the taps, and these read friendInfo only when they happen, so a row given another player needs
 * no new connections. UpdateFriendInfo stores the player, fills in texts and pictures, and then
 * shows the buttons that suit the list FriendDataMgr names as current.
 */
#include "social/friends/UIFriendItem.h"

#include "chat/ChatRoleInfoLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionHelperExt.h"
#include "hero/RoleMgr.h"
#include "maincity/MainViewNewLogic.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using namespace FriendService;
using engine::Label;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(UIFriendItem) {}

namespace
{

// Pairs each button's path within the row with the request it sends about the row's player.
// REQUEST_ADD_FRIEND stands here twice, since both the search part and the black part have a
// button for it.
constexpr struct
{
    const char* path;
    EFriendRequestType request;
} RowButtons[] = {
    {"friend/giveButton", GIVE_POWER},
    {"friend/receiveButton", RECEIVE_POWER},
    {"request/consentButton", CONSENT_ADD_FRIEND},
    {"request/refusendButton", REFUSED_ADD_FRIEND},
    {"search/addBlackButton", ADD_BLACK},
    {"search/addFriendButton", REQUEST_ADD_FRIEND},
    {"black/addFriendButton", REQUEST_ADD_FRIEND},
    {"black/removeBlackButton", REMOVE_BLACK},
};

// Null if the message has no fashion, else a copy of its own that does not depend on how long the
// message lives.
std::shared_ptr<FashionUsed> FashionOf(const FriendInfo& player)
{
    return player.has_fashionused() ? std::make_shared<FashionUsed>(player.fashionused()) : nullptr;
}

} // namespace

void UIFriendItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { ShowPlayerCard(); });
    for (const auto& button : RowButtons)
    {
        UIUtility::SetClick(*Owner(), button.path,
                            [this, request = button.request]
                            {
                                // Noted at the tap, without waiting for a reply; SetButtonState
                                // reads it the next time the row is drawn.
                                if (request == REQUEST_ADD_FRIEND)
                                {
                                    FriendDataMgr::Instance().NoteAsked(friendInfo);
                                }
                                NetMsg_Friend::sendFriendMsg(request, friendInfo->userid());
                            });
    }
}

void UIFriendItem::UpdateFriendInfo(const FriendDataMgr::Player& player)
{
    friendInfo = player;
    // A null player hides the row and leaves its old contents as they are. The other methods use
    // friendInfo without a check, so they may run only while a player is set.
    Owner()->SetActive(player != nullptr);
    if (player)
    {
        SetFriendInfo();
        SetButtonState();
    }
}

void UIFriendItem::SetFriendInfo() const
{
    engine::SceneObject& row = *Owner();
    const FriendInfo& player = *friendInfo;
    GameUtil::LoadHeadIconByTempID(Find(row, "head"), player.headimage());
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(row, "headFrame"), player.headbox());
    SetText(row, "level", std::to_string(player.level()));
    Find<engine::Sprite>(row, "career")
        ->SetSpriteName(RoleMgr::GetJobSpriteName(static_cast<eCareerType>(player.career())));
    SetText(row, "info/name", Label::Escape(player.username()));
    SetText(row, "lastLogin", player.lastlogintip());
    SetText(row, "power", std::to_string(player.fighting()));
    Show("info/vip", player.vip() != 0);
    SetText(row, "info/vip/level", std::to_string(player.vip()));
    // The temporary pointer lives until this call is over, so the raw pointer taken from it is
    // valid just that long.
    FashionHelperExt::SetUserFashionIcon(Find(row, "info/fashion"), FashionOf(player).get(),
                                         static_cast<eSex>(player.sex()));
    // Comes last, because the name, the vip part and the fashion icon inside the table have just
    // changed.
    Find<engine::Table>(row, "info")->LayOutNow();
}

void UIFriendItem::SetButtonState() const
{
    const FriendDataMgr& data = FriendDataMgr::Instance();
    const eFriendListType list = data.currentListType();
    const bool isRecommended = list == eFriendListType::Recommend;
    Show("friend", list == eFriendListType::Friend);
    // Set whatever the list is, but visible only in the friend list, as the parent part is hidden
    // in the others.
    Show("friend/giveButton", friendInfo->givestate());
    Show("friend/receiveButton", friendInfo->receivestate());
    Show("request", list == eFriendListType::Request);
    Show("search", list == eFriendListType::Search || isRecommended);
    Show("search/addBlackButton", !isRecommended);
    // Recommendations borrow the search part, without its block button. There the add button goes
    // once the player has been asked: both sides of the condition are then false. In a real search
    // the first side is true, so the button stays.
    Show("search/addFriendButton", !isRecommended || !data.IsAsked(friendInfo));
    Show("black", list == eFriendListType::Black);
}

void UIFriendItem::ShowPlayerCard() const
{
    const FriendInfo& player = *friendInfo;
    ChatRoleInfoLogic::ShowChatRoleInfoView(
        {.userId = player.userid(),
         .userName = player.username(),
         .level = player.level(),
         .groupId = player.groupid(),
         .groupName = player.groupname(),
         .headImage = player.headimage(),
         .headbox = player.headbox(),
         .careerType = player.career(),
         .switchAction = [] { MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal); },
         .vipLv = player.vip(),
         .fashionUsage = FashionOf(player),
         .sex = static_cast<eSex>(player.sex()),
         .power = player.fighting()});
}

void UIFriendItem::Show(std::string_view part, bool isShown) const
{
    Find(*Owner(), part)->SetActive(isShown);
}
