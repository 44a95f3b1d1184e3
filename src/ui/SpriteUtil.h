#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <string>

namespace engine
{
class Atlas;
class SceneObject;
class Sprite;
class Texture;
} // namespace engine

/// A colour number, from White to 13.
enum class eHeroQuality : int32_t
{
    White = 0,
};

/// Which sprite or texture stands for a quality, a career, a head or an item.
namespace SpriteUtil
{

/// The main role's figure.
std::string GetPlayer();

// --- frames of qualities

/// Of a colour number, as items have it.
std::string GetGoodsQuality(int32_t colour);
/// Of a hero's quality id.
std::string GetHeroQuality(const std::string& qualityId);
std::string GetHeroQuality(eHeroQuality quality);
/// By the colour's key; empty for an unknown one.
std::string GetMonsterQuality(const std::string& colorId);

// --- marks

std::string GetHeroHead(const std::string& heroId);
/// On a map of levels; grey while the level is closed.
std::string GetMonsterHead(const std::string& id, bool isOpen);
/// Of a magic weapon; only 0 and 1 have one.
std::string GetMagicAttackType(int32_t attackType);
std::string GetMagicAttrIcon(int32_t attrId);
std::string GetHeroJob(eCareerType career);
/// Of a player, by his career's number; an unknown one counts as the first.
std::string GetPlayerJob(int32_t career);
std::string GetHeroCamp(eHeroCamp camp);
std::string GetCareerIcon(const std::string& qualityId);
std::string GetCareerName(const std::string& qualityId);

// --- the portraits and frames that players choose, by image id

std::string GetHeadImage(const std::string& imageId);
// None for an unknown id.
engine::Atlas* GetHeadImageAtlas(const std::string& imageId);
engine::Atlas* GetHeadFrameImageAtlas(const std::string& imageId);
engine::Texture* GetHeadImageTexture(const std::string& imageId);
/// An unknown id changes nothing.
void SetHeadImage(engine::SceneObject* object, const std::string& imageId);
void SetHeadImageByID(engine::Sprite* sprite, const std::string& imageId);
void SetHeadFrameImage(engine::Sprite* sprite, const std::string& imageId);

// --- items; one that the tables lack gets a box and an empty name

/// Its sprite's name.
std::string GetSpecialItemImage(const std::string& itemId);
inline std::string GetSpecialIconImagePath(const std::string& itemId)
{
    return GetSpecialItemImage(itemId);
}
/// Its picture's path, for GameUtil::LoadHeadIcon.
std::string GetSpecialItemImagePath(const std::string& itemId);
/// False, and a box, when item or atlas is missing.
bool setSpriteByID(const std::string& itemId, engine::Sprite* sprite);

} // namespace SpriteUtil
