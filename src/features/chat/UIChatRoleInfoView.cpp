/*
 * Fills the card of the player held by ChatRoleInfoLogic and ties its buttons to that object's
 * actions. The fixed buttons are bound once for the view, while the friend and join buttons are
 * bound on each show, as their action depends on the player. The number of praises comes later
 * from the server, so its handler first checks that the view still exists and still shows the same
 * player.
 */
#include "chat/UIChatRoleInfoView.h"

#include "chat/ChatRoleInfoLogic.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionHelperExt.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "social/friends/NetMsg_Praise.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIChatRoleInfoView) {}

void UIChatRoleInfoView::InitViewProperty()
{
    SetTipsProperty();
    // Set after SetTipsProperty so that this mode is the one that holds.
    Property().showMode = UIViewShowMode::DoNothing;
}

void UIChatRoleInfoView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
    CloseThen("offset/BlockButton", &ChatRoleInfoLogic::AddBlack);
    CloseThen("offset/ChatButton", &ChatRoleInfoLogic::PrivateChat);
    CloseThen("offset/RoleButton", &ChatRoleInfoLogic::ShowRoleInfo);
    CloseThen("offset/RankButton", &ChatRoleInfoLogic::ShowRanking);
    CloseThen("offset/ReportButton", &ChatRoleInfoLogic::Report);
    // The card stays open here to show the new count. The answer may come after the view has gone,
    // hence the handle that is checked before use.
    OnClick("offset/LikeButton",
            [self = Ref(this)]
            {
                ChatRoleInfoLogic::Instance().Praise(
                    [self]
                    {
                        if (self)
                        {
                            // Counts on from the number shown instead of asking the server again:
                            // 12 becomes 13.
                            self->ShowPraise(self->popularity + 1);
                        }
                    });
            });
}

// The action runs once the view reports that it is closed. The handlers capture only the action
// and not the view, which may be gone by then; the player is whoever ChatRoleInfoLogic holds at
// that moment.
void UIChatRoleInfoView::CloseThen(const char* button, void (ChatRoleInfoLogic::*action)() const)
{
    OnClick(button,
            [action] { UIManager::Instance().CloseView(Id, [action] { (ChatRoleInfoLogic::Instance().*action)(); }); });
}

void UIChatRoleInfoView::OnShowView()
{
    ShowPlayer();
    ShowGroup();
    AskForPraise();
}

void UIChatRoleInfoView::ShowPlayer()
{
    const ChatRoleInfoData& player = ChatRoleInfoLogic::Instance().infoData();
    GameUtil::LoadHeadIconByTempID(Find("offset/Head"), player.headImage);
    SpriteUtil::SetHeadFrameImage(Find<Sprite>("offset/HeadFrame"), player.headbox);
    Find<Label>("offset/Level")->SetText(std::to_string(player.level));
    // The name is a player's own text, so it is escaped before the label reads it.
    Find<Label>("offset/Info/Name")->SetText(Label::Escape(player.userName));
    Find<Label>("offset/Power")->SetText(std::to_string(player.power));
    // Level 0 means no badge; the table below then has to close the gap.
    Find("offset/Info/Vip")->SetActive(player.vipLv != 0);
    Find<Label>("offset/Info/Vip/Level")->SetText(std::to_string(player.vipLv));
    FashionHelperExt::SetUserFashionIcon(Find("offset/Info/Fashion"), player.fashionUsage.get(), player.sex);
    // Comes after the name, the badge and the fashion icon are set, since the places in the row
    // depend on them.
    Find<Table>("offset/Info")->LayOutNow();

    // The other one may end or begin the friendship meanwhile; the button does what it says all the same.
    const bool isFriend = ChatRoleInfoLogic::Instance().IsFriend();
    Find<Label>("offset/FriendButton/Label")->SetText(Text(isFriend ? TextKey::RemoveFriend : TextKey::AddFriend));
    // Bound together with the label from the same isFriend, so that the two can't disagree.
    CloseThen("offset/FriendButton", isFriend ? &ChatRoleInfoLogic::RemoveFriend : &ChatRoleInfoLogic::AddFriend);
}

void UIChatRoleInfoView::ShowGroup()
{
    const ChatRoleInfoLogic& card = ChatRoleInfoLogic::Instance();
    const std::string& name = card.infoData().groupName;
    Find("offset/Group")->SetActive(!card.infoData().groupNotShow);
    // A player without a group gets the word for "none".
    Find<Label>("offset/Group/Name")->SetText(name.empty() ? "无" : Label::Escape(name));
    GameUtil::GrayBtn(Find<Button>("offset/JoinButton"), card.GrayJoinGroupBtn());
    if (card.infoData().groupNotShow)
    {
        // With the group kept hidden, a click neither closes the card nor tries to join.
        OnClick("offset/JoinButton", [] {});
    }
    else
    {
        CloseThen("offset/JoinButton", &ChatRoleInfoLogic::JoinGroup);
    }
}

void UIChatRoleInfoView::AskForPraise()
{
    // Clears the previous player's number, which would otherwise stand there until the answer
    // comes.
    ShowPraise(0);
    // A copy, because infoData may describe somebody else by the time the answer arrives.
    const std::string player = ChatRoleInfoLogic::Instance().infoData().userId;
    NetMsg_Praise::SendGetPraiseDataMsg(player,
                                        [self = Ref(this), player](const PraiseService::GetPraiseRspMsg& praise)
                                        {
                                            // A late answer for a player shown earlier is dropped.
                                            if (self && ChatRoleInfoLogic::Instance().infoData().userId == player)
                                            {
                                                self->ShowPraise(praise.praisenum());
                                            }
                                        });
}

// Keeps the number as well as showing it, since the like button adds to it.
void UIChatRoleInfoView::ShowPraise(int32_t count)
{
    popularity = count;
    Find<Label>("offset/Popularity")->SetText(std::to_string(count));
}
