/*
 * Registers the rules pop-up; its class sets everything else inline.
 */
#include "guild/secretrealm/GroupSecretRuleView.h"

COMPONENT_TYPE(GroupSecretRuleView) {}
