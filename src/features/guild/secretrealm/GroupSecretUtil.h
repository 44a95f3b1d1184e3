#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"
#include "tables/GroupSecret/GroupSecretLevelGetResCfg.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class tagRoleData;
namespace engine
{
class SceneObject;
class Sprite;
class Texture;
} // namespace engine

/// What the screens of the secret realms share.
namespace GroupSecretUtil
{
using Resource = std::shared_ptr<const GroupSecretResourceCfg>;

/// A defender's head that falls into his place.
inline constexpr const char* dropHeadPath = "Assets/Prefab/UI/MainCity/GroupSecret/Part_GroupSecretDropHead.prefab";
/// The glass that looks for a realm.
inline constexpr const char* forgeFx = "Assets/Prefab/EffectFx/UI/Fx_Forge_Magnifying.prefab";

// --- prices

/// The one of "10,20,50" at this place, from 0; the last one goes on for ever.
int32_t MatchOneItem(std::string_view ladder, int32_t count);
/// Coins for finding the next enemy.
int32_t CalMatchEnemyCost();

// --- heroes

/// Of those who may fight or defend.
int32_t LowestHeroLevel();
/// Takes those out who are too weak for the realms.
void FilerHeroList(std::vector<std::shared_ptr<tagRoleData>>& heroes);
/// How many are strong enough and defend nothing yet.
int32_t GetLessHeroCount();
/// Of the realm's owner.
int32_t GetPower(const SecretTeamInfoSynData* team);

// --- realms

/// None when the table lacks it.
Resource GetCfgByResTypeAndGrid(GroupSecretResType resType, GroupSecretResGrid grid);
/// What the realm yields at the main role's level; none below the first.
GroupSecretLevelGetResCfg::Pointer GetLevelGetResCfg(const GroupSecretResourceCfg& resource);
void ChooseIcon(engine::Sprite& sprite, const SecretBaseInfoSynData& realm);
void ChooseIconWithResourceCfg(engine::Sprite& sprite, const GroupSecretResourceCfg& resource);
/// Below 0 when a comes first: by view type, the latest first.
int32_t SortData(const SecretBaseInfoSynData& a, const SecretBaseInfoSynData& b);

// --- what is shown

/// "01:02:05"; whole days are left out.
std::string GetTimeStr(int64_t seconds);
/// When the next keys come.
std::string GetTips();
bool CheckIfInGroup();
/// Of a drop head: it falls, with its sound, or lies still.
void UpdateDropHeadAnimatorStatus(engine::SceneObject& dropHead, bool isOn);
/// What the player has collected there; the action comes when he has seen it. Nothing when it is nothing.
void ShowRewardNumbers(const SecretBaseInfoSynData& realm, std::function<void()> onClose);
/// A player's portrait, or none.
engine::Texture* LoadHeadIcon(const std::string& imageId);
std::string GetTowerHeroItemPath();
} // namespace GroupSecretUtil
