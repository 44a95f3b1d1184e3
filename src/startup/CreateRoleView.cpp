/*
 * Runs the screen for a new role: a choice of sex, by click or by chance, sets off texts, name,
 * voice, models and camera together. Choose is the centre of it; it sends the left model through
 * Leave and the chosen one through Present. Each side goes round the states stay, show, stay02,
 * reset and back to stay, and the methods check the state before they move it on. Timers and
 * animation events both report the end of a phase, so whichever comes second finds the state
 * changed and does nothing.
 */
#include "startup/CreateRoleView.h"

#include "core/GameController.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "startup/CreateRole.h"
#include "startup/CreateRoleViewRoleControl.h"
#include "startup/NetMsg_Login.h"
#include "startup/SavedLogins.h"
#include "startup/tagAccountData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CameraEffects.h"
#include "util/Numbers.h"
#include "util/Shake.h"

#include <algorithm>

using MultiTasks::AsynUITask;

namespace
{

constexpr int32_t LongestName = 12;
constexpr float TimeToChoose = 0.5f;
constexpr float VoiceDelay = 1;

/// When a model's animations come to these points, in seconds since they began.
struct Timing
{
    float blur;
    float shake;
    float showFinish;
    float resetFinish;
};

// What differs between the two models besides their objects in the scene.
struct Facts
{
    Timing timing;
    const char* cameraState; // a flag of the camera's animator
    const char* voice;
    float vanishFrom; // how much can be seen of a model that has been left
};
/// By sex.
constexpr Facts AllFacts[] = {
    {{.blur = 2.3f, .shake = 2.35f, .showFinish = 3.5f, .resetFinish = 3.25f},
     "SelectFemale",
     "Assets/Audio/Role/sound_101001_1_1.mp3",
     0.5f},
    {{.blur = 2.2f, .shake = 2.4f, .showFinish = 4.2f, .resetFinish = 3.3f},
     "SelectMale",
     "Assets/Audio/Role/sound_100001_1_1.mp3",
     1},
};

// The sex is the index, so the rows of AllFacts must stand in the order of the values of eSex.
// There is no row for None; callers choose a sex first.
const Facts& FactsOf(eSex sex)
{
    return AllFacts[static_cast<size_t>(sex)];
}

eSex Other(eSex sex)
{
    return sex == eSex::women ? eSex::men : eSex::women;
}

/// Of the role that every player of this sex begins with.
std::string DescriptionOf(eSex sex)
{
    using CONFIG_role::RoleCfg;
    // Among the fitting rows the one with the lowest careerType wins: of 3, 1 and 2 it is 1. On
    // equal values the earlier row stays, and without a fitting row the description is empty.
    RoleCfg::Pointer first;
    for (const auto& row : RoleCfg::Values())
    {
        const bool fits = row->roleType == 1 && row->sex == static_cast<int32_t>(sex) && row->starLevel == 1;
        if (fits && (!first || row->careerType < first->careerType))
        {
            first = row;
        }
    }
    return first ? first->heroDesc : std::string();
}

} // namespace

COMPONENT_TYPE(CreateRoleView) {}

CreateRoleView* CreateRoleView::Show()
{
    return UIManager::Instance().ShowView<CreateRoleView>();
}

// Does nothing when the view is gone by the time the answer comes.
void CreateRoleView::NotifyProcessCreateRole(bool isCreated)
{
    if (auto* view = UIManager::Instance().GetView<CreateRoleView>())
    {
        view->m_createBtn->SetEnabled(!isCreated);
    }
}

// --- making the view

