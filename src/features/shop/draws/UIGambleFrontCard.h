#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "shop/draws/IGambleItem.h"

#include <memory>

namespace GambleService
{
enum EGambleType : int;
}

/// Both sides of a card: the back with the buttons that draw, which is shown, and the front with the price of one.
class UIGambleFrontCard
{
public:
    using EGambleType = GambleService::EGambleType;

    struct Layout
    {
        engine::Ref<engine::SceneObject> backs;
        engine::Ref<engine::SceneObject> fronts;
    };
    UIGambleFrontCard(const Layout& layout, EGambleType kind);

    IGambleItem& Content() const { return *contentCard; }
    /// Whoever the advanced kind has to offer slides in; the others have no such thing.
    void ShowHotSpotUi() const;

private:
    void BindBack(engine::SceneObject& back);
    void BindFront(engine::SceneObject& front);
    static void ShowPreviewWin(EGambleType kind);

    EGambleType gambleTy;
    std::unique_ptr<IGambleItem> contentCard;
    engine::Ref<engine::SceneObject> _goHotSpotUI;
    RemovalActions cancel;
};
