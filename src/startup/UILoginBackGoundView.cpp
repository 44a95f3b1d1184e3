/*
 * Shows the client's version behind the login screens. InitData shows or hides the label that
 * binding found, so the elements must be bound first; hiding the view pauses the background music.
 */
#include "startup/UILoginBackGoundView.h"

#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "startup/ClientBuild.h"

COMPONENT_TYPE(UILoginBackGoundView) {}

void UILoginBackGoundView::OnBindViewElements()
{
    m_version = Find<Label>("offset/Background/VersionLabel");
    m_version->SetText(ClientBuild::VersionText());
}

void UILoginBackGoundView::InitData(const ViewData& data)
{
    constexpr int32_t WithoutVersion = 1;
    const auto [type] = Read<Data>(data);
    m_version->Owner()->SetActive(type != WithoutVersion);
}

void UILoginBackGoundView::OnHideView()
{
    SoundManager::Instance().PauseBgSound();
}
