/*
 * Ties the lineup window together: it binds its own buttons, labels and panels, creates four
 * sub-views, and passes calls about the heads, the magic weapon, the rival and the stage on to
 * them. The sub-views first exist after OnBindViewElements, so the setters that forward to them
 * can't be used earlier. From OnShowView on it also listens for changes in the guild competition,
 * and when it is about to be destroyed it raises an event for others to hear.
 */
#include "lineup/EmbattleView.h"

#include "campaign/CopyTweenHelper.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompTypes.h"
#include "lineup/Embattle3DShowView.h"
#include "lineup/EmbattleHeroSelectView.h"
#include "lineup/EmbattleMagicSelectView.h"
#include "lineup/EmbattleRivalView.h"
#include "playerdata/tagItemData.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

COMPONENT_TYPE(EmbattleView) {}

namespace
{

constexpr engine::Vec3 StagePlace{1000, 0, 0}; // away from all else that the 3D layer shows

/// Whoever waits on the meeting ground is called back when the round is over.
void WhenCompetitionChanges()
{
    constexpr int32_t SecondsToLeave = 10;
    const GCompEventsStatus status = GCompHolderVisitor::GetBaseInfoSyn()->eventStatus;
    // Both must hold: the active scene is PrepareScene and the status is Rest or Finish. Other
    // changes to the base info pass without a message.
    if (engine::Scene::ActiveName() == SceneType::PrepareScene &&
        (status == GCompEventsStatus::Rest || status == GCompEventsStatus::Finish))
    {
        // The callback ignores which answer it is given, so each one that reaches it leads to
        // GCompPrepareView.
        UIMsgBox::ShowCountTimeMsgBox(Text(TextKey::RoundIsOver), SecondsToLeave,
                                      [](eMsgBoxType) { UIManager::Instance().ShowView(ViewID::GCompPrepareView); });
    }
}

} // namespace

// Constructor and destructor are defined here because the header only declares the sub-view
// classes, and unique_ptr needs the complete types to destroy them.
EmbattleView::EmbattleView() = default;
EmbattleView::~EmbattleView() = default;

EmbattleView* EmbattleView::Show()
{
    return UIManager::Instance().ShowView<EmbattleView>();
}

// --- life

void EmbattleView::InitViewProperty()
{
    Property().isDisposable = true;
}

void EmbattleView::OnBindViewElements()
{
    m_MutilTeamPanel = Find("Adapter2/MultipleTeamOperate");
    // Hidden until SetMutilTeamPanelActive shows it.
    m_MutilTeamPanel->SetActive(false);
    m_BackBtn = Find<Button>("FanHui");
    m_SingleTeamPanel = Find("Adapter3/SingleTeamOperate");
    m_AutoEmbattleBtn = UIUtility::Find<Button>(*m_SingleTeamPanel, "AutoEmbattle");
    m_FuncBtn = UIUtility::Find<Button>(*m_SingleTeamPanel, "FuncKey");
    m_FightLabel = Find<Label>("YingXiong/Power/Label");
    m_EmbattleTipInfo = Find<Label>("EmbattleTipInfo");
    // Hidden until SetEmbattleTipInfo gives it a text.
    m_EmbattleTipInfo->Owner()->SetActive(false);
    m_BackBtn->Owner()->SetActive(false);

    // Three of the sub-views look for their widgets below the window's root. The stage view is
    // given no root; its own one is attached in InitUIView.
    embattleMagicSelectView = std::make_unique<EmbattleMagicSelectView>(*Owner());
    embattleHeroSelectView = std::make_unique<EmbattleHeroSelectView>(*Owner());
    embattle3DShowView = std::make_unique<Embattle3DShowView>();
    embattleRivalView = std::make_unique<EmbattleRivalView>(*Owner());
}

void EmbattleView::InitUIView()
{
    // Uses the stage view, so it has to run after OnBindViewElements. When no object comes back,
    // there is nothing to place and the step is skipped.
    if (SceneObject* stage = Add3DModelToBackGround(embattle3DShowView->GetViewRoot()))
    {
        stage->SetLocalPosition(StagePlace);
    }
}

void EmbattleView::OnShowView()
{
    CopyTweenHelper::EnterAnimation(Owner(), CopyTweenType::TweenPosition);
    // The registration is kept in untilHidden, so that ClearData can end it by running that.
    untilHidden += UIEventMgr::Register(GCompEvent::BaseInfoChange, WhenCompetitionChanges);
}

void EmbattleView::OnActive()
{
    embattle3DShowView->OnActive();
}

void EmbattleView::OnUpdate()
{
    embattle3DShowView->Update();
}

void EmbattleView::ViewWillDestroy()
{
    // The stage view's OnDestory has returned before the listeners hear that the window is going.
    embattle3DShowView->OnDestory();
    UIEventMgr::Raise(EmbattleViewDestroyEvent::ViewDestroy);
}

// --- buttons

void EmbattleView::SetBackCallback(Callback callback)
{
    // The callback is handed to the animation instead of being called here, so that it can wait
    // for the panels. The lambda holds a Ref to the root and its own callback, and doesn't capture
    // the window.
    UIUtility::SetButtonEventDelegate(
        m_BackBtn.Get(), [root = Ref<SceneObject>(Owner()), callback = std::move(callback)]
        { CopyTweenHelper::QuitAnimation(root.Get(), CopyTweenType::TweenPosition, callback); });
}

