/*
 * Fills one popup with a text, its buttons and what is to happen afterwards. The other static
 * calls of UIMsgBox go through its Show, which has UIManager bring up the view and lets Fill
 * overwrite what the last use left. Extras such as the close button, the countdown or the return
 * after a load are switched on after that, since Fill clears them. A tap on a choice goes to
 * Answer, which queues the callback and closes the box; OnHideView stops the countdown and runs
 * what was kept for the hiding.
 */
#include "ui/UIMsgBox.h"

#include "core/LoadSceneLogic.h"
#include "core/UIThreadEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/UIEvents.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

using InterLayer::LoadSceneLogic;

namespace
{

std::string SureStr()
{
    return Text(TextKey::Sure);
}

} // namespace

COMPONENT_TYPE(UIMsgBox) {}

UIMsgBox* UIMsgBox::Show(const std::string& content, const std::string& midTxt, eMsgBoxType nType,
                         FuncDelegate callback, std::function<void()> OnHide)
{
    auto* box = UIManager::Instance().ShowView<UIMsgBox>();
    if (box)
    {
        box->Fill(content, midTxt == DefaultText ? "" : midTxt, nType, std::move(callback), std::move(OnHide));
    }
    return box;
}

// MB_NO only closes the box. onYes is called without a check, so it must not be empty.
UIMsgBox* UIMsgBox::Ask(const std::string& question, std::function<void()> onYes)
{
    return Show(question, {}, eMsgBoxType::MB_YESNO,
                [onYes = std::move(onYes)](eMsgBoxType answer)
                {
                    if (answer == eMsgBoxType::MB_YES)
                    {
                        onYes();
                    }
                });
}

UIMsgBox* UIMsgBox::ShowWithCloseable(const std::string& content, const std::string& midTxt, eMsgBoxType nType,
                                      FuncDelegate callback)
{
    UIMsgBox* box = Show(content, midTxt, nType, std::move(callback));
    if (box)
    {
        // Only after Show, because Fill has just locked the box with EnableClose(false).
        box->EnableClose(true);
    }
    return box;
}

UIMsgBox* UIMsgBox::ShowThroughLoads(const std::string& content, const std::string& midTxt, FuncDelegate callback)
{
    UIMsgBox* box = Show(content, midTxt, eMsgBoxType::MB_OK, callback);
    if (box)
    {
        box->m_showAgain = [content, midTxt, callback]
        {
            // Asked when the load is over, not when the box was hidden. ShowThroughLoads arms the
            // box anew, so it outlasts several loads in a row.
            if (engine::Scene::ActiveName() != SceneType::Login)
            {
                ShowThroughLoads(content, midTxt, callback);
            }
        };
    }
    return box;
}

UIMsgBox* UIMsgBox::ShowCountTimeMsgBox(const std::string& content, int32_t countTime, FuncDelegate callback,
                                        std::function<void()> OnHide)
{
    UIMsgBox* box = Show(content, {}, eMsgBoxType::MB_OK, std::move(callback), std::move(OnHide));
    if (box)
    {
        box->CountTime(countTime);
    }
    return box;
}

