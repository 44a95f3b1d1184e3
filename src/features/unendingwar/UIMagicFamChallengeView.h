#pragma once

#include "ui/UIBaseView.h"

#include <array>
#include <memory>
#include <string>

class MagicFamChallengeChallageItem;
class UIMagicFamChallengeScene;
struct MagicChapterInfo;
struct UIMagicFamChallengeViewData;

/// The challenge screen, over its scene.
class UIMagicFamChallengeView : public UIBaseView
{
    COMPONENT(UIMagicFamChallengeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicFamChallenge;

    UIMagicFamChallengeView();
    ~UIMagicFamChallengeView() override;

    void UpdateView(const UIMagicFamChallengeViewData& data);
    void HideChallageInfos() const;

    // What moves in the scene. The hint hand comes after a box or a buff, what is known of the enemies after the
    // camera.
    void showCameraAnimator();
    void showBoxAnimator();
    void showBuffAnimator();

    void ShowBuffList(const std::string& text) const;
    void HideBuffList() const;
    void HideCircleEffect() const;

    // --- for the scene

    /// The boat has arrived.
    void showAnimatorEnd();
    /// The hand, and the way back.
    void ShowOpenNotice() const { SetOpenNotice(true); }

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void OnShowView() override;
    void OnViewFirstStartFinish() override;
    void OnUpdate() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void FreshChallageInfos(const MagicChapterInfo* chapter) const;
    void SetOpenNotice(bool isShown) const;
    void SetOther(bool isShown) const;
    void playTweenReverse() const;
    /// Once the scene is ready, and a second later.
    void Present(bool (UIMagicFamChallengeScene::*prepare)(), void (UIMagicFamChallengeView::*first)());
    void showAnimatorFirst();
    void showAnimatorSecond();
    void showBoxAnimatorFirst();
    void showBuffAnimatorFirst();
    void PresentBoxOrBuff(bool isBox);

    std::unique_ptr<UIMagicFamChallengeScene> m_scene; // none where the scene is another
    std::array<Ref<MagicFamChallengeChallageItem>, 3> m_items;
    bool m_isBoxOpen = false; // the hand opens the box, not the buffs
};
