#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <string>
#include <tuple>

namespace NSfetter
{
struct FetterCfg;
}

/// Tells about a bond between the roles of a lineup: what it gives, and who can take part.
class UIHeroCampTips : public UIBaseView
{
    COMPONENT(UIHeroCampTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIHeroCampTips;
    using Bond = std::shared_ptr<const NSfetter::FetterCfg>;
    using Data = std::tuple<Bond, std::string>;

    /// The name goes before the bond's description.
    static UIHeroCampTips* Show(const Bond& bond, const std::string& heroName);
    static void HideView();

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override { ShowBond(); }

    void ShowBond() const;
    void ShowHeads(const std::string& bondId) const;
    /// Makes the ground as high as what stands on it.
    void FitBackground() const;

    Bond m_fetterCfg;
    std::string m_heroName;
};
