#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "ui/ViewDataMonitor.h"

#include <cstdint>
#include <functional>
#include <memory>

/// What the screens of the secret realms tell each other.
class GroupSecretViewDataMgr : public PSingleton<GroupSecretViewDataMgr>
{
public:
    /// The realm's screen is drawn by this from now on, in place of the one before.
    void Register(std::function<void()> action);
    void Fire() const;

    /// The page of an enemy who isn't found yet.
    void GenEmptyEnemy(int32_t resourceId);
    void ClearEmptyEnemy() { emptyEnemy = nullptr; }

    static const GroupSecretDefendRecordDataHolder::List& GetRecordDatas()
    {
        return GroupSecretDefendRecordDataHolder::Instance().GetRecordList();
    }

    std::shared_ptr<const SecretBaseInfoSynDataForTagEmptyEnemy> emptyEnemy;
    bool toBattle = false; // the player has left for a fight

private:
    std::shared_ptr<const ViewDataMonitor> monitor;
};
