/*
 * Runs the main city's screen and ties its widgets to the 3D city behind it. Init3DBackGround
 * loads the city, and InitUIView builds the helper panels on the bound elements and subscribes to
 * the camera. OnShowView and OnActive do nothing until OnViewFirstStartFinish has set
 * m_haveStartFinish. While m_isRunFinished is false, OnUpdate recomputes where titles and bubbles
 * belong on the screen. ViewWillDestroy returns the player statues and releases the panels.
 */
#include "maincity/MainView.h"

#include "activity/fortunecat/FortuneCatLogic.h"
#include "chat/MainChatLogic.h"
#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Tween.h"
#include "fashion/FashionMgr.h"
#include "functional/AsynUITask.h"
#include "guide/GuidanceView.h"
#include "guide/GuideSupporter.h"
#include "maincity/AssistantMgr.h"
#include "maincity/HotPoint.h"
#include "maincity/MainCity.h"
#include "maincity/MainCityHeroMove.h"
#include "maincity/MainCityShaderMgr.h"
#include "maincity/PetModel.h"
#include "maincity/UIMainActionIcon.h"
#include "maincity/UIMainActivityIcon.h"
#include "maincity/UIMainCitySpeak.h"
#include "maincity/UIMainCityTitle.h"
#include "maincity/UIMainHead.h"
#include "maincity/UIMainPlayerMgr.h"
#include "maincity/UIMainSceneSwitch.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"

using engine::Vec3;

namespace UIMainView
{

namespace
{

constexpr const char* Music = "Assets/Audio/Scene/bg_Login.mp3";

/// Missing tweens are passed over.
template <class T>
void Replay(const engine::SceneObject& view, std::string_view path)
{
    if (T* const tween = view.Get<T>(path))
    {
        // Rewound first, because a tween that has reached its end would have nothing left to play.
        tween->ResetToStart();
        tween->PlayForward();
    }
}

/// Where the title of something in the city belongs.
Vec3 TopOf(const engine::SceneObject& object)
{
    // The order is a preference: an object with both markers uses "bindpoint", one with neither
    // falls back to its own position.
    for (const char* marker : {"bindpoint", "upper"})
    {
        if (const engine::SceneObject* const top = object.FindChild(marker))
        {
            return top->Position();
        }
    }
    return object.Position();
}

/// None before the player has a role.
engine::SceneObject* MainRoleModel()
{
    return GameData::IsMainRoleCreated() ? UIMainPlayerMgr::Instance().GetMainRoleModule() : nullptr;
}

} // namespace

COMPONENT_TYPE(MainView) {}

// Defaulted here, where the headers of the helper classes are included: destroying a
// std::unique_ptr needs the complete type.
MainView::MainView() = default;
MainView::~MainView() = default;

MainView* MainView::Show()
{
    return UIManager::Instance().ShowView<MainView>();
}

// --- making

void MainView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isStartView = true;
}

void MainView::OnBindViewElements()
{
    m_mainHead = Find("PART_Head/offset");
    m_battleButton = Find("PART_BattleIcon/offset/Battle");
    m_aniGO = Find("PART_BattleIcon/MainviewNotice");
    m_activityGridObj = Find("PART_ActivityIcon");
    m_systemGridObj = Find("PART_ActionIcon");
    m_cityTitle = Find("PART_CityTitle");
    m_partSwitch = Find("PART_SceneSwitch");
    m_assistantObj = Find("PART_XiaoZhuShou");
    m_dailyGift = Find("PART_ActivityIcon/offset/GridContent/SevenDaysButton");
    m_fortuneCatObj = Find("PART_FortuneCat");

    // The tap is passed on as an event that carries the button; what follows is up to the
    // listeners.
    OnClick("PART_BattleIcon/offset/Battle", [this] { m_battleBtnEvt.Fire(m_battleButton->Get<Button>()); });
    OnClick("PART_XiaoZhuShou/offset/Batton", AssistantMgr::ShowAssitanceView);
}

engine::SceneObject* MainView::Init3DBackGround()
{
    // Kept in a member because InitUIView takes the MainCity component from it. If the load yields
    // nothing, m_city3DUI stays null, and the methods that use it skip their city part.
    m_sceneObj = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Scenes/MainCity.prefab");
    return m_sceneObj.Get();
}

