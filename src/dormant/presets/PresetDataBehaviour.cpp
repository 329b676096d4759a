/*
 * Registers two components that only carry data for other code.
 */
#include "dormant/presets/PresetDataBehaviour.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::Level::Presets::PresetDataBehaviour)
COMPONENT(View::Level::Presets::GrassBehaviourConfig)
