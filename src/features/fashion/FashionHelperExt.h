#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

class FashionUsed;

namespace CONFIG_fashion
{
struct FashionIconCfg;
struct PetModelCfg;
} // namespace CONFIG_fashion

namespace engine
{
class SceneObject;
}

/// What a worn set looks like. There may be no set, and then nothing of it is worn.
namespace FashionHelperExt
{
/// The bone of a role's model that carries the wings.
constexpr const char* WingHangPath = "wingpoint";
/// Between a player's name and the mark of his suit.
constexpr float SeperationWidth = 15;

/// What the set names, 0 for none.
int32_t GetSuitID(const FashionUsed* set);
int32_t GetWingID(const FashionUsed* set);
int32_t GetPetID(const FashionUsed* set);

/// The suit's model for the main role or for such a wearer; 0 for none.
int32_t GetSuitModelId(const FashionUsed* set);
int32_t GetSuitModelId(const FashionUsed* set, eCareerType career, eSex sex);
/// The suit's model for such a wearer, else the default.
int32_t GetSuitModelIdWithDefault(const FashionUsed* set, eCareerType career, eSex sex, int32_t defaultModelId);
/// The same for the main role; without a suit his own look.
int32_t GetMainRoleModelId(const FashionUsed* set);
/// For another wearer, whose own look is this model; without one it is the main role's.
int32_t GetMainRoleModelId(const FashionUsed* set, eSex sex, eCareerType career, int32_t modelId);

struct Wing
{
    int32_t modelId = 0; // 0 for none
    std::string actionName;
};
Wing GetWingModelID(const FashionUsed* set);
Wing GetWingModelID(int32_t wingId);

/// 0 for none.
int32_t GetPetModelId(const FashionUsed* set);
std::shared_ptr<const CONFIG_fashion::PetModelCfg> GetPetModelCfg(const FashionUsed* set);

std::shared_ptr<const CONFIG_fashion::FashionIconCfg> GetFashionIconCfg(const FashionUsed* set, eSex sex);
/// Shows the mark of a player's suit, or hides it when there is none. With x, where his name ends, it moves there.
void SetUserFashionIcon(engine::SceneObject* icon, const FashionUsed* set, eSex sex, std::optional<float> x = {});
} // namespace FashionHelperExt