void MainView::InitUIView()
{
    m_mainHeadUI = std::make_unique<UIMainHead>(*m_mainHead);
    m_activityGrid = std::make_unique<UIMainActivityIcon>(*m_activityGridObj);
    // Shares m_activeState with this view, which fires true in OnActive and false in OnDeactive.
    m_systemBtnGrid = std::make_unique<UIMainActionIcon>(*m_systemGridObj, m_activeState);
    m_city3DUI = m_sceneObj ? m_sceneObj->Get<MainCity>() : nullptr;

    m_swithBtnPanel = std::make_unique<UIMainSceneSwitch>(*m_partSwitch);
    // Turns a MainCity method into a button callback. The city is tested at the tap, not here, so
    // a tap without a city does nothing.
    const auto step = [this](void (MainCity::*move)())
    {
        return [this, move]
        {
            if (m_city3DUI)
            {
                (m_city3DUI.Get()->*move)();
            }
        };
    };
    m_swithBtnPanel->SetLeftCallback(step(&MainCity::MoveToLeft));
    m_swithBtnPanel->SetRightCallback(step(&MainCity::MoveToRight));

    // The models enter the city before the positions are taken, since GetAllBuilderScreenPos
    // leaves out types that have no object. Both panels below are built from that map.
    UpdatePlayerModel();
    UpdatePetModel();
    InitStatueList();
    UpdataStatues();
    const auto positions = GetAllBuilderScreenPos();
    m_cityTitlePanel = std::make_unique<UIMainCityTitle>(*m_cityTitle, positions);
    m_speakBubbleView = std::make_unique<UIMainCitySpeak>(*m_cityTitle, positions);
    DestroyAnimation();
    UpdateBubbleTitleUIPos();
    InitFortuneCatButton();

    // Comes after the panels are made: FollowCamera uses m_swithBtnPanel without a check, and the
    // subscription may call it at once.
    untilDestroyed += MainCityCamera::CameraStream().SubscribeAndFire([this](CamState state) { FollowCamera(state); });
    untilDestroyed += UIEventMgr::Register(MainCityEvents::CameraStop,
                                           [](const ScriptValue& stop)
                                           {
                                               const auto [state, toLeft] = stop.As<std::tuple<CamState, bool>>();
                                               MainCityHeroMove& hero = MainCityHeroMove::Instance();
                                               // A hero on his way to a building is not diverted by
                                               // the camera's stop.
                                               if (!hero.IsRunningToBuilder)
                                               {
                                                   hero.RunPlayerGo(toLeft, state, hero.GetStartPos(state, toLeft));
                                               }
                                           });
}

/// The arrows lead on from where it stops; titles and bubbles move with it on the way there.
void MainView::FollowCamera(CamState state)
{
    const bool isAtStop =
        state == CamState::StopAtLeft || state == CamState::StopAtMiddle || state == CamState::StopAtRight;
    m_swithBtnPanel->SceenSwitch(state);
    // The first stop after a move finds the flag false, sets it and places titles and bubbles once
    // more, because OnUpdate no longer does so from then on. A second stop in a row finds it true
    // and changes nothing.
    if (isAtStop && !std::exchange(m_isRunFinished, true))
    {
        UpdateBubbleTitleUIPos();
    }
    else if (!isAtStop)
    {
        StartFrameUpdateHandler();
    }
}

// --- showing

void MainView::OnViewFirstStartFinish()
{
    // Has to be set before the two calls below, which return at once without it. Earlier calls to
    // them had no effect, so the first real showing happens here.
    m_haveStartFinish = true;
    OnShowView();
    OnActive();
    UIManager::Instance().RecoverShowingViews(GameSceneType::MainCity);
    ProcessMainCallbackAction();
}

void MainView::OnShowView()
{
    if (!m_haveStartFinish)
    {
        return;
    }
    // Forgotten so that a later DestroyAnimation does not hand the city a position from an earlier
    // visit.
    m_clickedNpcPos = Vec3(0);
    MainCityHeroMove::Instance().ResetByCamPos();
    UpdateAssistantBtn(AssistantMgr::isAssistantViewVisable());
    UpdateFortuneCatIcon();
    UpdateHeadView();
    PlayAllComponents();
    UpdateBubbles();
    UpdateTitles();
    SoundManager::Instance().PlayBgSound(Music);
}

