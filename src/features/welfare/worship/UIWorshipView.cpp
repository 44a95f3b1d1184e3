/*
 * Fills and animates the worship popup: the card of the player to be worshipped, the reward, and a
 * drawer with a list. Showing it closes the drawer, takes the right to worship from
 * UIWorshipDataMgr and redraws by UpdateWorshipState, which is public so that the same redraw can
 * be asked for from outside. The player's record is fetched from UIWorshipDataMgr when needed and
 * not kept, while the career given at opening serves the list alone. isCanWorship decides both how
 * the button looks and what a tap on it does.
 */
#include "welfare/worship/UIWorshipView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/PropertyTweens.h"
#include "fashion/FashionHelperExt.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "social/friends/NetMsg_OtherRoleInfo.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipLogic.h"
#include "welfare/worship/UIWorshipMainList.h"
#include "welfare/worship/WorshipRewardCfg.h"

COMPONENT_TYPE(UIWorshipView) {}

void UIWorshipView::OnBindViewElements()
{
    OnClick("offset/MainInfo/BtnClose", [this] { Close(); });
    OnClick("offset/MainInfo/Other/WorshipButton", [this] { Worship(); });
    OnClick("offset/MainInfo/WorshipInfoButton", [this] { SetOpen(!open); });
    OnClick("offset/MainInfo/RankingButton",
            []
            {
                // Looked up at the tap and not when the button is bound, so it is the player known
                // by then. Without one the tap does nothing.
                if (const auto player = UIWorshipDataMgr::Instance().GetWorshipInfo())
                {
                    NetMsg_OtherRoleInfo::SendOtherUserInfoRequest(player->userid());
                }
            });
}

void UIWorshipView::InitData(const ViewData& data)
{
    careerType = Read<Data>(data);
}

void UIWorshipView::OnShowView()
{
    // Brings the flag, the arrow and both panels into one state before the data is drawn.
    SetOpen(false);
    UpdateWorshipState(UIWorshipDataMgr::Instance().canWorship());
}

void UIWorshipView::Worship() const
{
    if (isCanWorship)
    {
        UIWorshipLogic::StarWorship();
    }
    else
    {
        UIMsgTips::Show(TextKey::WorshippedToday);
    }
}

void UIWorshipView::UpdateWorshipState(bool canWorship)
{
    // Set before the redraw, since ShowReward greys the button by it. It changes even if there is
    // no record to draw.
    isCanWorship = canWorship;
    if (const auto player = UIWorshipDataMgr::Instance().GetWorshipInfo())
    {
        SetWorshipData(*player);
        ShowReward();
        UpdateList();
    }
}

void UIWorshipView::SetWorshipData(const WorshipService::WorshipInfo& player) const
{
    SceneObject& info = *Find("offset/MainInfo");
    SpriteUtil::SetHeadFrameImage(UIUtility::Find<Sprite>(info, "Head/qualityPane"), player.headframe());
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(info, "Head/icon/icon"), player.imageid());
    UIUtility::SetText(info, "PlayerLevel", std::to_string(player.level()));
    auto* const name = UIUtility::Find<Label>(info, "PlayerLevel/PlayerName");
    name->SetText(Label::Escape(player.username()));
    const FashionUsed fashion(player.fashionusage());
    // The icon stands at the name's right edge: a name at x 20 that is 90 wide puts it at 110. The
    // text has to be set before, or the width would be that of the former name.
    FashionHelperExt::SetUserFashionIcon(UIUtility::Find(info, "PlayerLevel/Sprite"), &fashion,
                                         static_cast<eSex>(player.sex()),
                                         name->Owner()->LocalPosition().x + name->Layout().size.x);
    UIUtility::SetText(info, "FightingLabel/FightingValue", std::to_string(player.fightingall()));
}

void UIWorshipView::ShowReward() const
{
    SceneObject& info = *Find("offset/MainInfo");
    UIUtility::Find(info, "OneSelf")->SetActive(false);
    SceneObject& other = *UIUtility::Find(info, "Other");
    other.SetActive(true);
    // Without a row the icon and the amount stay as they were, but the button is still updated.
    if (const auto reward = WorshipRewardCfgHelper::Instance().GetCfg(WorshipRewardCfg::Worshippers))
    {
        GameUtil::SetAtlas(
            UIUtility::Find(other, "Reward/RewardIcon"),
            SpriteUtil::GetSpecialItemImagePath(std::to_string(static_cast<int32_t>(reward->rewardType))));
        UIUtility::SetText(other, "Reward/RewardValue", std::to_string(reward->Amount()));
    }
    GameUtil::GrayBtn(UIUtility::Find<Button>(other, "WorshipButton"), !isCanWorship);
}

void UIWorshipView::UpdateList() const
{
    // A hidden view skips the list; OnShowView comes through here again.
    if (SceneObjectExtension::IsTruelyActive(Owner()))
    {
        UIWorshipMainList::UpdateList(Find("offset/InfoList"), careerType);
    }
}

void UIWorshipView::SetOpen(bool isOpen)
{
    constexpr float Seconds = 0.2f;
    open = isOpen;
    Find<Sprite>("offset/MainInfo/WorshipInfoButton/JianTou")->SetMirror(isOpen, !isOpen);
    SceneObject& list = *Find("offset/InfoList");
    // Open, the card rises to 145 and the list sinks to -130; closed, they return to 0 and 24.
    TweenPosition::Begin(*Find("offset/MainInfo"), Seconds, {0, isOpen ? 145 : 0, 0});
    TweenPosition::Begin(list, Seconds, {0, isOpen ? -130 : 24, 0});
    TweenAlpha::Begin(list, Seconds, isOpen ? 1 : 0);
    UITweenerExtension::playTween(Find<TweenScale>("offset"));
    list.SetActive(isOpen);
}
