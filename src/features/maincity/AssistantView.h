#pragma once

#include "tables/Assistant/Assistant.h"
#include "ui/UIBaseView.h"

/// Shows one suggestion of the little helper, each time the next one.
class AssistantView : public UIBaseView
{
    COMPONENT(AssistantView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::AssistantView;

    using Confirm = std::function<void(Assistant::EventID)>;

    /// The call hears when the player follows the suggestion.
    static void Show(Confirm onConfirm);
    void ConfirmBtnCallback(Confirm onConfirm) { m_onConfirm = std::move(onConfirm); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void Follow();

    Ref<Label> m_titleLabel;
    Ref<Label> m_contentLabel;
    Ref<Label> m_descLabel;
    Ref<Button> m_confirmBtn;
    Assistant::EventID m_eId{};
    Confirm m_onConfirm;
};
