#pragma once

#include "engine/base/Math.h"
#include "pve/trials/TrialListView.h"

#include <cstdint>
#include <optional>
#include <vector>

/// Both celestial trials, and the five difficulties of one of them on a wheel. PVETrialScLogic leads through it.
class UIPVETrialScView : public TrialListView
{
    COMPONENT(UIPVETrialScView, TrialListView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrial;

    /// The records in the order of the trials' cards; none change nothing.
    void ShowInfo(const TrialRecords& records);
    /// Shows a trial, with that difficulty in front.
    void ChangeCard(size_t card, int32_t difficulty);

    /// The difficulty in front, from 1.
    int32_t SelectedItem() const { return selectItem; }
    /// Turns the wheel to a neighbour of the one in front; others it can't reach.
    void setSelectItem(int32_t difficulty);

    /// The trial that a card stands for, from 0.
    std::optional<size_t> CardOfTrial(const SceneObject& object) const;
    TrialRecord RecordOn(size_t card) const;
    const TrialRecords& Records() const { return m_ListTrialData; }

private:
    void OnBindViewElements() override;
    void OnShowView() override;

    void InitPosition(int32_t difficulty);
    void MoveTo(size_t item, engine::Vec3 place, int32_t difficulty);
    void setDepth();

    std::vector<Ref<SceneObject>> m_Cards;        // of the trials
    std::vector<engine::Vec3> normalPositionList; // the first one is in front
    int32_t selectItem = 1;
};
