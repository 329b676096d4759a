/*
 * Holds just the COMPONENT line; the class is written inline in its header.
 */
#include "ui/animations/PlayAnimatedItem.h"

COMPONENT(QorCommon::PlayAnimatedItem)