// Counterpart of OnDeactive, which takes clicks away at once, whereas here they come back after
// the delay in ResumeSwipes.
void MainView::OnActive()
{
    if (!m_haveStartFinish)
    {
        return;
    }
    MainCityShaderMgr::Instance().DeHighLight();
    if (m_city3DUI)
    {
        m_city3DUI->playSound();
        ResumeSwipes();
        m_city3DUI->CheckStoreNPC();
    }
    m_activeState.Fire(true);
    ProcessMainCallbackAction();
    ShowActivityIcons();
}

/// Not at once: what closes above this view is still there.
void MainView::ResumeSwipes()
{
    constexpr float Delay = 0.2f;
    MultiTasks::AsynUITask::Run(this, Delay,
                                [this]
                                {
                                    // Tested when the 0.2 seconds are over, not when they begin,
                                    // as the view may have been locked or a guide may have started
                                    // meanwhile. If one test fails, clicks stay as they are;
                                    // nothing tries again until the next OnActive.
                                    if (!IsLock() && m_city3DUI && GuideSupporter::Instance().CheckClickableView(Id) &&
                                        !GuidanceView::SpecialHide() && MainChatLogic::updateState().Sample())
                                    {
                                        m_city3DUI->EnableClick();
                                    }
                                });
}

// Asked anew at each activation, because an activity may have started or ended while another view
// was in front.
void MainView::ShowActivityIcons()
{
    m_activityGrid->SetActiveType(eActivityIcon::activity, UIMainActivityIcon::ActiveActivityIcon());
    m_activityGrid->SetActiveType(eActivityIcon::loginReward, UIMainActivityIcon::ActiveLoginRewardIcon());
    m_activityGrid->SetActiveType(eActivityIcon::sevenDays, UIMainActivityIcon::ActiveSevenDayIcon());
    m_activityGrid->SetActiveType(eActivityIcon::sign, UIMainActivityIcon::ActiveSignIcon());
    m_activityGrid->SetActiveType(eActivityIcon::recharge, UIMainActivityIcon::ActiveRechargeIcon());
    m_activityGrid->SetActiveType(eActivityIcon::limitHero, UIMainActivityIcon::ActiveLimitHeroIcon());
}

void MainView::ProcessMainCallbackAction()
{
    // Works on a copy, so the action may replace or clear s_backToMainViewAction while it runs.
    if (const auto action = s_backToMainViewAction)
    {
        // The stack is cleaned before the action, so views that the action opens are not swept
        // away with the old ones.
        UIManager::Instance().CleanStackViewList();
        action();
    }
}

void MainView::OnUpdate()
{
    if (m_cityTitlePanel)
    {
        m_cityTitlePanel->UpdateStatusTitlePic();
    }
    // Limited to the time of a move because the positions cost a walk through every city type,
    // with two projections for each object found.
    if (!m_isRunFinished)
    {
        UpdateBubbleTitleUIPos();
    }
}

void MainView::OnDeactive()
{
    m_activeState.Fire(false);
    if (m_city3DUI)
    {
        m_city3DUI->DisableClick();
    }
}

void MainView::OnHideView()
{
    m_speakBubbleView->Clear();
    DestroyAnimation();
    // Ends the per-frame updates even if the view is hidden in the middle of a camera move.
    m_isRunFinished = true;
}

void MainView::ViewWillDestroy()
{
    m_activeState.Dispose();
    m_isRunFinished = true;
    // The pooled models go back explicitly, so they are not left to the fate of the city they
    // stand in.
    m_statueMgr.ClearPlayerStatue();
    // The panels become null, which UpdateTitles, UpdateBubbles and UpdateBubbleTitleUIPos test
    // for, so a late call to those does no harm.
    m_speakBubbleView.reset();
    m_cityTitlePanel.reset();
    m_mainHeadUI.reset();
    m_activityGrid.reset();
    m_systemBtnGrid.reset();
    m_swithBtnPanel.reset();
}

