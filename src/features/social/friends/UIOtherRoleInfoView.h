#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

class FashionUsed;
class RoleModel;
struct tagItemData;

namespace OtherRoleAttr
{
class OtherHero;
class OtherRoleAttr;
} // namespace OtherRoleAttr
namespace EquipService
{
class EquipData;
}

/// Another player's main role and best heroes: a row of heads, and all about the one that is chosen.
class UIOtherRoleInfoView : public UIBaseView
{
    COMPONENT(UIOtherRoleInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIOtherRoleInfo;
    using Info = OtherRoleAttr::OtherRoleAttr;

    UIOtherRoleInfoView();
    ~UIOtherRoleInfoView() override;

    /// Opens the view; when it is open already, it shows this player instead. Somebody without a role can't be shown,
    /// and the player is told.
    static void Show(const Info& info);

    /// How much fighting power a magic weapon's level is worth.
    static int32_t GetMagicFigthing(const tagItemData& weapon);

private:
    using Hero = OtherRoleAttr::OtherHero;

    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitUIView() override;
    void ViewWillDestroy() override;

    void ShowInfo(const std::shared_ptr<const Info>& info);
    void ShowSlot(int32_t slot);
    void OnToggleChange();
    static bool ShowChoice(SceneObject& head);

    void ShowHeroInfo(const Hero& hero, bool isRole);
    void ShowModel(const Hero& hero, bool isRole);
    void ShowSkills(const Hero& hero);
    void ShowEquipment(const Hero& hero);
    void ShowEquip(int32_t place, const EquipService::EquipData& piece);
    void ShowMagic(const EquipService::EquipData* piece);
    std::shared_ptr<FashionUsed> Fashion() const;

    std::shared_ptr<const Info> roleInfo;
    std::unique_ptr<RoleModel> m_roleModel;
    std::vector<Ref<SceneObject>> tempItemList; // equipment of the chosen one
};
