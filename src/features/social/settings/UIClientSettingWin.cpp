/*
 * Runs the main settings window: a card with the player's name, portrait, frame and experience,
 * and a grid of buttons that lead to other views. Binding finds the elements and ties the buttons
 * to their actions. Showing registers the badge and plays the opening animation, while becoming
 * active refills the card and decides which buttons appear. Later changes come through SetName,
 * SetHead and SetHeadBox, which the card uses for its first filling as well. Closing by the button
 * plays the animation backwards and closes the window when that ends.
 */
#include "social/settings/UIClientSettingWin.h"

#include "core/AssetManager.h"
#include "core/GameController.h"
#include "core/GameDebug.h"
#include "engine/render/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/settings/FAQLogic.h"
#include "social/settings/UIClientSettingLogic.h"
#include "social/settings/UIExchangeCodeWin.h"
#include "social/settings/UISystemSettingWin.h"
#include "social/settings/UserAgreementLogic.h"
#include "startup/sdk/SDKMgr.h"
#include "tables/AppReview/AppReview.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/setting/HeadCfgHelper.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

using CONFIG_AppReview::AppReview;
using MultiTasks::AsynUITask;

COMPONENT_TYPE(UIClientSettingWin) {}

UIClientSettingWin* UIClientSettingWin::Show()
{
    return UIManager::Instance().ShowView<UIClientSettingWin>();
}

void UIClientSettingWin::InitViewProperty()
{
    SetPopupViewProperty();
}

void UIClientSettingWin::OnBindViewElements()
{
    m_head = Find<Picture>("offset/Card/BtnPortrait");
    m_headBox = Find<Sprite>("offset/Card/HeadBox");
    m_career = Find<Sprite>("offset/Card/Career");
    m_name = Find<Label>("offset/Card/Name");
    m_expBar = Find<ProgressBar>("offset/Card/ExpBar");
    m_FuncGrid = Find<Grid>("offset/Grid");
    // May be null; the animation functions check for it, and the window then opens and closes
    // without animation.
    tweenScale = Owner()->Get<TweenScale>("offset");
    BindButtons();
}

void UIClientSettingWin::BindButtons()
{
    OnClick("offset/CloseButton", [this] { QuitAnimation([this] { Close(); }); });
    OnClick("offset/Card/BtnRename", UIClientSettingLogic::ShowRenameView);
    OnClick("offset/Card/BtnPortrait", UIClientSettingLogic::ShowChooseHeadView);
    OnClick("offset/Grid/BtnHeadBox", UIClientSettingLogic::ShowheadBoxView);
    OnClick("offset/Grid/BtnSystemSetting", [] { UISystemSettingWin::Show(); });
    OnClick("offset/Grid/BtnCode", [] { UIExchangeCodeWin::Show(); });
    OnClick("offset/Grid/BtnGm", SDKMgr::CustomerServiceView);
    OnClick("offset/Grid/BtnFAQ", [] { FAQLogic::GetInstance().Show(); });
    OnClick("offset/Grid/BtnNotice",
            [this]
            {
                Close(); // the announcements open below pop-ups
                NoticeMainLogic::ShowNoticeFromClickEvent();
            });
    OnClick("offset/Grid/BtnUserAgreement", [] { UserAgreementLogic::GetInstance().Show(); });
    OnClick("offset/Grid/BtnReset",
            [this]
            {
                Close();
                AsynUITask::Run([] { GameController::Instance().ResetLogin(true); });
            });
    OnClick("offset/Grid/BtnBindVisitor", SDKMgr::BindVisitor);
    // Read once here at binding; OnActive doesn't look at it again.
    Find("offset/Grid/BtnBindVisitor")->SetActive(SDKMgr::IsVisitor());
}

void UIClientSettingWin::OnShowView()
{
    SetRedPointState();
    EnterAnimation();
}

void UIClientSettingWin::OnActive()
{
    ShowPlayerInfo();
    SetBtnCodeState();
}

void UIClientSettingWin::OnHideView()
{
    if (tweenScale)
    {
        // Drops a close that QuitAnimation may have left waiting, so it can't fire once the window
        // is hidden.
        tweenScale->onFinished.Clear();
    }
}

// --- the card

