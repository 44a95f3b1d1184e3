#pragma once

#include <string>
#include <string_view>

namespace engine
{

class Asset;

/// Makes assets from the files in the bundles: a picture or a sound as it is, everything else, and what stands in for
/// pictures and sounds, from an XML description:
///
///     <Texture width="128" height="64"/>
///     <AudioClip seconds="1.5"/>
///     <Sprite2D texture="Assets/..." area="0,0,64,64"/>
///     <Material shader="Model/Plain" renderQueue="3100" _MainColor="1,0,0,1" _Alpha="0.5" _MainTex="Assets/..."/>
///     <AnimatorController>
///         <clips><clip name="idle" length="1" loop="true"/><clip name="attack" length="0.8"/></clips>
///     </AnimatorController>
///
/// Figures and their motions are described in content/README.md, with all fields in anim/Figure.h and anim/Motion.h.
///
/// A controller of several layers has <layers> with their <states> in place of <clips>. One with base="Assets/..." adds
/// its clips to those of another.
namespace AssetReader
{
/// None when the bytes are of another kind. A broken description throws FieldError.
Asset* Read(std::string_view kind, const std::string& bytes, const std::string& path);
/// Name of the topmost element of an XML text; empty for everything else.
std::string_view ElementName(std::string_view bytes);
} // namespace AssetReader

} // namespace engine
