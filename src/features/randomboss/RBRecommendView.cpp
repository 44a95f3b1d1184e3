/*
 * Draws the invitation window from RBRecommendLogic and passes the clicks back to it. The window
 * keeps no ticks or times itself: a click changes the logic, which then calls Refresh, and the
 * rows and the countdown are set anew. When the countdown ends it reports to
 * RBRecommendLogic::CountDownEnd, which leads to Refresh again.
 */
#include "randomboss/RBRecommendView.h"

#include "activity/centre/ActivityTimeCD.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "randomboss/RBRecommendLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(RBRecommendView) {}
COMPONENT_TYPE(RBPartRecommendItem) {}

void RBRecommendView::OnBindViewElements()
{
    // Turns a method of the logic into a click handler. The instance is looked up at the click.
    const auto call = [](void (RBRecommendLogic::*action)())
    { return [action] { (RBRecommendLogic::Instance().*action)(); }; };
    OnClick("offset/close", [this] { Close(); });
    OnClick("offset/AnNiu/Liebiao", call(&RBRecommendLogic::OnClickFriendEvent));
    OnClick("offset/AnNiu/Suipian", call(&RBRecommendLogic::OnClickGroupEvent));
    OnClick("offset/Right", call(&RBRecommendLogic::OnClickInviteAllMemberEvent));
    OnClick("offset/Sent", call(&RBRecommendLogic::OnClickInviteBtnEvent));
}

void RBRecommendView::Refresh()
{
    const RBRecommendLogic& logic = RBRecommendLogic::Instance();
    // Read once and handed to the rows, so that their ticks go to the list they were drawn from.
    const bool isFriends = logic.IsFriendInvite();
    Find<Toggle>(isFriends ? "offset/AnNiu/Liebiao" : "offset/AnNiu/Suipian")->SetValue(true);
    Find<Label>("offset/Right/Frends")->SetText(Text(TextKey::ChooseAll));
    Find("offset/Right/Sprite")->SetActive(logic.IsAllInvited());
    ShowCountDown(logic.NextInvitRemain());
    Find("offset/Nobody")->SetActive(logic.People().empty());
    Find<Label>("offset/Nobody")->SetText(Text(logic.NobodyKey()));
    UITableExtension::UpdateContainer<RBPartRecommendItem>(
        Find<Grid>("offset/Scroll View/Grid"), logic.People(),
        UIPoolManager::Instance().GetUITemplate(RBPartRecommendItem::Path, Id),
        [isFriends](const Invitee& person, const RBPartRecommendItem& row, int32_t index)
        {
            row.Owner()->SetName("Part_YaoQingZhuZhan_" + std::to_string(index));
            row.ShowItem(person, isFriends);
        },
        true);
}

void RBRecommendView::ShowCountDown(int32_t seconds)
{
    auto* const label = Find<Label>("offset/countdown");
    // Without a wait no count writes to the label, so the text of an earlier one has to go first.
    label->SetText({});
    // This follows the same wait that OnClickInviteBtnEvent checks again at the click.
    GameUtil::GrayBtn(Find<Button>("offset/Sent"), seconds > 0);
    const auto show = [label](int32_t left)
    { label->SetText(TimeUtil::GetCDTime(left + 1, TimeUtil::eCDTime::Short)); };
    // Down to 1, then it is over. Without any seconds this only ends the count before.
    label->Owner()->GetOrAdd<ActivityTimeCD>()->ResetCDTime(seconds - 1, show, RBRecommendLogic::CountDownEnd);
}

void RBPartRecommendItem::ShowItem(const Invitee& person, bool isFriend) const
{
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(*Owner(), "Left/head/icon"), person.headImage);
    SpriteUtil::SetHeadFrameImage(UIUtility::Find<engine::Sprite>(*Owner(), "Left/head/Kuang"), person.headbox);
    UIUtility::SetText(*Owner(), "Left/head/Name", Text(TextKey::Player) + engine::Label::Escape(person.name));
    UIUtility::SetText(*Owner(), "Left/head/Kuang/Label", Text(TextKey::Level) + std::to_string(person.level));
    UIUtility::Find(*Owner(), "Right/Sprite")->SetActive(person.isInvited);
    // Both functions have the same signature, so one handler serves either list.
    const auto tick = isFriend ? RBRecommendLogic::UpdateFriendState : RBRecommendLogic::UpdateGroupMemberState;
    // The id is copied, as the person belongs to a list that is replaced when the window is opened
    // for another boss.
    UIUtility::SetClick(*Owner(), "Right", [tick, id = person.userId] { tick(id); });
}
