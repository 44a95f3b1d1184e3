#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <vector>

/// What is played once on a chapter's map.
enum class MapAnimationType : int32_t
{
    None,
    Opening,   // the chapter is open
    Finishing, // its last level is won
};

/// Seconds that the animations of the map take.
struct CopyAnimationTime
{
    static constexpr float levelPass = 0.1f;
    static constexpr float interval = 0.5f;
    static constexpr float chapterPass = 0.8f;
    static constexpr float chapterExplode = 0.8f;
    static constexpr float copyFlower = 6;
    static constexpr float fly = 1.2f;
};

/// Greets each chapter of the campaign when it opens and when it is done, once for each player: the server keeps what
/// he has seen.
class MapAnimationLogic : public PSingleton<MapAnimationLogic>
{
public:
    MapAnimationLogic();

    /// The map shows this chapter now.
    static void Show(int32_t mapId);
    /// The player leaves the map.
    static void Close();
    /// He logs out: what is being played ends.
    static void ReleaseSingleton();

    /// Whether he has seen it, or a later one of its kind.
    static bool AnimationShowed(int32_t mapId, MapAnimationType type);
    /// What he hasn't seen yet of a chapter, in the order in which it is played.
    static std::vector<MapAnimationType> AddAnimationWhenCheck(int32_t mapId);

private:
    static void ShowChapterStartAnimation(int32_t mapId);
    void ShowChapterFinishAnimation(int32_t mapId);
    static void UpdateMapAnimState(int32_t mapId, MapAnimationType type);

    RemovalActions m_finishing; // what is still to come of a chapter's end
    RemovalActions m_listeners;
};
