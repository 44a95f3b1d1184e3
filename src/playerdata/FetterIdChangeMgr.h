#pragma once

#include "core/PSingleton.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <vector>

/// What works together: heroes, the main role with magic weapons, a hero with equipment of his own.
enum class FetterType : int32_t
{
    HeroAndHero,
    HeroAndMagic,
    HeroAndFixEquip,
};
ENUM_NAMES(FetterType, HeroAndHero, HeroAndMagic, HeroAndFixEquip)

/// A bond that opened or rose, and that the player hasn't seen on the hero panel yet.
struct FetterIdChangeInfo
{
    int32_t ToFetterId = 0;
    FetterType type = FetterType::HeroAndHero;
    int32_t fromFetterId = 0; // 0 when it opened
    bool ShowedInActiveView = false;

    bool IsFirstActiveFetter() const { return fromFetterId == 0; }
    bool CanShowInActiveView() const { return IsFirstActiveFetter() && !ShowedInActiveView; }
};

class FetterIdChangeMgr : public PSingleton<FetterIdChangeMgr>
{
public:
    void AddFetterChange(const FetterIdChangeInfo& change) { changeList.push_back(change); }
    const std::vector<FetterIdChangeInfo>& GetChangeInfo() const { return changeList; }

    /// Whether the panel has an effect to play for it.
    bool IsActiveOrUpgradeByNotShowEffect(int32_t fetterId) const { return Find(fetterId) != nullptr; }
    bool IsFirstActiveFetter(int32_t fetterId) const;
    /// It has played.
    void ShowedEffectInRolePanel(int32_t fetterId);
    /// The pop-up has listed it.
    void ShowedInActiveView(int32_t fetterId);

private:
    const FetterIdChangeInfo* Find(int32_t fetterId) const;

    std::vector<FetterIdChangeInfo> changeList;
};
