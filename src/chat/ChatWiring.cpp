#include "chat/ChatWiring.h"

void WireChat() {}
