/*
 * Wires the close button of a view without other logic.
 */
#include "hero/roster/CardsEvaluationView.h"

COMPONENT_TYPE(CardsEvaluationView) {}

void CardsEvaluationView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
}
