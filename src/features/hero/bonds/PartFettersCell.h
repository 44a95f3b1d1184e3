#pragma once

#include "engine/scene/Component.h"
#include "hero/bonds/IBaseFetter.h"
#include "ui/PartStar.h"
#include "util/ViewID.h"

#include <cstdint>
#include <string>

/// A member of a bond: his picture in a frame of his quality, with name, level and stars.
class PartFettersCell : public engine::Component
{
    COMPONENT(PartFettersCell, engine::Component)

public:
    /// The one for this kind of member, empty. The view keeps its template.
    static PartFettersCell* Create(FetterMember::Kind kind, engine::SceneObject* parent, ViewID view);

    /// A member as the player has him; grey when he doesn't.
    virtual void Show(const IBaseFetter& bond, int32_t member) = 0;

    void SetIcon(const std::string& icon);
    /// By the frame's sprite.
    void SetQuality(const std::string& frame);
    void SetName(const std::string& name);
    void SetStar(int32_t count);
    /// Hidden below 1.
    void SetLevel(int32_t level);
    /// Name, picture and frame, in grey or in their colours.
    void GrayAll(bool isGray);

private:
    virtual std::string LevelText(int32_t level) const = 0;
    virtual EStarSizeType StarSize() const { return EStarSizeType::STAR_MIDDLE; }
};
