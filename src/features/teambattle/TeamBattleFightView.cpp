/*
 * Shows a team fight while it runs: the member and the monster team now fighting in front, up to
 * two others of each side beside them. TeamBattleFightLogic opens it and passes the one
 * TeamBattleBattleViewData, from which UpdateView fills both sides. Battle events write deaths
 * into the same record, so they appear at the next UpdateView. Clicking a member opens a friend
 * button, whose state comes from heroPos, friendsInfo and heroInviteState.
 */
#include "teambattle/TeamBattleFightView.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "campaign/CopyCfg.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/GameData.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleBattleViewData.h"
#include "teambattle/TeamBattleModulesData.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <optional>

COMPONENT_TYPE(TeamBattleFightView) {}

namespace
{

// Place 0 is the member who is fighting, the others wait beside him. IconNames runs parallel to
// this table because the icon of place 0 is spelt differently; both are indexed up to Members, so
// all three must change together.
constexpr const char* MemberPaths[] = {"Round/Red/Head", "Round/Red/OurTeam/one", "Round/Red/OurTeam/two"};
constexpr const char* IconNames[] = {"/icon", "/Icon", "/Icon"};
constexpr const char* OtherNames[] = {"one", "two"};

std::string LevelText(int32_t level)
{
    return "Lv." + std::to_string(level);
}

} // namespace

TeamBattleFightView* TeamBattleFightView::ShowView()
{
    return UIManager::Instance().ShowView<TeamBattleFightView>();
}

void TeamBattleFightView::OnBindViewElements()
{
    BattleScreen::OnBindViewElements();
    OnClick("Round/pause", [] { BattleViewUtil::ShowBattlePauseView(); });
    for (size_t i = 0; i < Members; ++i)
    {
        const std::string member = MemberPaths[i];
        OnClick(member + IconNames[i], [this, i] { Select(i); });
        // The id is looked up at the click, not now: heroPos is filled later and changes with the
        // member who fights.
        OnClick(member + "/friendFunc", [this, i] { CheckFriendState(heroPos[i]); });
    }
    // A click beside the members closes the friend button.
    OnClick("Round/blankCollider", [this] { Select(NoMember); });

    BattleEventRegisterControl& events = Battle::Current().events;
    untilDestroyed += events.Register(BattleEvent::MEMBER_DEAD,
                                      [](const ScriptValue& dead)
                                      {
                                          const auto unit = dead.As<engine::Ref<Character>>();
                                          auto& data = TeamBattleBattleViewData::Instance();
                                          // Deaths are only recorded here, by side. A unit that is
                                          // missing or belongs to another camp is ignored.
                                          if (unit && unit->m_playerCamp == ePlayerCamp::Enemy)
                                          {
                                              data.AddDeadEnermy(unit->UUID);
                                          }
                                          else if (unit && unit->m_playerCamp == ePlayerCamp::Me)
                                          {
                                              data.AddDeadSelf(unit->UUID);
                                          }
                                      });
    untilDestroyed += events.Register(BattleEvent::INTERRUPT_BATTLE,
                                      [](const ScriptValue& levelType) { BattleInterrupt(levelType.As<int32_t>()); });
}

void TeamBattleFightView::SetBattleTime(float seconds)
{
    BattleViewUtil::ShowWholeSeconds(*Find<Label>("Round/time_bg/time"), seconds);
}

void TeamBattleFightView::UpdateView(const TeamBattleBattleViewData& info)
{
    const BattleInfo& battle = Battle::Current().info;
    SetBattleTime(static_cast<float>(battle.BattleTime));
    BattleViewUtil::ShowRoundNumber(*Find<Label>("Round/CurrentTimes/Label"), battle.CurrentRound);
    SetSelfRoleInfo(info);
    SetEnermyRoleInfo(info.OpponentArmy());
    SetInviteData();
}

// --- the two sides

void TeamBattleFightView::HideOthers(const std::string& side) const
{
    // Hides the parts of both waiting slots, so that a slot without a team stays empty. It must
    // run before ShowOther, which switches back on what it fills.
    for (const char* const slot : OtherNames)
    {
        for (const char* const part : {"Icon", "Level", "Quality", "CareerIcon", "Death", "Name"})
        {
            Find(side + slot + "/" + part)->SetActive(false);
        }
    }
}

