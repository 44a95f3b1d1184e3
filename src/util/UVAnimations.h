#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <string>

// Effects that move a texture over their mesh. A sheet's cells run from left to right, the top row first.

/// Shows the cells of a sheet one after the other on the material that its renderer shares.
class TextureUVAnimation : public engine::Component
{
    COMPONENT(TextureUVAnimation, engine::Component)

public:
    engine::Ref<engine::Texture> mTex;
    int32_t mTilingsX = 1; // columns
    int32_t mTilingsY = 1;
    float changeInterval = 1; // seconds for each cell
    float mStartTime = 0;
    int32_t LoopTimes = 1; // negative: without end
    /// Takes its object along when it ends.
    bool isDestroyMyself = true;

    void SetTilingTex(int32_t cell);

    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    engine::Routine Play();

    engine::Ref<engine::Material> m_material;
};

enum class PLAY_MODE : int32_t
{
    ONCE,
    LOOP,
};
ENUM_NAMES(PLAY_MODE, ONCE, LOOP)

/// The same on a material of its own; without cells it moves the whole texture sideways. It begins anew whenever it is
/// switched on.
class IzUVAnimation : public engine::Component
{
    COMPONENT(IzUVAnimation, engine::Component)

public:
    PLAY_MODE _PlayMode = PLAY_MODE::ONCE;
    int32_t _XUnitNum = 1; // columns
    int32_t _YUnitNum = 1;
    float _Delay = 0; // unseen until then
    float _FramePerSecond = 10;
    float _OffsetPerSecond = 1; // without cells
    std::string _TexturePropertyName = "_MainTex";

    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;

private:
    bool HasCells() const { return _XUnitNum > 1 || _YUnitNum > 1; }
    void ShowCell();
    void MoveOn();
    void SetOffset(engine::Vec2 offset);

    engine::Ref<engine::MeshRenderer> m_renderer;
    float m_waited = 0;
    float m_time = 0; // since it can be seen
    float m_moved = 0;
    bool m_isFinished = false;
};
