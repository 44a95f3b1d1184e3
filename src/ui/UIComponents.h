#pragma once

/// Makes the component classes of the views' effects and widgets known to templates and scripts.
void RegisterUIComponents();
