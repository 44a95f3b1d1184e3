/*
 * Hands out one view for each type, made at the first request and kept in viewDict for the later
 * ones. A type that MakePart doesn't know gives null.
 */
#include "magic/MagicViewFactory.h"

#include "magic/MagicUpgradeView.h"

namespace
{

std::shared_ptr<MagicBaseView> MakePart(MagicViewType type)
{
    switch (type)
    {
    case MagicViewType::UpgradeView:
        return std::make_shared<MagicUpgradeView>();
    default:
        return nullptr;
    }
}

} // namespace

std::shared_ptr<MagicBaseView> MagicViewFactory::GetView(MagicViewType mainType)
{
    auto& view = viewDict[mainType];
    if (!view)
    {
        view = MakePart(mainType);
    }
    return view;
}