void MainView::PlayAllComponents()
{
    const SceneObject& view = *Owner();
    Replay<TweenAlpha>(view, "PART_Head");
    Replay<TweenPosition>(view, "PART_Head/offset");
    Replay<TweenPosition>(view, "PART_ActivityIcon/offset");
    Replay<TweenPosition>(view, "PART_ActionIcon/offset");
    Replay<TweenAlpha>(view, "PART_ActionIcon");
    Replay<TweenPosition>(view, "PART_SceneSwitch/ArrowLeft/offset");
    Replay<TweenPosition>(view, "PART_SceneSwitch/ArrowRight/offset");
}

// --- the city

void MainView::ResetToMiddle()
{
    m_clickedNpcPos = Vec3(0);
    if (m_city3DUI)
    {
        m_city3DUI->ResetCameraToMiddle();
    }
}

void MainView::DestroyAnimation()
{
    if (m_city3DUI)
    {
        m_city3DUI->DestroyAnimation(m_clickedNpcPos);
    }
    MainCityHeroMove::Instance().DedtroyTween();
}

void MainView::AddCityObject(eCityType type, const CityData& data)
{
    if (m_city3DUI)
    {
        m_city3DUI->AddCityObject(type, data);
    }
}

void MainView::DeleteMainCityModel(const SceneObject* object, eCityType type)
{
    if (m_city3DUI)
    {
        m_city3DUI->DeleteModel(object, type);
    }
}

void MainView::UpdatePlayerModel()
{
    SceneObject* const model = MainRoleModel();
    // Without a role or its model, the city and the hero's mover keep what they had.
    if (!model)
    {
        return;
    }
    if (m_city3DUI)
    {
        m_city3DUI->DelCityObject(eCityType::MainHero); // the one before
    }
    AddCityObject(eCityType::MainHero, {model, true, eCityType::MainHero, eOpenLevelType::MAIN_CITY});
    MainCityHeroMove& hero = MainCityHeroMove::Instance();
    // The mover gets the new model first, so that the two calls after it act on this one and not
    // on the former.
    hero.UpdatePlayerGo(model);
    hero.ShowHero(true);
    hero.ResetByCamPos();
}

void MainView::UpdatePetModel()
{
    SceneObject* const owner = MainRoleModel();
    const auto fashion = FashionMgr::GetFashionUsed();
    // The first call creates the pet's wrapper; later ones reuse it and hand it the current
    // fashion and owner.
    if (m_petModel)
    {
        m_petModel->UpdatePetModelAndFollowTarget(fashion.get(), owner);
    }
    else
    {
        m_petModel = PetModel::CreateWithFollowTarget(fashion.get(), owner);
    }
    if (m_city3DUI)
    {
        // Removed even if no new pet follows, so that the city does not keep an entry for a pet
        // that is gone.
        m_city3DUI->DelCityObject(eCityType::PET);
    }
    if (SceneObject* const pet = m_petModel->PetGO())
    {
        AddCityObject(eCityType::PET, {pet, true, eCityType::PET, eOpenLevelType::MAIN_CITY});
        // One unit beside the owner along x: with the owner at (5, 0, 2) the pet stands at (4, 0,
        // 2).
        pet->SetPosition(owner->Position() - Vec3(1, 0, 0));
    }
}

// The order matters: the role model is renewed, then registered and placed, and the pet takes its
// position from it last.
void MainView::UpdatePlayerAndPetModel()
{
    UIMainPlayerMgr::RefreshMainRoleModel();
    UpdatePlayerModel();
    UpdatePetModel();
}

void MainView::InitStatueList()
{
    constexpr std::pair<eCityType, eCareerType> Statues[] = {{eCityType::CareerWarrior, eCareerType::Warrior},
                                                             {eCityType::CareerSwordsMan, eCareerType::SwordsMan},
                                                             {eCityType::CareerMagic, eCareerType::Magican},
                                                             {eCityType::CareerPriest, eCareerType::Priest}};
    for (const auto& [building, career] : Statues)
    {
        // A statue that was not found is entered as null, and StatueOf then returns null for that
        // career.
        m_statueMgr.AddElementtoStatueList(career, GetCareerSceneObject(building));
    }
}

