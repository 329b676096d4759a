/*
 * Applies COMPONENT to the two concrete trackers; their template base gets none.
 */
#include "foundation/colliders/ColliderEventsTracker.h"

#include "engine/scene/ComponentType.h"

COMPONENT(QorCommon::TriggerEventsTracker)
COMPONENT(QorCommon::CollisionEventsTracker)
