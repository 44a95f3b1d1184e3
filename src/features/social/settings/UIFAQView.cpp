/*
 * Shows questions and their answers as one scrolling list, a tab at a time. Opening the window and
 * clicking a tab both lead to ShowType, which gets the rows from FAQLogic and passes them to
 * BindingData. That flattens them into lines and has one FAQItem filled for each line.
 */
#include "social/settings/UIFAQView.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "social/settings/FAQLogic.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <utility>

COMPONENT_TYPE(FAQItem) {}

void FAQItem::SetContent(const std::string& value, bool ask)
{
    auto* const label = UIUtility::Find<engine::Label>(*Owner(), "Label");
    label->SetText(value);
    if (!ask)
    {
        label->SetColor(engine::Color::Black());
    }
}

COMPONENT_TYPE(UIFAQView) {}

void UIFAQView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIFAQView::OnBindViewElements()
{
    m_scroll = Find<ScrollView>("offset/Scroll View");
    m_lines = Find<Table>("offset/Scroll View/Table");
    m_hot = Find<Toggle>("offset/Hot");
    const std::pair<const char*, int32_t> tabs[] = {{"offset/Hot", FAQLogic::TYPE_HOT},
                                                    {"offset/Hero", FAQLogic::TYPE_HERO},
                                                    {"offset/Play", FAQLogic::TYPE_PLAY},
                                                    {"offset/Equipment", FAQLogic::TYPE_EQUIPMENT}};
    for (const auto& [path, type] : tabs)
    {
        // The init capture copies the type, because the array of tabs is gone by the time of a
        // click.
        OnClick(path, [this, type = type] { ShowType(type); });
    }
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIFAQView::OnShowView()
{
    // The list is filled by click handlers, so the toggle and the list are set separately here.
    m_hot->SetValue(true);
    ShowType(FAQLogic::TYPE_HOT);
}

void UIFAQView::ShowType(int32_t type)
{
    BindingData(FAQLogic::GetInstance().FilterFAQByType(type));
}

void UIFAQView::BindingData(const std::vector<CONFIG_FAQ::faq::Pointer>& questions)
{
    struct Line
    {
        // Refers to the string in the row, so the rows must live until the list has been filled.
        const std::string& text;
        bool isQuestion;
    };
    std::vector<Line> lines;
    for (const auto& row : questions)
    {
        // Two rows give four lines: question, answer, question, answer.
        lines.push_back({row->Ask, true});
        lines.push_back({row->Answer, false});
    }
    UITableExtension::UpdateContainer<FAQItem>(
        m_lines.Get(), lines,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Setting/PART_FAQItem.prefab", Id),
        [](const Line& line, FAQItem& item) { item.SetContent(line.text, line.isQuestion); }, true);
    m_scroll->ResetPosition();
}
