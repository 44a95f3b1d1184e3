/*
 * Sets the payment window up as a popup that closes by its own button, while its collider event
 * does nothing.
 */
#include "startup/charge/IOSPaymentView.h"

COMPONENT_TYPE(IOSPaymentView) {}

void IOSPaymentView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderEvent = [] {};
}

void IOSPaymentView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
}
