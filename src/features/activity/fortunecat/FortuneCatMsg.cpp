#include "activity/fortunecat/FortuneCatMsg.h"

#include "activity/fortunecat/FortuneCatLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(FortuneCatMsg) {}

void FortuneCatMsg::UpdateData(const FortuneCatMsgData& message) const
{
    UIUtility::SetText(*Owner(), "table/Name", engine::Label::Escape(message.name));
    UIUtility::SetText(*Owner(), "table/Num", std::to_string(message.num));
    UIUtility::Find<engine::Table>(*Owner(), "table")->LayOutNow();
}
