#include "core/Main.h"

namespace
{
engine::Ref<Main> g_instance;
}

COMPONENT_TYPE(Main)
{
    type.Group(engine::FrameGroup::Services);
}

Main* Main::Instance()
{
    return g_instance.Get();
}

void Main::OnWake()
{
    g_instance = this;
}
