#pragma once

#include "tables/FAQ/faq.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

/// A question or an answer.
class FAQItem : public engine::Component
{
    COMPONENT(FAQItem, engine::Component)

public:
    void SetContent(const std::string& value, bool ask);
};

/// The window of FAQLogic, with a tab for each kind of questions.
class UIFAQView : public UIBaseView
{
    COMPONENT(UIFAQView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_FAQ;

    void BindingData(const std::vector<CONFIG_FAQ::faq::Pointer>& questions);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowType(int32_t type);

    Ref<Toggle> m_hot;
    Ref<ScrollView> m_scroll;
    Ref<Table> m_lines;
};
