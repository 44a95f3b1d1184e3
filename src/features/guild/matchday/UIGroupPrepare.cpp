/*
 * Runs the main screen of the meeting ground: both guilds and their scores, the stage, the time
 * left and the buttons into the fights. Showing it brings up the scene, fills the screen and
 * starts a timer of one second; hiding it stops the timer and takes the effects away. UpdateView
 * runs on showing and on each BaseInfoChange, and leaves the status in m_curEventsStatus, by which
 * the timer and the end-of-day effect decide. The scene is a separate object that may be missing,
 * so it is looked up and tested before each use.
 */
#include "guild/matchday/UIGroupPrepare.h"

#include "chat/ChatTypes.h"
#include "chat/strip/MinChatLogic.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompCountDown.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamInviteMgr.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLeftPanel.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/GroupPrepareViewData.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <tuple>
#include <utility>

COMPONENT_TYPE(UIGroupPrepare) {}

namespace
{

constexpr const char* Timer = "UpdateTime";
constexpr const char* LeftPanel = "offset/LeftPopup/Container";

} // namespace

// --- life

void UIGroupPrepare::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isStartView = true;
}

void UIGroupPrepare::OnBindViewElements()
{
    // Has to be set before the screen is shown, since UpdateView uses the panel unchecked.
    m_leftPanel = Find("offset/LeftPopup/Container/RankPanel")->GetOrAdd<GroupPrepareLeftPanel>();
    m_leftPanel->Init();
    // The button doesn't close the screen by itself; leaving goes through GroupPrepareLogic, as it
    // does when UpdateTime sends the player away.
    UIUtility::SetClick(*FindNamed("BtnClose"), {}, [] { GroupPrepareLogic::Instance().SendLeavePrepareArea(); });
    OnClick("offset/LeftPopup/Container/BtnLeft", [this] { ShowLeftPanel(!m_showingLeftPanel); });
    OnClick("offset/BtnRule", [] { GCompRuleLogic::ShowView(GCompRuleViewType::MainRule); });
    OnClick("offset/BtnRank",
            []
            {
                // Without a latest match there is no ranking to open, and the click does nothing.
                if (const auto match = GCompMatchHolder::Instance().GetMyLatestMatch())
                {
                    GCompPersonalRankLogic::ShowView(match);
                }
            });
    BindFights();
    MinChatLogic::SetBigChatViewScale();
}

/// A button that isn't for the present status tells why.
void UIGroupPrepare::BindFights() const
{
    const auto bind = [this](const char* button, GCompEventsStatus status, TextKey refusal, std::function<void()> enter)
    {
        UIUtility::SetClick(*FindNamed(button), {},
                            [status, refusal, enter = std::move(enter)]
                            {
                                // Read at the moment of the click, not when the button is bound:
                                // binding happens once, while the status changes during the day.
                                // The base info must be there by then.
                                const auto season = GCompHolderVisitor::GetBaseInfoSyn();
                                if (season->eventStatus == status)
                                {
                                    enter();
                                }
                                else
                                {
                                    UIMsgTips::Show(refusal);
                                }
                            });
    };
    using enum GCompEventsStatus;
    bind("BtnCreateTeam", TeamEvents, TextKey::NoTeamsNow, [] { GCompTeamCreationLogic::Instance().ShowView(); });
    bind("BtnRandom", TeamEvents, TextKey::NoRandomMatchNow, GCompEmbattleHelper::EmbattleForRandomMatch);
    bind("BtnFight", PersonalEvents, TextKey::NoPersonalMatchNow, GCompEmbattleHelper::EmbattleForPersonalMatch);
}

/// Whoever comes back from a fight sees what was open before, unless that is over.
void UIGroupPrepare::OnViewFirstStartFinish()
{
    if (IsRoundOver())
    {
        // Both lists are emptied so that screens left from the ended round can't come back, and a
        // wait for its result is dropped with them.
        UIManager::Instance().ClearBackSequence();
        UIManager::Instance().CleanStackViewList();
        GCompMatchingMgr::Instance().WaitingResult = false;
    }
    else
    {
        UIManager::Instance().RecoverShowingViews(GameSceneType::GroupPrepare);
    }
}

void UIGroupPrepare::OnShowView()
{
    // Comes before UpdateView, which may turn the camera gray: the scene ignores that event until
    // InitModels has made its figures.
    ShowScene(true);
    UpdateView();
    // Started after UpdateView, so that the first tick already works with the present status.
    CallRepeatedly(Timer, 0, 1, [this] { UpdateTime(); });
    ListenToEvents();
    MinChatLogic::SetBigChatViewScale();
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3", true);
}

void UIGroupPrepare::OnHideView()
{
    ShowScene(false);
    CancelCalls(Timer);
    // Also gives the camera its colours back. The effect won't return at the next showing, because
    // the winner's id was emptied when it was played.
    HideWinLoseEffect();
    MinChatLogic::ResetBigChatViewScale();
}

