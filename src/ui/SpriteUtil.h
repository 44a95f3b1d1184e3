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

/// Which sprite or texture stands for a quality, a career, a head or an item.
namespace SpriteUtil
{

// --- frames of qualities

/// Of a colour number, as items have it.
std::string GetGoodsQuality(int32_t colour);
/// Of a hero's quality id.
std::string GetHeroQuality(const std::string& qualityId);
/// By the colour's key; empty for an unknown one.
std::string GetMonsterQuality(const std::string& colorId);

// --- marks

std::string GetHeroHead(const std::string& heroId);
/// Of a magic weapon; only 0 and 1 have one.
std::string GetMagicAttackType(int32_t attackType);
std::string GetHeroJob(eCareerType career);
std::string GetHeroCamp(eHeroCamp camp);
std::string GetCareerIcon(const std::string& qualityId);
std::string GetCareerName(const std::string& qualityId);

// --- the portraits and frames that players choose, by image id

/// None for an unknown id.
engine::Texture* GetHeadImageTexture(const std::string& imageId);
/// An unknown id changes nothing.
void SetHeadImage(engine::SceneObject* object, const std::string& imageId);
void SetHeadImageByID(engine::Sprite* sprite, const std::string& imageId);
void SetHeadFrameImage(engine::Sprite* sprite, const std::string& imageId);

// --- items; one that the tables lack gets a box and an empty name

/// Its sprite's name.
std::string GetSpecialItemImage(const std::string& itemId);
/// Its picture's path, for GameUtil::LoadHeadIcon.
std::string GetSpecialItemImagePath(const std::string& itemId);
/// False, and a box, when item or atlas is missing.
bool setSpriteByID(const std::string& itemId, engine::Sprite* sprite);

} // namespace SpriteUtil
