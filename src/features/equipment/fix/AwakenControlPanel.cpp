/*
 * Fills the page on which a piece gains stars. BindElements has to come first, since the other
 * methods reach their widgets through the root it stores. UpdateView then picks one of two
 * layouts: below the star limit, the present and next star side by side with the costs; at the
 * limit, a single description of the finished piece. The text about the awakened power is filled
 * in both cases.
 */
#include "equipment/fix/AwakenControlPanel.h"

#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/FixEquipWidgets.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Color;
using engine::Label;
using engine::Sprite;
using UIUtility::Find;

namespace
{

/// Behind the image that tells what kind of power awakes.
Color GetColorBySpriteName(const std::string& sprite)
{
    constexpr Color Green{145 / 255.0f, 1, 0};
    constexpr Color Blue{0, 181 / 255.0f, 1};
    constexpr Color Orange{1, 0.6f, 0};
    // Names other than these two fall to orange. An empty name doesn't get here, as
    // ShowDescription returns before it colours anything.
    return sprite == "AwakenAttr" ? Green : sprite == "AwakenFetter" ? Blue : Orange;
}

} // namespace

void AwakenControlPanel::BindElements(engine::SceneObject& root, std::function<void()> awaken,
                                      std::function<void()> giveUpStar)
{
    m_Root = &root;
    m_AwakenDesc.BindElements(*Find(root, "AwakenDeatils"));
    UIUtility::SetClick(root, "AwakenSpeed/Btn_Awaken", std::move(awaken));
    UIUtility::SetClick(root, "Describe/Btn_FallingStar", std::move(giveUpStar));
}

void AwakenControlPanel::UpdateView(const Item& item)
{
    // At the limit there is no next star to compare with or pay for, so the comparison and the
    // cost area, with its button, give way to the description.
    const bool isFull = item->IsReachMaxStar();
    Find(*m_Root, "ArtifactDeatils")->SetActive(!isFull);
    Find(*m_Root, "AwakenSpeed")->SetActive(!isFull);
    if (isFull)
    {
        m_AwakenDesc.Show();
        m_AwakenDesc.UpdateView(item);
    }
    else
    {
        m_AwakenDesc.Hide();
        ShowSide("ArtifactDeatils/Before", *item, item->Star());
        // Only the star differs between the two sides: with 2 stars now, the left shows 2 and the
        // right 3, at the same level and quality.
        ShowSide("ArtifactDeatils/After", *item, item->Star() + 1);
        m_costs.Update(*Find<engine::Grid>(*m_Root, "AwakenSpeed/Grid"), item->GetConsumeItemDataForStar());
    }
    ShowDescription(*item);
}

void AwakenControlPanel::ShowSide(const char* side, const FixEquipItemData& item, int32_t star) const
{
    engine::SceneObject& parent = *Find(*m_Root, side);
    const FixEquipCfg& row = item.EquipCfg();
    // Name and icon change with the first star and not again. A piece without stars shows its
    // plain name on the left and the awakened one on the right; from one star on, both sides show
    // the awakened one.
    Find<Label>(parent, "AritfactName")->SetText(star > 0 ? row.awakenName : row.name);
    GameUtil::LoadHeadIcon(Find<engine::Picture>(parent, "AritfactIcon/icon"),
                           star > 0 ? row.awakenIconId : row.iconId);
    Find<Sprite>(parent, "AritfactIcon/kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(item.Quality()));
    Find<Label>(parent, "AritfactIcon/Level")->SetText(FormatText(Text(TextKey::LevelNumber), {item.CurrentLevel()}));
    FixEquipWidgets::ShowStars(*Find(parent, "AritfactIcon/Table"), star);
    // Computed for the star passed in, not the one the piece has, so the difference between the
    // sides is what the star brings.
    FixEquipWidgets::ShowProperties(*Find(parent, "AttributeBefore"),
                                    item.PropertyListAt(item.CurrentLevel(), item.Quality(), star), item.Kind());
}

void AwakenControlPanel::ShowDescription(const FixEquipItemData& item) const
{
    const FixEquipCfg& row = item.EquipCfg();
    const bool isAwake = item.Star() > 0;
    const std::string& image = isAwake ? row.awakenAfterTitle : row.awakenBeforeTitle;
    Find<Label>(*m_Root, "Describe/Label")->SetText(row.awakenTitle);
    Find<Label>(*m_Root, "Describe/details")->SetText(isAwake ? row.awakenAfterDec : row.awakenBeforeDec);
    // Greyed while the piece has no star, as there is none to give up.
    GameUtil::GrayBtn(Find<engine::Button>(*m_Root, "Describe/Btn_FallingStar"), !isAwake);
    GameUtil::SetSpriteName(Find<Sprite>(*m_Root, "Describe/AwakenPrompt/ZT"), image, true);
    // The colour is chosen by the image's name, so without one the two backgrounds keep the colour
    // they had.
    if (image.empty())
    {
        engine::Log::Error("[AwakenControlPanel] to set TitleBg color error, {} is null, id:{}, name:{}, awaken:{}",
                           isAwake ? "AwakenAfterTitle" : "AwakenBeforeTitle", row.id, row.name, row.awakenName);
        return;
    }
    for (const char* ground : {"Describe/AwakenPrompt/LabelBg1", "Describe/AwakenPrompt/LabelBg2"})
    {
        Find<Sprite>(*m_Root, ground)->SetColor(GetColorBySpriteName(image));
    }
}

void AwakenControlPanel::SetRedPointState(bool isShown) const
{
    // The mark lies under AwakenSpeed, so at the star limit it stays hidden whatever is set here.
    Find(*m_Root, "AwakenSpeed/Btn_Awaken/HotPoint")->SetActive(isShown);
}
