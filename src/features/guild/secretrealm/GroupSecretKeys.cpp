/*
 * Writes the player's key count onto a realm screen and shows a tip for as long as the key icon is
 * pressed. BindTips hooks up the press once per screen. ShowCount reads the player's record anew
 * at each call, so it has to be called again whenever that record may have changed.
 */
#include "guild/secretrealm/GroupSecretKeys.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

using UIUtility::Find;

void GroupSecretKeys::BindTips(engine::SceneObject& base)
{
    const auto show = [tips = engine::Ref(Find(base, "Tips"))](engine::SceneObject&, bool isPressed)
    {
        tips->SetActive(isPressed);
        if (isPressed)
        {
            auto* const text = Find<engine::Label>(*tips, "desc");
            // GetOrAdd takes the timer that already sits on the label, so repeated presses don't
            // pile up components.
            text->Owner()->GetOrAdd<GroupSecretTips>()->InfiniteCD([text]
                                                                   { text->SetText(GroupSecretUtil::GetTips()); });
        }
    };
    engine::EventListener::Get(*Find(base, "icon_fire")).onPress = show;
}

void GroupSecretKeys::ShowCount(engine::SceneObject& base)
{
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    // Without the rules row the limit is 0, and 3 keys read "3/0".
    ShowCount(base, rules ? rules->keyRecoveryLimit : 0);
}

void GroupSecretKeys::ShowCount(engine::SceneObject& base, int32_t limit)
{
    const int32_t count = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount;
    UIUtility::SetText(base, "icon_fire/Label", FormatText("{0}/{1}", count, limit));
}
