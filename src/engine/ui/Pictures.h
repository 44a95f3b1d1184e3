#pragma once

#include "engine/ui/Widget.h"

#include <string>

namespace engine
{

class Atlas;
class Material;
class Sprite2D;
class Texture;

enum class SpriteKind : int32_t
{
    Plain,
    Sliced, // keeps its borders
    Filled, // shows the share Fill()
};
ENUM_NAMES(SpriteKind, Plain, Sliced, Filled)

/// The edge from which a filled sprite is filled.
enum class FillFrom : int32_t
{
    Left,
    Right,
    Bottom,
    Top,
};
ENUM_NAMES(FillFrom, Left, Right, Bottom, Top)

/// Shows one sprite of an atlas by name.
class Sprite : public Widget
{
    COMPONENT(Sprite, Widget)

public:
    /// None: a stand-in that has every name.
    Atlas* GetAtlas() const;
    void SetAtlas(Atlas* atlas);
    const std::string& SpriteName() const { return m_spriteName; }
    void SetSpriteName(std::string name);
    /// The name is not empty and the atlas has it; otherwise nothing is drawn.
    bool IsValid() const;
    SpriteKind Kind() const { return m_kind; }
    void SetKind(SpriteKind kind);
    float Fill() const { return m_fill; }
    void SetFill(float share);
    FillFrom GetFillFrom() const { return m_fillFrom; }
    void SetFillFrom(FillFrom edge) { m_fillFrom = edge; }
    bool MirrorX() const { return m_mirrorX; }
    bool MirrorY() const { return m_mirrorY; }
    void SetMirror(bool horizontal, bool vertical);
    void MakePixelPerfect() override;

protected:
    Ref<Atlas> m_atlas;
    std::string m_spriteName;
    SpriteKind m_kind = SpriteKind::Sliced;
    float m_fill = 1;
    FillFrom m_fillFrom = FillFrom::Left;
    bool m_mirrorX = false;
    bool m_mirrorY = false;
};

/// Shows one 2D sprite at a time (slide shows).
class FrameSprite : public Widget
{
    COMPONENT(FrameSprite, Widget)

public:
    Sprite2D* GetSprite() const;
    void SetSprite(Sprite2D* sprite);
    void MakePixelPerfect() override;

private:
    Ref<Sprite2D> m_sprite;
};

/// Shows a whole texture; without one it draws nothing.
class Picture : public Widget
{
    COMPONENT(Picture, Widget)

public:
    Texture* MainTexture() const;
    void SetMainTexture(Texture* texture);
    /// A second texture whose alpha cuts the picture (round icons).
    Texture* AlphaMask() const;
    Material* GetMaterial() const;
    void MakePixelPerfect() override;

private:
    Ref<Texture> m_texture;
    Ref<Texture> m_mask;
    Ref<Material> m_material;
};

} // namespace engine
