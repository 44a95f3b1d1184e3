#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>

struct WorldMapCfg;

/// A chapter in the list beside the map: its stars, its star boxes, and a lock that opens before the player's eyes when
/// he comes to it for the first time.
class CopyPartChapterSelect : public engine::Component
{
    COMPONENT(CopyPartChapterSelect, engine::Component)

public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    void ShowItem(const Chapter& chapter, bool isSelected);
    /// After it was out of sight: a lock that was opening has stopped half way.
    void Refresh();

    void OnWake() override;

private:
    engine::Routine ShowSelectState();
    bool IsNew() const;
    void SetLockState();
    void ShowView();
    void SetBGName(const std::string& sprite);
    void SetLabelColor(const engine::Color& color);
    void ShowReachState();
    void ShowBox(bool canGet);

    Chapter curCfg;
    bool m_isSelected = false;
    engine::RoutineHandle m_showing;
};
