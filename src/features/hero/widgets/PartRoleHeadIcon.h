#pragma once

#include "core/ReusableComponent.h"
#include "ui/PartStar.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class IHeroData;
class tagPlayerData;
class tagRoleData;
struct ArmyHeroSimple;
namespace PeakArenaService
{
class ArenaInfo;
}
namespace engine
{
class SceneObject;
}

/// A hero, a player or an opponent as a small square: his head in the frame of his quality, with career, stars and
/// level, and what a screen adds.
class PartRoleHeadIcon : public RecycleComponent
{
    COMPONENT(PartRoleHeadIcon, RecycleComponent)

public:
    using SceneObject = engine::SceneObject;

    static constexpr const char* PATH = "Assets/Prefab/UI/MainCity/RoleInfo/Role/List/Part_RoleHeadIcon.prefab";
    /// One from the common pool, where Recycle sends it back.
    static PartRoleHeadIcon* CreateHeadIcon(SceneObject* parent);
    /// The one that a place has already, else a new one.
    static PartRoleHeadIcon* HeadIconIn(SceneObject& place);

    // --- heroes; an unknown one gets a line in the log and isn't shown

    /// As the role table has him, by template id.
    bool SetData(const std::string& templateId, EStarSizeType starSize = EStarSizeType::STAR_MIDDLE);
    /// As he is summoned.
    bool SetDataByModerId(int32_t modelId);
    /// With a quality and level of his own.
    bool SetData(const std::string& templateId, const std::string& qualityId, int32_t level,
                 EStarSizeType starSize = EStarSizeType::STAR_MIDDLE);
    void SetData(const tagRoleData& role);
    void SetData(const IHeroData& hero, EStarSizeType starSize = EStarSizeType::STAR_MIDDLE);
    /// By his database id, with the portrait that his player chose, or without.
    void SetData(const std::string& templateId, const std::string& id, const std::string& qualityId, int32_t level,
                 const std::string& headImage, EStarSizeType starSize = EStarSizeType::STAR_MIDDLE);
    void SetData(const ArmyHeroSimple& hero, const std::string& name = {}, const std::string& fightResult = {});

    /// As he once was, by his picture below "Assets/Textures/".
    void ShowUnit(const std::string& picture, const std::string& qualityId, int32_t starLevel, int32_t level);

    // --- players, with the portrait that they chose

    void SetData(const PeakArenaService::ArenaInfo& opponent);
    void ShowHeadImage(const tagPlayerData& player);

    struct Defender
    {
        std::string headImage; // below "Assets/Textures/"
        std::string qualityId;
        int32_t starLevel = 0;
        int32_t level = 0;
        float life = 1; // shares of what he can have
        float energy = 1;
    };
    /// With bars; one without life is dead.
    void SetDataForGroupSecret(const Defender& defender);

    // --- what a screen adds

    /// Its level keeps its size. The letters go, since nobody could read them.
    void ShowSmall(float scale);
    void LevelActive(bool isShown) { Show("Level", isShown); }
    void CareerActive(bool isShown) { Show("CareerIcon", isShown); }
    void Selected(bool isShown) { Show("Isselect", isShown); }
    void SetRedPointState(bool isShown) { Show("HotPoint", isShown); }
    void StarActive(bool isShown) { Show("Stars", isShown); }
    void SetShowAttackType(bool isShown) { Show("attackType", isShown); }
    void QualityBox(const std::string& qualityId);
    void SetLevelText(const std::string& text) { SetText("Level", text); }
    void ShowHeroName(const std::string& name) { SetText("Name", name); }
    void SetHeroAtkTypeShow(bool isShown, int32_t attackType);
    void SetHeroGradeShow(bool isShown, int32_t rating);
    void isGray(bool isGray);
    /// Nothing but a question mark, until he is set again.
    void ShowUnKnowSprite();
    /// Whether it can be touched.
    void Enable(bool isEnabled);
    float Height() const;

    /// What a click tells: a database id, or the template id of a head from the table.
    const std::string& RoleId() const { return m_sRoleUUId; }
    std::function<void(const std::string& roleId)> m_IconOnClick;

    /// Feeding him went up a level.
    void ShowEffcet();
    /// The same once more, over those that still play.
    void PlayHeroUpgradeEffectMulti();
    void DestroyAllHeroUpgrdeEffect();

    void OnWake() override;
    void OnGC() override;

private:
    void Reset();
    void ShowPortrait(const std::string& imageId);
    void ShowCareer(const std::string& qualityId);
    void ShowStars(int32_t count, EStarSizeType size);
    void ShowLevel(int32_t level);
    void Show(std::string_view part, bool isShown) const;
    /// Hidden while empty.
    void SetText(std::string_view part, const std::string& text) const;

    std::string m_sRoleUUId;
    std::vector<engine::Ref<SceneObject>> m_upgrades;
};
