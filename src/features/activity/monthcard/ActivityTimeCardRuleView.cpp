/*
 * Fills a popup with the rule texts of the config row and scrolls it to the part about one card.
 * Show opens the view first and scrolls only if it got one.
 */
#include "activity/monthcard/ActivityTimeCardRuleView.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIManager.h"
#include "util/Format.h"

COMPONENT_TYPE(ActivityTimeCardRuleView) {}

void ActivityTimeCardRuleView::Show(MonthCardType card)
{
    if (const auto* const view = UIManager::Instance().ShowView<ActivityTimeCardRuleView>())
    {
        view->ScrollRuleView(card);
    }
}

void ActivityTimeCardRuleView::OnBindViewElements()
{
    OnClick("ButtonClose", [this] { Close(); });
}

void ActivityTimeCardRuleView::OnShowView()
{
    if (const auto row = ActivityTimeCardCfgHelper::Instance().GetOnlyOneCfg())
    {
        Find<Label>("Background1/Label")->SetText(row->ruleTitle);
        Find<Label>("ScrollView/showLabel")
            ->SetText(FormatText("{0}\n\n{1}\n\n{2}", row->baseRule, row->normalRight, row->extrRight));
    }
}

void ActivityTimeCardRuleView::ScrollRuleView(MonthCardType card) const
{
    const auto row = ActivityTimeCardCfgHelper::Instance().GetOnlyOneCfg();
    // Without a row or a card the offset is 0, the top of the text.
    const int32_t offset = !row || card == MonthCardType::None ? 0
                           : card == MonthCardType::Extr       ? row->extrOffsetY
                                                               : row->norOffsetY;
    auto* const rules = Find<ScrollView>("ScrollView");
    // MoveBy takes a distance, so the present position is subtracted: from y = 50 to an offset of
    // 200 it moves by 150. Repeated calls therefore don't add up.
    rules->MoveBy(engine::Vec3(0, offset, 0) - rules->Owner()->LocalPosition());
    rules->KeepWithinBounds(true);
}