engine::SceneObject* MainView::GetCareerSceneObject(eCityType type) const
{
    // Two misses end in the same logged error and a null result: a city without the building, and
    // a building without a "CareerHero" child.
    const SceneObject* const building = m_city3DUI ? m_city3DUI->GetSceneObjectByCityType(type) : nullptr;
    SceneObject* const statue = building ? building->FindChild("CareerHero") : nullptr;
    if (!statue)
    {
        engine::Log::Error("获取原始职业模型错误，未找到类型{}", EnumName(type));
    }
    return statue;
}

void MainView::UpdataStatues()
{
    UpdateTitles();
}

// --- titles and bubbles

std::map<eCityType, Vec3> MainView::GetAllBuilderScreenPos() const
{
    // Holds entries just for types that have an object in the city, so a reader must allow for
    // missing keys. Without a city or a UI camera it comes back empty.
    std::map<eCityType, Vec3> positions;
    const engine::Camera* const overlay = UIManager::Instance().Roots().UICamera();
    for (const int32_t value : EnumNamesOf<eCityType>().Values())
    {
        const auto type = static_cast<eCityType>(value);
        const SceneObject* const object = m_city3DUI ? m_city3DUI->GetSceneObjectByCityType(type) : nullptr;
        if (!object || !overlay)
        {
            continue;
        }
        const engine::Camera* const camera = SceneObjectExtension::getLayerCam(object);
        // An object without a layer camera still gets an entry, worked out from pixel (0, 0).
        const Vec3 point = camera ? camera->WorldToScreen(TopOf(*object)) : Vec3(0);
        // Two steps join the two cameras: the object's own camera gives a pixel, and the UI camera
        // turns that pixel into a point in the UI's world. A top seen at (640, 500) with depth 30
        // goes in as (640, 500, 0), since the first camera's depth means nothing to the second.
        Vec3 position = overlay->ScreenToWorld({point.x, point.y, 0});
        // Puts the point into the plane of the title panel, whatever depth the conversion gave.
        position.z = m_cityTitle->Position().z;
        positions[type] = position;
    }
    return positions;
}

// The full refresh: besides moving the titles it also renews which of them are enabled, which
// UpdateBubbleTitleUIPos leaves alone.
void MainView::UpdateTitles()
{
    if (m_cityTitlePanel)
    {
        m_cityTitlePanel->UpdateAllPosition(GetAllBuilderScreenPos());
        m_cityTitlePanel->UpdateTitleEnableState();
    }
}

void MainView::UpdateBubbles()
{
    if (m_speakBubbleView && m_city3DUI)
    {
        m_speakBubbleView->UpdateSpeakItems(GetAllBuilderScreenPos());
    }
}

void MainView::UpdateBubbleTitleUIPos()
{
    // Computed once for both panels, which saves a second pass and keeps bubbles and titles in
    // step within a frame.
    const auto positions = GetAllBuilderScreenPos();
    if (m_speakBubbleView)
    {
        m_speakBubbleView->UpdatePosition(positions);
    }
    if (m_cityTitlePanel)
    {
        m_cityTitlePanel->UpdateAllPosition(positions);
    }
}

// --- widgets

void MainView::UpdateHeadView()
{
    m_mainHeadUI->RefreshHead();
}

void MainView::InitFortuneCatButton()
{
    OnClick("PART_FortuneCat/Btn_OnlineGift", [] { FortuneCatLogic::ShowView(); });
    HotPoint::Follow(RedPointType::FORTUNE_CAT, m_fortuneCatObj.Get());
}

void MainView::UpdateFortuneCatIcon()
{
    // Read at each showing, so a change while the player was elsewhere appears on his return.
    m_fortuneCatObj->SetActive(FortuneCatLogic::IsOpening());
}

void MainView::ShowDailyGift(bool show)
{
    m_dailyGift->SetActive(show);
}

void MainView::UpdateAssistantBtn(bool show)
{
    m_assistantObj->SetActive(show);
}

void MainView::HideBattleBtnAni()
{
    m_aniGO->SetActive(false);
    // Hiding the notice would leave its tween enabled for the next time it is shown, so that is
    // switched off as well.
    if (auto* const tween = m_aniGO->Get<TweenPosition>("offset"))
    {
        tween->SetEnabled(false);
    }
}

} // namespace UIMainView
