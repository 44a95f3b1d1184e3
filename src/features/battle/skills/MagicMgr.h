#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct magicCfg;
}
class Battle;
class Character;
class SkillCfgWraper;
class UpdateExecuter;

/// What a magic weapon does beside its skill.
enum class eMagicType : int32_t
{
    Strike = 1, // nothing
    Summon,
    Assit,
};
ENUM_NAMES(eMagicType, Strike, Summon, Assit)

/// A magic that runs.
class IMagic
{
public:
    virtual ~IMagic() = default;
    virtual bool Execute(Character& caster, Character* target, const std::shared_ptr<SkillCfgWraper>& skill,
                         std::shared_ptr<const CONFIG_battle::magicCfg> cfg) = 0;
    virtual void OnUpdate(float deltaTime) = 0;
    /// Ends early, in its own time.
    virtual void Dismiss() = 0;
    /// At once.
    virtual void Exit() = 0;
};

/// The magic of a battle's units: at most one for each.
class MagicMgr
{
public:
    explicit MagicMgr(Battle& battle);
    ~MagicMgr();

    /// The fight begins.
    void Init();
    void Clean();

    /// The unit uses its magic weapon.
    void ReleaseMagic(Character& caster);
    /// It has done so: the magic of the skill begins, if it has any.
    void DoMagic(Character& caster, Character* target, const std::shared_ptr<SkillCfgWraper>& skill);

    // For the magic itself, whose caster may be gone before it.

    using Caster = engine::Ref<Character>;
    /// A later step, unless the condition says no. It goes with the magic.
    void AddEvent(const Caster& caster, float delay, std::function<void()> step, std::function<bool()> condition = {});
    /// None of the steps that are still to come.
    void CancelEvents(const Caster& caster);
    void SetupFinish(float delay, const Caster& caster);
    void ForceFinishMagic(const Caster& caster);

    void OnUpdate();
    /// While the fight stands still.
    void Pause();
    void Resume();

    void DismissMagic(Character& unit);
    void DismissAllMagic();
    bool IsMagicDoing(const Character& unit) const;
    bool IsInMagic() const { return !m_magic.empty(); }

private:
    struct RunningMagic
    {
        Caster caster;
        std::shared_ptr<IMagic> magic;
        RemovalActions steps;
    };
    RunningMagic* Find(const Caster& caster);
    /// Some may end while they are walked.
    std::vector<std::shared_ptr<IMagic>> AllMagic() const;

    Battle& m_battle;
    std::vector<RunningMagic> m_magic;                // in the order of their beginning
    std::shared_ptr<UpdateExecuter> m_updateExecuter; // moves it on, to the battle's end
};

namespace MagicConfigMgr
{
/// None, and a line in the log, for an unknown id.
std::shared_ptr<const CONFIG_battle::magicCfg> GetById(const std::string& id);
} // namespace MagicConfigMgr
