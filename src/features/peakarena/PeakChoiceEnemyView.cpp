/*
 * Fills the fixed slots of the window with the offered enemies and reports clicks on them as
 * events.
 */
#include "peakarena/PeakChoiceEnemyView.h"

#include "engine/scene/SceneObject.h"
#include "peakarena/EnemyChoiceItem.h"

COMPONENT_TYPE(PeakChoiceEnemyView) {}

void PeakChoiceEnemyView::InitReactiveEvents()
{
    OnChangeBtnClick = Clicks("offset/Btn_Challenge");
    OnClose = OncloseBtnClick = Clicks("offset/closeBtn");
    OnEnemyItemClick = {};
    ChallengeEnemyEvt = {};
}

void PeakChoiceEnemyView::UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data)
{
    if (!data)
    {
        return;
    }
    size_t i = 0;
    for (SceneObject* const slot : Find("offset/group")->Children())
    {
        const Enemy enemy = data->getEnemyByIndex(i++);
        // Slots without an enemy are hidden: with three slots and two enemies, the third
        // disappears.
        slot->SetActive(enemy != nullptr);
        if (enemy)
        {
            auto* const item = slot->GetOrAdd<EnemyChoiceItem>();
            item->UpdateWithInfo(*enemy);
            // Both callbacks hold the shared pointer, so the enemy stays alive even if the data
            // drops him.
            item->ClickCallback = [this, enemy] { OnEnemyItemClick.Fire(enemy); };
            item->ChallengeCallback = [this, enemy] { ChallengeEnemyEvt.Fire(enemy); };
        }
    }
}
