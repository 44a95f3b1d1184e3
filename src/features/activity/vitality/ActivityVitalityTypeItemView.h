#pragma once

#include "activity/centre/ActivityTiers.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/vitality/ActivityVitalityTypeItem.h"

#include <memory>

/// Shows what there is to do, and above it the chests that the player's vitality opens.
class ActivityVitalityTypeItemView : public ActivityItemView<ActivityVitalityTypeItem>
{
public:
    ActivityVitalityTypeItemView();
    void HideAllSubItem() override;

private:
    using Chest = std::shared_ptr<ActivityVitalityTypeSubBoxItem>;

    SceneObject& ContentParent(SceneObject& contentNode) override;
    void Refresh() override;

    void ShowTargets();
    void ShowChests();
    void ShowChest(SceneObject& slot, const Chest& chest) const;
    void PlaceChests() const;
    static void OpenChest(const Chest& chest, int32_t vitality);

    engine::Ref<SceneObject> m_lists; // the one beside the chests, and the one that has their place too
    ActivityTiers m_tiers;
    ActivityTiers m_allTiers;
};