void CreateRoleView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void CreateRoleView::OnBindViewElements()
{
    m_introducePanel = Find("offset/Left/LeftContent");
    m_introduce = Find<Label>("offset/Left/LeftContent/IntroduceLabel");
    m_createBtn = Find<Button>("offset/Right/CreateBtn");
    m_input = Find<TextInput>("offset/Btm/Input");
    SideOf(eSex::men).introduction = Find("offset/Left/LeftContent/Introduce1");
    SideOf(eSex::women).introduction = Find("offset/Left/LeftContent/Introduce2");
    SideOf(eSex::men).button = Find("offset/Right/MaleBtn");
    SideOf(eSex::women).button = Find("offset/Right/FemaleBtn");

    m_input->SetValue({});
    // Returning 0 refuses the character, so the limit is kept while the player types.
    m_input->validator = [](const std::string& text, int32_t, char32_t character)
    { return GameUtil::AddCharSingleChinese(text, character, LongestName) ? character : 0; };
    OnClick("offset/Btm/RandomNickBtn", [this] { AskForName(); });
    OnClick("offset/Right/CreateBtn", [this] { OnClickCrenteBtn(); });
    OnClick("offset/Right/FemaleBtn", [this] { OnClickFemaleBtn(); });
    OnClick("offset/Right/MaleBtn", [this] { OnClickMaleBtn(); });
}

engine::SceneObject* CreateRoleView::Init3DBackGround()
{
    SceneObject* building = SceneObject::Find("ScenesBuilding");
    // Without the building neither models nor camera are bound. The code below checks these
    // references before use, so that the choice itself still works.
    if (!building)
    {
        return nullptr;
    }
    BindModel(eSex::women, *building, "Nvzhu/901001");
    BindModel(eSex::men, *building, "Nanzhu/900001");
    SideOf(eSex::women).showEffect = building->FindChild("Nvzhu/901001/bind_root/fx_girl_show");
    SideOf(eSex::men).showEffect = building->FindChild("Nanzhu/900001/bind_root/fx_900001_show");
    m_girlEffect = building->FindChild("Nvzhu/901001/bind_root/fx_901001_paly 1");
    m_camera = SceneObject::Find("MainCamera/MainCamera");
    return building;
}

void CreateRoleView::BindModel(eSex sex, const SceneObject& building, const std::string& path)
{
    SideOf(sex).model = building.Get<CreateRoleViewRoleControl>(path);
    SideOf(sex).animator = building.Get<engine::Animator>(path);
}

void CreateRoleView::InitUIView()
{
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
    GameUtil::GrayBtn(m_createBtn.Get(), true);
    // Stays disabled until Choose has set a sex; before that there would be none to send.
    m_createBtn->SetEnabled(false);

    // Ties each subscription to the life of the view, since the handlers hold a bare this. The
    // event's argument comes back as the sex of the model that raised it.
    const auto hear = [this](CreateRoleViewEvents event, std::function<void(eSex)> handler)
    { untilDestroyed += UIEventMgr::Register(event, [handler](const ScriptValue& sex) { handler(sex.As<eSex>()); }); };
    hear(CreateRoleViewEvents::ShowFinish, [this](eSex sex) { ShowFinish(sex); });
    hear(CreateRoleViewEvents::ResetFinish, [this](eSex sex) { ResetFinish(sex); });
    hear(CreateRoleViewEvents::CameraShakeFx, [this](eSex) { ShakeCamera(); });
    hear(CreateRoleViewEvents::RadioBlurFx, [this](eSex) { BlurCamera(); });
    const auto showGirlEffect = [this](bool isVisible)
    {
        if (m_girlEffect)
        {
            m_girlEffect->SetActive(isVisible);
        }
    };
    hear(CreateRoleViewEvents::GirlPlayStay2, [=](eSex) { showGirlEffect(true); });
    hear(CreateRoleViewEvents::GirlEndStay2, [=](eSex) { showGirlEffect(false); });
}

// --- choosing

void CreateRoleView::OnUpdate()
{
    // Once a sex is chosen, the waiting is over for good, as nothing sets it back to None. Without
    // a click the first frame past half a second draws a number from 0 to 1: 0.5 and more gives
    // the woman, less the man.
    if (m_sex != eSex::None)
    {
        return;
    }
    m_timeWithoutChoice += engine::Clock::FrameTime();
    if (m_timeWithoutChoice > TimeToChoose)
    {
        Choose(engine::Random::Instance().Range(0.0f, 1.0f) >= 0.5f ? eSex::women : eSex::men);
    }
}

