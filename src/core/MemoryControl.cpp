/*
 * Frees memory by walking the pictures, atlases, animators and audio sources and destroying what
 * they use. Sounds are the exception: their sources are only stopped and let go of the clip.
 */
#include "core/MemoryControl.h"

#include "engine/anim/Animator.h"
#include "engine/audio/Audio.h"
#include "engine/render/Atlas.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"

using engine::SceneObject;

namespace
{
void Unload(engine::Asset* asset)
{
    // Pictures, atlases and animators may have nothing set.
    if (asset)
    {
        asset->DestroyAtOnce(true);
    }
}
} // namespace

void MemoryControl::ForceReleaseAllMemory()
{
    for (const engine::Picture* picture : SceneObject::FindAll<engine::Picture>())
    {
        engine::Texture* texture = picture->MainTexture();
        // A picture that shows the shared screen texture, or none, keeps its material too.
        if (texture && texture != engine::RenderTexture::SharedScreen())
        {
            Unload(picture->GetMaterial());
            Unload(texture);
        }
    }
    for (const engine::Atlas* atlas : SceneObject::FindAll<engine::Atlas>())
    {
        Unload(atlas->texture.Get());
        Unload(atlas->material.Get());
    }
    for (const engine::Animator* animator : SceneObject::FindAll<engine::Animator>())
    {
        Unload(animator->Controller());
    }
    for (engine::AudioSource* source : SceneObject::FindAll<engine::AudioSource>())
    {
        source->Stop();
        source->SetClip(nullptr);
    }
}
