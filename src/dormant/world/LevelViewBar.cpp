/*
 * Holds just the COMPONENT entry; the methods are inline in the header.
 */
#include "dormant/world/LevelViewBar.h"

COMPONENT(View::LevelViewBar)
