/*
 * Fills the ranking list and the line with the player's own place. InitData unpacks what Show has
 * packed and updates both parts from it. Filling the list has a side effect: the row with the
 * player's id writes its position to UnendingWarLogic.
 */
#include "unendingwar/UIMagicFamIntegralRankingView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "unendingwar/UnendingWarLogic.h"
#include "util/CodeText.h"

using engine::Label;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(UIMagicFamIntegralRankingItem) {}
COMPONENT_TYPE(UIMagicFamIntegralRankingView) {}

void UIMagicFamIntegralRankingItem::showItem(int32_t position, const MagicSecretExtenInfo& entry) const
{
    // If the player isn't among the entries, no row matches and myRanking keeps its former value.
    if (entry.userId == GameData::GetMainRoleUserIDbyDataHolder())
    {
        UnendingWarLogic::Instance().myRanking = position;
    }
    engine::SceneObject& row = *Owner();
    Find<engine::Sprite>(row, "Title")->SetSpriteName(entry.title);
    SetText(row, "Label", std::to_string(position));
    Find<engine::Picture>(row, "head/Texture")->SetMainTexture(SpriteUtil::GetHeadImageTexture(entry.headImage));
    Find<engine::Sprite>(row, "head/icon")->SetSpriteName(SpriteUtil::GetPlayerJob(entry.job));
    // Escaped so that characters in a player's name aren't taken for the label's markup.
    SetText(row, "name", Label::Escape(entry.userName));
    SetText(row, "MyIntegral", std::to_string(entry.totalScore));
}

void UIMagicFamIntegralRankingView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
}

void UIMagicFamIntegralRankingView::InitData(const ViewData& data)
{
    // Entries come first and the place second, in the order in which Show packs them.
    const auto& [entries, ranking] = Read<Data>(data);
    updateList(entries);
    updatemyRanking(ranking);
}

void UIMagicFamIntegralRankingView::updateList(const std::vector<MagicSecretExtenInfo>& entries) const
{
    constexpr const char* Row = "Assets/Prefab/UI/MainCity/MagicFam/Part_RankItems.prefab";

    UITableExtension::UpdateContainer<UIMagicFamIntegralRankingItem>(
        Find<Grid>("offset/Scroll View/Table"), entries, UIPoolManager::Instance().GetUITemplate(Row, Id),
        [](const MagicSecretExtenInfo& entry, UIMagicFamIntegralRankingItem& row, int32_t i)
        {
            row.Owner()->SetName("Part_RankItems_" + std::to_string(i));
            // The index starts at 0 and places at 1, so the first entry gets place 1. The place
            // follows from the list's order alone; scores aren't compared here, and equal ones get
            // different places.
            row.showItem(i + 1, entry);
        },
        true);
}

void UIMagicFamIntegralRankingView::updatemyRanking(int32_t ranking) const
{
    // Places start at 1, so 0 or less reads as not ranked.
    Find<Label>("offset/MyRank")
        ->SetText(Text(TextKey::MyUnendingWarRank) +
                  (ranking < 1 ? Text(TextKey::NotRanked) : std::to_string(ranking)));
}
