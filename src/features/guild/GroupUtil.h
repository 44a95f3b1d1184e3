#pragma once

#include <string>

namespace engine
{
class Texture;
}

/// The guilds' pictures.
namespace GroupUtil
{
/// By the icon's id; without one, the picture of guilds that have chosen none.
engine::Texture* LoadGroupIcon(const std::string& iconId);
engine::Texture* LoadDefaultGroupIcon();
/// Directory and name together are the path; none when there is no such picture.
engine::Texture* LoadGroupIcon(const std::string& directory, const std::string& name);
} // namespace GroupUtil