void CreateRoleView::Choose(eSex sex)
{
    // A click on the model already chosen must not fetch another name or start the voice again.
    if (m_sex == sex)
    {
        return;
    }
    // Has to be read before m_sex changes; ShowModels needs it further down.
    const bool isFirstChoice = m_sex == eSex::None;
    m_sex = sex;
    if (isFirstChoice)
    {
        m_introducePanel->Get<TweenPosition>()->PlayForward();
        GameUtil::GrayBtn(m_createBtn.Get(), false);
        m_createBtn->SetEnabled(true);
    }
    // Sends m_sex, so it must follow the assignment above. A change of sex therefore replaces a
    // name the player has typed.
    AskForName();
    m_introduce->SetText(DescriptionOf(sex));
    for (const eSex each : {eSex::women, eSex::men})
    {
        Side& side = SideOf(each);
        side.introduction->SetActive(each == sex);
        UIUtility::Find(*side.button, "Selected")->SetActive(each == sex);
        if (side.showEffect)
        {
            side.showEffect->SetActive(each == sex);
        }
        // Calls off a voice that is still waiting, for both sides: who changes his mind within the
        // one second of delay hears only the later model.
        side.voice();
    }
    SideOf(sex).voice = AsynUITask::Run(
        this, VoiceDelay,
        [sex] { SoundManager::Instance().PlayVoiceSound(FactsOf(sex).voice, SoundType::ROLE_SHOW_SOUND); });
    ShowModels(isFirstChoice);
    // On the first choice the other side is still in "stay", so Leave passes it over and the fade
    // in ShowModels removes it. On a later change Leave plays its reset, and the fade waits for
    // ResetFinish.
    Leave(Other(sex));
    Present(sex);
    MoveCamera();
}

void CreateRoleView::AskForName()
{
    // The answer may come after the view has closed. The callback therefore holds a reference to
    // the input, which it checks, and not the view.
    NetMsg_Login::SendGetUserName(m_sex,
                                  [input = m_input](const std::string& name)
                                  {
                                      if (input)
                                      {
                                          input->SetValue(name);
                                      }
                                  });
}

bool CreateRoleView::IsComplete() const
{
    // The button also stands for the sex and for a request under way: it is disabled before the
    // first choice and while the server's answer is awaited.
    return m_createBtn->IsEnabled() && !m_input->Value().empty();
}

void CreateRoleView::OnClickCrenteBtn()
{
    const auto account = GameController::Instance().AccountData;
    if (!account)
    {
        return;
    }
    // Keeps a second click from sending the role twice. NotifyProcessCreateRole(false) enables the
    // button again.
    m_createBtn->SetEnabled(false);
    const std::string zone = SavedLogins::ZoneNumber(account->accountId);
    // Without a saved zone the role goes to zone 1.
    NetMsg_Login::SendMsgCreateRole(*account, zone.empty() ? 1 : ParseInt(zone), m_input->Value(), m_sex);
}

// --- the models

void CreateRoleView::ShowModels(bool isFirstChoice)
{
    constexpr float AppearTime = 0.3f;
    constexpr float VanishTime = 0.6f;

    // The first choice hides the model that was not chosen: for the woman, the man fades out. Each
    // later choice brings the chosen one back, since it was hidden when it was left.
    const Ref<CreateRoleViewRoleControl> model = SideOf(isFirstChoice ? Other(m_sex) : m_sex).model;
    if (!model)
    {
        return;
    }
    if (isFirstChoice) // until now both were there
    {
        model->ChangeToTransparentShader();
        model->TweenAlpha(1, 0, VanishTime, [model] { model->Owner()->SetActive(false); });
        return;
    }
    // An object that is switched off must come on before its fade can run. This fade also replaces
    // a vanishing still under way, together with the callback that would have switched the model
    // off.
    model->Owner()->SetActive(true);
    // The original shader returns only when the model is fully visible.
    model->TweenAlpha(0, 1, AppearTime, [model] { model->ChangeToOriginShader(); });
}

