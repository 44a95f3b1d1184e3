/*
 * Puts the text given at opening into the scrolling label; the close button is bound to the view
 * itself.
 */
#include "shop/market/PrecisionMarketRuleView.h"

#include "engine/ui/Label.h"

COMPONENT_TYPE(PrecisionMarketRuleView) {}

void PrecisionMarketRuleView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void PrecisionMarketRuleView::InitData(const ViewData& data)
{
    Find<Label>("offset/Scroll View/Rule")->SetText(Read<Data>(data));
}
