/*
 * Registers the component that destroys its object after its animations have played.
 */
#include "dormant/animations/PlayAnimatedItem.h"

COMPONENT(QorCommon::PlayAnimatedItem)