// Clears the flag of the old state before it sets the new one, so that only one of them is on. The
// state is kept even without an animator, and the checks in the other methods go on working.
void CreateRoleView::Enter(Side& side, const std::string& state)
{
    if (side.animator)
    {
        side.animator->SetFlag(side.state, false);
        side.animator->SetFlag(state, true);
    }
    side.state = state;
}

void CreateRoleView::Leave(eSex sex)
{
    Side& side = SideOf(sex);
    if (side.state != "show" && side.state != "stay02")
    {
        return;
    }
    // Must come before the timers are called off and set: blur, shake and showFinish belong to the
    // show that ends here, and would otherwise still move the camera for a model that has been
    // left.
    Enter(side, "reset");
    (side.blur + side.shake + side.showFinish)();
    // Ends the reset even if the clip raises no event, after 3.25 seconds for the woman.
    side.resetFinish = AsynUITask::Run(this, FactsOf(sex).timing.resetFinish, [this, sex] { ResetFinish(sex); });
}

void CreateRoleView::Present(eSex sex)
{
    Side& side = SideOf(sex);
    if (side.state != "stay" && side.state != "reset")
    {
        return;
    }
    Enter(side, "show");
    // Whoever is chosen again during the reset must not be faded out by the timer that Leave has
    // set.
    side.resetFinish();
    const Timing& timing = FactsOf(sex).timing;
    side.blur = AsynUITask::Run(this, timing.blur, [this] { BlurCamera(); });
    side.shake = AsynUITask::Run(this, timing.shake, [this] { ShakeCamera(); });
    // Goes by the same table as the voice and the camera, so a changed clip needs its times
    // changed there too.
    side.showFinish = AsynUITask::Run(this, timing.showFinish, [this, sex] { ShowFinish(sex); });
}

void CreateRoleView::ShowFinish(eSex sex)
{
    // Also turns away a late call for a model that has been left meanwhile and is in "reset" by
    // now.
    if (SideOf(sex).state == "show")
    {
        Enter(SideOf(sex), "stay02");
    }
}

void CreateRoleView::ResetFinish(eSex sex)
{
    constexpr float VanishTime = 0.6f;

    Side& side = SideOf(sex);
    // If the model was chosen again, Present has already set "show", and an event that still
    // arrives must not hide it.
    if (side.state != "reset")
    {
        return;
    }
    Enter(side, "stay");
    if (const Ref<CreateRoleViewRoleControl> model = side.model)
    {
        model->ChangeToTransparentShader();
        // The woman starts this fade at 0.5 and the man at 1. The callback holds the model's
        // reference by copy, as the fade outlasts this method.
        model->TweenAlpha(FactsOf(sex).vanishFrom, 0, VanishTime, [model] { model->Owner()->SetActive(false); });
    }
}

// --- the camera

void CreateRoleView::MoveCamera()
{
    if (auto* animator = m_camera ? m_camera->Get<engine::Animator>() : nullptr)
    {
        // Both other flags go off before the chosen one goes on, so the camera's animator has a
        // single target. "Back" matters for the first choice, the other sex for each change.
        animator->SetFlag("Back", false);
        animator->SetFlag(FactsOf(Other(m_sex)).cameraState, false);
        animator->SetFlag(FactsOf(m_sex).cameraState, true);
    }
}

void CreateRoleView::ShakeCamera()
{
    if (auto* shake = m_camera ? m_camera->Get<battle::CameraShakeHandler>() : nullptr)
    {
        shake->ShakeNoParm();
    }
}

void CreateRoleView::BlurCamera()
{
    if (!m_camera)
    {
        return;
    }
    // Adds the handler on the first blur and finds the same one later. The curve is set each time
    // before playing, with its key of 0.2 at 0.15 seconds.
    auto* blur = m_camera->GetOrAdd<RadioBlurHandler>();
    blur->blurCurve = engine::Curve({{.time = 0}, {.time = 0.15f, .value = 0.2f}, {.time = 0.4f}});
    blur->PlayFxBlur();
}
