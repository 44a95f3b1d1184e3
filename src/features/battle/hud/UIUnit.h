#pragma once

#include "battle/BattleHooks.h"
#include "engine/base/Object.h"

class HUDText;
namespace engine
{
class SceneObject;
class Slider;
} // namespace engine

/// A unit's life bar, which shows for a moment after each change, and its two layers of labels.
class UIUnit : public IUnitUI
{
public:
    /// Everything lies below the root, which ends with this. The bar may be none.
    UIUnit(Character& owner, engine::SceneObject& root, engine::SceneObject* bubbleText,
           engine::SceneObject* heartBeatText, engine::SceneObject* hpBar);
    ~UIUnit() override;

    void OnUpdate() override;
    void Disable() override;
    void Enable() override;
    void ShowBubbleTips(const std::string& text, const engine::Color& color) override;
    void ShowHeartBeatText(const std::string& text, const engine::Color& color) override;
    void ShowHpBar();

private:
    bool canShowUI() const;
    void SetLabelsActive(bool isActive) const;
    void TrailBackBar() const;

    engine::Ref<Character> m_Owner;
    engine::Ref<engine::SceneObject> m_root;
    engine::Ref<HUDText> m_BubbleText;
    engine::Ref<HUDText> m_HeartBeatText;
    engine::Ref<engine::SceneObject> m_heartBeatPivot; // below the bone
    engine::Ref<engine::SceneObject> m_HpBar;
    engine::Ref<engine::Slider> m_HpSlider;
    engine::Ref<engine::Slider> m_HpBackSlider; // follows the front one down
    float m_HpShowCount = 0;
    bool m_IsShowingHp = false;
    bool m_IsDisableUI = false;
};
