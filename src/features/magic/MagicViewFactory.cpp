/*
 * Creates the parts of the weapon screen on demand and hands out the same object for a type until
 * Clear empties the dictionary.
 */
#include "magic/MagicViewFactory.h"

#include "core/GameDebug.h"
#include "magic/MagicAdvanceView.h"
#include "magic/MagicInheritView.h"
#include "magic/MagicSmeltView.h"
#include "magic/MagicUpgradeView.h"

namespace
{

std::shared_ptr<MagicBaseView> MakePart(MagicViewType type)
{
    switch (type)
    {
    case MagicViewType::UpgradeView:
        return std::make_shared<MagicUpgradeView>();
    case MagicViewType::AdvanceView:
        return std::make_shared<MagicAdvanceView>();
    case MagicViewType::SmeltView:
        return std::make_shared<MagicSmeltView>();
    case MagicViewType::InheritView:
        return std::make_shared<MagicInheritView>();
    default: // from a script
        GameDebug::LogError("Please Set View Type");
        return nullptr;
    }
}

} // namespace

std::shared_ptr<MagicBaseView> MagicViewFactory::GetView(MagicViewType mainType)
{
    // The lookup adds an empty entry for a new type. An unknown type leaves it empty, so the next
    // call tries, and logs, again.
    auto& view = viewDict[mainType];
    if (!view)
    {
        view = MakePart(mainType);
    }
    return view;
}