void TeamBattleFightView::ShowOther(const std::string& slot, const std::string& name, int32_t level, bool isDead) const
{
    for (const char* const part : {"/Icon", "/Level", "/Name"})
    {
        Find(slot + part)->SetActive(true);
    }
    // Set either way, since the same slot may show a living team after a dead one. Quality isn't
    // touched here; SetEnermyRoleInfo switches it on for monsters.
    Find(slot + "/Death")->SetActive(isDead);
    Find<Label>(slot + "/Name")->SetText(name);
    Find<Label>(slot + "/Level")->SetText(LevelText(level));
}

void TeamBattleFightView::SetSelfRoleInfo(const TeamBattleBattleViewData& info)
{
    // The button is closed before the ids are emptied, so it can't stay open for a member who
    // moves to another place.
    Select(NoMember);
    std::ranges::fill(heroPos, std::string());
    // The battle counts teams from 1. Team 1 becomes index 0, and a 0 would become -1, which wraps
    // to a huge number and ends at the check below.
    const auto fighting = static_cast<size_t>(Battle::Current().teams.GetOurTeamIndex() - 1);
    if (fighting >= info.OwnerArmy().size())
    {
        return;
    }
    HideOthers("Round/Red/OurTeam/");
    ShowMember(0, info, fighting);
    size_t place = 1;
    // With army 1 of 0, 1, 2 fighting, place 0 shows army 1, place 1 army 0 and place 2 army 2.
    // Further armies find no place and are left out.
    for (size_t i = 0; i < info.OwnerArmy().size() && place < Members; ++i)
    {
        if (i != fighting)
        {
            ShowMember(place++, info, i);
        }
    }
}

void TeamBattleFightView::ShowMember(size_t place, const TeamBattleBattleViewData& info, size_t army)
{
    const auto& [member, userId, isDead] = info.OwnerArmy()[army];
    // An army without player data falls back to a default role, so the name and picture can still
    // be shown.
    const RoleBaseInfo role =
        member->player && member->player->roleBaseInfo ? *member->player->roleBaseInfo : RoleBaseInfo();
    const std::string slot = MemberPaths[place];
    // Players' names are escaped before they reach a label; the monsters' names from the tables
    // are set as they are.
    const std::string name = Label::Escape(member->playerName);
    heroPos[place] = role.id;
    GameUtil::LoadHeadIconByTempID(Find(slot + IconNames[place]), member->playerHeadImage);
    if (place > 0)
    {
        ShowOther(slot, name, role.level, isDead);
        return;
    }
    Find<Label>("Round/Red/name")->SetText(name);
    Find<Label>(slot + "/Name")->SetText(name);
    Find<Label>(slot + "/Level")->SetText(LevelText(role.level));
}

