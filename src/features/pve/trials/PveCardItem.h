#pragma once

#include "engine/scene/Component.h"
#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{
class Label;
class Sprite;
class Widget;
} // namespace engine

/// A difficulty in the list of a trial. It goes on an object with "boss", "degree" and "Label".
class PveCardItemNormal : public engine::Component
{
    COMPONENT(PveCardItemNormal, engine::Component)

public:
    using Difficulty = CONFIG_pve::copyLevel::Pointer;

    void OnWake() override;
    /// Without a record the difficulty is closed, whatever the player's level.
    virtual void UpdateItem(const TrialRecord& record, const Difficulty& difficulty);
    /// Whether the player can fight there now. A toast tells him why not.
    bool IsOpen() const;

    /// The difficulty's boss at his picture's own size, grey while it is closed.
    static void ShowBoss(engine::SceneObject& boss, const CONFIG_pve::copyLevel& difficulty, bool isOpen);

    const Difficulty& copyLevel() const { return m_copyLevel; }
    const TrialRecord& Record() const { return m_TrialData; }

protected:
    /// Where its parts lie: "", or with a slash at the end.
    virtual std::string PartsPath() const { return {}; }
    bool HasLevel() const { return isOpen; }

private:
    engine::Ref<engine::SceneObject> spriteIcon; // the boss
    engine::Ref<engine::Sprite> spriteDegree;
    engine::Ref<engine::Label> label;
    TrialRecord m_TrialData;
    CONFIG_pve::copyInfo::Pointer m_CopyInfoCfg;
    Difficulty m_copyLevel;
    bool isOpen = false;
};

/// One of those that turn like a wheel. Its parts lie in "offset", with a lock among them, which opens before the
/// player's eyes when he first sees the difficulty open.
class PveCardItem : public PveCardItemNormal
{
    COMPONENT(PveCardItem, PveCardItemNormal)

public:
    void OnWake() override;
    void UpdateItem(const TrialRecord& record, const Difficulty& difficulty) override;
    void SetAlpha(float alpha);
    /// In front of where it lies in the template by so much.
    void SetDepth(int32_t offset);

private:
    struct Part
    {
        engine::Ref<engine::Widget> widget;
        int32_t depth = 0; // in the template
    };

    std::string PartsPath() const override { return "offset/"; }
    /// The number of its difficulty, from 1.
    int32_t CalDiffValue() const;
    void SetLockStatus(bool isOpen);
    void OpenLock();
    void ShowUnlocking(bool isShown);

    engine::Ref<engine::SceneObject> spriteLock;
    std::vector<Part> m_parts;
    float spriteAlpha = 1;
};
