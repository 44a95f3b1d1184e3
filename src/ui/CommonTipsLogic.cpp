/*
 * Gets the content of a tip from ViewHooks and shows it in the one tips view, at once or for as
 * long as an object is pressed. The public functions go through the script override before their
 * own checks, so a script sees empty ids and null objects too. For a press, just a handler is set
 * up; the hook is asked later, when the press comes.
 */
#include "ui/CommonTipsLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/EventListener.h"
#include "ui/UICommonTipsView.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"

#include <functional>

using engine::SceneObject;

namespace
{

void Show(const std::optional<TipsContent>& content, const std::string& extraDesc = {},
          const SceneObject* target = nullptr)
{
    // Without content nothing is opened, and a view that is already open keeps what it shows.
    auto* view = content ? UIManager::Instance().ShowView<UICommonTipsView>() : nullptr;
    if (view)
    {
        view->UpdateView(*content, extraDesc, target);
    }
}

/// The content is made at each press, so that counts are those of the moment.
void ShowWhilePressed(SceneObject& target, const std::string& extraDesc,
                      std::function<std::optional<TipsContent>()> makeContent)
{
    engine::EventListener::Get(target).onPress = [extraDesc, makeContent](SceneObject& pressed, bool isPressed)
    {
        if (isPressed)
        {
            Show(makeContent(), extraDesc, &pressed);
        }
        else
        {
            // Runs on each release, also when the press found no content.
            UIManager::Instance().CloseView<UICommonTipsView>();
        }
    };
}

} // namespace

void CommonTipsLogic::ShowCommonTipsView(SceneObject* obj, const std::string& id, bool isPressHandler,
                                         const std::string& extraDesc, int32_t level)
{
    SCRIPT_OVERRIDE("CommonTipsLogic", "ShowCommonTipsView", obj, id, isPressHandler, extraDesc, level);
    if (id.empty())
    {
        return;
    }
    // The id and level are copied, because the press handler runs long after the caller's string
    // may be gone.
    const auto makeContent = [id, level] { return ViewHooks::Instance().itemTips(id, level); };
    if (obj && isPressHandler)
    {
        ShowWhilePressed(*obj, extraDesc, makeContent);
    }
    else
    {
        // Also reached when a press handler is asked for without an object to carry it.
        Show(makeContent(), extraDesc);
    }
}

void CommonTipsLogic::ShowMonsterTipsView(SceneObject* obj, const std::string& monsterId, bool isBoss)
{
    SCRIPT_OVERRIDE("CommonTipsLogic", "ShowMonsterTipsView", obj, monsterId, isBoss);
    if (obj && !monsterId.empty())
    {
        ShowWhilePressed(*obj, {}, [=] { return ViewHooks::Instance().monsterTips(monsterId, isBoss); });
    }
}

void CommonTipsLogic::ShowHyperCommonTipsView(const LinkedThing& thing)
{
    SCRIPT_OVERRIDE("CommonTipsLogic", "ShowHyperCommonTipsView", thing.id, thing.level, thing.qualityId, thing.star,
                    thing.fight);
    if (!thing.id.empty())
    {
        Show(ViewHooks::Instance().linkTips(thing));
    }
}

void UIItemTipsMgr::AddItemTip(SceneObject* itemGo, const std::string& itemId)
{
    if (itemGo)
    {
        // "801001_5" becomes "801001". Without an underscore, find gives npos and substr keeps the
        // whole id.
        CommonTipsLogic::ShowCommonTipsView(itemGo, itemId.substr(0, itemId.find('_')), true);
    }
}
