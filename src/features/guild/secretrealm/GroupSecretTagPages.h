#pragma once

#include "engine/base/Object.h"
#include "guild/secretrealm/GroupSecretParts.h"
#include "guild/secretrealm/GroupSecretViewFactory.h"

#include <cstdint>
#include <memory>
#include <string>

// The pages of a realm's screen, see GroupSecretMainView.

/// What they have in common.
class GroupSecretTagView : public IGroupSecretTagView
{
public:
    using Realm = std::shared_ptr<const SecretBaseInfoSynData>;

    explicit GroupSecretTagView(engine::SceneObject& root);

    void UpdateData(const Realm& realm) override { data = realm; }
    void Hide() override;
    std::string ViewName() const override;
    std::string GetBg() const override;
    void HeadDropAnimation(bool) override {}

protected:
    engine::Ref<engine::SceneObject> go;
    Realm data;
};

/// A realm that gathers: who defends it, how long it takes, what there is so far, and what others have taken away. Its
/// owner invites guild mates to the free places.
class GroupSecretTagDefen : public GroupSecretTagView
{
public:
    explicit GroupSecretTagDefen(engine::SceneObject& root);

    void UpdateView() override;
    void Hide() override;
    void HeadDropAnimation(bool isOn) override;

private:
    SecretTeamInfoSynData::Defender DefenderAt(int32_t index) const;
    void OpenPlace(int32_t index) const;
    void ShowPlunder(bool isPressed) const;

    GroupSecretParts::Places m_places;
};

/// One that is finished: its yield can be collected.
class GroupSecretTagReward : public GroupSecretTagView
{
public:
    explicit GroupSecretTagReward(engine::SceneObject& root);

    void UpdateView() override;

private:
    void Collect() const;
};