void UIMsgBox::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void UIMsgBox::OnBindViewElements()
{
    m_content = Find<Label>("offset/content");
    Bind(m_left, "offset/LeftButton", eMsgBoxType::MB_NO);
    Bind(m_middle, "offset/MiddleButton", eMsgBoxType::MB_OK);
    Bind(m_right, "offset/RightButton", eMsgBoxType::MB_YES);
    m_btClose = Find("offset/CloseButton");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIMsgBox::Bind(Choice& choice, const std::string& path, eMsgBoxType answer)
{
    choice.button = Find(path);
    choice.label = Find<Label>(path + "/Label");
    OnClick(path, [this, answer] { Answer(answer); });
}

void UIMsgBox::Fill(const std::string& content, const std::string& midTxt, eMsgBoxType nType, FuncDelegate callback,
                    std::function<void()> OnHide)
{
    CancelAllCalls(); // of a countdown
    EnableClose(false);
    m_content->SetText(content);
    SetLeftText(Text(TextKey::Cancel));
    SetMiddleText(midTxt.empty() ? SureStr() : midTxt);
    SetRightText(SureStr());
    // MB_YESNO shows the outer two and MB_OK the middle one. MB_YES and MB_NO are answers; as a
    // kind they would leave no button at all.
    m_left.button->SetActive(nType == eMsgBoxType::MB_YESNO);
    m_middle.button->SetActive(nType == eMsgBoxType::MB_OK);
    m_right.button->SetActive(nType == eMsgBoxType::MB_YESNO);
    m_CallBackFunc = std::move(callback);
    m_onHide = std::move(OnHide);
    // ShowThroughLoads sets it after this, so a plain box that takes the place of such a one
    // doesn't come back.
    m_showAgain = nullptr;
}

void UIMsgBox::SetLeftText(const std::string& text)
{
    m_left.label->SetText(text);
}

void UIMsgBox::SetMiddleText(const std::string& text)
{
    m_middle.label->SetText(text);
}

void UIMsgBox::SetRightText(const std::string& text)
{
    m_right.label->SetText(text);
}

void UIMsgBox::EnableClose(bool isCloseable)
{
    m_btClose->SetActive(isCloseable);
    if (isCloseable)
    {
        Property().colliderEvent.reset();
    }
    else
    {
        // An empty handler, not none: a tap beside the box then does nothing.
        Property().colliderEvent = [] {};
    }
}

void UIMsgBox::Answer(eMsgBoxType answer)
{
    engine::UIEvents::OneTapIsEnough(); // the next question has the same buttons
    // Taken now: another box may be shown before the answer is told.
    MultiTasks::UIThreadEventMgr::SignalUIThread(
        [answer, callback = std::move(m_CallBackFunc)]
        {
            if (callback)
            {
                callback(answer);
            }
        });
    // It has been answered and must not return: OnHideView would otherwise take this closing for
    // one by a screen or a load.
    m_showAgain = nullptr;
    Close();
}

// Calls itself once a second. From 3 the button reads 3, 2 and 1, and MB_OK is answered three
// seconds after the start; a start below 1 answers at once.
void UIMsgBox::CountTime(int32_t secondsLeft)
{
    if (secondsLeft < 1)
    {
        Answer(eMsgBoxType::MB_OK);
        return;
    }
    SetMiddleText(FormatText(Text(TextKey::SureCountdown), secondsLeft));
    CallLater(1, [this, secondsLeft] { CountTime(secondsLeft - 1); });
}

void UIMsgBox::OnHideView()
{
    // A tick still waiting would otherwise answer a box that is gone.
    CancelAllCalls();
    // Taken out before the call, so it runs once, even if it shows the box again and gives it a
    // new one.
    if (const std::function<void()> onHide = std::exchange(m_onHide, nullptr))
    {
        onHide();
    }
    if (const std::function<void()> showAgain = std::exchange(m_showAgain, nullptr))
    {
        // Not at once: the screen that hides the box hides all that is there.
        MultiTasks::UIThreadEventMgr::SignalUIThread([showAgain] { LoadSceneLogic::WhenLoaded(showAgain); });
    }
}

// --- at the start

COMPONENT_TYPE(UIFixMsgBox) {}

UIFixMsgBox* UIFixMsgBox::Show(const std::string& content, const std::string& midTxt, eMsgBoxType nType,
                               FuncDelegate callback)
{
    auto* box = UIManager::Instance().ShowView<UIFixMsgBox>();
    if (box)
    {
        // DefaultText is this class's own constant here, which differs from that of UIMsgBox.
        box->Fill(content, midTxt == DefaultText ? "" : midTxt, nType, std::move(callback), {});
    }
    return box;
}

void UIFixMsgBox::InitViewProperty()
{
    UIMsgBox::InitViewProperty();
    Property().colliderMode = UIViewColliderMode::None;
}
