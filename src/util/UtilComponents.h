#pragma once

/// Makes the utilities' component classes known to templates and scripts.
void RegisterUtilComponents();
