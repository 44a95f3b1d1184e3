#pragma once

#include "battle/BattleHooks.h"
#include "engine/base/Object.h"

class HUDText;
namespace engine
{
class SceneObject;
class Slider;
} // namespace engine

/// One unit's bar and labels.
class UIUnit : public IUnitUI
{
public:
    /// The bar may be none.
    UIUnit(Character& owner, engine::SceneObject* bubbleText, engine::SceneObject* heartBeatText,
           engine::SceneObject* hpBar);
    ~UIUnit() override;

    void OnUpdate() override;
    void Disable() override;
    void Enable() override;
    void ShowBubbleTips(const std::string& text, const engine::Color& color) override;
    void ShowHeartBeatText(const std::string& text, const engine::Color& color) override;
    /// For a moment.
    void ShowHpBar();
    bool canShowUI() const;
};
