/*
 * Shows a bond's name and level in one colour, green when active. SetName only stores the name, so
 * it has to come before SetLevel, which writes both labels.
 */
#include "hero/bonds/PartFettersDesc.h"

#include "engine/ui/Label.h"
#include "hero/bonds/FettersHelper.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

COMPONENT_TYPE(PartFettersDesc) {}

void PartFettersDesc::SetLevel(int32_t level, bool isActive, bool withEffect)
{
    const char* color = isActive ? "[7DFF00]" : "[E9E9E9]";
    Find<engine::Label>(*Owner(), "offset/Name")->SetText(FettersHelper::Paint(m_name, color));
    Find<engine::Label>(*Owner(), "offset/Level")->SetText(FettersHelper::Paint("Lv." + std::to_string(level), color));
    Find<engine::SceneObject>(*Owner(), "fx_fetter")->SetActive(withEffect);
}
