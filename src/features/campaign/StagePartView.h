#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class TweenPosition;
}
struct CopyCfg;

/// How the player stands with a level.
enum class StageState : int32_t
{
    NONE,
    CURRENT, // the one to win next
    PASS,
    NO_OPEN,
    NO_PASS, // open, but not his next one
};

/// What marks the player's next level. The map has one of each, and its levels hand them on.
struct StageMarkers
{
    engine::Ref<engine::SceneObject> ground;
    engine::Ref<engine::SceneObject> bossGround;
    engine::Ref<engine::SceneObject> smallBoss;
    engine::Ref<engine::SceneObject> bigBoss;
};

/// A level on a map: an icon on the ground, and for bosses a raised plate. Whoever has the map says what it shows.
class StagePartView
{
public:
    using SceneObject = engine::SceneObject;
    using Action = std::function<void()>;

    /// False without its template.
    bool Init();
    /// Whoever shows it puts it on the map.
    SceneObject* GetViewRoot() const { return m_ViewRoot.Get(); }
    /// Place, name and what else follows from the level's row.
    void UpdateView(const CopyCfg& level, StageState state);
    void SetActive(bool isActive);
    void Close();

    // --- looks

    /// An empty name leaves it out.
    void SetDownAndUpIconRes(const std::string& down, const std::string& up, StageState state);
    void SetStarState(bool isShown, int32_t starCount);
    /// A texture's path below "Assets/Textures/".
    void SetBossImage(const std::string& name);
    /// Big bosses need more room.
    void RefreshPosition(bool isBigBoss);
    void SetUnlockTips(StageState state, const std::string& text);
    void SetBubbleTips(StageState state, const std::string& text);
    void SetHeroName(const std::string& text);
    void SetBuffValue(const std::string& text);
    void SetCopyProgress(float progress);
    void SetGray(bool isGray);
    /// The plate bobs.
    void SetCurrentStageAnimation(bool isPlay);
    void ShowMarkers(const StageMarkers& markers, int32_t subtype);
    /// A flash of a second.
    void SetOpenEffect(bool show);
    /// For where a task has sent the player.
    void ShowEffetFromTask(const CopyCfg& level);

    // --- the boss as a model, where the level has one

    /// The camera of this scene takes his picture.
    void Update3DBossView(SceneObject& scene, const CopyCfg& level, StageState state, int32_t passStar);
    void ShowOtherView(bool isShown);
    void DeleteBossModel();

    // --- taps

    /// Shows the plate too.
    void SetUpIconDelegate(Action onClick);
    void SetDownIconDelegate(std::function<void(SceneObject& icon)> onClick);
    void SetBossUIDelegate(Action onClick);

private:
    SceneObject* Find(std::string_view path) const;
    engine::Vec3 PlaceOf(std::string_view anchor, bool isBigBoss) const;
    SceneObject* BossPlate() const;
    void ShowBossStar(SceneObject& plate, StageState state, int32_t passStar) const;
    void ShowBossModel(SceneObject& scene, SceneObject& plate, const CopyCfg& level);

    engine::Ref<SceneObject> m_ViewRoot;
    engine::Ref<engine::TweenPosition> m_CurrentTween;
    std::vector<engine::Ref<SceneObject>> m_BossModels;
    RemovalActions m_effects; // what is still to be hidden
};
