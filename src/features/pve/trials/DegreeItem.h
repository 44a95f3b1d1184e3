#pragma once

#include "engine/scene/Component.h"
#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"

/// A difficulty by itself, wherever it stands: a tap leads straight to it. It goes on an object with "boss" and
/// "degree".
class DegreeItem : public engine::Component
{
    COMPONENT(DegreeItem, engine::Component)

public:
    using Difficulty = CONFIG_pve::copyLevel::Pointer;

    void SetData(const TrialRecord& record, const Difficulty& difficulty);

private:
    void SelectItems(const Difficulty& difficulty, bool isOpen) const;
    bool IsOpenToday() const;

    TrialRecord m_TrialData;
    CONFIG_pve::copyInfo::Pointer m_CopyInfoCfg;
};
