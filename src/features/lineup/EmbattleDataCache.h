#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

/// Remembers for the lineup's stage that the main role carries another magic weapon.
class EmbattleDataCache : public PSingleton<EmbattleDataCache>
{
public:
    /// From now on.
    void Init();

    bool magicHaveChanged = false;

private:
    RemovalActions m_registration;
};
