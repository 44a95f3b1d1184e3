/*
 * Draws the splash with its picture, text and bar, which are set from outside, and closes itself
 * when the bar is full.
 */
#include "startup/LoadingVersionView.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "startup/ClientBuild.h"

COMPONENT_TYPE(LoadingVersionView) {}

void LoadingVersionView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void LoadingVersionView::OnBindViewElements()
{
    m_ProgressBar = Find<ProgressBar>("Bar/Pb");
    loadingTip = Find<Label>("Bar/Pb/Tips");
    loadingMessage = Find<Label>("Bar/Pb/BanShuLabel");
    m_MainBg = Find<Picture>("MainBG");
    Find<Label>("Bar/Pb/VersionLabel")->SetText(ClientBuild::VersionText());
}

void LoadingVersionView::SetBgInfo(const std::string& picture)
{
    m_MainBg->SetMainTexture(AssetManager::LoadRes<engine::Texture>("Assets/Textures/LoadingBg/" + picture));
}

void LoadingVersionView::SetBgTips(const std::string& text)
{
    loadingMessage->SetText(text);
    // Just one of the two labels is visible: a text shows loadingMessage and hides loadingTip, an
    // empty one does the reverse.
    loadingMessage->Owner()->SetActive(!text.empty());
    loadingTip->Owner()->SetActive(text.empty());
}

void LoadingVersionView::SetProgressValue(float progress)
{
    m_ProgressBar->SetValue(progress);
    // Asks the bar for the value it has taken, not the argument. LoadingVersionLogic passes values
    // below 1 and closes the view itself.
    if (m_ProgressBar->Value() == 1)
    {
        Close();
    }
}
