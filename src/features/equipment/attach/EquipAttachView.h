#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class EquipAttachMaterial;
class PartEquipItem;
class PartRoleHeadIcon;
class tagRoleData;
struct EquipItem;

/// The screen of EquipAttachLogic: what the role wears, the materials, and what the choice would make of the piece.
class EquipAttachView : public UIBaseView
{
    COMPONENT(EquipAttachView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIEquipAttach;

    /// Nothing selected.
    void ShowHero();
    /// The server has attached to the selected piece.
    void ShowAttached();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;

    /// None when he is gone.
    std::shared_ptr<tagRoleData> Role() const;
    /// The selected piece as it is now, or none.
    std::shared_ptr<EquipItem> Selected() const;
    static bool IsWhite(const EquipItem& piece);

    void ShowRole();
    void ShowEquipment();
    /// The hint says what to do next.
    void Select(int32_t slot, const char* hint);
    void ShowPiece();
    void SetAttrTxt(const std::string& text) const;
    /// What the choice makes of the piece, and what it costs.
    void ShowPreview();
    void ShowCosts() const;
    void WhenChosen(int32_t exp);
    void Tell(const char* text) const;

    void StrengthOnClick();
    void OneKeyOnClick();
    void Back();

    Ref<PartRoleHeadIcon> roleHead;
    std::vector<Ref<PartEquipItem>> partEquipList;
    Ref<EquipAttachMaterial> materials;
    int32_t equipIndex = -1; // of the selected piece
};

/// The choice of whose equipment to show.
class UIEquipAttachChooseRole : public UIBaseView
{
    COMPONENT(UIEquipAttachChooseRole, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIEquipAttachChooseRole;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
};
