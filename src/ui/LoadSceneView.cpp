/*
 * Runs the loading screen through static calls: Show opens it, SetProgress moves its bar and End
 * destroys it by its id. At each showing it draws a random background from the tables, whose text
 * decides whether a random tip is needed.
 */
#include "ui/LoadSceneView.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "tables/LoadingText/LoadingTextTables.h"
#include "ui/UIManager.h"

using CONFIG_LoadingText::LoadingBg;
using CONFIG_LoadingText::LoadingTips;

COMPONENT_TYPE(LoadSceneView) {}

void LoadSceneView::Show()
{
    UIManager::Instance().ShowView<LoadSceneView>();
}

void LoadSceneView::SetProgress(float progress)
{
    // Progress reported while there is no such view is dropped.
    if (auto* view = UIManager::Instance().GetView<LoadSceneView>())
    {
        view->m_ProgressBar->SetValue(progress);
    }
}

void LoadSceneView::End()
{
    UIManager::Instance().DestroyView(Id);
}

void LoadSceneView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void LoadSceneView::OnBindViewElements()
{
    m_MainBg = Find<Picture>("MainBG");
    m_ProgressBar = Find<ProgressBar>("Bar/Pb");
    loadingTip = Find<Label>("Bar/Pb/Tips");
    loadingMessage = Find<Label>("Bar/Pb/BanShuLabel");
}

void LoadSceneView::OnShowView()
{
    m_ProgressBar->SetValue(0);
    const LoadingBg::Pointer background = LoadingBg::GetRandomBg();
    // Without a background, or with one that names no picture, MainBG keeps the texture that it
    // has.
    if (background && !background->bgSprite.empty())
    {
        const std::string path = "Assets/Textures/LoadingBg/" + background->bgSprite;
        m_MainBg->SetMainTexture(AssetManager::LoadRes<engine::Texture>(path));
    }
    const std::string message = background ? background->text : std::string();
    loadingMessage->SetText(message);
    // The tip stands in for a missing text, so one of the two labels is blank whenever the picture
    // has words of its own.
    loadingTip->SetText(message.empty() ? LoadingTips::GetRandomTip() : "");
}
