#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

struct AttrData;
namespace CONFIG_AttributeLanguage
{
struct AttributeLanguageCfg;
}

/// All attributes of one of the player's roles.
class HeroAttrView : public UIBaseView
{
    COMPONENT(HeroAttrView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_HeroAttr;
    using Data = std::string; // the role's id

    void UpdateView();
    /// One attribute as the player reads it, with what equipment and the like add in green.
    static std::string CalAttrValue(const CONFIG_AttributeLanguage::AttributeLanguageCfg& attribute,
                                    const AttrData& base, const AttrData& bonus);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override { m_role = Read<Data>(data); }
    void OnShowView() override;

    /// The attributes of a part of the panel.
    void ShowPart(int32_t classify, const AttrData& base, const AttrData& bonus);

    std::string m_role;
};
