#include "guide/GuideWiring.h"

#include "guide/GuidanceView.h"
#include "ui/ViewHooks.h"

void WireGuide()
{
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GuidanceView>();
}