void UIClientSettingWin::ShowPlayerInfo()
{
    // The main role must exist before the window becomes active, since the card is read straight
    // from it.
    const tagPlayerData& player = *GameData::MainRole();
    SceneObject& card = *Find("offset/Card");
    SetName(player.Name());
    SetHead(player.HeadImage());
    SetHeadBox(player.HeadFrame());
    UIUtility::SetText(card, "Level", Text(TextKey::IconLevel) + std::to_string(player.Level()));
    UIUtility::SetText(card, "Id", player.UUID());
    ShowExperience();
}

void UIClientSettingWin::ShowExperience()
{
    const tagPlayerData& player = *GameData::MainRole();
    const auto level = LevelCfgHelper::Instance().GetLevelCfg(player.Level(), true);
    if (!level)
    {
        GameDebug::Log(Text(TextKey::LevelIsMissing) + std::to_string(player.Level()));
    }
    // A missing level gives 0 here, which leaves the bar empty and both texts blank. The test for
    // a positive value also keeps a level with no required experience from dividing by zero. With
    // 150 of 600 points the bar stands at 0.25 and the texts read "150" and "/600".
    const int32_t needed = level ? level->playerUpgradeExp : 0;
    m_expBar->SetValue(needed > 0 ? static_cast<float>(player.Exp()) / static_cast<float>(needed) : 0);
    UIUtility::SetText(*Owner(), "offset/Card/CurExp", level ? std::to_string(player.Exp()) : std::string());
    UIUtility::SetText(*Owner(), "offset/Card/NextExp", level ? "/" + std::to_string(needed) : std::string());
}

void UIClientSettingWin::SetHead(const std::string& imageId)
{
    const tagPlayerData& player = *GameData::MainRole();
    auto portrait = HeadCfgHelper::GetHeadCfgByImageId(imageId);
    // An empty or unknown image id falls back to the portrait for the player's career and sex. If
    // that is missing too, the picture is cleared.
    if (!portrait)
    {
        portrait = HeadCfgHelper::GetHeadCfgByCarrer(static_cast<int32_t>(player.Career()),
                                                     static_cast<int32_t>(player.Sex()));
    }
    m_head->SetMainTexture(portrait ? AssetManager::LoadRes<engine::Texture>(portrait->spriteName + ".png") : nullptr);
    // The career icon depends on the role, not on the image id, but is refreshed along with the
    // portrait.
    m_career->SetSpriteName(SpriteUtil::GetCareerIcon(player.QualityId()));
}

void UIClientSettingWin::SetHeadBox(const std::string& imageId)
{
    SpriteUtil::SetHeadFrameImage(m_headBox.Get(), imageId);
}

void UIClientSettingWin::SetName(const std::string& name)
{
    // Names are free text, so they are escaped before the label gets them.
    m_name->SetText(Label::Escape(name));
}

// --- the buttons

void UIClientSettingWin::SetBtnCodeState()
{
    // This single state decides for all four buttons below, not just for the gift code.
    const bool isOpen = AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY);
    for (const char* const button : {"BtnHeadBox", "BtnCode", "BtnGm", "BtnNotice"})
    {
        m_FuncGrid->Owner()->FindChild(button)->SetActive(isOpen);
    }
    // Laid out once, after every button has its final state.
    m_FuncGrid->LayOutNow();
}

/// The game masters have answered.
void UIClientSettingWin::SetRedPointState()
{
    SceneObject* const badge = Find("offset/Grid/BtnGm/RedPoint");
    // The callback keeps a plain pointer to the badge, so it must not run after the badge is gone.
    RedPointManager::Instance().AddRedPointEvent(
        RedPointType::GM_FEEDBACK, badge, [badge](const RedPointNode& node) { badge->SetActive(node.IsShow()); });
}

// --- opening and closing

void UIClientSettingWin::EnterAnimation()
{
    if (tweenScale)
    {
        // A finish callback left from QuitAnimation would close the window at the end of the
        // opening run, so it is cleared first. The reset then makes the run start from the
        // beginning, even if an earlier one stopped halfway.
        tweenScale->onFinished.Clear();
        ResetAnimation();
        tweenScale->PlayForward();
    }
}

void UIClientSettingWin::ResetAnimation()
{
    if (tweenScale)
    {
        tweenScale->ResetToStart();
    }
}

void UIClientSettingWin::QuitAnimation(const std::function<void()>& onFinished)
{
    if (!tweenScale)
    {
        // Closing hangs on this callback, so it must run even when there is nothing to animate.
        onFinished();
        return;
    }
    // Set before playback starts, so the end of the run finds it in place.
    tweenScale->onFinished.Set(onFinished);
    tweenScale->PlayBackward();
}