void TeamBattleFightView::SetEnermyRoleInfo(const std::vector<MonsterInfo>& armies)
{
    const std::string side = "Round/blue/";
    // Counted from 1 like the player's teams, with the same wrap for 0.
    const auto fighting = static_cast<size_t>(Battle::Current().waves.GetMonsterTeamIndex() - 1);
    if (fighting >= armies.size())
    {
        return;
    }
    const MonsterInfo& first = armies[fighting];
    Find<Label>(side + "name")->SetText(first.monsterName);
    Find<Label>(side + "Head/Name")->SetText(first.monsterName);
    Find<Label>(side + "Head/Level")->SetText(LevelText(first.monsterLevel));
    GameUtil::LoadHeadIcon(Find(side + "Head/icon"), first.imageName);

    HideOthers(side + "EnemyTeam/");
    size_t place = 0;
    for (size_t i = 0; i < armies.size() && place < std::size(OtherNames); ++i)
    {
        if (i != fighting)
        {
            // The place moves on only for a team that is shown: with team 0 fighting, team 1 takes
            // "one" and team 2 "two".
            const std::string slot = side + "EnemyTeam/" + OtherNames[place++];
            ShowOther(slot, armies[i].monsterName, armies[i].monsterLevel, armies[i].dead);
            GameUtil::LoadHeadIcon(Find(slot + "/Icon"), armies[i].imageName);
            Find(slot + "/Quality")->SetActive(true);
            Find<Sprite>(slot + "/Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(armies[i].qualityId));
        }
    }
}

// --- friendship

void TeamBattleFightView::SetInviteData()
{
    FriendRequestMgr::FetchFriends(
        [view = Ref<TeamBattleFightView>(this)](const std::shared_ptr<FriendService::FriendResponse>& friends)
        {
            if (view)
            {
                // Emptied first, because each UpdateView asks again and the ids would otherwise
                // pile up.
                view->friendsInfo.clear();
                for (const FriendService::FriendInfo& info : friends->list())
                {
                    view->friendsInfo.push_back(info.userid());
                }
            }
        });
}

void TeamBattleFightView::Select(size_t place)
{
    selectIndex = place;
    UpdateFriendState();
}

bool TeamBattleFightView::IsFriend(const std::string& userId) const
{
    return std::ranges::count(friendsInfo, userId) > 0;
}

void TeamBattleFightView::UpdateFriendState() const
{
    for (size_t i = 0; i < Members; ++i)
    {
        // At most one button is visible; NoMember matches no place and hides them all.
        Find(std::string(MemberPaths[i]) + "/friendFunc")->SetActive(i == selectIndex);
    }
    if (selectIndex == NoMember)
    {
        return;
    }
    const std::string& userId = heroPos[selectIndex];
    const std::string button = std::string(MemberPaths[selectIndex]) + "/friendFunc";
    // The player himself and his friends get a grey button. The asked state is checked only for
    // the rest, so a friend's button doesn't say that he was asked.
    const bool isKnown = userId == GameData::GetMainRoleUserIDbyDataHolder() || IsFriend(userId);
    const bool isAsked = !isKnown && heroInviteState.contains(userId);
    GameUtil::GrayBtn(Find<Button>(button), isKnown);
    GameUtil::GraySprite(Find<Sprite>(button + "/Background"), isKnown);
    Find<Label>(button + "/Label")->SetText(Text(isAsked ? TextKey::AlreadyApplied : TextKey::AddFriend));
}

void TeamBattleFightView::CheckFriendState(const std::string& userId)
{
    // Stays empty when a request may be sent. The checks are made again at the click and run in
    // this order, so the player gets one reason at most.
    std::optional<TextKey> refusal;
    if (userId == GameData::GetMainRoleUserIDbyDataHolder())
    {
        refusal = TextKey::CantBefriendYourself;
    }
    else if (IsFriend(userId))
    {
        refusal = TextKey::AlreadyFriends;
    }
    else if (heroInviteState.contains(userId))
    {
        refusal = TextKey::FriendshipAlreadyAsked;
    }
    else
    {
        // Marked before the robot check, so a robot who was refused also counts as asked at the
        // next click.
        heroInviteState[userId] = true;
        refusal =
            TBTeamItemHolder::Instance().CheckRobot(userId) ? std::optional(TextKey::CantBefriendPlayer) : std::nullopt;
    }
    if (refusal)
    {
        UIMsgTips::Show(*refusal);
    }
    else
    {
        FriendRequestMgr::AddFriend(userId);
    }
    // Closes the button after a refusal as well as after a request; the next click on the member
    // draws its new state.
    Select(NoMember);
}

// --- leaving it

void TeamBattleFightView::BattleInterrupt(int32_t levelType)
{
    // The event carries the type of the level, and only a team battle is reported to the team's
    // server messages, as not won.
    if (levelType != CopyType::COPY_TEAM_BATTLE)
    {
        return;
    }
    NetMsg_TeamBatlle::ReportFight(false);
}

// --- the mode's side

TeamBattleFightView* TeamBattleFightLogic::ShowView()
{
    (void)SCRIPT_REPLACED("TeamBattleFightLogic", "ShowView"); // the screen is shown all the same
    TeamBattleFightView* const view = TeamBattleFightView::ShowView();
    TeamBattleBattleViewData& data = TeamBattleBattleViewData::Instance();
    // The pointer owns nothing, as the record is a singleton that must outlive it.
    SetBatteViewData({std::shared_ptr<void>(), &data}); // a script may want to know
    if (view)
    {
        view->UpdateView(data);
    }
    return view;
}

void TeamBattleFightLogic::SetBatteViewData(const std::shared_ptr<TeamBattleBattleViewData>& info)
{
    SCRIPT_OVERRIDE("TeamBattleFightLogic", "SetBatteViewData", info);
    // Nothing to keep: there is one such record, which the screen reads when it opens.
}
