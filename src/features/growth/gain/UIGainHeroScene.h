#pragma once

#include "functional/EventStream.h"
#include "ui/UIBaseView.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class ItemSlot;
namespace CONFIG_battle
{
struct skillEffect;
}
namespace CONFIG_role
{
struct RoleCfg;
}
namespace engine
{
class Animator;
}

/// A new hero takes the stage: he appears, shows his skill, and then what he is good at. Whoever was known already
/// turns into soul stones.
class UIGainHeroScene : public UIBaseView
{
    COMPONENT(UIGainHeroScene, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGainHeroScene;
    using Data = std::string; // "202001", or with his stars "202001_3"

    /// None for an empty text. The action runs at each click of the button that leads on. The second function tells
    /// the scene what follows him: now, and when he has left for a battle and the way back leads past him.
    static UIGainHeroScene* Show(
        const std::string& hero, std::function<void()> closeAction = {},
        const std::function<void(UIGainHeroScene&)>& prepare = [](UIGainHeroScene&) {});

    void SetCloseAction(std::function<void()> action) { m_CloseAction = std::move(action); }
    /// Whether queued pop-ups go on when it hides. Whoever shows several heroes sets it for the last alone.
    bool CloseToCheckPopupList = true;
    const FRP::IEventStream<FP::Dummy>& OnCloseEvt() const { return m_closedEvt; }
    /// Once the player has gone on. He may look at another screen before and come back.
    std::function<void()> whenLeft;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;
    void OnUpdate() override;

    void ShowTexts();
    void SetUpCamera();
    void Reveal(bool isShown) const;
    void MakeModel();
    void PlayAction();
    void PlayEffects(SceneObject* target, const std::string& names, const std::string& bones);
    SceneObject* Target();
    void ClearEffects();
    void ActionOver();
    void FillBars();
    void ShowPieces();
    void ShowSureButton() const { Find("SureButton")->SetActive(true); }
    void Turn(float movement) const;
    void Replay();
    void Leave();
    engine::Animator* ModelAnimator() const;

    std::shared_ptr<const CONFIG_role::RoleCfg> m_hero; // none once a battle lay between
    bool m_IsHaveHero = false;
    std::function<void()> m_CloseAction;
    FRP::EventStream<FP::Dummy> m_closedEvt;

    Ref<SceneObject> m_stage;
    Ref<SceneObject> m_camera;
    std::string m_cameraName;
    Ref<SceneObject> m_model;
    std::shared_ptr<const CONFIG_battle::skillEffect> m_skill;
    std::string m_voice;
    Ref<SceneObject> m_target; // whom the skill would hit
    std::vector<Ref<SceneObject>> m_effects;
    Ref<SceneObject> m_piecesEffect;
    std::array<float, 3> m_stats{}; // what the bars grow to
    bool m_isActing = false;
    bool m_isFilling = false;
    bool m_canReplay = false;
};
