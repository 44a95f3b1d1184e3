/*
 * Fills one line with a winner's name and the amount, then lays the line out anew.
 */
#include "activity/fortunecat/FortuneCatMsg.h"

#include "activity/fortunecat/FortuneCatLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(FortuneCatMsg) {}

void FortuneCatMsg::UpdateData(const FortuneCatMsgData& message) const
{
    constexpr float Widest = 168;

    // A long name becomes smaller, a short one leaves no gap behind it.
    auto* const name = UIUtility::Find<engine::Label>(*Owner(), "table/Name");
    // Undoes the width that an earlier name left, so that the new one is measured against the full
    // width.
    name->SetWidth(Widest);
    name->SetText(engine::Label::Escape(message.name));
    name->SetWidth(name->Layout().size.x);
    UIUtility::SetText(*Owner(), "table/Num", std::to_string(message.num));
    UIUtility::Find<engine::Table>(*Owner(), "table")->LayOutNow();
}
