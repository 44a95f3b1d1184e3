#pragma once

#include "engine/scene/FieldCodec.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// Reads trees of objects from XML:
///
///     <Object name="Close" position="10,-20" layer="UI">
///         <Sprite sprite="close_n" color="ff8800"/>
///         <Button target="Glow" enabled="false">
///             <clickSounds><item name="tap" volume="0.5"/></clickSounds>
///         </Button>
///         <Object name="Glow"/>
///     </Object>
///
/// <Object> knows name, active, position, rotation (angles), scale, layer (name or number; children follow their
/// parent's), static and hidden. Every other element is a component by its class name, with its fields as attributes
/// or, for lists, records and curves, as child elements. References are paths from the topmost object, "/" is that
/// object itself; assets, and other templates with their components, are named by their address: "Assets/...".
///
/// An element with a colon stands for a piece that many templates share: <ui:Button name="Ok" text="好的"/> is the
/// built-in text "ui/Button". The piece lists its own attributes with their usual values and says in braces where they
/// go, in XPath, which can also reckon: "{@width div 2 - 30}". References in it begin at its object. More attributes
/// and elements are added to that object. A piece can also be the whole template.
///
///     <Piece text="" width="140">
///         <Object><Sprite width="{@width}"/><Button/><Object name="Label"><Label text="{@text}"/></Object></Object>
///     </Piece>
///
/// What it does not know is an error that names file and line; it throws FieldError.
namespace Template
{
/// The tree, dormant: a template never wakes, its copies do. It lives until it is destroyed.
SceneObject* FromXml(const std::string& xml, const std::string& fileName);
/// The objects of a <Scene>, dormant below one object that belongs to no scene.
SceneObject* SceneFromXml(const std::string& xml, const std::string& fileName);

/// Reads the description of another kind of asset: one element, whose name is the kind, with fields like a component's.
/// A piece gives way to all elements that it holds.
/// Errors name file and line here too.
void ReadDescription(const std::string& xml, const std::string& fileName, std::string_view kind,
                     const std::function<void(std::string_view name, const FieldSource&)>& visit);

/// Where assets and templates that fields name come from; none when missing.
using AssetSource = std::function<Asset*(std::string_view address, std::string_view kind)>;
using TemplateSource = std::function<SceneObject*(std::string_view address)>;
void SetAssetSource(AssetSource assets, TemplateSource templates);
/// The text of a piece, named as "ui/Button"; none when missing.
using PieceSource = std::function<std::optional<std::string>(const std::string& name)>;
void SetPieceSource(PieceSource pieces);

// Used by the fields' codecs.
Asset* FindAsset(std::string_view address, std::string_view kind);
SceneObject* FindTemplate(std::string_view address);
/// An element's value: its attribute "value", else its text.
FieldSource SourceOf(const pugi::xml_node& element, SceneObject* root);
/// Attributes, then child elements; an error names the line of its element.
void ForEachField(const pugi::xml_node& element, SceneObject* root,
                  const std::function<void(std::string_view name, const FieldSource&)>& visit);
} // namespace Template

} // namespace engine
