/*
 * Shows one enemy in a row and turns clicks into two callbacks, which whoever owns the row sets.
 * They are looked up at the click, so they may be set after OnWake or left empty.
 */
#include "peakarena/EnemyChoiceItem.h"

#include "engine/ui/Label.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(EnemyChoiceItem) {}

namespace
{

constexpr const char* HeadPlace = "Part_RoleHeadIcon";

} // namespace

void EnemyChoiceItem::OnWake()
{
    const auto choose = [this]
    {
        // The copy keeps the function alive while it runs, even if it replaces ClickCallback.
        if (const auto callback = ClickCallback)
        {
            callback();
        }
    };
    UIUtility::SetClick(*Owner(), "bg", choose);
    // The head has a click handler of its own, so it is given the same action as the background.
    PartRoleHeadIcon::HeadIconIn(*UIUtility::Find(*Owner(), HeadPlace))->m_IconOnClick = [choose](const std::string&)
    { choose(); };
    UIUtility::SetClick(*Owner(), "Btn_Challenge",
                        [this]
                        {
                            if (const auto callback = ChallengeCallback)
                            {
                                callback();
                            }
                        });
}

void EnemyChoiceItem::UpdateWithInfo(const PeakArenaService::ArenaInfo& enemy)
{
    // Escaped so that a player's name can't act as markup in the label.
    UIUtility::SetText(*Owner(), "EnemyName", engine::Label::Escape(enemy.name()));
    UIUtility::SetText(*Owner(), "rank", std::to_string(enemy.place()));
    UIUtility::SetText(*Owner(), "VictoryTimes", std::to_string(enemy.wincount()));
    auto* const head = PartRoleHeadIcon::HeadIconIn(*UIUtility::Find(*Owner(), HeadPlace));
    head->SetData(enemy);
    // Set after SetData, so that these two calls have the last word on the head.
    head->SetLevelText(Text(TextKey::Level) + std::to_string(enemy.level()));
    head->StarActive(false);
}
