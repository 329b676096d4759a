/*
 * Hands View::LevelViewBar to the COMPONENT macro and defines nothing else.
 */
#include "ui/world/LevelViewBar.h"

COMPONENT(View::LevelViewBar)
