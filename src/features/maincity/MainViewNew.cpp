/*
 * Runs the main city screen: its buttons, the player's head and numbers, the plates over the role
 * models and the two grids that take turns. Binding creates the helpers for button states, battle
 * tip, red points and plates, and most clicks leave as a "MainViewNewCommand" message that names a
 * handler. Events then call the matching refresh; most subscriptions last until the view is
 * destroyed, one only until it hides. OnShowView() refreshes nearly everything again, as some
 * events are passed over while the city isn't running. The 3D city may be absent, so the refreshes
 * of its models test for it first.
 */
#include "maincity/MainViewNew.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/online/ActivityOnlineGiftMainIcon.h"
#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "fashion/FashionEvents.h"
#include "growth/career/CareerLogic.h"
#include "guild/competition/GCompTypes.h"
#include "guild/competition/GCompUtil.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/AssistantMgr.h"
#include "maincity/BattleBtnTip.h"
#include "maincity/MainCityNew.h"
#include "maincity/MainCityTransformCache.h"
#include "maincity/MainViewButtons.h"
#include "maincity/MainViewNewLogic.h"
#include "maincity/MainViewPlates.h"
#include "maincity/MainViewRedPoints.h"
#include "maincity/UIMainActivityIcon.h"
#include "maincity/UIMainPmd.h"
#include "net/DataSynHelper.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/QVUserHeroGlobalDataHolder.h"
#include "playerdata/UnlockFuncLogic.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RandomBossData.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/notice/UINoticeLogic.h"
#include "social/settings/NetMsg_Setting.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "vip/FirstChargeLogic.h"
#include "welfare/fresher/FrshActDataHolder.h"
#include "welfare/gift/UIDailyGifLogic.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainIcon.h"

using engine::Label;
using engine::Vec3;
using GameFramework::AppFacade;
using SceneObjectExtension::FastVisible;
using UIMainView::AssistantMgr;

COMPONENT_TYPE(MainViewNew) {}

MainViewNew::MainViewNew() = default;
// Defined where the helper classes are complete types, which deleting them through a unique_ptr
// requires.
MainViewNew::~MainViewNew() = default;

// --- making

void MainViewNew::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isStartView = true;
}

void MainViewNew::OnBindViewElements()
{
    GCompUtil::AddComponent(*FindNamed("PART_GroupCompetition"));
    FindNamed("BtnWorldBoss")->GetOrAdd<WBMainIcon>();
    // The click handlers use m_tip, which is made a few lines below. That works because they reach
    // it through the view, and only when a click comes.
    BindButtons();
    ActivityOnlineGiftMainIcon::AddComponent(*FindNamed("Part_OnlineGift"));
    FindCity();

    // Comes before AddListener(), whose handlers call m_buttons.
    m_buttons = std::make_unique<MainViewButtons>(*this);
    m_tip = std::make_unique<BattleBtnTip>(*this);
    AddListener();
    m_redPoints = std::make_unique<MainViewRedPoints>(*this);
    m_plates = std::make_unique<MainViewPlates>(*FindNamed("TitleContainer"));
}

// Searches the scene only while the cache is empty. If there is no city, m_maincity and m_camera3D
// stay unset, and the methods that need them do nothing.
void MainViewNew::FindCity()
{
    if (!MainCityTransformCache::maincityCache)
    {
        MainCityTransformCache::maincityCache = SceneObject::Find("MainCitynew");
    }
    m_city = MainCityTransformCache::maincityCache;
    if (m_city)
    {
        // The city doesn't belong to this view, so a view that is bound later finds the component
        // already there and uses it again.
        m_maincity = m_city->GetOrAdd<MainCityNew>();
        m_maincity->Init();
        m_camera3D = UIUtility::Find<engine::Camera>(*m_city, "ScenesBuilding/CityCamera");
    }
}

void MainViewNew::InitUIView()
{
    m_pmdComponent = std::make_unique<UIMainPmd>(Owner(), Id);
}

// --- buttons

