/*
 * Plays the win screen as a timed sequence. UpdateView fills the members' cells at once but hides
 * them; after three seconds the background grows, then the list appears, and half a second later
 * come the rewards and the button that leads on. The data comes from TeamBattleWinLogic. A cell's
 * place in the grid is the member's place in the logic's list, and both the clicks and
 * UpdateFriendState rely on that.
 */
#include "teambattle/TeamBattleWinView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "items/widgets/PartItemIcon.h"
#include "lineup/ArmyInfo.h"
#include "teambattle/TeamBattleWinLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(TeamBattleWinView) {}

namespace
{

// The army, its player and his base info must be set, as they are read without a check.
void ShowMember(const TeamBattleArmyWinDetail& member, engine::SceneObject& cell)
{
    const RoleBaseInfo& role = *member.curArmy->player->roleBaseInfo;
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(cell, "Icon"), member.curArmy->playerHeadImage);
    UIUtility::Find<engine::Sprite>(cell, "CareerIcon")->SetSpriteName(SpriteUtil::GetHeroJob(role.careerType));
    UIUtility::SetText(cell, "Level", Text(TextKey::Level) + std::to_string(role.level));
    UIUtility::SetText(cell, "detail/name", engine::Label::Escape(member.curArmy->playerName));
    UIUtility::SetText(cell, "detail/hurtValue", Text(TextKey::DamageDealt) + std::to_string(member.hurtValue));
}

} // namespace

void TeamBattleWinView::ShowView()
{
    UIManager::Instance().OpenView<TeamBattleWinView>([](TeamBattleWinView& view) { view.UpdateView(); });
}

void TeamBattleWinView::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [] {}; // the next button leads on
}

void TeamBattleWinView::OnBindViewElements()
{
    OnClick("Win/ToIndex", TeamBattleWinLogic::OnHideViewEvent);
}

void TeamBattleWinView::UpdateView()
{
    constexpr float UntilGround = 3; // seconds
    constexpr float UntilRewards = 0.5f;

    ShowMembers();
    // Hidden on each update, because an earlier run leaves them visible.
    for (const char* const later : {"Win/HeroList", "Win/ToIndex", "Win/bg_Hero"})
    {
        Find(later)->SetActive(false);
    }
    Find("Win/ZhuangShi")->SetActive(true);
    // Drops steps that still wait from an earlier update; they would show the list or the rewards
    // too early.
    CancelAllCalls();
    CallLater(UntilGround,
              [this]
              {
                  auto* const growth = Find<TweenScale>("Win/bg_Hero");
                  // Hidden above, so without this the growth would play unseen.
                  growth->Owner()->SetActive(true);
                  // Set before the tween starts, so that its end finds the handler in place.
                  growth->onFinished.Set(
                      [this]
                      {
                          Find("Win/HeroList")->SetActive(true);
                          CallLater(UntilRewards, [this] { ShowReward(); });
                      });
                  UITweenerExtension::playTween(growth);
              });
}

void TeamBattleWinView::ShowMembers() const
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("Win/HeroList"), TeamBattleWinLogic::Instance().OwnerArmy(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/TeamBattle/Part_TeamWin.prefab", Id),
        [](const TeamBattleArmyWinDetail& member, const Widget& cell, int32_t place)
        {
            cell.Owner()->SetName("Part_TeamWin_" + std::to_string(place));
            ShowMember(member, *cell.Owner());
            // The click keeps the place, counted from 0, and not the member, so it acts on
            // whatever the logic's list holds there at that time.
            UIUtility::SetClick(*cell.Owner(), "friendFunc",
                                [place] { TeamBattleWinLogic::Instance().ClickAddBtn(static_cast<size_t>(place)); });
        },
        true);
    // Needs the cells that were just made, since it walks the grid's children.
    UpdateFriendState();
}

void TeamBattleWinView::UpdateFriendState() const
{
    // Expects a child for each member, in the same order; if the logic's list is rebuilt,
    // ShowMembers must run before this.
    int32_t place = 0;
    for (const TeamBattleArmyWinDetail& member : TeamBattleWinLogic::Instance().OwnerArmy())
    {
        SceneObject& cell = *Find("Win/HeroList")->Child(place++);
        // Being the player or a friend outweighs a request, so a friend who was asked earlier gets
        // a grey button that still reads AddFriend, not AlreadyApplied.
        const bool isAsked = !member.isMe && !member.isFriend && member.isInvite;
        const bool isGrey = isAsked || member.isMe || member.isFriend;
        GameUtil::GrayBtn(UIUtility::Find<Button>(cell, "friendFunc"), isGrey);
        GameUtil::GraySprite(UIUtility::Find<Sprite>(cell, "friendFunc/Background"), isGrey);
        UIUtility::SetText(cell, "friendFunc/Label", Text(isAsked ? TextKey::AlreadyApplied : TextKey::AddFriend));
    }
}

void TeamBattleWinView::ShowReward() const
{
    auto* const grid = Find<Grid>("Win/ScrollViewCenter/ItemListCenter");
    // Icons from an earlier showing go first, or the new ones would be added behind them.
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    for (const TagItemInfo& reward : TeamBattleWinLogic::Rewards())
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner());
        icon->bPressShowTip = true;
        icon->SetData(reward.itemID, reward.itemNum);
        icon->ShowLightEffect();
    }
    // Once, after the last icon is in, so that the layout covers them all.
    grid->LayOutNow();
    // Comes last: the background's click does nothing, so the player can't go on by this button
    // before the rewards are there.
    Find("Win/ToIndex")->SetActive(true);
}
