#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <optional>
#include <vector>

/// What is played once on a chapter's map.
enum class MapAnimationType : int32_t
{
    None,
    Opening,   // the chapter is open
    Finishing, // its last level is won
};

/// One that a chapter's map has still to play.
struct MapAnimation
{
    int32_t mapId = 0;
    MapAnimationType animationType = MapAnimationType::None;

    bool operator==(const MapAnimation&) const = default;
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
    /// He logs out: what is being played ends, and nothing more is listed.
    static void ReleaseSingleton();
    /// A chapter's end is being played, up to the letter.
    static bool IsFinishing() { return Instance().m_isFinishing; }

    /// Whether he has seen it, or a later one of its kind.
    static bool AnimationShowed(int32_t mapId, MapAnimationType type);
    /// Lists what he hasn't seen yet of a chapter, in place of what was listed.
    static void AddAnimationWhenCheck(int32_t mapId);
    /// The same, which no script replaces.
    static void SynAnimation(int32_t mapId);
    /// The first of a chapter's that is listed.
    static std::optional<MapAnimation> GetMapAnimation(int32_t mapId);
    static void RemoveMapAnimation(const MapAnimation& animation);

    /// The last that he has seen, from now on.
    static void UpdateMapAnimState(const MapAnimation& animation);
    /// Tells the server what he has seen.
    static void RequestShowAnimation();

private:
    /// Shows its text; it counts as seen.
    static void Greet(const MapAnimation& animation);
    /// The levels shine first.
    void ShowChapterFinishAnimation(const MapAnimation& animation);

    std::vector<MapAnimation> m_MapAnimationList;
    RemovalActions m_finishing; // what is still to come of a chapter's end
    bool m_isFinishing = false;
    RemovalActions m_listeners;
};
