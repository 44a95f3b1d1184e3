/*
 * Keeps what three kinds of widget show: a named atlas entry, a single 2D sprite or a whole
 * texture. The setters store what they are given, except that the fill share is first limited to 0
 * to 1. MakePixelPerfect() in each class looks up the size of its source and hands it to Resize(),
 * and leaves the widget as it is when there is no source.
 */
#include "engine/ui/Pictures.h"

#include "engine/render/Atlas.h"

#include <algorithm>

namespace engine
{

// --- sprite

COMPONENT_TYPE(Sprite)
{
    type.Field("atlas", &Sprite::m_atlas)
        .Field("sprite", &Sprite::m_spriteName)
        .Field("kind", &Sprite::m_kind)
        .Field("fill", &Sprite::m_fill)
        .Field("fillFrom", &Sprite::m_fillFrom)
        .Field("mirrorX", &Sprite::m_mirrorX)
        .Field("mirrorY", &Sprite::m_mirrorY);
}

Atlas* Sprite::GetAtlas() const
{
    return m_atlas.Get();
}

void Sprite::SetAtlas(Atlas* atlas)
{
    m_atlas = atlas;
}

void Sprite::SetSpriteName(std::string name)
{
    m_spriteName = std::move(name);
}

bool Sprite::IsValid() const
{
    // Without an atlas a name that is not empty passes; with one, the atlas must also have it.
    return !m_spriteName.empty() && (!m_atlas || m_atlas->Find(m_spriteName));
}

void Sprite::SetKind(SpriteKind kind)
{
    m_kind = kind;
}

void Sprite::SetFill(float share)
{
    // 1.7 becomes 1 and -0.2 becomes 0. The comparison has to come before std::min, which would
    // let a value that is not a number through.
    m_fill = share > 0 ? std::min(share, 1.0f) : 0; // not a number counts as 0
}

void Sprite::SetMirror(bool horizontal, bool vertical)
{
    m_mirrorX = horizontal;
    m_mirrorY = vertical;
}

void Sprite::MakePixelPerfect()
{
    const std::optional<Atlas::Entry> entry = m_atlas ? m_atlas->Find(m_spriteName) : std::nullopt;
    if (entry && entry->area.width > 0 && entry->area.height > 0)
    {
        Resize(entry->area.width, entry->area.height);
    }
}

// --- sprite from frames

COMPONENT_TYPE(FrameSprite)
{
    type.Field("frame", &FrameSprite::m_sprite);
}

Sprite2D* FrameSprite::GetSprite() const
{
    return m_sprite.Get();
}

void FrameSprite::SetSprite(Sprite2D* sprite)
{
    m_sprite = sprite;
}

void FrameSprite::MakePixelPerfect()
{
    const Texture* texture = m_sprite ? m_sprite->texture.Get() : nullptr;
    // The area of the sprite goes first; the size of the whole texture serves only when the area
    // has no width.
    if (m_sprite && m_sprite->area.width > 0)
    {
        Resize(m_sprite->area.width, m_sprite->area.height);
    }
    else if (texture)
    {
        Resize(static_cast<float>(texture->Width()), static_cast<float>(texture->Height()));
    }
}

// --- picture

COMPONENT_TYPE(Picture)
{
    type.Field("texture", &Picture::m_texture).Field("mask", &Picture::m_mask).Field("material", &Picture::m_material);
}

Texture* Picture::MainTexture() const
{
    return m_texture.Get();
}

void Picture::SetMainTexture(Texture* texture)
{
    m_texture = texture;
}

Texture* Picture::AlphaMask() const
{
    return m_mask.Get();
}

Material* Picture::GetMaterial() const
{
    return m_material.Get();
}

void Picture::MakePixelPerfect()
{
    if (m_texture)
    {
        Resize(static_cast<float>(m_texture->Width()), static_cast<float>(m_texture->Height()));
    }
}

} // namespace engine
