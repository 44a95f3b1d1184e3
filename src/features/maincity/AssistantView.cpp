/*
 * Shows the next suggestion and, on confirm, hands its id to the caller's callback. Each showing
 * takes one from AssistantMgr and marks it as shown, so opening the view again brings the
 * following one. Without a table row for it the view closes at once.
 */
#include "maincity/AssistantView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "maincity/AssistantMgr.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(AssistantView) {}

void AssistantView::Show(Confirm onConfirm)
{
    if (auto* view = UIManager::Instance().ShowView<AssistantView>())
    {
        view->ConfirmBtnCallback(std::move(onConfirm));
    }
}

void AssistantView::OnBindViewElements()
{
    m_titleLabel = Find<Label>("titleLabel");
    m_contentLabel = Find<Label>("contentLabel");
    m_descLabel = Find<Label>("descLabel");
    m_confirmBtn = Find<Button>("confirmBtn");
    OnClick("confirmBtn", [this] { Follow(); });
    OnClick("BtnClose", [this] { Close(); });
}

void AssistantView::OnShowView()
{
    m_eId = UIMainView::AssistantMgr::GetEventAndIgnore();
    const auto row = Assistant::GetByKey(m_eId);
    if (!row)
    {
        Close();
        return;
    }
    m_titleLabel->SetText(row->Title);
    m_contentLabel->SetText(row->Content);
    m_descLabel->SetText({});
    m_confirmBtn->SetSprite(engine::ButtonState::Normal, row->BtnIconName);
}

void AssistantView::Follow()
{
    // Callback and event are copied before closing, so the call doesn't rest on the view's state
    // afterwards. It runs last, so that the popup is told to close before another screen opens.
    const auto onConfirm = m_onConfirm;
    const Assistant::EventID event = m_eId;
    Close();
    if (onConfirm)
    {
        onConfirm(event);
    }
}
