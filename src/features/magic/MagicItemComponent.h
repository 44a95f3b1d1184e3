#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <string_view>

struct MagicCfg;
struct tagItemData;

/// A weapon or piece in the list on the left, or the button that shows more of them or fewer.
class MagicItemComponent : public engine::Component
{
    COMPONENT(MagicItemComponent, engine::Component)

public:
    /// None makes it the button. The callback follows each choice.
    void ShowItem(const std::shared_ptr<tagItemData>& weapon, std::function<void()> callback);

private:
    void OnWake() override;
    void ShowMagicItem(const MagicCfg& row) const;
    void ShowPieceState(const MagicCfg& row) const;
    void ClickMagicEvent() const;
    void ClickCheckEvent() const;
    void Show(std::string_view part, bool isShown) const;

    std::shared_ptr<tagItemData> m_CurMagic;
    std::function<void()> m_ClickMagicEvent;
};
