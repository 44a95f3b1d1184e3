#pragma once

#include "engine/scene/Component.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <string_view>

/// A tile of the entry. It is locked, free, gathers or is finished, and what a tap does goes by that.
class GroupSecretEntryPartItem : public engine::Component
{
    COMPONENT(GroupSecretEntryPartItem, engine::Component)

public:
    void ShowItem(const SecretBaseInfoDetail& tile);
    /// Ends its countdown.
    void Disable() const;
    void EnableClickEvent(bool isEnabled) const;

    void OnWake() override;

private:
    using Realm = SecretBaseInfoSynData;

    void ShowRealm(const Realm& realm) const;
    void ShowWalk(const Realm& realm) const;
    void ShowRestTime(int32_t seconds) const;
    void InitDefenderInfo(const Realm& realm) const;
    void ShowState(std::string_view state) const;
    void SetTexts(const std::string& title, const std::string& description) const;
    void SetBackground(const std::string& texture) const;
    void Collect() const;
    void ShowRedPoints() const;

    SecretBaseInfoDetail curData;
};