void MainViewNew::Route(const char* button, const char* handler, bool resetsTip)
{
    // The name is copied into a string because BindButtons() passes the characters of a temporary,
    // which is gone long before the first click.
    const auto click = [this, handler = std::string(handler), resetsTip]
    {
        // A click counts as activity and starts the wait for the battle button's tip anew, unless
        // the caller has turned this off.
        if (resetsTip)
        {
            m_tip->ReSetPopupTime();
        }
        AppFacade::Instance().SendMessageCommand("MainViewNewCommand", handler);
    };
    UIUtility::SetClick(*FindNamed(button), {}, click);
}

void MainViewNew::BindButtons()
{
    // Those without a special way: the handler is called like the button.
    for (const char* button : {"BtnBattle",
                               "BtnBackPack",
                               "BtnTaoist",
                               "BtnMagic",
                               "BtnNotice",
                               "BtnSetUp",
                               "BtnFashion",
                               "BtnEmail",
                               "BtnGroup",
                               "BtnFriend",
                               "BtnTask",
                               "BtnRole",
                               "BtnRanking",
                               "BtnSign",
                               "BtnStore",
                               "BtnGamble",
                               "BtnFortuneCat",
                               "BtnLoginReward",
                               "BtnActivity",
                               "BtnSevenDays",
                               "Btn_Strong",
                               "BtnPreferential",
                               "BtnHead",
                               "BtnVip",
                               "BtnExercise",
                               "BtnArena",
                               "BtnFormation",
                               "BtnLimit",
                               "BtnInlay",
                               "BtnRandomBoss",
                               "BtnGroupCompetition",
                               "BtnEveryRecharge",
                               "BtnRechargeReward"})
    {
        // "BtnBattle" becomes "OnClickBtnBattle" and "Btn_Strong" becomes "OnClickBtn_Strong". A
        // button added to the list needs a handler of exactly that name.
        Route(button, (std::string("OnClick") + button).c_str());
    }
    // Listed by itself because its handler's name lacks the underscore that the rule above would
    // keep.
    Route("Btn_Unlock", "OnClickBtnUnlock");
    // This one and the world boss leave the time of the battle tip alone.
    Route("BtnShenGongBao", "OnClickBtnShenGongBao", false);
    Route("BtnWorldBoss", "OnClickBtnWorldBoss", false);

    // For buttons that do something in this view besides, or instead of, sending the command.
    const auto bind = [this](const char* button, std::function<void()> click)
    { UIUtility::SetClick(*FindNamed(button), {}, std::move(click)); };
    bind("BtnSwitch",
         [this]
         {
             m_tip->ReSetPopupTime();
             m_isShowBigGrid = !m_isShowBigGrid;
             ShowBigGrid(m_isShowBigGrid, true);
         });
    bind("BtnFirstRecharge", [this] { OnClickBtnFirstRecharge(); });
    bind("BtnLittleHelper",
         [this]
         {
             m_tip->ReSetPopupTime();
             AppFacade::Instance().SendMessageCommand("MainViewNewCommand", std::string("OnClickBtnLittleHelper"));
             // Comes after the command, so that a tip changed by it is shown at once.
             setAssitantText();
         });
}

// Asks the same question as the picture on the button does in MainViewButtons, so picture and
// click agree: the first charge while it is due, otherwise whatever the command's handler opens.
void MainViewNew::OnClickBtnFirstRecharge()
{
    m_tip->ReSetPopupTime();
    if (UIMainActivityIcon::ActiveRechargeIcon())
    {
        FirstChargeLogic::ShowView();
    }
    else
    {
        AppFacade::Instance().SendMessageCommand("MainViewNewCommand", std::string("OnClickBtnFirstRecharge"));
    }
}

