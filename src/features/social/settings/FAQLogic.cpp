/*
 * Opens the FAQ view through the UI manager and picks the table rows of one question type from a
 * list that is built afresh on each call.
 */
#include "social/settings/FAQLogic.h"

#include "core/ScriptOverride.h"
#include "social/settings/UIFAQView.h"
#include "ui/UIManager.h"

using CONFIG_FAQ::faq;

std::vector<faq::Pointer> FAQHelper::GetFAQList()
{
    const faq::Rows rows = faq::Values();
    return {rows.begin(), rows.end()};
}

FAQLogic& FAQLogic::GetInstance()
{
    static FAQLogic instance;
    return instance;
}

UIFAQView* FAQLogic::Show()
{
    SCRIPT_OVERRIDE_RESULT("FAQLogic", "Show");
    return UIManager::Instance().ShowView<UIFAQView>();
}

std::vector<faq::Pointer> FAQLogic::FilterFAQByType(int32_t type) const
{
    std::vector<faq::Pointer> rows = FAQHelper::GetFAQList();
    // The list belongs to this call, so rows can be erased in place; a type without rows gives an
    // empty list.
    std::erase_if(rows, [type](const faq::Pointer& row) { return row->FAQType != type; });
    return rows;
}
