#pragma once

/// Makes the classes of this folder known to templates.
void RegisterStartupComponents();
