/*
 * Fills the marks behind a player's name, then moves their table to just past the name and lays it
 * out anew.
 */
#include "fashion/PlayerMarks.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "fashion/FashionHelperExt.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

void PlayerMarks::Show(engine::SceneObject& table, const engine::Label& name, int32_t vipLevel, const FashionUsed* set,
                       eSex sex)
{
    Find(table, "vip")->SetActive(vipLevel != 0);
    UIUtility::SetText(table, "vip/VipLevel", std::to_string(vipLevel));
    Find(table, "fashion")->SetActive(FashionHelperExt::GetSuitID(set) != 0);
    FashionHelperExt::SetUserFashionIcon(Find(table, "fashion/sign"), set, sex);

    // The name begins at its own place. Its text may be shorter than its box.
    const engine::Vec3 start = table.Parent()->ToLocal(name.Owner()->Position());
    engine::Vec3 place = table.LocalPosition();
    // With the name starting at 40 and a layout width of 100, the table goes to 140 plus the
    // separation; y and z stay.
    place.x = start.x + name.Layout().size.x + FashionHelperExt::SeperationWidth;
    table.SetLocalPosition(place);
    // Comes last, because the marks switched off above must already be inactive to take no place.
    Find<engine::Table>(table, "")->LayOutNow();
}
