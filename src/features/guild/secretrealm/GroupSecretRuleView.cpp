#include "guild/secretrealm/GroupSecretRuleView.h"

COMPONENT_TYPE(GroupSecretRuleView) {}

void GroupSecretRuleView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}
