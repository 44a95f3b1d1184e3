/*
 * Takes in listeners, events and frame time; it keeps no listener, so an event reaches none
 * through it.
 */
#include "battle/rules/ListenerControl.h"

ListenerControl::ListenerControl() = default;

ListenerControl::~ListenerControl() = default;

void ListenerControl::AddListener(std::shared_ptr<BaseListener>) {}

void ListenerControl::Handler(const TriggerDataEvent&) {}

void ListenerControl::Update(float) {}
