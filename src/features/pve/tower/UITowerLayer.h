#pragma once

#include "engine/scene/SceneObject.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>

namespace TowerService
{
class TagTowerData;
class TagTowerHeadInfo;
} // namespace TowerService
namespace engine
{
class Picture;
class ScrollView;
class Slider;
class Sprite;
} // namespace engine
class UpDownMotion;

/// A floor on the map: who holds it, and its gift.
class UITowerLevelItem : public engine::Component
{
    COMPONENT(UITowerLevelItem, engine::Component)

public:
    void SetHeadInfo(const TowerService::TagTowerHeadInfo& info);
    /// What the player has to do here next: the gift, else the fight.
    engine::Sprite* getLogParent() const;

    /// Shines when a gift is opened; only the present floor has it.
    engine::Ref<engine::SceneObject> openBoxEffect;

    void OnWake() override;

private:
    void ShowHead(const std::string& headImage);
    void ShowGift();
    void SetGiftSprite(bool isOpen);
    void ClickHead() const;
    void ClickGift();
    void PlayOpening();

    engine::Ref<engine::SceneObject> giftBtn;
    engine::Ref<engine::Picture> headBg;
    engine::Ref<engine::Sprite> qulityBg;
    engine::Ref<engine::Sprite> gift;
    int32_t m_floor = 0;
    bool m_isCanGetGift = false;
};

/// The map of the tower. Clouds cover all that lies beyond the present group of three floors, and nobody can scroll
/// past the first group with a gift that is still to be taken.
class UITowerLayer : public engine::Component
{
    COMPONENT(UITowerLayer, engine::Component)

public:
    static constexpr int32_t totalTowerId = 15;

    using Data = std::shared_ptr<const TowerService::TagTowerData>;
    /// Shown in the next frame.
    void SetTowerData(const Data& data);

    void OnWake() override;
    void OnFrame() override;

private:
    void showTowerLaout();
    void updateLogPos(const UITowerLevelItem* floor);
    void showEffect();
    void showCloud(int32_t floor);
    void showOpenCloudMask(bool isOpen);

    engine::Ref<engine::Slider> scrollBar;
    engine::Ref<UpDownMotion> currLogBg; // above the present floor
    std::array<engine::Ref<UITowerLevelItem>, totalTowerId> towerItemList;
    engine::Ref<engine::SceneObject> GameCloundEffect;
    engine::Ref<engine::SceneObject> openBoxEffect;
    Data m_towerData;
    float limitValue = 0;
};