// Changes the text alone. The button keeps its callback, which lets SetCountDownText rewrite the
// label again and again without touching what a tap does.
void EmbattleView::SetFunctionLabel(const std::string& text)
{
    UIUtility::Find<Label>(*m_FuncBtn->Owner(), "Label")->SetText(text);
}

void EmbattleView::SetFunction(TextKey label, Callback callback)
{
    SetFunctionLabel(Text(label));
    UIUtility::SetButtonEventDelegate(m_FuncBtn.Get(), std::move(callback));
}

void EmbattleView::ActiveBeginBattleBtn(Callback callback)
{
    SetFunction(TextKey::BeginBattle, std::move(callback));
}

void EmbattleView::ActiveOkBtn(Callback callback)
{
    SetFunction(TextKey::Sure, std::move(callback));
}

void EmbattleView::ActiveNextTeamBtn(Callback callback)
{
    SetFunction(TextKey::NextTeam, std::move(callback));
}

void EmbattleView::ActiveAutoEmbattleBtn(Callback callback)
{
    UIUtility::SetButtonEventDelegate(m_AutoEmbattleBtn.Get(), std::move(callback));
}

void EmbattleView::SetAllHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetAllHeroCallback(std::move(callback));
}

void EmbattleView::SetFrontHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetFrontHeroCallback(std::move(callback));
}

void EmbattleView::SetMiddleHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetMiddleHeroCallback(std::move(callback));
}

void EmbattleView::SetBackHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetBackHeroCallback(std::move(callback));
}

void EmbattleView::SetLeftHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetLeftHeroCallback(std::move(callback));
}

void EmbattleView::SetRightHeroCallback(Callback callback)
{
    embattleHeroSelectView->SetRightHeroCallback(std::move(callback));
}

void EmbattleView::SetMagicChangeCallback(Callback callback)
{
    embattleMagicSelectView->SetMagicChangeCallback(std::move(callback));
}

void EmbattleView::SetTouchHeroModelCallback(EmbattleRoleInfo::TouchHeroModelDelegate callback)
{
    embattle3DShowView->SetTouchHeroModelCallback(std::move(callback));
}

// --- what it shows

void EmbattleView::SetTotalFight(int64_t fight)
{
    m_FightLabel->SetText(std::to_string(fight));
}

void EmbattleView::SetSingleTeamPanelActive(bool isActive)
{
    // AutoEmbattle and FuncKey were both found below this panel, so hiding it takes them out of
    // sight too, along with the countdown on the function button.
    m_SingleTeamPanel->SetActive(isActive);
}

void EmbattleView::SetMutilTeamPanelActive(bool isActive)
{
    m_MutilTeamPanel->SetActive(isActive);
}

void EmbattleView::SetMagicPanelActive(bool isActive)
{
    embattleMagicSelectView->Show(isActive);
}

void EmbattleView::SetRivalTeamPanelActive(bool isActive)
{
    embattleRivalView->Show(isActive);
}

void EmbattleView::SetEmbattleTipInfo(const std::string& tips)
{
    m_EmbattleTipInfo->SetText(tips);
    m_EmbattleTipInfo->Owner()->SetActive(true);
}

void EmbattleView::SetCountDownText(int32_t count)
{
    // A count of 5 gives the BeginBattleIn text followed by "5)", so that text has to bring the
    // opening bracket itself. At 0 or below the plain BeginBattle text comes back. Nothing is
    // started here: whoever counts down must also begin the battle.
    SetFunctionLabel(count > 0 ? Text(TextKey::BeginBattleIn) + std::to_string(count) + ")"
                               : Text(TextKey::BeginBattle));
}

void EmbattleView::SetMagicAttribute(const std::shared_ptr<tagMagicData>& weapon)
{
    // An empty pointer arrives as null and empties the panel. The conversion to tagItemData needs
    // the full type of tagMagicData, which the header only declares.
    embattleMagicSelectView->SetMagicAttribute(weapon.get());
}

void EmbattleView::UpdateEmbattleStanceScene(const RoleList& roles, const Role& selected,
                                             const std::vector<BattleOffset>& offsets)
{
    embattle3DShowView->UpdateEmbattleStanceScene(roles, selected, offsets, false);
}

void EmbattleView::UpdateAllRolePanel(const EmbattleRoleInfo* player, const std::vector<EmbattleRoleInfo>& heroes)
{
    embattleHeroSelectView->UpdateAllRolePanel(player, heroes);
}

void EmbattleView::UpdateRivalPanel(const Role& player, const std::shared_ptr<tagMagicData>& weapon,
                                    const RoleList& heroes)
{
    // Plain pointers are enough, since the rival view reads the roles and the weapon during the
    // call and keeps none of them.
    embattleRivalView->UpdateRivalPanel(player.get(), weapon.get(), heroes);
}

// Tells the sub-view only which filter is the present one; the heroes to list come separately,
// through UpdateAllRolePanel. The same goes for the three below.
void EmbattleView::ChangeToAllHeroState()
{
    embattleHeroSelectView->ChangeToAllHeroState();
}

void EmbattleView::ChangeToFrontHeroState()
{
    embattleHeroSelectView->ChangeToFrontHeroState();
}

void EmbattleView::ChangeToMiddleHeroState()
{
    embattleHeroSelectView->ChangeToMiddleHeroState();
}

void EmbattleView::ChangeToBackHeroState()
{
    embattleHeroSelectView->ChangeToBackHeroState();
}
