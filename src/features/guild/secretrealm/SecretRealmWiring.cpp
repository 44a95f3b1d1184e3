#include "guild/secretrealm/SecretRealmWiring.h"

void WireSecretRealm() {}