/// The hidden screen follows these too.
void MainViewNew::AddListener()
{
    // The handlers hold a plain pointer to this view, so each registration goes into
    // untilDestroyed and ends with it. A listener added without that could be called after the
    // view is gone.
    const auto listen = [this](EventName event, auto handler)
    { untilDestroyed += UIEventMgr::Register(event, std::move(handler)); };
    const auto refreshButtons = [this] { m_buttons->RefreshButtonShowState(); };

    listen(RandomBossShowEvent::RandomBossShow,
           [this](const ScriptValue& isShown) { m_buttons->ShowRandomBoss(isShown.As<bool>()); });
    listen(FrshActEvents::FinalState, refreshButtons);
    listen(DailyGifEvent::DailyGiftState, refreshButtons);
    // A new level can open features, hence the buttons, and the plates over the models are brought
    // up to date with it.
    listen(PlayerUpdateEvents::PlayerUpgrade,
           [this, refreshButtons]
           {
               refreshButtons();
               RefreshMainViewRoleModels();
           });
    // Activities begin and end at midnight.
    untilDestroyed += DataSynHelper::WhenSynced<ActivityModifyDataHolder>(refreshButtons);
    // Rewards also come while a window lies over the city.
    untilDestroyed += DataSynHelper::WhenSynced<RoleBaseDataHolder, UserGameDataHolder, QVUserHeroGlobalDataHolder>(
        [this] { RefreshHead(); });
    // Changes only what is shown, at once and without a slide. The player's own choice in
    // m_isShowBigGrid stays, and the next OnShowView() goes back to it.
    listen(MainViewNewOpenStateEnum::OpenSmallGrid, [this] { ShowBigGrid(false, false); });
    const auto refreshMainRole = [this]
    {
        if (m_maincity)
        {
            m_maincity->RefreshHeroes(true);
        }
    };
    listen(PlayerUpdateEvents::UpdateModelID, refreshMainRole);
    // A new career may have brought him another magic weapon, too.
    untilDestroyed += CareerLogic::RoleModelChangedNotification().Subscribe(refreshMainRole);
    untilDestroyed += DataSynHelper::WhenSynced<EmbattlePositionDataHolder>(
        [this]
        {
            // Skipping is harmless, since OnShowView() makes the same two calls.
            if (m_maincity && m_maincity->IsRunning()) // else once it is shown again
            {
                m_maincity->RefreshHeroes(false);
                RefreshMainViewRoleModels();
            }
        });
    listen(GCompEvent::BaseInfoChange, refreshButtons);
    listen(PrecisionMarketState::Sell,
           [this](const ScriptValue& isShown) { m_buttons->ShowPreferential(isShown.As<bool>()); });
    listen(NetMsgSettingEvent::HeadInfoChange, [this] { RefreshHead(); });
    listen(NetMsg_RandomBossEvent::CheckRandomBossBtnState, [this] { m_buttons->CheckRandomBossBtnState(); });
    listen(FightUpDataMgr::TitleEvt::Refresh_Title, [this] { RefreshMainViewRoleModels(); });
    listen(WBEvtEnum::ShowIcon, [this] { m_buttons->CheckWorldBossBtnState(); });
    listen(NetMsgSettingEvent::NameChange,
           [this]
           {
               // The name is free text, so it is escaped before the label gets it; RefreshHead()
               // does the same.
               FindNamed<Label>("LabelName")->SetText(Label::Escape(GameData::MainRole()->Name()));
               RefreshMainViewRoleModels();
           });
    listen(FashionChangedEvent::FashionChanged,
           [this]
           {
               if (m_maincity && m_maincity->IsRunning()) // else once it is shown again
               {
                   m_maincity->FashionHaveChanged();
               }
           });
    untilDestroyed += AssistanceDataHolder::IDStream().Subscribe([this] { setAssitantText(); });
    untilDestroyed += engine::App::OnWindowSizeChanged(
        [this] { CallLater(0, [this] { RefreshMainViewRoleModels(); }); }); // the cameras follow first
}

// --- showing

void MainViewNew::OnShowView()
{
    // The city comes first, then its heroes, then the plates, because the plates are made from
    // what m_maincity holds at that moment.
    FastVisible(m_city.Get(), true);
    RegisterMessage("PmdMessage");
    // The remark is chosen before its waiting time starts, so the tip doesn't come up with the one
    // from the last visit.
    m_tip->ReChooseBattleBtnAniCfg();
    m_tip->ReSetPopupTime();
    if (m_maincity)
    {
        m_maincity->RefreshHeroes(false);
    }
    RefreshMainViewRoleModels();
    RefreshHead();
    m_buttons->RefreshButtonShowState();
    // The gift of the first charge is taken in a window above it, and a payment may come late.
    untilHidden += DataSynHelper::WhenSynced<ChargeInfoHolder>(
        [this]
        {
            m_buttons->RefreshButtonShowState();
            SetVipLable();
        });
    // No slide here: the grids simply stand as the player last left them with the switch.
    ShowBigGrid(m_isShowBigGrid, false);
    SetVipLable();
    setAssitantText();
    UnlockFuncLogic::ShowUnlockEffect(FindNamed("Btn_Unlock"), NoticeMainLogic::IsDue());
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
    // RefreshButtonShowState() leaves these two buttons out, so they are asked for separately.
    m_buttons->CheckRandomBossBtnState();
    m_buttons->CheckPreferentialBtnState();
}

