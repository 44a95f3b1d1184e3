/*
 * Answers which sprite, atlas or texture stands for a quality, a career, a portrait or an item.
 * What depends on the game's tables is asked of UtilHooks, mostly as an optional that is empty for
 * an unknown id; each function then chooses its own fallback. Other names are picked by a switch
 * or built from the argument. The getters change no object, while the setters put their results on
 * a sprite or picture and accept a null one. Missing items are also reported through
 * GameUtil::ConfigErrorLog.
 */
#include "ui/SpriteUtil.h"

#include "core/AssetManager.h"
#include "engine/render/Atlas.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/UtilHooks.h"

namespace SpriteUtil
{

namespace
{

engine::Atlas* AtlasOf(const std::optional<UtilHooks::NamedSprite>& sprite)
{
    // An empty optional ends here as null, so the portrait and frame getters need no check of
    // their own.
    return sprite ? UtilHooks::Instance().atlas(sprite->atlas) : nullptr;
}

} // namespace

std::string GetPlayer()
{
    return UtilHooks::Instance().mainRoleSex() == eSex::women ? "hero_end_01" : "hero_end";
}

// --- frames of qualities

std::string GetGoodsQuality(int32_t colour)
{
    // The hook is keyed by text, so colour 3 is asked for as "3"; a colour that it lacks gets the
    // frame bg_head_BaiSe.
    return UtilHooks::Instance().qualityFrame(std::to_string(colour)).value_or("bg_head_BaiSe");
}

std::string GetHeroQuality(const std::string& qualityId)
{
    const auto quality = UtilHooks::Instance().heroQuality(qualityId);
    // An unknown quality id counts as colour 0 and still passes through GetGoodsQuality, so
    // callers get a frame name in either case.
    return GetGoodsQuality(quality ? quality->colour : 0);
}

std::string GetHeroQuality(eHeroQuality quality)
{
    return GetGoodsQuality(static_cast<int32_t>(quality));
}

std::string GetMonsterQuality(const std::string& colorId)
{
    // Takes the key as it is and, unlike GetGoodsQuality, has no default frame: callers must
    // expect an empty name.
    return UtilHooks::Instance().qualityFrame(colorId).value_or("");
}

// --- marks

std::string GetHeroHead(const std::string& heroId)
{
    return UtilHooks::Instance().heroHead(heroId);
}

std::string GetMonsterHead(const std::string& id, bool isOpen)
{
    return id + (isOpen ? "_map" : "_map_grey");
}

std::string GetMagicAttackType(int32_t attackType)
{
    // Type 1 gives "Gongji_01"; a type such as 2 gives an empty name.
    return attackType == 0 || attackType == 1 ? "Gongji_0" + std::to_string(attackType) : std::string();
}

std::string GetMagicAttrIcon(int32_t attrId)
{
    return attrId == 0 || attrId == 1 ? "ect_BaoShi_1" : "ecT_BaoShi_1"; // as the atlas spells them
}

std::string GetHeroJob(eCareerType career)
{
    switch (career)
    {
    case eCareerType::Warrior:
        return "JiaoBiao_LiShi";
    case eCareerType::SwordsMan:
        return "JiaoBiao_XingZhe";
    // These two careers share one mark.
    case eCareerType::Magican:
    case eCareerType::SpellDivesion:
        return "JiaoBiao_FuShi";
    case eCareerType::Priest:
        return "JiaoBiao_JiSi";
    default:
        return {};
    }
}

std::string GetPlayerJob(int32_t career)
{
    switch (career)
    {
    case 2:
        return "JiaoBiao_Xingzhe_01";
    case 3:
        return "JiaoBiao_FuShi_01";
    case 4:
        return "JiaoBiao_JiSi_01";
    // Takes in 1 as well as every number outside 2 to 4.
    default:
        return "JiaoBiao_LiShi_01";
    }
}

std::string GetHeroCamp(eHeroCamp camp)
{
    switch (camp)
    {
    case eHeroCamp::Kun_Lun:
        return "JiaoBiao_Kun";
    case eHeroCamp::Peng_Lai:
        return "JiaoBiao_Lai";
    case eHeroCamp::Jin_Ao:
        return "JiaoBiao_Jin";
    case eHeroCamp::Shang_Gu_Shen:
        return "JiaoBiao_Gu";
    default:
        return {};
    }
}

std::string GetCareerIcon(const std::string& qualityId)
{
    const auto quality = UtilHooks::Instance().heroQuality(qualityId);
    // The fallback is a real mark, so an unknown quality id can't be told from the result.
    return quality ? quality->careerIcon : "JiaoBiao_Chu";
}

std::string GetCareerName(const std::string& qualityId)
{
    const auto quality = UtilHooks::Instance().heroQuality(qualityId);
    return quality ? quality->careerName : Text(TextKey::UnknownCareer);
}

// --- portraits and frames

std::string GetHeadImage(const std::string& imageId)
{
    const auto portrait = UtilHooks::Instance().headPortrait(imageId);
    // The name includes its folder; GetHeadImageTexture builds a file path from the same field.
    return portrait ? portrait->sprite : "Role_Head/head_hero";
}

engine::Atlas* GetHeadImageAtlas(const std::string& imageId)
{
    return AtlasOf(UtilHooks::Instance().headPortrait(imageId));
}

engine::Atlas* GetHeadFrameImageAtlas(const std::string& imageId)
{
    return AtlasOf(UtilHooks::Instance().headFrame(imageId));
}

engine::Texture* GetHeadImageTexture(const std::string& imageId)
{
    const auto portrait = UtilHooks::Instance().headPortrait(imageId);
    // A portrait with the sprite "Role_Head/a" is loaded from "Role_Head/a.png". The default of
    // GetHeadImage isn't used here: an unknown id gives null.
    return portrait ? AssetManager::LoadRes<engine::Texture>(portrait->sprite + ".png") : nullptr;
}

void SetHeadImage(engine::SceneObject* object, const std::string& imageId)
{
    auto* picture = object ? object->Get<engine::Picture>() : nullptr;
    // Checked first because GetHeadImageTexture returns null for an unknown id, and that null
    // would replace the texture now shown.
    if (picture && UtilHooks::Instance().headPortrait(imageId))
    {
        picture->SetMainTexture(GetHeadImageTexture(imageId));
    }
}

void SetHeadImageByID(engine::Sprite* sprite, const std::string& imageId)
{
    if (sprite)
    {
        sprite->SetAtlas(GetHeadImageAtlas(imageId));
        sprite->SetSpriteName(GetHeadImage(imageId));
    }
}

void SetHeadFrameImage(engine::Sprite* sprite, const std::string& imageId)
{
    if (!sprite)
    {
        return;
    }
    // Without an atlas for the frame the sprite keeps its present one, and the name set below is
    // then looked up there.
    if (engine::Atlas* atlas = GetHeadFrameImageAtlas(imageId))
    {
        sprite->SetAtlas(atlas);
    }
    const auto frame = UtilHooks::Instance().headFrame(imageId);
    sprite->SetSpriteName(frame ? frame->sprite : "bg_ShouYe_head");
}

// --- items

std::string GetSpecialItemImage(const std::string& itemId)
{
    constexpr std::string_view Folder = "Item/";
    const std::string path = GetSpecialItemImagePath(itemId);
    // "Item/sword" becomes "sword"; a path outside that folder, or the empty one of an unknown
    // item, is returned unchanged.
    return path.starts_with(Folder) ? path.substr(Folder.size()) : path;
}

std::string GetSpecialItemImagePath(const std::string& itemId)
{
    const auto icon = UtilHooks::Instance().itemIcon(itemId);
    if (!icon)
    {
        // Reporting doesn't end the call: the caller still gets an empty path.
        GameUtil::ConfigErrorLog("SpecialItemCfg没有ID为" + itemId + "的数据", true);
    }
    return icon ? icon->sprite : std::string();
}

bool setSpriteByID(const std::string& itemId, engine::Sprite* sprite)
{
    const auto icon = UtilHooks::Instance().itemIcon(itemId);
    // The item is checked before the sprite, so an unknown id is reported even when there is no
    // sprite to set.
    if (!icon)
    {
        GameUtil::ConfigErrorLog("BaseItemCfg没有ID为" + itemId + "的数据", true);
    }
    if (!icon || !sprite)
    {
        return false;
    }
    sprite->SetSpriteName(icon->sprite);
    // The table holds the bare atlas name: "Goods" leads to "Assets/Atlas/Goods.prefab".
    const std::string path = "Assets/Atlas/" + icon->atlas + ".prefab";
    engine::Atlas* atlas = UtilHooks::Instance().atlas(path);
    if (!atlas)
    {
        GameUtil::ConfigErrorLog("  load atlas error:    " + path, true);
        return false;
    }
    sprite->SetAtlas(atlas);
    return true;
}

} // namespace SpriteUtil
