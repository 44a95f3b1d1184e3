/*
 * Shows a banner for a set number of seconds and brings it back if another screen hides it
 * meanwhile. ShowView passes the pictures and the time from the step, InitData fills the view and
 * starts the timer, and m_banner holds the data while that time runs. By m_banner, OnHideView
 * tells an early hiding from the regular end.
 */
#include "story/assist/AssistEnterLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

#include <utility>

COMPONENT_TYPE(UIAssistEnterView) {}

void AssistEnterLogic::ShowView(const PlotCfg& cfg)
{
    SCRIPT_OVERRIDE("AssistEnterLogic", "ShowView", cfg);
    UIManager::Instance().ShowView<UIAssistEnterView>(
        {.data = {cfg.assistHeadPic, cfg.assistNamePic, ParseFloat(cfg.continueTime)}});
}

void UIAssistEnterView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIAssistEnterView::InitData(const ViewData& data)
{
    m_hidden.Forget();
    untilHidden.Run(); // the time of a banner that still stands there
    m_banner = Read<Data>(data);
    const auto& [head, name, seconds] = *m_banner;
    UITextureExtension::LoadTexture(Find<Picture>("offset/icon"), head, head, true);
    auto* const nameSprite = Find<Sprite>("offset/name");
    nameSprite->SetSpriteName(name);
    nameSprite->MakePixelPerfect();
    untilHidden += MultiTasks::AsynUITask::Run(seconds,
                                               [this]
                                               {
                                                   // Must come before Close: OnHideView then finds no
                                                   // banner and keeps nothing to show again.
                                                   m_banner.reset();
                                                   Close();
                                               });
}

/// The next step of the plot may bring the battle's screen back, which hides the others.
void UIAssistEnterView::OnHideView()
{
    if (const auto banner = std::exchange(m_banner, std::nullopt))
    {
        // InitData starts the time anew: a banner of 3 seconds, hidden after 2, gets 3 more.
        m_hidden.Keep([banner] { UIManager::Instance().ShowView<UIAssistEnterView>({.data = *banner}); });
    }
}