void MainViewNew::OnViewFirstStartFinish()
{
    UINoticeLogic::ShowActiWhenFirstTimeIntoMainCity();
    NoticeMainLogic::ShowNoticeInGame();
    UIManager::Instance().RecoverShowingViews(GameSceneType::MainCity);
}

void MainViewNew::OnUpdate()
{
    m_tip->Update();
}

void MainViewNew::OnHideView()
{
    // The city was found in the scene and not among the view's own widgets, so it has to be hidden
    // along with the view by hand.
    FastVisible(m_city.Get(), false);
    m_tip->CancelPopupAnimate();
    UnlockFuncLogic::HideUnlockEffect();
}

// --- who the player is

void MainViewNew::RefreshHead()
{
    // Reads everything from the player's data each time, so it can be called for any change,
    // however small.
    const tagPlayerData& player = *GameData::MainRole();
    GameUtil::LoadIconFromHeadCfg(FindNamed("HeadPic"), player.HeadImage());
    FindNamed<Label>("LabelName")->SetText(Label::Escape(player.Name()));
    FindNamed<Label>("LabelLevel")->SetText(std::to_string(player.Level()));
    // Without a frame of his own the picture that is already there stays.
    if (!player.HeadFrame().empty())
    {
        SpriteUtil::SetHeadFrameImage(FindNamed<Sprite>("HeadBox"), player.HeadFrame());
    }
    // Turned into float before the division, as whole numbers would give 0 until the level is
    // full: 150 of 600 fills the bar to 0.25. Where nothing is needed the bar is empty, which also
    // avoids dividing by zero.
    const auto needed = static_cast<float>(player.UpgradeExp());
    FindNamed<engine::ProgressBar>("SliderExpProgress")
        ->SetValue(needed > 0 ? static_cast<float>(player.Exp()) / needed : 0);
    // Until the hero data has arrived the number on the label is left alone.
    if (const auto heroes = QVUserHeroGlobalDataHolder::Instance().Get())
    {
        FindNamed<Label>("LabelFightingNum")->SetText(std::to_string(heroes->fightingTeam));
    }
}

void MainViewNew::RefreshMainViewRoleModels()
{
    // The plates need the models as well as the camera that sees them, so without either nothing
    // is changed.
    if (m_maincity && m_camera3D)
    {
        m_plates->RefreshMainViewRoleModels(*m_maincity, *m_camera3D);
    }
}

void MainViewNew::SetVipLable()
{
    UIUtility::Find<Label>(*FindNamed("BtnVip"), "Label")->SetText(std::to_string(GameData::MainRole()->Vip()));
}

void MainViewNew::setAssitantText()
{
    const std::string tip = AssistantMgr::CurrentFuncTip();
    // An empty tip hides the whole helper, not just its text.
    FindNamed("PART_LittleHelper")->SetActive(!tip.empty());
    FindNamed<Label>("Promat")->SetText(tip);
}

void MainViewNew::OnMessage(const GameFramework::Message& message)
{
    // Messages can come before InitUIView() has made the component; these are dropped. The body
    // must hold a UIMainPmd::Message.
    if (message.Name == "PmdMessage" && m_pmdComponent)
    {
        m_pmdComponent->addItem(message.Body.As<UIMainPmd::Message>());
    }
}

// --- the grids

void MainViewNew::ShowBigGrid(bool bigGrid, bool animate)
{
    // Set first, because both ways below read it as the state to reach. It is what is shown now,
    // while m_isShowBigGrid is what the switch was last set to.
    m_isBigGridShown = bigGrid;
    if (animate)
    {
        SlideGrids();
    }
    else
    {
        PlaceGrids();
    }
}