void UIGroupPrepare::OnActive()
{
    if (const SceneGroupPrepare* const scene = SceneGroupPrepare::Current())
    {
        scene->SetGroundActive(true);
    }
}

void UIGroupPrepare::OnDeactive()
{
    if (const SceneGroupPrepare* const scene = SceneGroupPrepare::Current())
    {
        scene->SetGroundActive(false);
    }
}

void UIGroupPrepare::ShowScene(bool isShown) const
{
    SceneGroupPrepare* const scene = SceneGroupPrepare::Current();
    if (!scene)
    {
        return;
    }
    scene->ShowOrHideRoot(isShown);
    if (isShown)
    {
        // Hiding switches off the root but keeps the figures, and InitModels ignores a call with
        // the containers it already has, so showing the screen again is cheap.
        scene->InitModels(*FindNamed("NameContainer"), *FindNamed("PopSayContainer"));
    }
}

void UIGroupPrepare::ListenToEvents()
{
    // The registrations go into untilHidden because OnShowView makes them anew each time; any left
    // over would handle the same event twice.
    untilHidden += UIEventMgr::Register(SceneGroupPreparEnum::ShowOrHideSceneRoot,
                                        [this](const ScriptValue& isShown) { ShowScene(isShown.As<bool>()); });
    untilHidden += UIEventMgr::Register(GCompEvent::BaseInfoChange, [this] { UpdateView(); });
    untilHidden += UIEventMgr::Register(SceneGroupPreparEnum::AddPopSayContent,
                                        [](const ScriptValue& said)
                                        {
                                            // The types must be those that the event was raised
                                            // with. The message may be null, and then nothing is
                                            // said.
                                            const auto [who, what] = said.As<std::tuple<std::string, ChatMessage>>();
                                            const SceneGroupPrepare* const scene = SceneGroupPrepare::Current();
                                            if (scene && what)
                                            {
                                                scene->PopSay(who, *what);
                                            }
                                        });
    untilHidden +=
        UIEventMgr::Register(GCompEvent::NewTeamInvite, [] { GCompTeamInviteMgr::Instance().HandleOneInvitation(); });
    untilHidden +=
        UIEventMgr::Register(GCompEvent::PreprareSceneMixRankDataCome, [this] { m_leftPanel->UpdateView(); });
}

// --- what it shows

void UIGroupPrepare::UpdateView()
{
    SetGroupInfo();
    // Without base info the buttons, the stage and the stored status stay as they were.
    if (const auto season = GCompBaseInfoHolder::Instance().GetBaseInfo())
    {
        SetBtnStatus(season->eventStatus);
        SetStageLabel(season->eventStatus);
        m_curEventsStatus = season->eventStatus;
    }
    // Must follow the storing of the status, which decides whether an old effect is taken away.
    SetWinLoseEffect();
    m_leftPanel->UpdateView();
}

void UIGroupPrepare::SetGroupInfo() const
{
    // Without a match of the player's guild both blocks keep what they show.
    if (GCompMatchHolder::Instance().GetMyMatch())
    {
        SetGroup("offset/Message/My", GroupPrepareViewData::Instance().GetMyGroupInfo());
        SetGroup("offset/Message/Enemy", GroupPrepareViewData::Instance().GetEnemyGroupInfo());
    }
}

