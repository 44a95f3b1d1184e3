/*
 * Takes the notice of a submitted question and changes no state.
 */
#include "social/feedback/FeedbackLogic.h"

void FeedbackLogic::NotifySubmitSuccess() {}