namespace
{

/// A part that moves along one axis as the grids change.
struct Slide
{
    const char* name;
    int axis; // 0 for x, 1 for y
    // Local coordinate on that axis while the big grid is the one shown; the next field is the
    // same for the small grid.
    float withBigGrid;
    float withSmallGrid;
    // Tells in which of the two states the part is active once everything has come to rest.
    bool isSeenWithBigGrid;
};
// BigGrid rests at y 0 and leaves to -120, while SmallGridContainer comes from -175 to 0. TopGrid
// goes sideways, from x 0 to 95.
constexpr Slide Slides[] = {
    {"BigGrid", 1, 0, -120, true},
    {"TopGrid", 0, 0, 95, true},
    {"SmallGridContainer", 1, -175, 0, false},
};
constexpr float SwitchAngle = -90; // of the switch beside the small grid

// Changes one axis of the copy and keeps the others: BigGrid at (10, 0, 0) gets (10, -120, 0) for
// the small grid.
Vec3 PlaceOf(const Slide& part, Vec3 present, bool isBigGridShown)
{
    present[part.axis] = isBigGridShown ? part.withBigGrid : part.withSmallGrid;
    return present;
}

} // namespace

// Puts everything into its final state, either directly or at the end of a slide. It can be
// repeated without harm, as the places come from the table and not from where the parts are.
void MainViewNew::PlaceGrids()
{
    for (const Slide& part : Slides)
    {
        SceneObject& object = *FindNamed(part.name);
        // A tween still running would move the part away again from the place set on the next
        // line.
        FindNamed<TweenPosition>(part.name)->SetEnabled(false);
        object.SetLocalPosition(PlaceOf(part, object.LocalPosition(), m_isBigGridShown));
        // True when both flags agree, so SmallGridContainer, whose flag is false, is active just
        // when the big grid isn't shown.
        object.SetActive(part.isSeenWithBigGrid == m_isBigGridShown);
    }
    SceneObject& button = *FindNamed("BtnSwitch");
    FindNamed<engine::TweenRotation>("BtnSwitch")->SetEnabled(false);
    const Vec3 angles = button.LocalAngles();
    button.SetLocalAngles({angles.x, angles.y, m_isBigGridShown ? 0 : SwitchAngle});
}

// Moves all parts at the same time and leaves the clearing up to PlaceGrids().
void MainViewNew::SlideGrids()
{
    constexpr float Seconds = 0.3f;
    for (const Slide& part : Slides)
    {
        SceneObject& object = *FindNamed(part.name);
        // Parts that are leaving must be active too, or they would vanish before they have moved;
        // PlaceGrids() hides them afterwards.
        object.SetActive(true);
        auto* const tween = FindNamed<TweenPosition>(part.name);
        // The start is the resting place of the other state and not the present one, so a switch
        // in the middle of a slide begins from the full distance.
        tween->from = PlaceOf(part, object.LocalPosition(), !m_isBigGridShown);
        tween->to = PlaceOf(part, object.LocalPosition(), m_isBigGridShown);
        tween->duration = Seconds;
        UITweenerExtension::playTween(tween);
    }
    auto* const turn = FindNamed<engine::TweenRotation>("BtnSwitch");
    const Vec3 angles = turn->Owner()->LocalAngles();
    // The switch turns from -90 to 0 degrees as the big grid comes, and back as it goes.
    turn->from = {angles.x, angles.y, m_isBigGridShown ? SwitchAngle : 0};
    turn->to = {angles.x, angles.y, m_isBigGridShown ? 0 : SwitchAngle};
    turn->duration = Seconds;
    // Removes what an earlier slide has left, so that the end of this turn calls PlaceGrids() once
    // and not several times.
    turn->onFinished.Clear();
    // Hung on the turn alone, which is enough because all the tweens take the same time.
    // PlaceGrids() reads the state only then, so it settles on the one asked for last.
    turn->onFinished.Add([this] { PlaceGrids(); }, true);
    UITweenerExtension::playTween(turn);
}
