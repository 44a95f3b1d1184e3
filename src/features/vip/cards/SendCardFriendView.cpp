/*
 * Lists the player's friends with two gift buttons each. InitData takes the friend list handed
 * over by SendCardFriendLogic and has one row filled for each entry; ShowItem joins the friend's
 * data with his record in FriendMonthCardInfoHolder. The clicks go back to SendCardFriendLogic,
 * which checks the limit again and buys.
 */
#include "vip/cards/SendCardFriendView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "vip/cards/FriendMonthCardInfo.h"
#include "vip/cards/SendCardFriendLogic.h"

COMPONENT_TYPE(SendCardFriendView) {}
COMPONENT_TYPE(SendCardFriendPartItem) {}

void SendCardFriendView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}

void SendCardFriendView::InitData(const ViewData& data)
{
    constexpr const char* Row = "Assets/Prefab/UI/MainCity/Vip/Part_GiveMonthCardItem.prefab";
    const Data friends = Read<Data>(data);
    // Without a list the window keeps what it has, and not even the "no friends" sign is touched.
    if (!friends)
    {
        return;
    }
    Find("offset/NoFriends")->SetActive(friends->list().empty());
    UITableExtension::UpdateContainer<SendCardFriendPartItem>(
        Find<Grid>("offset/Scroll View/Grid"), friends->list(), UIPoolManager::Instance().GetUITemplate(Row, Id),
        [](const FriendService::FriendInfo& info, SendCardFriendPartItem& row) { row.ShowItem(info); }, true);
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void SendCardFriendPartItem::ShowItem(const FriendService::FriendInfo& info)
{
    using engine::Button;
    using engine::Label;
    using UIUtility::Find;

    engine::SceneObject& row = *Owner();
    GameUtil::LoadHeadIconByTempID(Find(row, "Head/Icon"), info.headimage());
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(row, "Head/Frame"), info.headbox());
    // The name is a player's own text, so it is escaped to keep the label from reading parts of it
    // as markup.
    Find<Label>(row, "Head/Name")->SetText(Text(TextKey::Player) + Label::Escape(info.username()));
    Find<Label>(row, "Head/Level")->SetText(Text(TextKey::Level) + std::to_string(info.level()));

    const auto cards = FriendMonthCardInfoHolder::Instance().GetCardInfoByUserID(info.userid());
    // No record means neither limit is reached, so both buttons keep their colour.
    GameUtil::GrayBtn(Find<Button>(row, "BtnGive"), cards && cards->isMonthCardMax);
    GameUtil::GrayBtn(Find<Button>(row, "BtnGiveExtreme"), cards && cards->isEternalCardMax);
    // The id is copied into the handler, since info is only a reference and the click comes long
    // after this call.
    UIUtility::SetClick(row, "BtnGive", [id = info.userid()] { SendCardFriendLogic::Instance().BuyMonthCard(id); });
    UIUtility::SetClick(row, "BtnGiveExtreme",
                        [id = info.userid()] { SendCardFriendLogic::Instance().BuyExtrCard(id); });
}
