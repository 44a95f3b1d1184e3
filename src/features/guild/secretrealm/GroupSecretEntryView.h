#pragma once

#include "ui/UIBaseView.h"

#include <array>
#include <functional>

class GroupSecretEntryPartItem;

/// The player's realms in four tiles, his keys, and what leads on from there.
class GroupSecretEntryView : public UIBaseView
{
    COMPONENT(GroupSecretEntryView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretEntry;

    void UpdateView();

    /// Fog and a searching glass, and nothing can be touched; the action comes 3 s later. It has to see to the end.
    void PlunderEffectShow(const std::function<void()>& action);
    void PlunderEffectEnd() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnDeactive() override { m_wasLeft = true; }
    void OnHideView() override;

    /// The tiles and the plunder button.
    void EnableClicks(bool isEnabled) const;

    std::array<Ref<GroupSecretEntryPartItem>, 4> m_tiles; // by their places
    bool m_wasLeft = false;
};
