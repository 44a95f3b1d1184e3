/*
 * Puts up a screen that blocks clicks at once and shows its spinner, text and mask 0.3 seconds
 * later. Show opens it through UIManager, InitData sets the text, and OnShowView hides the picture
 * and starts the delay that ends in EnableView.
 */
#include "ui/UIWaiting.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(UIWaiting) {}

void UIWaiting::Show(const std::string& tip, std::function<bool()> closeLogic)
{
    const std::string text = tip.empty() ? ChineseCfgHelper::Instance().GetString("NET_WAIT_TIP") : tip;
    auto* view = UIManager::Instance().ShowView<UIWaiting>({.data = text});
    if (view && closeLogic)
    {
        view->RegisterReturnLogic(std::move(closeLogic));
    }
}

void UIWaiting::Close()
{
    UIManager::Instance().CloseView<UIWaiting>();
}

void UIWaiting::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [] {};
}

void UIWaiting::OnBindViewElements()
{
    mValve = Find("Valve");
    mTip = Find<Label>("Valve/Tips");
}

void UIWaiting::InitData(const ViewData& data)
{
    SetTip(Read<Data>(data));
}

void UIWaiting::SetTip(const std::string& tip)
{
    mTip->SetText(tip);
}

void UIWaiting::OnShowView()
{
    constexpr float DelayShowTime = 0.3f;

    EnableView(false);
    // Tied to untilHidden, which View runs on hiding, so a wait closed after 0.2 seconds never
    // reaches ActiveView.
    untilHidden += MultiTasks::AsynUITask::Run(DelayShowTime, [this] { ActiveView(); });
}

void UIWaiting::EnableView(bool isVisible)
{
    mValve->SetActive(isVisible);
    // Only the sprite changes; the object that takes the clicks stays active, so input is blocked
    // during the delay too.
    const SceneObject* mask = UIUtility::GetViewBgClickObject(*this);
    if (auto* sprite = mask ? mask->Get<Sprite>() : nullptr)
    {
        sprite->SetSpriteName(isVisible ? ViewManager::MaskName : "");
    }
}
