/*
 * Fills four realm tiles and the key count from GroupSecretEntryLogic, and plays the search effect
 * over them. Binding puts a pooled item into each place of m_tiles, and UpdateView later only
 * refills those items. PlunderEffectShow locks the clicks, lets GroupSecretFxController play, and
 * runs the caller's action after a further pause; PlunderEffectEnd then clears the fog. Hiding the
 * screen ends a search that still waits.
 */
#include "guild/secretrealm/GroupSecretEntryView.h"

#include "engine/scene/Collider.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "guild/secretrealm/GroupSecretEntryPartItem.h"
#include "guild/secretrealm/GroupSecretFxController.h"
#include "guild/secretrealm/GroupSecretKeys.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretRecordLogic.h"
#include "navigation/RedPointManager.h"
#include "ui/UIPoolManager.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupSecretEntryView) {}

namespace
{

constexpr const char* Tile = "Assets/Prefab/UI/MainCity/GroupSecret/Part_GroupSectetMainItem.prefab";
constexpr const char* SearchCall = "search";

} // namespace

void GroupSecretEntryView::OnBindViewElements()
{
    OnClick("offset/Base/Btn_Close", [this] { Close(); });
    OnClick("offset/bottom/btn_plunder", [this] { GroupSecretEntryLogic::ClickPlunderEvent(*this); });
    OnClick("offset/bottom/btn_fangshoujilu", GroupSecretRecordLogic::ShowView);
    OnClick("offset/bottom/btn_guize", GroupSecretLogic::ShowRuleView);
    GroupSecretKeys::BindTips(*Find("offset/Base"));
    for (size_t place = 0; place < m_tiles.size(); ++place)
    {
        SceneObject* const object = UIPoolManager::Instance().GetUITemplate(Tile, Id);
        object->SetName(FormatText("Part_InvitationItems{0}", place));
        m_tiles[place] = UIUtility::AddPartToTarget<GroupSecretEntryPartItem>(Find("offset/MainTable"), object);
    }
}

void GroupSecretEntryView::OnShowView()
{
    constexpr std::pair<RedPointType, const char*> RedPoints[] = {
        {RedPointType::GROUP_SECRET_RECORD_KEY, "offset/bottom/btn_fangshoujilu/HotPoint"},
        {RedPointType::GROUP_SECRET_ROB, "offset/bottom/btn_plunder/HotPoint"},
    };
    for (const auto& [type, path] : RedPoints)
    {
        SceneObject* const point = Find(path);
        RedPointManager::Instance().AddRedPointEvent(
            type, point, [point](const RedPointNode& node) { point->SetActive(node.IsShow()); });
    }
    UpdateView();
}

/// Much may have changed while the player was elsewhere.
void GroupSecretEntryView::OnActive()
{
    // OnDeactive sets the flag and nothing resets it, so each activation after the first departure
    // refreshes.
    if (m_wasLeft)
    {
        GroupSecretEntryLogic::UpdateViewDataAndFire();
    }
}

void GroupSecretEntryView::OnHideView()
{
    // The cancelled call would have unlocked the clicks, so that has to happen here too.
    CancelCalls(SearchCall);
    EnableClicks(true);
}

void GroupSecretEntryView::UpdateView()
{
    GroupSecretKeys::ShowCount(*Find("offset/Base"));
    const auto tiles = GroupSecretEntryLogic::GetTiles();
    // GetTiles has to give an entry for each place, since the index isn't checked.
    for (size_t place = 0; place < m_tiles.size(); ++place)
    {
        m_tiles[place]->ShowItem(tiles[place]);
    }
}

// --- the search

void GroupSecretEntryView::EnableClicks(bool isEnabled) const
{
    Find<engine::BoxCollider>("offset/bottom/btn_plunder")->SetEnabled(isEnabled);
    for (const Ref<GroupSecretEntryPartItem>& tile : m_tiles)
    {
        tile->EnableClickEvent(isEnabled);
    }
}

void GroupSecretEntryView::PlunderEffectShow(const std::function<void()>& action)
{
    // The fog takes 0.5 s and the glass 2 s before MatchStart calls back; this pause makes it 3 s.
    constexpr float Pause = 0.5f;

    EnableClicks(false);
    const auto go = [this, action]
    {
        // Unlocking comes before the action: if the action starts another search, that one's lock
        // stays in force.
        EnableClicks(true);
        action();
    };
    GroupSecretFxController::Of(*Find("offset/FxParent"))->MatchStart([this, go] { CallLater(Pause, go, SearchCall); });
}

void GroupSecretEntryView::PlunderEffectEnd() const
{
    GroupSecretFxController::Of(*Find("offset/FxParent"))->MatchEnd();
}
