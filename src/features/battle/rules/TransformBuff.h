#pragma once

#include "battle/rules/BaseBuff.h"
#include "battle/rules/SizeChange.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace CONFIG_battle
{
struct Summon;
}
class AnimatorControl;
class ShaderControl;
class SkillBox;
class UnitInfo;

/// Turns the unit into a creature of the summon table: "501001|1.5", which first grows by half. The unit fights with
/// the creature's skills until the buff ends or a newer one of the kind takes its place.
/// Whoever dies as a creature lies there as one.
class TransformBuff : public BaseBuff
{
public:
    ~TransformBuff() override;

private:
    /// What the unit gets back.
    struct OriginInfo
    {
        engine::Ref<engine::SceneObject> model;
        int32_t modelId = 0;
        std::shared_ptr<UnitInfo> bones;
        std::shared_ptr<SkillBox> skills;
        std::shared_ptr<AnimatorControl> actions;
        std::shared_ptr<ShaderControl> shader;
    };

    void OnEnable() override;
    void UpdatePreBuff() override { m_size.Update(); }
    void UpdatePerFrame() override;
    void UpdateEndBuff() override;
    bool CanTurnToNextState() const override;
    void OnLoopEnd() override;
    void OnDisable() override;
    void BeenClear() override;

    void initScaleInfo();
    void createModel();
    void saveOrginalInfo();
    void bornUnit();
    engine::SceneObject* FindOrMakeModel(int32_t modelId) const;
    void reInitData();
    void replaceSkillBox(const CONFIG_battle::Summon& row);
    void recoverUnit();
    void ResetAI() const;
    /// The unit is itself again, in size too.
    void Restore();

    SizeChange m_size;
    std::optional<float> m_timeToTransform;
    std::optional<OriginInfo> m_originInfo; // while it is transformed
    engine::Ref<engine::SceneObject> m_transformModelObject;
    bool m_beenClear = false;
};
