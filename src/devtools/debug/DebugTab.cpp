/*
 * Names the four kinds of tab to COMPONENT; their code is in the header.
 */
#include "devtools/debug/DebugTab.h"

COMPONENT(DebugElements::DefaultTab)
COMPONENT(DebugElements::CommonDebugTab)
COMPONENT(DebugElements::LivesDebugTab)
COMPONENT(DebugElements::CreativesDebugTab)
