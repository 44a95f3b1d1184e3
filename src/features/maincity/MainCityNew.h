#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <string>
#include <vector>

namespace engine
{
class Animator;
}

/// The stage behind the main screen: the main role and up to four heroes of the campaign's lineup stand there, and now
/// and then one of them shows off. A tap on one opens his panel, on a free place the lineup.
class MainCityNew : public engine::Component
{
    COMPONENT(MainCityNew, engine::Component)

public:
    /// Once, before anything else.
    void Init();
    /// Makes new models where the lineup has changed, and of the main role if asked to.
    void RefreshHeroes(bool forceMainRole);
    void FashionHaveChanged();
    void MagicHaveChanged();
    /// Everybody waits anew before he shows off.
    void ResetMotionTime();

    /// Empty while the place is free.
    const std::string& HeroAt(size_t spot) const { return m_dicHeroId[spot]; }
    /// None while the place is free.
    engine::SceneObject* ModelAt(size_t spot) const { return m_dicTransform[spot].Get(); }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    static constexpr size_t Spots = 5;
    static constexpr size_t MagicSlot = 5; // the main role's magic weapon
    static constexpr size_t Slots = 6;

    /// What stands on a spot that nobody has.
    enum class FxState
    {
        None,      // somebody has it
        NoHero,    // one of the player's heroes could
        NobodyYet, // he has too few
    };

    std::array<std::string, Spots> HeroesOnStage() const;
    engine::SceneObject* CreateModelInPos(const std::string& hero, size_t spot);
    engine::SceneObject* CreateModel(int32_t modelId, engine::SceneObject& parent);
    static bool CheckCanAddHero(size_t spot);
    void ShowNoHeroFx(size_t spot, FxState state);
    void OnClickPos(size_t spot);

    void CancelTimers();
    void DelayStandby(size_t slot);
    void ShowOff(size_t slot);
    void Rest(size_t slot);

    struct Flourish
    {
        size_t slot;
        engine::Ref<engine::Animator> animator;
    };

    bool m_haveInit = false;
    std::array<engine::Ref<engine::SceneObject>, Spots> m_positions;
    std::array<std::string, Spots> m_dicHeroId; // of the models; empty for a free place
    std::array<engine::Ref<engine::SceneObject>, Slots> m_dicTransform;
    std::array<float, Slots> m_dicRandomTimeForAnimation{};
    std::vector<Flourish> m_listPlayingStandby;      // asked for, and not yet seen to run
    std::array<RemovalAction, Slots> m_actionCancel; // the timer of each
};
