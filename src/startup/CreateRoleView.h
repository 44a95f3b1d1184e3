#pragma once

#include "ui/UIBaseView.h"
#include "util/GameTypes.h"

#include <array>
#include <string>

namespace engine
{
class Animator;
}
class CreateRoleViewRoleControl;

/// Where a new player makes his role: he chooses between the two models of the scene behind it and gives a name.
/// Whoever doesn't choose at once gets one by chance, and may change it.
class CreateRoleView : public UIBaseView
{
    COMPONENT(CreateRoleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::CreateRole;

    static CreateRoleView* Show();
    /// The server has answered; without success the player may try again.
    static void NotifyProcessCreateRole(bool isCreated);

    void OnClickFemaleBtn() { Choose(eSex::women); }
    void OnClickMaleBtn() { Choose(eSex::men); }
    /// The role has all that it needs.
    bool IsComplete() const;
    /// Sends what the player has chosen.
    void OnClickCrenteBtn();

private:
    /// One of the two models, and what belongs to it on the screen.
    struct Side
    {
        Ref<CreateRoleViewRoleControl> model;
        Ref<engine::Animator> animator;
        std::string state = "stay"; // a flag of the animator: stay, show, stay02, reset
        Ref<SceneObject> showEffect;
        Ref<SceneObject> button;
        Ref<SceneObject> introduction;

        // Still to come
        RemovalAction blur;
        RemovalAction shake;
        RemovalAction showFinish;
        RemovalAction resetFinish;
        RemovalAction voice;
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void InitUIView() override;
    void OnUpdate() override;

    Side& SideOf(eSex sex) { return m_sides[static_cast<size_t>(sex)]; }
    void BindModel(eSex sex, const SceneObject& building, const std::string& path);
    void Choose(eSex sex);
    void ShowModels(bool isFirstChoice);
    void Present(eSex sex);
    void Leave(eSex sex);
    void MoveCamera();
    void AskForName();
    static void Enter(Side& side, const std::string& state);

    void ShowFinish(eSex sex);
    void ResetFinish(eSex sex);
    void ShakeCamera();
    void BlurCamera();

    eSex m_sex = eSex::None;
    float m_timeWithoutChoice = 0;
    std::array<Side, 2> m_sides; // by sex

    Ref<Label> m_introduce;
    Ref<SceneObject> m_introducePanel;
    Ref<Button> m_createBtn;
    Ref<TextInput> m_input;
    Ref<SceneObject> m_camera;
    Ref<SceneObject> m_girlEffect; // of her second pose
};
