#pragma once

#include "core/PSingleton.h"
#include "shop/StoreType.h"

/// Tells the player that a merchant has come to the city, and takes him there.
class UISecretTipLogic : public PSingleton<UISecretTipLogic>
{
public:
    /// When its turn comes among the queued pop-ups.
    void ShowView(eStoreType type);
    /// Queues it again when a battle's end has taken it away with the queue, or a chapter's letter came first.
    void ShowIfUnseen();
    void WhenSeen() { m_isUnseen = false; }
    /// To the merchant who came last.
    void GoToStore() const;

private:
    eStoreType m_type = eStoreType::Secret;
    bool m_isUnseen = false;
};