void UIGroupPrepare::SetGroup(const char* block, const std::shared_ptr<const GCompGroupInfo>& guild) const
{
    SceneObject& object = *Find(block);
    // A guild without an id hides its block, though the texts are still filled in. The pointer
    // itself is used unchecked and must not be null.
    object.SetActive(!guild->groupId.empty());
    UIUtility::SetText(object, "Name", Label::Escape(guild->groupName));
    UIUtility::SetText(object, "Score", FormatText(Text(TextKey::GuildScore), guild->gCompScore));
    UIUtility::Find<Picture>(object, "Group/icon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild->groupIcon));
}

void UIGroupPrepare::SetBtnStatus(GCompEventsStatus status) const
{
    using enum GCompEventsStatus;
    // A button shows gray in the status before its fights, normal during them and not at all
    // otherwise. In Prepare both team buttons are gray and BtnFight is hidden; in Rest only
    // BtnFight is there, gray; in PersonalEvents it is normal.
    const auto show = [this, status](const char* name, GCompEventsStatus before, GCompEventsStatus during)
    {
        auto* const button = FindNamed<Button>(name);
        button->Owner()->SetActive(status == before || status == during);
        GameUtil::GrayBtn(button, status == before);
    };
    show("BtnCreateTeam", Prepare, TeamEvents);
    show("BtnRandom", Prepare, TeamEvents);
    show("BtnFight", Rest, PersonalEvents);
}

void UIGroupPrepare::SetStageLabel(GCompEventsStatus status) const
{
    // Either the picture or the words are visible, never both: a stage without a sprite name falls
    // back to its description.
    const std::string name = GCompUtil::GetStageSpriteName(status);
    Label& label = *Find<Label>("offset/Message/Personal");
    Sprite& sprite = *Find<Sprite>("offset/Message/FightTips");
    label.Owner()->SetActive(name.empty());
    sprite.Owner()->SetActive(!name.empty());
    if (name.empty())
    {
        label.SetText(GCompUtil::GetStageDesc(status));
    }
    else
    {
        sprite.SetSpriteName(name);
        // Follows the change of name, since the size is taken from the sprite that is set.
        sprite.MakePixelPerfect();
    }
}

/// Once a second.
void UIGroupPrepare::UpdateTime()
{
    constexpr int64_t Announced = 10;  // seconds before the fights begin
    constexpr int64_t MostSkipped = 2; // by slow frames
    constexpr int64_t Day = 24 * 60 * 60;

    if (m_curEventsStatus == GCompEventsStatus::Prepare && !GCompMatchHolder::Instance().GetMyMatch())
    {
        // Stopped first, or the tip and the request to leave would be repeated each second until
        // the screen is gone.
        CancelCalls(Timer);
        UIMsgTips::Show(TextKey::NoMatchToday); // his guild lost yesterday
        return GroupPrepareLogic::Instance().SendLeavePrepareArea();
    }
    const int64_t left = GCompUtil::GetStatusLeftSeconds();
    std::string text;
    if (left > 0)
    {
        // Whole days are dropped: 90000 seconds left show as 3600, one hour. With nothing left the
        // label is emptied.
        text = GCompUtil::GetTimeDescHead(m_curEventsStatus) + ": " + TimeUtil::GetCDTime(left % Day);
    }
    Find<Label>("offset/Message/Time")->SetText(text);
    const int64_t end = GCompHolderVisitor::GetBaseInfoSyn()->endTime;
    // True for 10, 9 and 8 seconds left, so a tick that comes late still finds the window. Whoever
    // opens the screen with 5 seconds left gets no countdown.
    const bool isDue = left <= Announced && left >= Announced - MostSkipped;
    // The end time marks what was announced: at 10 it is stored and the countdown opens, at 9 it
    // is the same and nothing happens. A new end time makes the next countdown possible. Outside
    // the window the exchange isn't reached, so the mark isn't used up early.
    const bool isNew = isDue && std::exchange(m_announcedEnd, end) != end;
    if (isNew && m_curEventsStatus == GCompEventsStatus::Prepare)
    {
        GCompCountDownLogic::Instance().ShowView(GCompCountDownViewEffect::CDAndGroupFight);
    }
    else if (isNew && m_curEventsStatus == GCompEventsStatus::Rest)
    {
        GCompCountDownLogic::Instance().ShowView(GCompCountDownViewEffect::CDAndPersonalFight);
    }
    GroupPrepareViewData::Instance().ReqGroupScoreData(
        [view = Ref(this)]
        {
            if (view)
            {
                view->SetGroupInfo();
            }
        });
}

/// The end of the day, once. It stays until the next one is prepared.
void UIGroupPrepare::SetWinLoseEffect()
{
    const std::string winner = GroupPrepareLogic::Instance().WinGroupId();
    if (winner.empty())
    {
        // Other statuses leave a running effect alone, so an update during the evening's rest
        // doesn't cut it off.
        if (m_curEventsStatus == GCompEventsStatus::Prepare || m_curEventsStatus == GCompEventsStatus::TeamEvents)
        {
            HideWinLoseEffect();
        }
        return;
    }
    const bool isWon = winner == UserGroupDataHolder::Instance().GetGroupId();
    if (!isWon)
    {
        UIEventMgr::Raise(SceneGroupPreparEnum::GrayCamera);
    }
    Find(isWon ? "Fx_WinWin" : "Fx_Fail")->SetActive(true);
    UIMsgTips::Show(TextKey::RewardsComeByMail);
    // Emptying the id is what makes this happen once: UpdateView comes again with the next
    // BaseInfoChange and then takes the early return above.
    GroupPrepareLogic::Instance().SetWinGroupId("");
    ShowLeftPanel(true);
}

void UIGroupPrepare::HideWinLoseEffect() const
{
    Find("Fx_WinWin")->SetActive(false);
    Find("Fx_Fail")->SetActive(false);
    // The explicit false matters, as the event without a value turns the camera gray.
    UIEventMgr::Raise(SceneGroupPreparEnum::GrayCamera, false);
}

void UIGroupPrepare::ShowLeftPanel(bool isShown)
{
    // Calls that change nothing don't start the tween, so SetWinLoseEffect can ask for an open
    // panel without knowing whether it already is. The flag also tells BtnLeft which way to go
    // next.
    if (isShown != m_showingLeftPanel)
    {
        m_showingLeftPanel = isShown;
        Find<TweenPosition>(LeftPanel)->Play(isShown);
    }
}
