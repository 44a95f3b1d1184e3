#include "story/assist/AssistEnterLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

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
    const auto [head, name, seconds] = Read<Data>(data);
    UITextureExtension::LoadTexture(Find<Picture>("offset/icon"), head, head, true);
    auto* const nameSprite = Find<Sprite>("offset/name");
    nameSprite->SetSpriteName(name);
    nameSprite->MakePixelPerfect();
    untilHidden += MultiTasks::AsynUITask::Run(seconds, [this] { Close(); });
}
