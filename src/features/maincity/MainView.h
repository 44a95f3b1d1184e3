#pragma once

#include "functional/EventStream.h"
#include "maincity/CityTypes.h"
#include "maincity/MainStatueMgr.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <map>
#include <memory>

class MainCity;
class PetModel;
class UIMainActionIcon;
class UIMainActivityIcon;
class UIMainCitySpeak;
class UIMainCityTitle;
class UIMainHead;
class UIMainSceneSwitch;
struct CityData;

namespace UIMainView
{

/// The street view of the city: the main role with his pet among the buildings, their titles and speech bubbles, and
/// around them the player's head, the icons and the arrows that lead along the street.
class MainView : public UIBaseView
{
    COMPONENT(MainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MainView;

    MainView();
    ~MainView() override;

    static MainView* Show();

    const FRP::IEventStream<Ref<Button>>& BattleBtnClickEvt() const { return m_battleBtnEvt; }
    /// Whether it is the view that the player uses.
    const FRP::IEventStream<bool>& ActiveState() const { return m_activeState; }
    /// The camera goes back to the middle of the street.
    void ResetToMiddle();

    void UpdatePlayerModel();
    void UpdatePetModel();
    /// Both, after he has changed his looks.
    void UpdatePlayerAndPetModel();
    void UpdataStatues();
    void UpdateTitles();
    void UpdateBubbles();
    /// After the camera has moved.
    void UpdateBubbleTitleUIPos();
    void UpdateHeadView();
    void UpdateFortuneCatIcon();
    /// The widgets fly in.
    void PlayAllComponents();
    void ShowDailyGift(bool show);
    void UpdateAssistantBtn(bool show);
    void HideBattleBtnAni();
    /// Titles and bubbles follow the camera from now on, until it stops or the view hides.
    void StartFrameUpdateHandler() { m_isRunFinished = false; }
    /// Camera and main role come to a stop.
    void DestroyAnimation();

    /// Runs whenever the player comes back to this view.
    static void SetBackToMainViewAction(std::function<void()> action) { s_backToMainViewAction = std::move(action); }

    void AddCityObject(eCityType type, const CityData& data);
    void DeleteMainCityModel(const SceneObject* object, eCityType type);
    /// The statue on a career's building.
    SceneObject* GetCareerSceneObject(eCityType type) const;
    /// Where what stands in the city is seen, in the world of the widgets.
    std::map<eCityType, engine::Vec3> GetAllBuilderScreenPos() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void InitUIView() override;
    void OnShowView() override;
    void OnActive() override;
    void OnViewFirstStartFinish() override;
    void OnUpdate() override;
    void OnDeactive() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void FollowCamera(CamState state);
    void InitStatueList();
    void InitFortuneCatButton();
    void ResumeSwipes();
    void ShowActivityIcons();
    void ProcessMainCallbackAction();

    static inline std::function<void()> s_backToMainViewAction;

    Ref<SceneObject> m_mainHead;
    Ref<SceneObject> m_battleButton;
    Ref<SceneObject> m_aniGO; // the note at the battle button
    Ref<SceneObject> m_activityGridObj;
    Ref<SceneObject> m_systemGridObj;
    Ref<SceneObject> m_cityTitle; // holds titles and bubbles
    Ref<SceneObject> m_partSwitch;
    Ref<SceneObject> m_assistantObj;
    Ref<SceneObject> m_dailyGift;
    Ref<SceneObject> m_fortuneCatObj;
    Ref<SceneObject> m_sceneObj;
    Ref<MainCity> m_city3DUI;

    std::unique_ptr<UIMainHead> m_mainHeadUI;
    std::unique_ptr<UIMainActivityIcon> m_activityGrid;
    std::unique_ptr<UIMainActionIcon> m_systemBtnGrid;
    std::unique_ptr<UIMainSceneSwitch> m_swithBtnPanel;
    std::unique_ptr<UIMainCityTitle> m_cityTitlePanel;
    std::unique_ptr<UIMainCitySpeak> m_speakBubbleView;
    std::shared_ptr<PetModel> m_petModel;
    MainStatueMgr m_statueMgr;

    FRP::EventStream<Ref<Button>> m_battleBtnEvt;
    FRP::EventStream<bool> m_activeState;
    engine::Vec3 m_clickedNpcPos{0}; // the camera stops here; the origin: where it is
    bool m_haveStartFinish = false;
    bool m_isRunFinished = true;
};

} // namespace UIMainView
